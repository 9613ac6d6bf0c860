import { sumBy } from 'es-toolkit';
import { msgCenter } from '../../../core/bus/MsgCenter';
import { type ScrollBtnEvent, UIEventIds } from '../../../core/defs/UIEventTypes';
import { Component } from '../../../engine/component';
import type { Node } from '../../../engine/node';
import { component } from '../../../engine/registry';
import type { ScrollView } from '../../../engine/widgets/ScrollView';
import { ScrollImgBtn } from './ScrollImgBtn';

/** Between the list's children. */
const SPACING = 10;

/**
 * The content of a list, anchored at its middle, with groups of children that buttons anywhere on the screen fold
 * in and out. Its top edge stays where it is. All groups begin folded.
 */
@component('ScrollImgBtnContent')
export class ScrollImgBtnContent extends Component {
  scroll: ScrollView | null = null;

  override onLoad(): void {
    for (const child of this.grouped()) child.active = false;
  }

  override onEnable(): void {
    msgCenter.on(UIEventIds.ON_EVENT_SCROLL_BTN, this, this.onDealwithEvent);
    this.flip(this.grouped().filter((child) => child.active));
  }

  override onDisable(): void {
    msgCenter.offAll(this);
  }

  private onDealwithEvent(flag: ScrollBtnEvent): void {
    this.flip(this.grouped().filter((child) => child.requireComponent(ScrollImgBtn).flag === flag));
  }

  private grouped(): Node[] {
    return this.node.children.filter((child) => child.getComponent(ScrollImgBtn)?.isBtn === false);
  }

  private flip(children: readonly Node[]): void {
    if (children.length === 0) return;
    for (const child of children) child.active = !child.active;
    this.node.y -= sumBy(children, ({ height, active }) => ((height + SPACING) / 2) * (active ? 1 : -1));
    this.scroll?.stop();
  }
}
