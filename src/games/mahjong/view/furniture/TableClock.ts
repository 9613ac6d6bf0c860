/*
 * Shows whose turn it is on a four-sided dial and counts down that side's seconds. setWindEast
 * chooses the pictures, setCurrentSide lights a side, and setClockStartCount followed by start
 * sets a repeating timer going. Each tick lowers the count, redraws the digits, raises the alert
 * near the end and tells the listener of the finish and the time-out. The timer runs on past zero
 * until cancel, stop or onDisable ends it.
 */
import { range } from 'es-toolkit';
import { Side, Wind } from '../../../../core/defs/MahjongDef';
import { type TimerEntry, timer } from '../../../../core/Timer';
import { assign } from '../../../../engine/assign';
import { Label } from '../../../../engine/label';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { Sprite } from '../../../../engine/sprite';
import { stopTweens, tween } from '../../../../engine/tween';
import { faceMgr } from '../../../../hall/dress/FaceMgr';
import { BaseComponent } from '../../../../ui/BaseComponent';

export interface CountDownListener {
  onCountDownStart?(side: Side, count: number): void;
  onCountDownFinish?(side: Side): void;
  onCountDownCancel?(side: Side): void;
  /** A little after the finish: once, however long the clock goes on. */
  onCountDownTimeOut?(side: Side): void;
}

const { SIDE_UNKNOW, SIDE_LEFT, SIDE_OPPOSITE, SIDE_RIGHT, SIDE_BOTTOM, SIDE_MIN } = Side;
/**
 * The order of play, which differs from the numbers of the sides. getWindBySide counts its steps
 * in it.
 */
const round = [SIDE_BOTTOM, SIDE_RIGHT, SIDE_OPPOSITE, SIDE_LEFT];
/**
 * The index is the number of the side, as updateFace passes it to focusAt.
 */
const focusNames = ['clock_focus_left', 'clock_focus_opposite', 'clock_focus_right', 'clock_focus_bottom'];

/** Between two blinks. Any fainter, and the letter would vanish with its ground. */
const DIM = 180;

/** The last seconds are longer than seconds. */
const LAST = { from: 4, seconds: 1.1 };

/**
 * The wind dial in the middle of the table: a quarter lights up for whoever has the turn, and his seconds run.
 *
 *   clock.setCurrentSide(Side.SIDE_BOTTOM);
 *   clock.setClockStartCount(8);
 *   clock.start();
 */
@component('TableClock')
export class TableClock extends BaseComponent {
  private eastSide = SIDE_UNKNOW;
  private currentSide = SIDE_UNKNOW;
  /**
   * Seconds left, with a fraction. It goes below zero when the clock runs on after the finish.
   */
  private count = 0;
  /**
   * Seconds from one tick to the next, and what each tick takes off the count.
   */
  private interval = 1;
  private hasTimedOut = false;
  /**
   * Governs the red ring alone, while isAlertOn governs the faster blinking as well.
   */
  private isPlayWarning = true;
  private isAlertOn = false;
  private running: TimerEntry | null = null;
  private listener: CountDownListener = {};
  private onFocusChange: (former: Side, now: Side) => void = () => {};

  private get digits(): Label | null {
    return this.node.getChildByName('countdown')?.getComponent(Label) ?? null;
  }

  private get ring(): Node | null {
    return this.node.getChildByName('redWarning');
  }

  private spriteAt(path: string): Sprite | null {
    return this.node.getChildByPath(path)?.getComponent(Sprite) ?? null;
  }

  private focusAt(side: Side): Sprite | null {
    return this.spriteAt(`${side}/focus`);
  }

  onInit(): void {
    this.listener = {};
    this.onFocusChange = () => {};
    this.isAlertOn = false;
    this.reset();
  }

  override onDisable(): void {
    super.onDisable();
    this.unscheduleCountDown();
    this.reset();
  }

