import { msgCenter } from '../../../core/bus/MsgCenter';
import { UIStateType } from '../../../core/defs/UIEnum';
import { host } from '../../../host/host';
import { isInLobby } from '../../../net/systems/inLobby';
import { uiSystem } from '../../../ui/BaseUISystem';
import type { ScreenName } from '../../../ui/screens';
import type { UIData } from '../../../ui/UIData';
import { uiManager } from '../../../ui/UIManagerEx';

const CENTRE = 'welfareview.prefab';

/** What a window that was opened from the welfare centre is opened with. */
export const fromCentre = { fromWelfareCenter: true };

const isThere = (name: ScreenName) =>
  uiManager.hasInView(name) || Boolean(uiManager.getWaitAsyncUnitByName(name));

/** Leads back to the welfare centre from each window that it has opened, unless the player has gone on from there. */
export const returnToCentre = {
  subscribe(): void {
    msgCenter.on(UIStateType.Close, this, this.onClosed);
  },

  onClosed({ data }: UIData): void {
    if (!(data as Partial<typeof fromCentre> | undefined)?.fromWelfareCenter) return;
    host.setTimeout(() => {
      if (isInLobby() && !isThere('matchview.prefab')) uiSystem.openUI(CENTRE);
    }, 0);
  },
};
