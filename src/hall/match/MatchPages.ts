import { clamp } from 'es-toolkit';
import { events } from '../../engine/events';
import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import { ScrollView } from '../../engine/widgets/ScrollView';
import { BaseComponent } from '../../ui/BaseComponent';
import { GridListView } from '../../ui/lists/GridListView';

export const CARD_WIDTH = 268;
/** Between the cards of a list that goes on beyond the window. */
const CARD_GAP = 10;

/** Turns the pages of the match list: a swipe moves it by as many cards as it shows. */
@component('MatchPages')
export class MatchPages extends BaseComponent {
  /** Two dots, for the first page and for all others. */
  indicator: Node | null = null;

  private list!: GridListView;
  private scroll!: ScrollView;
  /** The card at the left edge. */
  private _offsetIndex = 0;
  private isSwiping = false;
  /** The finger that swiped is gone. */
  private isLifted = false;
  /** Where the content was when it was touched. */
  private startX = 0;
  /** For which the cards are spread. */
  private width = 0;

  override onLoad(): void {
    const { node } = this;
    this.list = node.requireComponent(GridListView);
    this.scroll = node.requireComponent(ScrollView);
    node.on('scroll-began', this.onBegan, this);
    node.on('touch-up', this.onLift, this);
    node.on('scroll-ended', this.onEnded, this);
    node.on('bounce-left', () => this.rest(0), this);
    node.on('bounce-right', () => this.rest(this.lastOffset), this);
  }

  /** Also one that changed while the list was closed. */
  override onEnable(): void {
    super.onEnable();
    this.fitWindow();
  }

  override addEvent(): void {
    events.on('resize', this.fitWindow, this);
  }

  override removeEvent(): void {
    events.offOwner(this);
  }

  private fitWindow(): void {
    if (this.node.width !== this.width) this.show(this.list.totalCount, this._offsetIndex);
  }

  /** The card at the left edge. */
  get offset(): number {
    return this._offsetIndex;
  }

  private get perPage(): number {
    return Math.floor(this.node.width / CARD_WIDTH);
  }

  private get lastOffset(): number {
    return Math.max(0, this.list.totalCount - this.perPage);
  }

  /** Builds the list anew, with that card at its left edge. So few cards as fit on one page share its width. */
  show(count: number, offset = 0): void {
    this.width = this.node.width;
    const isOnePage = count <= this.perPage;
    this.list.spaceX = isOnePage ? this.width / Math.max(1, count) - CARD_WIDTH : CARD_GAP;
    this.list.setTotalCount(count);
    if (this.indicator) this.indicator.active = !isOnePage;
    this.isSwiping = this.isLifted = false;
    this.moveList(offset, 0);
  }

  /** Moves only when the card can't be seen. */
  reveal(index: number): void {
    const last = this._offsetIndex + Math.max(1, this.perPage) - 1;
    if (index < this._offsetIndex || index > last) this.moveList(index, 0.01);
  }

  moveList(offset: number, seconds = 1): void {
    this._offsetIndex = clamp(offset, 0, this.lastOffset);
    this.list.scrollToOffset(this._offsetIndex, seconds);
    this.updateDie();
  }

  private onBegan(): void {
    this.startX = this.scroll.content!.x;
    this.isSwiping = true;
    this.isLifted = false;
  }

  private onLift(): void {
    if (!this.scroll.isBouncing) this.isLifted = true;
  }

  /** The move that follows ends, too, but no finger was there. */
  private onEnded(): void {
    if (!this.isSwiping || !this.isLifted) return;
    this.isSwiping = this.isLifted = false;
    const isForward = this.scroll.content!.x < this.startX;
    this.moveList(this._offsetIndex + (isForward ? this.perPage : -this.perPage));
  }

  private rest(offset: number): void {
    this._offsetIndex = offset;
    this.isLifted = false;
    this.updateDie();
  }

  private updateDie(): void {
    const isFirst = this._offsetIndex === 0;
    for (const [dot, isLit] of [
      ['indicator1', isFirst],
      ['indicator2', !isFirst],
    ] as const) {
      const light = this.indicator?.getChildByPath(`${dot}/select`);
      if (light) light.active = isLit;
    }
  }
}
