/*
 * Checks the rules of Stare, from single cards up to whole turns, with hands written as short
 * texts. The texts become card integers and, through the adapter, cards; the plays found are
 * turned back into texts, so that an expected value shows both the cards and their order. Tables
 * of cases pin how plays are read, compared, found and laid out, and the decisions built on them.
 * The last test deals random hands and holds the hints, the legality check and a search through
 * all subsets of a hand against each other.
 */
import { expect, test } from 'vitest';
import { CardCodec } from '../../../cards/CardCodec';
import { seededRandom, shuffled } from '../../../cards/deck';
import { autoRaise } from './autoRaise';
import { deadHand } from './deadHand';
import { stareDeck } from './deck';
import { calcBombs, calcDouble, calcDoubleDragon, calcSignleDragons } from './findPlays';
import { canBeat, checkPlay, playsOf, type StareTurn } from './ownTurn';
import { laidOut } from './playOrder';
import { StareCardAdapter } from './StareCardAdapter';
import type { StarePokerCard } from './StarePokerCard';
import type { StarePokerCardInfo } from './StarePokerCardInfo';
import { StarePokerCardPattern } from './StarePokerCardPattern';
import { StarePokerCardType } from './StarePokerDef';
import { StarePokerUtil } from './StarePokerUtil';

/**
 * The place in this list plus 3 is the value of the card: "3" at 0 has value 3, "2" at 12 has
 * value 15, above the ace.
 */
const names = ['3', '4', '5', '6', '7', '8', '9', '10', 'J', 'Q', 'K', 'A', '2'];

/** "W 9 9": a joker, diamond nine, club nine. */
function integersOf(text: string): number[] {
  // Splitting an empty text leaves one empty word; without the filter it would become a card
  // instead of an empty hand.
  const words = text.split(' ').filter(Boolean);
  return words.map((name, i) => {
    // Counts the equal words to the left, so that repeated names get different suits. Jokers have
    // two integers only, which alternate: the third W is 1233 again.
    const same = words.slice(0, i).filter((other) => other === name).length;
    // The encoding begins with the two, hence the turn by one: "3" gives (0 + 1) % 13 = 1 and "2"
    // gives (12 + 1) % 13 = 0.
    return name === 'W' ? [1233, 1249][same % 2]! : CardCodec.encode(same, (names.indexOf(name) + 1) % 13);
  });
}

const cardsOf = (text: string) => StareCardAdapter.toStareCards(integersOf(text));
/** Wild cards by what they stand for: "W" or "W7". */
const textOf = (cards: readonly StarePokerCard[]) =>
  cards.map((card) => (card.isWild ? 'W' : '') + (names[card.value - 3] ?? '')).join(' ');
/**
 * A play without cards gives an empty text, which is not the same as no plays: [''] against [].
 */
const playTexts = (plays: readonly StarePokerCardInfo[]) => plays.map((play) => textOf(play.cards));

const { SINGLE_CARD, DOUBLE_CARD, SINGLE_DRAGON, DOUBLE_DRAGON, BOMB_CARDS } = StarePokerCardType;
const { ILLEGAL_CARDS, WILD_BOMB_CARDS, ALL_WILD } = StarePokerCardType;

// Both jokers have value 0 until they stand for something, and share the counter key 17.
test.each([
  [17, 3, 'lord_card_diamond_3.png', 3],
  [705, 14, 'lord_card_heart_1.png', 14],
  [769, 15, 'lord_card_spade_2.png', 15],
  [1233, 0, 'card_laizi.png', 17],
  [1249, 0, 'card_laizi.png', 17],
])(
  'the card %i has value %i, face %s and counter key %i, and goes back as it came',
  (card, value, face, key) => {
    const own = StareCardAdapter.toStareCard(card);
    expect([own.value, own.getImg(), StareCardAdapter.jpqKey(card)]).toEqual([value, face, key]);
    // Standing for a seven must not change the integer, since that is what goes back for a joker
    // that was used as another card.
    expect(StareCardAdapter.fromStareCard(own.standingFor(7))).toBe(card);
  },
);

