import { msgCenter } from '../../core/bus/MsgCenter';
import { EnumLoadingType } from '../../core/defs/EnumLoadingType';
import { UIStateType } from '../../core/defs/UIEnum';
import { timer } from '../../core/Timer';
import { UIHelper } from '../../ui/UIHelper';
import { uiManager } from '../../ui/UIManagerEx';
import { isScene } from '../../ui/viewPrefabs';
import type { RecvMessage } from '../connection/envelope';
import { showToast } from '../notices';
import { onLineLost } from './onLineLost';

/** How long the player waits, in milliseconds ... */
const limits = {
  /** ... for the answer to his sign-up, */
  answer: 8000,
  /** ... for the server to name his table, */
  start: 5000,
  /** ... and for the table to load. */
  load: 60_000,
};

/**
 * From the tap on a match until its table is on screen, the loading card covers the lobby: a second tap would sign
 * the player up a second time, and he would pay twice.
 */
class WayToTable {
  /** The sign-up that is unanswered; 0 for none. */
  private request = 0;
  private leadsToTable = false;

  subscribe(): void {
    msgCenter.on('cproto.SignupAck', this, this.onSignedUp);
    msgCenter.on('cproto.ErrorAck', this, this.onError);
    onLineLost(this, this.end); // the next one names the table again, if there is one
    msgCenter.on(UIStateType.Open, this, this.onViewOpen);
  }

  get isOn(): boolean {
    return uiManager.keepsLoading;
  }

  /** `leadsToTable`: at once, not only when a tournament begins. */
  signUp(request: number, leadsToTable: boolean): void {
    this.request = request;
    this.leadsToTable = leadsToTable;
    this.wait(limits.answer, () => showToast('报名没有回应，请重试'));
  }

  /** For a friend room, or for a way out of it. The table start or the lobby ends the wait. */
  askRoom(request = 0): void {
    this.request = request;
    this.wait(limits.answer, () => showToast('房间没有回应，请重试'));
  }

  load(): void {
    this.request = 0;
    this.wait(limits.load);
  }

  end(): void {
    if (!this.isOn) return;
    this.request = 0;
    uiManager.keepsLoading = false;
    timer.clear(this, this.giveUp);
    UIHelper.hideLoading();
  }

  private wait(limit: number, then?: () => void): void {
    if (!this.isOn) {
      // One that is shown for something else would go with that.
      UIHelper.hideLoading();
      uiManager.keepsLoading = true;
    }
    UIHelper.showLoading({ type: EnumLoadingType.LOADING, delayTime: limits.load });
    timer.once(limit, this, this.giveUp, [then]);
  }

  private giveUp(then?: () => void): void {
    this.end();
    then?.();
  }

  private onSignedUp(): void {
    if (this.request === 0) return;
    this.request = 0;
    if (this.leadsToTable) this.wait(limits.start);
    else this.end();
  }

  private onError({ id }: RecvMessage): void {
    if (this.request !== 0 && (id === 0 || id === this.request)) this.end();
  }

  private onViewOpen({ prefabName }: { prefabName: string }): void {
    if (isScene(prefabName)) this.end();
  }
}

export const wayToTable = new WayToTable();
