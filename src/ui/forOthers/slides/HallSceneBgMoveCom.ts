import { Component } from '../../../engine/component';
import { findFirst } from '../../../engine/find';
import { component } from '../../../engine/registry';
import { stopTweens, tween } from '../../../engine/tween';

/** How far each layer goes: the nearest the farthest. */
const layers = { node_top: 100, node_mid: 200, node_bottom: 380, spineEffect: 380 };

const SLIDE_SECONDS = 0.3;
/** Into a slide: what comes next begins before it ends. */
const CALL_SECONDS = 0.1;

/** Slides the layers of a scene's background to one side, or back home from there. */
@component('HallSceneBgMoveCom')
export class HallSceneBgMoveCom extends Component {
  /** -1, 0 (at home) or 1. */
  private movepos = 0;
  private onUnderWay = (): void => {};

  override onEnable(): void {
    this.stand();
  }

  override onDisable(): void {
    this.stop();
  }

  /** Called once in each slide. */
  setCallBack(method: () => void, owner: object): void {
    this.onUnderWay = method.bind(owner);
  }

  /** 1 to the right, -1 to the left; from a side, either leads home. A slide under way is cut short. */
  OnStartMove(direction: number): void {
    this.stop();
    this.stand();
    this.movepos = this.movepos === 0 ? direction : 0;
    for (const { node, x } of this.places()) tween(node).to(SLIDE_SECONDS, { x }).start();
    tween(this)
      .delay(CALL_SECONDS)
      .call(() => this.onUnderWay())
      .start();
  }

  private stand(): void {
    for (const { node, x } of this.places()) node.x = x;
  }

  private stop(): void {
    stopTweens(this);
    for (const { node } of this.places()) stopTweens(node);
  }

  /** Missing layers are passed over. */
  private places() {
    return Object.entries(layers).flatMap(([name, way]) => {
      const node = findFirst(this.node, name);
      return node ? [{ node, x: this.movepos * way }] : [];
    });
  }
}
