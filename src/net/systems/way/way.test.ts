/*
 * Searches for waits that get in each other's way, with the real modules around a test client and
 * a test game. One test plays random stories of taps and server words on a single client, then
 * deals a hand and checks that nothing left over disturbs it. The other sets up combinations of
 * table state, phase and line directly, lets 900 seconds pass, and collects those without a way
 * on. Both use `begin` for the set-up and `signIn` to get a line again, which does nothing while
 * one is open.
 */
import { expect, test, vi } from 'vitest';
import type { assetManager as assets } from '../../../assets/AssetManager';
import type { Done } from '../../../engine/bundle';
import type { UIData } from '../../../ui/UIData';
import { testClient } from '../../testClient';
import { testGame } from '../../testGame';

const DDZ = 7;

/** A player, and a server that says only what it's told to. */
async function begin() {
  for (const method of ['log', 'warn', 'error'] as const)
    vi.spyOn(console, method).mockImplementation(() => {});
  const client = await testClient();
  const game = await testGame();
  const { matchSystem } = await import('../MatchSystem');
  const { gameSystem } = await import('../GameSystem');
  const { userMatch } = await import('../../records/UserMatch');
  const { Phase, way } = await import('./way');
  client.msgQueue.init();
  client.gameSystemMgr.addGameSystemMap(DDZ, game);
  matchSystem.subscribe();
  gameSystem.subscribe();
  client.networkMgr.init();
  const signIn = () => {
    if (client.socket?.state === 'open') return;
    client.goOnline();
    client.msgCenter.notify('convertMsg2ViewMsgcproto.WxLoginAck');
    client.networkNewMgr.pauseHeartbeat();
  };
  signIn();

  // The scene is changed before the notice goes out, so whoever hears it finds the new scene in
  // place. A table also asks for its seat first.
  const open = (prefabName: string, isGameScene: boolean) => {
    Object.assign(client.scene, { prefabName, isGameScene });
    if (isGameScene) gameSystem.reqEnterMatch();
    client.msgCenter.notify('UIStateType_Open', { prefabName } as UIData);
  };
  const { exitToHallFromGame } = game;
  // The test game is wrapped so that leaving also opens the lobby. The method was taken off its
  // object, so `apply` has to give it `game` again as `this`.
  game.exitToHallFromGame = (...options) => {
    exitToHallFromGame.apply(game, options);
    open('hallScene.prefab', false);
  };
  return { open, client, game, gameSystem, matchSystem, userMatch, Phase, way, signIn };
}

/** The same numbers in every run. */
let seed = 46;
/**
 * Math.imul keeps the product to 32 bits and `>>> 0` makes it non-negative, so the quotient stays
 * below 1: `random(4)` gives 0 to 3. The seed is shared by the whole run, so one more draw or
 * another step changes the stories after it.
 */
const random = (below: number): number => {
  seed = (Math.imul(seed, 1103515245) + 12345) >>> 0;
  return Math.floor((seed / 2 ** 32) * below);
};
const pick = <T>(list: readonly T[]): T => list[random(list.length)]!;

