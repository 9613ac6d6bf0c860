import { Drawable } from './drawable';
import { players } from './frame/players';
import { asset, type ComponentSpec, comp, type Props } from './prefab';
import { component } from './registry';
import type { SpriteFrame } from './spriteFrame';

/** One picture in flight, in the node's own space. */
export interface Particle {
  x: number;
  y: number;
  /** Units a second. */
  speedX: number;
  speedY: number;
  /** Degrees, and degrees a second. */
  angle: number;
  spin: number;
  scale: number;
}

/** The part of a burst in which it fades. */
const FADE = 0.4;

/** A short burst of pictures that fly up and fall, whenever the node is shown and at every `restart()`. */
@component('Particles', { copied: ['frame', 'count', 'seconds', 'speed', 'spread', 'gravity'] })
export class Particles extends Drawable {
  frame: SpriteFrame | null = null;
  count = 20;
  seconds = 1.2;
  /** At the start, in units a second; each takes half of it or more. */
  speed = 700;
  /** Degrees around straight up. */
  spread = 100;
  gravity = 1400;

  /** Those in flight, to be drawn with this opacity of 0 to 255. */
  particles: Particle[] = [];
  opacity = 255;

  private time = 0;

  override onEnable(): void {
    this.restart();
  }

  restart(): void {
    this.time = 0;
    this.opacity = 255;
    this.particles = Array.from({ length: this.count }, () => this.launch());
    this.changed();
    players.add(this);
  }

  /** Kept by the engine. */
  advance(dt: number): void {
    this.time += dt;
    if (this.time >= this.seconds) {
      this.particles = [];
      players.remove(this);
    }
    this.opacity = 255 * Math.min(1, (1 - this.time / this.seconds) / FADE);
    for (const particle of this.particles) {
      particle.x += particle.speedX * dt;
      particle.y += (particle.speedY - (this.gravity * dt) / 2) * dt;
      particle.speedY -= this.gravity * dt;
      particle.angle += particle.spin * dt;
    }
    this.changed();
  }

  private launch(): Particle {
    const direction = ((90 + (Math.random() - 0.5) * this.spread) * Math.PI) / 180;
    const speed = this.speed * (0.5 + Math.random() / 2);
    return {
      x: 0,
      y: 0,
      speedX: Math.cos(direction) * speed,
      speedY: Math.sin(direction) * speed,
      angle: Math.random() * 360,
      spin: (Math.random() - 0.5) * 720,
      scale: 0.6 + Math.random() * 0.4,
    };
  }
}

/** `particles('coin.png', { count: 30 })` */
export function particles(picture: string, props: Props<Particles> = {}): ComponentSpec {
  return comp(Particles, { ...props, frame: asset('frame', picture) });
}
