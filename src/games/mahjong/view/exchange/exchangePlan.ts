import {
  EXCHANGE_TYPE_CLOCKWISE,
  EXCHANGE_TYPE_OPPOSITE,
  EXCHANGE_TYPE_SYSTEM,
  Side,
} from '../../../../core/defs/MahjongDef';

const { SIDE_LEFT, SIDE_OPPOSITE, SIDE_RIGHT, SIDE_BOTTOM } = Side;

/** Clockwise on the screen. */
export const round = [SIDE_BOTTOM, SIDE_LEFT, SIDE_OPPOSITE, SIDE_RIGHT] as const;
export type Seat = (typeof round)[number];

/** Which way the tiles go: round the table, or straight to who sits opposite. */
export type Way = 'clockwise' | 'anticlockwise' | 'across';

export interface ExchangePlan {
  /** What turns in the middle. */
  spin: Way;
  /** By whose tiles they are: the sides that they pass, the last one being where they stay. */
  journeys: ReadonlyMap<Seat, readonly Seat[]>;
}

const opposite = (side: Seat) => round[(round.indexOf(side) + 2) % 4]!;

/** To the next side that takes part. */
function journey(from: Seat, taking: readonly Seat[], step: number): Seat[] {
  const passed: Seat[] = [];
  let at = round.indexOf(from);
  do {
    at = (at + step + 4) % 4;
    passed.push(round[at]!);
  } while (!taking.includes(round[at]!));
  return passed;
}

/** Who passes his tiles to whom, when only these sides take part. Nobody has anything to give to himself. */
export function exchangePlan(taking: readonly Seat[], type: number): ExchangePlan | null {
  if (taking.length < 2) return null;
  const isPair = taking.length === 2;
  const areOpposite = isPair && opposite(taking[0]!) === taking[1];
  if (areOpposite || (taking.length === 4 && type === EXCHANGE_TYPE_OPPOSITE))
    return { spin: 'across', journeys: new Map(taking.map((side) => [side, [opposite(side)]])) };
  // Two neighbours exchange the same way whatever was said.
  const isClockwise = isPair
    ? taking.includes(SIDE_BOTTOM) && taking.includes(SIDE_LEFT)
    : type === EXCHANGE_TYPE_CLOCKWISE || (taking.length === 4 && type === EXCHANGE_TYPE_SYSTEM);
  return {
    spin: isClockwise || taking.length === 3 ? 'clockwise' : 'anticlockwise',
    journeys: new Map(taking.map((side) => [side, journey(side, taking, isClockwise ? 1 : -1)])),
  };
}
