/*
 * Runs openHall and openTableScene on a headless engine, with stub prefabs in place of the real
 * screens. The set-up registers these and one fake game system, which the tests share along with
 * the UI manager. The tests steer the outcome by making a prefab fail to load, or by swapping the
 * fake game's record while a scene loads. What is then shown tells whether the right screen came
 * up.
 */
import { beforeAll, expect, test } from 'vitest';
import { assetManager } from '../../assets/AssetManager';
import { registerTable } from '../../assets/bundleTable';
import { GameType } from '../../core/defs/GameDef';
import { YUX_COMMON_UI } from '../../core/defs/UIEnum';
import { type Harness, headless } from '../../engine/headless/headless';
import { comp, prefab } from '../../engine/prefab';
import { headlessHost } from '../../host/headless/host';
import { installHost } from '../../host/host';
import type { GameData } from '../../net/records/GameData';
import { gameSystemMgr } from '../../net/systems/GameSystemManager';
import { BaseScene } from '../../ui/BaseScene';
import { BaseView } from '../../ui/BaseView';
import { commonViews } from '../../ui/commonViews';
import { uiManager } from '../../ui/UIManagerEx';
import { openHall, openTableScene } from './tableViews';

/** Tells what it's opened with. */
class Tip extends BaseView<{ okBtnCallback(): void }> {
  /**
   * Keeps the OK callback, so that a test can press the button without having one.
   */
  override onEnable(): void {
    super.onEnable();
    goOn = this._data!.okBtnCallback;
  }
}
class Scene extends BaseScene {}
let goOn: (() => void) | null = null;

let h: Harness;
/**
 * openTableScene remembers this gameData and later compares it by identity: another object, or
 * null, means that the player has left. Hence each opening below gets a fresh object.
 */
const game = { gameData: null as GameData | null, clear: () => {} };

beforeAll(async () => {
  installHost(headlessHost());
  h = await headless();
  registerTable(
    {
      lobby: { 'hallScene.prefab': async () => ({ default: prefab('hallScene', {}, [comp(Scene)]) }) },
      table: {
        'ddzScene.prefab': async () => ({ default: prefab('ddzScene', {}, [comp(Scene)]) }),
        'guandanScene.prefab': async () => ({ default: prefab('guandanScene', {}, [comp(Scene)]) }),
        'FdRoomView.prefab': async () => ({ default: prefab('FdRoomView') }),
        'runfastScene.prefab': async () => ({ default: prefab('runfastScene', {}, [comp(Scene)]) }),
        'tipWindow.prefab': async () => ({ default: prefab('tipWindow', {}, [comp(Tip)]) }),
      },
    },
    {},
  );
  // openHall asks for the lobby and the tip by these ids, not by file name.
  commonViews.set(YUX_COMMON_UI.UI_HallScene, 'hallScene.prefab');
  commonViews.set(YUX_COMMON_UI.UI_Tips, 'tipWindow.prefab');
  gameSystemMgr.addGameSystemMap(GameType.DDZ, game as never);
  gameSystemMgr.setCurGameSystem(GameType.DDZ);
});

test('a player without a table, whose lobby can not be had, is told so and can try again', async () => {
  uiManager.showInRootAsync({ name: 'ddzScene.prefab' });
  await h.until(() => h.find('ddzScene'));

  h.expectError(/fails as asked/);
  h.fail('hallScene', 1000);
  openHall('ddzScene.prefab');
  await h.until(() => goOn, 90_000);
  // Ends the failures before the retry. The callback calls openHall again with the same scene, and
  // this time the lobby has to come.
  h.fail('hallScene', 0);
  goOn!();
  await h.until(() => h.find('hallScene'), 10_000);
});

test('the scene of a table that the player has left while it loaded never opens', async () => {
  game.gameData = {} as GameData;
  openTableScene('runfastScene.prefab', []);
  // The player must leave while the load is under way, not before it has begun.
  await h.until(() => uiManager.isBusy());
  game.gameData = null;
  // That something never opens can only be seen after giving it time to.
  await h.advance(5000);
  expect([uiManager.isBusy(), h.find('runfastScene')]).toEqual([false, null]);
});

test('a table has all its files when it opens, though its scene was loading for another match', async () => {
  // The first round asks for no extra file, the second for FdRoomView. Had the second joined the
  // load already running, the scene would open without that file.
  for (const files of [[], ['FdRoomView.prefab']]) {
    game.gameData = {} as GameData;
    openTableScene('guandanScene.prefab', files);
    await h.until(() => uiManager.isBusy());
  }
  await h.until(() => h.find('guandanScene'));
  expect(assetManager.hasAllAsset(['FdRoomView.prefab'])).toBe(true);
});
