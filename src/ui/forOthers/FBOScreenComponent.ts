/*
 * Gives its node the canvas size on load, and the texture the size of that node, so a texture made
 * after loading matches the canvas.
 */
import { assign } from '../../engine/assign';
import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import type { RenderTexture } from '../../engine/renderTexture';
import { canvas } from '../../engine/scene';
import type { Sprite } from '../../engine/sprite';
import { FBOComponent } from '../capture/FBOComponent';

/** A picture as large as the screen. */
@component('FBOScreenComponent')
export class FBOScreenComponent extends FBOComponent {
  /** For a display whose material knows them. */
  intensity = 0.5;
  bright = 1;

  override onLoad(): void {
    super.onLoad();
    this.node.width = canvas.width;
    this.node.height = canvas.height;
  }

  protected override makeTexture(): RenderTexture {
    const texture = super.makeTexture();
    texture.setSize(this.node.width, this.node.height);
    return texture;
  }

  protected override display(target: Node): Sprite {
    const { intensity, bright } = this;
    // The numbers are copied into a new object here, so setting intensity or bright afterwards
    // doesn't change the properties of a sprite already displayed.
    return assign(super.display(target), { properties: { intensity, bright } });
  }
}
