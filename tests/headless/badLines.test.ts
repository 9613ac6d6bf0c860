/*
 * Breaks the line, the files or the answers of the server at chosen moments, and checks that the
 * player still gets his results or finds his way back to his hand. One client and one account
 * serve all tests, so what a test leaves behind is cleared after each: faults, log, running game
 * and scene. Faults are laid on the server first and take effect as time is advanced. Most tests
 * enter a game, wait until it is being played, and only then disturb it.
 */
import { afterEach, expect, test, vi } from 'vitest';
import type { TournamentTable } from '../../server/tables/tournaments/TournamentTable';
import { msgCenter } from '../../src/core/bus/MsgCenter';
import { GameType } from '../../src/core/defs/GameDef';
import { ddzSystem } from '../../src/games/ddz/flow/DdzSystem';
import { friendRoomSystem } from '../../src/hall/rooms/FriendRoomSystem';
import { PokerFdRule } from '../../src/hall/rooms/rules/PokerFdRule';
import { lastRule } from '../../src/hall/rooms/savedRule';
import { gameSystem } from '../../src/net/systems/GameSystem';
import type { ScreenName } from '../../src/ui/screens';
import { uiManager } from '../../src/ui/UIManagerEx';
import { openClient } from './client';
import { DdzPlayer } from './ddzPlayer';
import { FileStorm } from './FileStorm';
import { games } from './games';
import { matchesIn } from './matches';
import { signUpForTournament } from './tournamentSignUp';

const { h, server, scene } = await openClient();
await scene('hallScene', 30_000);
const account = server.accounts.get('10001');
/**
 * Works on the same ports as the client, so a cut meets the files that the client asks for.
 */
const files = new FileStorm(h.ports, Math.random, () => {});
const isOpen = (name: string) => uiManager.hasInView(`${name}.prefab` as ScreenName);

/** Neither the game server nor files can be had for so long. */
async function loseNetwork(ms: number): Promise<void> {
  // This has to stand before the line is dropped, or the client's first attempt to come back could
  // succeed.
  server.fault({ drop: 'connect', times: 1000 });
  server.fault({ drop: 'now' });
  // The files come back by themselves after `ms`. The server's fault would go on for up to 1000
  // attempts, so it is cleared by hand once the time is over.
  files.cut(ms);
  await h.advance(ms);
  server.faults.clear();
}

/**
 * Without game data, in phase 0, or while 'zuZhuo' is open, no hand counts as played.
 */
const isPlaying = () => ddzSystem.gameData && ddzSystem.gameData.phase > 0 && !isOpen('zuZhuo');

/** The server plays for the player. */
async function playHand(): Promise<void> {
  // Entering the game is left to the caller. The long limit leaves room for what comes before the
  // hand.
  await h.until(isPlaying, 700_000);
  ddzSystem.sendTrust(true);
}

/** Lines that the client opens meanwhile. */
async function countLines(during: Promise<unknown> = h.advance(120_000)): Promise<number> {
  // The promise in `during` is already running when it arrives here, so a line that was opened
  // before its first pause isn't counted.
  const { accept } = server;
  let count = 0;
  server.accept = (...line) => {
    count++;
    // Called with the server as `this`, so that a line is accepted as usual and merely counted.
    return accept.apply(server, line);
  };
  await during;
  server.accept = accept;
  return count;
}

afterEach(async () => {
  // Faults go first: with them in place, the way back to the hall below might not succeed.
  server.faults.clear();
  h.ports.logged.splice(0); // each fault leaves its line there
  if (ddzSystem.gameData) ddzSystem.exitToHallFromGame(true);
  await scene('hallScene');
  await h.advance(6000); // a line that breaks earlier counts as one that has failed
});

// These two first: later the windows are loaded.
test('the network is away over the end of a tournament: the certificate comes when it is back', async () => {
  await signUpForTournament(h);
  await playHand();
  // The table is looked up on the server during the hand, while the account still sits at it.
  const { entrants } = server.tables.get(account.table!.id) as TournamentTable;
  // Changes the server's own score before the hand ends, so the result is reckoned with 5000 less.
  // `find` takes the first entrant that has an account.
  entrants.find((entrant) => entrant.account)!.score -= 5000;
  // At this moment the window has been asked for but isn't shown. The network is cut in between,
  // so its files are missing as well as the line.
  await h.until(() => uiManager.getWaitAsyncUnitByName('tournamentResult.prefab'), 700_000);
  await loseNetwork(40_000);
  await h.until(() => isOpen('tournamentResult') && !isOpen('connectFailWindow'), 30_000);
  await h.advance(3000);
  h.tap('btn_back');
  await scene('hallScene');
});

/** The only hand of a friend room with bots. */
async function playRoom(): Promise<void> {
  // With a RoundCount of 1 the first hand is also the last, so the standings follow directly.
  const rule = PokerFdRule.mergeRule(GameType.DDZ, { RoundCount: 1 });
  lastRule(GameType.DDZ).value = rule;
  friendRoomSystem.createRoom(GameType.DDZ, rule);
  await playHand();
}

