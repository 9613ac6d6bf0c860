/*
 * Drives the hand layer and its bottom bar with simulated fingers and compares card names with
 * what the nodes then show. The table is loaded once, while each test gets a new instance of it
 * and a new record. Cards go into the record first and are then drawn from it, and the results are
 * read back from the positions and selection of the card nodes. Time passes only through awaited
 * advances, so a test that depends on movement or a long press must advance far enough before it
 * looks.
 */
import art from 'virtual:art';
import { groupBy } from 'es-toolkit';
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { assetManager } from '../../../../assets/AssetManager';
import { registerTable } from '../../../../assets/bundleTable';
import { GameType } from '../../../../core/defs/GameDef';
import { assign } from '../../../../engine/assign';
import { instantiate } from '../../../../engine/instantiate';
import type { Node } from '../../../../engine/node';
import { type Prefab, prefab } from '../../../../engine/prefab';
import { canvas } from '../../../../engine/scene';
import { h } from '../../../../table/testTable';
import { GuandanCardPatternCalculator } from '../../rules/GuandanCardPatternCalculator';
import { cards, LEVEL, names, wire } from '../../rules/testCards';
import { GuandanData } from '../../state/GuandanData';
import { loadCards } from '../cards/cardNodes';
import { GuandanCardView } from '../cards/GuandanCardView';
import { GuandanHandLayer } from './GuandanHandLayer';
import { bottomBarNode, handNode } from './handNodes';

let table: Prefab;
let hand: GuandanHandLayer;
let record: GuandanData;

beforeAll(async () => {
  // The hand and the bar share one screen, so that taps on the buttons act on the selection made
  // by touch.
  const screen = prefab('table', { width: 1280, height: 720 }, [], [handNode, bottomBarNode]);
  registerTable({ module_guandan: {}, test: { 'table.prefab': async () => ({ default: screen }) } }, art);
  const cardsLoaded = loadCards();
  assetManager.load('table.prefab', 'prefab');
  // The load call hands back nothing that is used here, so the asset is polled until it is there.
  table = await h.until(() => assetManager.getAsset('table.prefab', 'prefab'));
  await cardsLoaded;
});

beforeEach(() => {
  canvas.destroyAllChildren();
  const node = instantiate(table);
  canvas.addChild(node);
  hand = node.getChildByName('handCardLayer')!.requireComponent(GuandanHandLayer);
  record = new GuandanData(1, GameType.GUANDAN);
  // Seat 0 is the seat that hold and playThe write to, and the level is the one that playOf
  // calculates with.
  assign(record, { selfSeat: 0, levelRank: LEVEL });
  hand.setCanSelect(true);
});

/** The record has it that these are the own cards. */
function hold(text: string, isDealt = false): void {
  record.openHand(0, wire(text));
  hand.draw(record.hand, isDealt);
}
/** The server says so. */
function playThe(text: string): void {
  record.play(0, wire(text));
  hand.draw(record.hand);
}

const viewOf = (node: Node) => node.requireComponent(GuandanCardView);
const nameOf = (node: Node) => names([viewOf(node).getCard()!]);

/** From left to right, each from the lowest card up. */
const columns = () =>
  Object.values(groupBy([...hand.handCardNodes()], ({ x }) => x.toFixed(1)))
    .sort(([a], [b]) => a!.x - b!.x)
    .map((column) => column.sort((a, b) => a.y - b.y));
const shown = () => columns().map((column) => column.map(nameOf).join(' '));
/**
 * In the order of the card nodes, not in the order in which they were touched.
 */
const selected = () =>
  names(
    hand
      .handCardNodes()
      .map(viewOf)
      .filter((v) => v.isSelected())
      .map((v) => v.getCard()!),
  );

/** The part of a card that no other covers. */
function on(column: number, row: number) {
  // A column covers the one to its left, and a card the ones above it, so the upper left corner
  // stays free. The place is worked out at the call and does not follow a card that moves later.
  const { x, y } = columns().at(column)!.at(row)!;
  return { x: x - 50, y: y + 60 };
}
const beside = { x: 640, y: 500 };

/**
 * Without further points this is a tap. A further point makes it a swipe if it lies more than 5
 * units away on either axis.
 */
function touch(from: { x: number; y: number }, ...way: { x: number; y: number }[]): void {
  const finger = h.touch();
  finger.start(from);
  for (const point of way) finger.move(point);
  finger.end();
}

const playOf = (text: string) =>
  new GuandanCardPatternCalculator(LEVEL).calcCardPatternsWithFixedCards(cards(text)).at(-1)!;

/**
 * Holds a straight flush in spades from ten to ace and four sixes, the two groups that the
 * arranging test expects.
 */
