/*
 * Checks the rules of play against tables of examples: how cards are read as patterns, what may
 * follow what, which hints a hand gets, what a swipe raises and how a play is laid out. The
 * examples are card names, which `cardsOf` turns into card numbers and `textOf` or `sortedTextOf`
 * turn back into text. The last test deals thousands of hands and holds hints, swipes and checks
 * against each other.
 */
import { expect, test } from 'vitest';
import { CardCodec } from '../../../cards/CardCodec';
import { seededRandom, shuffled } from '../../../cards/deck';
import { runfastDeck } from './deck';
import { canBeat, checkPlay, hintsOf, type RunfastTurn } from './ownTurn';
import { RunFastCard } from './RunFastCard';
import { RunFastCardPattern } from './RunFastCardPattern';
import { RunfastCardAdapter } from './RunfastCardAdapter';
import { CardsType, CardValueName } from './RunfastDef';
import { RunfastOutCardSort } from './RunfastOutCardSort';
import { lordCardsTypeToProto, RunfastProtoCardType } from './RunfastProtoCardType';
import { selectBySwipe } from './swipe';

/** "3 3 A": heart three, diamond three, heart ace. */
function cardsOf(text: string): number[] {
  // An empty text gives no cards: its split leaves one empty name, which is dropped here.
  const names = text.split(' ').filter(Boolean);
  return names.map((name, i) => {
    // The first card of a value gets colour 0, the next one 1 and so on, so that repeats are
    // different cards: "3 3 A" has the colours 0, 1, 0. The same text gives the same cards each
    // time.
    const color = names.slice(0, i).filter((other) => other === name).length;
    return RunfastCardAdapter.fromRunFastCard(new RunFastCard(color, CardValueName.indexOf(name)));
  });
}

const textOf = (cards: readonly number[]) =>
  RunfastCardAdapter.toRunFastCards(cards)
    .map((card) => CardValueName[card.value])
    .join(' ');
/**
 * For results whose inner order doesn't matter; `textOf` keeps the order of the cards.
 */
const sortedTextOf = (cards: readonly number[]) => textOf(CardCodec.sortHand(cards));

/**
 * Without a last play the turn is a lead. The options are spread last, so they override what is
 * set here.
 */
const turnOf = (hand: string, last = '', options: Partial<RunfastTurn> = {}): RunfastTurn => ({
  handCards: cardsOf(hand),
  lead: !last,
  lastPlayCards: cardsOf(last),
  lastCardType: RunfastProtoCardType.INVALID,
  mustHeart3: false,
  isBomb3AEnabled: false,
  isShuaiWeiEnabled: false,
  ...options,
});
const tripleAce = { isBomb3AEnabled: true };
const tail = { isShuaiWeiEnabled: true };

// A plane with its wings is known by its lowest triple, one short of wings by its highest: 3 3 3 4
// 4 4 5 6 has the value 3, but 3 3 3 4 4 4 5 the value 4. In 3 3 3 3 4 4 4 4 the fourth 3 and the
// fourth 4 serve as wings.
test.each<[cards: string, type: CardsType, value: string]>([
  ['3 4', CardsType.ILLEGAL, ''],
  ['3 3 4 4', CardsType.EUT_2S, '3'],
  ['3 3 5 5', CardsType.ILLEGAL, ''],
  ['A A A 3', CardsType.EUT_3D1, 'A'],
  ['10 J Q K A', CardsType.EUT_1S, '10'],
  ['J Q K A 2', CardsType.ILLEGAL, ''],
  ['3 4 5 6 7 8 9 10 J Q K A', CardsType.EUT_1S, '3'],
  ['5 5 5 5 3', CardsType.EUT_4D1, '5'],
  ['9 9 9 K Q', CardsType.EUT_3D2, '9'],
  ['K K K A A A', CardsType.EUT_3S, 'K'],
  ['5 5 5 5 3 3', CardsType.EUT_4D2, '5'],
  ['5 5 5 5 6 6 6', CardsType.EUT_4D3, '5'],
  ['3 3 3 4 4 4 5', CardsType.SHUAI_WEI, '4'],
  ['3 3 3 4 4 4 5 6', CardsType.EUT_3SD1, '3'],
  ['3 3 3 3 4 4 4 4', CardsType.EUT_3SD1, '3'],
  ['3 3 3 4 4 4 5 6 7', CardsType.SHUAI_WEI, '4'],
  ['3 3 3 4 4 4 9 9 9', CardsType.ILLEGAL, ''],
  ['3 3 3 4 4 4 5 5 5 9', CardsType.EUT_3SD2, '3'],
])('%s reads as pattern %i of value %s', (text, type, value) => {
  const group = RunFastCardPattern.parseCards(RunfastCardAdapter.toRunFastCards(cardsOf(text)), false);
  expect([group.type, CardValueName[group.value]]).toEqual([type, value]);
});