// The type and value come from the main reading, the texts from the list of all readings, whose
// order matters: checkPlay takes the first that beats the last play. "W W 9" is mainly a bomb of
// nines, yet may also be a straight. Straights end at the ace, so the joker of "W A K" has to be
// the queen, and "W 2 A" is nothing. One joker can't fill the two gaps of "W 10 8 6"; two can.
test.each<[cards: string, type: StarePokerCardType, value: number, readings: string[]]>([
  ['W 9 8', SINGLE_DRAGON, 10, ['W10 9 8', '9 8 W7']],
  ['W W 9', BOMB_CARDS, 9, ['WJ W10 9', 'W10 9 W8', '9 W8 W7', 'W9 W9 9']],
  ['W A K', SINGLE_DRAGON, 14, ['A K WQ']],
  ['W 4 3', SINGLE_DRAGON, 5, ['W5 4 3']],
  ['W 2 A', ILLEGAL_CARDS, 0, []],
  ['W 10 8 6', ILLEGAL_CARDS, 0, []],
  ['W W 10 8 6', SINGLE_DRAGON, 10, ['10 W9 8 W7 6']],
  ['W 5 5 4', DOUBLE_DRAGON, 5, ['5 5 4 W4']],
  ['7 7 6 6 5 5', DOUBLE_DRAGON, 7, ['7 7 6 6 5 5']],
  ['W W A A K K', DOUBLE_DRAGON, 14, ['A A K K WQ WQ']],
  ['W W 6 6', BOMB_CARDS, 6, ['W7 W7 6 6', '6 6 W5 W5', 'W6 W6 6 6']],
  ['W', ALL_WILD, 15, ['']],
  ['W W', ALL_WILD, 15, ['W W']],
  ['W W W', WILD_BOMB_CARDS, 15, ['W W W']],
  ['W 7', DOUBLE_CARD, 7, ['W 7']],
  ['8 7', ILLEGAL_CARDS, 0, ['']],
])('%s is a play of type %i and value %i, and may be %j', (text, type, value, readings) => {
  const play = StarePokerCardPattern.parseCardInfoWithWild(cardsOf(text));
  expect([play.type, play.value]).toEqual([type, value]);
  expect(playTexts(StarePokerCardPattern.calcCardInfosEx(cardsOf(text)))).toEqual(readings);
});

// This parser neither sorts nor lets jokers stand for anything: "W 4 3", a straight up to five for
// the other parser, is illegal here.
test('taken at face value the highest card has to come first', () => {
  const typeOf = (text: string) => StarePokerCardPattern.parseCardInfo(cardsOf(text)).type;
  expect(['5 4 3', '3 4 5', '4 4 3 3', 'W 4 3'].map(typeOf)).toEqual([
    SINGLE_DRAGON,
    ILLEGAL_CARDS,
    DOUBLE_DRAGON,
    ILLEGAL_CARDS,
  ]);
});

// A result of -1 means only that the play doesn't beat the other, so both directions can give it.
// A single must be exactly one higher, or a two: the queen doesn't beat the ten, nor the ten the
// queen. Straights must have the same length and also be one higher. Among bombs the longer one
// wins, then the higher, and three jokers equal three twos.
test.each<[play: string, last: string, result: number, reverse: number]>([
  ['2', 'A', 1, -1],
  ['2', '3', 1, -1],
  ['Q', '10', -1, -1],
  ['2', '2', 0, 0],
  ['8 8', '7 7', 1, -1],
  ['2 2', '3 3', 1, -1],
  ['8 7 6', '7 6 5', 1, -1],
  ['9 8 7', '7 6 5', -1, -1],
  ['9 8 7 6', '7 6 5', -1, -1],
  ['7 7 6 6', '6 6 5 5', 1, -1],
  ['3 3 3', '2', 1, -1],
  ['3 3 3 3', '2 2 2', 1, -1],
  ['2 2 2', 'A A A', 1, -1],
  ['A A A', '9 9 9', 1, -1],
  ['W W 5', '4 4 4', 1, -1],
  ['W W W', '2 2 2', 0, 0],
  ['W W W W', '2 2 2', 1, -1],
  ['9', 'W', -1, -1],
])('%s against %s: %i, the other way round %i', (play, last, result, reverse) => {
  const [own, other] = [play, last].map((text) => StarePokerCardPattern.parseCardInfoWithWild(cardsOf(text)));
  expect([own!.compare(other!), other!.compare(own!)]).toEqual([result, reverse]);
});

