/*
 * Draws a mahjong table with the layout and body frames the game itself uses. `mahjongScreen`
 * first gathers all tiles as plain records, then sorts them by depth, and `put` draws a body and,
 * where there is one, a face on it. Faces come from one shared wall with a fixed seed, so the
 * order of the `lay` calls decides which tile lies where; adding or moving a call changes the
 * faces after it.
 */
import { TileState } from '../../src/cards/layout/MahjongLayoutDef';
import { TileLayoutMgr } from '../../src/cards/layout/TileLayoutMgr';
import { Side } from '../../src/core/defs/MahjongDef';
import { placeMatrix } from '../../src/engine/transform';
import { bodyFrame } from '../../src/games/mahjong/view/tiles/bodyFrame';
import { clothSize } from '../draw/tiles/cloth';
import { tileLayout } from '../draw/tiles/frames';
import { Stage } from './stage';

const layout = tileLayout();
const { TILE_STATE_STAND, TILE_STATE_SHOWGROUP, TILE_STATE_DISCARD, TILE_STATE_HU, TILE_STATE_LAY } =
  TileState;
const { SIDE_LEFT, SIDE_OPPOSITE, SIDE_RIGHT, SIDE_BOTTOM } = Side;

interface Lying {
  state: TileState;
  side: Side;
  slot: number;
  /** The number of its face; none shows the back. */
  face?: number;
}

/**
 * The layout is keyed by state, then by slot and side in one number: slot 5 of a side numbered 2
 * is 205.
 */
const entryOf = ({ state, side, slot }: Lying) => layout[state]![slot + 100 * side]!;
const orderOf = (tile: Lying) => TileLayoutMgr.Instatce.ZorderConfig(tile.side, tile.state) + entryOf(tile).z;

function put(stage: Stage, tile: Lying): void {
  const { state, side, slot, face } = tile;
  const { x, y, sc, ...lies } = entryOf(tile);
  const isBack = state === TILE_STATE_SHOWGROUP && !face;
  const body = bodyFrame({ state, side, number: slot + 1, isDrawStage: true, isBack })!;
  // Layout places count from the lower left corner of a 1280 x 720 screen. Taking off 640 and 360
  // makes (640, 360) the middle of a stage of any width.
  stage.picture(`face_1_${body.name}`, x - 640, y - 360, { scale: sc, mirrored: body.isMirrored });
  if (!face) return;
  const m = { a: 0, b: 0, c: 0, d: 0, tx: 0, ty: 0 };
  const { ox, oy, scx, scy, skx, sky, r } = lies;
  placeMatrix({ x: ox, y: oy, scaleX: scx, scaleY: scy, angle: -r, skewX: skx, skewY: sky }, m);
  // Puts the middle of the face on the page's upper left corner, the origin of the matrix, so that
  // it turns and slants about its own middle.
  stage.picture(`face_1_mahjong_${face}.png`, -stage.width / 2, stage.height / 2);
  const [left, top] = [stage.width / 2 + x - 640, stage.height / 2 - y + 360];
  // `placeMatrix` counts y upwards and the page downwards, which flips the sign of b, c and ty.
  // The tile's scale applies to the face and its offset alike.
  const matrix = [m.a * sc, -m.b * sc, -m.c * sc, m.d * sc, left + m.tx * sc, top - m.ty * sc];
  // `picture` takes no matrix, so it is added to the mark just pushed; nothing may be drawn in
  // between.
  Object.assign(stage.marks.at(-1)!, { matrix });
}

/** All 136 tiles, mixed the same way every time. */
function mixedWall(): () => number {
  // The suits hold 1–9, 17–25 and 33–41. With the seven numbers below that makes 34 kinds, four of
  // each.
  const numbers = [0, 16, 32].flatMap((suit) => Array.from({ length: 9 }, (_, rank) => suit + rank + 1));
  const kinds = [...numbers, 49, 50, 51, 52, 65, 66, 67];
  const wall = [...kinds, ...kinds, ...kinds, ...kinds];
  let seed = 7;
  return () => {
    // The modulus is prime, so the seed never becomes 0, and the products stay small enough to be
    // exact. The first step gives 337897, which modulo 136 takes the tile at index 73.
    seed = (seed * 48271) % 2147483647;
    return wall.splice(seed % wall.length, 1)[0]!;
  };
}

/** A table late in a hand: 13 and 14 tiles, melds, full rivers, winning tiles. At its end the hands lie open. */
export function mahjongScreen(width: number, isOver = false): Stage {
  const next = mixedWall();
  const tiles: Lying[] = [];
  // Both ends are included. Closed tiles take nothing from the wall; the open hands at the end
  // bring the total to 130 of its 136.
  const lay = (state: TileState, side: Side, from: number, to: number, isOpen = true) => {
    for (let slot = from; slot <= to; slot++)
      tiles.push({ state, side, slot, face: isOpen ? next() : undefined });
  };
  const meld = (side: Side, group: number, face: number, count: number, isHidden = false) => {
    for (let i = 0; i < count; i++) {
      // A fourth tile has its own slot after those of the four groups: group 1 uses 3, 4, 5 and
      // then 13. In a hidden meld it is the only one with a face.
      const slot = i < 3 ? 3 * group + i : 12 + group;
      tiles.push({ state: TILE_STATE_SHOWGROUP, side, slot, face: isHidden && i < 3 ? undefined : face });
    }
  };
  meld(SIDE_OPPOSITE, 0, 65, 3);
  meld(SIDE_LEFT, 0, 35, 3);
  meld(SIDE_LEFT, 1, 9, 4, true);
  meld(SIDE_RIGHT, 0, 22, 4);
  if (isOver) meld(SIDE_BOTTOM, 0, 20, 3);
  if (isOver) meld(SIDE_BOTTOM, 1, 49, 4, true);
  const hand = isOver ? TILE_STATE_LAY : TILE_STATE_STAND;
  // The hand and melds of a side add up to 13 or 14. Ten tiles and one meld make 13 and leave slot
  // 0 empty; on the left, eight tiles and two melds make 14.
  lay(hand, SIDE_OPPOSITE, 1, 10, isOver);
  lay(hand, SIDE_LEFT, 0, 7, isOver);
  lay(hand, SIDE_RIGHT, 1, 10, isOver);
  lay(hand, SIDE_BOTTOM, 0, isOver ? 7 : 13);
  lay(TILE_STATE_DISCARD, SIDE_LEFT, 0, 18);
  lay(TILE_STATE_DISCARD, SIDE_OPPOSITE, 0, 23);
  lay(TILE_STATE_DISCARD, SIDE_RIGHT, 0, 18);
  lay(TILE_STATE_DISCARD, SIDE_BOTTOM, 0, 23);
  for (const side of [SIDE_LEFT, SIDE_OPPOSITE, SIDE_RIGHT, SIDE_BOTTOM]) lay(TILE_STATE_HU, side, 0, 1);

  const stage = new Stage(width, 720);
  // This height brings the cloth's upper edge to the top of the stage: 800 high, it is centred at
  // y = -40.
  stage.picture('face_1_play_bg_table.jpg', 0, (720 - clothSize.height) / 2, clothSize);
  // Lowest order first, as later marks cover earlier ones; equal orders keep the sequence in which
  // they were laid.
  for (const tile of tiles.sort((a, b) => orderOf(a) - orderOf(b))) put(stage, tile);
  return stage;
}
