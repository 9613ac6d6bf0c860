/*
 * Mirrors a particle component with one sprite for each particle, all in one container. Sprites
 * are matched to particles by index and reused, so only a change in number makes or destroys them.
 */
import { Container, Sprite } from 'pixi.js';
import type { Particles } from '../particles';
import type { Painter } from './painter';
import { textureOf } from './textures';

export class ParticlesPainter implements Painter {
  private readonly object = new Container();
  readonly objects = [this.object];

  constructor(private source: Particles) {}

  update(): void {
    const { frame, particles, opacity, node } = this.source;
    const count = frame ? particles.length : 0;
    // Destroy also takes the sprite out of the children, which is what ends this loop.
    while (this.object.children.length > count) this.object.children.at(-1)!.destroy();
    while (this.object.children.length < count) {
      const sprite = new Sprite(textureOf(frame!));
      sprite.anchor.set(0.5);
      this.object.addChild(sprite);
    }
    this.object.alpha = opacity / 255;
    this.object.tint = node.color;
    for (const [i, { x, y, angle, scale }] of particles.entries()) {
      const sprite = this.object.children[i]!;
      // Turning y over also turns the sense of rotation, hence both minus signs.
      sprite.position.set(x, -y);
      sprite.angle = -angle;
      sprite.scale.set(scale);
    }
  }
}
