import { assign } from '../../../../engine/assign';
import { Component } from '../../../../engine/component';
import { Label } from '../../../../engine/label';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { Skeleton } from '../../../../engine/skeleton';
import { Sprite } from '../../../../engine/sprite';
import { stopTweens, tween } from '../../../../engine/tween';
import { resolveAvatarFrameDecoId, showAvatarFrame } from '../../../../hall/AvatarFrameCpnt';
import { strClamp } from '../../../../hall/util/names';
import { showPlayerHead } from '../../../../table/seats/playerHead';
import { bindPath, useBind } from '../../../../ui/bindPath';
import type { StarePlayerInfo } from '../../state/StareData';
import { effects, playOnce } from '../effects/playOnce';

/** Seconds for which a pass is read. */
const PASS_SECONDS = 1;
/** Who has so few cards is nearly out. */
const FEW_CARDS = 2;
/** How far the result of the hand slides out from the head. */
const SLIDE = 80;

/** One seat: who sits there, how many cards he holds, and whether he has played yet. It shows what it is told. */
@component('StareSeat')
@useBind
export class StareSeat extends Component {
  @bindPath() private headFram!: Node;
  @bindPath() private plate!: Node;
  @bindPath() private dealerImage!: Node;
  @bindPath() private cardNumLayer!: Node;
  @bindPath() private alarm!: Node;
  @bindPath() private pass!: Node;
  @bindPath() private resultScore!: Node;
  @bindPath() private spineCage!: Node;
  @bindPath() private coinParticle!: Node;
  @bindPath(Sprite, 'headFram/round/Head') private head!: Sprite;
  @bindPath(Sprite, 'headFram/frame') private frame!: Sprite;
  @bindPath(Label, 'plate/nick') private nick!: Label;
  @bindPath(Label, 'plate/score') private score!: Label;
  @bindPath(Label, 'cardNumLayer/cardNum') private cardNum!: Label;
  @bindPath('cardNumLayer/starAni') private star!: Node;
  @bindPath(Skeleton, 'cardNumLayer/chain') private chain!: Skeleton;

  /** Pictures are asked for when another player or head comes, not at every refresh. */
  private shownHead = '';
  private isChained = false;

  showPlayer(player: StarePlayerInfo): void {
    const { seat, nickName, userId, avatar, figureId, equipped } = player;
    this.headFram.active = this.plate.active = true;
    this.nick.text = strClamp(nickName.trim(), 8) || `座位${seat}`;
    const frame = resolveAvatarFrameDecoId(equipped);
    const head = [userId, avatar, figureId, frame].join();
    if (head === this.shownHead) return;
    this.shownHead = head;
    showPlayerHead(player, this.head);
    showAvatarFrame(this.frame, frame);
  }

  /** Takes the player away, with all that is said of him. */
  clear(): void {
    for (const part of this.node.children) part.active = part === this.spineCage;
    this.spineCage.destroyAllChildren();
    this.chain.node.active = this.isChained = false;
    stopTweens(this.pass);
    stopTweens(this.resultScore);
  }

  /** Null before his first hand: nobody has told it yet. */
  showScore(score: number | null): void {
    this.score.text = String(score ?? '');
  }

  showDealer(isDealer: boolean): void {
    this.dealerImage.active = isDealer;
  }

  /** None are not counted. */
  showCount(count: number, warns: boolean): void {
    const { cardNumLayer, cardNum, alarm } = this;
    const isNews = cardNumLayer.active && cardNum.text !== String(count);
    cardNumLayer.active = count > 0;
    cardNum.text = String(count);
    alarm.active = warns && count > 0 && count <= FEW_CARDS;
    if (isNews && count > 0) this.twinkle();
  }

  private twinkle(): void {
    const { star } = this;
    stopTweens(star);
    assign(star, { active: true, scale: 0.1, opacity: 255 });
    tween(star)
      .to(0.25, { scale: 1 })
      .delay(0.05)
      .to(0.25, { scale: 0.1, opacity: 0 })
      .call(() => {
        star.active = false;
      })
      .start();
  }

  /** Whoever hasn't played yet is in chains. They fall when he does. */
  setChained(isChained: boolean): void {
    if (isChained === this.isChained) return;
    this.isChained = isChained;
    const { chain } = this;
    if (!chain.data) return; // its file can't be had
    chain.node.active = true;
    chain.onComplete = () => {
      chain.node.active = this.isChained;
    };
    chain.setAnimation(0, isChained ? 'beiguan' : 'jiechu', isChained);
  }

  /** At a place in the seat, or beside the head, until it has been read. */
  showPass(onRead: () => void, place = { x: this.pass.x, y: this.pass.y }): void {
    const { pass } = this;
    stopTweens(pass);
    assign(pass, { ...place, active: true, scale: 0.6 });
    tween(pass)
      .to(0.18, { scale: 1 }, 'backOut')
      .delay(PASS_SECONDS - 0.18)
      .call(() => {
        this.hidePass();
        onRead();
      })
      .start();
  }

  hidePass(): void {
    stopTweens(this.pass);
    this.pass.active = false;
  }

  /** What the hand has brought, in large figures that slide out from the head. */
  showResult(score: number, hasWon: boolean, height: number, inwards: number): void {
    const { resultScore } = this;
    const [win, fail] = resultScore.children as [Node, Node];
    win.active = hasWon;
    fail.active = !hasWon;
    (hasWon ? win : fail).requireComponent(Label).text = score > 0 ? `+${score}` : String(score);
    stopTweens(resultScore);
    assign(resultScore, { x: 0, y: height, active: true });
    tween(resultScore)
      .to(0.2, { x: SLIDE * inwards })
      .start();
  }

  /** It falls on who hasn't played in the whole hand. */
  showCage(): Promise<void> {
    return playOnce(this.spineCage, { path: effects.cage, animation: 'idle' });
  }

  /** Coins have come. */
  sparkle(): void {
    this.coinParticle.active = true;
  }
}