test('plays of one kind come in the order of the hints', () => {
  // The numbers handed in are the highest value of the play and, for straights, its number of
  // cards: 8 and 3 ask for 8 7 6. Bombs of jokers alone look alike as text, so their counts are
  // compared instead.
  const hands = {
    bombs: playTexts(calcBombs(cardsOf('W 9 9 9 5 5'))),
    bombsOfWilds: calcBombs(cardsOf('W W W W')).map((play) => [play.getCount(), play.specialCount]),
    twos: playTexts(calcDouble(cardsOf('W 2 2 2'), 15)),
    wildTwo: playTexts(calcDouble(cardsOf('W 2'), 15)),
    eights: playTexts(calcDouble(cardsOf('W 8 8 8'), 8)),
    straights: playTexts(calcSignleDragons(cardsOf('W 8 7 7 6'), 8, 3)),
    pairStraight: playTexts(calcDoubleDragon(cardsOf('W 9 9 8'), 9, 4)),
    filledPair: playTexts(calcDoubleDragon(cardsOf('W W 9 9'), 10, 4)),
  };
  // Bombs come by length, then by value, and a natural one before one with a joker. Natural twos
  // are paired in each possible way, three for three cards, and take a joker only when there is a
  // single two. Straights list the natural one first, then the joker in each place. With ten on
  // top, "W W 9 9" needs both jokers as tens.
  expect(hands).toEqual({
    bombs: ['W 5 5', '9 9 9', 'W 9 9', 'W 9 9 9'],
    bombsOfWilds: [
      [3, 2],
      [3, 3],
      [4, 3],
    ],
    twos: ['2 2', '2 2', '2 2'],
    wildTwo: ['W 2'],
    eights: ['8 8', 'W 8'],
    straights: ['8 7 6', 'W 7 6', '8 W 6', '8 7 W'],
    pairStraight: ['9 9 8 W'],
    filledPair: ['9 9 W W'],
  });
});

// The order is part of what is expected: twos come before the card that is one higher. The tens
// and the king don't beat an eight and are left out. Two jokers count as high as twos, so a pair
// of twos is no answer to them, but a bomb is.
test.each([
  ['8', '9 10 10 2 2 K', ['2', '2', '9']],
  ['2', '2 A 9 9 9', ['9 9 9']],
  ['K K', 'A A 2 2', ['2 2', 'A A']],
  ['A K Q', 'A A K Q W 4', ['W A A']],
  ['W W', '2 2 4 4 4', ['4 4 4']],
  ['4 4 4', '3 3 3 3 5 5', ['3 3 3 3']],
  ['8 7', '9 8 7', []],
])('%s is beaten by these plays of %s: %j', (last, hand, plays) => {
  expect(playTexts(StarePokerUtil.calcBigerCardInfos(cardsOf(hand), cardsOf(last)))).toEqual(plays);
});

test('a hint never cuts up a natural bomb, and spends the fewest wild cards', () => {
  // The joker could make a bomb with two of the sevens, but that would break up the three, so "W 7
  // 7" must be missing from the choices.
  const hand = cardsOf('7 7 7 W 9');
  const choices = StarePokerUtil.findCardInfos(hand, cardsOf('8'));
  expect(playTexts(choices)).toEqual(['9', '7 7 7', 'W 7 7 7']);
  // The type handed in is that of the play to beat; among the choices the plain single is
  // preferred to both bombs.
  expect(textOf(StarePokerCardPattern.getUpCardInfo(choices, hand, SINGLE_CARD)!.cards)).toBe('9');
});

test('cards of a rank that no play uses are greyed', () => {
  const hand = cardsOf('W 9 9 9 5 4');
  // The play holds two of the three nines. The third stays enabled all the same, because the rank
  // decides and not the single card.
  const plays = calcBombs(cardsOf('W 9 9'));
  const { disCards, enCards } = StarePokerCardPattern.findDisableCards(hand, plays);
  expect([textOf(disCards), textOf(enCards)]).toEqual(['5 4', 'W 9 9 9']);
});

// A legal play is not enough here: "W W 10 8 6" and "W 5 5 4" can be read as straights, yet are
// not played by themselves. Null stands for a lead, where there is nothing to beat.
test.each<[hand: string, last: string | null, goesOut: boolean]>([
  ['W W', null, true],
  ['W W', '3 3', false],
  ['W W W', '9 9 9', true],
  ['W 9 8', null, true],
  ['W W 10 8 6', null, false],
  ['W 5 5 4', null, false],
  ['9', '8', true],
  ['9', '7', false],
  ['9 7', null, false],
])('the whole hand %s after %s plays itself: %s', (hand, last, goesOut) => {
  expect(StarePokerUtil.canTakeOutOver(last === null, cardsOf(hand), cardsOf(last ?? '')).ret).toBe(goesOut);
});

