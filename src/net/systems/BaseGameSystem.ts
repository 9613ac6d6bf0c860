import type { GameType } from '../../core/defs/GameDef';
import type { YUX_COMMON_UI } from '../../core/defs/UIEnum';
import type { Id } from '../../core/utils/sameId';
import { assign } from '../../engine/assign';
import type { Body } from '../connection/envelope';
import { msgQueue } from '../queue/MsgQueue';
import type { GameData } from '../records/GameData';
import type { GamePlayer } from '../records/GamePlayer';
import type { BaseMsgController } from './BaseMsgController';
import { gameSystem } from './GameSystem';
import { ownSeat } from './way/ownSeat';
import { signUps } from './way/signUps';
import { way } from './way/way';

/** The match that a game is entered for. */
export interface MatchEntry {
  matchId: Id;
  gameType: GameType;
  tourneyId: number;
  productId: Id;
}

/**
 * The base of each game's system, which owns the record and the message controller of its table. A game makes
 * both in `enterGame` and opens its scene; `exitToHallFromGame` is the one way back to the lobby.
 */
export abstract class BaseGameSystem<
  Data extends GameData = GameData,
  Controller extends BaseMsgController = BaseMsgController,
> {
  /** Of the match being played. */
  gameData: Data | null = null;
  msgController: Controller | null = null;
  gameName = '';
  /** @others */
  startType?: number;
  /** A table that is played back stays open when the connection is lost. */
  isReplay = false;
  /** Common views that the game has one of its own for. */
  protected readonly coverCommonUI = new Map<YUX_COMMON_UI, boolean>();

  /** Puts a new record of the game's own kind into `gameData`. */
  abstract createGameData(matchId: Id, gameType: GameType): void;

  /** A record for somebody who sits down. */
  abstract createPlayerInfo(): GamePlayer | null;

  /** @others */
  getIsNeedCoverCommonUI(id: YUX_COMMON_UI): boolean | undefined {
    return this.coverCommonUI.get(id);
  }

  /** @others */
  loadGameRes(loaded?: () => void): void {
    loaded?.();
  }

  /** What has to be loaded before its table opens: without it nobody signs up. */
  tableFiles(_gameType: GameType): string[] {
    return [];
  }

  /** A game calls this first, then starts its controller and opens its scene. It may be entered twice in a row. */
  enterGame({ matchId, gameType, tourneyId, productId }: MatchEntry): void {
    this.dropController();
    this.createGameData(matchId, gameType);
    if (this.gameData) assign(this.gameData, { tourneyId, productId });
    way.hearEarly();
  }

  /** @others */
  updateMatchData(matchId: Id, tourneyId: number, productId: Id): void {
    if (this.gameData) assign(this.gameData, { tourneyId, productId, matchId });
  }

  /**
   * Leaves the table. A game clears up and opens the lobby, and unless `onlyHall` then runs `inHall`, or else opens its
   * match list. Without `isSending` the server is not told: it knows, or has ended the table itself.
   */
  exitToHallFromGame(_onlyHall = false, _inHall?: () => void, isSending = true): void {
    // A table that is silent may have dealt to him, and has him back when it answers.
    signUps.isSilent = way.isLate;
    if (!isSending && !way.isLate) signUps.takeBack();
    ownSeat.leave(isSending ? gameSystem.reqExitMatch() : 0);
  }

  /** Where a game stops what it has started. */
  ExitGame(): void {}

  /** Drops the table. A game calls its `ExitGame` first. */
  clear(): void {
    this.dropController();
    this.gameData?.resetRound();
    this.gameData = null;
    msgQueue.forceResume();
  }

  /** Gives a message of the table the form in which the game's controller and `handleMsg` expect it. */
  readMsg(ack: Body): Body {
    return ack;
  }

  /** After the controller has handled a message of the table, but for replayed ones: for the view events. */
  handleMsg(_name: string, _ack: Body): void {}

  getMahjongReq(): ReturnType<Controller['getGameReq']> | null {
    return (this.msgController?.getGameReq() ?? null) as ReturnType<Controller['getGameReq']> | null;
  }

  offLayerBeforeDrawTile(): void {}

  /** Left on the bus, the controller of an earlier table would queue each message a second time. */
  private dropController(): void {
    this.msgController?.removeEvent();
    this.msgController?.unRegisterMsgHandle();
    this.msgController = null;
  }
}
