import { msgCenter } from '../../core/bus/MsgCenter';
import { EventId } from '../../core/defs/EventDef';
import { MatchType } from '../../core/defs/GameDef';
import { MahjongEventDef } from '../../core/defs/MahjongEventDef';
import { sameId } from '../../core/utils/sameId';
import { assign } from '../../engine/assign';
import { engine } from '../../engine/engine';
import { sceneManager } from '../../ui/SceneManager';
import type { RecvMessage } from '../connection/envelope';
import { GameState, TableState } from '../records/GameData';
import { MatchInfo, type MatchStart } from '../records/MatchInfo';
import type { StageInfo } from '../records/stage';
import { userMatch } from '../records/UserMatch';
import type { Reply } from '../replies/Schema';
import { gameSystem } from './GameSystem';
import { gameSystemMgr } from './GameSystemManager';
import { enterStartedMatch } from './gameEntry';
import { showZuzhuoView } from './tableOverlays';
import { otherMatch } from './way/otherMatch';
import { way } from './way/way';

type StartClientAck = Reply<'cproto.StartClientAck'>;

/** The server names the table that the player belongs to: a new one, or after a reconnection the old one. */
export function onTableStart(message: RecvMessage<'cproto.StartClientAck'>): void {
  const { ack } = message.data;
  const start = readStart(ack);
  const named = assign(new MatchInfo(), start);
  if (way.isLeaving(named)) return;
  if (isElsewhere(named)) {
    otherMatch.callAway(named, isOffered(named) ? message : null);
    return;
  }
  if (named.matchType === MatchType.UNKNOWN) {
    engine.console.warn('onTableStart', 'no such match type', ack.match_type);
    return;
  }
  const match = userMatch.lead(start);
  if (hasStage(ack.stage_info)) userMatch.applyStartStageInfo(ack.stage_info);
  const table = gameSystemMgr.curGameSystem?.gameData;
  // Once he has asked how his hand went, the line may break again before he hears it.
  const hasYetToHear = table?.state === TableState.Result && !table.isNormalState;
  const hasMissedEnd = match.isBetweenHands && (table?.gameState === GameState.InGame || hasYetToHear);
  if (hasMissedEnd) table?.enter(TableState.Result);
  msgCenter.notify(EventId.START_CLIENT_ACK);
  lead(match, hasMissedEnd);
}

function readStart(ack: StartClientAck): MatchStart {
  return {
    matchId: ack.match_id,
    server_id: ack.server_id,
    tableid: ack.table_id,
    productId: ack.table_id,
    gameTypeString: ack.game_type,
    matchTypeString: ack.match_type,
    activityId: ack.activity_id,
    scoreBase: Number(ack.score_base) || 0,
    tax: ack.tax,
  };
}

/** The player sits at a table of another match, and isn't on his way to a friend room that he has asked for. */
function isElsewhere(match: MatchInfo): boolean {
  const table = gameSystemMgr.curGameSystem?.gameData;
  if (!table || table.matchId === -1 || (match.isFdTableMatch() && way.isOnWay)) return false;
  if (!sceneManager.isAtTable) return false;
  return !sameId(table.matchId, match.matchId) && !sameId(table.productId, match.productId);
}

const isOffered = ({ matchType, gameType }: MatchInfo) =>
  matchType !== MatchType.UNKNOWN &&
  (gameSystemMgr.hasGameSystem(gameType) || gameSystemMgr.hasGameFlag(gameType));

const hasStage = ({ player_count, rank, rounds }: StageInfo) =>
  player_count > 0 || rank > 0 || rounds.length > 0;

/** Where the start leads, by what is on screen. */
function lead(match: MatchInfo, hasMissedEnd: boolean): void {
  const table = gameSystemMgr.curGameSystem?.gameData;
  const isAtTable = table && sceneManager.isAtTable;
  const isSameMatch = table && sameId(table.matchId, match.matchId);

  if (table && match.isFdTableMatch() && !isSameMatch) table.resetRound(); // then as with any other start
  const isContinuing = way.isStaying && match.isZyzMatch();
  const { isBetweenHands } = match;
  if (isBetweenHands && way.isStayLost) {
    gameSystem.reqContinueGame(match.matchId, match.server_id);
    return;
  }
  // Back on the line. The table knows how his hand goes on, or has ended without him, and how his room has ended.
  const awaitsResult = hasMissedEnd || (table?.state === TableState.Final && userMatch.isSeated);
  // At a coin table he knows how his hand has ended, and it may say nothing more: his result stays.
  const isLastTable =
    match.isZyzMatch() && table?.state === TableState.Result && sameId(table.productId, match.tableid);
  const isResting = isLastTable && !way.isOnWay && (!isContinuing || way.isStayLost);
  const isInHand = (awaitsResult || table?.gameState === GameState.InGame) && !isContinuing;
  if (isAtTable && (isResting || isInHand)) {
    gameSystem.reqEnterMatch();
    return;
  }
  // Between two hands or after the last one: the table has heard of it, and shows his result.
  const isAtOutcome = table?.isMatchOver && userMatch.isSeated;
  if (isAtTable && (isAtOutcome || (isSameMatch && isBetweenHands && !isContinuing))) return;
  if (isContinuing) {
    gameSystem.clearContinueGameFlow();
    showZuzhuoView();
    msgCenter.notify(MahjongEventDef.CUSTOM_MATCH_CLEAR);
  }
  if (!isOffered(match)) {
    way.end();
    return;
  }
  match._showZuZhuoFirst ||= isContinuing;
  match._skipEnterReq = isBetweenHands && !isContinuing;
  enterStartedMatch();
}