test('the strongest play flashes, or the strongest that a drawn card has made', () => {
  const flash = (hand: string) => textOf(StarePokerUtil.calcFlashCards1(cardsOf(hand)));
  expect(['2 9 5', '2 W', 'W W', 'W 9 9 5', '9 5'].map(flash)).toEqual(['2', 'W 2', 'W W', 'W 9 9', '']);
  const hand = cardsOf('9 9 9 2 5');
  // The drawn card is the same object as in the hand. The hand is copied for each call, so that no
  // result depends on what an earlier call did with its list.
  const drawn = (at: number) => textOf(StarePokerUtil.calcFlashCards2([...hand], [hand[at]!]));
  expect([0, 3, 4].map(drawn)).toEqual(['9 9 9', '2', '']);
});

// The warning needs a pair in hand, a next seat with one card, and an unseen card that beats the
// highest single. Against a nine that is a ten or a two, but not a jack. With a two as the highest
// single, or with a bomb instead of the pair, there is no warning.
test.each<[hand: string, nextCount: number, unseen: string, warns: boolean]>([
  ['9 9 5', 1, '10', true],
  ['9 9 5', 1, '2', true],
  ['9 9 5', 1, 'J', false],
  ['9 9 5', 2, '10', false],
  ['9 9 2', 1, '10', false],
  ['9 9 9', 1, '10', false],
  ['9 5', 1, '10', false],
])(
  'leading from %s while the next seat holds %i and %s is unseen warns: %s',
  (hand, count, unseen, warns) => {
    expect(StarePokerUtil.isBaoPei(cardsOf(hand), count, cardsOf(unseen))).toBe(warns);
  },
);

// The first play must be one that the others' cards can't answer, after which the rest goes out as
// one play. In the last case the ten beats the nine and the six beats the five, so nothing is
// found.
test.each([
  ['9 9 5', '10 4', '9 9'],
  ['9 9 9 5', '10 4', '9 9 9'],
  ['9 5', '10 6', undefined],
])('with %s in hand against %s two plays end the hand, beginning with %s', (hand, others, play) => {
  const found = StarePokerUtil.autoTakeoutInfo(cardsOf(hand), cardsOf(others));
  expect(found ? textOf(found.cards) : undefined).toBe(play);
});

// Three jokers out of "W W W 5" may not be led, because a five would stay behind; as the whole
// hand they may. Two jokers never answer a play, not even as the last cards.
test.each<[cards: string, hand: string, last: string, isLegal: boolean]>([
  ['W W W', 'W W W 5', '', false],
  ['W W W', 'W W W', '', true],
  ['W W W 5', 'W W W 5', '', true],
  ['W', 'W 5', '', false],
  ['W W', 'W W', '', true],
  ['W W', 'W W', '3 3', false],
])('%s of %s may be played after "%s": %s', (cards, hand, last, isLegal) => {
  // An empty text for the last play makes the turn a lead.
  const turn = { handCards: integersOf(hand), lead: !last, lastPlayCards: integersOf(last) };
  expect(checkPlay(turn, integersOf(cards)) !== null).toBe(isLegal);
});

// A joker goes to its place in a straight and behind the others in a bomb or pair. Jokers alone
// keep standing for nothing, so they show no value.
test.each([
  ['W 5 7', '7 W6 5'],
  ['W 5 5', '5 5 W5'],
  ['W 7', '7 W7'],
  ['W 5 5 4', '5 5 W4 4'],
  ['3 5 4', '5 4 3'],
  ['W W W', 'W W W'],
])('the play %s lies on the table as %s', (play, shown) => {
  expect(textOf(laidOut(integersOf(play)))).toBe(shown);
});

// Equal cards count as one choice: either eight of "8 8 K" will do, and the king doesn't beat a
// seven. "2 2 2 5" could also answer with its bomb, so the two is not the only play. When all
// three twos are the hand, the bomb is raised before the pair.
test.each<[hand: string, last: string, raised: string, isOnly: boolean]>([
  ['8 8 K', '7', '8', true],
  ['2 2 2 5', '7', '2', false],
  ['2 2 2 5', '7 7', '2 2', false],
  ['2 2 2', '7 7', '2 2 2', false],
  ['9 9 9 5', '2', '9 9 9', true],
  ['2 2 5', 'A A', '2 2', true],
  ['8 8 9 9 9', 'W 7', '8 8', false],
])('with %s against %s, %s is raised; is it all there is: %s', (hand, last, raised, isOnly) => {
  const turn = { handCards: integersOf(hand), lead: false, lastPlayCards: integersOf(last) };
  const best = autoRaise(turn, playsOf(turn));
  expect([textOf(StareCardAdapter.toStareCards(best.cards)), best.isOnly]).toEqual([raised, isOnly]);
  expect(checkPlay(turn, best.cards)).not.toBeNull();
});

