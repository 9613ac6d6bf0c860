import {
  MAX_DISCARD_TILE_FACE,
  MAX_HU_TILE_COUNT_LINE,
  TileState,
} from '../../../../cards/layout/MahjongLayoutDef';
import TileInfoConfig, { type ArrowPlace, type TilePlace } from '../../../../cards/layout/TileInfoConfig';
import { type TileEntry, TileLayoutMgr } from '../../../../cards/layout/TileLayoutMgr';
import { GameType } from '../../../../core/defs/GameDef';
import { Side } from '../../../../core/defs/MahjongDef';
import { type FaceSkew, MahjongTileInfoConfig, type SkewTable } from './MahjongTileInfoConfig';

/** Where a tile is drawn. Shared: copy it before changing it. */
export interface TileLayout extends TilePlace {
  /** Number of the body picture, and -1 when it's mirrored: for games of 17 tiles. */
  readonly fi?: number | null;
  readonly flip?: number;
}

/** How the face lies on its tile. What is absent or 0 stays as it was. */
export interface TileFace {
  rotation?: number;
  scaleX?: number;
  scaleY?: number;
  skewX?: number;
  skewY?: number;
  offsetX?: number;
  offsetY?: number;
}

const { SIDE_LEFT, SIDE_OPPOSITE, SIDE_RIGHT, SIDE_BOTTOM } = Side;
const { TILE_STATE_STAND, TILE_STATE_SHOWGROUP, TILE_STATE_LAY, TILE_STATE_COVERED } = TileState;
const { TILE_STATE_DISCARD, TILE_STATE_HU, TILE_STATE_BIG_DISCARD } = TileState;
const handStates = [TILE_STATE_STAND, TILE_STATE_LAY, TILE_STATE_COVERED];

type Step = readonly [dx: number, dy: number];
type Steps = Readonly<Record<number, Step>>;
/** From one row of winning tiles to the next, in the file and in the tables. */
const fileRows: Steps = {
  [SIDE_LEFT]: [-3, 25],
  [SIDE_OPPOSITE]: [0, 22],
  [SIDE_RIGHT]: [3, 22],
  [SIDE_BOTTOM]: [2, 26],
};
const tableRows: Steps = {
  [SIDE_LEFT]: [-3, 24],
  [SIDE_OPPOSITE]: [0, 24],
  [SIDE_RIGHT]: [3, 24],
  [SIDE_BOTTOM]: [0, 30],
};
/** Discards beyond the table go on like its last two, but for this. */
const riverDrift: Steps = {
  [SIDE_LEFT]: [-1, -1],
  [SIDE_OPPOSITE]: [-1, 0],
  [SIDE_RIGHT]: [-1, -1],
  [SIDE_BOTTOM]: [0, 0],
};
/** From the first tile of a covered row to a drawn one beside it. */
const drawnCovered: Steps = { [SIDE_LEFT]: [-17, -51], [SIDE_RIGHT]: [-11, 33] };

/**
 * Says by state, side and slot where a tile lies and how its face is squeezed: from the layout file, and where that
 * has no answer from the built-in tables. Outside the draw stage a hand leaves slot 0 empty; that's reckoned with here.
 */
export class MahjongTileInfo {
  private readonly faces: { readonly [state in TileState]?: Readonly<Record<number, readonly TileFace[]>> };

  constructor() {
    const { _LaySkewInfo, _DiscardSkewInfo, _HuSkewInfo, _ShowgroupSkewInfo } = MahjongTileInfoConfig;
    const lying = facesOf(_LaySkewInfo, { bottom: 1.12, left: -12, right: 10 });
    const standing: TileFace = { offsetX: 0, offsetY: -5, scaleX: 1.12, scaleY: 1.12 };
    this.faces = {
      [TILE_STATE_STAND]: { [SIDE_BOTTOM]: Array<TileFace>(14).fill(standing) },
      [TILE_STATE_LAY]: lying,
      [TILE_STATE_COVERED]: lying,
      [TILE_STATE_HU]: facesOf(_HuSkewInfo, { bottom: 1, left: -12, right: 10 }),
      [TILE_STATE_DISCARD]: facesOf(_DiscardSkewInfo, { bottom: 1, left: -7, right: 6, isWhole: true }),
      [TILE_STATE_SHOWGROUP]: Object.fromEntries(
        Object.entries(_ShowgroupSkewInfo).map(([side, slots]) => [
          side,
          slots.map(({ index }) => lying[Number(side)]![index]!),
        ]),
      ),
    };
  }