const rich = 'RJ 7♥ A♠ K♠ Q♠ J♠ 10♠ 9♥ 9♣ 6♠ 6♥ 6♣ 6♦ 3♦ 3♣';

test('what is selected stays so when the hand is drawn anew, but not among other cards', () => {
  hold('3♦ 4♣ 5♠');
  hand.raise(wire('4♣'));
  const chosen = ['3♦ 4♣', '3♦ 4♣ K♠'].map((held) => {
    hold(held);
    return selected();
  });
  // The first redraw merely loses 5♠, so 4♣ stays selected; the second brings in K♠, which ends
  // the selection.
  expect(chosen).toEqual(['4♣', '']);
});

test('a thumb that rests on a card selects nothing once another finger taps', async () => {
  hold('3♦ 4♣ 5♠');
  const thumb = h.touch(2);
  thumb.start(on(0, 0));
  await h.advance(600);
  touch(on(1, 0));
  // Lifting the thumb must change nothing: its touch was given up, with 3♦ put back, when the
  // other finger took over.
  thumb.end();
  expect(selected()).toBe('4♣');
});

test('one key arranges the hand into groups, and the same one puts all back', async () => {
  hold(rich);
  const before = shown();
  h.tap('btnQuickArrange');
  await h.advance(100);
  h.tapAgain(); // a double tap is one
  await h.advance(300);
  // Sorted because it does not matter which of the two groups stands further left.
  expect(shown().slice(0, 2).sort()).toEqual(['10♠ J♠ Q♠ K♠ A♠', '6♠ 6♥ 6♣ 6♦']);
  h.tap('btnQuickArrange');
  await h.advance(300);
  expect(shown()).toEqual(before);
});

test('a group locked by hand is taken up as a whole, and put back alone', async () => {
  hold('K♠ K♥ Q♠ Q♥ J♠ J♥ 5♠ 4♠');
  touch(on(0, 0), on(1, 0), on(2, 0));
  // One move across two columns: Q♥ is found by the nine places looked at in between.
  touch(on(0, 1), on(2, 1));
  h.tap('btnLock');
  await h.advance(300);
  expect(shown()).toEqual(['5♠', '4♠', expect.stringMatching(/^(\S+ ?){6}$/)]);
  const heights = columns()[2]!.map(({ y }) => y);
  // Six cards of three ranks have two further ranks that keep 40 units each. The other three steps
  // share what is left of 160: (160 - 80) / 3 is about 27.
  expect(heights.slice(1).map((y, i) => Math.round(y - heights[i]!))).toEqual([27, 40, 27, 40, 27]); // each rank is whole once
  touch(on(2, 3));
  expect(selected().split(' ')).toHaveLength(6);
  touch(on(0, 0));
  expect(selected().split(' ')).toHaveLength(7);
  h.tap('btnLock'); // holds locked cards
  h.tap('btnQuickArrange');
  await h.advance(300);
  // Five columns are K, Q, J, 5 and 4 again, so the group was released and its selection dropped
  // with it.
  expect([shown().length, selected()]).toEqual([5, '']);
});

test.each([
  { what: 'a tap selects a card', way: () => [on(1, 0)], result: 'K♠' },
  { what: 'a swipe sweeps along the lowest cards', way: () => [on(0, 0), on(3, 0)], result: 'A♠ K♠ Q♠ J♠' },
  { what: 'one down a column stays in it', way: () => [on(1, 2), on(1, 0)], result: 'K♠ K♥ K♣' },
  { what: 'back over a card lets go of it', way: () => [on(0, 0), on(1, 0), on(0, 0)], result: 'K♠' },
  { what: 'a tap beside the cards lets go of all', before: 'A♠ J♠', way: () => [beside], result: '' },
  {
    what: 'a trembling finger taps one card',
    // 4 units are within the 5 that a resting finger may move, so this remains a tap.
    way: () => [on(1, 0), { ...on(1, 0), x: on(1, 0).x - 4 }],
    result: 'K♠',
  },
])('$what', ({ before = '', way, result }) => {
  hold('A♠ K♠ K♥ K♣ Q♠ J♠');
  hand.raise(wire(before));
  // The points are asked for after the hand is drawn, since they depend on where its cards stand.
  const [from, ...rest] = way();
  touch(from!, ...rest);
  expect(selected()).toBe(result);
});

test('a finger that rests beside the cards asks for the last trick', async () => {
  const heard: boolean[] = [];
  hand.onLongPressEmpty = (isOn) => heard.push(isOn);
  hold('A♠');
  const finger = h.touch();
  finger.start(beside);
  await h.advance(600);
  finger.end();
  // Lifted before the half second is over, so the wait that follows must bring no second call.
  touch(beside);
  await h.advance(600);
  expect(heard).toEqual([true, false]);
});

