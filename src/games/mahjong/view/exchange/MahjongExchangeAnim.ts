/*
 * Plays the exchange in three phases: piles come out as players choose, travel to their new owners
 * while a skeleton spins in the middle, and then the own player's new tiles are shown. Bus
 * messages start the first two phases, and timers owned by this component lead from the second to
 * the end. From a result until the end the table's message queue is held, and the hold must be
 * given back however the show stops. The piles do their own moving; this class decides who takes
 * part and when the next phase begins.
 */
import { MahjongUtil } from '../../../../cards/MahjongUtil';
import { msgCenter } from '../../../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../../../core/bus/viewMsg';
import { EventId } from '../../../../core/defs/EventDef';
import {
  EXCHANGE_TYPE_CLOCKWISE,
  EXCHANGE_TYPE_OPPOSITE,
  EXCHANGE_TYPE_UNTI_CLOCKWISE,
  HoldMsg,
  Side,
} from '../../../../core/defs/MahjongDef';
import { MahjongEventDef } from '../../../../core/defs/MahjongEventDef';
import { timer } from '../../../../core/Timer';
import { assign } from '../../../../engine/assign';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { Sprite } from '../../../../engine/sprite';
import { faceMgr } from '../../../../hall/dress/FaceMgr';
import { BaseComponent } from '../../../../ui/BaseComponent';
import { Spine } from '../../../../ui/skeletons/Spine';
import { release } from '../../flow/QueueHolds';
import { mahjongData } from '../../state/currentTable';
import { exchangePlan, round, type Seat, type Way } from './exchangePlan';
import { Piles } from './Piles';

/** From the first move until everybody has what he gets. */
const MOVE_MS = 1000;
const SHOWN_MS = 500;
/**
 * An exchange started by a result ends after 1000 + 500 ms, and `end` clears this timer long
 * before it fires.
 */
const SAFETY_MS = 5000;
const PULL_SECONDS = 0.2;
const SPIN_SPEED = 2;

/** The kinds of `playAnimation`. */
const spins: Readonly<Record<Way, number>> = { anticlockwise: 1, across: 2, clockwise: 3 };

/**
 * Shows how the players exchange tiles before a hand. It lies hidden on the table of a rule set that
 * has such a step; the table's messages wait for its end.
 * @others
 */
@component('MahjongExchangeAnim')
export class MahjongExchangeAnim extends BaseComponent {
  private piles!: Piles;
  /** The table waits. */
  private isRunning = false;

  private get spin(): Node {
    return this.node.child('exchangeAnimNode');
  }
  private get received(): Node {
    return this.node.child('exchangedTiles');
  }
  /**
   * Asks the parent, because the own node is inactive between exchanges and a message must still
   * be able to wake it.
   */
  private get isOnScreen(): boolean {
    return this.node.parent?.activeInHierarchy ?? false;
  }

  override onLoad(): void {
    this.onInit();
  }

  /** It hears of the exchange also while it's hidden. */
  onInit(): void {
    this.piles = new Piles(this.node);
    // Drops earlier listeners first, so that a second call doesn't make each message arrive twice.
    msgCenter.offAll(this);
    msgCenter.on(MahjongEventDef.MJE_EXCHANGE_SELECTE_OVER, this, this.onSelected);
    msgCenter.on(MahjongEventDef.MJE_EXCHANGE_RESULT, this, this.onResult);
    msgCenter.on(MahjongEventDef.REFRESH_MAHJONG_TILE, this, this.refreshExchangeTiles);
    msgCenter.on(convertMsg2ViewMsg(EventId.HISTORY_END_ACK), this, this.refreshExchangeTiles);
    for (const side of round) this.piles.of(side).child('light').active = false;
  }

  override onEnable(): void {
    this.refreshExchangeTiles();
  }

  /**
   * If the table goes away in the middle, the timers that would have led to `end` are gone, so the
   * hold is given back here.
   */
  override onDisable(): void {
    timer.clearAll(this);
    this.letGo();
  }

  override onDestroy(): void {
    msgCenter.offAll(this);
  }

  refreshExchangeTiles(): void {
    const data = mahjongData();
    if (this.isOnScreen && data) this.piles.setCount(data.getExchangeCount());
  }

