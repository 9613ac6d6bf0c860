import { assign } from '../../engine/assign';
import type { Camera } from '../../engine/camera';
import { component } from '../../engine/registry';
import type { RenderTexture } from '../../engine/renderTexture';
import { FBOComponent } from './FBOComponent';

/** A picture of the node's own rectangle: a rank, to be shown in a slot of a skeleton. */
@component('FBOScreenRegionComponent')
export class FBOScreenRegionComponent extends FBOComponent {
  /** 2 shows the middle of the rectangle, twice as large. */
  zoom_ = 1;

  get zoom(): number {
    return this.zoom_;
  }

  protected override makeTexture(): RenderTexture {
    const texture = super.makeTexture();
    texture.setSize(this.node.width, this.node.height);
    return texture;
  }

  protected override makeCamera(target: RenderTexture): Camera {
    return assign(super.makeCamera(target), { orthoSize: this.node.height / 2 / this.zoom });
  }
}
