/*
 * Plays one mahjong hand from deal to result on a headless client and fails if a method of the
 * rule set in ./ruleSet was not called on the way. While the module loads, the methods are wrapped
 * so that a call strikes their name from `unasked`. The test then scripts the server, joins the
 * match and takes the player's turns one by one; the steps depend on the tiles dealt, so neither
 * can be reordered alone.
 */
import '../screens/pictureNames';
import { expect, test } from 'vitest';
import { registerTable } from '../../src/assets/bundleTable';
import { REQUEST_TYPE_DISCARD_TILE } from '../../src/core/defs/MahjongDef';
import { twoTapDiscard } from '../../src/core/mahjongOptions';
import { openClient } from './client';
import { ownTile } from './mahjongPlayer';
import { joinFirstMatch } from './matches';
import * as furniture from './ruleSet/furniture';
import * as hands from './ruleSet/hands';
import { useAll } from './ruleSet/offers';
import { Play } from './ruleSet/Play';
import { rows } from './ruleSet/prefabs';
import { Scene } from './ruleSet/Scene';
import { Data, Player, system } from './ruleSet/System';

const { h, server, scene } = await openClient({ seed: 3 });

/** All that the rules have an answer to, until the table asks for it. */
const unasked = new Set<string>();
// Own prototype properties only: inherited methods and instance fields don't count. A method added
// to one of these classes therefore fails the test until some step leads the table to it.
for (const { name, prototype } of Object.values({ ...furniture, ...hands, Play, Scene, Data, Player })) {
  for (const [hook, { value: answer }] of Object.entries(Object.getOwnPropertyDescriptors(prototype))) {
    if (hook === 'constructor') continue;
    unasked.add(`${name}.${hook}`);
    Object.defineProperty(prototype, hook, {
      value(...told: unknown[]) {
        unasked.delete(`${name}.${hook}`);
        // Called with the table's own `this`, and the result is handed on, so a wrapped hook
        // behaves as before.
        return answer.apply(this, told);
      },
    });
  }
}

const button = (name: string) =>
  h.until(
    () => h.find('actionPanel/btns')?.children.find((each) => each.active && each.name === name),
    20_000,
  );

async function press(point: { x: number; y: number }, ms: number): Promise<void> {
  const finger = h.touch();
  finger.start(point);
  await h.advance(ms);
  finger.end();
  await h.advance(200);
}

async function touch(tile: number): Promise<void> {
  await press(ownTile(h, tile)!.toWorld({ x: 0, y: 0 }), 50);
}

test('a rule set with what every table must have plays a hand, and is asked for all that it answers', async () => {
  await scene('hallScene', 30_000);
  registerTable(rows, {});
  const [EAST, PAIR, LAST] = [769, 561, 65];
  const junk = [97, 129, 385, 337, 641, 593, 785, 801, 817, 1025, 1041];
  /** What the others discard, one after the other. */
  const discards = [PAIR, 1057, 1057, 1057, 1057, LAST];
  // 49 at the head of the wall joins the 33 in hand, and LAST, 65, closes that run in steps of 16.
  // EAST is needed twice: thrown in the first turn, and again when the hand is called ready.
  server.next('mjhaeb', {
    banker: 0,
    hands: [
      [1, 1, 1, 1, 273, 289, 305, 513, 529, 545, PAIR, PAIR, 33, EAST],
      ...[0, 1, 2].map((i) => [discards[i]!, discards[i + 3]!, ...junk]),
    ],
    wall: [49, 113, 113, 113, EAST],
  });
  // Seat 1 gets entries 0 and 3, PAIR and then 1057; its hand above was dealt the same two, so
  // both can be thrown.
  for (const [i, tile] of discards.entries())
    server.bot((i % 3) + 1, { request_type: REQUEST_TYPE_DISCARD_TILE, tile });
  await joinFirstMatch(h, 'BtnMahjong');

  // Four of a kind, and a discard with one tap
  h.tap(await button('7'));
  await button('4');
  twoTapDiscard.value = false;
  await touch(EAST);
  // Back to two taps, since the next first touch of EAST must show the waits and leave the tile in
  // hand.
  twoTapDiscard.value = true;
  h.tap(await button('2'));

  // A look around: the tile counter, a present for the neighbour, another app
  await button('4');
  await press({ x: 640, y: 300 }, 800);
  h.tap('character1/avatar');
  h.tap(await h.until(() => h.find('emojiother/1')));
  h.hide();
  h.show();

  // The hand is called ready, which only one discard leaves it
  await touch(EAST);
  expect(h.get('tingView/tileGroupView').children).toHaveLength(2);
  expect(h.find('character3/avatar/bg_kuang/discard_effect')).toBeTruthy();
  h.tap(await button('4'));
  await h.advance(300);
  // Throwing PAIR would break the ready hand; the win below needs it to stay.
  await touch(PAIR);
  await touch(EAST);
  system.sendTrust(true);
  await h.until(() => h.find('trustView'));
  h.tap('trustView/bg');
  // Losing the line is part of the count too: Play has a hook for it.
  server.fault({ drop: 'now' });

  h.tap(await button('3'));
  await h.until(() => system.gameData!.isResultDataStage(), 20_000);
  await h.advance(1000);
  expect([system.gameData!.isSelfWin(), h.find('jipaiqiView')]).toEqual([true, null]);
  await h.until(() => h.find('btn_continue'));
  await press({ x: 400, y: 400 }, 500);
  useAll(h.get(Play).requireComponent(Play));
  await h.advance(3000);
  system.exitToHallFromGame(true);
  await scene('hallScene');
  await h.advance(1000);
  // Compared as a list, so that a failure names the missing hooks, such as Play.onHuAck. It comes
  // after the exit, so calls made on leaving still count.
  expect([...unasked]).toEqual([]);
});