// `rest` stays in the hand after the play, and decides whether triples may go out short of wings.
// The twelve cards from 7 7 7 to 10 10 10 answer three triples with three single cards, so one of
// the four triples has to count as wings.
test.each<[play: string, rest: string, last: string, options: Partial<RunfastTurn>, refusal?: string]>([
  ['5 6 7 8 9', '2', '3 4 5 6 7 8', {}, 'too low'],
  ['A A A', '2', 'K K K K', tripleAce],
  ['A A A', '2', 'K K K K', {}, 'too low'],
  ['5 5 5 5 3', '2', '4 4 4 9 J', {}],
  ['5 5 5 5 3', '2', 'A A', {}, 'too low'], // with a card it's no bomb any more
  ['7 7 7 3 4', '2', '5 5 5 5 3', { lastCardType: RunfastProtoCardType.TRIPLE_WITH_WING }],
  ['7 7 7 3 4', '2', '5 5 5 5 3', { lastCardType: RunfastProtoCardType.FOUR_WITH_WING }, 'too low'],
  ['7 7 7 8 8 8 9 9 9 10 10 10', '2', '3 3 3 4 4 4 5 5 5 J Q K', {}],
  ['8 8 8 9 9 9 10 10 10 J J J Q Q Q', '2', '3 3 3 4 4 4 5 5 5 6 6 7 7 K A', {}],
  ['7 7 7', '', '5 5 5 3', tail],
  ['7 7 7', '2', '5 5 5 3', tail, 'too low'],
  ['7 7 7', '', '5 5 5 3', {}, 'too low'],
  ['4 4 4', '', '5 5 5 3', tail, 'too low'],
  ['7 7 7 3', '', '5 5 5 3 4', tail],
  ['7 7 7 8 8 8 3', '', '', tail],
  ['7 7 7 8 8 8 3', '2', '', tail, 'no pattern'],
  ['4 5 6 7 8', '3', '', { mustHeart3: true }, 'lacks heart 3'],
])('%s with "%s" left, after "%s" %o: %s', (play, rest, last, options, refusal) => {
  // The play stands first, so that its cards get the same colours in the hand as they do on their
  // own.
  const turn = turnOf(`${play} ${rest}`, last, options);
  expect(checkPlay(turn, cardsOf(play)).refusal).toBe(refusal);
});

