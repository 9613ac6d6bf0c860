/*
 * Plays the poker games through a headless client while the player dithers, looks on or loses his
 * line, or while the server repeats and reorders what it says. `sitDown` starts a prepared hand
 * with a fixed random seed and gives each test the hand and a player to act with. Client, server
 * and the list of deeds are shared, so a test that changes the server's habits or faults sets them
 * back. `afterEach` waits for the result's button, hence each test has to bring its hand to an
 * end.
 */
import { afterEach, expect, test } from 'vitest';
import type { HandOrder } from '../../server/games/Game';
import type { GameName } from '../../server/games/games';
import { onlyHabits, plainHabits } from '../../server/habits';
import { tableOf } from '../../server/tables/Table';
import { swaps } from '../../server/wire/Telling';
import { CardCodec } from '../../src/cards/CardCodec';
import { seededRandom } from '../../src/cards/deck';
import { GameUtil } from '../../src/core/defs/GameDef';
import { canvas } from '../../src/engine/scene';
import { ddzDeck } from '../../src/games/ddz/rules/deck';
import { gameSystem } from '../../src/net/systems/GameSystem';
import { gameSystemMgr } from '../../src/net/systems/GameSystemManager';
import { PokerSystem } from '../../src/table/flow/PokerSystem';
import { openClient } from './client';
import { Diary } from './Diary';
import { games } from './games';
import { sightOf } from './TableStory';
import { type CardTouch, WaveringPlayer } from './WaveringPlayer';

const { h, server, scene } = await openClient({ seed: 3 });
await scene('hallScene', 30_000);
/**
 * `deeds` is one growing list. The test of the idlers empties it in place, so it must not be
 * replaced by a new array.
 */
const { deeds } = new Diary(h, server);

const pokerGames = (Object.keys(games) as GameName[]).filter(
  (name) => games[name]!.system instanceof PokerSystem,
);

const bomb = ddzDeck.filter((card) => CardCodec.point(card) === 8);

/** At a coin table. */
async function sitDown(name: GameName, order: HandOrder & { firstCall?: number; banker?: number }) {
  // Items, seed and order are set before the signup, since the hand is dealt in answer to it. The
  // function returns once the server has a hand for the account, which may be before the client
  // asks anything, so callers still wait for `player.asked`.
  const game = games[name]!;
  const account = server.accounts.get('10001');
  server.setItems('10001', { 1000: 10_000 });
  Object.assign(server, { random: seededRandom(7) }); // whatever was played before
  server.next(name, order);
  gameSystem.SignupReq('island', GameUtil.GameTypeString2Type(name) * 100 + 1, `${name}-1`);
  await h.until(() => tableOf(server, account)?.hand, 20_000);
  const hand = tableOf(server, account)!.hand!;
  /** The server plays for who sleeps. */
  const sleep = (isAsleep: boolean) => hand.trust(game.system.gameData!.selfSeat, isAsleep);
  return { game, hand, sleep, player: new game.Player(h) as CardTouch };
}

afterEach(async () => {
  // The button is waited for, not forced: a test that leaves its hand unfinished fails here after
  // 30 seconds.
  await h.until(() => h.find('btn_continue'), 30_000);
  gameSystemMgr.curGameSystem!.exitToHallFromGame(true);
  await scene('hallScene');
  await h.advance(500);
});

test.each(pokerGames)('%s: what is tried and taken back leaves no trace', async (name) => {
  const { game, hand, sleep, player } = await sitDown(name, name === 'stare' ? {} : { hands: [bomb] });
  const wavering = new WaveringPlayer(player, h, game, () => sleep(true));
  const { random } = Math;
  // A fixed sequence makes a failing run repeatable. It is put in after `sitDown` and taken out
  // before the check, as the other tests share this `Math`.
  Math.random = seededRandom(5);
  for (;;) {
    await h.until(() => player.asked || hand.isOver, 100_000);
    if (hand.isOver) break;
    await h.advance(800); // what moves comes to rest
    // The question can lapse during those 800 ms. Then the loop waits for the next one instead of
    // deciding on nothing.
    if (!player.asked) continue;
    await wavering.decide();
    await h.advance(300);
    // He naps when his own question is answered and the hand still runs, thus between two turns.
    if (!player.asked && !hand.isOver) await wavering.nap();
  }
  Math.random = random;
  expect([...wavering.complaints]).toEqual([]);
});

