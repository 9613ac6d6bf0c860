/*
 * Two clients on one server play runfast in a room of their own: anna opens it, ben joins by its
 * number. Anna is dealt a hand that wins in one play, so each hand is over quickly and the test
 * can look at what lies around it: a reload, a vote to break up, the results and another game.
 */
import { afterAll, expect, test } from 'vitest';
import { CardCodec, CardSuit } from '../../src/cards/CardCodec';
import { runfastDeck } from '../../src/games/runfast/rules/deck';
import { type Client, openClient } from './client';
import { handOf, swipe } from './handRow';

let anna: Client;
let ben: Client;
afterAll(async () => {
  // Ben plays on the server that anna's client brought along, so he leaves first.
  await ben.close();
  await anna.close();
});

/** Red pairs from three to ten: they go in one play. */
const pairs = runfastDeck.filter(
  (card) => CardCodec.point(card) <= 10 && [CardSuit.Diamond, CardSuit.Heart].includes(CardCodec.suit(card)),
);

async function winAtOnce(client: Client): Promise<void> {
  await client.find('groupDiscardBtns');
  // Eight ranks with two red cards each are 16 cards, the whole hand.
  await swipe(client, await handOf(client, 16), 0, 15);
  await client.tap('btnDiscard');
}

test('two friends play two hands and a bot with them, and then one more', async () => {
  anna = await openClient();
  ben = await openClient({ served: anna.served });
  // One order for each hand: two before the result, and one after `againBtn`.
  for (let hand = 0; hand < 3; hand++) anna.games.next('runfast', { players: 2, hands: [pairs] });

  await anna.tap('BtnFD');
  await anna.tap('btn_pdk');
  await anna.tap('c2/tn');
  await anna.page.keyboard.type('2');
  await anna.page.keyboard.press('Enter');
  await anna.shot('rooms-rules');
  await anna.tap('btn_create');
  // The text carries markup, so the six digits are looked for right behind a closing bracket.
  const number = (await anna.text('roomrule/fh'))!.match(/>(\d{6})/)![1]!;
  await anna.shot('rooms-waiting');

  await ben.tap('BtnFD');
  await ben.tap('btn_join');
  for (const digit of number) await ben.tap(`btn_num_${digit}`);
  await ben.find('roomrule/fh');
  await ben.shot('rooms-joined');

  await winAtOnce(anna);
  await anna.shot('rooms-won');
  // Ben comes back to the same room by himself; the vote then has to reach his new page.
  await ben.page.reload();
  await anna.tap('menuBtn');
  await anna.tap('btnReqDissolution');
  await anna.tap('commitBtn');
  await ben.find('btnRefuse');
  await ben.shot('rooms-vote');
  // His refusal keeps the room open, so the second hand can still be played.
  await ben.tap('btnRefuse');
  await winAtOnce(anna);
  // Both results are there, and pictured, before anyone taps on.
  for (const client of [anna, ben]) await client.find('againBtn');
  await anna.shot('rooms-result-anna');
  await ben.shot('rooms-result-ben');
  for (const client of [anna, ben]) await client.tap('againBtn');
  await winAtOnce(anna);
  await ben.shot('rooms-again');
  expect([...anna.errors, ...ben.errors]).toEqual([]);
});
