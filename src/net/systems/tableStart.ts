import { msgCenter } from '../../core/bus/MsgCenter';
import { EventId } from '../../core/defs/EventDef';
import { MatchType } from '../../core/defs/GameDef';
import { MahjongEventDef } from '../../core/defs/MahjongEventDef';
import { sameId } from '../../core/utils/sameId';
import { engine } from '../../engine/engine';
import { sceneManager } from '../../ui/SceneManager';
import { uiManager } from '../../ui/UIManagerEx';
import type { RecvMessage } from '../connection/envelope';
import { GameState } from '../records/GameData';
import { MatchInfo } from '../records/MatchInfo';
import type { StageInfo } from '../records/stage';
import { userMatch } from '../records/UserMatch';
import type { Reply } from '../replies/Schema';
import { gameSystem } from './GameSystem';
import { gameSystemMgr } from './GameSystemManager';
import { enterStartedMatch } from './gameEntry';
import { matchCall } from './matchCall';
import { showZuzhuoView } from './tableOverlays';
import { wayToTable } from './wayToTable';

type StartClientAck = Reply<'cproto.StartClientAck'>;

/** The server names the table that the player belongs to: a new one, or after a reconnection the old one. */
export function onTableStart(message: RecvMessage<'cproto.StartClientAck'>): void {
  const { ack } = message.data;
  const match = readMatch(ack);
  if (isElsewhere(match)) {
    matchCall.come(match, isOffered(match) ? () => onTableStart(message) : null);
    return;
  }
  if (match.matchType === MatchType.UNKNOWN) {
    engine.console.warn('onTableStart', 'no such match type', ack.match_type);
    return;
  }
  // Asked for by a start whose scene has not opened yet.
  match._showZuZhuoFirst = userMatch.startMatchinfo?._showZuZhuoFirst ?? false;
  userMatch.lead(match);
  if (hasStage(ack.stage_info)) userMatch.applyStartStageInfo(ack.stage_info);
  // Before the table hears of it, and shows a result without scores.
  const isResultShown = uiManager.hasInView('landResult.prefab');
  msgCenter.notify(EventId.START_CLIENT_ACK);
  lead(match, isResultShown);
}

function readMatch(ack: StartClientAck): MatchInfo {
  const match = new MatchInfo();
  match.matchId = ack.match_id;
  match.server_id = ack.server_id;
  match.tableid = ack.table_id;
  match.productId = ack.table_id;
  match.gameTypeString = ack.game_type;
  match.matchTypeString = ack.match_type;
  match.activityId = ack.activity_id;
  applyStartClientEconomy(match, ack);
  const { matchinfo } = userMatch;
  if (matchinfo && sameId(matchinfo.matchId, match.matchId)) applyStartClientEconomy(matchinfo, ack);
  return match;
}

function applyStartClientEconomy(match: MatchInfo, { score_base, tax }: StartClientAck): void {
  const base = score_base.trim();
  if (base && !Number.isNaN(Number(base))) match.scoreBase = Number(base);
  match.tax = tax;
}

/** The player sits at a table of another match, and isn't on his way to a friend room that he has asked for. */
function isElsewhere(match: MatchInfo): boolean {
  const table = gameSystemMgr.curGameSystem?.gameData;
  if (!table || table.matchId === -1 || (match.isFdTableMatch() && wayToTable.isOn)) return false;
  if (!sceneManager.getCurSceneData()?.isGameScene) return false;
  return !sameId(table.matchId, match.matchId) && !sameId(table.productId, match.productId);
}

const isOffered = ({ matchType, gameType }: MatchInfo) =>
  matchType !== MatchType.UNKNOWN &&
  (gameSystemMgr.hasGameSystem(gameType) || gameSystemMgr.hasGameFlag(gameType));

const hasStage = ({ player_count, rank, rounds }: StageInfo) =>
  player_count > 0 || rank > 0 || rounds.length > 0;

/** Where the start leads, by what is on screen. */
function lead(match: MatchInfo, isResultShown: boolean): void {
  const table = gameSystemMgr.curGameSystem?.gameData;
  const isAtTable = table && sceneManager.getCurSceneData()?.isGameScene;
  const isSameMatch = table && sameId(table.matchId, match.matchId);

  if (table && match.isFdTableMatch()) {
    // Another room, or the next round of this one. Then as with any other start.
    if (!isSameMatch) table.resetGame();
    table.gameStart = false;
    userMatch.isPlaying = false;
  }
  if (isAtTable && table.gameState === GameState.InGame) {
    gameSystem.reqEnterMatch();
    return;
  }
  const isContinuing = gameSystem.isContinueGameFlow && match.isZyzMatch();
  const isBetweenHands = match.isZyzMatch() && match.tableid === 0;
  // The line was lost while the player looked at his result, which nobody could tell him again.
  if (isBetweenHands && !isContinuing && isSameMatch && isResultShown) return;
  if (isBetweenHands && gameSystem.isContinueLost) {
    gameSystem.reqContinueGame(match.matchId, match.server_id);
    return;
  }
  if (isContinuing) {
    gameSystem.clearContinueGameFlow();
    showZuzhuoView();
    msgCenter.notify(MahjongEventDef.CUSTOM_MATCH_CLEAR);
  }
  if (!isOffered(match)) return;
  if (isContinuing) match._showZuZhuoFirst = true;
  else if (isBetweenHands) match._skipEnterReq = true;
  enterStartedMatch();
}
