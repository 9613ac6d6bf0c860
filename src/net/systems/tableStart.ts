import { msgCenter } from '../../core/bus/MsgCenter';
import { EventId } from '../../core/defs/EventDef';
import { MatchType } from '../../core/defs/GameDef';
import { MahjongEventDef } from '../../core/defs/MahjongEventDef';
import { sameId } from '../../core/utils/sameId';
import { assign } from '../../engine/assign';
import { engine } from '../../engine/engine';
import { sceneManager } from '../../ui/SceneManager';
import type { RecvMessage } from '../connection/envelope';
import { showToast } from '../notices';
import { type GameData, TableState } from '../records/GameData';
import { MatchInfo, type MatchStart } from '../records/MatchInfo';
import type { StageInfo } from '../records/stage';
import { userMatch } from '../records/UserMatch';
import type { Reply } from '../replies/Schema';
import { gameSystem } from './GameSystem';
import { gameSystemMgr } from './GameSystemManager';
import { enterStartedMatch } from './gameEntry';
import { showZuzhuoView } from './tableOverlays';
import { tableOnScreen } from './way/leaveTable';
import { otherMatch } from './way/otherMatch';
import { ownSeat } from './way/ownSeat';
import { signUps } from './way/signUps';
import { Phase, way } from './way/way';

type StartClientAck = Reply<'cproto.StartClientAck'>;

/** The server names the table that the player belongs to: a new one, or after a reconnection the old one. */
export function onTableStart(message: RecvMessage<'cproto.StartClientAck'>): void {
  const { ack } = message.data;
  const start = readStart(ack);
  const named = assign(new MatchInfo(), start);
  const hasLeft = ownSeat.isLeaving(named);
  if (isElsewhere(named)) {
    otherMatch.callAway(named, isOffered(named) ? message : null);
    return;
  }
  if (named.matchType === MatchType.UNKNOWN) {
    engine.console.warn('onTableStart', 'no such match type', ack.match_type);
    return;
  }
  const isNew = signUps.isAwaited(named) || !sameId(named.matchId, userMatch.current?.matchId);
  // Opponents for another match are sought: he goes on to the table that loads.
  if (isNew && named.isBetweenHands && way.phase === Phase.Loading) return;
  const formerServer = userMatch.current?.server_id;
  const match = userMatch.lead(start, isNew);
  if (hasStage(ack.stage_info)) userMatch.applyStartStageInfo(ack.stage_info);
  // His table may go on at another server, which doesn't know him yet.
  if (hasLeft || (playsAt(match) && match.server_id === formerServer)) return;
  const table = gameSystemMgr.curGameSystem?.gameData;
  if (match.isBetweenHands) table?.missEnd();
  msgCenter.notify(EventId.START_CLIENT_ACK);
  // A friend room that he has asked for at another table: then as with any other start.
  if (!sameId(table?.matchId, match.matchId)) table?.resetRound();
  leads[meaningOf(match, isNew)](match);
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
  const { matchId = -1 } = gameSystemMgr.curGameSystem?.gameData ?? {};
  const isAwaited = match.isFdTableMatch() && way.isOnWay;
  return sceneManager.isAtTable && matchId !== -1 && !isAwaited && !sameId(matchId, match.matchId);
}

/** He has missed nothing there since his line is open: to be let in once more would only cost him his turn. */
const playsAt = ({ tableid }: MatchInfo) => way.isAt(Phase.There) && userMatch.isPlaying && tableid !== 0;

const isOffered = ({ matchType, gameType }: MatchInfo) =>
  matchType !== MatchType.UNKNOWN &&
  (gameSystemMgr.hasGameSystem(gameType) || gameSystemMgr.hasGameFlag(gameType));

const hasStage = ({ player_count, rank, rounds }: StageInfo) =>
  Math.max(player_count, rank, rounds.length) > 0;

