/*
 * Plays server messages against a fresh GuandanData for each test and checks what the record holds
 * and which view events come out, in which order. A message goes through tell(), which reads it,
 * hands it to guandanAcks and returns the names of the events just heard; their payloads stay in
 * heard until the next call. Most cases start with deal(), which gives seat 0 a known hand, so
 * that hand counts and the recorder can be checked in plain numbers. Several cases bring messages
 * late, twice or in an unusual order, since the record has to come out right then too.
 */
import { sum } from 'es-toolkit';
import { beforeEach, expect, test, vi } from 'vitest';
import { CardCodec } from '../../../cards/CardCodec';
import { msgCenter } from '../../../core/bus/MsgCenter';
import { GameType } from '../../../core/defs/GameDef';
import { installTestHost } from '../../../core/testHost';
import { PokerFdRule } from '../../../hall/rooms/rules/PokerFdRule';
import type { Body } from '../../../net/connection/envelope';
import { MatchInfo } from '../../../net/records/MatchInfo';
import { userMatch } from '../../../net/records/UserMatch';
import { handleAck, readAck } from '../../../table/flow/acks';
import { guandanDeck } from '../rules/deck';
import { GUANDAN_CARD_RANK as Rank } from '../rules/GuandanCardDefine';
import {
  GuandanGamePhase as Phase,
  GuandanProtoCardType as Type,
  GuandanViewEvents as View,
} from '../rules/GuandanDef';
import { crossingOf } from '../view/settle';
import { GuandanData } from './GuandanData';
import { guandanAcks, tributeNames } from './guandanAcks';

let table: GuandanData;
let heard: [View, unknown][];
beforeEach(() => {
  installTestHost();
  // Both are assigned anew before each test, while the helpers below read the module variables at
  // the time of the call. A helper that kept its own reference would go on looking at the table of
  // an earlier test.
  table = new GuandanData(701, 10);
  heard = [];
  // handleAck serves here as the owner under which the listeners are registered. Without this,
  // listeners of the test before would push into the same heard, and events would be counted
  // twice.
  msgCenter.offAll(handleAck);
  for (const event of Object.values(View))
    msgCenter.on(event, handleAck, (told: unknown) => heard.push([event, told]));
});

const tell = (name: string, fields: Body = {}) => {
  // Emptied first, so that the returned names belong to this one message. To check payloads, read
  // heard before the next tell().
  heard = [];
  handleAck(guandanAcks, table, readAck({ '@type': `type.googleapis.com/${name}`, ...fields }, tributeNames));
  return heard.map(([event]) => event);
};
/** Of the own player at seat 0: 27 cards from the two of diamonds on, the five being wild. */
const own = guandanDeck.slice(0, 27);
/**
 * The deck starts with these three, so they lie in the own hand and differ in rank; two has rank
 * 0, the lowest.
 */
const [two, three, four] = own as [number, number, number];
const bigJoker = 1 + 14 * 16 + 4 * 256;
/**
 * Multiple is not told, so the hand starts at 1. The rank of the second team is missing too and
 * becomes 0, which is Rank.TWO.
 */
const deal = () => {
  tell('pb.GuandanGameStartAck', { property: '20,15', current_rank: 3, team1_rank: 3, scores: [1, 2, 3, 4] });
  tell('pb.GuandanDealAck', { seat: 0, hand_cards: own });
};
const counts = () => table.playerInfoMap.map(({ handCount }) => handCount);
/**
 * Cards that the own player has not seen: of 108 in two decks, 27 are in his hand after the deal,
 * which leaves 81.
 */
const unseen = () => sum(table.recorder.counts);

test('the hand is played for the level of one team', () => {
  tell('pb.GuandanGameStartAck', { property: '20,15', current_rank: 4, team1_rank: 2, team2_rank: 4 });
  expect(table).toMatchObject({ levelRank: 4, teamRanks: [2, 4] });
});

test('a deal that a history brings last leaves the turn as it is', () => {
  tell('pb.GuandanGameStartAck');
  // The request comes before the deal here, and the deal handler passes Phase.Dealing on to the
  // record. The phase of a turn that is already running has to survive this.
  tell('pb.GuandanPlayRequestAck', { seat: 0, requestid: 5, lead: true });
  tell('pb.GuandanDealAck', { seat: 0, hand_cards: own });
  expect(table.phase).toBe(Phase.Playing);
});

