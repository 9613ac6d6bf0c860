import { Side } from '../../../../core/defs/MahjongDef';
import { assign } from '../../../../engine/assign';
import type { Node } from '../../../../engine/node';
import { Sprite } from '../../../../engine/sprite';
import type { Point } from '../../../../engine/transform';
import { stopTweens, tween } from '../../../../engine/tween';
import { faceMgr } from '../../../../hall/dress/FaceMgr';
import { round, type Seat } from './exchangePlan';

const { SIDE_LEFT, SIDE_OPPOSITE, SIDE_RIGHT, SIDE_BOTTOM } = Side;

interface Home extends Point {
  scale: number;
  node: string;
  /** Away from the middle of the table. */
  out: Point;
}

const homes: Readonly<Record<Seat, Home>> = {
  [SIDE_BOTTOM]: { x: 0, y: -125, scale: 1, node: 'meChangeTileImg', out: { x: 0, y: -60 } },
  [SIDE_OPPOSITE]: { x: 0, y: 125, scale: 0.64, node: 'oppChangeTileImg', out: { x: 0, y: 60 } },
  [SIDE_LEFT]: { x: -260, y: 0, scale: 1, node: 'leftChangeTileImg', out: { x: -60, y: 0 } },
  [SIDE_RIGHT]: { x: 260, y: 0, scale: 1, node: 'rightChangeTileImg', out: { x: 60, y: 0 } },
};

/** Round the corner clockwise from each side; the other way they are passed in turn. */
const corners: Readonly<Record<Seat, readonly [Point, Point]>> = {
  [SIDE_BOTTOM]: [
    { x: -120, y: -125 },
    { x: -260, y: -60 },
  ],
  [SIDE_LEFT]: [
    { x: -260, y: 60 },
    { x: -120, y: 125 },
  ],
  [SIDE_OPPOSITE]: [
    { x: 120, y: 125 },
    { x: 260, y: 60 },
  ],
  [SIDE_RIGHT]: [
    { x: 260, y: -60 },
    { x: 120, y: -125 },
  ],
};

/** By how many tiles lie in them: upright at the left, a row, upright at the right. */
const pictures: Readonly<Record<number, readonly [left: number, row: number, right: number]>> = {
  2: [11, 5, 8],
  3: [4, 1, 2],
  4: [12, 6, 9],
  5: [13, 7, 10],
};

const READY_SECONDS = 0.15;
const MOVE_SECONDS = 0.5;

/** What each player gives away, face down before him. */
export class Piles {
  private looks = pictures[3]!;

  constructor(private readonly layer: Node) {}

  of(side: Seat): Node {
    return this.layer.child(homes[side].node);
  }

  /** A number that has no pictures changes nothing. */
  setCount(count: number): void {
    this.looks = pictures[count] ?? this.looks;
    for (const side of round) this.dress(side, side);
  }

  /** The tiles of `owner` as they look at a side. */
  private dress(owner: Seat, at: Seat): void {
    const [left, row, right] = this.looks;
    const picture = at === SIDE_LEFT ? left : at === SIDE_RIGHT ? right : row;
    this.of(owner)
      .requireComponent(Sprite)
      .setSFAsyncEx(faceMgr.composeTileFaceNoCheck(`huanpai_${picture}.png`));
  }

  reset(): void {
    for (const side of round) {
      const { x, y, scale } = homes[side];
      stopTweens(this.of(side));
      assign(this.of(side), { x, y, scale });
      this.dress(side, side);
    }
  }

  hide(): void {
    for (const side of round) this.of(side).active = false;
  }

  /** The player has chosen, just now or some time ago. */
  pushOut(side: Seat, isRecovery: boolean): void {
    const { x, y, scale, out } = homes[side];
    const pile = this.of(side);
    assign(pile, { active: true, scale, x: x + out.x, y: y + out.y });
    tween(pile)
      .to(isRecovery ? 0 : READY_SECONDS, { x, y })
      .start();
  }

  /** Back towards the player. */
  pullIn(side: Seat, seconds: number): void {
    const { x, y, out } = homes[side];
    tween(this.of(side))
      .to(seconds, { x: x + out.x, y: y + out.y })
      .start();
  }

  /** Those who didn't show anything give nothing. */
  move(side: Seat, passed: readonly Seat[], isStraight: boolean, done: (pile: Node) => void): void {
    const pile = this.of(side);
    if (!pile.active) return;
    this.dress(side, passed.at(-1)!);
    const way = tween(pile);
    let from = side;
    for (const to of passed) {
      const { x, y, scale } = homes[to];
      const seconds = MOVE_SECONDS / passed.length;
      if (isStraight) way.to(seconds, { x, y, scale });
      else {
        const isClockwise = round[(round.indexOf(from) + 1) % 4] === to;
        const [first, second] = isClockwise ? corners[from] : [...corners[to]].reverse();
        way.parallel(
          tween(pile).bezier(seconds, first!, second!, { x, y }),
          tween(pile).to(seconds, { scale }),
        );
      }
      from = to;
    }
    way.call(() => done(pile)).start();
  }
}
