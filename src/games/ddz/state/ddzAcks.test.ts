/*
 * Feeds server messages to a DdzData and compares its record with what they should leave there.
 * tell wraps the fields in an envelope and sends them through readAck and handleAck, so the
 * reading of the fields is tested together with the handlers in ddzAcks. The long hand runs its
 * steps in order on one record, once by the schema and once in a looser form. The shorter tests
 * send messages twice, late or in another order, and some set fields of the record directly to get
 * a starting state.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import { GameType } from '../../../core/defs/GameDef';
import { installTestHost } from '../../../core/testHost';
import { assign } from '../../../engine/assign';
import { PokerFdRule } from '../../../hall/rooms/rules/PokerFdRule';
import type { Body } from '../../../net/connection/envelope';
import { handleAck, readAck } from '../../../table/flow/acks';
import { DdzCardType, DdzGamePhase } from '../rules/DdzDef';
import { DdzData } from './DdzData';
import { ddzAcks } from './ddzAcks';

let table: DdzData;
beforeEach(() => {
  installTestHost();
  table = new DdzData(701, 7);
});

const tell = (name: string, fields: Body) =>
  handleAck(ddzAcks, table, readAck({ '@type': `type.googleapis.com/${name}`, ...fields }));

/**
 * The first four are the bomb that this seat plays below, so slice(4) is what it must have left.
 */
const own = [17, 273, 529, 785, 33, 289, 545, 49, 305, 65, 81, 97, 113, 129, 145, 161, 177];
/**
 * One of these counts as a king and the other two under the lord value 15, so the surplus depends
 * on who takes them.
 */
const bottom = [1, 257, 1233];

/**
 * The name lacks its pb. prefix, and only the fields that record names are compared.
 */
type Step = [name: string, fields: Body, record: object];

/** A hand that the own seat, 1, plays against the landlord 2: each message and what the record says after it. */
const hand: Step[] = [
  [
    'DdzGameStartAck',
    { property: '15,12,0,1,20,0,1,0,8,1', scores: [1000, 2000, 3000] },
    { phase: DdzGamePhase.Started, gameState: 1, handState: 1, selfSeat: -1 },
  ],
  ['DdzDealAck', { seat: 1, hand_cards: own }, { phase: DdzGamePhase.Dealing, selfSeat: 1 }],
  [
    'DdzCallRequestAck',
    { seat: 1, requestid: 11, scores: [0, 1, 2, 3], timeout_sec: 15 },
    { currentActionSeat: 1, currentRequestId: 11, callOptions: [0, 1, 2, 3], timeoutSec: 15 },
  ],
  ['DdzCallAck', { seat: 1, score: 1 }, { callScore: 1, currentActionSeat: -1 }],
  ['DdzCallAck', { seat: 2, score: 3 }, { callScore: 3 }],
  ['DdzCallAck', { seat: 0, score: 0 }, { callScore: 3, phase: DdzGamePhase.Calling }],
  ['DdzLandlordAck', { lord_seat: 2, call_score: 3, multiplier: 0 }, { lordSeat: 2, multiplier: 3 }],
  ['DdzBottomAck', { bottom_cards: bottom }, { bottomCards: bottom }],
  [
    'DdzDoubleRequestAck',
    { seats: [0], requestid: 12, timeout_sec: 10 },
    { currentActionSeat: -1, doubleSeats: [0], phase: DdzGamePhase.Doubling },
  ],
  ['DdzDoubleAck', { seat: 0, doubled: true }, {}],
  [
    'DdzPlayRequestAck',
    { seat: 2, requestid: 13, lead: true, timeout_sec: 20 },
    { lead: true, lastPlaySeat: -1, phase: DdzGamePhase.Playing },
  ],
  [
    'DdzPlayAck',
    { seat: 2, cards: [193, 449, 705, 961], card_type: 11, multiplier: 6 },
    { multiplier: 6, lastPlaySeat: 2, lastCardType: DdzCardType.BOMB },
  ],
  ['DdzPlayAck', { seat: 0, cards: [], card_type: 0, multiplier: 6 }, { lastActionWasPass: true }],
  [
    'DdzPlayAck',
    { seat: 1, cards: [17, 273, 529, 785], card_type: 11, multiplier: 12 },
    { lastPlaySeat: 1, lastPlayCards: [17, 273, 529, 785], lastActionWasPass: false, multiplier: 12 },
  ],
];

const camel = (name: string) => name.replace(/_(.)/g, (_, letter: string) => letter.toUpperCase());
const asText = (value: unknown): unknown => (Array.isArray(value) ? value.map(String) : String(value));
/** What a game's wrapper may carry: other names, numbers as text, and no field that says nothing. */
const loose = (fields: Body): Body =>
  Object.fromEntries(
    Object.entries(fields)
      .filter(([, value]) => value !== 0 && String(value) !== '')
      .map(([name, value]) => [camel(name), value === true ? true : asText(value)]),
  );

