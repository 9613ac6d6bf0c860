/*
 * Sets up a mahjong table without a screen and describes it in text for tests to compare.
 * Importing it installs the host, starts the engine and registers the assets, in that order.
 * `openTable` then loads the tiles once, clears the canvas, fills the state and mounts the board.
 * `seen` turns the board into sorted lines, so the order of the nodes doesn't matter. The canvas
 * and the test system are shared, so one test module has one table at a time.
 */
import art from 'virtual:art';
import { assetManager } from '../../../assets/AssetManager';
import { registerTable } from '../../../assets/bundleTable';
import { installSpriteSetters } from '../../../assets/sprites/install';
import { TileState } from '../../../cards/layout/MahjongLayoutDef';
import { Action } from '../../../core/defs/MahjongDef';
import { headless } from '../../../engine/headless/headless';
import { instantiate } from '../../../engine/instantiate';
import type { Node } from '../../../engine/node';
import { prefab } from '../../../engine/prefab';
import { canvas } from '../../../engine/scene';
import { faceMgr } from '../../../hall/dress/FaceMgr';
import { headlessHost } from '../../../host/headless/host';
import { installHost } from '../../../host/host';
import type { MatchInfo } from '../../../net/records/MatchInfo';
import { userMatch } from '../../../net/records/UserMatch';
import type { MahjongData } from '../state/MahjongData';
import { MahjongPlayerInfo } from '../state/MahjongPlayerInfo';
import { MahjongStateDef } from '../state/MahjongStateDef';
import { TileGenerator } from '../state/TileGenerator';
import { testSystem } from '../testSystem';
import { tile, tiles } from '../testTiles';
import { bordNode } from './hands/bordNode';
import { MahjongBord } from './hands/MahjongBord';
import { MahjongTileNode } from './tiles/MahjongTileNode';
import { TileViewGenerator } from './tiles/TileViewGenerator';

/** For the tests of the tiles: a table of four on a virtual clock, the own seat being 0. */

installHost(headlessHost());
/**
 * Awaited at the top level: a test that imports this module starts only when the engine is up.
 */
export const h = await headless();
assetManager.init();
installSpriteSetters();
registerTable(
  {
    module_login_common: {},
    module_majong_tile_img: {},
    module_mahjong_common: { 'MahjongTileNode.prefab': () => import('./tiles/MahjongTileNode.prefab') },
    module_mahjonglocal_common: {
      'MahjongBackTileNode.prefab': () => import('./tiles/MahjongBackTileNode.prefab'),
      'TileSelectOption.prefab': () => import('./popups/TileSelectOption.prefab'),
    },
  },
  art,
);

// Only `isPlaying` is filled in; code that reads another field of the match gets undefined.
userMatch.matchinfo = { isPlaying: true } as MatchInfo;

export { tile, tiles };

export interface TestTable {
  data: MahjongData;
  bord: MahjongBord;
  /**
   * The result is cast, not checked, so it holds for seats 0 to 3 only.
   */
  player(seat: number): MahjongPlayerInfo;
}

/** All players have the tiles of `own`, which only the own ones show. */
export async function openTable(own: string): Promise<TestTable> {
  await loaded();
  // The table of an earlier test would otherwise stay beside the new one.
  canvas.destroyAllChildren();
  const data = testSystem.begin();
  for (const seat of [0, 1, 2, 3])
    data.playerInfoMap_[seat] = Object.assign(new MahjongPlayerInfo(), { seat });
  data.selfSeat = 0;
  data.setGameStatusFlag(MahjongStateDef.STATUS_OPENDOOR, true);
  // With a discard permitted, `secondsLeft` reckons with the discard time and not with the waiting
  // time.
  data.setActionRequest(1, { [Action.ACTION_TYPE_DISCARD]: true });
  const player = (seat: number) => data.getPlayerInfo(seat) as MahjongPlayerInfo;
  for (const seat of [0, 1, 2, 3]) {
    player(seat).setSide(data.getSideBySeat(seat));
    // Only seat 0 gets tiles made from `own`; the others are given the bare number 13.
    player(seat).setHandTiles(seat === 0 ? TileGenerator.newTilesByTileIds(tiles(own)) : 13);
  }
  player(0).setHandReal(true);
  const table = instantiate(prefab('table', {}, [], [bordNode()]));
  canvas.addChild(table);
  const bord = table.getChildByName('mahjongBord')!.addComponent(MahjongBord);
  bord.onInit();
  bord.initData();
  return { data, bord, player };
}

let isLoaded = false;

/**
 * The work is done for the first table only; later ones use the same assets and the same pool.
 */
async function loaded(): Promise<void> {
  if (isLoaded) return;
  isLoaded = true;
  assetManager.load(['MahjongTileNode.prefab', 'MahjongBackTileNode.prefab'], 'prefab');
  assetManager.load('face_1_mahjong_1.png', 'atlas');
  // Loading is only started above, so the pool has to wait until both prefabs and the atlas are
  // there.
  await h.until(() => assetManager.hasAllAsset(['MahjongTileNode.prefab', 'MahjongBackTileNode.prefab']));
  await h.until(() => assetManager.getAsset('face_1_mahjong_1.png', 'atlas'));
  faceMgr.isLoadTile = true;
  TileViewGenerator.initPool('MahjongTileNode.prefab', MahjongTileNode);
}

/** Every tile on the table: what it is, where it lies, and what is marked on it. */
export function seen(bord: MahjongBord): string[] {
  // Names of the visible parts, depth first. A hidden child is dropped before its own children are
  // looked at, so nothing below it is listed.
  const marks = (node: Node): string[] =>
    node.children.filter(({ active }) => active).flatMap((child) => [child.name, ...marks(child)]);
  // Tiles lie under two parents, the shared container and the own hand; both must exist on the
  // board.
  const views = ['mahjongContainer', 'handView_3'].flatMap((name) =>
    bord.node.getChildByName(name)!.children.map((node) => node.requireComponent(MahjongTileNode)),
  );
  return views
    .filter((view) => view.node.active)
    .map((view) => {
      const { x, y, scale, angle, opacity, zIndex } = view.node;
      // One decimal is kept, so tiny differences in reckoning don't show: 12.34 becomes 12.3, and
      // -0.04 becomes 0.
      const place = [x, y, scale, angle, opacity, zIndex].map((value) => Math.round(value * 10) / 10);
      const id = view.isBackTile() ? 'back' : view.getTileId();
      return `${id} at ${place.join(' ')}: ${TileState[view.getState()]} ${marks(view.node).join(' ')}`;
    })
    .sort();
}
