import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { basename, dirname, join } from 'node:path';
import type { Sheet } from '../../src/engine/bundleIndex';
import { type RealFont, readFont } from './font';
import { isMultiplied as isMultipliedPicture } from './multiplied';
import { type PictureHead, readPicture } from './picture';
import { type PackedPicture, readAtlasList } from './plist';
import { readSkeletonFile } from './skeleton';

/** A single picture, or one of an atlas. */
export interface RealPicture extends PackedPicture {
  bundle: string;
  /** In the bundle; of an atlas's picture, the atlas's own. */
  path: string;
  /** Its name in the atlas. */
  frame?: string;
  sheet: Sheet;
  isOpaque: boolean;
}

interface Placed {
  bundle: string;
  path: string;
}

/** What the folder of real files holds: by the name by which the client asks for it, in each bundle that has it. */
export class RealFiles {
  readonly pictures = new Map<string, RealPicture[]>();
  readonly fonts = new Map<string, (Placed & { font: RealFont; sheet: Sheet })[]>();
  readonly skeletons = new Map<string, (Placed & { text: string; pages: Record<string, Sheet> })[]>();
  /** Sounds, and texts that are no skeleton: served as they are. */
  readonly plain = new Map<string, Placed[]>();
  /** Which can't be used, and why. What is drawn stays in their place. */
  readonly refused: { file: string; why: string }[] = [];
  /** Files that answer to no name that the client asks for; screens that are built apart may need them. */
  unknown: string[] = [];
  /** Of kinds that the client doesn't have. */
  private readonly others: string[] = [];

  private readonly heads = new Map<string, PictureHead>();
  /** Sheets that belong to an atlas, a font or a skeleton are no pictures of their own. */
  private readonly taken = new Set<string>();

  constructor(private readonly root: string) {
    const files = existsSync(root) ? filesIn(root) : [];
    const read = (extension: RegExp, take: (file: string, at: Placed) => void) => {
      for (const file of files.filter((name) => extension.test(name))) {
        const [bundle = '', ...path] = file.split('/');
        try {
          take(file, { bundle, path: path.join('/') });
        } catch (error) {
          this.refused.push({ file, why: (error as Error).message });
        }
      }
    };
    read(/\.plist$/, (file, at) => this.addAtlas(file, at));
    read(/\.fnt$/, (file, at) => this.addFont(file, at));
    read(/\.atlas$/, (file, at) => this.addSkeleton(file, at));
    read(/\.(png|jpg)$/, (file, at) => this.addPicture(file, at));
    read(/\.(mp3|json|txt|skel)$/, (file, at) => this.addPlain(file, at));
    this.others.push(...files.filter((name) => !/\.(plist|fnt|atlas|png|jpg|mp3|json|txt|skel)$/.test(name)));
  }

  /** Names are unique, so it may lie anywhere; of several, that of the same bundle counts. */
  picture(name: string, bundle: string): RealPicture | undefined {
    const found = this.pictures.get(name);
    return found?.find((picture) => picture.bundle === bundle) ?? found?.at(-1);
  }

  /** Compares what is there with the names that the client asks for. */
  compare(asked: ReadonlySet<string>): void {
    const wanted = new Map([...asked].map((name) => [sense(name), name]));
    const isKnown = new Map<string, boolean>(this.others.map((file) => [file, false]));
    const tables = [this.pictures, this.fonts, this.skeletons, this.plain] as Map<string, Placed[]>[];
    for (const [name, found] of tables.flatMap((table) => [...table])) {
      for (const { bundle, path } of found) {
        const file = `${bundle}/${path}`;
        isKnown.set(file, isKnown.get(file) || asked.has(name));
      }
    }
    for (const [file] of [...isKnown].filter(([, known]) => !known)) {
      const name = wanted.get(sense(basename(file)));
      if (name) this.refused.push({ file, why: `the client asks for ${name}` });
      else this.unknown.push(file);
    }
  }

  /** A file as the client gets it. */
  serve(file: string): { type: string; data: string | Buffer } {
    const skeleton = [...this.skeletons.values()]
      .flat()
      .find(({ bundle, path }) => `${bundle}/${path}` === file);
    const type = types[file.slice(file.lastIndexOf('.') + 1)] ?? 'text/plain';
    return { type, data: skeleton?.text ?? this.read(file) };
  }

  private read(file: string): Buffer {
    return readFileSync(join(this.root, file));
  }

  private sheet(file: string): Sheet & PictureHead {
    const head = this.heads.get(file) ?? readPicture(this.read(file));
    this.heads.set(file, head);
    return { file, ...head };
  }

  /** The picture that a list names, or that goes by the list's own name. */
  private sheetOf(list: string, named: unknown[]): Sheet & PictureHead {
    const folder = dirname(list);
    const own = basename(list).replace(/\.\w+$/, '');
    const names = [...named.filter((name) => typeof name === 'string'), `${own}.png`, `${own}.jpg`];
    const file = names.map((name) => `${folder}/${name}`).find((path) => isFile(join(this.root, path)));
    if (!file) throw new Error(`its picture ${names[0]} is missing`);
    this.taken.add(file);
    try {
      return this.sheet(file);
    } catch (error) {
      throw new Error(`${basename(file)}: ${(error as Error).message}`);
    }
  }

