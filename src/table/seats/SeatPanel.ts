import { assign } from '../../engine/assign';
import { ClipPlayer } from '../../engine/clip';
import { Component } from '../../engine/component';
import { Label } from '../../engine/label';
import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import { Sprite } from '../../engine/sprite';
import { stopTweens, tween } from '../../engine/tween';
import { resolveAvatarFrameDecoId, showAvatarFrame } from '../../hall/AvatarFrameCpnt';
import type { GamePlayer } from '../../net/records/GamePlayer';
import { bindPath, useBind } from '../../ui/bindPath';
import type { Pictures } from '../UiAtlas';
import { showPlayerHead } from './playerHead';

const FADE_SECONDS = 0.15;

/** One seat of a table: who sits there, what he has and what he says. It shows what it is told and knows no game. */
@component('SeatPanel')
@useBind
export class SeatPanel extends Component {
  @bindPath() headIcon!: Node;
  /** The game's own signs at a player, such as the landlord's. */
  @bindPath() private marks!: Node;
  @bindPath(Sprite) private headFrame!: Sprite;
  @bindPath() private roleInfo!: Node;
  @bindPath() private speek!: Node;
  @bindPath() private winScore!: Node;
  @bindPath() private failScore!: Node;
  /** The own cards are seen without a number. */
  @bindPath() private handNumBg: Node | null = null;
  @bindPath(Label, 'handNumBg/num') private count: Label | null = null;
  @bindPath(Label, 'roleInfo/nick') private nick!: Label;
  @bindPath(Label, 'roleInfo/score') private score!: Label;
  @bindPath(Sprite, 'headIcon/player_head') private head!: Sprite;
  @bindPath(Sprite, 'speek/speekTxt') private words!: Sprite;

  /** Pictures are asked for when another player or head comes, not at every refresh. */
  private shownHead = '';
  private isPass = false;

  showPlayer(player: GamePlayer, name: string): void {
    this.setPerson(true);
    this.nick.text = name;
    const { userId, avatar, figureId, equipped } = player;
    const frame = resolveAvatarFrameDecoId(equipped);
    const head = [userId, avatar, figureId, frame].join();
    if (head === this.shownHead) return;
    this.shownHead = head;
    showPlayerHead(player, this.head);
    showAvatarFrame(this.headFrame, frame);
  }

  /** Takes the player away, with all that is said of him. */
  clear(): void {
    this.setPerson(false);
    this.showCount(0);
    for (const mark of this.marks.children) mark.active = false;
    this.hush();
    this.hideResult();
  }

  private setPerson(isThere: boolean): void {
    for (const part of [this.headIcon, this.headFrame.node, this.roleInfo]) part.active = isThere;
  }

  /** Null before his first hand: nobody has told it yet. */
  showScore(score: number | null): void {
    this.score.text = String(score ?? '');
  }

  /** Of the cards in his hand; none are not counted. */
  showCount(count: number): void {
    if (!this.handNumBg) return;
    this.handNumBg.active = count > 0;
    this.count!.text = String(count);
  }

  setMark(name: string, isOn: boolean): void {
    const mark = this.marks.getChildByName(name);
    if (mark) mark.active = isOn;
  }

  /** A bubble whose words are a picture. */
  say(pictures: Pictures, picture: string, isPass = false): void {
    this.hush();
    this.isPass = isPass;
    this.words.frame = null;
    pictures.apply(this.words, picture);
    this.speek.active = true;
    this.speek.scale = 0.6;
    tween(this.speek).to(0.18, { scale: 1 }, 'backOut').start();
  }

  /** At once, or fading after so many seconds. */
  hush(after?: number): void {
    const { speek } = this;
    stopTweens(speek);
    if (after !== undefined && speek.active) {
      speek.scale = 1;
      tween(speek)
        .delay(after)
        .to(FADE_SECONDS, { opacity: 0 })
        .call(() => this.hush())
        .start();
      return;
    }
    assign(speek, { active: false, opacity: 255, scale: 1 });
  }

  /** What was said earlier, but for a pass. */
  hushCall(): void {
    if (!this.isPass) this.hush();
  }

  /** What the hand has brought, in large figures. */
  showResult(text: string, isWin: boolean): void {
    this.showCount(0);
    this.winScore.active = isWin;
    this.failScore.active = !isWin;
    const shown = isWin ? this.winScore : this.failScore;
    shown.requireComponent(Label).text = text;
    shown.requireComponent(ClipPlayer).play();
  }

  hideResult(): void {
    this.winScore.active = false;
    this.failScore.active = false;
  }
}
