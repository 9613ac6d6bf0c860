import type { SpriteAtlas } from './atlas';
import type { BitmapFont } from './font';
import type { Prefab } from './prefab';
import type { SkeletonData } from './skeletonData';
import type { AudioClip } from './sound';
import type { SpriteFrame } from './spriteFrame';
import type { TextAsset } from './textAsset';

/** What a bundle can hold, by the word it is asked for with. */
export interface AssetTypes {
  prefab: Prefab;
  skeleton: SkeletonData;
  atlas: SpriteAtlas;
  font: BitmapFont;
  sound: AudioClip;
  text: TextAsset;
  frame: SpriteFrame;
}

export type AssetType = keyof AssetTypes;
