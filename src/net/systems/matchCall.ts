import { msgCenter } from '../../core/bus/MsgCenter';
import { EventId, type NetStateChange, WssState } from '../../core/defs/EventDef';
import { YUX_COMMON_UI } from '../../core/defs/UIEnum';
import { uiSystem } from '../../ui/BaseUISystem';
import { showToast } from '../notices';
import type { MatchInfo } from '../records/MatchInfo';
import { gameSystemMgr } from './GameSystemManager';

/**
 * Another match calls while the player sits at a table. Until he has left that, the call is no table start: every
 * record goes on to tell of the table on screen.
 */
class MatchCall {
  /** Leads to the match that calls; null while none does. */
  private follow: (() => void) | null = null;
  /** The server has said on this line where the player sits. What else it names is a call. */
  private isSeatNamed = false;

  subscribe(): void {
    msgCenter.on(EventId.START_CLIENT_ACK, this, this.onTableStart);
    msgCenter.on(EventId.NET_STATE_CHANGE, this, this.onNetState);
  }

  /** The player decides, unless his table has ended while he was away. Without `follow` he can't get there. */
  come(matchInfo: MatchInfo, follow: (() => void) | null): void {
    if (follow) this.follow = follow;
    if (!this.isSeatNamed) this.leaveTable();
    else if (follow) uiSystem.openUI(YUX_COMMON_UI.UI_SwitchMatch, { data: { type: 2, matchInfo } });
  }

  end(): void {
    this.follow = null;
  }

  /** For the match that calls, or else for the lobby, where the player reads why. */
  leaveTable(isSending = false, reason = '牌局已结束，返回大厅'): void {
    const goOn = this.follow ?? (() => showToast(reason));
    const system = gameSystemMgr.curGameSystem;
    if (system) system.exitToHallFromGame(false, goOn, isSending);
    else goOn();
  }

  private onTableStart(): void {
    this.isSeatNamed = true;
  }

  private onNetState({ param }: NetStateChange): void {
    if (param !== WssState.OPEN) this.isSeatNamed = false;
  }
}

export const matchCall = new MatchCall();