async function leaveStandings(): Promise<void> {
  await h.until(() => isOpen('FdRoomResultNew') && !isOpen('connectFailWindow'), 30_000);
  await h.advance(8000);
  h.tap('exitBtn');
  await scene('hallScene');
}

test('the network is away over the end of a friend room: the standings come when it is back', async () => {
  await playRoom();
  // The same moment as in the tournament: the standings are waiting to be opened when line and
  // files go.
  await h.until(() => uiManager.getWaitAsyncUnitByName('FdRoomResultNew.prefab'), 700_000);
  await loseNetwork(40_000);
  await leaveStandings();
});

test('the line breaks while the last hand of a friend room is still shown: the standings stay', async () => {
  await playRoom();
  // Tells when the standings have reached the client. The line breaks right after that, while
  // their window is still to come; files can be had throughout.
  const onEnd = vi.fn();
  msgCenter.on('cproto.FDResultAck', null, onEnd);
  await h.until(() => onEnd.mock.calls.length, 700_000);
  server.fault({ drop: 'now' });
  await leaveStandings();
});

test('a line that was slow at first and dies in mid-hand is replaced', async () => {
  // The delay lies in wait for the next handshake, and the drop on the following line brings that
  // about. Eight seconds then let the slow line come up before the game is entered.
  server.fault({ delay: 'handshake', ms: 2100 });
  server.fault({ drop: 'now' });
  await h.advance(8000);
  gameSystem.SignupReq('island', 701, 'ddz-1');
  await h.until(isPlaying, 20_000);
  const { connection } = account;
  // Stalled for an hour, while the test waits 30 seconds: only a new line can bring a new
  // connection in time, not the end of the stall.
  server.fault({ stall: 'now', ms: 3_600_000 });
  await h.until(() => account.connection !== connection, 30_000);
});

test('services hear late of a login, and then take three seconds for each answer: he plays his hand to its end', async () => {
  gameSystem.SignupReq('island', 701, 'ddz-1');
  await h.until(isPlaying, 20_000);
  await h.advance(3000); // the cards are dealt: his table is asked as soon as he has signed in
  // Pairs of a delay and the exact number of lines expected: after 300 ms the first new line is
  // enough, after 6000 ms a second one is opened.
  for (const [ms, lines] of [
    [300, 1],
    [6000, 2], // he might have been forgotten
  ]) {
    // The fault of the row before was good for 100 times and would still be there beside the new
    // one.
    server.faults.clear();
    server.fault({ unheard: 'cproto.LoginAck', ms, times: 100 });
    server.fault({ drop: 'now' });
    expect(await countLines(h.advance(15_000))).toBe(lines);
    expect(isOpen('ddzScene')).toBe(true);
  }
  server.fault({ delay: 'service', ms: 3000, times: 100_000 });
  server.fault({ drop: 'now' });
  const player = new DdzPlayer(h);
  // The condition also plays: each time `h.until` asks, a due decision is made, so the hand moves
  // on until 'landResult' is open.
  const playOn = () => {
    if (player.asked) player.decide();
    return isOpen('landResult');
  };
  // One line is the return after the drop. Another would mean that the client took slow answers
  // for a dead line.
  expect(await countLines(h.until(playOn, 600_000))).toBe(1);
});

test("a tap that a service refuses as if nobody were signed in isn't passed over in silence", async () => {
  server.fault({ refuse: 'cproto.SignupAck', code: 1000 });
  h.tap(games.ddz!.button);
  await h.until(() => matchesIn(h).length);
  await h.advance(900);
  // The wait above has made sure that there is at least one match to tap.
  h.tap(matchesIn(h)[0]!);
  await h.until(() => isOpen('toastView'));
  h.tap('layout/close');
});

test.each([
  ['drops whoever has signed in', { drop: 'cproto.StartClientAck' }],
  ['lets nobody in', { refuse: 'cproto.LoginAck', code: 2001, message: '服务器维护中' }],
])(
  'a server that %s is left in peace, and the player comes back to his hand by himself',
  async (_, fault) => {
    gameSystem.SignupReq('island', 701, 'ddz-1');
    await h.until(isPlaying, 20_000);
    // A thousand times is more than the client may try here, so the server stays like this until
    // the faults are cleared.
    server.fault({ ...fault, times: 1000 } as never);
    server.fault({ drop: 'now' });
    await h.advance(1000);
    // The window needn't come in both cases, so it is tapped away only if it is there. Two minutes
    // later it must not have come back.
    if (h.find('tipWindow')) h.tap('tipWindow/okBtn');
    // Counts over the default of 120 seconds: at most 12 lines, which is one in ten seconds on
    // average.
    expect(await countLines()).toBeLessThan(13);
    expect(isOpen('tipWindow')).toBe(false);
    expect(isOpen('connectFailWindow')).toBe(true);
    server.faults.clear();
    // Nothing is tapped after the server has recovered, so the client has to open the line on its
    // own.
    await h.until(() => !isOpen('connectFailWindow') && account.connection, 50_000);
    await h.advance(1000);
    expect(isOpen('ddzScene')).toBe(true);
  },
);
