/*
 * Relates the ids of common views to prefab names. commonViews starts empty and is filled
 * elsewhere; isNotice looks ids up in it at each call, so its answer follows the bindings of that
 * moment. standardViews is a separate table which isNotice does not consult.
 */
import { YUX_COMMON_UI } from '../core/defs/UIEnum';
import type { ScreenName } from './screens';

/** The prefab that stands for each common view. The hall may bind one of its own. */
export const commonViews = new Map<YUX_COMMON_UI, ScreenName>();

const notices = [
  YUX_COMMON_UI.UI_ConnetWait,
  YUX_COMMON_UI.UI_ConnectFail,
  YUX_COMMON_UI.UI_ToastView,
  YUX_COMMON_UI.UI_Tips,
];

/** Whether a view tells the player something. The start loads these before anything else. */
export function isNotice(prefabName: string): boolean {
  // An id that isn't bound yet gives undefined, which equals no name. If UI_Tips is bound to
  // another prefab, that one counts as a notice and 'tipWindow.prefab' no longer does.
  return notices.some((id) => commonViews.get(id) === prefabName);
}

/**
 * With satisfies, a wrong screen name fails to compile while each entry keeps its literal type.
 * The optional keys allow ids without an entry.
 */
export const standardViews = {
  [YUX_COMMON_UI.UI_ConnetWait]: 'connectWaitWindow.prefab',
  [YUX_COMMON_UI.UI_ConnectFail]: 'connectFailWindow.prefab',
  [YUX_COMMON_UI.UI_Loading]: 'loadingWindow.prefab',
  [YUX_COMMON_UI.UI_ToastView]: 'toastView.prefab',
  [YUX_COMMON_UI.UI_Tips]: 'tipWindow.prefab',
  [YUX_COMMON_UI.UI_BlockEvent]: 'blockEventView.prefab',
  [YUX_COMMON_UI.UI_LoginScene]: 'loginScene.prefab',
  [YUX_COMMON_UI.UI_HallScene]: 'hallScene.prefab',
  [YUX_COMMON_UI.UI_SwitchMatch]: 'switchMatch.prefab',
  [YUX_COMMON_UI.UI_ZuZhuo]: 'zuZhuo.prefab',
  [YUX_COMMON_UI.UI_MatchBegin]: 'matchBegin.prefab',
  [YUX_COMMON_UI.UI_AddHp]: 'addHpWindow.prefab',
  [YUX_COMMON_UI.UI_LandResult]: 'landResult.prefab',
  [YUX_COMMON_UI.UI_PromoteStartTip]: 'promoteStartTip.prefab',
  [YUX_COMMON_UI.UI_Revive]: 'reviveView.prefab',
  [YUX_COMMON_UI.UI_SaveConfirm]: 'saveConfirm.prefab',
  [YUX_COMMON_UI.UI_PromoteResultWait]: 'promoteResultWait.prefab',
  [YUX_COMMON_UI.UI_TournamentResult]: 'tournamentResult.prefab',
  [YUX_COMMON_UI.UI_KeepSearching]: 'keepSearching.prefab',
} satisfies { [Id in YUX_COMMON_UI]?: ScreenName };
