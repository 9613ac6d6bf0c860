import { type NineSliceSprite, Sprite as PixiSprite, type Texture } from 'pixi.js';
import type { Sprite } from '../sprite';
import type { Painter } from './painter';
import { textureOf } from './textures';

/** Whole pictures, as the launch scene needs them. */
export class SpritePainter implements Painter {
  private readonly picture = new PixiSprite();
  readonly objects = [this.picture];

  constructor(private sprite: Sprite) {}

  update(): void {
    const { frame } = this.sprite;
    this.picture.visible = frame !== null;
    if (frame) spread(this.picture, textureOf(frame), this.sprite);
  }
}

/** Lays a picture where its sprite has it, and in its colour. */
export function spread(picture: PixiSprite | NineSliceSprite, texture: Texture, sprite: Sprite): void {
  const { x, y, width, height } = sprite.box;
  picture.texture = texture;
  picture.position.set(x, -y - height);
  picture.setSize(width, height);
  picture.alpha = sprite.opacity / 255;
  picture.tint = sprite.node.color;
}
