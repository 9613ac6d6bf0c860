import { assetManager } from '../../assets/AssetManager';
import { Side } from '../../core/defs/MahjongDef';
import { TileState } from './MahjongLayoutDef';

/** Where a tile is drawn, from the lower left corner of a 1280 x 720 table, and how its parts lie on it. */
export interface TileEntry {
  x: number;
  y: number;
  sc: number;
  /** The drawing order within its band: only the last three digits count. */
  z: number;
  /** Number of the body picture, and -1 when it's mirrored: for games of 17 tiles. */
  fi: number | null;
  flip: number;
  /** The face: turn, scale, skew, and how far it lies off the tile's middle. */
  r: number;
  scx: number;
  scy: number;
  skx: number;
  sky: number;
  ox: number;
  oy: number;
}

/** By state, then by slot + 100 x side. */
export type TileLayoutFile = Readonly<Record<string, Readonly<Record<string, TileEntry>> | undefined>>;

const { SIDE_LEFT, SIDE_OPPOSITE, SIDE_RIGHT, SIDE_BOTTOM } = Side;
const { TILE_STATE_STAND, TILE_STATE_SHOWGROUP, TILE_STATE_LAY, TILE_STATE_COVERED } = TileState;
const { TILE_STATE_DISCARD, TILE_STATE_HU } = TileState;
const hand = [TILE_STATE_STAND, TILE_STATE_LAY, TILE_STATE_COVERED];

/** Groups of tiles from the front to the back, a thousand orders each: the highest first. */
const bands: readonly (readonly [side: Side, states: readonly TileState[]][])[] = [
  [[SIDE_BOTTOM, [...hand, TILE_STATE_SHOWGROUP]]],
  [[SIDE_BOTTOM, [TILE_STATE_HU]]],
  [SIDE_BOTTOM, SIDE_OPPOSITE, SIDE_LEFT].map((side) => [side, [TILE_STATE_DISCARD]]),
  [SIDE_RIGHT, SIDE_OPPOSITE, SIDE_LEFT].map((side) => [side, [TILE_STATE_HU]]),
  [[SIDE_RIGHT, [TILE_STATE_DISCARD]]],
  [
    [SIDE_RIGHT, [TILE_STATE_SHOWGROUP]],
    [SIDE_LEFT, hand],
  ],
  [
    [SIDE_RIGHT, hand],
    [SIDE_LEFT, [TILE_STATE_SHOWGROUP]],
  ],
];

/** Keeps the layout file of the tiles. Without it the tables of `TileInfoConfig` say where they lie. */
export class TileLayoutMgr {
  static readonly Instatce = new TileLayoutMgr();
  static readonly max_zorder = 10000;

  private layout: TileLayoutFile | null = null;

  /** A failure leaves what was there. */
  LoadConfig(): void {
    assetManager.load('mahjongTileConfig.json', 'text', null, (_, asset) => {
      if (asset) this.layout = asset.json as TileLayoutFile;
    });
  }

  getTileRemoteConfig(): TileLayoutFile | null {
    return this.layout;
  }

  get Config(): TileLayoutFile | null {
    return this.layout;
  }

  /** The lowest drawing order of a group of tiles; 0 for those in no band. */
  ZorderConfig(side: Side, state: TileState): number {
    const band = bands.findIndex((groups) =>
      groups.some(([of, states]) => of === side && states.includes(state)),
    );
    return band < 0 ? 0 : TileLayoutMgr.max_zorder - 1000 * band;
  }
}