  // ---- The players have chosen

  private onSelected({ seat, isRecovery }: { seat: number; isRecovery: boolean }): void {
    const data = mahjongData();
    const side = data?.getSideBySeat(seat) ?? Side.SIDE_UNKNOW;
    if (!this.isOnScreen) return;
    this.node.active = true;
    // A seat that has no side or no player still wakes the layer, but no pile comes out for it.
    if (side !== Side.SIDE_UNKNOW && data?.getPlayerInfoBySide(side)) this.piles.pushOut(side, isRecovery);
  }

  playMeExchangeReadyAnim(isRecovery: boolean): void {
    this.piles.pushOut(Side.SIDE_BOTTOM, isRecovery);
  }
  playOppositeExchangeReadyAnim(isRecovery: boolean): void {
    this.piles.pushOut(Side.SIDE_OPPOSITE, isRecovery);
  }
  playLeftExchangeReadyAnim(isRecovery: boolean): void {
    this.piles.pushOut(Side.SIDE_LEFT, isRecovery);
  }
  playRightExchangeReadyAnim(isRecovery: boolean): void {
    this.piles.pushOut(Side.SIDE_RIGHT, isRecovery);
  }

  // ---- The tiles change hands

  private onResult({ exchangetype }: { exchangetype: number }): void {
    const data = mahjongData();
    if (!this.isOnScreen || !data) return;
    this.node.active = true;
    // Set before the branches, since `end` may run at once and gives the hold back only if this is
    // set.
    this.isRunning = true;
    const keepers = round.filter((side) => data.getPlayerInfoBySide(side)?.isHaoPaiBuHuan());
    // A missing player isn't among the keepers, so the empty seat is counted apart. At a table of
    // three with no keepers the sum is 0 + 1, which leads to the last branch, where the empty seat
    // is left out for giving nothing.
    const empty = data.isThreePlayer() ? 1 : 0;
    if (keepers.length + empty === round.length) this.end();
    else if (keepers.length + empty === 0) this.exchange(round, exchangetype, () => this.tileBackToPlayer());
    else this.playExchangeHaoPaiAnim(() => this.tileBackToPlayer(), exchangetype);
  }

  playChangeCwAnim(done: () => void): void {
    this.exchange(round, EXCHANGE_TYPE_CLOCKWISE, done);
  }
  playChangeAcwAnim(done: () => void): void {
    this.exchange(round, EXCHANGE_TYPE_UNTI_CLOCKWISE, done);
  }
  playChangeWithOppositeAnim(done: () => void): void {
    this.exchange(round, EXCHANGE_TYPE_OPPOSITE, done);
  }

  /** Some keep their good hands. */
  playExchangeHaoPaiAnim(done: () => void, type: number): void {
    const giving = (side: Seat) => mahjongData()?.getPlayerInfoBySide(side)?.getExchangeCount() ?? 0;
    this.exchange(
      round.filter((side) => giving(side) > 0),
      type,
      done,
    );
  }

  /**
   * Runs one exchange among the sides in `taking`. With fewer than two of them there is no plan
   * and nothing moves, yet `done` still comes, because it hangs on the timer and not on the piles.
   */
  private exchange(taking: readonly Seat[], type: number, done: () => void): void {
    // Puts piles and spin back but leaves visible piles visible; `move` skips those that are
    // hidden. It must come before the animation, which it would otherwise hide.
    this.reset();
    const plan = exchangePlan(taking, type);
    if (taking.length === 1) this.showSystemExchangeToast();
    if (plan) {
      const isStraight = plan.spin === 'across';
      for (const [side, passed] of plan.journeys)
        this.piles.move(side, passed, isStraight, (pile) => this._hideLight(pile));
      this.playAnimation(spins[plan.spin]);
    }
    // The piles travel for half a second, so they have arrived well before this fires.
    timer.once(MOVE_MS, this, done);
  }

