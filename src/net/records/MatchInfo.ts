import { type GameType, GameUtil, MatchType, tournamentTypes } from '../../core/defs/GameDef';
import { type Id, sameId } from '../../core/utils/sameId';
import type { TableIds } from '../connection/envelope';
import { gameSystemMgr } from '../systems/GameSystemManager';
import { TableState } from './GameData';

/** One match, as the table start names it and the answer to entering completes it. */
export class MatchInfo {
  matchId: Id = 0;
  server_id = '';
  /** 0 while the player has no table: he waits, or is between two rounds. */
  tableid: Id = 0;
  /** A table start carries none, so the table's id stands here. */
  productId: Id = 0;
  /** The game's word: "ddz". */
  gameTypeString = '';
  /** The match type's word: "island". */
  matchTypeString = '';
  activityId = '';
  scoreBase = 0;
  /** The service fee as it is shown. */
  tax = '';
  tounrneyId = -1;
  matchName = '';

  /** Friend rooms: how many games, and which one is on. */
  gameCount = 0;
  curGameCount = 0;
  /** One has come to its end. The table's own record begins anew when the player comes back. */
  hasEndedGame = false;
  playerCount = 0;
  /** The game's rules: numbers between commas, by the game's own table. */
  property = '';
  /** User id of who made the room. */
  creator = '';
  desn = '';
  /** Friend rooms: the values of the rules by key. */
  fdproperty: Record<string, number> = {};

  /** For the game's scene, which clears them: show the wait for a table first; don't ask to enter. */
  _showZuZhuoFirst = false;
  _skipEnterReq = false;

  /** A hand is being played at its table. */
  get isPlaying(): boolean {
    return gameSystemMgr.curGameSystem?.gameData?.state === TableState.Playing;
  }

  get gameType(): GameType {
    return GameUtil.GameTypeString2Type(this.gameTypeString);
  }

  get matchType(): MatchType {
    return GameUtil.MathTypeString2Type(this.matchTypeString);
  }

  /** What a request about the match carries beside it. */
  get ids(): TableIds {
    return { matchid: this.matchId, serverid: this.server_id };
  }

  /** What a request at the table carries beside it. */
  get tableIds(): TableIds {
    return { ...this.ids, tableid: this.tableid };
  }

  /** The server names the same table again, or none in its place. */
  isNamedBy({ matchId, tableid }: MatchStart): boolean {
    return sameId(this.matchId, matchId) && (!tableid || sameId(this.tableid, tableid));
  }

  /** Each hand stands alone: after it the player himself says whether he plays another one. */
  get isHandByHand(): boolean {
    return this.isZyzMatch() || this.isWheelMatch();
  }

  /** One is over, or the server looks for the next table. */
  get isBetweenHands(): boolean {
    return this.isHandByHand && this.tableid === 0;
  }

  isFdTableMatch(): boolean {
    return this.matchType === MatchType.FDTABLE;
  }

  isZyzMatch(): boolean {
    return this.matchType === MatchType.ISLAND;
  }

  /** It's a tournament. In any other match the player himself decides about the next hand. */
  hasStages(): boolean {
    return tournamentTypes.includes(this.matchType);
  }

  isWheelMatch(): boolean {
    return this.matchType === MatchType.WHEEL;
  }
}

/** What a table start says of a match. */
export type MatchStart = Pick<
  MatchInfo,
  | 'matchId'
  | 'server_id'
  | 'tableid'
  | 'productId'
  | 'gameTypeString'
  | 'matchTypeString'
  | 'activityId'
  | 'scoreBase'
  | 'tax'
>;