/** News and taps at random. Then a table deals, and nothing of what was before may end, cover or question that hand. */
test('no wait outlives the next one', async () => {
  const { client, game, gameSystem, matchSystem, userMatch, way, open, signIn } = await begin();
  const { GameState } = await import('../../records/GameData');
  const { otherMatch } = await import('./otherMatch');
  const { signUps } = await import('./signUps');
  const { assetManager } = await import('../../../assets/AssetManager');
  // Each load takes 20 to 3019 ms, so words and taps can fall in the middle of it. The 4000 ms
  // before the final deal outlast the longest.
  vi.spyOn(assetManager, 'loadBundle').mockImplementation(((_: string, done: Done<unknown>) =>
    client.later(() => done(null, {}), 20 + random(3000))) as typeof assets.loadBundle);

  const { enterGame } = game;
  game.enterGame = (entry) => {
    enterGame.call(game, entry);
    client.later(() => game.gameData && open('tableScene.prefab', true), 30);
  };
  const receive = (name: string, fields?: object) => () => client.receive(`cproto.${name}`, fields);
  const start = (fields: object) => {
    const coinTable = { match_type: 'island', game_type: 'ddz', server_id: 'ddz-1', match_id: 701 };
    client.receive('cproto.StartClientAck', { ...coinTable, ...fields });
  };

  // A step that makes no sense where he is does nothing: signing up, giving up and asking for a
  // room need him to be away from a table, leaving needs him at one.
  const steps: Record<string, () => void> = {
    signUp: () => game.gameData || gameSystem.SignupReq('island', 701, 'ddz-1'),
    signedUp: receive('SignupAck'),
    giveUp: () => game.gameData || signUps.giveUp(),
    calledOff: receive('SignoutAck'),
    start: () => start({ table_id: pick([0, 5001, 5002, 5003]) }),
    call: () => start({ match_id: 702, table_id: pick([0, 6001]) }),
    putOff: () => otherMatch.putOff(),
    room: () => game.gameData || matchSystem.CreateRoomReq('ddz', 'fdtable'),
    roomStart: () => start({ match_type: 'fdtable', match_id: 709, table_id: 123456 }),
    seat: receive('EnterGameAck'),
    hand: receive('GameBeginAck'),
    over: receive('GameOverAck'),
    playOn() {
      const isOver = game.gameData?.gameState === GameState.GameOver;
      if (isOver && userMatch.isCoinTable) gameSystem.reqContinueGame(701, 'ddz-1');
    },
    granted: receive('ContinueAck'),
    refused: receive('ErrorAck', { code: 2013 }),
    loseLine: () => client.socket.drop(),
    leave() {
      if (!game.gameData) return;
      game.exitToHallFromGame();
      client.advance(8000); // until the server has surely heard of it
    },
  };

  for (let visit = 0; visit < 100; visit++) {
    const story: string[] = [];
    for (let i = 0; i < 14; i++) {
      signIn();
      const name = pick(Object.keys(steps));
      story.push(name);
      steps[name]!();
      client.advance(pick([20, 100, 1000, 4000]));
    }

    signIn();
    const table = client.scene.isGameScene ? game.gameData : null;
    const { matchTypeString = 'island' } = (table && userMatch.current) || {};
    // The closing deal is for the table where he sits. In the lobby it's match 701, and a table
    // number that is missing or 0 becomes 5009.
    const ids = { match_id: table?.matchId ?? 701, table_id: Number(table?.productId) || 5009 };
    // Some servers deal to who stays without a word of the table, unless he comes back on a new line.
    if (!table || !way.isStaying || way.isInDoubt) start({ ...ids, match_type: matchTypeString });
    client.advance(4000); // the longest load
    receive('EnterGameAck')();
    receive('GameBeginAck')();
    client.advance(20);
    const { length: lines } = client.sockets;
    game.log = [];
    // More than twice the 30 seconds of OPPONENTS_LIMIT, so a question or a retreat left over from
    // the story would come within it.
    client.advance(70_000);
    const now = {
      isAtTable: client.scene.isGameScene && game.gameData !== null,
      hasLeft: game.log.some((line) => line.startsWith('leave')),
      newLines: client.sockets.length - lines,
      isCovered: client.uiManager.keepsLoading,
      isAsked: client.views.has('keepSearching.prefab'),
    };
    const expected = { isAtTable: true, hasLeft: false, newLines: 0, isCovered: false, isAsked: false };
    // The story goes along as the message, so a failure names the steps that led to it.
    expect(now, story.join(' ')).toEqual(expected);
  }
});

/** Whatever he waits for, wherever: the server answers heartbeats and logins, and says nothing else any more. */
test.each(['island', 'wheel', 'fdtable', 'schedule'])(
  'a clock or a button leads on from everywhere, in a match of the type %s',
  async (matchTypeString) => {
    const { client, game, userMatch, Phase, way, signIn } = await begin();
    const { MatchInfo } = await import('../../records/MatchInfo');
    const { TableState } = await import('../../records/GameData');
    const rests = client.hear('convertMsg2ViewMsgrest_ack_msg');
    const stuck: string[] = [];
    // A numeric enum holds its names as values, too, for looking them up backwards; the filter
    // keeps the numbers.
    const numbers = (names: object) => Object.values(names).filter((value) => typeof value === 'number');

    for (const tableid of [5001, 0])
      for (const state of [null, ...numbers(TableState)])
        for (const phase of numbers(Phase))
          for (const breaks of [false, true]) {
            if (phase === Phase.ShutOut && state !== null) continue; // he is in the lobby then
            game.clear();
            client.views.clear();
            Object.assign(client.scene, { prefabName: 'hallScene.prefab', isGameScene: false });
            const ids = { matchId: 701, tableid, productId: tableid, gameTypeString: 'ddz' };
            userMatch.current = Object.assign(new MatchInfo(), ids, { matchTypeString });
            client.gameSystemMgr.setCurGameSystem(DDZ);
            if (state !== null) {
              Object.assign(client.scene, { prefabName: 'tableScene.prefab', isGameScene: true });
              game.enterGame({ matchId: 701, gameType: DDZ, tourneyId: -1, productId: 5001 });
              userMatch.isSeated = true;
              game.gameData!.enter(state);
            }
            way.enter(phase, 1);
            rests.length = 0;
            if (breaks) client.socket.drop();
            // A quarter of an hour in steps of a second. A dropped line is back at the first
            // signIn, and `answered` is sent at 0, 10, 20 and so on up to 890, while no word about
            // a match or table comes.
            for (let seconds = 0; seconds < 900; seconds++) {
              signIn();
              client.freeze(1000, () => seconds % 10 === 0 && client.msgCenter.notify('answered'));
            }
            const hasButton =
              matchTypeString === 'fdtable' ||
              game.gameData?.isMatchOver ||
              rests.length > 0 ||
              client.views.has('keepSearching.prefab') ||
              way.phase === Phase.Staying; // his result is open
            // Stuck means a lobby that is still covered, or a table without a question, result or
            // button. The cases are collected and compared at the end, so one run names them
            // together instead of stopping at the first.
            if (client.uiManager.keepsLoading || (client.scene.isGameScene && !hasButton))
              stuck.push(
                `${state === null ? 'lobby' : TableState[state]} ${Phase[phase]} ${breaks ? 'line' : ''}`,
              );
          }
    expect(stuck).toEqual([]);
  },
);
