/*
 * Checks which players remain in the record of a friend room when somebody leaves, the line breaks
 * or another room is entered. Messages are sent over the real message centre to the real system,
 * and only the current game's table is supplied by the test. Each case enters a room, seats two
 * players, lets one thing happen and counts the seats.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { EventId } from '../../core/defs/EventDef';
import { GameType } from '../../core/defs/GameDef';
import { installTestHost } from '../../core/testHost';
import { GameData, TableState } from '../../net/records/GameData';
import { MatchInfo } from '../../net/records/MatchInfo';
import { userMatch } from '../../net/records/UserMatch';
import { gameSystemMgr } from '../../net/systems/GameSystemManager';
import { friendRoomSystem } from './FriendRoomSystem';

installTestHost();
// Done once for all cases: the listeners stay, and each case brings a fresh table.
friendRoomSystem.Init();
class Table extends GameData {
  isResultDataStage(): boolean {
    return false;
  }
}
let table: Table;

const hear = (name: string, payload?: object) => msgCenter.notify(convertMsg2ViewMsg(name), payload as never);
/**
 * Empty seats stay in the list with uid 0, so its length would count them too.
 */
const seated = () => table.roomData!.sitPlayerList.filter(({ uid }) => uid !== 0).length;
/** The player is let into a room. */
function enter(tableid: number, curGameCount: number): void {
  const room = { matchTypeString: 'fdtable', tableid, curGameCount, playerCount: 3 };
  userMatch.startMatchinfo = userMatch.matchinfo = Object.assign(new MatchInfo(), room);
  hear(EventId.ENTER_MATCH_ACK);
}

beforeEach(() => {
  table = new Table(709, GameType.DDZ);
  vi.spyOn(gameSystemMgr, 'curGameSystem', 'get').mockReturnValue({ gameData: table } as never);
});

/**
 * Sent under its bare name, as `Init` listens for it, while `hear` converts the name first.
 */
const startAgain = () => msgCenter.notify(EventId.START_CLIENT_ACK);
/** He has yet to hear how the hand goes on when it breaks again. */
function breakTwice(): void {
  table.begin('game');
  table.isNormalState = false;
  table.enter(TableState.Waiting);
  startAgain();
}
/**
 * Uid 6 is the second of the two players seated below.
 */
const leave = () => hear('cproto.GameExitAck', { data: { ack: { uid: 6 } } });

// Some servers count the first hand while the friends still gather.
test.each<[hand: number, what: string, left: number, come: () => void]>([
  [0, 'one leaves', 1, leave],
  [1, 'one leaves', 1, leave],
  [2, 'one leaves', 2, leave],
  [1, 'his line breaks', 0, startAgain],
  [2, 'his line breaks', 2, startAgain],
  [1, 'his line breaks twice in that hand', 2, breakTwice],
  [2, 'he comes in again', 2, () => enter(1001, 2)],
  [2, 'he comes into another room', 0, () => enter(1002, 0)],
])('with two players in his room, before hand %i, when %s, the player sees %i', (hands, _, left, come) => {
  enter(1001, hands);
  for (const seat of [0, 1]) hear('cproto.TablePlayerAck', { data: { ack: { uid: 5 + seat, seat } } });
  // Makes sure that both sat down, so that a count of 0 later really comes from `come`.
  expect(seated()).toBe(2);
  come();
  expect(seated()).toBe(left);
});
