import { YUX_COMMON_UI } from '../../core/defs/UIEnum';
import { uiSystem } from '../../ui/BaseUISystem';
import { sceneManager } from '../../ui/SceneManager';
import { way } from './way/way';

/** The player is in the lobby, and not on his way to a table. */
export function isInLobby(): boolean {
  const scene = sceneManager.getCurSceneData()?.prefabName;
  return scene === uiSystem.getCommonUIName(YUX_COMMON_UI.UI_HallScene) && !way.isOnWay;
}
