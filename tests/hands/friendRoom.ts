import { Room } from '../../server/tables/rooms/Room';
import { msgCenter } from '../../src/core/bus/MsgCenter';
import { GameUtil, MatchTypeString } from '../../src/core/defs/GameDef';
import { friendRoomSystem } from '../../src/hall/rooms/FriendRoomSystem';
import { PokerFdRule } from '../../src/hall/rooms/rules/PokerFdRule';
import { lastRule } from '../../src/hall/rooms/savedRule';
import type { RecvMessage } from '../../src/net/connection/envelope';
import type { Reply } from '../../src/net/replies/Schema';
import { matchSystem } from '../../src/net/systems/MatchSystem';
import type { ScreenName } from '../../src/ui/screens';
import { uiManager } from '../../src/ui/UIManagerEx';
import { seenIn } from '../headless/seen';
import { playUntil } from './decisions';
import { breakLineSoon, isAway } from './line';
import { noteLook } from './looks';
import { noteForgotten } from './messageHolds';
import { options } from './options';
import { record } from './record';
import { account, changeConditions, h, isInLobby, server, tableOfServer, witness } from './session';

/** Of the rooms, those that are given up while the player has no line. */
const ENDS_EARLY = 0.3;

const ends: ScreenName[] = [
  'FdRoomResultNew.prefab',
  'FdRoomResultGuanDan.prefab',
  'fdTotalResult.prefab',
  'fdTotalResultView.prefab',
];
const endOfRoom = () => ends.map((name) => uiManager.getNodeByName(name)).find(Boolean);

export async function playRooms(): Promise<void> {
  createRoom();
  while (record.finished < record.asked) {
    await h.until(() => !endOfRoom() && !isInLobby());
    changeConditions();
    await playRoom();
    const { table } = account;
    if (h.find('againBtn')) h.tap('againBtn');
    else if (endOfRoom()) h.tap('btnBack');
    // A line that breaks may take his wish for another room.
    await h.until(() => isInLobby() || (account.table && account.table !== table), 20_000);
    if (isInLobby()) createRoom();
  }
}

/** Of three hands, in Guandan of four. Poker rooms go on with the rules that were chosen last. */
function createRoom(): void {
  const type = GameUtil.GameTypeString2Type(options.game);
  if (!PokerFdRule.isPokerFdGame(type)) {
    matchSystem.CreateRoomReq(options.game, MatchTypeString.fdtable, 3);
    return;
  }
  const rule = PokerFdRule.mergeRule(type, { RoundCount: 3, levelCardOptions: 3, roundOptions: 1 });
  lastRule(type).value = rule;
  friendRoomSystem.createRoom(type, rule);
}

/** From an empty table to the final result, or to the lobby where the room has ended without the player. */
async function playRoom(): Promise<void> {
  await lookAtCompany();
  for (let times = 0; times < 3; times++) breakLineSoon(200_000);
  if (!options.away && Math.random() < ENDS_EARLY) server.later(Math.random() * 100_000, endWithoutHim);
  const isOver = () => isInLobby() || endOfRoom() !== undefined;
  if (!(await playUntil(isOver, 600_000))) record.differing++;
  await h.advance(1000);
  lookAtResult();
  noteForgotten();
  record.finished++;
}

/** Between two hands all agree to that, and the line breaks before he hears how he stands. */
function endWithoutHim(): void {
  const room = account.table;
  if (!(room instanceof Room)) return;
  if (!room.hand?.isOver) {
    server.later(1000, endWithoutHim);
    return;
  }
  record.losses++;
  server.fault({ drop: 'now' });
  room.voteToDissolve(room.seatOf(account), true);
}

/** While the first hand is awaited, each player is seen at a place of his own. */
async function lookAtCompany(): Promise<void> {
  const seats = () => (account.table ? tableOfServer().seats : []);
  const { losses } = record;
  await h.until(() => seats().length > 0 && seats().every(Boolean), 60_000);
  await h.advance(1000);
  if (isAway() || record.losses > losses) return;
  const seen = seenIn(h.get('Canvas')).join('\n');
  const missing = seats().filter((seat) => !seen.includes(seat!.player.nickname.slice(0, 4)));
  noteLook("the room doesn't show ", missing.map((seat) => seat!.player.nickname).join());
}

/** By uid, as they were told last. */
let standings: Reply<'cproto.FDResultAck'>['scores'] = {};
msgCenter.on('cproto.FDResultAck', null, ({ data }: RecvMessage<'cproto.FDResultAck'>) => {
  standings = data.ack.scores;
});

/** Everybody's points stand in the final result; where somebody was replaced, the player's own and the best. */
function lookAtResult(): void {
  const end = endOfRoom();
  if (!end) return;
  const seen = seenIn(end).join('\n');
  const { [account.uid]: own = 0, ...others } = standings;
  const best = Math.max(...Object.values(others));
  const scores = server.habits.replacesPlayers ? [own, best] : witness.scores;
  const missing = scores.filter((score) => !seen.includes(`: ${score > 0 ? '+' : ''}${score} at`));
  noteLook("the result doesn't show ", missing.join());
}
