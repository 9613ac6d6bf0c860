import { msgCenter } from '../../core/bus/MsgCenter';
import { EventId } from '../../core/defs/EventDef';
import { YUX_COMMON_UI } from '../../core/defs/UIEnum';
import { uiSystem } from '../../ui/BaseUISystem';
import { showToast } from '../notices';
import type { GameData } from '../records/GameData';
import type { MatchInfo } from '../records/MatchInfo';
import { gameSystemMgr } from './GameSystemManager';
import { onLineLost } from './onLineLost';

/**
 * Another match calls while the player sits at a table. Until he has left that, the call is no table start: every
 * record goes on to tell of the table on screen.
 */
class MatchCall {
  /** What leads on from a table to the match that calls; it goes with the table. */
  private readonly ways = new WeakMap<GameData, () => void>();
  /** The server has said on this line where the player sits. What else it names is a call. */
  private isSeatNamed = false;

  subscribe(): void {
    msgCenter.on(EventId.START_CLIENT_ACK, this, () => {
      this.isSeatNamed = true;
    });
    onLineLost(this, () => {
      this.isSeatNamed = false;
    });
  }

  /** The player decides, unless his table has ended while he was away. Without `follow` he can't get there. */
  come(matchInfo: MatchInfo, follow: (() => void) | null): void {
    const { table } = this;
    if (table && follow) this.ways.set(table, follow);
    if (!this.isSeatNamed) this.leaveTable();
    else if (follow) uiSystem.openUI(YUX_COMMON_UI.UI_SwitchMatch, { data: { type: 2, matchInfo } });
  }

  /** The player stays. */
  refuse(): void {
    if (this.table) this.ways.delete(this.table);
  }

  /** For the match that calls, or else for the lobby, where the player reads why. */
  leaveTable(isSending = false, reason = '牌局已结束，返回大厅'): void {
    const goOn = (this.table && this.ways.get(this.table)) ?? (() => showToast(reason));
    const system = gameSystemMgr.curGameSystem;
    if (system) system.exitToHallFromGame(false, goOn, isSending);
    else goOn();
  }

  private get table(): GameData | null | undefined {
    return gameSystemMgr.curGameSystem?.gameData;
  }
}

export const matchCall = new MatchCall();
