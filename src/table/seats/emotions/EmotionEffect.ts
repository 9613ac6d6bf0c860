import { Component } from '../../../engine/component';
import { engine } from '../../../engine/engine';
import type { Point } from '../../../engine/transform';
import type { Side } from './sides';

/** Who throws something at whom. The places are in the space of the effect's parent. */
export interface Throw {
  fromSide: Side;
  toSide: Side;
  startPos: Point;
  endPos: Point;
}

/** The root of an emotion's prefab: plays once from one player to another, and goes. */
export abstract class EmotionEffect extends Component {
  abstract playEmotion(way: Throw): void;

  override onEnable(): void {
    engine.events.on('hide', this.finish, this);
  }

  override onDisable(): void {
    engine.events.offOwner(this);
  }

  protected finish(): void {
    this.node.destroy();
  }
}
