/*
 * Feeds server messages through `handleAck` into a fresh table and reads the record afterwards:
 * rules, card counter, outcome, score texts, raised cards and whose turn it is. Each test starts
 * from a started game with eight cards dealt to seat 0, which is also the starter.
 */
import { beforeEach, expect, test } from 'vitest';
import { CardCodec } from '../../../cards/CardCodec';
import { GameType } from '../../../core/defs/GameDef';
import { installTestHost } from '../../../core/testHost';
import { PokerFdRule } from '../../../hall/rooms/rules/PokerFdRule';
import { handleAck } from '../../../table/flow/acks';
import { runfastDeck } from '../rules/deck';
import { CardValueName, LoseType, WinType } from '../rules/RunfastDef';
import { getLoseType, getWinType } from './outcome';
import { RunfastData } from './RunfastData';
import { runfastAcks } from './runfastAcks';

const byLabel = new Map(runfastDeck.map((card) => [CardCodec.shortLabel(card), card]));
const cards = (labels: string) => labels.split(' ').map((label) => byLabel.get(label)!);

let table: RunfastData;
const say = (name: string, fields: object) =>
  handleAck(runfastAcks, table, { '@type': `type.googleapis.com/pb.Runfast${name}Ack`, ...fields });

/**
 * The starter is seat 0, which the tests of a lost hand rely on.
 */
const deal = (own: string) => say('Deal', { seat: 0, hand_cards: cards(own), starter_seat: 0 });

beforeEach(() => {
  installTestHost();
  table = new RunfastData(1, GameType.RUNFAST);
  say('GameStart', { property: '15,20,1,0,2,1,0', scores: [100, 100, 100] });
  deal('♥3 ♦3 ♣3 ♠3 ♠1 ♥1 ♣1 ♠2');
});

test('rules are read from the text of the table, and the room has the last word', () => {
  const rules = () => [table.isBigMustPutEnabled, table.isShowLeftHandNum, table.passThinkTime, table.hasJpq];
  // The text from `beforeEach` ends after seven numbers, so the five seconds and the card counter
  // come from the defaults of the hand.
  expect(rules()).toEqual([true, true, 5, true]);
  table.initRuleFromProperty('15,20,1,0,2,1,1,0,0,1,8,0,1,0');
  expect([...rules(), table.isOpenQiYuMulti]).toEqual([true, false, 8, false, true]);
  PokerFdRule.applyToGameData(GameType.RUNFAST, table, { mustplay: 0, hidehandcount: 0 });
  // The room names two rules only, yet the counter is back on and the adventure off, while the
  // eight seconds from the text remain.
  expect([...rules(), table.isOpenQiYuMulti]).toEqual([false, true, 8, true, false]);
});

test('the counter holds what is neither in the own hand nor played', () => {
  const left = (...names: string[]) => names.map((name) => table.jpqInfo[CardValueName.indexOf(name)]);
  // The own hand holds all four threes, and also every ace and two of the deck, which has just
  // three aces and one two.
  expect(left('3', 'A', '2', 'K')).toEqual([0, 0, 0, 4]);
  say('Play', { seat: 1, cards: cards('♠K ♥K'), card_type: 2 });
  // Own cards were counted off when they were dealt, so this play leaves the counter as it is.
  say('Play', { seat: 0, cards: cards('♠1 ♥1'), card_type: 2 });
  expect(left('K', 'A')).toEqual([2, 0]);
  expect([0, 1, 2].map((seat) => table.getPlayer(seat)!.handCount)).toEqual([6, 14, 16]);
});

test.each<[plays: number[], winner: number, baoPei: number, won: WinType | null, lost: LoseType | null]>([
  [[5, 0, 0], 0, -1, WinType.DOUBLE_CLOSE, null],
  [[5, 3, 0], 0, -1, WinType.SINGLE_CLOSE, null],
  [[5, 3, 2], 0, -1, WinType.NORMAL, null],
  [[0, 4, 2], 1, -1, null, LoseType.CLOSED],
  [[1, 4, 2], 1, -1, null, LoseType.CLOSED], // led the hand, and never came to play again
  [[2, 4, 2], 1, -1, null, LoseType.NORMAL],
  [[2, 4, 2], 1, 0, null, LoseType.LET_GO_SELF],
  [[0, 4, 2], 1, 2, null, LoseType.LET_GO_OTHER],
])('after %o plays and with winner %i, seat %i paying for all', (plays, winner, baoPei, won, lost) => {
  for (const [seat, count] of plays.entries())
    for (let play = 0; play < count; play++) say('Play', { seat, cards: cards('♠9'), card_type: 1 });
  // Seat 0 is left out, as a zero may be missing from a message. No cards left are reported
  // either, so the number of plays decides who was closed.
  const results = plays.map((_, seat) => ({ seat: seat || undefined, bao_pei: seat === baoPei }));
  say('GameOver', { winner_seat: winner, results });
  expect(won === null ? getLoseType(table) : getWinType(table)).toBe(won ?? lost);
});

test.each([
  [
    { win_scores: -36, settle_scores: -32, remain_count: 16, closed: true },
    '剩16张牌，被关翻倍 -32　炸弹 -4',
  ],
  [{ win_scores: -5, settle_scores: -5, remain_count: 5 }, '剩5张牌'],
  [{ win_scores: 12, settle_scores: 12 }, '出完牌'],
  [{ win_scores: -4, remain_count: 1 }, '剩1张牌 0　炸弹 -4'],
])('the result %o reads "%s"', (result, text) => {
  // The first result has no seat and counts as seat 0. The 7 of seat 1 shows that settled scores
  // were sent, so a missing one means 0: in the last example the whole -4 is then put down to
  // bombs.
  say('GameOver', { results: [result, { seat: 1, settle_scores: 7 }] });
  expect(table.getPlayer(0)!.scoreText).toBe(text);
});

test('the result says who pays for all', () => {
  // Seat 0 has no cards left, so its text says nothing about paying.
  const results = [0, 1, 2].map((seat) => ({ seat, remain_count: 3 * seat, bao_pei: seat === 1 }));
  say('GameOver', { results });
  expect(results.map(({ seat }) => table.getPlayer(seat)!.scoreText)).toEqual([
    '出完牌',
    '剩3张牌，包赔',
    '剩6张牌，免赔',
  ]);
});

test('what is raised stays so while the hand is told anew, and not in the next one', () => {
  const raised: string[] = [];
  const note = () => raised.push(table.raised.map(CardCodec.shortLabel).join(' '));
  table.raised = cards('♥3 ♠2');
  deal('♥3 ♦3 ♣3 ♠3 ♠1 ♥1 ♣1 ♠2');
  note();
  say('Play', { seat: 0, cards: cards('♥3'), card_type: 1 });
  note();
  // The ♠2 was still raised and is in this hand too, but a new hand begins with nothing raised.
  deal('♥3 ♦4 ♠2');
  note();
  expect(raised).toEqual(['♥3 ♠2', '♠2', '']);
});

test('whoever takes his cards back after his play is not asked again', () => {
  say('PlayRequest', { seat: 0, requestid: 3, lead: true });
  expect(table.currentActionSeat).toBe(0);
  say('Play', { seat: 0, cards: cards('♥3'), card_type: 1 });
  expect(table.currentActionSeat).toBe(-1);
});
