import { assign } from '../../engine/assign';
import { ClipPlayer } from '../../engine/clip';
import { Component } from '../../engine/component';
import type { Label } from '../../engine/label';
import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import type { Sprite } from '../../engine/sprite';
import { stopTweens, tween } from '../../engine/tween';
import { resolveAvatarFrameDecoId, showAvatarFrame } from '../../hall/AvatarFrameCpnt';
import type { GamePlayer } from '../../net/records/GamePlayer';
import type { Pictures } from '../UiAtlas';
import { showPlayerHead } from './playerHead';

const FADE_SECONDS = 0.15;

/**
 * One seat of a table: who sits there, what he has and what he says. It shows what it is told and knows no game. What a
 * game's seats don't have, its prefab leaves out.
 */
@component('SeatPanel')
export class SeatPanel extends Component {
  // From the prefab.
  /** Seen as long as somebody sits there. */
  person: readonly Node[] = [];
  /** Opens his card. */
  headIcon!: Node;
  head!: Sprite;
  /** The one that he wears. */
  headFrame: Sprite | null = null;
  nick: Label | null = null;
  score!: Label;
  /** On a badge. The own cards are seen without a number. */
  count: Label | null = null;
  won!: Label;
  lost!: Label;
  /** The game's own signs at a player, such as the landlord's. */
  marks: readonly Node[] = [];
  /** A bubble with a picture of words. */
  bubble: Node | null = null;
  words!: Sprite;

  /** Pictures are asked for when another player or head comes, not at every refresh. */
  private shownHead = '';
  private isPass = false;

  showPlayer(player: GamePlayer, name = ''): void {
    this.setPerson(true);
    if (this.nick) this.nick.text = name;
    const { userId, avatar, figureId, equipped } = player;
    const frame = resolveAvatarFrameDecoId(equipped);
    const head = [userId, avatar, figureId, frame].join();
    if (head === this.shownHead) return;
    this.shownHead = head;
    showPlayerHead(player, this.head);
    if (this.headFrame) showAvatarFrame(this.headFrame, frame);
  }

  /** Takes the player away, with all that is said of him. */
  clear(): void {
    this.setPerson(false);
    this.showCount(0);
    for (const mark of this.marks) mark.active = false;
    this.hush();
    this.hideResult();
  }

  private setPerson(isThere: boolean): void {
    for (const part of this.person) part.active = isThere;
  }

  /** Null before his first hand: nobody has told it yet. */
  showScore(score: number | null): void {
    this.score.text = String(score ?? '');
  }

  /** Of the cards in his hand; none are not counted. */
  showCount(count: number): void {
    if (!this.count) return;
    this.count.node.parent!.active = count > 0;
    this.count.text = String(count);
  }

  setMark(name: string, isOn: boolean): void {
    const mark = this.marks.find((each) => each.name === name);
    if (mark) mark.active = isOn;
  }

  say(pictures: Pictures, picture: string, isPass = false): void {
    const { bubble, words } = this;
    this.hush();
    this.isPass = isPass;
    words.frame = null;
    pictures.apply(words, picture);
    assign(bubble!, { active: true, scale: 0.6 });
    tween(bubble!).to(0.18, { scale: 1 }, 'backOut').start();
  }

  /** At once, or fading after so many seconds. */
  hush(after?: number): void {
    const { bubble } = this;
    if (!bubble) return;
    stopTweens(bubble);
    if (after !== undefined && bubble.active) {
      bubble.scale = 1;
      tween(bubble)
        .delay(after)
        .to(FADE_SECONDS, { opacity: 0 })
        .call(() => this.hush())
        .start();
      return;
    }
    assign(bubble, { active: false, opacity: 255, scale: 1 });
  }

  /** What was said earlier, but for a pass. */
  hushCall(): void {
    if (!this.isPass) this.hush();
  }

  /** What the hand has brought, in large figures. */
  showResult(text: string, hasWon: boolean): void {
    this.showCount(0);
    this.won.node.active = hasWon;
    this.lost.node.active = !hasWon;
    const shown = hasWon ? this.won : this.lost;
    shown.text = text;
    shown.node.getComponent(ClipPlayer)?.play();
  }

  hideResult(): void {
    this.won.node.active = false;
    this.lost.node.active = false;
  }
}
