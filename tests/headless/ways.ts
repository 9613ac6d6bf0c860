import type { Harness } from '../../src/engine/headless/headless';
import { pathOf } from '../../src/engine/headless/lookup';
import { uiManager } from '../../src/ui/UIManagerEx';
import { isScene } from '../../src/ui/viewPrefabs';
import { open } from '../screens/open';
import type { Diary } from './Diary';
import { touchable } from './touchable';

/**
 * What the player taps, from the lobby to a screen. "edit_phone=138" types, and a prefab's name opens what the program
 * opens by itself. A function is what others do meanwhile.
 */
export type Way = (string | (() => unknown))[];

export const isOthers = (step: Way[number]) => typeof step === 'function';

/** Whether the way is still there. */
export async function follow(way: Way, h: Harness, diary: Diary): Promise<boolean> {
  for (const step of way) {
    await diary.rest();
    if (isOthers(step)) await step();
    else if (step.endsWith('.prefab')) open(step);
    else if (step.includes('=')) h.type(...(step.split('=') as [string, string]));
    else {
      const node = touchable().find((each) => `/${pathOf(each)}`.endsWith(`/${step}`));
      if (!node) return false;
      h.tap(node);
    }
  }
  await diary.rest();
  return true;
}

/** Back to the scene. A window that closes may lead back to the one before. */
export async function closeWindows(diary: Diary): Promise<void> {
  for (let calm = 0; calm < 2; calm++) {
    await diary.rest();
    for (const { prefabName } of uiManager.getViewStack().filter((view) => !isScene(view.prefabName))) {
      uiManager.hideByName(prefabName);
      calm = 0;
    }
  }
}
