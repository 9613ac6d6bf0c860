import { readBmFont } from '../../../engine/bmFont';
import type { BitmapFont } from '../../../engine/font';
import type { TextAsset } from '../../../engine/textAsset';
import type { Texture } from '../../../engine/texture';
import { fetchAll } from './fetchAll';

export const RemoteFontUtil = {
  /** A font from the addresses of its picture and of its description, a BMFont text. */
  async Deserialize(textureUrl: string, fontUrl: string): Promise<BitmapFont> {
    const [texture, { text }] = await fetchAll<[Texture, TextAsset]>(textureUrl, fontUrl);
    return readBmFont(text, texture);
  },
};
