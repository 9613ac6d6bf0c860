import { type Done, release, sheetTextures } from './bundle';
import { loadFile, loadSettings, tellEnd } from './loads';
import type { FileKind, LoadedFile, PictureFile, SoundFile } from './ports';
import { AudioClip } from './sound';
import { TextAsset } from './textAsset';
import { Texture } from './texture';

/** How a remote file of one extension becomes an asset. */
export interface RemoteLoader {
  kind: FileKind;
  make(file: LoadedFile, url: string, extension: string): object;
}

const picture: RemoteLoader = {
  kind: 'picture',
  make: (file, _url, extension) => new Texture(file as PictureFile, extension),
};
const sound: RemoteLoader = { kind: 'sound', make: (file, url) => new AudioClip(file as SoundFile, url) };
const text: RemoteLoader = { kind: 'text', make: (file) => new TextAsset(file as string) };

/** Everything else is taken for a picture: the addresses come from other players' records. */
const loaders = new Map<string, RemoteLoader>([
  ...['.mp3', '.ogg', '.wav'].map((extension) => [extension, sound] as const),
  ...['.json', '.txt', '.fnt', '.atlas', '.plist'].map((extension) => [extension, text] as const),
]);

/** Remote pictures belong to whoever shows them. */
let remoteTextures: WeakRef<Texture>[] = [];

export const assets = {
  /** From an http or https address. `ext` decides how the file is read, whatever the address says. */
  loadRemote(url: string, options: { ext?: string } | null, done: Done<object>): void {
    tellEnd(fetchRemote(url, options?.ext), done);
  },

  /** @others */
  registerLoader(extension: string, loader: RemoteLoader): void {
    loaders.set(extension, loader);
  },

  /** Drops an asset from its bundle: the next load makes a new one. What shows it goes on showing it. */
  release(asset: object): void {
    release.get(asset)?.();
  },

  /** The textures in memory, for those who watch how much they take. */
  textures(): Texture[] {
    remoteTextures = remoteTextures.filter((texture) => texture.deref());
    return [...sheetTextures, ...remoteTextures.map((texture) => texture.deref()!)];
  },
};

async function fetchRemote(url: string, ext?: string): Promise<object> {
  const { protocol, pathname } = new URL(url);
  if (protocol !== 'http:' && protocol !== 'https:') throw new Error(`${protocol} addresses are not loaded`);
  loadSettings.admit(url);
  const extension = ext ?? /\.[^./]+$/.exec(pathname)?.[0].toLowerCase() ?? '';
  const { kind, make } = loaders.get(extension) ?? picture;
  const asset = make(await loadFile(url, kind), url, extension);
  if (asset instanceof Texture) remoteTextures.push(new WeakRef(asset));
  return asset;
}
