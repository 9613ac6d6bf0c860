import { assign } from '../../engine/assign';
import { Camera } from '../../engine/camera';
import { Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import { RenderTexture } from '../../engine/renderTexture';
import { Sprite } from '../../engine/sprite';
import { SpriteFrame } from '../../engine/spriteFrame';
import type { Texture } from '../../engine/texture';

export enum UpdateMode {
  /** At the start and on request. */
  ONCE = 0,
  /** Every frame. */
  ALWAYS = 1,
}

/** Makes a picture of its node and what lies below it, which the screen itself doesn't show. */
@component('FBOComponent')
export class FBOComponent extends Component {
  group = 'fbo';
  updateMode = UpdateMode.ONCE;
  /** Shows the picture on its sprite. */
  target: Node | null = null;
  autoUpdateWhenStart = true;

  protected camera: Camera | null = null;
  private texture: RenderTexture | null = null;
  private isPaused = false;

  /** Null until the component has started, or was told a size. */
  get renderTexture(): RenderTexture | null {
    return this.texture;
  }

  /** @others */
  get fboTexture(): Texture | null {
    return this.target?.getComponent(Sprite)?.frame?.texture ?? null;
  }

  override onLoad(): void {
    this.node.group = this.group;
  }

  override start(): void {
    this.texture ??= this.makeTexture();
    this.camera ??= this.makeCamera(this.texture);
    if (this.autoUpdateWhenStart) this.updateFBO();
  }

  override update(): void {
    if (this.updateMode === UpdateMode.ALWAYS && !this.isPaused) this.updateFBO();
  }

  /** Makes the picture now. */
  updateFBO(): void {
    const { camera, texture, target } = this;
    if (!camera || !texture?.width) return;
    camera.render();
    if (target) this.display(target).frame = new SpriteFrame(texture);
  }

  /** @others */
  updateTarget(target: Node): void {
    this.target = target;
  }

  /** The texture stays the same object. */
  ensureSize(width: number, height: number): void {
    if (!width || !height) return;
    this.texture ??= this.makeTexture();
    this.camera ??= this.makeCamera(this.texture);
    this.texture.setSize(width, height);
  }

  pause(): void {
    this.isPaused = true;
  }

  resume(): void {
    this.isPaused = false;
  }

  protected makeTexture(): RenderTexture {
    return new RenderTexture();
  }

  protected makeCamera(target: RenderTexture): Camera {
    const camera = this.node.getComponent(Camera) ?? this.node.addComponent(Camera);
    return assign(camera, { target });
  }

  protected display(target: Node): Sprite {
    return target.getComponent(Sprite) ?? target.addComponent(Sprite);
  }
}
