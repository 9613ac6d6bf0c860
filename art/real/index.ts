import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { basename, dirname, extname, join } from 'node:path';
import { TextureAtlas } from '@esotericsoftware/spine-core';
import type { BundleIndex, Sheet } from '../../src/engine/bundleIndex';
import type { FigureFont } from '../draw/figures';
import { wanted } from '../skeletons/wanted';
import { notPacked, type PackedPicture, readAtlas } from './atlas';
import { fitFont, numberOf } from './fit';
import { readFont } from './font';
import { readPicture } from './picture';
import { checkSkeleton, type SkeletonFile } from './skeleton';

interface Place {
  /** By which the client asks for it. */
  name: string;
  /** From the folder of real files; it begins with a bundle's name. */
  file: string;
  bundle: string;
  /** In the bundle. */
  path: string;
}

export interface RealPicture extends Place, PackedPicture {
  /** Its name in an atlas, whose place it has then. */
  frame?: string;
  sheet: Sheet;
  isOpaque: boolean;
}

/** A font, a skeleton, a sound or a text. */
interface RealFile extends Place {
  enter(index: BundleIndex, path: string, drawn?: FigureFont): void;
}

/** What lies in a folder of real files: by the name that the client asks for, or refused. */
export class RealFiles {
  readonly pictures = new Map<string, RealPicture[]>();
  readonly others = new Map<string, RealFile[]>();
  /** Which can't be used, and why. */
  readonly refused: string[] = [];
  /** Belong to an atlas, a font or a skeleton, and are nothing of their own. */
  private readonly parts = new Set<string>();
  /** Skeletons as the client gets them: with their atlas. */
  private readonly skeletons = new Map<string, string>();

  constructor(private readonly folder = '') {
    const files = folder && existsSync(folder) ? filesIn(folder) : [];
    // Who has parts comes first.
    const kinds: Record<string, (place: Place) => void> = {
      '.plist': (place) => this.addAtlas(place),
      '.fnt': (place) => this.addFont(place),
      '.json': (place) => this.addData(place),
      '.atlas': () => fail('its .json is missing'),
      '.png': (place) => this.addPicture(place),
      '.jpg': (place) => this.addPicture(place),
      '.mp3': (place) => this.addSound(place),
      '.txt': (place) => this.addText(place),
    };
    for (const [kind, add] of Object.entries(kinds))
      for (const file of files.filter((name) => extname(name) === kind)) this.take(file, add);
    for (const file of files.filter((name) => !kinds[extname(name)]))
      this.take(file, () => fail(`the client takes ${Object.keys(kinds).join(' ')}`));
  }

  /** A file as the client gets it. */
  read(file: string): string | Buffer {
    return this.skeletons.get(file) ?? this.bytes(file);
  }

