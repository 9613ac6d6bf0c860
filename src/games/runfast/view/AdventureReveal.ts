/*
 * Shows the adventure card, flies it to the multiplier in the top bar and then calls back once.
 * `play` loads the animation and picks `turnOver`, or `showPlainly` if there is none; both lead to
 * `fly` and on to `finish`. `onEnd` is the shared state: it marks a running reveal and tells one
 * run from the next. `target` and `glow` have to be set before the flight.
 */
import { clamp } from 'es-toolkit';
import { CardCodec } from '../../../cards/CardCodec';
import { assign } from '../../../engine/assign';
import { Component } from '../../../engine/component';
import { Label } from '../../../engine/label';
import { Node } from '../../../engine/node';
import { component } from '../../../engine/registry';
import { Skeleton } from '../../../engine/skeleton';
import type { SkeletonData } from '../../../engine/skeletonData';
import type { SpriteFrame } from '../../../engine/spriteFrame';
import { stopTweens, tween } from '../../../engine/tween';
import { PokerCardAtlas } from '../../../table/cards/PokerCardAtlas';
import { PokerCardNode } from '../../../table/cards/PokerCardNode';
import { PokerCardPrefabType } from '../../../table/cards/PokerCardPrefab';
import { loadFrom, loadPicture } from '../../../table/loads';
import { placeOver } from '../../../table/placeOver';
import { pokerSkinMgr } from '../../../table/skins/PokerSkinMgr';
import { RunfastAudio } from './effects/RunfastAudio';

const PLAIN = 'effect/qyfp_pai';
/** Seconds after which the table goes on, whatever has become of the animation. */
const LIMIT = 6;
const FLIGHT = 0.5;
/** The highest multiplier that there is a picture of. */
const HIGHEST = 4;

const loadSkeleton = (path: string) => loadFrom('module_runfast', path, 'skeleton');

/** Turns over the adventure card, and lets it fly to the multiplier that it brings. */
@component('AdventureReveal')
export class AdventureReveal extends Component {
  /** The multiplier in the top bar. */
  target!: Node;
  glow!: Skeleton;
  private onEnd: (() => void) | null = null;

  get isRunning(): boolean {
    return this.onEnd !== null;
  }

  async play(card: number, multiplier: number, onEnd: () => void): Promise<void> {
    // Drops a reveal that is still running, whose `onEnd` is then not called. It has to come
    // first, as it would also wipe the new callback and timer.
    this.clear();
    this.onEnd = onEnd;
    assign(this.node, { x: 0, y: 0, scale: 1, active: true });
    // Started before the loading, so that a load which never ends can't hold up the table.
    this.scheduleOnce(this.finish, LIMIT);
    // The animation of the skin comes first, then the plain one, and null if both fail. A
    // multiplier of 6 gets the picture for 4.
    const [data, times] = await Promise.all([
      loadSkeleton(pokerSkinMgr.getQiyuPaiSpine() ?? PLAIN)
        .catch(() => loadSkeleton(PLAIN))
        .catch(() => null),
      loadPicture(`runfast_${clamp(multiplier, 1, HIGHEST)}b.png`),
    ]);
    // Cleared or replaced while loading. Runs are told apart by their callback, so each needs a
    // function of its own.
    if (this.onEnd !== onEnd) return;
    if (data) this.turnOver(data, card, times);
    else this.showPlainly(card, multiplier);
  }

  /** Ends without `onEnd`. */
  clear(): void {
    this.onEnd = null;
    this.unschedule(this.finish);
    stopTweens(this.node);
    this.node.destroyAllChildren();
    this.node.active = false;
  }

  private turnOver(data: SkeletonData, card: number, times: SpriteFrame | null): void {
    const skeleton = this.node.requireComponent(Skeleton);
    // Runs at the start and again at the flip. A picture or slot that is missing is passed over.
    const fill = () => {
      const suit = CardCodec.cardColorResPath(card);
      const number = PokerCardAtlas.getSF(CardCodec.cardValueResPath(card));
      const colour = suit && PokerCardAtlas.getSF(suit);
      if (number) skeleton.findSlot('shuzi')?.show(number, { scaleX: 1.3, scaleY: 1.3 });
      if (colour) skeleton.findSlot('huase')?.show(colour, { scaleX: 0.8, scaleY: 0.8 });
      if (times) skeleton.findSlot('beishu')?.show(times, { y: 6 });
    };
    const events: Record<string, () => void> = {
      yinxiao1: RunfastAudio.playQiyuStart,
      yinxiao2: () => {
        RunfastAudio.playQiyuFlip();
        fill();
      },
      feixing: () => this.fly(),
    };
    skeleton.data = data;
    // Both callbacks are set before the animation starts, so that none of its events is missed.
    // Names without an entry are ignored.
    skeleton.onEvent = ({ name }) => events[name]?.();
    skeleton.onComplete = () => this.fly();
    skeleton.setAnimation(0, 'animation');
    fill();
  }

  /** Without its animation: the card beside its multiplier. */
  private showPlainly(card: number, multiplier: number): void {
    const times = assign(new Node('multiLab'), { x: 80, color: 0xffff00 });
    assign(times.addComponent(Label), { text: `x${multiplier}`, fontSize: 48 });
    this.node.addChild(times);
    // Without a card, just the multiplier is shown, and here it is the true number even above 4.
    if (card > 0) {
      const shown = PokerCardNode.create(card, 0.85, PokerCardPrefabType.DISCARD);
      shown.x = -40;
      this.node.addChild(shown);
    }
    RunfastAudio.playQiyuStart();
    tween(this.node)
      .delay(0.6)
      .call(() => {
        RunfastAudio.playQiyuFlip();
        this.fly();
      })
      .start();
  }

  private fly(): void {
    const { node, target } = this;
    // Both an event of the animation and its end ask for it.
    assign(node.requireComponent(Skeleton), { onEvent: null, onComplete: null });
    // Ends what still moves the node, so that two tweens don't pull at it.
    stopTweens(node);
    const place = placeOver(node, target);
    tween(node)
      .to(FLIGHT, { ...place, scale: 0.1 }, 'quadIn')
      .call(() => {
        if (this.glow.data) this.glow.setAnimation(0, 'animation');
        this.finish();
      })
      .start();
  }

  private finish(): void {
    // Taken before `clear` sets it to null, and called after it, so that a callback may start the
    // next reveal without having it wiped.
    const { onEnd } = this;
    this.clear();
    onEnd?.();
  }
}
