import { groupBy, sortBy, sumBy } from 'es-toolkit';
import { GameType } from '../../../../core/defs/GameDef';
import { type Id, idOf, sameId } from '../../../../core/utils/sameId';
import { userinfo } from '../../../../net/records/UserInfo';
import type { Reply } from '../../../../net/replies/Schema';
import type { RoomTable } from '../roomTable';
import { type Counts, readStareHands } from './stareHands';

/** How a player has fared in a room. */
export interface FdResultPlayer {
  UserId: Id;
  NickName: string;
  /** Over all hands. */
  FinalChip: number;
  /** An address, or empty. */
  avatar: string;
  /** Number of a built-in picture; 0 for none. */
  figureId: number;
  /** What he has achieved, under the server's names; what isn't listed is 0. */
  counts: Counts;
}

/** The end of a friend room, for the windows that show it. */
export interface FdResultData {
  TableId: Id;
  GameInfo: { FinishedGameCount: number };
  OwnerId: string;
  /** By uid, rising. */
  PlayerInfo: FdResultPlayer[];
}

type Result = Reply<'cproto.FDResultAck'>;

/** Names and pictures come from the table, which knows more, or else from the room. */
export function readFdResult(result: Result, table: RoomTable | null): FdResultData {
  const stare = table?.gameType === GameType.STARE ? readStareHands(result.rounds, uidsOf(table)) : null;
  // A score of 0 may be left out.
  const uids = Object.keys({ ...result.player_data, ...result.scores }).sort(
    (a, b) => a.length - b.length || (a < b ? -1 : 1),
  );
  const PlayerInfo = uids.map((uid) => {
    const seated = table?.getPlayerInfoById(uid);
    const guest = table?.roomData?.getPlayerInfo(uid);
    return {
      UserId: idOf(uid),
      NickName: seated?.nickName || guest?.nickName || `玩家${uid}`,
      FinalChip: Math.trunc(Number(result.scores[uid])) || 0,
      avatar: seated?.avatar || guest?.avatar || '',
      figureId: Math.max(0, seated?.figureId ?? 0) || guest?.figureid || 0,
      counts: stare ? stare.countsOf(uid) : readCounts(result.player_data[uid]),
    };
  });
  const FinishedGameCount = stare?.hands || countHands(result, PlayerInfo);
  const OwnerId = String(table?.roomData?.hostUid || result.owner_id);
  return { TableId: result.tableid, GameInfo: { FinishedGameCount }, OwnerId, PlayerInfo };
}

/** The server has told what they achieved, of one of them at least. */
export const areCounted = (players: readonly FdResultPlayer[]): boolean =>
  players.some(({ counts }) => Object.keys(counts).length > 0);

/**
 * Those who have a place on the screen. There are more of them where somebody was replaced: then it's the player
 * himself, and the best.
 */
export function placed<Player extends FdResultPlayer>(players: readonly Player[], places: number): Player[] {
  const isOther = ({ UserId }: Player) => !sameId(UserId, userinfo.userId);
  const first = sortBy(players, [isOther, ({ FinalChip }) => -FinalChip]).slice(0, places);
  return players.filter((player) => first.includes(player));
}

/** A room without an end counts as 99 hands, so the victories tell more: each hand is won by one team. */
function countHands({ rounds, game_count }: Result, players: readonly FdResultPlayer[]): number {
  if (rounds.length > 0) return rounds.length;
  if (game_count >= 1 && game_count <= 98) return game_count;
  const teams = Object.values(groupBy(players, ({ counts }) => counts.team ?? 0));
  const wins = sumBy(teams, (team) => Math.max(...team.map(({ counts }) => counts.win ?? 0)));
  return wins || Math.max(1, game_count);
}

const uidsOf = (table: RoomTable) => (seat: number) =>
  table.getPlayerInfo(seat)?.userId || table.roomData?.getPlayerInfoBySeat(seat)?.uid;

function readCounts(text = ''): Counts {
  try {
    const entries = Object.entries(Object(JSON.parse(text)));
    return Object.fromEntries(entries.map(([name, value]) => [name, Number(value) || 0]));
  } catch {
    return {};
  }
}