test('a tribute: the cards change hands once, and the recorder follows', () => {
  deal();
  expect([counts(), unseen()]).toEqual([[27, 27, 27, 27], 81]);
  // Seat 3 stands first in the list, yet the own seat 0 becomes the one on turn, because
  // askForCards prefers it.
  tell('pb.GuandanContributeRequestAck', { seats: [3, 0], requestid: 21, timeout_sec: 9 });
  expect(table).toMatchObject({
    phase: Phase.Contribute,
    currentActionSeat: 0,
    currentRequestId: 21,
    turnSeconds: 9,
  });
  // The card leaves the hand at once but has not reached anybody, as moves is still empty. So seat
  // 0 is no longer awaited, while seat 3 is.
  tell('pb.GuandanContributeAck', { seat: 0, card: two });
  expect([table.contribute.isAwaited(0), table.contribute.isAwaited(3)]).toEqual([false, true]);
  // Too early: it waits until all have paid.
  expect(tell('pb.GuandanReturnRequestAck', { seats: [1, 2], requestid: 22 })).toEqual([]);
  // The same message as for seat 0, but with the card under another name and as a string.
  tell('pb.GuandanContributeAck', { seat: 3, contributeCard: String(bigJoker) });
  const items = [
    { from_seat: 3, to_seat: 1, card: bigJoker },
    { from_seat: 0, to_seat: 2, card: two },
  ];
  // The result ends the tribute and releases the held request, so one message raises two events,
  // the moves first.
  expect(tell('pb.GuandanContributeResultAck', { items })).toEqual([
    View.CONTRIBUTE_RESULT,
    View.RETURN_REQUEST,
  ]);
  // Seats 0 and 3 have paid, seats 2 and 1 have received. The card two is back among the unseen
  // ones, as it left the own hand for a hidden one: 81 + 1 = 82. The joker went from one hidden
  // hand to another and changes nothing.
  expect([counts(), unseen()]).toEqual([[26, 28, 28, 26], 82]);
  // The same result once more must not move the cards again, nor ask for the return a second time,
  // which the unchanged request 22 shows.
  expect(tell('pb.GuandanContributeResultAck', { items })).toEqual([]);
  expect(table).toMatchObject({ phase: Phase.Return, currentRequestId: 22 });
  tell('pb.GuandanReturnResultAck', {
    items: [
      { from_seat: 2, to_seat: 0, card: three },
      { from_seat: 1, to_seat: 3, card: four },
    ],
  });
  // Nobody has shown a card for the return, so moveCards itself takes the cards from the givers.
  // The own player gets three, a card then seen: 82 - 1 = 81.
  expect([counts(), unseen()]).toEqual([[27, 27, 27, 27], 81]);
  expect(table.getSelfPlayer()!.handCards).toEqual([...own.slice(1), three]);
});

