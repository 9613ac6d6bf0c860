import { Side } from '../../core/defs/MahjongDef';

/** Where a tile is drawn, from the lower left corner of a 1280 x 720 table. */
export interface TilePlace {
  readonly x: number;
  readonly y: number;
  readonly scale: number;
  readonly zorder: number;
}

export type PlaceTable = { readonly [side in Side]?: { readonly layoutInfo: readonly TilePlace[] } };

/** Above every band of tiles: a tile on its way to a row of winning ones. */
export const hu_move_z_order = 18000;

const { SIDE_LEFT, SIDE_OPPOSITE, SIDE_RIGHT, SIDE_BOTTOM } = Side;

type At = (slot: number) => [x: number, y: number, zorder: number];
const places = (count: number, at: At): { layoutInfo: TilePlace[] } => ({
  layoutInfo: Array.from({ length: count }, (_, slot) => {
    const [x, y, zorder] = at(slot);
    return { x, y, scale: 1, zorder };
  }),
});

/** Rows seen from the front hide their neighbours towards the middle. */
const frontOrder = (slot: number) => 408 - Math.abs(7 - slot);

const standing: Record<Side.SIDE_LEFT | Side.SIDE_OPPOSITE | Side.SIDE_RIGHT, At> = {
  [SIDE_LEFT]: (s) => (s ? [72 + 8 * s, 253.8 + 26.2 * s, 414 - s] : [66, 228, 414]),
  [SIDE_OPPOSITE]: (s) => [s ? 340 + 40 * s : 316, 674, frontOrder(s)],
  [SIDE_RIGHT]: (s) => (s ? [1111 + 8 * s, 595.8 - 25.8 * s, 401 + s] : [1109, 604, 401]),
};

/** Hands are 14 slots; 0 is the drawn tile, apart from the others. */
const hands = (own: At): PlaceTable => ({
  [SIDE_LEFT]: places(14, standing[SIDE_LEFT]),
  [SIDE_OPPOSITE]: places(14, standing[SIDE_OPPOSITE]),
  [SIDE_RIGHT]: places(14, standing[SIDE_RIGHT]),
  [SIDE_BOTTOM]: places(14, own),
});

const ownRow =
  (drawn: readonly [x: number, y: number], first: number, step: number, y: number): At =>
  (s) =>
    s ? [first - step * (s - 1), y, frontOrder(s)] : [...drawn, 401];

const standLayoutInfo = hands(ownRow([1235, 60], 1125, 90, 60));
const layLayoutInfo = hands(ownRow([1154, 50], 1052, 70, 50));
const coveredLayoutInfo = hands(ownRow([1228, 55], 1012, 62, 46));

/** Two rows of nine, then the same on top of them, of which four tiles are kept here. */
function river(at: (column: number, row: number, isUpper: boolean) => [x: number, y: number]) {
  return places(31, (slot) => {
    const [row, column] = [Math.floor(slot / 9), slot % 9];
    const order = [810, 820, 850, 860][row]! + 8 - 2 * Math.abs(4 - column);
    return [...at(column, row % 2, row > 1), order];
  });
}

const discardLayoutInfo: PlaceTable = {
  [SIDE_LEFT]: river((c, row, up) => [352 - 52 * row, 470 - 26 * c + (up ? 14 : 0)]),
  [SIDE_OPPOSITE]: river((c, row, up) => [860 - 56 * c, 454 + 46 * row + (up ? 20 : 0)]),
  [SIDE_RIGHT]: river((c, row, up) => [928 + 52 * row, 262 + 26 * c + (up ? 14 : 0)]),
  [SIDE_BOTTOM]: river((c, row, up) => [412 + 56 * c, [294.5, 245][row]! + (up ? 26 : 0)]),
};

/** Three tiles each of four groups, then the fourth tiles, which lie over the middle ones. */
function melds(
  at: (slot: number) => [x: number, y: number],
  fourth: [dx: number, dy: number],
  first: number,
) {
  return places(16, (slot) => {
    if (slot < 12) return [...at(slot), first + Math.min(slot, 8)];
    const [x, y] = at(3 * (slot - 12) + 1);
    return [x + fourth[0], y + fourth[1], first + slot];
  });
}

/** The others lay their melds on the far end of their hands. */
const atHandsEnd = (side: keyof typeof standing) => (slot: number) => {
  const [x, y] = standing[side](13 - slot);
  return [x, y] as [number, number];
};