  /** `slot` counts from 0. Nothing for a tile that has no place. */
  getTileLayoutInfo(state: TileState, side: Side, slot: number, isDrawStage = false): TileLayout | undefined {
    const found = this.getTileConfig(state, side, slot, isDrawStage);
    if (!found) return tablePlace(state, side, slot, isDrawStage);
    if (state !== TILE_STATE_COVERED || slot !== 0 || !isDrawStage) return found;
    const next = this.getTileConfig(state, side, 1, true);
    if (!next) return found;
    const step = drawnCovered[side];
    return step ? { ...found, x: next.x + step[0], y: next.y + step[1] } : { ...found, y: next.y };
  }

  /** From the layout file alone. */
  getTileConfig(state: TileState, side: Side, slot: number, isDrawStage = false): TileLayout | null {
    const row = state === TILE_STATE_HU ? Math.floor(slot / MAX_HU_TILE_COUNT_LINE) : 0;
    const entry = this.entryOf(state, side, handSlot(state, slot, isDrawStage));
    if (!entry) return null;
    const zorder = (entry.z % 1000) + 12 * row + TileLayoutMgr.Instatce.ZorderConfig(side, state);
    if (row === 0) return { x: entry.x, y: entry.y, scale: entry.sc, zorder, fi: entry.fi, flip: entry.flip };
    const [dx, dy] = fileRows[side]!;
    return { x: entry.x + dx * row, y: entry.y + dy * row, scale: entry.sc, zorder };
  }

  /** `number` counts from 1. */
  getTileTextureInfo(
    state: TileState,
    side: Side,
    number: number,
    isDrawStage = false,
    gameType?: GameType,
  ): TileFace | undefined {
    const isCovered = state === TILE_STATE_COVERED;
    const found = this.getFaceConfig(isCovered ? TILE_STATE_LAY : state, side, number, isDrawStage, gameType);
    if (found) return isCovered && isDrawStage && side === SIDE_BOTTOM ? { ...found, skewX: 0 } : found;
    const faces = this.faces[state]?.[side];
    if (state === TILE_STATE_DISCARD) return faces?.[(number - 1) % (2 * MAX_DISCARD_TILE_FACE)];
    if (state === TILE_STATE_HU) return faces?.[(number - 1) % MAX_HU_TILE_COUNT_LINE];
    const rest = state === TILE_STATE_SHOWGROUP ? 13 : 0;
    return faces?.[handSlot(state, number - 1, isDrawStage)] ?? faces?.[rest];
  }

  /** From the layout file alone. */
  getFaceConfig(
    state: TileState,
    side: Side,
    number: number,
    isDrawStage = false,
    gameType?: GameType,
  ): TileFace | null {
    const slot = handSlot(state, number - 1, isDrawStage);
    const entry = this.entryOf(state, side, slot);
    if (!entry) return null;
    const isRaised = state === TILE_STATE_HU && gameType === GameType.MJHZXL;
    return {
      rotation: entry.r,
      scaleX: entry.scx,
      scaleY: entry.scy,
      skewX: entry.skx,
      skewY: entry.sky,
      offsetX: entry.ox,
      offsetY: entry.oy + (isRaised ? raisedBy(side, slot % MAX_HU_TILE_COUNT_LINE) : 0),
    };
  }

  /** Where the arrow of an added gang lies. `number` counts from 1. */
  getArrowInfo(state: TileState, side: Side, number: number, isBu: boolean): ArrowPlace | undefined {
    return state === TILE_STATE_SHOWGROUP && isBu
      ? TileInfoConfig.arrowShowgroupInfo.buInfo[side]?.[number]
      : undefined;
  }

  /** The slot number of a tile (1 to 4) of a group (1 to 4). @others */
  getShowgroupIndex(group: number, position: number): number {
    const row = group >= 1 && group <= 4 ? group : 1;
    return position >= 4 ? 12 + row : 3 * (row - 1) + Math.max(1, position);
  }

  makeKey2(slot: number, side: Side): number {
    return slot + 100 * side;
  }

  private entryOf(state: TileState, side: Side, slot: number): TileEntry | undefined {
    const place = state === TILE_STATE_HU ? slot % MAX_HU_TILE_COUNT_LINE : slot;
    return TileLayoutMgr.Instatce.getTileRemoteConfig()?.[state]?.[this.makeKey2(place, side)];
  }
}

