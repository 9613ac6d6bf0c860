// @others

import { Side } from '../../../../core/defs/MahjongDef';
import { assign } from '../../../../engine/assign';
import { events } from '../../../../engine/events';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { Sprite } from '../../../../engine/sprite';
import type { Point } from '../../../../engine/transform';
import { stopTweens, tween } from '../../../../engine/tween';
import { DESIGN_WIDTH, view } from '../../../../engine/view';
import { AdaptArea } from '../../../../ui/adapt/AdaptArea';
import { BaseComponent } from '../../../../ui/BaseComponent';
import { sides } from '../sides';
import { PositionDef } from './PositionDef';

/** By suit. */
const pictures = ['dq_wan.png', 'dq_tiao.png', 'dq_tong.png'];

const SEATED_SCALE = 0.9;
const START_SCALE = 1.5;
const WAIT_SECONDS = 0.7;
const FLIGHT_SECONDS = 0.5;

/**
 * Values for `alignment`: this one stands for the place at the seat, the next for the start in the
 * middle.
 */
export const ALIGN_CHARACTER = 1;
export const ALIGN_CENTER = 2;

/** The suit that each player does without: it flies from the middle of the table to his seat, and stays there. */
@component('MissingIconAnim')
export class MissingIconAnim extends BaseComponent {
  /** In a window of the designed width. */
  private anchors: readonly Point[] = [];

  private icon(side: Side): Node {
    return this.node.child(`missing${side}`);
  }

  /**
   * Takes the icons' places from the prefab as anchors. It has to run before anything moves an
   * icon; until then `place` finds no anchor and does nothing.
   */
  onInit(): void {
    this.node.active = true;
    // Read later by side number, so `sides` has to list the sides in the order of their numbers.
    this.anchors = sides.map((side) => {
      const { x, y } = this.icon(side);
      return { x, y };
    });
  }

  override addEvent(): void {
    events.on('resize', this.followSeats, this);
  }

  override removeEvent(): void {
    events.offOwner(this);
  }

  /** Seats keep to the sides of a wide window, clear of its notch. */
  adoptMissIcon(side: Side, x: number): number {
    // With a window 200 wider than the design and a safe area starting at 44, the seats move out
    // by 100 - 44 = 56: 596 becomes 652, and -596 becomes -652.
    const outwards = (view.width - DESIGN_WIDTH) / 2 - AdaptArea.getSafeArea().x;
    if (side === Side.SIDE_OPPOSITE) return x;
    return side === Side.SIDE_RIGHT ? x + outwards : x - outwards;
  }

  private place(side: Side, alignment = ALIGN_CHARACTER): void {
    const place = this.getIconPositionBySide(side, alignment);
    if (place) assign(this.icon(side), place);
  }

  private followSeats(): void {
    for (const side of sides) this.place(side);
  }

  /** At their seats, or ready to fly there. */
  initData(areSeated: boolean): void {
    for (const side of sides) {
      this.place(side, areSeated ? ALIGN_CHARACTER : ALIGN_CENTER);
      // When not seated, visibility and scale are left for `playMissingAnimation` to set.
      if (areSeated) assign(this.icon(side), { active: true, scale: SEATED_SCALE });
    }
  }

  /** Any other suit shows none. */
  setMissingIcon(side: Side, suit: number): void {
    const sprite = this.icon(side).requireComponent(Sprite);
    // Cleared first, so the former suit does not stay while the picture loads or when there is
    // none.
    sprite.frame = null;
    const picture = pictures[suit];
    if (picture) sprite.setSFAsyncEx(picture);
  }

  getIconPositionBySide(side: Side, alignment: number): Point | undefined {
    const [anchor, offset] = [this.anchors[side], PositionDef.MISSING_OFFSET_POS[side]];
    if (!anchor || !offset) return undefined;
    if (alignment === ALIGN_CENTER) return PositionDef.MISSING_START_POS[side];
    // At the designed width without a notch, `missing2` goes from (596, 103) by (-40, -3) to (556,
    // 100).
    return { x: this.adoptMissIcon(side, anchor.x) + offset.x, y: anchor.y + offset.y };
  }

  /**
   * Restarts a flight that is still under way; `done` is not called when a place is missing or the
   * flight is stopped.
   */
  playMissingAnimation(side: Side, done?: (side: Side) => void): void {
    const from = this.getIconPositionBySide(side, ALIGN_CENTER);
    const to = this.getIconPositionBySide(side, ALIGN_CHARACTER);
    if (!from || !to) return;
    const icon = assign(this.icon(side), { ...from, active: true, scale: START_SCALE });
    stopTweens(icon);
    tween(icon)
      .delay(WAIT_SECONDS)
      .to(FLIGHT_SECONDS, { ...to, scale: SEATED_SCALE })
      .call(() => {
        this.place(side); // the window may have changed on the way
        done?.(side);
      })
      .start();
  }

  setIconVisibleBySide(side: Side, isVisible: boolean): void {
    this.icon(side).active = isVisible;
  }

  /**
   * Does nothing before `onInit`. Flights are stopped as well, or their end would still call
   * `done` after the reset.
   */
  reset(): void {
    if (this.anchors.length === 0) return;
    for (const side of sides) {
      stopTweens(this.icon(side));
      this.icon(side).active = false;
    }
  }
}