const showgroupLayoutInfo: PlaceTable = {
  [SIDE_LEFT]: melds(atHandsEnd(SIDE_LEFT), [0, 14], 401),
  [SIDE_OPPOSITE]: melds(atHandsEnd(SIDE_OPPOSITE), [0, 14], 401),
  [SIDE_RIGHT]: melds(atHandsEnd(SIDE_RIGHT), [0, 14], 401),
  [SIDE_BOTTOM]: melds((slot) => [80 + 67 * slot + 33 * Math.floor(slot / 3), 46], [-3, 43], 1601),
};

/** Winning tiles lie before the hand that was laid open. */
function wins(
  side: Side,
  from: number,
  move: (place: TilePlace, t: number, share: number) => Partial<TilePlace>,
) {
  const row = layLayoutInfo[side]!.layoutInfo.slice(from);
  return { layoutInfo: row.map((place, t) => ({ ...place, ...move(place, t, t / (row.length - 1)) })) };
}

const huLayoutInfo: PlaceTable = {
  [SIDE_LEFT]: wins(SIDE_LEFT, 2, ({ x, zorder }, _, share) => ({
    x: x + 67 + 12 * (1 - share),
    zorder: zorder + 100,
  })),
  [SIDE_OPPOSITE]: wins(SIDE_OPPOSITE, 1, ({ y, zorder }, t, share) => ({
    x: 370 + 40 * t + 12 * share,
    y: y - 41,
    zorder: zorder + 450,
  })),
  [SIDE_RIGHT]: wins(SIDE_RIGHT, 2, ({ x, zorder }, _, share) => ({
    x: x - 67 - 12 * share,
    zorder: zorder + 1300,
  })),
  [SIDE_BOTTOM]: wins(SIDE_BOTTOM, 1, ({ x, y, zorder }) => ({
    x: (x / 1.12) * 0.86 + 240,
    y: y + 107,
    zorder: zorder + 450,
  })),
};

/** That of the player opposite stands beside his head, so that the stakes can be read. */
const bigDiscardLayoutInfo: PlaceTable = {
  [SIDE_LEFT]: places(1, () => [240, 440, 2100]),
  [SIDE_OPPOSITE]: places(1, () => [862, 590, 1300]),
  [SIDE_RIGHT]: places(1, () => [1040, 440, 2100]),
};

/** Where the arrow of an added gang lies on its tile. */
export interface ArrowPlace {
  readonly x: number;
  readonly y: number;
  readonly scale: number;
}

type ArrowTable = { readonly [side in Side]?: Readonly<Record<number, ArrowPlace>> };

const arrowRow = (y: number, scale: number, xs: readonly number[]) =>
  Object.fromEntries(xs.map((x, number) => [number, { x, y, scale }]));

const [far, middle, near] = [
  [23, 0.5],
  [25, 0.5],
  [28, 0.6],
] as const;
const arrowsAt = (
  rows: readonly (readonly [numbers: number[], x: number, size: readonly [number, number]])[],
) =>
  Object.fromEntries(
    rows.flatMap(([numbers, x, [y, scale]]) => numbers.map((number) => [number, { x, y, scale }])),
  );

/** By slot number, which counts from 1. At the sides only middle and fourth tiles have one. */
const buInfo: ArrowTable = {
  [SIDE_LEFT]: arrowsAt([
    [[1, 12], -9, far],
    [[4, 13], -9, middle],
    [[7, 14], -12, near],
    [[10, 15, 16], -13, near],
  ]),
  [SIDE_OPPOSITE]: arrowRow(11, 0.4, [2, 1, 1, 1, 1, 1, 1, -1, 1, -1, -2, -2, 1, 1, -1, -2, -2]),
  [SIDE_RIGHT]: arrowsAt([
    [[1, 12], 13, near],
    [[4, 13], 12, near],
    [[7, 14], 10, middle],
    [[10, 15, 16], 10, far],
  ]),
  [SIDE_BOTTOM]: arrowRow(14, 0.7, [-7, -6, -5, -4, -3, -2, -1, -1, 0, 1, 3, 4, -6, -3, -1, 3, 3]),
};

/** Serves while the layout file isn't there. */
export default {
  standLayoutInfo,
  coveredLayoutInfo,
  layLayoutInfo,
  showgroupLayoutInfo,
  discardLayoutInfo,
  arrowShowgroupInfo: { buInfo },
  huLayoutInfo,
  bigDiscardLayoutInfo,
};
