import { EventId } from '../../core/defs/EventDef';
import { sceneManager } from '../../ui/SceneManager';
import { showToast } from '../notices';
import { type GameData, TableState } from '../records/GameData';
import { userMatch } from '../records/UserMatch';
import type { Reply } from '../replies/Schema';
import { gameSystemMgr } from './GameSystemManager';
import { type ReplyTable, tellViews, unheard, whole } from './replyTable';
import { otherMatch } from './way/otherMatch';
import { Phase, way } from './way/way';

/** Who has stayed at his table when a tournament called still hears how it goes without him: his own may be over. */
function isElsewhere(): boolean {
  const { isMatchOver = false } = gameSystemMgr.curGameSystem?.gameData ?? {};
  const isOver = isMatchOver && otherMatch.isCalling;
  return !way.isFree && (userMatch.isHandByHand || userMatch.isFdTable || isOver);
}

const ofOwnTable = <Ack>(ack: Ack) => (isElsewhere() ? unheard : ack);

/** Messages about what lies between the hands: rests, rounds and stages. They count wherever the player is. */
export const progressReplies = {
  'cproto.ContinueAck': (_ack, { data }) => {
    tellViews(EventId.CONTINUE_ACK, data);
    return unheard;
  },
  // The game shows its own result on the table; the lobby has a window for it.
  'cproto.RestAck': (_ack, { data }) => {
    if (!sceneManager.isAtTable) return data;
    if (way.doubts(Phase.Searching)) way.enter(Phase.There); // the server doesn't look for opponents
    // Who has said that he stays may be at his next table already.
    if (userMatch.isSeated && !way.isStaying) tellViews(EventId.REST_ACK, data);
    return unheard;
  },
  'cproto.ExitMatchAck': (_ack, message) => {
    const table = gameSystemMgr.curGameSystem?.gameData;
    // Late, from the table before: this one stays.
    return table && [0, table.exitRequest].includes(message.id) ? message : unheard;
  },
  'cproto.MatchBanruptAck': (_ack, message) => message,
  'cproto.FDRoundResultAck': (result, message) => {
    const table = gameSystemMgr.curGameSystem?.gameData;
    if (table) endRound(result, table);
    return message;
  },
  'cproto.StageResultAck': (result) => {
    if (isElsewhere()) return unheard;
    userMatch.applyStageResultAck(result);
    return result;
  },
  'cproto.StageProgressAck': ofOwnTable,
  // Played to its end while the player was away, a tournament has no table that could tell him.
  'cproto.StageOverAck': (result, message) => {
    if (isElsewhere()) {
      otherMatch.forget();
      showToast(`${result.name || '比赛'}已结束${result.rank ? `，您获得第${result.rank}名` : ''}`);
      return unheard;
    }
    way.stopLoading(); // the lobby shows him how he stood
    const table = gameSystemMgr.curGameSystem?.gameData;
    table?.enter(TableState.Over);
    return message;
  },
  'cproto.KnockoutCutoffAck': ofOwnTable,
  'cproto.RankListAck': whole,
  'cproto.GameSeatAck': whole,
} satisfies ReplyTable;

function endRound(result: Reply<'cproto.FDRoundResultAck'>, table: GameData): void {
  const { roomData: room } = table;
  if (!room) return;
  // Which game it was, its beginning has said: here a server may count the next one already.
  const cur_game_count = Math.min(result.cur_game_count, room.curGameCount || result.cur_game_count);
  room.syncFdRoundResult({ ...result, cur_game_count });
  if (userMatch.current) userMatch.current.curGameCount = cur_game_count;
  const isLast = room.totalGameCount > 0 && cur_game_count >= room.totalGameCount;
  // Who comes back between two hands is told the last one again, perhaps with the count of the next.
  if (isLast && table.gameStart) table.enter(TableState.Final);
}
