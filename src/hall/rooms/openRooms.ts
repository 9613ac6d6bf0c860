import { showToast } from '../../net/notices';
import { uiSystem } from '../../ui/BaseUISystem';

/** Leads to the friend rooms with cards. The class `PokerFdCreatePanel` is no part of that window. */
export function openPokerFdCreatePanel(): void {
  uiSystem.openUI('FdCreatePanel.prefab', {
    finishCb: (error) => {
      if (error) showToast('加载创建页失败，请重试');
    },
  });
}

/** Leads to those with mahjong. */
export const openMahjongRooms = (): void => uiSystem.openUI('createroomview.prefab');
