import { beforeAll, expect, test } from 'vitest';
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
  override onEnable(): void {
    super.onEnable();
    goOn = this._data!.okBtnCallback;
  }
}
class Scene extends BaseScene {}
let goOn: (() => void) | null = null;

let h: Harness;

beforeAll(async () => {
  installHost(headlessHost());
  h = await headless();
  registerTable(
    {
      lobby: { 'hallScene.prefab': async () => ({ default: prefab('hallScene', {}, [comp(Scene)]) }) },
      table: {
        'ddzScene.prefab': async () => ({ default: prefab('ddzScene', {}, [comp(Scene)]) }),
        'runfastScene.prefab': async () => ({ default: prefab('runfastScene', {}, [comp(Scene)]) }),
        'tipWindow.prefab': async () => ({ default: prefab('tipWindow', {}, [comp(Tip)]) }),
      },
    },
    {},
  );
  commonViews.set(YUX_COMMON_UI.UI_HallScene, 'hallScene.prefab');
  commonViews.set(YUX_COMMON_UI.UI_Tips, 'tipWindow.prefab');
});

test('a player without a table, whose lobby can not be had, is told so and can try again', async () => {
  uiManager.showInRootAsync({ name: 'ddzScene.prefab' });
  await h.until(() => h.find('ddzScene'));

  h.expectError(/fails as asked/);
  h.fail('hallScene', 1000);
  openHall('ddzScene.prefab');
  await h.until(() => goOn, 90_000);
  h.fail('hallScene', 0);
  goOn!();
  await h.until(() => h.find('hallScene'), 10_000);
});

test('the scene of a table that the player has left while it loaded never opens', async () => {
  const game = { gameData: {} as GameData | null, clear: () => {} };
  gameSystemMgr.addGameSystemMap(GameType.DDZ, game as never);
  gameSystemMgr.setCurGameSystem(GameType.DDZ);
  openTableScene('runfastScene.prefab', []);
  await h.until(() => uiManager.isBusy());
  game.gameData = null;
  await h.advance(5000);
  expect([uiManager.isBusy(), h.find('runfastScene')]).toEqual([false, null]);
});