const handSlot = (state: TileState, slot: number, isDrawStage: boolean) =>
  handStates.includes(state) && !isDrawStage ? slot + 1 : slot;

/** In one game the winning tiles lie higher. */
function raisedBy(side: Side, column: number): number {
  if (side === SIDE_RIGHT) return column === 0 ? 8 : 5;
  return side === SIDE_LEFT ? 2 : 0;
}

const tables = {
  [TILE_STATE_STAND]: TileInfoConfig.standLayoutInfo,
  [TILE_STATE_SHOWGROUP]: TileInfoConfig.showgroupLayoutInfo,
  [TILE_STATE_LAY]: TileInfoConfig.layLayoutInfo,
  [TILE_STATE_COVERED]: TileInfoConfig.coveredLayoutInfo,
  [TILE_STATE_DISCARD]: TileInfoConfig.discardLayoutInfo,
  [TILE_STATE_HU]: TileInfoConfig.huLayoutInfo,
  [TILE_STATE_BIG_DISCARD]: TileInfoConfig.bigDiscardLayoutInfo,
};

/** From the built-in tables. */
function tablePlace(state: TileState, side: Side, slot: number, isDrawStage: boolean): TilePlace | undefined {
  const row = tables[state as keyof typeof tables]?.[side]?.layoutInfo;
  if (!row) return undefined;
  const inBand = (zorder: number) => (zorder % 1000) + TileLayoutMgr.Instatce.ZorderConfig(side, state);
  switch (state) {
    case TILE_STATE_DISCARD: {
      const place = row[slot] ?? beyond(row, slot, riverDrift[side]!);
      return { ...place, zorder: inBand(place.zorder) };
    }
    case TILE_STATE_HU: {
      const place = row[slot % MAX_HU_TILE_COUNT_LINE]!;
      const line = Math.floor(slot / MAX_HU_TILE_COUNT_LINE);
      const [dx, dy] = tableRows[side]!;
      return {
        ...place,
        x: place.x + dx * line,
        y: place.y + dy * line,
        zorder: inBand(place.zorder + 12 * line),
      };
    }
    case TILE_STATE_SHOWGROUP:
      return row[slot] ?? row[13];
    case TILE_STATE_BIG_DISCARD:
      return row[0];
    default:
      return row[handSlot(state, slot, isDrawStage)] ?? row[0];
  }
}

/** Four more discards than the table has go on in its direction; all others lie on its last place. */
function beyond(row: readonly TilePlace[], slot: number, [ax, ay]: Step): TilePlace {
  const [before, last] = row.slice(-2) as [TilePlace, TilePlace];
  const steps = slot - (row.length - 1);
  if (steps > 4) return last;
  return {
    ...last,
    x: last.x + steps * (last.x - before.x + ax),
    y: last.y + steps * (last.y - before.y + ay),
    zorder: last.zorder + steps * (last.zorder - before.zorder),
  };
}

interface FaceRule {
  /** Own tiles are larger. */
  bottom: number;
  /** How far the turned faces lie off the middle. */
  left: number;
  right: number;
  isWhole?: boolean;
}

function facesOf(table: SkewTable, rule: FaceRule): Record<number, TileFace[]> {
  const round = rule.isWhole ? Math.ceil : (value: number) => value;
  const across = (size: number) => (skew: FaceSkew) => ({
    offsetX: skew.x,
    offsetY: skew.y,
    scaleX: (skew.width / 100) * size,
    scaleY: (skew.height / 100) * size,
    skewX: skew.skewX,
  });
  const turned = (rotation: number, shift: number) => (skew: FaceSkew) => ({
    rotation,
    offsetX: round((shift * skew.width) / 100) + skew.x,
    offsetY: round((34 * skew.height) / 100) + skew.y,
    scaleX: skew.height / 100,
    scaleY: skew.width / 100,
    skewY: skew.skewY,
  });
  return {
    [SIDE_LEFT]: table[SIDE_LEFT].map(turned(90, rule.left)),
    [SIDE_OPPOSITE]: table[SIDE_OPPOSITE].map(across(1)),
    [SIDE_RIGHT]: table[SIDE_RIGHT].map(turned(-90, rule.right)),
    [SIDE_BOTTOM]: table[SIDE_BOTTOM].map(across(rule.bottom)),
  };
}

export const mahjongTileInfo = new MahjongTileInfo();
