import { assign } from '../../../../engine/assign';
import { Component } from '../../../../engine/component';
import type { Label } from '../../../../engine/label';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import type { Sprite } from '../../../../engine/sprite';
import { stopTweens, tween } from '../../../../engine/tween';
import type { GamePlayer } from '../../../../net/records/GamePlayer';
import { showPlayerHead } from '../../../../table/seats/playerHead';
import { GuandanUiAtlas } from '../cards/GuandanUiAtlas';

/** By place. */
const titles = ['', 'ty', 'ey', 'sy', 'my'];

/** One seat of the table: it shows what it is told. */
@component('GuandanSeat')
export class GuandanSeat extends Component {
  // From the prefab.
  /** The player's head, which opens his card. */
  headIcon!: Node;
  head!: Sprite;
  score!: Label;
  /** None at the own seat. */
  count!: Label | null;
  title!: Sprite;
  /** Resists the tribute. */
  resist!: Node;
  won!: Label;
  lost!: Label;
  raised!: Label;

  private shownHead = '';
  private shownCount = 0;

  showPlayer(player: GamePlayer): void {
    this.node.active = true;
    const head = [player.userId, player.avatar, player.figureId].join();
    if (head === this.shownHead) return;
    this.shownHead = head;
    showPlayerHead(player, this.head);
  }

  /** With what is said beside him at his left (-1) or right (1). */
  moveTo(x: number, side: -1 | 1): void {
    this.node.x = x;
    for (const node of [this.count!.node.parent!, this.title.node]) node.x = side * Math.abs(node.x);
  }

  /** Null: the table is played for levels. */
  showScore(score: number | null): void {
    this.score.node.parent!.active = score !== null;
    this.score.text = String(score);
  }

  /** Of the cards in his hand; 0 hides it. */
  showCount(count: number): void {
    if (!this.count) return;
    this.shownCount = count;
    this.count.node.parent!.active = count > 0;
    this.count.text = String(count);
  }

  /** Draws the eyes to the number of cards. */
  warn(): void {
    const badge = this.count?.node.parent;
    if (!badge || this.shownCount === 0) return;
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
    pop(node);
  }

  showResistance(isOn: boolean): void {
    this.resist.active = isOn;
  }

  /** Won or lost in the hand. */
  showResult(text: string, hasWon: boolean): void {
    this.showCount(0);
    const label = hasWon ? this.won : this.lost;
    label.text = text;
    this.showFigures(label.node);
  }

  showLevels(levels: number): void {
    this.showCount(0);
    if (levels <= 0) return;
    this.raised.text = `升${levels}级`;
    this.showFigures(this.raised.node);
  }

  clear(): void {
    this.node.active = false;
    this.showCount(0);
    this.showTitle(0);
    this.resist.active = false;
    for (const { node } of [this.won, this.lost, this.raised]) node.active = false;
  }

  private showFigures(node: Node): void {
    if (!this.count) node.x = -this.node.x; // the own ones in the middle of the screen
    node.active = true;
    pop(node);
  }
}

function pop(node: Node): void {
  stopTweens(node);
  assign(node, { scale: 0.2, opacity: 0 });
  tween(node).to(0.2, { scale: 1.25, opacity: 255 }, 'quadOut').to(0.2, { scale: 1 }).start();
}
