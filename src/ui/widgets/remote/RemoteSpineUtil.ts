import type { SkeletonData } from '../../../engine/skeletonData';
import type { TextAsset } from '../../../engine/textAsset';
import type { Texture } from '../../../engine/texture';
import { fetchAll } from './fetchAll';

export const RemoteSpineUtil = {
  /** A skeleton from the addresses of its picture, data and atlas; null when one is missing. */
  async Deserialize(textureUrl: string, jsonUrl: string, atlasUrl: string): Promise<SkeletonData | null> {
    if (!textureUrl || !jsonUrl || !atlasUrl) return null;
    const [texture, json, atlas] = await fetchAll<[Texture, TextAsset, TextAsset]>(
      textureUrl,
      jsonUrl,
      atlasUrl,
    );
    const { readAtlas, SkeletonData } = await import('../../../engine/skeletonData');
    return new SkeletonData(jsonUrl, json.text, readAtlas(atlas.text, texture));
  },
};
