import type { AssetType } from './assetTypes';
import { SpriteAtlas } from './atlas';
import type { BundleIndex, Spot } from './bundleIndex';
import { BitmapFont } from './font';
import { loadCode } from './loads';
import type { FileKind, LoadedFile, SoundFile } from './ports';
import { AudioClip } from './sound';
import type { SpriteFrame } from './spriteFrame';
import { TextAsset } from './textAsset';

/** How an asset of a bundle is made: of pictures that lie on sheets, and at most one file of its own. */
export interface Recipe {
  type: AssetType;
  /** In the bundle, with extension. */
  key: string;
  sheets: readonly number[];
  file?: { address: string; kind: FileKind };
  make(frame: (spot: Spot) => SpriteFrame, file: LoadedFile | null, count: Count): object | Promise<object>;
}

/** Makes a load one of the parts that progress is counted in. */
export type Count = <T>(part: Promise<T>) => Promise<T>;

export function readRecipes(index: BundleIndex): Recipe[] {
  return [
    ...each('skeleton', index.skeletons, ({ data, regions }, key) => ({
      sheets: sheetsOf(regions),
      file: { address: data, kind: 'text' },
      make: async (frame, json) => {
        // It brings the Spine runtime, a large part of the program that the first screens don't need.
        const { SkeletonData } = await loadCode('the skeletons', () => import('./skeletonData'));
        return SkeletonData.readInTurns(baseName(key), json as string, framesOf(regions, frame));
      },
    })),
    ...each('atlas', index.atlases, (spots) => ({
      sheets: sheetsOf(spots),
      make: (frame) => new SpriteAtlas(framesOf(spots, frame)),
    })),
    ...each('font', index.fonts, (font) => ({
      sheets: sheetsOf(font.glyphs),
      make: (frame) => new BitmapFont(font, framesOf(font.glyphs, frame)),
    })),
    ...each('sound', index.sounds, ({ file }) => ({
      sheets: [],
      file: { address: file, kind: 'sound' },
      make: (_, sound) => new AudioClip(sound as SoundFile, file),
    })),
    ...each('text', index.texts, ({ file }) => ({
      sheets: [],
      file: { address: file, kind: 'text' },
      make: (_, text) => new TextAsset(text as string),
    })),
    ...each('frame', index.pictures, (spot) => ({ sheets: [spot.sheet], make: (frame) => frame(spot) })),
  ];
}

const each = <T>(
  type: AssetType,
  table: Record<string, T>,
  read: (entry: T, key: string) => Omit<Recipe, 'type' | 'key'>,
): Recipe[] => Object.entries(table).map(([key, entry]) => ({ type, key, ...read(entry, key) }));

const sheetsOf = (spots: Record<string, Spot>) => [...new Set(Object.values(spots).map((s) => s.sheet))];

const framesOf = (spots: Record<string, Spot>, frame: (spot: Spot) => SpriteFrame) =>
  Object.fromEntries(Object.entries(spots).map(([name, spot]) => [name, frame(spot)]));

export const withoutExtension = (path: string) => path.replace(/\.[^./]*$/, '');

const baseName = (path: string) => withoutExtension(path.slice(path.lastIndexOf('/') + 1));
