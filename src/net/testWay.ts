/*
 * Sets up a fresh client, game and set of systems before each test, and offers short steps that
 * play the server's part: naming a table, seating the player, breaking the line. Asset loads are
 * replaced by ones that end on the client's own clock, so nothing moves until a test advances it.
 * What a test checks is then read from the recorded views, loads and sent requests.
 */
import { beforeEach, vi } from 'vitest';
import type { Done } from '../engine/bundle';
import { testClient } from './testClient';
import { testGame } from './testGame';

/** For the tests of a player's way from the lobby to a table and back: each begins anew, online and in the lobby. */

export let client: Awaited<ReturnType<typeof testClient>>;
export let game: Awaited<ReturnType<typeof testGame>>;
/**
 * Only the types are imported here: a static import of the module would belong to another registry
 * than the client's.
 */
export let userMatch: typeof import('./records/UserMatch')['userMatch'];
export let gameSystem: typeof import('./systems/GameSystem')['gameSystem'];
export let matchSystem: typeof import('./systems/MatchSystem')['matchSystem'];
export let signUps: typeof import('./systems/way/signUps')['signUps'];
/** What is loaded, and how often each load is still to fail. */
export let loads: string[];
/**
 * With 2 under a name, its first two loads fail and the third succeeds.
 */
export let failures: Partial<Record<string, number>>;

export const startNode = 'startGameCodeNode_ddz.prefab';
export const DDZ = 7;

beforeEach(async () => {
  for (const method of ['log', 'warn', 'error'] as const)
    vi.spyOn(console, method).mockImplementation(() => {});
  // Must come first: it resets the module registry, and whatever is imported after it shares the
  // client's instances.
  client = await testClient();
  game = await testGame();
  ({ userMatch } = await import('./records/UserMatch'));
  ({ matchSystem } = await import('./systems/MatchSystem'));
  ({ gameSystem } = await import('./systems/GameSystem'));
  ({ signUps } = await import('./systems/way/signUps'));
  const { assetManager } = await import('../assets/AssetManager');
  const { prefab } = await import('../engine/prefab');
  const { NoAnswer } = await import('../engine/errors');
  loads = [];
  failures = {};
  const load = (name: string, done: Done<never>, loaded?: () => void) => {
    loads.push(name);
    const left = failures[name] ?? 0;
    failures[name] = left - 1;
    // `left` was read at the request, so changing `failures` now doesn't alter a load under way.
    client.later(() => {
      if (left > 0) return done(new NoAnswer('no net'), null);
      loaded?.();
      done(null, prefab('startNode') as never);
    }, 20);
  };
  vi.spyOn(assetManager, 'loadBundle').mockImplementation((name, done) => load(name, done as Done<never>));
  // The game is registered only when such a load succeeds; a bundle alone doesn't bring it.
  vi.spyOn(assetManager, 'load').mockImplementation(((name: string, _t: null, _p: null, done: Done<never>) =>
    load(name, done, () => client.gameSystemMgr.addGameSystemMap(DDZ, game))) as never);
  client.msgQueue.init();
  client.gameSystemMgr.addGameFlagMap(DDZ);
  matchSystem.subscribe();
  gameSystem.subscribe();
  client.goOnline();
});

const coinTable = {
  match_type: 'island',
  game_type: 'ddz',
  server_id: 'ddz-1',
  match_id: 701,
  table_id: 5001,
};
export const start = (fields: object = {}) => {
  // The 20 ms that follow don't finish a load begun here: it is due at 20, and the clock must pass
  // that.
  client.receive('cproto.StartClientAck', { ...coinTable, score_base: '10', tax: '5', ...fields });
  client.advance(20);
};
export const isCovered = () => client.views.has('loadingWindow.prefab');
export const toast = () => client.views.get('toastView.prefab')?.tips;
/**
 * Cuts 27 characters, the type prefix with 'cproto.', leaving for example 'SignupReq'. Only the
 * latest socket counts, so requests from before a reconnect are gone.
 */
export const requests = () =>
  client.sent().map(([route, { req, ...ids }]) => [route, req['@type'].slice(27), ids]);
export const names = () => requests().map(([, name]) => name);

export const breakLine = (ms = 0) => {
  client.socket.drop();
  client.advance(ms);
  client.goOnline();
  client.msgCenter.notify('convertMsg2ViewMsgcproto.WxLoginAck');
};

/** At a table of match 701, whose scene is open. */
export const sitDown = (fields: object = {}) => {
  start(fields);
  client.advance(100);
  // Set before the event, so that listeners asking for the current scene already get the table.
  client.scene.isGameScene = true;
  client.msgCenter.notify('UIStateType_Open', { prefabName: 'tableScene.prefab' } as never);
  client.receive('cproto.EnterGameAck');
  client.advance(20);
  // Emptied in place, so a test sees only what happens once he sits.
  loads.length = 0;
  game.log.length = 0;
};

/** What the server answers to who asks for his seat, or to a heartbeat. */
export const keep = () => client.receive('cproto.EnterGameAck');
export const refuse = () => client.receive('cproto.ErrorAck', { code: 2013 });
export const beat = () => client.msgCenter.notify('answered');

export const signUp = () => {
  gameSystem.SignupReq('island', 701, 'ddz-1');
  client.receive('cproto.SignupAck');
  client.views.delete('toastView.prefab'); // it has told him so
};