  /**
   * Leaves the timer and the count alone, so onDisable stops the timer before it comes here.
   */
  reset(): void {
    if (!this.isValid) return;
    for (const side of range(4)) this.stopFocusBlinkAnim(side, true);
    this.stopClockWarningAction();
    if (this.digits) assign(this.digits, { text: '' }).node.active = false;
    this.eastSide = SIDE_UNKNOW;
    this.currentSide = SIDE_UNKNOW;
    this.interval = 1;
    this.isPlayWarning = true;
    this.hasTimedOut = false;
    this.updateFace();
  }

  /** In the table's present skin. */
  updateFace(): void {
    // Until the east side is known, the pictures of the lowest side serve.
    const east = this.eastSide === SIDE_UNKNOW ? SIDE_MIN : this.eastSide;
    const show = (sprite: Sprite | null, name: string) =>
      sprite?.setSFAsyncEx(faceMgr.composeSceneFace(name));
    show(this.spriteAt('bg'), `table_clock_bg${east}.png`);
    show(this.spriteAt('redWarning'), 'table_clock_aperture.png');
    focusNames.forEach((name, side) => {
      show(this.focusAt(side), `${name}${east}.png`);
    });
  }

  setWindEast(side: Side = SIDE_UNKNOW): void {
    this.eastSide = side;
    // An unknown side is only stored: pictures, digits and alert stay as they are.
    if (side === SIDE_UNKNOW) return;
    this.updateFace();
    if (this.digits) this.digits.node.active = true;
    this.isAlertOn = true;
  }

  /** @others */
  getWindBySide(side: Side): Wind | undefined {
    const [place, east] = [round.indexOf(side), round.indexOf(this.eastSide)];
    // With east on the left, at place 3, the bottom at place 0 gives (0 - 3 + 4) % 4 = 1, one wind
    // after east. Without the 4 the remainder could be negative.
    return place < 0 || east < 0 ? undefined : Wind.WIND_EAST + ((place - east + 4) % 4);
  }

  setCurrentSide(side: Side): void {
    const former = this.currentSide;
    this.currentSide = side;
    this.interval = 1;
    this.isPlayWarning = true;
    this.updateFocus(former, side);
  }

  /**
   * The same side twice starts its blinking anew. When no side follows, onFocusChange isn't
   * called.
   */
  private updateFocus(former: Side, now: Side): void {
    if (former !== SIDE_UNKNOW) this.stopFocusBlinkAnim(former, true);
    if (now === SIDE_UNKNOW) return;
    this.playFocusBlinkAnim(now);
    this.onFocusChange(former, now);
  }

  setClockStartCount(seconds: number): void {
    // The extra half second brings the finish close to the real time: 8 becomes 8.5, still shown
    // as 8, and the tick that reaches 0 comes with about 0.57 left.
    this.count = seconds + 0.5;
    this.setClockNum(this.count);
  }

  /** @others */
  getCurrentClockCount(): number {
    return this.count;
  }

  setClockNum(seconds: number): void {
    if (this.digits) this.digits.text = String(Math.floor(seconds));
  }

  setIsPlayWarning(isAllowed: boolean): void {
    this.isPlayWarning = isAllowed;
  }

  /** @others */
  setAlertEnable(isOn: boolean): void {
    this.isAlertOn = isOn;
  }

  setOnCountDownListener(listener: CountDownListener): void {
    this.listener = listener;
  }

  /** @others */
  setOnFocusChangeListener(listener: (former: Side, now: Side) => void): void {
    this.onFocusChange = listener;
  }

  /** The engine calls it too, before a count is set. */
  override start(): void {
    const { count } = this;
    if (count <= 0) return;
    this.hasTimedOut = false;
    this.unscheduleCountDown();
    this.stopClockWarningAction();
    // Overrides an earlier setAlertEnable(false), so whoever wants no alert has to say so after
    // start.
    this.isAlertOn = true;
    // What the last three seconds take longer, the others take less.
    const share = (count - 3 * LAST.seconds) / (count - 3);
    // For 8 seconds the share is 5.2 / 5.5, about 0.945. For 4 it is 1.2 / 1.5 = 0.8, raised to
    // 0.9. A count of exactly 3 would divide by zero, hence the test for a finite number.
    this.tickEvery(Number.isFinite(share) ? Math.max(0.9, share) : 0.9);
    this.listener.onCountDownStart?.(this.currentSide, count);
  }