test('hints come one after the other, and there is none for a lead', () => {
  hold('A♠ K♠ 9♠ 4♠');
  const asked = () => {
    hand.promptTakeOutCards();
    return selected();
  };
  hand.rebuildPromptTips(playOf('8♠'));
  // 4♠ does not beat the eight and is left out; the fourth request starts again at 9♠.
  expect([hand.hasBiggerThanMax(), asked(), asked(), asked(), asked()]).toEqual([
    true,
    '9♠',
    'K♠',
    'A♠',
    '9♠',
  ]);
  // Lets go of the last hint, which would otherwise still count as selected below.
  hand.raise([]);
  hand.rebuildPromptTips(null);
  expect(asked()).toBe('');
});

test.each([
  { selection: '', target: '', isPlay: false },
  { selection: 'A♠ 9♠', target: '', isPlay: false },
  { selection: '9♠', target: 'K♦', isPlay: false },
  { selection: '9♠ 7♥', target: '8♦ 8♣', isPlay: true },
])('"$selection" against "$target": $isPlay', ({ selection, target, isPlay }) => {
  hold('7♥ A♠ 9♠');
  hand.raise(wire(selection));
  // In the last case 7♥ stands in for a second nine, and the pair beats the eights. An unplayable
  // selection gives null, counted as 0 below.
  const play = hand.tryResolvePlay(target ? playOf(target) : null);
  expect(play?.getCardCount() ?? 0).toBe(isPlay ? 2 : 0);
});

test('what the server has played leaves the hand, not what came too late', () => {
  hold('K♠ K♥ 4♦ 3♠');
  const send = (text: string) => record.hand.takeOutCardsBegin(playOf(text));
  send('3♠');
  playThe('4♦');
  // The server played 4♦ instead of the 3♠ that was sent, so 3♠ is back in the hand.
  expect(shown()).toEqual(['K♠ K♥', '3♠']);
  send('3♠');
  playThe('');
  playThe('K♥');
  // The hand has no A♥, so nothing may leave it.
  playThe('A♥');
  expect(shown()).toEqual(['K♠', '3♠']);
});

test('a card that is tapped while a play is on its way stays selected', () => {
  hold('K♠ 4♦ 3♠');
  hand.raise(wire('3♠'));
  record.hand.takeOutCardsBegin(hand.tryResolvePlay(null)!);
  touch(on(0, 0));
  playThe('3♠');
  expect([shown(), selected()]).toEqual([['K♠', '4♦'], 'K♠']);
});

test('a card that the server has just played is locked in no group, though it still rises out of the hand', () => {
  hold('K♠ 3♠ 3♥ 3♣');
  hand.raise(wire('3♠ 3♥ 3♣'));
  // Goes to the record without a redraw, unlike playThe, so 3♠ is still shown and selected when
  // the lock is tapped.
  record.play(0, wire('3♠'));
  h.tap('btnLock');
  hand.draw(record.hand);
  expect(shown()).toEqual(['K♠', '3♥ 3♣']);
});

test('a deal ends once, in its time or cut short, and the next hand shows the same nodes', async () => {
  const whole = `${rich} 2♠ 2♥ 2♣ 4♠ 4♥ 4♣ 5♠ 5♥ 5♣ 8♠ 8♥ 8♣`;
  const heard: string[] = [];
  hand.onDealComplete = () => heard.push('complete');
  hand.onOtherDealTick = (count) => {
    if (count === 27) heard.push('others');
  };
  hold(whole, true);
  // With 27 cards the last flight ends after 1.95 + 0.2 seconds; gathering and spreading bring the
  // end to 2.6. The other seats have their last card at 2.1, hence the order of the two entries.
  await h.advance(2700);
  // The splice also empties the list, so that what follows counts the second deal alone.
  expect([heard.splice(0), hand.isDealing()]).toEqual([['others', 'complete'], false]);

  const nodes = hand.handCardNodes();
  hold(rich, true);
  await h.advance(500);
  // Drawn without a deal at 0.5 of about 1.8 seconds, which cuts the running one short and
  // completes it at once.
  hold('A♠ K♠ 3♦');
  expect([heard, hand.isDealing(), shown()]).toEqual([['complete'], false, ['A♠', 'K♠', '3♦']]);
  expect(hand.handCardNodes().every((node) => nodes.includes(node))).toBe(true);
  // Goes past the time at which the cut deal would have ended, to show that it does not complete
  // twice.
  await h.advance(3000);
  expect(heard).toEqual(['complete']);
});
