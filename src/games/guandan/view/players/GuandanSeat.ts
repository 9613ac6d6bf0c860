import { ClipPlayer } from '../../../../engine/clip';
import { component } from '../../../../engine/registry';
import type { Sprite } from '../../../../engine/sprite';
import { stopTweens, tween } from '../../../../engine/tween';
import { SeatPanel } from '../../../../table/seats/SeatPanel';
import { GuandanUiAtlas } from '../cards/GuandanUiAtlas';

/** By place. */
const titles = ['', 'ty', 'ey', 'sy', 'my'];

/** A seat that also says where its player has finished. */
@component('GuandanSeat')
export class GuandanSeat extends SeatPanel {
  // From the prefab.
  title!: Sprite;
  /** The own figures stand in the middle of the screen. */
  isOwn = false;

  /** With what is said beside him at his left (-1) or right (1). */
  moveTo(x: number, side: -1 | 1): void {
    this.node.x = x;
    for (const node of [this.count!.node.parent!, this.title.node]) node.x = side * Math.abs(node.x);
  }

  /** Null: the table is played for levels. */
  override showScore(score: number | null): void {
    this.score.node.parent!.active = score !== null;
    super.showScore(score);
  }

  /** Draws the eyes to the number of cards. */
  warn(): void {
    const badge = this.count?.node.parent;
    if (!badge?.active) return;
    stopTweens(badge);
    tween(badge).to(0.25, { scale: 1.35 }).to(0.25, { scale: 1 }).repeat(6).start();
  }

  /** Where he has finished, from 1; 0 while he plays. */
  showTitle(place: number): void {
    const { node } = this.title;
    const isNews = !node.active && place > 0;
    node.active = place > 0;
    if (!isNews) return;
    GuandanUiAtlas.apply(this.title, `guandan_icon_${titles[place]}.png`);
    node.requireComponent(ClipPlayer).play();
  }

  override showResult(text: string, hasWon: boolean): void {
    if (this.isOwn) this.won.node.x = this.lost.node.x = -this.node.x;
    super.showResult(text, hasWon);
  }

  override clear(): void {
    super.clear();
    this.showTitle(0);
  }
}