test('what is locked outlasts a hand that is told anew, also with a gift in it, until the next deal; what is selected until a pass', () => {
  // Three cards of the lowest rank lie in the own hand; with the gift they make the group of four
  // that is expected below.
  const bomb = own.filter((card) => CardCodec.pointValue(card) === 0);
  const gift = guandanDeck.slice(27).find((card) => CardCodec.pointValue(card) === 0)!;
  const tellAll = () => {
    deal();
    tell('pb.GuandanContributeResultAck', { items: [{ from_seat: 2, to_seat: 0, card: gift }] });
  };
  // The gift has to be in the hand before the cards are selected, as the lock is meant to include
  // a card that the deal alone does not bring.
  tellAll();
  const { hand } = table;
  for (const card of hand.getCards().filter((each) => [...bomb, gift].includes(each.getProtoCard())))
    hand.addSelectedCard(card);
  hand.calcSelectedCardsCardPatterns();
  hand.lockSelectedCards();
  const play = () => tell('pb.GuandanPlayAck', { seat: 0, cards: [three], card_type: Type.SINGLE });
  play();
  hand.clearSelectedCards();
  // Selected after the play, so that one card is locked in a group and another is merely raised
  // when the hand is told again.
  hand.addSelectedCard(hand.getCards().find((card) => card.getProtoCard() === four)!);

  // From here the same messages come as a history. The replay passes through a hand without the
  // gift, and the lock has to survive that moment too.
  table.isInHistory = true;
  table.resetRound();
  tellAll();
  play();
  table.isInHistory = false;
  expect(table.hand.getLockedCardPatterns().map((group) => group.getCardCount())).toEqual([4]);
  expect(table.hand.getSelectedCards().map((card) => card.getProtoCard())).toEqual([four]);
  // No cards are a pass, and this one is live: it drops the selection.
  tell('pb.GuandanPlayAck', { seat: 0 });
  expect(table.hand.getSelectedCards()).toEqual([]);
  // Again 27 cards, partly the same as before, but from a live deal: old locks must not carry
  // over, even where their cards happen to return.
  tell('pb.GuandanDealAck', { seat: 0, hand_cards: guandanDeck.slice(13, 40) });
  expect(table.hand.getLockedFlag()).toBe(false);
});

test.each([{ seats: 0 }, { seat: 0 }])('%j alone is asked for his card', (who) => {
  deal();
  tell('pb.GuandanContributeRequestAck', who);
  expect([table.currentActionSeat, table.contribute.seats]).toEqual([0, [0]]);
});

test('a resisted tribute asks nobody any more', () => {
  deal();
  tell('pb.GuandanAntiContributeAck', { resistSeats: [1, 3] });
  // The phase set by the resistance makes askForCards return early, so a request that follows
  // raises no event and leaves the phase alone.
  expect(tell('pb.GuandanContributeRequestAck', { seats: [0] })).toEqual([]);
  expect(table.phase).toBe(Phase.AntiContribute);
});

test('plays, passes, bombs, and who goes out first', () => {
  deal();
  tell('pb.GuandanPlayRequestAck', { seat: 1, requestid: 5, lead: true });
  const bomb = [two, two, two, two];
  expect(tell('pb.GuandanPlayAck', { seat: 1, cards: bomb, card_type: Type.BOMB })).toEqual([
    View.BOMB_MULTI,
    View.PLAY,
  ]);
  // The message names no multiple, so the bomb doubles 1 to 2. Of the eight twos, three are in the
  // own hand and four have just been played, which leaves one unseen. Nobody is on turn until the
  // next request.
  expect([table.multiple, table.recorder.counts[0], table.currentActionSeat]).toEqual([2, 1, -1]);
  // Seat 2 has been passed over.
  tell('pb.GuandanPlayRequestAck', { seat: 3, requestid: 6, can_pass: true });
  expect(heard).toEqual([[View.PLAY_REQUEST, { seat: 3, needClearSeats: [2] }]]);
  tell('pb.GuandanPlayAck', { seat: 3 });
  expect(table.trick).toEqual([
    { seat: 1, cards: bomb },
    { seat: 3, cards: [] },
  ]);
  // The pass of seat 3 joins the trick, but the play to beat is still the bomb of seat 1.
  expect(table).toMatchObject({ lastPlaySeat: 1, lastPlayCards: bomb });

  tell('pb.GuandanPartnerHandAck', { seat: 2, hand_cards: [three] });
  // An open partner hand alone does not make an onlooker; the own hand has to be out first, as it
  // is after the next play.
  expect(table.isOnlooker).toBe(false);
  tell('pb.GuandanPlayAck', { seat: 0, cards: own, multiple: 8 });
  expect(heard.map(([event]) => event)).toEqual([View.BOMB_MULTI, View.PLAY]);
  // The multiple of 8 is taken as told and not doubled or multiplied. With 27 cards played the
  // hand is empty and nobody was out before, so the place is 1 + 0.
  expect([table.getSelfPlayer()!.finishRank, table.multiple, table.isOnlooker]).toEqual([1, 8, true]);
  tell('pb.GuandanPlayAck', { seat: 2, cards: [three] });
  expect(table.teammate!.finishRank).toBe(2);

  const results = [{ seat: 1, win_scores: -8, cur_scores: 90, cards: [four] }];
  tell('pb.GuandanGameOverAck', { winner_team: 1, upgrades: [3, 0, 3, 0], team1_rank: 6, results });
  // Only the first team's new rank is told. The second keeps its 0, and the former ranks still
  // show where both teams stood during the hand.
  expect(table).toMatchObject({ teamRanks: [6, 0], formerTeamRanks: [3, 0], isOnlooker: false });
  // Seats 0 and 2 are the first team, seats 1 and 3 the second.
  expect([table.isResultStage(), table.isWinner(2), table.isWinner(3)]).toEqual([true, true, false]);
  expect(table.getPlayer(1)).toMatchObject({ winScores: -8, curScores: 90, handCards: [four] });
});

