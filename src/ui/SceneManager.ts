/*
 * Answers what the current scene is by asking uiManager anew at each call; it keeps no state of
 * its own.
 */
import type { Node } from '../engine/node';
import type { UIData } from './UIData';
import { uiManager } from './UIManagerEx';

/** Questions about the current scene. */
class SceneManager {
  /** @others */
  hasScene(): boolean {
    return Boolean(uiManager.curSceneUIData());
  }
  getCurSceneID(): number | undefined {
    return uiManager.curSceneUIData()?.uid;
  }
  /** A game table is on screen. */
  get isAtTable(): boolean {
    return this.getCurSceneData()?.isGameScene ?? false;
  }
  getCurSceneData(): UIData | null | undefined {
    return uiManager.curSceneUIData();
  }
  getCurScenView(): Node | null {
    // Uids start at 1, so -1 finds no node when there is no scene.
    return uiManager.getNodeByUID(this.getCurSceneID() ?? -1) ?? null;
  }
}

export const sceneManager = new SceneManager();
