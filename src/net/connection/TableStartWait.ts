import { YUX_COMMON_UI } from '../../core/defs/UIEnum';
import { timer } from '../../core/Timer';
import { uiSystem } from '../../ui/BaseUISystem';
import { sceneManager } from '../../ui/SceneManager';
import type { GameData } from '../records/GameData';
import { userMatch } from '../records/UserMatch';
import { gameSystemMgr } from '../systems/GameSystemManager';
import { matchCall } from '../systems/matchCall';

const waitStartClientAckSeconds = 5;

/** Whoever misses the end of a friend room still wants to know how he stood. */
function farewell(table: GameData): string | undefined {
  const points = userMatch.current?.isFdTableMatch() && table.getSelfPlayerInfo()?.getScore();
  return points ? `牌局已结束，断线前您的总积分为${points}` : undefined;
}

/**
 * After a reconnection within a game the server names the table again, once it knows the player. Without that the table
 * is gone.
 */
export class TableStartWait {
  private hasStarted = false;
  private isWaiting = false;
  private isGivenUp = false;

  onOpen(): void {
    this.hasStarted = false;
    this.isGivenUp = false;
  }

  /** Afresh at each login, unless there is nothing to wait for. */
  onLogin(): void {
    if (this.isGivenUp || this.hasStarted || !sceneManager.getCurSceneData()?.isGameScene) return;
    this.isWaiting = true;
    timer.once(waitStartClientAckSeconds * 1000, this, this.giveUp);
  }

  /** The next connection begins anew. */
  onClose(): void {
    this.isWaiting = false;
    timer.clear(this, this.giveUp);
  }

  onTableStart(): void {
    this.hasStarted = true;
    if (this.isWaiting) uiSystem.closeUI(YUX_COMMON_UI.UI_ConnetWait);
    this.isWaiting = false;
    timer.clear(this, this.giveUp);
  }

  private giveUp(): void {
    uiSystem.closeUI(YUX_COMMON_UI.UI_ConnetWait);
    this.isWaiting = false;
    this.isGivenUp = true;
    const game = gameSystemMgr.curGameSystem;
    if (!game?.gameData || game.isReplay || game.gameData.isMatchOver) return;
    matchCall.leaveTable(false, farewell(game.gameData));
  }
}