// Reason 1 is a hand of one or two jokers, reason 2 a hand that makes a pair of threes. Three
// equal cards, with or without jokers, are a bomb and can answer, as can the four of "3 4".
test.each([
  ['W', 1],
  ['W W', 1],
  ['3 W', 2],
  ['3 3', 2],
  ['3 4', null],
  ['W W 3', null],
  ['3 3 3', null],
])('why the hand %s can only be led: %s', (hand, reason) => {
  expect(deadHand(integersOf(hand))).toBe(reason);
});

test('whatever is dealt: hints are legal, and a hand can beat a play exactly when some of its cards do', () => {
  // The fixed seed gives the same deals in each run, so a failure can be repeated.
  const random = seededRandom(11);
  const upTo = (most: number) => 1 + Math.floor(random() * most);
  const pick = <T>(list: readonly T[]) => list[Math.floor(random() * list.length)]!;
  for (let i = 0; i < 4000; i++) {
    // Cards of few neighbouring values and some jokers, so that straights and bombs are common.
    const lowest = 2 + upTo(10);
    // Between two and seven neighbouring values, beginning somewhere from three to queen.
    const values = 1 + upTo(6);
    const pool = stareDeck.filter((card) => {
      const above = CardCodec.point(card) - lowest;
      return CardCodec.point(card) > 15 ? random() < 0.5 : above >= 0 && above < values;
    });
    const cards = shuffled(pool, random);
    // Frozen: a change to a list that was handed in throws.
    const hand = Object.freeze(cards.splice(0, upTo(8)));
    const lead: StareTurn = {
      handCards: Object.freeze(cards.splice(0, upTo(8))),
      lead: true,
      lastPlayCards: [],
    };
    const leads = playsOf(lead);
    // Going back to integers drops what the jokers stand for, so checkPlay has to find a legal
    // reading by itself.
    for (const { cards } of leads)
      expect(checkPlay(lead, StareCardAdapter.fromStareCards(cards))).not.toBeNull();
    // The first hand may have used up the pool; without a lead there is nothing to answer.
    if (!leads.length) continue;

    // The type is drawn before the play, else the types with many plays would crowd out the rare
    // ones.
    const kind = pick([...new Set(leads.map((play) => play.type))]);
    const lastPlay = pick(leads.filter((play) => play.type === kind));
    const last = Object.freeze(StareCardAdapter.fromStareCards(lastPlay.cards));
    const follow: StareTurn = { handCards: hand, lead: false, lastPlayCards: last };
    const context = () =>
      [hand, last].map((list) => textOf(StareCardAdapter.toStareCards(list))).join(' after ');
    const choices = StarePokerUtil.findCardInfos(
      StareCardAdapter.toStareCards(hand),
      StareCardAdapter.toStareCards(last),
    );
    for (const hint of [...playsOf(follow), ...choices]) {
      // Shuffled, because legality must not depend on the order in which cards are chosen.
      const play = shuffled(StareCardAdapter.fromStareCards(hint.cards), random);
      expect(checkPlay(follow, play), context()).not.toBeNull();
      // Beating goes one way only: the last play must not beat its own answer.
      expect(checkPlay({ ...follow, lastPlayCards: play }, last), context()).toBeNull();
      // Removing the hint must shorten the hand by exactly its length, which shows that it uses
      // only cards the hand holds, and each once.
      expect(StarePokerUtil.filterCards(StareCardAdapter.toStareCards(hand), hint.cards)).toHaveLength(
        hand.length - play.length,
      );
    }
    // Each number from 1 to 2^n - 1 picks one subset by its bits: 5, binary 101, takes the cards
    // at 0 and 2. With at most eight cards these are 255 subsets.
    const subsets = Array.from({ length: 2 ** hand.length - 1 }, (_, bits) =>
      hand.filter((_, at) => ((bits + 1) >> at) & 1),
    );
    const someBeats = subsets.some((subset) => checkPlay(follow, subset));
    // Both searches must find something exactly when trying all subsets does; a missed play fails
    // here as well as an invented one.
    expect([canBeat(follow), choices.length > 0], context()).toEqual([someBeats, someBeats]);
  }
});
