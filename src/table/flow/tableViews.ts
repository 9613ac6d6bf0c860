import { assetManager } from '../../assets/AssetManager';
import { YUX_COMMON_UI } from '../../core/defs/UIEnum';
import { engine } from '../../engine/engine';
import { TableState } from '../../net/records/GameData';
import { userMatch } from '../../net/records/UserMatch';
import { gameSystemMgr } from '../../net/systems/GameSystemManager';
import { leaveBrokenTable } from '../../net/systems/gameEntry';
import { isInLobby } from '../../net/systems/inLobby';
import { hideZuzhuoView, raiseZuzhuoToFront } from '../../net/systems/tableOverlays';
import { uiSystem } from '../../ui/BaseUISystem';
import type { ScreenName } from '../../ui/screens';
import { uiManager } from '../../ui/UIManagerEx';

// The screens around a hand of cards, the same in every poker game.

const LAND_RESULT = 'landResult.prefab';
const WHEEL_RESULT = 'wheelResultView.prefab';
const wholeResults: ScreenName[] = [LAND_RESULT, WHEEL_RESULT];
const results: ScreenName[] = [...wholeResults, 'halfLandResult.prefab'];
/** Covers a table without players; loaded with it, or the table would be seen empty. */
export const PLATE = 'zuZhuo.prefab';

export function hideResults(): void {
  uiManager.hideByName(...results);
}

/** Opens the scene of the table that was just entered, anew when it still shows the match before. */
export function openTableScene(name: ScreenName, depsList: string[]): void {
  hideResults();
  uiManager.hideByName(name);
  // One that still loads for another match may lack files of this one.
  const former = uiManager.getWaitAsyncUnitByName(name);
  if (former) uiManager.hide(former.uid);
  const table = gameSystemMgr.curGameSystem?.gameData;
  const hasLeft = () => gameSystemMgr.curGameSystem?.gameData !== table;
  // The help pages are wanted at hand, but no table waits for them in vain.
  assetManager.loadBundle('module_help', (error) => {
    if (error) engine.console.error('loadBundle module_help fail', error);
    if (hasLeft()) return;
    const finishCb = (failure: unknown) => failure && !hasLeft() && leaveBrokenTable(failure);
    uiSystem.openUI(name, { depsList: [...depsList, PLATE], finishCb, isWanted: () => !hasLeft() });
  });
}

/** A hand begins: nothing may cover the table any more. */
export function uncoverTable(): void {
  hideZuzhuoView();
  hideResults();
}

/** The result of a hand, with the way to another one. Friend rooms and tournaments have results of their own. */
export function openLandResult(): void {
  const match = userMatch.current;
  if (!match || userMatch.isFdTable || match.hasStages()) return;
  uiManager.hideByName('halfLandResult.prefab');
  gameSystemMgr.curGameSystem?.gameData?.enter(TableState.Result);
  uiSystem.openUI(match.isWheelMatch() ? WHEEL_RESULT : LAND_RESULT, { notUseLoading: true });
}

/** He looks at it, or will as soon as it's loaded: how the hand went has to stay in the record. */
export const showsLandResult = (): boolean =>
  wholeResults.some(
    (name) => uiManager.hasInView(name) || uiManager.getWaitAsyncUnitByName(name) !== undefined,
  );

/** The player stays for another hand. */
export function leaveSettlementLayer(): void {
  hideResults();
  raiseZuzhuoToFront();
}

/** Leads from a table's scene back to the lobby, and on from there. */
export function openHall(scene: ScreenName, then?: () => void): void {
  // One that still loads must not open over the lobby later.
  if (!uiManager.hasInView(scene)) uiManager.hideByName(scene);
  const isThere = uiSystem.isOpen(YUX_COMMON_UI.UI_HallScene);
  const finishCb = (error: unknown) => {
    if (error) askForHall(() => openHall(scene, then));
    // Else he only passes through it, on his way to another match.
    else if (isInLobby()) then?.();
  };
  // A scene that is shown already is not opened again, and so never reports that it is.
  uiSystem.openUI(YUX_COMMON_UI.UI_HallScene, { finishCb });
  if (isThere) then?.();
}

/** The player has left his table, and there is no lobby to be had. */
function askForHall(again: () => void): void {
  const tips = '大厅加载失败，请检查网络后重试';
  uiSystem.openUI(YUX_COMMON_UI.UI_Tips, { data: { tips, okBtnCallback: again } });
}
