/*
 * Plays ddz hands with no view: the `player` object hears the game's events on msgCenter and
 * answers them through ddzSystem. The start nodes, the hall and the replaced showInRootAsync are
 * set up once, so both tests share one client, one `player` and its count of turns. The first test
 * holds the client's record against the server after each hand, the second holds the record
 * against itself across a dropped connection. The second lowers `turnsAwake` and leaves it
 * lowered, so a test that needs a wakeful player has to come before it or set the count anew.
 */
import { omit } from 'es-toolkit';
import { expect, test, vi } from 'vitest';
import { registerTable } from '../../src/assets/bundleTable';
import { msgCenter } from '../../src/core/bus/MsgCenter';
import { UIStateType } from '../../src/core/defs/UIEnum';
import { instantiate } from '../../src/engine/instantiate';
import { canvas } from '../../src/engine/scene';
import { ddzSystem } from '../../src/games/ddz/flow/DdzSystem';
import startNode from '../../src/games/ddz/flow/startGameCodeNode_ddz.prefab';
import unshuffledStartNode from '../../src/games/ddz/flow/startGameCodeNode_ddzbxp.prefab';
import { DdzGamePhase, DdzViewEvents } from '../../src/games/ddz/rules/DdzDef';
import type { DdzViewPayloads } from '../../src/games/ddz/state/ddzAcks';
import { gameSystem } from '../../src/net/systems/GameSystem';
import { uiManager } from '../../src/ui/UIManagerEx';
import { enterHall, h, server } from './bareClient';
import { ddzBotPlay } from './ddzBotPlay';

// Dou Di Zhu without a view: a player who listens to the game's events and answers through its system.

registerTable({ module_help: {} }, {});
for (const prefab of [startNode, unshuffledStartNode]) canvas.addChild(instantiate(prefab));
await enterHall();
// Stands in for the opening of the scene: it sends the Open notice and asks to enter the match,
// without which the hand would wait for a view that is never made. Other names open nothing.
vi.spyOn(uiManager, 'showInRootAsync').mockImplementation(({ name }) => {
  if (name !== 'ddzScene.prefab') return undefined;
  msgCenter.notify(UIStateType.Open, { prefabName: name } as never);
  gameSystem.reqEnterMatch();
  return undefined;
});

/**
 * Read afresh at each use, since a return after a lost line puts another record in its place.
 */
const table = () => ddzSystem.ddzData!;
const isOwn = ({ seat }: { seat: number }) => seat === table().selfSeat;
type Payload<Event extends DdzViewEvents> = DdzViewPayloads[Event];

const player = {
  /** After so many own turns he falls asleep. */
  turnsAwake: Number.POSITIVE_INFINITY,
  over: null as Payload<DdzViewEvents.GAME_OVER> | null,
  onCall(asked: Payload<DdzViewEvents.CALL_REQUEST>) {
    // Takes the highest bid on offer: of 0, 1, 2 and 3 he calls 3.
    if (isOwn(asked)) ddzSystem.sendCall(Math.max(...asked.scores));
  },
  onDouble(asked: Payload<DdzViewEvents.DOUBLE_REQUEST>) {
    if (isOwn(asked)) ddzSystem.sendDouble(true);
  },
  onTurn(asked: Payload<DdzViewEvents.PLAY_REQUEST>) {
    // Only own turns count, since isOwn is tested before the decrement. Infinity less one is still
    // Infinity, so by default he never falls asleep.
    if (!isOwn(asked) || --player.turnsAwake < 0) return;
    ddzSystem.sendPlay(ddzBotPlay(table()));
  },
  onOver(end: Payload<DdzViewEvents.GAME_OVER>) {
    player.over = end;
  },
};
msgCenter.on(DdzViewEvents.CALL_REQUEST, player, player.onCall);
msgCenter.on(DdzViewEvents.DOUBLE_REQUEST, player, player.onDouble);
msgCenter.on(DdzViewEvents.PLAY_REQUEST, player, player.onTurn);
msgCenter.on(DdzViewEvents.GAME_OVER, player, player.onOver);

/**
 * A Map keeps the order of insertion, so the last value is the newest table. The list goes by
 * seat.
 */
const coins = () => [...server.tables.values()].at(-1)!.seats.map((seat) => seat!.player.items[1000]);

const signUp = (game: string, match: number) => gameSystem.SignupReq('island', match, `${game}-1`);

async function leave(): Promise<void> {
  ddzSystem.exitToHallFromGame(true);
  await h.advance(1000);
}

test.each([
  ['ddz', 701],
  ['ddzbxp', 801],
])('ten hands of %s: at the end of each the record agrees with the server', async (game, match) => {
  signUp(game, match);
  for (let hand = 0; hand < 10; hand++) {
    // Cleared before time moves on, or h.until would be content with the result of the hand
    // before.
    player.over = null;
    const { results } = await h.until(() => player.over, 600_000);
    const seats = results.map(({ seat }) => table().getPlayer(seat!)!);
    expect(seats.map(({ handCount }) => handCount)).toEqual(results.map(({ cards }) => cards!.length));
    // Compared by position: the results have to come in the order of the seats, as coins() does.
    expect(seats.map(({ curScores }) => curScores)).toEqual(coins());
    await h.advance(1000);
    gameSystem.reqContinueGame(match, `${game}-1`);
  }
  await leave();
});

test('a connection lost in mid-hand costs the record nothing', async () => {
  // The copy is deep, so that later changes to the record can't reach it. The three fields left
  // out hang on the moment of asking or entering, which a return may change.
  const recordOf = (record = table()) =>
    structuredClone(omit(record, ['timeoutSec', 'askedAt', 'enteredAt']));
  const isOwnTurn = () => ddzSystem.ddzData?.phase === DdzGamePhase.Playing && player.turnsAwake < 0;
  signUp('ddz', 701);
  // The count goes 2, 1, 0 over two answered turns; the third makes it -1 and stays unanswered,
  // which is the state isOwnTurn waits for.
  player.turnsAwake = 2;
  await h.until(isOwnTurn, 600_000);
  const [former, before] = [table(), recordOf()];
  server.fault({ drop: 'now' });
  // Another object shows that the record was built anew; without that test the old one would
  // satisfy the wait at once.
  await h.until(() => table() !== former && isOwnTurn(), 20_000);
  expect(recordOf()).toEqual(before);
  await leave();
});
