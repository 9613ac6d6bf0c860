import { UIViewType } from '../core/defs/UIEnum';
import type { UIData } from './UIData';

/**
 * Which of the shown views are active, from the top down, when covering views hide what lies below them. A scene
 * below one that hides panels only stays as it is.
 */
export function whoShows(stack: readonly UIData[]): Map<UIData, boolean> {
  const answer = new Map<UIData, boolean>();
  let isCovered = false;
  let isSceneCovered = false;
  for (const record of stack.toReversed()) {
    const isScene = record.viewType === UIViewType.Scene;
    if (!isCovered || record.isCloseByUser) answer.set(record, true);
    else if (!isScene || isSceneCovered) answer.set(record, false);
    if (isCovered) continue;
    isCovered = record.isHideOtherView || record.isHideLowerView;
    isSceneCovered = record.isHideLowerView;
  }
  return answer;
}
