import { isPlainObject } from 'es-toolkit';
import { EventId } from '../../core/defs/EventDef';
import { timer } from '../../core/Timer';
import { Base642Json } from '../../core/utils/StringUtil';
import { sameId } from '../../core/utils/sameId';
import { engine } from '../../engine/engine';
import type { AckEnvelope } from '../connection/envelope';
import { msgQueue } from '../queue/MsgQueue';
import { type EmoteCosts, type EmotePrices, type GameData, TableState } from '../records/GameData';
import type { MatchInfo } from '../records/MatchInfo';
import { userinfo } from '../records/UserInfo';
import { userMatch } from '../records/UserMatch';
import { MOST_SEATS } from '../replies/notation';
import type { Reply } from '../replies/Schema';
import { gameSystemMgr } from './GameSystemManager';
import { type ReplyTable, tellViews, unheard, whole } from './replyTable';
import { hideZuzhuoView } from './tableOverlays';
import { leaveTable } from './way/leaveTable';
import { Phase, way } from './way/way';

/** Who comes back is let in by then, and has heard who plays there: how a room has ended names nobody. */
const ENTRY_MS = 1000;

/** Messages about the table that the player sits at; dropped when there is none. */
export const tableReplies = {
  'cproto.EnterGameAck': (ack, { data }, table) => {
    enterTable(ack, table);
    tellViews(EventId.ENTER_MATCH_ACK, data);
    return unheard;
  },
  'cproto.TablePlayerAck': (ack, message, table) => {
    const player = table.setPlayerInfo(ack);
    if (player && sameId(ack.uid, userinfo.userId)) {
      table.selfSeat = ack.seat;
      sitDown(); // The answer to the request for the seat may have been lost.
    }
    updateReady(table);
    return message;
  },
  'cproto.GameExitAck': ({ uid }, message, table) => {
    if (!sameId(uid, userinfo.userId)) return message;
    if (table.isMatchOver) return unheard; // he looks at the outcome
    // Without his own wish he reads that he is out.
    if (userMatch.isFdTable && way.phase !== Phase.AskingRoom)
      leaveTable(table.hasBegun ? undefined : '您已被移出房间');
    else gameSystemMgr.curGameSystem?.exitToHallFromGame(userMatch.isFdTable, undefined, false);
    return unheard;
  },
  'cproto.GameReadyAck': ({ seat, ready }, message, table) => {
    const player = table.roomData?.getPlayerInfo(table.getPlayerInfo(seat)?.userId);
    if (player) player.ready = ready;
    return message;
  },
  'cproto.GameDissolveAck': (vote, _message, table) => {
    table.setDissolveInfo(vote);
    return vote;
  },
  'cproto.GameDissolveResultAck': ({ dissovle }, _message, table) => {
    table.clearDissolve();
    // Before the first hand there is no result to wait for: everybody just leaves.
    if (dissovle && table.hasBegun) table.enter(TableState.Final);
    return dissovle;
  },
  'cproto.GameBeginAck': ({ cur_game_count }, { data }, table) => {
    beginGame(cur_game_count, table);
    tellViews('cproto.GameBeginAck', data);
    tellViews(EventId.BEGIN_HAND_ACK);
    hideZuzhuoView();
    return unheard;
  },
  'cproto.GameOverAck': (_ack, { data }, table) => {
    endGame(table, data);
    return unheard;
  },
  'cproto.EmoteAck': whole,
  'cproto.HisBeginAck': (_ack, _message, table) => {
    table.isInHistory = true;
    table.isNormalState = true;
    table.resetRound();
    hideZuzhuoView();
    tellViews('cproto.HisBeginAck');
    tellViews(EventId.HISTORY_BEGIN_ACK);
    return unheard;
  },
  'cproto.HisEndAck': (_ack, _message, table) => {
    table.isInHistory = false;
    if (table.state === TableState.Unknown) table.enter(TableState.Waiting);
    tellViews('cproto.HisEndAck');
    tellViews(EventId.HISTORY_END_ACK);
    if (table.isResultDataStage()) endGame(table);
    return unheard;
  },
  'cproto.FDResultAck': (_ack, message, table) => {
    if (way.keepEarly(message)) return unheard; // only the table's view can show it
    const isEarly = !table.isNormalState && way.waited < ENTRY_MS;
    table.enter(TableState.Over); // that the server lets him go next leads him nowhere
    if (isEarly) timer.once(ENTRY_MS, msgQueue, msgQueue.pushMsg, [message]);
    return isEarly ? unheard : message;
  },
  'cproto.BonusRewardAck': (reward, message, table) => {
    table.bonusRewards = reward;
    return message;
  },
} satisfies ReplyTable<[table: GameData]>;

function sitDown(): MatchInfo | null {
  userMatch.isSeated = userMatch.current !== null;
  return userMatch.current;
}

function enterTable(ack: Reply<'cproto.EnterGameAck'>, table: GameData): void {
  table.isInHistory = false;
  // Some servers replay the hand first. A result stays until the next one begins.
  if (!table.isNormalState && table.state < TableState.Result) table.enter(TableState.Waiting);
  table.enteredAt = timer.now;
  const match = sitDown();
  if (match) {
    match.gameCount = ack.game_count;
    match.playerCount = readSeats(ack.player_count);
    match.property = ack.property;
    match.creator = ack.creator;
    match.desn = ack.desn;
    match.fdproperty = ack.fdproperty;
  }
  countGame(ack.cur_game_count, table);
  table.emotionCostInfo = readEmoteCosts(ack.emote_conf);
}

/** 0 leaves it to the game. */
function readSeats(count: number): number {
  if (count <= MOST_SEATS) return count;
  engine.console.warn('enterTable', 'so many players fit at no table:', count);
  return 0;
}

const pricesOf = (prices?: EmotePrices): EmotePrices => (isPlainObject(prices) ? prices : {});

function readEmoteCosts(config: string): EmoteCosts {
  const costs = config ? (Base642Json(config) as Partial<EmoteCosts> | null) : null;
  const self = pricesOf(costs?.self);
  const other = pricesOf(costs?.other);
  const flat = { ...self, ...other };
  return { enabled: Object.keys(flat).length > 0, self, other, flat };
}

function beginGame(count: number, table: GameData): void {
  sitDown();
  countGame(count, table);
  table.begin('match');
  updateReady(table);
}

/** Without a message when a replay has ended at the result. */
function endGame(table: GameData, data?: AckEnvelope<Reply<'cproto.GameOverAck'>>): void {
  table.enter(TableState.Result);
  if (data) takeReady(data.ack.ready, table);
  tellViews('cproto.GameOverAck', data);
  tellViews(EventId.HAND_OVER_ACK);
}

/** Not at the end of a game: there a server may count the next one already. */
function countGame(count: number, { roomData }: GameData): void {
  if (userMatch.current) userMatch.current.curGameCount = count;
  if (roomData) roomData.curGameCount = count;
}

/** Nobody is ready while a game is on. */
function updateReady({ roomData: room }: GameData): void {
  const isPlaying = userMatch.isPlaying;
  for (const { uid, ready } of room?.sitPlayerList ?? []) room?.setPlayerReady(uid, ready && !isPlaying);
}

/** By seat; who isn't listed isn't ready. */
function takeReady(isReady: boolean[], { roomData: room }: GameData): void {
  for (const { uid } of room?.sitPlayerList ?? []) {
    const player = room?.getPlayerInfo(uid);
    if (player) room?.setPlayerReady(uid, isReady[player.seat] ?? false);
  }
}