  private addAtlas(file: string, at: Placed): void {
    const list = readAtlasList(this.read(file).toString());
    if (!list) return void this.others.push(file);
    const { pictures, meta } = list;
    const { isOpaque: _, ...sheet } = this.sheetOf(file, [meta.realTextureFileName, meta.textureFileName]);
    for (const [frame, picture] of Object.entries(pictures)) {
      const [width, height] = picture.isRotated
        ? [picture.height, picture.width]
        : [picture.width, picture.height];
      if (picture.x + width > sheet.width || picture.y + height > sheet.height)
        throw new Error(
          `"${frame}" lies outside ${basename(sheet.file)}: the two belong to different versions`,
        );
    }
    for (const [frame, picture] of Object.entries(pictures))
      add(this.pictures, `${frame}.png`, { ...at, ...picture, frame, sheet, isOpaque: false });
  }

  private addFont(file: string, at: Placed): void {
    const font = readFont(this.read(file).toString());
    const { isOpaque: _, ...sheet } = this.sheetOf(file, [font.page]);
    add(this.fonts, basename(file), { ...at, font, sheet });
  }

  /** An atlas text belongs to the skeleton of its name. */
  private addSkeleton(file: string, { bundle, path }: Placed): void {
    const own = file.replace(/\.atlas$/, '');
    const data = [`${own}.json`, `${own}.skel`].find((name) => isFile(join(this.root, name)));
    if (!data) throw new Error(`there is neither ${basename(own)}.json nor ${basename(own)}.skel beside it`);
    this.taken.add(`${own}.json`).add(`${own}.skel`);
    const atlasText = this.read(file).toString();
    for (const [page] of atlasText.matchAll(/^\S.*\.(png|jpg)(?=\s*$)/gm))
      this.taken.add(`${dirname(file)}/${page}`);
    const { pages, text, isOld } = readSkeletonFile(basename(data), this.read(data), atlasText);
    const sheets = pages.map(({ name, isMultiplied }) => {
      const { isOpaque: _, ...sheet } = this.sheetOf(file, [name]);
      const isOldOne = isOld && name.endsWith('.png') && isMultipliedPicture(this.read(sheet.file));
      return [name, { ...sheet, isMultiplied: isMultiplied || isOldOne || undefined }] as const;
    });
    const entry = {
      bundle,
      path: path.replace(/\.atlas$/, '.json'),
      text,
      pages: Object.fromEntries(sheets),
    };
    add(this.skeletons, `${basename(own)}.json`, entry);
  }

  private addPicture(file: string, at: Placed): void {
    if (this.taken.has(file)) return;
    const { isOpaque, ...sheet } = this.sheet(file);
    const { width, height } = sheet;
    const whole = { width, height };
    const place = { x: 0, y: 0, ...whole, whole, left: 0, top: 0, isRotated: false };
    add(this.pictures, basename(file), { ...at, ...place, sheet, isOpaque });
  }

  private addPlain(file: string, at: Placed): void {
    if (this.taken.has(file)) return;
    const data = this.read(file);
    if (file.endsWith('.mp3') && !(data.toString('latin1', 0, 3) === 'ID3' || data.readUInt16BE(0) >= 0xffe0))
      throw new Error('no MP3 sound, whatever its name says');
    if (file.endsWith('.skel')) throw new Error('its .atlas is missing');
    if (file.endsWith('.json') && JSON.parse(data.toString()).bones) throw new Error('its .atlas is missing');
    add(this.plain, basename(file), at);
  }
}

const types: Record<string, string> = {
  png: 'image/png',
  jpg: 'image/jpeg',
  mp3: 'audio/mpeg',
  json: 'application/json',
};

const add = <T>(to: Map<string, T[]>, name: string, entry: T) =>
  to.set(name, [...(to.get(name) ?? []), entry]);

/** The same for "click.wav" and "click.mp3": whoever brings the one means the other. */
const sense = (name: string) =>
  name.replace(/\.(mp3|wav|ogg|m4a|aac)$/i, ' sound').replace(/\.(png|jpe?g|webp|gif|bmp|tga)$/i, ' picture');

const isFile = (path: string) => existsSync(path) && statSync(path).isFile();

/** What systems and editors leave beside the files that somebody made. */
const litter = /^\.|^(Thumbs\.db|desktop\.ini)$|\.meta$/;

/** All files of the bundles, by their path from the root. */
function filesIn(root: string, folder = ''): string[] {
  return readdirSync(join(root, folder))
    .sort()
    .filter((name) => !litter.test(name))
    .flatMap((name) => {
      const path = folder ? `${folder}/${name}` : name;
      return statSync(join(root, path)).isDirectory() ? filesIn(root, path) : folder ? [path] : [];
    });
}
