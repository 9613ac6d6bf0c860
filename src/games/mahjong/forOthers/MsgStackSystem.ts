/*
 * Sets a flag when the game is hidden while the current system has game data, and clears it when
 * the game is shown again.
 */
import { events } from '../../../engine/events';
import { BaseSystem } from '../../../net/forOthers/BaseSystem';
import { gameSystemMgr } from '../../../net/systems/GameSystemManager';

/** Remembers that the player is away from a table. */
export class MsgStackSystem extends BaseSystem {
  _isMsgStack = false;

  override init(): void {
    this.onMsgStack();
  }

  onMsgStack(): void {
    // Once set, the flag survives further "hide" events.
    events.on('hide', () => (this._isMsgStack ||= this._isNeedRecord()), this);
    events.on('show', () => (this._isMsgStack = false), this);
  }

  _isNeedRecord(): boolean {
    return Boolean(gameSystemMgr.curGameSystem?.gameData);
  }
}