// In the loose form { seat: 0, score: 0 } arrives as {}, and a pass by seat 0 at the multiplier 6
// as { multiplier: '6' }, since an empty list has an empty text. The handlers' defaults have to
// bring back what was left out.
describe.each([
  ['by the schema', (fields: Body) => fields],
  ['as its server wrote it', loose],
])('a hand, each message %s', (_, form) => {
  test('fills the record', () => {
    // Each step builds on the record that the step before has left, so their order matters.
    for (const [name, fields, record] of hand) {
      tell(`pb.${name}`, form(fields));
      expect(table, name).toMatchObject(record);
    }
    // Seat 0 has only passed and keeps 17. Seat 1 has played four: 17 - 4 = 13. Seat 2 has taken
    // three and played four: 17 + 3 - 4 = 16.
    expect([0, 1, 2].map((seat) => table.getPlayer(seat))).toMatchObject([
      { handCount: 17, callScore: 0, doubled: true, curScores: 1000, lastPlayCards: [] },
      { handCount: 13, handCards: own.slice(4), callScore: 1, doubled: false, isLandlord: false },
      { handCount: 16, callScore: 3, isLandlord: true, lastDiscardList: [[193, 449, 705, 961]] },
    ]);
    // Unseen are the bottom cards and the other hands, less the landlord's four aces.
    expect(table.surplus.getDisplay()).toMatchObject({ A: 0, 2: 4, 3: 0, 4: 1, King: 2 });
    // The property of the start message gave the first two: its sixth entry is 0 and its ninth is
    // 8. The friend room test has 5 and 12 in these places.
    expect([table.getPassThinkTime(), table.getBombCap(), table.getCardRecorder()]).toEqual([0, 8, false]);

    // A new lead wipes the trick for the whole table: the cards of seat 2 go too, though seat 1 is
    // asked.
    tell('pb.DdzPlayRequestAck', form({ seat: 1, requestid: 14, lead: true }));
    expect([table.lastCardType, table.getPlayer(2)?.lastPlayCards]).toEqual([0, []]);

    const results = [{ seat: 2, win_scores: -240, cur_scores: 2760, cards: [1], doubled: false }];
    // The results are added after form, because asText would turn each of them into the text of an
    // object.
    tell('pb.DdzGameOverAck', { ...form({ over_type: 1, winner_role: 2, multiplier: 24 }), results });
    expect(table).toMatchObject({ phase: DdzGamePhase.Over, gameState: 2, winnerRole: 2, multiplier: 24 });
    expect(table.getPlayer(2)).toMatchObject({
      winScores: -240,
      curScores: 2760,
      score_: 2760,
      handCards: [1],
    });
    expect([table.isResultStage(), table.surplus.isReady()]).toEqual([true, false]);
  });
});

// The last column is the kings still unseen. The own seat knows the cards it takes, so one king
// leaves the surplus; what another seat takes stays counted until it is played.
test.each([
  ['the own seat', 1, { handCount: 20 }, 1],
  ['another seat', 2, { handCount: 20 }, 2],
])('the bottom cards join the hand of %s once, though two messages name them', (_, lord, player, jokers) => {
  tell('pb.DdzGameStartAck', {});
  tell('pb.DdzDealAck', { seat: 1, hand_cards: own });
  // There is no landlord yet, so the card is only remembered. The landlord message replaces it
  // with all three and hands them out; the bottom message after that must not do so again, or
  // another seat would count 23 instead of 20.
  tell('pb.DdzBottomAck', { bottom_cards: [1] });
  expect(table.bottomCards).toEqual([1]);
  tell('pb.DdzLandlordAck', { lord_seat: lord, bottom_cards: bottom });
  tell('pb.DdzBottomAck', { bottom_cards: bottom });
  expect(table.getPlayer(lord)).toMatchObject(player);
  expect(table.surplus.getDisplay().King).toBe(jokers);
  expect(table.surplus.countByLordValue(15)).toBe(lord === 1 ? 2 : 4);

  // The start has to reset isBottomTaken, or the next landlord would get no cards.
  tell('pb.DdzGameStartAck', {});
  expect(table).toMatchObject({ bottomCards: [], isBottomTaken: false, lordSeat: -1 });
});

test('the bottom cards wait for a landlord who is named after them', () => {
  tell('pb.DdzDealAck', { seat: 1, hand_cards: own });
  tell('pb.DdzBottomAck', { bottom_cards: bottom });
  tell('pb.DdzLandlordAck', { lord_seat: 1 });
  expect(table.ownHand).toEqual([...own, ...bottom]);
});

