import { Sprite as PixiSprite } from 'pixi.js';
import type { Sprite } from '../sprite';
import type { Painter } from './painter';
import { textureOf } from './textures';

/** Whole pictures, as the launch scene needs them. */
export class SpritePainter implements Painter {
  private readonly picture = new PixiSprite();
  readonly objects = [this.picture];

  constructor(private sprite: Sprite) {}

  update(): void {
    const { frame, opacity, node } = this.sprite;
    this.picture.visible = frame !== null;
    if (!frame) return;
    const { x, y, width, height } = this.sprite.box;
    this.picture.texture = textureOf(frame);
    this.picture.position.set(x, -y - height);
    this.picture.setSize(width, height);
    this.picture.alpha = opacity / 255;
    this.picture.tint = node.color;
  }
}