  /** 1: against the clock, 2: across the table, 3: with the clock. */
  playAnimation(kind: number): void {
    const { spin } = this;
    const film = {
      1: ['zhuanpai.json', 'ni'],
      2: ['huanpai.json', 'animation'],
      3: ['zhuanpai.json', 'shun'],
    }[kind];
    if (!film) return;
    const isShown = (side: Seat) => this.piles.of(side).active;
    // The film runs up and down by default. When only left and right exchange, neither the bottom
    // nor the opposite pile is shown, and it's turned a quarter; `reset` turns it back.
    if (kind === 2 && !isShown(Side.SIDE_BOTTOM) && !isShown(Side.SIDE_OPPOSITE)) spin.angle = -90;
    spin.active = true;
    const spine = spin.requireComponent(Spine);
    spine.timeScale = SPIN_SPEED;
    spine.playAnimation(film[0]!, film[1]!, false);
    timer.once(SAFETY_MS, this, this.hideAllTiles);
  }

  playAnimationByExchangeType(type: number): void {
    this.playAnimation(type === EXCHANGE_TYPE_CLOCKWISE ? spins.clockwise : spins.anticlockwise);
  }

  // ---- What the own player gets

  tileBackToPlayer(): void {
    // Has to come first, as it hides the very slots that the next call shows.
    this.reset();
    this.playMeExchangeEndAnim(mahjongData()?.exchange.getExchangeNewTileIds() ?? []);
    timer.once(SHOWN_MS, this, this.end);
  }

  playMeExchangeEndAnim(ids: readonly number[]): void {
    // Without new tiles the own pile stays as it is, and `tileBackToPlayer` still goes on to the
    // end.
    if (ids.length === 0) return;
    this.received.active = true;
    // Goes by slots, not by ids: with 3 ids the slots 0 to 2 are filled and the others hidden, and
    // ids beyond the last slot are not shown.
    for (const [i, slot] of this.received.children.entries()) {
      const id = ids[i];
      slot.active = id !== undefined;
      // Compared with undefined because an id of 0 would be falsy and still fills its slot.
      if (id === undefined) continue;
      this.draw(slot, 'tileBase', 'bottom_stand.png');
      this.draw(slot, 'tileTexture', `mahjong_${MahjongUtil.tileId2Type(id)}.png`);
    }
    this.piles.of(Side.SIDE_BOTTOM).active = false;
  }

  private draw(slot: Node, part: string, picture: string): void {
    const name = faceMgr.composeTileFace(picture);
    // With no name for the picture the sprite keeps what it had.
    if (name) slot.child(part, Sprite).setSFAsync(name);
  }

  playOppositeExchangeEndAnim(): void {
    this.piles.pullIn(Side.SIDE_OPPOSITE, PULL_SECONDS);
  }
  playLeftExchangeEndAnim(): void {
    this.piles.pullIn(Side.SIDE_LEFT, PULL_SECONDS);
  }
  playRightExchangeEndAnim(): void {
    this.piles.pullIn(Side.SIDE_RIGHT, PULL_SECONDS);
  }

  /** The hands take the new tiles. */
  private end(): void {
    // Also stops the safety timer, which could otherwise hide the piles of a later exchange.
    timer.clearAll(this);
    // Sent before the hold is released, so the hands hear of the end ahead of the messages that
    // waited.
    msgCenter.notify(MahjongEventDef.MJE_VIEW_EXCHANGE_ANIM_END);
    this.hideAllTiles();
    this.letGo();
  }

  private letGo(): void {
    // Both `end` and `onDisable` come here, and hiding the node in `end` may bring on the other;
    // the flag lets the hold be released once per result.
    if (!this.isRunning) return;
    this.isRunning = false;
    release(HoldMsg.HOLD_BIT_EXCHANGE_RESULT);
  }

  reset(): void {
    this.piles.reset();
    assign(this.spin, { active: false, angle: 0, scaleX: 1 });
    this.received.active = false;
  }

  /**
   * Switches off the whole layer, unlike `reset`. The bus listeners stay, so the next choice or
   * result can show it again.
   */
  hideAllTiles(): void {
    this.piles.hide();
    this.received.active = false;
    this.node.active = false;
  }

  // ---- For rule sets

  /** Only one player exchanges, with the wall. */
  showSystemExchangeToast(): void {}
  /**
   * Called with each pile that has finished its journey.
   */
  _hideLight(_pile: Node): void {}
}