test('who has decided whether he doubles is asked no more, though others still are', () => {
  tell('pb.DdzDealAck', { seat: 1, hand_cards: own });
  tell('pb.DdzDoubleRequestAck', { seats: [0, 1], requestid: 12 });
  // The answer of seat 0 leaves the own seat 1 asked; only its own answer sets -1.
  const asked = [0, 1].map((seat) => {
    tell('pb.DdzDoubleAck', { seat });
    return table.currentActionSeat;
  });
  expect(asked).toEqual([1, -1]);
});

test('the rules of a friend room go before those of the hand, until the next one', () => {
  const rules = () => [table.getPassThinkTime(), table.getBombCap(), table.getCardRecorder()];
  tell('pb.DdzGameStartAck', { property: '15,15,0,0,20,5,0,1,12' });
  expect(rules()).toEqual([5, 12, true]);
  // The room says nothing that changes getPassThinkTime, so 5 stays while the cap goes from 12 to
  // 24.
  PokerFdRule.applyToGameData(GameType.DDZ, table, { bombcap: 24, cardrecorder: 0 });
  expect(rules()).toEqual([5, 24, false]);
  tell('pb.DdzGameStartAck', {});
  expect(rules()).toEqual([0, 0, true]);
});

test.each([
  [{ trust: true }, true],
  [{ istrust: '1' }, true],
  [{ isTrust: 1 }, true],
  [{ trust: 0 }, false],
  [{}, false],
])(
  'a trust message with %j, in which the seat 0 is left out, is not about the own player',
  (fields, isTrust) => {
    // With the own seat at 2, a missing seat that was read as the own one would show in
    // isMyselfTrust.
    table.selfSeat = 2;
    // Starts from the opposite value, so the expected one can only come from the message.
    table.ensurePlayer(0).isTrust = !isTrust;
    tell('pbbase.TrustAck', fields);
    expect([table.getPlayer(0)!.isTrust, table.isMyselfTrust()]).toEqual([isTrust, false]);
  },
);

test('a reminder that crosses the answer asks nobody once the answer is told', () => {
  tell('pb.DdzPlayRequestAck', { seat: 1, requestid: 21, lead: true });
  table.currentActionSeat = -1; // he has played
  // The reminder has a new id and makes seat 1 the asked one again, so the play that follows has
  // to end this question as well.
  tell('pb.DdzPlayRequestAck', { seat: 1, requestid: 22, lead: true });
  tell('pb.DdzPlayAck', { seat: 1, cards: [17], card_type: 1 });
  expect(table.decidingSeat).toBe(-1);
});

test('a last play that is told behind the scores leaves them their multiplier', () => {
  tell('pb.DdzGameStartAck', {});
  tell('pb.DdzDealAck', { seat: 1, hand_cards: own });
  // This scores the hand even without results, so the 12 of the late play must not replace 24.
  tell('pb.DdzGameOverAck', { multiplier: 24, results: [] });
  tell('pb.DdzPlayAck', { seat: 2, cards: bottom, card_type: 3, multiplier: 12 });
  expect(table.multiplier).toBe(24);
});

test('only the own turn gives the player time to come back in', () => {
  table.selfSeat = 1;
  const seconds = [1, 2].map((seat) => {
    tell('pb.DdzPlayRequestAck', { seat, requestid: 20 + seat, timeout_sec: 20 });
    return table.ownSeconds;
  });
  expect(seconds).toEqual([20, 0]);
});

test('a player who is told again without his name keeps it', () => {
  const player = table.ensurePlayer(0);
  player.userId = 5;
  for (const nickname of ['anna', undefined]) table.setPlayerInfo({ uid: 5, seat: 0, nickname });
  expect(player.nickName).toBe('anna');
});

test('players who made room for others are back when the next hand begins without a word about any, and only then', () => {
  const player = assign(table.ensurePlayer(1), { userId: 5, nickName: 'anna' });
  table.clearSeatedPlayers();
  // The second call finds the names blank already and must not store these blanks over what the
  // first has put aside.
  table.clearSeatedPlayers(); // he has asked for another hand twice
  expect(player.nickName).toBe('');
  tell('pb.DdzGameStartAck', {});
  expect([player.userId, player.nickName]).toEqual([5, 'anna']);
  table.clearSeatedPlayers();
  // Somebody else has taken the seat by now, so the start must not bring the former player back.
  assign(player, { userId: 6, nickName: 'ben' });
  tell('pb.DdzGameStartAck', {});
  expect(player.nickName).toBe('ben');
});