  private take(file: string, add: (place: Place) => void): void {
    if (this.parts.has(file)) return;
    const [bundle = '', ...path] = file.split('/');
    try {
      if (path.length === 0) fail('it has to lie in the folder of a bundle');
      if (/[%#?]/.test(file)) fail('web addresses have another use for % # ?');
      add({ name: basename(file), file, bundle, path: path.join('/') });
    } catch (error) {
      this.refused.push(`${this.folder}/${file}: ${(error as Error).message}`);
    }
  }

  private bytes(file: string): Buffer {
    return readFileSync(join(this.folder, file));
  }

  /** A file that belongs to another one. */
  private partOf(owner: Place, name: string): string {
    const file = `${dirname(owner.file)}/${name}`;
    this.parts.add(file);
    return existsSync(join(this.folder, file)) ? file : fail(`${name} is missing beside it`);
  }

  private sheetOf(owner: Place, name: string): Sheet {
    const file = this.partOf(owner, name);
    try {
      const { width, height } = readPicture(this.bytes(file));
      return { file, width, height };
    } catch (error) {
      return fail(`${name}: ${(error as Error).message}`);
    }
  }

  private addAtlas(place: Place): void {
    const text = this.bytes(place.file).toString();
    const named = /<key>textureFileName<\/key>\s*<string>([^<]+\.(?:png|jpg))</.exec(text)?.[1];
    const sheet = this.sheetOf(place, named ?? place.name.replace(/plist$/, 'png'));
    for (const [frame, picture] of readAtlas(text, sheet)) {
      const name = `${frame}.png`;
      add(this.pictures, { ...place, ...picture, name, frame, sheet, isOpaque: false });
    }
  }

  private addPicture(place: Place): void {
    const { isOpaque, ...size } = readPicture(this.bytes(place.file));
    const sheet = { file: place.file, ...size };
    add(this.pictures, { ...place, ...notPacked(size), sheet, isOpaque });
  }

  private addOther(place: Place, enter: RealFile['enter']): void {
    add(this.others, { ...place, enter });
  }

  private addFont(place: Place): void {
    const font = readFont(this.bytes(place.file).toString());
    const sheet = this.sheetOf(place, font.page);
    this.addOther(place, ({ sheets, fonts }, path, drawn) => {
      fonts[path] = fitFont(font, numberOf(sheets, sheet), drawn);
    });
  }

  private addData(place: Place): void {
    const data: SkeletonFile | null = JSON.parse(this.bytes(place.file).toString());
    if (data?.bones || basename(place.name, '.json') in wanted) this.addSkeleton(place, data ?? {});
    else this.addText(place);
  }

  private addSkeleton(place: Place, data: SkeletonFile): void {
    const atlasText = this.bytes(this.partOf(place, place.name.replace(/json$/, 'atlas'))).toString();
    const atlas = new TextureAtlas(atlasText);
    const pages = atlas.pages.map(({ name }) => ({ name, sheet: this.sheetOf(place, name) }));
    checkSkeleton(basename(place.name, '.json'), data, atlas);
    this.skeletons.set(place.file, JSON.stringify({ ...data, atlas: atlasText }));
    this.addOther(place, ({ sheets, skeletons }, path) => {
      const regions = pages.map(({ name, sheet }) => {
        const { width, height } = sheet;
        return [name, { sheet: numberOf(sheets, sheet), x: 0, y: 0, width, height }];
      });
      skeletons[path] = { data: place.file, regions: Object.fromEntries(regions) };
    });
  }

  private addSound(place: Place): void {
    const data = this.bytes(place.file);
    const isSound = data.toString('latin1', 0, 3) === 'ID3' || (data[0] === 0xff && data[1]! >= 0xe0);
    if (!isSound) fail('no MP3 sound, whatever its name says');
    this.addOther(place, ({ sounds }, path) => {
      sounds[path] = { file: place.file };
    });
  }

  private addText(place: Place): void {
    this.addOther(place, ({ texts }, path) => {
      texts[path] = { file: place.file };
    });
  }
}

function fail(why: string): never {
  throw new Error(why);
}

const add = <T extends Place>(to: Map<string, T[]>, entry: T) =>
  to.set(entry.name, [...(to.get(entry.name) ?? []), entry]);

/** Names are unique over all bundles, so a file may lie anywhere; of several, that of the same bundle counts. */
export const nearest = <T extends Place>(found: T[] = [], bundle = ''): T | undefined =>
  found.find((one) => one.bundle === bundle) ?? found.at(-1);

/** What systems and editors leave beside the art, and what the client has as code. */
const ignored = /^\.|^(Thumbs\.db|desktop\.ini)$|\.(meta|prefab|anim)$/;

/** All files by their path from the folder. */
function filesIn(folder: string): string[] {
  const names = readdirSync(folder).filter((name) => !ignored.test(name));
  return names.sort().flatMap((name) => {
    const path = join(folder, name);
    return statSync(path).isDirectory() ? filesIn(path).map((file) => `${name}/${file}`) : [name];
  });
}