// The order of the hints counts. A lone triple comes with each choice of wings: two out of 3, 5, 6
// and 8 make six hints. Of two triples, each comes once with the lowest wing. A four isn't split
// to beat a single card, but lends a card to a straight.
test.each<[last: string, hand: string, hints: string[], options?: Partial<RunfastTurn>]>([
  ['3', '4 6 6 7 7 7 8 8 8 8', ['4', '6', '7', '8 8 8 8']],
  ['4 4', '5 5 6 6 6 9 9 9 9', ['5 5', '6 6', '9 9 9 9']],
  ['K K K K', 'A A A 3', ['A A A'], tripleAce],
  ['K K K K', 'A A A 3', []],
  ['6 6 6 3', '7 7 7 3 4 5 5', ['3 7 7 7', '4 7 7 7', '5 7 7 7']],
  ['6 6 6 3', '7 7 7 9 9 9 3 4', ['3 7 7 7', '3 9 9 9']],
  ['6 6 6 3', '8 8 8 8 5', ['8 8 8 8', '5 8 8 8']],
  ['6 6 6 3 4', '8 8 8 8 5', ['8 8 8 8', '5 8 8 8 8']],
  [
    '6 6 6 3 4',
    '7 7 7 3 5 6 8',
    ['3 5 7 7 7', '3 6 7 7 7', '3 7 7 7 8', '5 6 7 7 7', '5 7 7 7 8', '6 7 7 7 8'],
  ],
  [
    '8 8 8 8 3 4 5',
    '9 9 9 9 3 4 5 6',
    ['9 9 9 9', '3 4 5 9 9 9 9', '3 4 6 9 9 9 9', '3 5 6 9 9 9 9', '4 5 6 9 9 9 9'],
  ],
  ['3 4 5 6 7', '4 5 7 8 6 6 6 6', ['4 5 6 7 8', '6 6 6 6']],
  ['3 3 4 4', '5 5 6 6 7 7 7 9 9 9 9', ['5 5 6 6', '6 6 7 7', '9 9 9 9']],
  ['3 3 3 4 4 4 5 6', '7 7 7 8 8 8 9 10 J', ['7 7 7 8 8 8 9 10', '7 7 7 8 8 8 9 J', '7 7 7 8 8 8 10 J']],
  ['6 6 6 3', '9 9 9', ['9 9 9'], tail],
  ['6 6 6 3', 'A A A', ['A A A'], { ...tail, ...tripleAce }],
  ['6 6 6 3', '9 9 9', []],
  ['3 3 3 4 4 4 5', '6 6 6 6 7', ['6 6 6 6']],
  ['', '3 4 5 6 7 9 9 Q', ['3 4 5 6 7']],
  ['', '3 6 9 Q 2', ['3', '6', '9', 'Q', '2']],
  ['', '8 8 8 8 9 9 9 9', ['8 8 8 8', '9 9 9 9']],
  ['', '7 7 7 3 4 9 9', ['3 4 7 7 7']],
  ['', '5 5 5 6 6 6 7 7 7 3 4 8 9 J Q', ['3 4 5 5 5 6 6 6 7 7 7 8 9 J Q']],
  ['', '3 3 5 6 7 8 9', ['3 3'], { mustHeart3: true }],
  ['', '3 3 3 6 8 10 J Q K A', ['3 3 3 6 8'], { mustHeart3: true }],
  ['', '3 3 3 3 5 6 7 8 9', ['3 3 3 3'], { mustHeart3: true }],
  ['', '3 3 3 3 8 8 8 8', ['3 3 3 3'], { mustHeart3: true }],
])('after "%s" the hand %s offers %j', (last, hand, hints, options) => {
  expect(hintsOf(turnOf(hand, last, options)).map(sortedTextOf)).toEqual(hints);
});

test.each<[last: string, swept: string, raised: string, before?: string]>([
  ['', '4 4 4 5 5 5 6 6 6 8 8 8 3', '4 4 4 5 5 5 6 6 6'],
  ['', '3 4 5 6 7 8 8', '3 4 5 6 7 8'],
  ['', '3 3 4 4 5 5 6 6 7 7 8', '3 4 5 6 7 8'],
  ['', '9 10', '9'],
  ['', '9 9 9 3 4', '3 4 9 9 9'],
  ['5', '9 10', '9'],
  ['K', '9 10', '9 10'],
  ['K', '9 10', '9 10', '4'], // what was raised before is let go
])('after "%s" a swipe over %s raises %s', (last, swept, raised, before = '') => {
  // The swept cards stand in front to get the same colours as on their own. The added 2 keeps the
  // swipe from covering the whole hand.
  const turn = turnOf(`${swept} 2 ${before}`.trim(), last);
  expect(sortedTextOf(selectBySwipe(turn, cardsOf(swept), cardsOf(before)))).toBe(raised);
});

test.each<[play: string, wireType: RunfastProtoCardType, shown: string]>([
  ['K 7 7 7', RunfastProtoCardType.TRIPLE_WITH_WING, '7 7 7 K'],
  ['3 3 3 4 4 4 5 6', RunfastProtoCardType.PLANE, '4 4 4 3 3 3 6 5'],
  ['3 3 3 4 4 4 5 5 5 9', RunfastProtoCardType.PLANE, '5 5 5 4 4 4 9 3 3 3'],
  ['3 3 3 4 4 4 5', RunfastProtoCardType.PLANE, '5 4 4 4 3 3 3'],
  ['3 K 5 5 5 5', RunfastProtoCardType.INVALID, '5 5 5 5 K 3'],
  ['3 5 4', RunfastProtoCardType.INVALID, '5 4 3'],
])('%s of wire type %i is laid out as %s', (play, wireType, shown) => {
  // Not sorted before it is compared, as the order is what is tested. Seven cards that are one
  // wing short come in plain descending order, even with the wire type of a plane.
  expect(textOf(RunfastOutCardSort.sortForDisplay(cardsOf(play), wireType))).toBe(shown);
});