/** What a start may mean, and what is done then. */
const leads = {
  notOffered: () => way.end(),
  /** One that he doesn't see yet. Between two hands of a coin table he first says whether he stays. */
  newTable(match) {
    match._skipEnterReq = match.isBetweenHands && match.isZyzMatch();
    enterStartedMatch();
  },
  /** He stays at a coin table: this is the next one, or the word that it's sought. */
  nextTable(match) {
    showZuzhuoView();
    msgCenter.notify(MahjongEventDef.CUSTOM_MATCH_CLEAR);
    match._showZuZhuoFirst = true;
    enterStartedMatch();
  },
  /** He has said that he stays, on a line that broke before the answer. */
  lostStay: ({ matchId, server_id }) => gameSystem.reqContinueGame(matchId, server_id),
  /** The same, and his last table is named: he may have to say so again, or has his next hand there. */
  doubtfulStay() {
    showToast('续局请求可能没有送达，请重试');
    gameSystem.reqEnterMatch();
  },
  /** His own, which knows how his hand goes on, or has ended without him. */
  sameTable: () => gameSystem.reqEnterMatch(),
  /** The last one there, of which he may have yet to hear how it has ended. */
  handOver() {
    if (!gameSystemMgr.curGameSystem?.gameData?.isNormalState) gameSystem.reqEnterMatch();
  },
  /** He waits for opponents as before, or looks at an outcome that leads him on. */
  nothingNew() {},
} satisfies Record<string, (match: MatchInfo) => void>;

type Meaning = keyof typeof leads;
/** Of a start that names no table, the one where he sits, or another. */
type Meanings = readonly [none: Meaning, same: Meaning, other: Meaning];

/** Where no hand goes on. Between two hands of a coin table he first says whether he stays. */
const elsewhere: Meanings = ['newTable', 'newTable', 'newTable'];
/** What he has asked for has no table yet, or that is loading. */
const onWay: Meanings = ['nothingNew', 'newTable', 'newTable'];
const staying: Meanings = ['nextTable', 'nextTable', 'nextTable'];

/** While he waits for a coin table, and where the line has broken meanwhile. */
const whileWaiting: Partial<Record<Phase, readonly [Meanings, inDoubt?: Meanings]>> = {
  [Phase.Loading]: [onWay],
  [Phase.Staying]: [staying, ['lostStay', 'doubtfulStay', 'nextTable']],
  [Phase.Searching]: [staying, ['nothingNew', 'nextTable', 'nextTable']],
};

/** At his table, by how far it is. */
const atTable: Readonly<Record<TableState, Meanings>> = {
  [TableState.Unknown]: ['sameTable', 'newTable', 'newTable'],
  [TableState.Waiting]: ['sameTable', 'sameTable', 'sameTable'],
  [TableState.Playing]: ['sameTable', 'sameTable', 'sameTable'],
  [TableState.Result]: ['handOver', 'sameTable', 'newTable'],
  [TableState.Final]: ['sameTable', 'sameTable', 'newTable'],
  [TableState.Over]: ['sameTable', 'nothingNew', 'newTable'],
};

/** Until his coin table has a number. A wheel match has no place for him between two hands, unless he signs up anew. */
const staysInLobby = (match: MatchInfo) =>
  match.isBetweenHands && signUps.isSought(match) === match.isZyzMatch();

function meaningOf(match: MatchInfo, isNew: boolean): Meaning {
  if (!isOffered(match)) return 'notOffered';
  const table = tableOnScreen();
  const isSame = !isNew && (userMatch.isSeated || sameId(table?.productId, match.tableid));
  const [none, same, other] = meaningsFor(match, table);
  // Some servers say every few seconds that they seek opponents. The table has been cleared for the next hand.
  const isSaidAgain = way.phase === Phase.Searching && table?.state === TableState.Unknown;
  if (match.isBetweenHands) return isSaidAgain ? 'nothingNew' : none;
  return isSame ? same : other;
}

function meaningsFor(match: MatchInfo, table: GameData | null): Meanings {
  const meanings = match.isHandByHand && whileWaiting[way.phase]?.[Number(way.isInDoubt)];
  if (meanings) return meanings;
  if (!table) return staysInLobby(match) ? onWay : elsewhere;
  // The next hand of a room or a round has a table of its own, whatever its number.
  const isNextHand = table.state === TableState.Result && !match.isHandByHand;
  return isNextHand ? elsewhere : atTable[table.state];
}