test.each(pokerGames)(
  '%s: whatever is told in another order, or twice, the record says what the server has said',
  async (name) => {
    // The witness listens from before the deal, so that it misses nothing the client is told.
    const witness = new games[name]!.Witness();
    server.onlookers.push(witness);
    server.habits = onlyHabits([...Object.keys(swaps), 'repeatsItself']);
    const { game, hand, player } = await sitDown(name, {});
    // Comparing gives null where client and witness agree. The final `[null]` therefore also
    // proves that at least one comparison took place, which an empty set would not.
    const differences = new Set<string | null>();
    let asked = 0;
    while (!hand.isOver) {
      await h.until(() => player.asked || hand.isOver, 100_000);
      await h.advance(1000);
      if (!player.asked) continue;
      differences.add(witness.compare(game.system.gameData!));
      // At the fourth question the line breaks instead of an answer. The loop goes on, so the
      // comparisons after it cover what the client has restored.
      if (++asked === 4) server.fault({ drop: 'now' });
      else await player.decide();
      await h.advance(300);
    }
    server.habits = plainHabits;
    server.onlookers.splice(server.onlookers.indexOf(witness));
    expect([...differences]).toEqual([null]);
  },
);

test.each(pokerGames)(
  '%s: who thinks can answer all the while, though he is asked again and again',
  async (name) => {
    server.habits = onlyHabits(['asksAgain']);
    const { hand, sleep, player } = await sitDown(name, name === 'stare' ? { banker: 0 } : { hands: [bomb] });
    await h.until(() => player.asked, 60_000);
    // The question is noted once and then sampled 180 times, every 50 ms for 9 seconds. A single
    // moment without it would add null to `seen` and fail the test.
    const { asked } = player;
    const seen = new Set<string | null>();
    for (let ms = 0; ms < 9000; ms += 50) {
      await h.advance(50);
      seen.add(player.asked);
    }
    server.habits = plainHabits;
    sleep(true);
    await h.until(() => hand.isOver, 300_000);
    expect([...seen]).toEqual([asked]);
  },
);

test('an answer that nobody is told of holds up the next question only for a moment', async () => {
  const { hand, player, game } = await sitDown('runfast', {});
  const isAwaited = () => hand.isAwaited(game.system.gameData!.selfSeat);
  await h.until(() => player.asked, 60_000);
  // Both answers are covered because the player may play or pass.
  for (const lose of ['pb.RunfastPlayAck', 'pb.RunfastPassAck'] as const) server.fault({ lose, times: 3 });
  await player.decide();
  // The server no longer waits for him although the client was not told, so his answer has
  // arrived. Next the turn has to come round to him again within 20 seconds.
  await h.until(() => !isAwaited());
  await h.until(isAwaited, 20_000);
  await h.advance(1500);
  expect([isAwaited(), player.asked]).toEqual([true, expect.stringContaining('Btns')]);
  server.faults.clear();
  hand.trust(game.system.gameData!.selfSeat, true);
});

interface Idler {
  who: string;
  name: GameName;
  order?: Parameters<typeof sitDown>[1];
  /** What he presses all the same. */
  only?: string;
}

/** Of a clock. */
const RED = /^red$|timer_red/;

/** "DdzPlayReq ♥3": what is asked of the hand's server. */
function toldInTable(deed: string): string {
  // The request travels as base64 JSON after `msg:`. A deed without it is returned as it is. With
  // cards, their labels follow the last part of the type; without, the remaining fields follow as
  // JSON.
  const [, packed] = /msg:([^}]*)/.exec(deed) ?? [];
  if (!packed) return deed;
  const { '@type': type, requestid, cards, ...rest } = JSON.parse(atob(packed)).req;
  const words: string[] = cards?.map(CardCodec.shortLabel) ?? [JSON.stringify(rest)];
  return `${type.split('.').at(-1)} ${words.join(' ')}`.trim();
}

test.each([
  { who: 'ddz', name: 'ddz', order: { firstCall: 0 } },
  { who: 'a landlord', name: 'ddz', order: { firstCall: 0 }, only: 'btnCallThree' },
  { who: 'guandan', name: 'guandan' },
  { who: 'runfast', name: 'runfast' },
  { who: 'stare', name: 'stare', order: { banker: 0 } },
] as const)('who only looks on: $who', async ({ name, order = {}, only = '' }: Idler) => {
  const { hand, sleep, player } = await sitDown(name, order);
  const told = new Set<string>();
  while (!hand.isOver) {
    await h.until(() => player.asked || hand.isOver, 100_000);
    const { asked } = player;
    if (!asked) break;
    if (only && h.find(only)) h.tap(only);
    // Emptied at each question, so what is recorded next belongs to this one.
    deeds.length = 0;
    let look = '';
    // Ends when the question changes, something is sent or the hand is over. Looking every 500 ms
    // is enough to note a clock that has turned red.
    while (player.asked === asked && deeds.length === 0 && !hand.isOver) {
      await h.advance(500);
      if ([...sightOf(canvas).values()].some((what) => RED.test(what))) look = ', red in the end';
    }
    // `told` is a set, so a question that ends the same way several times gives one line in the
    // snapshot.
    told.add(`${asked}${look}: ${deeds.map(toldInTable).join(', ') || 'nothing'}`);
    await h.advance(100);
    // Takes him out of the server's hands, so that he can idle over the next question too.
    sleep(false);
  }
  expect([...told].join('\n')).toMatchSnapshot();
});
