import { Component } from '../engine/component';
import type { Node } from '../engine/node';

/** The base of a screen's parts: their listeners live while they are enabled. */
export abstract class BaseComponent extends Component {
  override onLoad(): void {}
  override onEnable(): void {
    this.addEvent();
  }
  override onDisable(): void {
    this.removeEvent();
  }
  override onDestroy(): void {}
  addEvent(): void {}
  removeEvent(): void {}

  addChild(node: Node): void {
    this.node.addChild(node);
  }
}
