/*
 * Plays one prepared hand per entry of `endings` in a headless client and compares what the client
 * tells of its end with a snapshot. The cards are named by short labels, looked up in the ddz
 * deck, and handed to the server before the player signs up. The server then plays seat 0 to the
 * end of the hand. One client serves all the cases in turn, so each must find the hall and leave
 * it behind again.
 */
import { expect, test } from 'vitest';
import '../screens/pictureNames';
import type { HandOrder } from '../../server/games/Game';
import type { GameName } from '../../server/games/games';
import { tableOf } from '../../server/tables/Table';
import { CardCodec } from '../../src/cards/CardCodec';
import { GameType, GameUtil } from '../../src/core/defs/GameDef';
import { ddzDeck } from '../../src/games/ddz/rules/deck';
import { gameSystem } from '../../src/net/systems/GameSystem';
import { gameSystemMgr } from '../../src/net/systems/GameSystemManager';
import { openClient } from './client';
import { tellEnding } from './tellEnding';

const { h, server, scene } = await openClient({ seed: 3 });
await scene('hallScene', 30_000);

const byLabel = new Map(ddzDeck.map((card) => [CardCodec.shortLabel(card), card]));
/**
 * A label has to match `CardCodec.shortLabel` exactly, because the `!` lets a misspelt one through
 * as undefined.
 */
const cards = (labels: string) => labels.split(' ').map((label) => byLabel.get(label)!);
/** "3 4": all threes and fours. */
const all = (points: string) =>
  points.split(' ').flatMap((point) => cards(`♦${point} ♣${point} ♥${point} ♠${point}`));

/**
 * This relies on the deck's order, with the jokers as its last two cards.
 */
const jokers = ddzDeck.slice(-2);
/**
 * Gives each card two times over, so `twice('1 K Q')` makes 24 cards.
 */
const twice = (points: string) => [...all(points), ...all(points)];
const strong = all('2 1 K Q');
const weak = all('3 5 7 9');

interface Ending {
  game: GameType;
  /** The player sits at seat 0. */
  order?: HandOrder & { firstCall?: number; banker?: number };
  /** Who calls for the landlord's cards, whatever he holds. */
  caller?: number;
}

/**
 * Place in `hands` is the seat. An empty list keeps a seat's place, as in `[weak, [], strong]`,
 * where the strong cards go to seat 2.
 */
const endings: Record<string, Ending> = {
  'a landlord who wins': { game: GameType.DDZ, order: { firstCall: 0, hands: [strong] } },
  'a landlord who loses': {
    game: GameType.DDZ,
    order: { firstCall: 0, hands: [[...jokers, ...cards('♦2 ♣2 ♦3 ♦5 ♦7 ♦9 ♦J ♣3 ♣5 ♣7')], all('1 K Q 10')] },
  },
  'a farmer whose partner wins': {
    game: GameType.DDZ,
    order: { firstCall: 1, hands: [weak, [], strong] },
    caller: 1,
  },
  'a farmer who loses': { game: GameType.DDZ, order: { firstCall: 1, hands: [weak, strong] } },
  'run fast, won': { game: GameType.RUNFAST, order: { hands: [all('3 K Q J')] } },
  'run fast, lost': { game: GameType.RUNFAST, order: { hands: [all('5 6'), all('3 K Q J')] } },
  'guandan, the second loses': { game: GameType.GUANDAN, order: { hands: [twice('1 K Q')] } },
  'guandan, the third wins': { game: GameType.GUANDAN, order: { hands: [[], [], twice('1 K Q')] } },
  'guandan, the last loses': {
    game: GameType.GUANDAN,
    order: { hands: [[], twice('1 K Q'), [], twice('J 10 9')] },
  },
  'stare, won': { game: GameType.STARE, order: { banker: 0, hands: [[...all('8'), jokers[0]!]] } },
  'stare, lost': { game: GameType.STARE, order: { banker: 1, hands: [[], [...all('8'), jokers[0]!]] } },
};

test.each(Object.entries(endings))('%s', async (_, { game, order = {}, caller }) => {
  const word = GameUtil.GameTypeType2String(game) as GameName;
  server.setItems('10001', { 1000: 10_000 });
  // The order has to be in before the signup that starts the hand.
  server.next(word, order);
  if (caller !== undefined) server.bot(caller, { score: 3 });
  gameSystem.SignupReq('island', game * 100 + 1, `${word}-1`);
  const hand = () => tableOf(server, server.accounts.get('10001'))?.hand;
  await h.until(() => hand(), 20_000);
  hand()!.trust(0, true);
  await h.until(() => hand()!.isOver, 600_000);
  const told = await tellEnding(h, () => h.find('btn_continue') !== null);
  // The next case signs up from the hall with the same client.
  gameSystemMgr.curGameSystem!.exitToHallFromGame(true);
  await scene('hallScene');
  await h.advance(500);
  expect(told).toMatchSnapshot();
});
