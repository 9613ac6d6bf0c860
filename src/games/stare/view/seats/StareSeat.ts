import { assign } from '../../../../engine/assign';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { Skeleton } from '../../../../engine/skeleton';
import { stopTweens, tween } from '../../../../engine/tween';
import { SeatPanel } from '../../../../table/seats/SeatPanel';
import { bindPath, useBind } from '../../../../ui/bindPath';
import { effects, playOnce } from '../effects/playOnce';

/** Seconds for which a pass is read. */
const PASS_SECONDS = 1;

/** A seat that also shows whether its player has played yet. */
@component('StareSeat')
@useBind
export class StareSeat extends SeatPanel {
  @bindPath() private pass!: Node;
  @bindPath() private spineCage!: Node;
  @bindPath() private coinParticle!: Node;
  @bindPath('cardNumLayer/starAni') private star!: Node;
  @bindPath(Skeleton, 'cardNumLayer/chain') private chain!: Skeleton;
  private isChained = false;

  override clear(): void {
    super.clear();
    this.hidePass();
    this.spineCage.destroyAllChildren();
    this.coinParticle.active = false;
    this.chain.node.active = this.isChained = false;
  }

  /** A star falls on each new number. */
  override showCount(count: number): void {
    const { node, text } = this.count!;
    const isNews = node.parent!.active && text !== String(count);
    super.showCount(count);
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

  /** It falls on who hasn't played in the whole hand. */
  showCage(): Promise<void> {
    return playOnce(this.spineCage, { path: effects.cage, animation: 'idle' });
  }

  /** Coins have come. */
  sparkle(): void {
    this.coinParticle.active = true;
  }
}
