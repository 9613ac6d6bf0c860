/*
 * Tests DecoMgr's bookkeeping of owned and worn items, and how FaceMgr keeps, names and reloads
 * skins. Each test gets new managers on a new headless host, while the message listeners are set
 * up once and write into the shared list posted.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { assetManager } from '../../assets/AssetManager';
import { res_map } from '../../assets/res_map';
import { msgCenter } from '../../core/bus/MsgCenter';
import { DecoCategory, DecoState } from '../../core/defs/DecoDef';
import { MahjongEventDef } from '../../core/defs/MahjongEventDef';
import { headlessHost } from '../../host/headless/host';
import { host, installHost } from '../../host/host';
import { sceneManager } from '../../ui/SceneManager';
import { DecoMgr } from './DecoMgr';
import { FaceMgr } from './FaceMgr';

const { AVATAR_FRAME, MJ_TABLE, MJ_TILE_BACK } = DecoCategory;
const item = (category: number, id: number, state = DecoState.UNLOCKED) => ({
  id,
  category,
  state,
  expire_at: 0,
  is_default: false,
  sort: id,
});

let decos: DecoMgr;
let faces: FaceMgr;
/** What the tables were told. */
const posted: string[] = [];
const { MJE_UPDATE_TABLE_BACKGROUND, REFRESH_PLAYVIEW, REFRESH_TILE_BG, REFRESH_MAHJONG_TILE } =
  MahjongEventDef;
// Registered once, outside beforeEach, since msgCenter is shared and repeated listeners would
// record each message several times. MahjongEventDef[id] turns the number back into its name.
for (const id of [MJE_UPDATE_TABLE_BACKGROUND, REFRESH_PLAYVIEW, REFRESH_TILE_BG, REFRESH_MAHJONG_TILE])
  msgCenter.on(id, {}, () => posted.push(MahjongEventDef[id]));

beforeEach(() => {
  installHost(headlessHost());
  decos = new DecoMgr();
  faces = new FaceMgr();
  // Emptied in place, because the listeners hold on to this very array.
  posted.length = 0;
});

test('an answer replaces the items of its category; an empty one is for the oldest question', () => {
  const ids = () => decos.items.map(({ category, id }) => `${category}:${id}`);
  // Two categories in one answer: it replaces everything and clears the list of open questions.
  decos.updateItems([item(MJ_TABLE, 1), item(MJ_TILE_BACK, 2)]);
  decos.markRequestCategory(MJ_TABLE);
  decos.markRequestCategory(MJ_TILE_BACK);
  // Settles the question about tables, though the kept tile back now comes first in the list. Only
  // the one about tile backs stays open.
  decos.updateItems([item(MJ_TABLE, 3)]);
  expect(ids()).toEqual(['3:2', '2:3']);
  // Empty, so it is taken for the open question about tile backs and removes 3:2.
  decos.updateItems([]);
  expect(ids()).toEqual(['2:3']);
  // No question is open any more, so the empty answer counts for all categories.
  decos.updateItems([]);
  expect(ids()).toEqual([]);
});

test('the dress-up page lists everything that there is, worn, owned or locked', () => {
  // The worn table also has id 2, yet frame 2 must not count as worn: ids are compared within
  // their category.
  decos.updateEquipped({ [AVATAR_FRAME]: 3, [MJ_TABLE]: 2 });
  // The states are deliberately out of step with what is worn: 3 comes as unlocked and turns into
  // EQUIPPED, 2 comes as equipped and falls back to UNLOCKED.
  decos.updateItems([item(AVATAR_FRAME, 3), item(AVATAR_FRAME, 2, DecoState.EQUIPPED)]);
  const { LOCKED, UNLOCKED, EQUIPPED } = DecoState;
  const merged = decos.buildMergedItems(AVATAR_FRAME);
  expect(merged.map(({ id, state }) => [id, state])).toEqual([
    [1, LOCKED],
    [2, UNLOCKED],
    [3, EQUIPPED],
    [4, LOCKED],
    [5, LOCKED],
  ]);
  expect(merged.filter(({ is_default }) => is_default).map(({ id }) => id)).toEqual([1]);
});

test('skins are kept on the device, and what is stored wrongly counts as the first', () => {
  expect([faces.getCurSceneID(), faces.getCurTileID()]).toEqual([1, 1]);
  const { storage } = host;
  // Reading the scene writes the default 1 to the device, reading the tile writes nothing.
  expect([storage.get('scene_face_flag'), storage.get('tile_face_flag')]).toEqual(['1', null]);
  storage.set('scene_face_flag', '7');
  // Needs a new FaceMgr, as faces has already cached its id. 7 is outside 1 to 4 and becomes 1.
  expect(new FaceMgr().getCurSceneID()).toBe(1);
  faces.applyEquipped({ [MJ_TABLE]: 3, [MJ_TILE_BACK]: 2 });
  const restarted = new FaceMgr();
  expect([restarted.getCurSceneID(), restarted.getCurTileID()]).toEqual([3, 2]);
});

test('what a skin lacks comes from the first', () => {
  faces.applyEquipped({ [MJ_TABLE]: 3, [MJ_TILE_BACK]: 2 });
  const add = (name: string) => res_map.data.set(name, { name: 'skins', path: name, isPlist: false });
  for (const name of ['face_1_clock.png', 'face_1_felt.jpg', 'face_5_felt.jpg', 'face_1_fanpai.json'])
    add(name);
  // Table 3 has the prefix face_5_. The felt exists there, the clock only in the first skin;
  // lost.png is in neither, so the skin's own name is kept.
  expect(['felt.jpg', 'clock.png', 'lost.png'].map((name) => faces.composeSceneFace(name))).toEqual([
    'face_5_felt.jpg',
    'face_1_clock.png',
    'face_5_lost.png',
  ]);
  expect(faces.composeTileFace('ting.png')).toBeNull(); // its tiles are still being loaded
  faces.isLoadTile = true;
  // Tiles differ from tables here: the name falls back to the first skin although face_1_ting.png
  // isn't listed either.
  expect(faces.composeTileFace('ting.png')).toBe('face_1_ting.png');
  expect(faces.composeTileFace('ting.png', true)).toBe('face_4_ting.png');
});

test('new tiles are loaded only at a table, which is drawn again once they are there', () => {
  const load = vi
    .spyOn(assetManager, 'load')
    .mockImplementation(((_: string, __: string, ___: null, done: unknown) =>
      (done as (error: null, atlas: object) => void)(null, {})) as never);
  const scene = vi.spyOn(sceneManager, 'getCurSceneData');
  scene.mockReturnValue({ isGameScene: false } as never);
  faces.applyEquipped({ [MJ_TILE_BACK]: 2 }, true);
  // Away from a table nothing is loaded, but the refresh that was asked for still goes out.
  expect([load.mock.calls.length, posted]).toEqual([0, ['REFRESH_PLAYVIEW', 'MJE_UPDATE_TABLE_BACKGROUND']]);

  posted.length = 0;
  scene.mockReturnValue({ isGameScene: true } as never);
  faces.applyEquipped({ [MJ_TILE_BACK]: 4 }, true);
  // The new id is kept before the atlas is named, so tile 4 already gives the prefix face_7_.
  expect(load.mock.calls[0]![0]).toBe('face_7_mahjong_1.png');
  expect(posted).toEqual([
    'REFRESH_MAHJONG_TILE',
    'REFRESH_TILE_BG',
    'REFRESH_PLAYVIEW',
    'MJE_UPDATE_TABLE_BACKGROUND',
  ]);
});
