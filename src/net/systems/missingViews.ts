import { msgCenter } from '../../core/bus/MsgCenter';
import { UIStateType, UIViewType } from '../../core/defs/UIEnum';
import { sceneManager } from '../../ui/SceneManager';
import type { UIData } from '../../ui/UIData';
import { uiManager } from '../../ui/UIManagerEx';
import { networkNewMgr } from '../connection/NetworkNewManager';
import { showToast } from '../notices';
import { userMatch } from '../records/UserMatch';
import { gameSystemMgr } from './GameSystemManager';
import { leaveBrokenTable } from './gameEntry';

/** What becomes of a player whose window can't be loaded. */
export function followMissingViews(): void {
  msgCenter.on(UIStateType.Fail, null, onMissing);
}

function onMissing({ isTapped, viewType, prefabName, inputParam }: UIData): void {
  const isSeenTo = !isTapped && inputParam.finishCb;
  if (viewType === UIViewType.Scene || isSeenTo) return;
  if (isTapped || !sceneManager.isAtTable) showToast('页面加载失败，请检查网络或重新打开游戏');
  // Without a line no file comes either.
  else if (isStuck() && networkNewMgr.wssState()) leaveBrokenTable(prefabName);
  // The game goes on, or the line comes back: either may bring the player to a way out.
  else uiManager.showInRootAsync(inputParam);
}

/** Between hands only windows lead on, but in a tournament, whose next round comes by itself. */
function isStuck(): boolean {
  const { current: match } = userMatch;
  if (!match || gameSystemMgr.curGameSystem?.gameData?.isMatchOver) return true;
  return !match.isPlaying && !match.hasStages();
}