test('whatever is dealt: hints are legal, and a hand can beat a play exactly when some of its cards do', () => {
  // The fixed seed deals the same hands in each run, so that a failure can be repeated.
  const random = seededRandom(10);
  const upTo = (most: number) => 1 + Math.floor(random() * most);
  for (let i = 0; i < 4000; i++) {
    // Cards of few neighbouring values, so that chains, planes and bombs are common.
    const lowest = upTo(10);
    const values = 3 + upTo(4);
    const pool = runfastDeck.filter((card) => {
      // With `lowest` 1 and `values` 4, the points 3 to 6 stay in the pool.
      const above = CardCodec.point(card) - 2 - lowest;
      return above >= 0 && above < values;
    });
    const shuffledPool = shuffled(pool, random);
    // Often with three or four of a kind in front, for plays with wings.
    const kind = shuffledPool.filter((card) => CardCodec.point(card) === CardCodec.point(shuffledPool[0]!));
    // Three or four cards, or fewer where the pool has no more of that value.
    const front = random() < 0.5 ? kind.slice(0, 2 + upTo(2)) : [];
    const cards = [...front, ...shuffledPool.filter((card) => !front.includes(card))];
    const rules = { isBomb3AEnabled: random() < 0.5, isShuaiWeiEnabled: random() < 0.5, mustHeart3: false };
    // Frozen: a change to a list that was handed in throws.
    const swept = Object.freeze(cards.splice(0, upTo(front.length ? 8 : 12)));
    // One card more than was swept, if any is left, so that playing the whole sweep doesn't empty
    // the hand.
    const lead: RunfastTurn = {
      handCards: Object.freeze([...swept, ...cards.splice(0, 1)]),
      lead: true,
      lastPlayCards: Object.freeze([]),
      lastCardType: RunfastProtoCardType.INVALID,
      ...rules,
    };
    for (const hint of hintsOf(lead)) expect(checkPlay(lead, hint).refusal).toBeUndefined();
    const last = Object.freeze(selectBySwipe(lead, swept, []));
    const { group, refusal } = checkPlay(lead, last);
    // A sweep without a legal play in it comes back unchanged and is refused, so there is nothing
    // to follow.
    if (refusal || !cards.length) continue;

    // Nine cards at most keep the subsets below down to 511. They are dealt from what the leading
    // hand left over, so no card is in both.
    const hand = Object.freeze(cards.slice(0, upTo(9)));
    const lastCardType = lordCardsTypeToProto(group.type);
    const follow = { ...lead, handCards: hand, lead: false, lastPlayCards: last, lastCardType };
    const context = () => `${sortedTextOf(hand)} after ${sortedTextOf(last)} ${JSON.stringify(rules)}`;
    for (const hint of hintsOf(follow)) {
      // Shuffled, as an answer has to be read alike in whatever order its cards come.
      const answer = checkPlay(follow, shuffled(hint, random));
      expect(answer.refusal, context()).toBeUndefined();
      expect(hint.every((card) => hand.includes(card))).toBe(true);
      // The play that was beaten must not beat its answer in turn.
      expect(group.greaterThan(answer.group, rules.isShuaiWeiEnabled), context()).toBe(false);
    }
    // The bits of each number from 1 up pick a subset, which leaves out the empty one: `bits` 4
    // becomes 5, binary 101, and takes the first and third card.
    const subsets = Array.from({ length: 2 ** hand.length - 1 }, (_, bits) =>
      hand.filter((_, at) => ((bits + 1) >> at) & 1),
    );
    const someBeats = subsets.some((subset) => !checkPlay(follow, subset).refusal);
    // Trying all subsets is slow but needs no search of its own, so it can judge the shortcut.
    expect(canBeat(follow), context()).toBe(someBeats);
  }
});
