/*
 * Loads a picture and its frame list from remote addresses, joins them in a CustomAtlas and cuts
 * single SpriteFrames out of it. LoadAtlas does the waiting and fills the map; GetSpriteFrame is
 * synchronous and finds only what LoadAtlas has already stored there. LoadAtlasImg runs both in
 * that order. The geometry in the list is text, which wholeNumbers turns into numbers.
 */
import { loadRemote } from '../../assets/loadRemote';
import { engine } from '../../engine/engine';
import { type FrameEntry, formOf, readFrameList } from '../../engine/frameList';
import { SpriteFrame } from '../../engine/spriteFrame';
import { TextAsset } from '../../engine/textAsset';
import { Texture } from '../../engine/texture';
import type { Point, Rect } from '../../engine/transform';

/** A picture from outside with the list of the frames on it. */
export class CustomAtlas {
  constructor(
    readonly atlasPlist: ReadonlyMap<string, FrameEntry>,
    readonly atlasFrame: Texture,
  ) {}
}

/** Sprite atlases that lie outside the program. Each stays loaded. */
export class AtlasUtil {
  static readonly Instancce = new AtlasUtil();

  private readonly mAtlasUtile = new Map<string, CustomAtlas>();

  async LoadAtlasImg(
    frameName: string,
    pictureAddress: string,
    listAddress: string,
  ): Promise<SpriteFrame | null> {
    await this.LoadAtlas(pictureAddress, listAddress);
    // The lookup uses names with their ending, so "coin" becomes "coin.png". GetSpriteFrame adds
    // nothing itself and needs the full name.
    return this.GetSpriteFrame(frameName.endsWith('.png') ? frameName : `${frameName}.png`, pictureAddress);
  }

  async LoadAtlas(pictureAddress: string, listAddress: string): Promise<CustomAtlas> {
    // The picture's address alone is the key. Once it is known, the list address plays no part.
    const known = this.mAtlasUtile.get(pictureAddress);
    if (known) return known;
    const picture = await loadRemote(pictureAddress);
    const list = await loadRemote(listAddress, '.plist');
    if (!(picture instanceof Texture && list instanceof TextAsset))
      throw new Error(`${pictureAddress} is no atlas`);
    const atlas = new CustomAtlas(readFrameList(list.text), picture);
    // Stored only after both downloads have passed the type check, so a failed load leaves no
    // entry and the next call tries again.
    this.mAtlasUtile.set(pictureAddress, atlas);
    return atlas;
  }

  /** Null for an atlas that isn't loaded, and a frame that it lacks. */
  GetSpriteFrame(frameName: string, pictureAddress: string): SpriteFrame | null {
    const atlas = this.mAtlasUtile.get(pictureAddress);
    const entry = atlas?.atlasPlist.get(frameName);
    if (!atlas || !entry) return null;
    // Tells under which keys this entry keeps its values, so the lines below never name a key
    // directly.
    const form = formOf(entry);
    const rect = this.GetFrameData(entry[form.rect] ?? '');
    if (!rect) return null;
    return new SpriteFrame(atlas.atlasFrame, rect, {
      isRotated: entry[form.rotated] === 'true',
      untrimmed: this.GetSizeData(entry[form.size] ?? '') ?? undefined,
      offset: this.GetOffsetData(entry[form.offset] ?? '') ?? undefined,
    });
  }

  /** Of "{{2,4},{120,80}}". */
  GetFrameData(text: string): Rect | null {
    // The example gives 2, 4, 120 and 80. With fewer than four numbers height stays undefined, so
    // testing the last one covers them all.
    const [x, y, width, height] = wholeNumbers(text);
    if (height === undefined) {
      engine.console.error('---解析plist的frame rect，数据错误-----');
      return null;
    }
    return { x: x!, y: y!, width: width!, height };
  }

  /** Of "{120,80}". */
  GetSizeData(text: string): { width: number; height: number } | null {
    const [width, height] = wholeNumbers(text);
    return height === undefined ? null : { width: width!, height };
  }

  GetOffsetData(text: string): Point | null {
    const [x, y] = wholeNumbers(text);
    return y === undefined ? null : { x: x!, y };
  }
}

/**
 * Fractions are cut towards zero: "{1.5,-2.5}" gives 1 and -2. Text without a number gives an
 * empty array, which the callers turn into null.
 */
const wholeNumbers = (text: string) =>
  (text.match(/-?\d+(\.\d+)?/g) ?? []).map((number) => Math.trunc(Number(number)));