  private tickEvery(seconds: number): void {
    this.interval = seconds;
    // The old timer goes first, so that two never count at once.
    this.unscheduleCountDown();
    this.running = timer.loop(seconds * 1000, this, this.onTick);
  }

  private onTick(): void {
    const { interval, currentSide, listener } = this;
    this.count -= interval;
    this.setClockNum(Math.max(this.count, 0));
    // The fade ends a tenth of a second before the next tick is due to restart it.
    if (this.isAlertOn && this.count < LAST.from && currentSide !== SIDE_UNKNOW) this.alert(interval - 0.1);
    // Starting from 8 seconds, the fifth tick leaves about 3.77 and changes to the longer
    // interval. The test of the interval keeps later ticks from changing it again.
    if (this.count <= LAST.from && interval < LAST.seconds) {
      this.tickEvery(LAST.seconds);
      return;
    }
    // The long ticks then leave about 2.67, 1.67 and 0.57, where the finish is told. The next one
    // reaches -0.53, which rounds down to -1 and means the time-out.
    const left = Math.floor(this.count);
    if (left === 0) {
      this.stopClockWarningAction();
      listener.onCountDownFinish?.(currentSide);
    } else if (left < 0 && !this.hasTimedOut) {
      this.hasTimedOut = true;
      listener.onCountDownTimeOut?.(currentSide);
    }
  }

  /** Whose time runs out blinks faster; the own player's has a red ring too. */
  private alert(seconds: number): void {
    const { ring } = this;
    const focus = this.focusAt(this.currentSide)?.node;
    if (focus) {
      // Ends the endless blinking, which would otherwise work on the same opacity.
      stopTweens(focus);
      focus.opacity = 255;
      tween(focus).to(seconds, { opacity: DIM }).start();
    }
    if (!ring || this.currentSide !== SIDE_BOTTOM || !this.isPlayWarning) return;
    stopTweens(ring);
    assign(ring, { active: true, opacity: 255 });
    tween(ring).to(seconds, { opacity: 0 }).start();
  }

  /** The turn is over. */
  cancel(): void {
    this.stopCounting();
    this.updateFocus(this.currentSide, SIDE_UNKNOW);
    // The light is out, but currentSide is kept, so the listener still learns whose turn was
    // cancelled.
    this.listener.onCountDownCancel?.(this.currentSide);
  }

  /** Whose turn it is stays in sight. */
  stop(): void {
    this.stopCounting();
    if (this.currentSide !== SIDE_UNKNOW) this.stopFocusBlinkAnim(this.currentSide);
  }

  private stopCounting(): void {
    this.unscheduleCountDown();
    this.stopClockWarningAction();
    // Only the digits go to 0. The count is kept, and a start without a new one goes on from what
    // was left.
    this.setClockNum(0);
  }

  private unscheduleCountDown(): void {
    if (this.running) timer.clearHandler(this.running);
    this.running = null;
  }

  private playFocusBlinkAnim(side: Side): void {
    const node = this.focusAt(side)?.node;
    if (!node) return;
    stopTweens(node);
    assign(node, { active: true, opacity: 255 });
    // One round takes two seconds: half a second down, half a second up and a second of rest.
    tween(node).to(0.5, { opacity: DIM }).to(0.5, { opacity: 255 }).delay(1).forever().start();
  }

  private stopFocusBlinkAnim(side: Side, isHidden = false): void {
    const node = this.focusAt(side)?.node;
    if (!node) return;
    stopTweens(node);
    // Never turns on a light that was off: without isHidden the node just keeps its state at full
    // opacity.
    assign(node, { opacity: 255, active: !isHidden && node.active });
  }

  private stopClockWarningAction(): void {
    const { ring } = this;
    if (!ring) return;
    stopTweens(ring);
    ring.active = false;
  }
}
