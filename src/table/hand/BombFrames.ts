import { assign } from '../../engine/assign';
import { Component } from '../../engine/component';
import { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import { Sprite } from '../../engine/sprite';
import type { SpriteFrame } from '../../engine/spriteFrame';
import { tween } from '../../engine/tween';

/** Units by which the picture's glow is larger than the cards in it, and lies to their right. */
const GLOW = { width: 39, height: 34, shift: 4 };

/** Lets a frame flash around each bomb of a new hand. */
@component('BombFrames')
export class BombFrames extends Component {
  picture: SpriteFrame | null = null;
  private frames: Node[] = [];

  /** The cards of each bomb, from left to right. */
  show(bombs: readonly (readonly Node[])[]): void {
    this.clear();
    this.frames = bombs.map((cards) => this.frame(cards));
  }

  clear(): void {
    for (const frame of this.frames) frame.destroy();
    this.frames = [];
  }

  private frame(cards: readonly Node[]): Node {
    const first = cards[0]!;
    const last = cards.at(-1)!;
    const next = this.node.children.find((node) => node.zIndex === last.zIndex + 1);
    const left = first.x - first.width / 2;
    // The next card lies on the last one.
    const right = next ? next.x - next.width / 2 : last.x + last.width / 2;
    const frame = new Node('spr_boom');
    assign(frame.addComponent(Sprite), { type: 'sliced', sizeMode: 'custom', frame: this.picture });
    assign(frame, {
      x: (left + right) / 2 + GLOW.shift,
      y: first.y,
      zIndex: 50,
      width: right - left + GLOW.width,
      height: first.height + GLOW.height,
    });
    this.node.addChild(frame);
    tween(frame)
      .delay(0.5)
      .to(0.5, { opacity: 0 })
      .to(0.5, { opacity: 255 })
      .to(0.5, { opacity: 0 })
      .call(() => frame.destroy())
      .start();
    return frame;
  }
}