test('that the own last play comes behind the scores, which have emptied the hand, is no fault to report', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  deal();
  // The empty list is not the same as a missing one: it opens the hand with no cards, so the play
  // that follows finds nothing to take away.
  tell('pb.GuandanGameOverAck', { results: [{ seat: 0, cards: [] }] });
  tell('pb.GuandanPlayAck', { seat: 0, cards: [two], card_type: Type.SINGLE });
  expect(warn).not.toHaveBeenCalled();
  warn.mockRestore();
});

test('a last bomb that comes behind the scores, which have counted it, raises nothing', () => {
  deal();
  tell('pb.GuandanGameOverAck', { winner_team: 1, multiple: 4 });
  tell('pb.GuandanPlayAck', { seat: 0, cards: own, card_type: Type.BOMB });
  // Doubling here would give 8 for a hand that has been scored with 4.
  expect(table.multiple).toBe(4);
});

test('a take-over is announced before its turn', () => {
  deal();
  const request = { seat: 2, lead: true, jiefeng: true };
  expect(tell('pb.GuandanPlayRequestAck', request)).toEqual([View.JIEFENG, View.PLAY_REQUEST]);
});

test('who has passed and leads next keeps his turn, though it is told before the pass', () => {
  deal();
  tell('pb.GuandanPlayRequestAck', { seat: 0, requestid: 5, can_pass: true });
  // This request 6 overtakes the pass that answers request 5. The pass must not close the newer
  // question.
  tell('pb.GuandanPlayRequestAck', { seat: 0, requestid: 6, lead: true, jiefeng: true });
  tell('pb.GuandanPlayAck', { seat: 0 });
  expect(table).toMatchObject({ decidingSeat: 0, currentRequestId: 6 });
});

test('rules: times below a second stay as they were, and a friend room has its own', () => {
  // Rank 13 lies beyond the ace and falls back to TWO, hence the level 0 below.
  tell('pb.GuandanGameStartAck', { property: '30,0,0,12,x,0,1,0,0,10', current_rank: 13 });
  table.ask(Phase.Playing, 0, {});
  expect(table).toMatchObject({ turnSeconds: 15, lead: false, levelRank: 0, multiple: 1 });
  expect([table.getUpgradeMode(), table.getShowRemain(), table.isCardRecorder()]).toEqual([1, 10, true]);
  table.lead = true;
  PokerFdRule.applyToGameData(GameType.GUANDAN, table, { upgrademode: 0, cardrecorder: 0 });
  expect([table.getUpgradeMode(), table.isCardRecorder(), table.turnSeconds]).toEqual([0, false, 30]);
});

test('both teams at the ace: who wins well has crossed it', () => {
  userMatch.matchinfo = Object.assign(new MatchInfo(), { matchTypeString: 'fdtable' });
  PokerFdRule.applyToGameData(GameType.GUANDAN, table, { upgrademode: 1, fanshan: 1 });
  const ace = Rank.ACE;
  Object.assign(table, { levelRank: ace, formerTeamRanks: [ace, ace], winnerTeam: 2, selfSeat: 1 });
  // Places by seat: 4, 1, 3, 2. The own seat 1 is first and its partner at seat 3 second.
  for (const [seat, place] of [4, 1, 3, 2].entries()) table.ensurePlayer(seat).finishRank = place;
  expect(crossingOf(table)).toBe('won');
});
