import { msgCenter } from '../../core/bus/MsgCenter';
import { EventId } from '../../core/defs/EventDef';
import { MatchType } from '../../core/defs/GameDef';
import { MahjongEventDef } from '../../core/defs/MahjongEventDef';
import { YUX_COMMON_UI } from '../../core/defs/UIEnum';
import { sameId } from '../../core/utils/sameId';
import { engine } from '../../engine/engine';
import { uiSystem } from '../../ui/BaseUISystem';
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
import { showZuzhuoView } from './tableOverlays';

type StartClientAck = Reply<'cproto.StartClientAck'>;

/** The server names the table that the player belongs to: a new one, or after a reconnection the old one. */
export function onTableStart({ data: { ack } }: RecvMessage<'cproto.StartClientAck'>): void {
  const match = readMatch(ack);
  if (match.matchType === MatchType.UNKNOWN) {
    engine.console.warn('onTableStart', 'no such match type', ack.match_type);
    return;
  }
  // Asked for by a start whose scene has not opened yet.
  match._showZuZhuoFirst = userMatch.startMatchinfo?._showZuZhuoFirst ?? false;
  userMatch.startMatchinfo = match;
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
  const base = String(score_base).trim();
  if (base && !Number.isNaN(Number(base))) match.scoreBase = Number(base);
  match.tax = String(tax);
}

const hasStage = ({ player_count, rank, rounds }: StageInfo) =>
  Number(player_count) > 0 || Number(rank) > 0 || rounds.length > 0;

/** Where the start leads, by what is on screen. */
function lead(match: MatchInfo, isResultShown: boolean): void {
  const table = gameSystemMgr.curGameSystem?.gameData;
  const isAtTable = table && sceneManager.getCurSceneData()?.isGameScene;
  const isSameMatch = table && sameId(table.matchId, match.matchId);

  const isOtherTable = isAtTable && !isSameMatch && !sameId(table.productId, match.productId);
  if (isOtherTable && table.matchId !== -1 && !match.isFdTableMatch()) {
    uiSystem.openUI(YUX_COMMON_UI.UI_SwitchMatch, { data: { type: 2, matchInfo: match } });
    return;
  }
  if (table && match.isFdTableMatch()) {
    // Another room, or the next round of this one. Then as with any other start.
    if (!isSameMatch) table.resetGame();
    table.gameStart = false;
    match.isPlaying = false;
    if (userMatch.matchinfo) userMatch.matchinfo.isPlaying = false;
  }
  if (isAtTable && table.gameState === GameState.InGame) {
    gameSystem.reqEnterMatch();
    return;
  }
  const isContinuing = gameSystem.isContinueGameFlow && match.isZyzMatch();
  const isBetweenHands = match.isZyzMatch() && Number(match.tableid) === 0;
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
  const { gameType } = match;
  if (!gameSystemMgr.hasGameSystem(gameType) && !gameSystemMgr.hasGameFlag(gameType)) return;
  if (isContinuing) match._showZuZhuoFirst = true;
  else if (isBetweenHands) match._skipEnterReq = true;
  enterStartedMatch();
}
