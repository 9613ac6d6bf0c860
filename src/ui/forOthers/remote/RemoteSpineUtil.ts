import { engine } from '../../../engine/engine';
import type { SkeletonData } from '../../../engine/skeletonData';
import type { TextAsset } from '../../../engine/textAsset';
import type { Texture } from '../../../engine/texture';
import { fetchAll } from './fetchAll';

export const RemoteSpineUtil = {
  /**
   * A skeleton from the addresses of its picture, data and atlas; null when one is missing. Pictures whose colours
   * are multiplied by their alpha already get dark edges, and the log says so.
   */
  async Deserialize(
    textureUrl: string,
    jsonUrl: string,
    atlasUrl: string,
    premultipliedAlpha = false,
  ): Promise<SkeletonData | null> {
    if (!textureUrl || !jsonUrl || !atlasUrl) return null;
    if (premultipliedAlpha)
      engine.console.warn('RemoteSpineUtil', textureUrl, 'is drawn as if not premultiplied');
    const [texture, json, atlas] = await fetchAll<[Texture, TextAsset, TextAsset]>(
      textureUrl,
      jsonUrl,
      atlasUrl,
    );
    const { readAtlas, SkeletonData } = await import('../../../engine/skeletonData');
    return new SkeletonData(
      jsonUrl,
      json.text,
      readAtlas(atlas.text, () => texture),
    );
  },
};
