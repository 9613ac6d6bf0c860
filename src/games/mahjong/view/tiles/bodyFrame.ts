import { MAX_HU_TILE_COUNT_LINE, TileState } from '../../../../cards/layout/MahjongLayoutDef';
import { Side } from '../../../../core/defs/MahjongDef';

/** Which picture of a body a tile shows. Half of the pictures serve twice, as the table is the same left and right. */
export interface BodyFrame {
  name: string;
  isMirrored: boolean;
}

export interface BodyAsked {
  state: TileState;
  side: Side;
  /** The slot, counted from 1. */
  number: number;
  isDrawStage: boolean;
  /** A meld tile that shows its back. */
  isBack?: boolean;
  /** A drawn tile that lies face down with the others; otherwise it stands. */
  isForced?: boolean;
  /** Whether a skin has a picture of its own where the others make do with a mirrored one. */
  has?(name: string): boolean;
}

const { SIDE_LEFT, SIDE_OPPOSITE, SIDE_RIGHT, SIDE_BOTTOM } = Side;
const frame = (base: string, number: number, isMirrored = false): BodyFrame => ({
  name: `${base}_${number}.png`,
  isMirrored,
});

/** Nothing for a state that has no bodies. */
export function bodyFrame(asked: BodyAsked): BodyFrame | null {
  switch (asked.state) {
    case TileState.TILE_STATE_STAND:
      return standing(asked);
    case TileState.TILE_STATE_LAY:
      return lying(asked);
    case TileState.TILE_STATE_COVERED:
      return covered(asked);
    case TileState.TILE_STATE_SHOWGROUP:
      return melded(asked);
    case TileState.TILE_STATE_DISCARD:
      return discarded(asked);
    case TileState.TILE_STATE_HU:
      return won(asked);
    case TileState.TILE_STATE_TING:
      return { name: 'bottom_stand.png', isMirrored: false };
    default:
      return null;
  }
}

/** Place in a hand's row; 1 is the drawn tile's, which stays empty while there is none. */
const placeInHand = ({ number, isDrawStage }: BodyAsked) => (isDrawStage ? number : number + 1);

function standing(asked: BodyAsked): BodyFrame {
  const place = placeInHand(asked);
  switch (asked.side) {
    case SIDE_LEFT:
      return frame('left_stand', place);
    case SIDE_OPPOSITE:
      if (place <= 8 || asked.has?.(`top_stand_${place}.png`)) return frame('top_stand', place);
      return frame('top_stand', 16 - place, true);
    case SIDE_RIGHT:
      return place === 1 ? frame('right_stand', 1, true) : frame('left_stand', 16 - place, true);
    default:
      return { name: 'bottom_stand.png', isMirrored: false };
  }
}

/** The opposite rows end with the mirrored pictures of their beginning. */
const oppositeRow = (base: string, place: number) =>
  place > 8 ? frame(base, 17 - place, place > 9) : frame(base, place);

function lying(asked: BodyAsked): BodyFrame {
  const place = placeInHand(asked);
  switch (asked.side) {
    case SIDE_LEFT:
      return frame('left_lay', place);
    case SIDE_OPPOSITE:
      return oppositeRow('top_lay', place);
    case SIDE_RIGHT:
      return frame('left_lay', place === 1 ? 14 : 16 - place, true);
    default:
      return place < 9 ? frame('bottom_lay', place + 1, true) : frame('bottom_lay', 17 - place);
  }
}

function covered(asked: BodyAsked): BodyFrame {
  const { side, isForced, number } = asked;
  const place = placeInHand(asked);
  if (side === SIDE_BOTTOM) return frame('bottom_cover', 9);
  if (place === 1 && !isForced) return standing(asked);
  if (side === SIDE_LEFT) return frame('left_cover', place);
  if (side === SIDE_OPPOSITE) return oppositeRow('top_cover', place);
  return frame('left_cover', isForced ? 15 - number : 16 - place, true);
}

function melded({ side, number, isBack, has }: BodyAsked): BodyFrame {
  // The fourth tile of a group lies on the middle one and looks like it.
  const place = number > 12 ? 3 * (number - 13) + 2 : number;
  const kind = isBack ? 'cover' : 'lay';
  switch (side) {
    case SIDE_LEFT:
      return frame(`left_${kind}`, 15 - place);
    case SIDE_OPPOSITE:
      return place <= 8 ? frame(`top_${kind}`, place, true) : frame(`top_${kind}`, 16 - place);
    case SIDE_RIGHT:
      return frame(`left_${kind}`, place, true);
    default:
      if (place <= 9 || (isBack && has?.(`bottom_cover_${place}.png`))) return frame(`bottom_${kind}`, place);
      return frame(`bottom_${kind}`, 18 - place, true);
  }
}

function discarded({ side, number }: BodyAsked): BodyFrame {
  const place = ((number - 1) % 18) + 1;
  const across = place <= 9 ? 10 - place : 28 - place;
  const column = (place - 1) % 9;
  switch (side) {
    case SIDE_LEFT:
      return frame('left_discard', place);
    case SIDE_OPPOSITE:
      return column < 4 ? frame('top_discard', place, true) : frame('top_discard', across);
    case SIDE_RIGHT:
      return frame('left_discard', across, true);
    default:
      return column < 5 ? frame('bottom_discard', place) : frame('bottom_discard', across, true);
  }
}

function won({ side, number }: BodyAsked): BodyFrame {
  const place = ((number - 1) % MAX_HU_TILE_COUNT_LINE) + 1;
  if (side === SIDE_LEFT) return frame('right_hu', 13 - place, true);
  return frame({ [SIDE_OPPOSITE]: 'top_hu', [SIDE_RIGHT]: 'right_hu' }[side as number] ?? 'bottom_hu', place);
}
