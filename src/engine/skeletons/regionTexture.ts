import type { Texture } from '../texture';

/** What the Spine runtime keeps as the texture of a region. Drawing asks it for the renderer's own kind. */
export class RegionTexture {
  /** Set by the renderer, which alone knows that kind. */
  static toDrawn: (texture: Texture) => unknown = () => null;

  constructor(readonly picture: Texture) {}

  get texture(): unknown {
    return RegionTexture.toDrawn(this.picture);
  }

  /** What is drawn without WebGL. */
  getImage(): unknown {
    return this.picture.file.source;
  }
}
