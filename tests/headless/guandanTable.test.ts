/*
 * One client plays guandan against a test server that is told beforehand what to deal and what its
 * bots play. A test sits down, waits until a certain group of buttons is up, acts through `player`
 * or the harness, and checks nodes and table data. Where a sequence is hard to bring about by
 * play, it sends the server's messages itself. Client, server and player serve all tests in turn,
 * so each one has to end back in the hall.
 */
import { afterEach, expect, test, vi } from 'vitest';
import type { GuandanOrder } from '../../server/games/guandan/guandan';
import { coinTableRules } from '../../server/games/guandan/rules';
import { onlyHabits, plainHabits } from '../../server/habits';
import { Button } from '../../src/engine/widgets/Button';
import { guandanSystem } from '../../src/games/guandan/flow/GuandanSystem';
import { wire } from '../../src/games/guandan/rules/testCards';
import { cardOps } from '../../src/games/guandan/view/cards/cardNodes';
import { GuandanPlayView } from '../../src/games/guandan/view/GuandanPlayView';
import { GuandanHandLayer } from '../../src/games/guandan/view/hand/GuandanHandLayer';
import { gameSystem } from '../../src/net/systems/GameSystem';
import { holds } from '../../src/table/holds';
import { openClient } from './client';
import { GuandanPlayer } from './guandanPlayer';

const { h, server, scene } = await openClient();
server.pauses = false;
await scene('hallScene', 30_000);
const player = new GuandanPlayer(h);

/** The own player sits at seat 0, his partner at 2. */
async function sitDown(order: GuandanOrder): Promise<void> {
  // The order goes in before the sign-up, since the table that the sign-up brings is the one to be
  // dealt by it. `hands` goes by seat, and what it leaves open is filled up to 27 cards.
  server.next('guandan', order);
  gameSystem.SignupReq('island', 1001, 'guandan-1');
  await h.until(() => h.find('guandanPlayScene'), 10_000);
}
/**
 * The group has to match by name, so being asked something else in the meantime doesn't end the
 * wait.
 */
const asked = (group: string, ms = 20_000) => h.until(() => player.asked === group, ms);
const isSeen = (what: string) => h.find(what) !== null;
const pass = { cards: [] };

// `coinTableRules` is one object shared with the server and is changed in place, so without this a
// test's rules would hold at the next table too.
afterEach(async () => {
  server.pauses = false;
  Object.assign(coinTableRules, { doubleOpen: 0, showRemain: 0 });
  await h.advance(1000);
  guandanSystem.exitToHallFromGame(true);
  await scene('hallScene');
  await h.advance(500);
});

test('who can beat nothing is told so, and passes after five seconds', async () => {
  // All four jokers lie at seat 1, so the own hand can't hold anything that beats them.
  server.bot(1, { cards: wire('RJ RJ BJ BJ') });
  for (const seat of [2, 3]) server.bot(seat, pass);
  await sitDown({ banker: 1, hands: [[], wire('RJ RJ BJ BJ')] });
  await asked('groupNoBig');
  await h.advance(4500);
  expect(player.asked).toBe('groupNoBig');
  await h.advance(1000);
  // Seats 2 and 3 pass before the own one. As long as the own pass is due, seat 3 is the last in
  // the trick.
  expect(guandanSystem.gdData!.trick.at(-1)?.seat).not.toBe(3);
});

test('a pass that is due for one question does not answer the next', async () => {
  await sitDown({ banker: 0 });
  await asked('groupLead');
  // The newest table comes last, after those of earlier tests that may still be there.
  const { hand } = [...server.tables.values()].at(-1)!;
  const say = (name: string, fields: object) => hand!.tell({ name, fields });
  say('pb.GuandanDealAck', { seat: 0, hand_cards: wire('3♠ 4♠') });
  say('pb.GuandanPlayAck', { seat: 3, cards: wire('RJ RJ BJ BJ') });
  // Four jokers can't be beaten by 3♠ 4♠, so this question sets a pass going. The next one follows
  // at once, and its buttons must still be up when the pass would have struck.
  say('pb.GuandanPlayRequestAck', { seat: 0, requestid: 901, can_pass: true });
  say('pb.GuandanPlayRequestAck', { seat: 0, requestid: 902, lead: true });
  await h.until(() => guandanSystem.gdData!.currentRequestId === 902, 10_000);
  await h.advance(500);
  expect(player.asked).toBe('groupLead');
});

test('a hand that is one play goes by itself where it leads for a partner who is out, but not as an answer', async () => {
  await sitDown({ banker: 0 });
  await asked('groupLead');
  const { hand } = [...server.tables.values()].at(-1)!;
  const say = (name: string, fields: object) => hand!.tell({ name, fields });
  // The spy only records; `sendPlay` still does its work.
  const play = vi.spyOn(guandanSystem, 'sendPlay');
  say('pb.GuandanGameStartAck', {});
  say('pb.GuandanDealAck', { seat: 0, hand_cards: wire('4♠ 4♦') });
  await h.advance(1000);
  guandanSystem.gdData!.ensurePlayer(2).finishRank = 1;
  // 4♠ 4♦ would beat this pair and is the whole hand, so only the rule about answers keeps it from
  // going by itself.
  say('pb.GuandanPlayAck', { seat: 1, cards: wire('3♠ 3♦') });
  say('pb.GuandanPlayRequestAck', { seat: 0, requestid: 901, can_pass: true });
  await asked('groupFollow');
  await h.advance(1000);
  expect([player.asked, play.mock.calls]).toEqual(['groupFollow', []]);
  say('pb.GuandanPlayRequestAck', { seat: 0, requestid: 902, lead: true });
  await h.until(() => play.mock.calls.length > 0, 1500);
  expect(play.mock.calls).toEqual([[wire('4♠ 4♦')]]);
  play.mockRestore();
});

test('own cards stay marked until they go, and go as soon as the server has played them', async () => {
  await sitDown({ banker: 0, hands: [wire('3♠ 3♠ 4♠ 4♠ 5♥ 5♥ 6♠ 6♠ 7♦ 7♦')] }); // each card has its double
  await asked('groupLead');
  const hand = h.get('handCardLayer').requireComponent(GuandanHandLayer);
  const places = () => [hand.handCardNodes().length, hand.raised.length];
  player.select(wire('3♠ 4♠ 5♥ 6♠ 7♦'));
  // The nodes are kept, because with a double of each card the faces that are left don't tell
  // which node has gone.
  const marked = hand.handCardNodes().filter(cardOps.isSelected);
  h.tap('groupLead/btnProduct');
  // No time has passed since the tap: the buttons are gone, but all 27 cards are still there with
  // five raised. The five go once the server's word has come.
  expect([places(), player.asked]).toEqual([[27, 5], null]);
  await h.advance(100);
  expect([places(), holds.has('prelude')]).toEqual([[22, 0], false]);
  expect(marked.some((node) => node.isValid)).toBe(false);
});

test('when the server plays one of two equal cards, the other stays in its group, and unmarked', async () => {
  const flush = wire('3♠ 4♠ 5♠ 6♠ 7♠');
  const rest = wire('6♦ 8♦ 8♣ 9♦ 9♣ 9♠ 10♦ 10♣ J♦ J♣ J♠ Q♦ Q♣ Q♥ K♦ K♣ K♠ A♣ A♥ A♠ A♦');
  // Five of the flush, 21 others and a second 3♠ make 27, so the whole hand is fixed, and 3♠ is
  // there both inside the locked group and outside it.
  await sitDown({ banker: 0, hands: [[...flush, ...rest, flush[0]!]] });
  await asked('groupLead');
  player.select(flush);
  h.tap('btnLock');
  await h.advance(400);
  const flushNodes = player.cards.filter((_, i) => i < flush.length);
  // The card that is played for him is raised before it goes. It has to be the loose 3♠, not its
  // double in the group.
  await h.until(() => player.raised.length > 0, 30_000); // his time is over
  expect(flushNodes.some(cardOps.isSelected)).toBe(false);
  await h.advance(1000);
  expect([player.raised, guandanSystem.gdData!.hand.getLockedFlag()]).toEqual([[], true]);
});

test('a gift on a player’s card is thrown, though the buttons of the own turn lie there', async () => {
  server.bot(3, { cards: wire('3♠') });
  await sitDown({ banker: 3, hands: [wire('4♠'), [], [], wire('3♠')] });
  await asked('groupFollow');
  h.tap('playerLeft/nodeAvator');
  await h.until(() => h.find('emojiother'));
  await h.advance(200);
  h.tapAt(h.get('emojiother/3').toWorld({ x: 0, y: 30 })); // 不出 is below
  expect([h.find('emojiother'), player.asked]).toEqual([null, 'groupFollow']);
});

test('the play button takes what may be played only, and says what to do', async () => {
  await sitDown({ banker: 0, hands: [wire('3♠ 4♠ 4♥')] });
  await asked('groupLead');
  const button = h.get('groupLead/btnProduct');
  // Any choice changes the words, but only the pair is a play: 3♠ 4♠ leaves the button off.
  // `select` lets go of the former choice first.
  const looks = ['', '3♠ 4♠', '4♠ 4♥'].map((chosen) => {
    player.select(wire(chosen));
    return [h.text('groupLead/btnProduct/Background/text'), button.requireComponent(Button).interactable];
  });
  expect(looks).toEqual([
    ['请选牌', false],
    ['出牌', false],
    ['出牌', true],
  ]);
});

test('payers with both big jokers resist, and the first turn waits until everybody has read it', async () => {
  // `places` names the seats from first to last. With 0 and 2 in front, 1 and 3 have to pay, and
  // between them they hold both big jokers.
  await sitDown({ places: [0, 2, 1, 3], hands: [[], wire('RJ'), [], wire('RJ')] });
  await h.until(() => isSeen('guandan_txt_kgl'), 10_000);
  expect(['playerRight/node_kg', 'playerLeft/node_kg', 'playerTop/node_kg'].map(isSeen)).toEqual([
    true,
    true,
    false,
  ]);
  // Nothing is asked after 1.4 seconds, and the lead comes by 1.7, so a change to the reading time
  // shows here in either direction.
  await h.advance(1400);
  expect(player.asked).toBeNull();
  await asked('groupLead', 300);
  expect(['guandan_txt_kgl', 'playerRight/node_kg'].map(isSeen)).toEqual([false, false]);
});

test('a tribute is asked for again after a lost line, and the cards that lie open stay there', async () => {
  server.pauses = true;
  // Seats 0 and 2 pay here. Both big jokers are put at seat 1, as the payers would otherwise be
  // able to resist.
  await sitDown({ places: [1, 3, 2, 0], hands: [[], wire('RJ RJ')] });
  await asked('groupPay', 30_000);
  await h.until(() => isSeen('dedicationCardLayer/top'), 5000);
  server.fault({ drop: 'now' });
  await h.advance(3000);
  expect([player.asked, isSeen('dedicationCardLayer/top')]).toEqual(['groupPay', true]);
  h.tap('btnPay');
  await h.until(() => isSeen('dedcationInfo/nodeDedication'));
  expect(guandanSystem.gdData!.return.isOver).toBe(false); // told as soon as it's paid
  await h.advance(1000);
  expect(holds.has('tribute')).toBe(false);
});

test('who is given a card gives back the one that he has touched last; what he can’t give is gray', async () => {
  server.pauses = true;
  const [joker, low, other] = wire('RJ 4♦ 5♣');
  await sitDown({ places: [0, 2, 1, 3], hands: [wire('RJ RJ 4♦ 5♣')] });
  await asked('groupRepay', 30_000);
  const hand = h.get('handCardLayer').requireComponent(GuandanHandLayer);
  const nodeOf = (card?: number) => hand.handCardNodes().find((node) => cardOps.getCard(node) === card)!;
  expect([joker, low, other].map((card) => nodeOf(card).child('bgMask').active)).toEqual([
    true,
    false,
    false,
  ]);
  // Only one card can be given back, so touching the second has to let go of the first instead of
  // raising both.
  player.select([other!]);
  player.touch(nodeOf(low));
  expect(hand.raised).toEqual([low]);
  h.tap('btnRepay');
  const given = () => guandanSystem.gdData!.return.moves.find(({ from }) => from === 0)?.card;
  await h.until(given);
  expect(given()).toBe(low);
});

test('a card that came while nobody watched is in the hand, and the clock tells the time that is left', async () => {
  server.pauses = true;
  await sitDown({ places: [1, 3, 2, 0], hands: [wire('RJ'), wire('RJ')] });
  await asked('groupPay', 30_000);
  h.tap('btnPay');
  await h.until(() => guandanSystem.gdData!.return.isOver, 30_000);
  h.hide();
  await h.advance(4000);
  h.show();
  await asked('groupLead', 1000);
  const hand = h.get('handCardLayer').requireComponent(GuandanHandLayer);
  // One card was paid and one came back while the program was hidden; 26 would mean that the
  // returned card was missed.
  expect(hand.handCardNodes()).toHaveLength(27);

  await h.advance(3000);
  const seconds = () => Number(h.text('countDownView/labCount'));
  const before = seconds();
  const view = h.get(GuandanPlayView).requireComponent(GuandanPlayView);
  // Switching the view off and on draws the table afresh. The clock must go on from the time that
  // is left and not start anew.
  view.enabled = false;
  view.enabled = true;
  await h.advance(100);
  expect([before, seconds()]).toEqual([13, 13]);
});

test('who leads after a tribute can play, though he was asked before he got his card back', async () => {
  server.habits = onlyHabits(['asksBeforeReturned']);
  await sitDown({ places: [1, 3, 2, 0], hands: [wire('RJ'), wire('RJ')] });
  await asked('groupPay', 30_000);
  h.tap('btnPay');
  await h.until(() => guandanSystem.gdData!.return.isOver, 30_000);
  await asked('groupLead', 3000);
  const areRecordsSeen = () => isSeen('dedcationInfo/nodeDedication');
  expect(areRecordsSeen()).toBe(true); // beside his buttons
  server.fault({ drop: 'now' });
  await h.advance(3000);
  expect([player.asked, areRecordsSeen()]).toEqual(['groupLead', true]);
  // `afterEach` doesn't touch the habits, so they are put back here.
  server.habits = plainHabits;
  player.decide();
  await h.advance(100);
  expect(areRecordsSeen()).toBe(false);
});

test('while the server plays for the player the table says so, until a tap ends it', async () => {
  server.pauses = true;
  await sitDown({ banker: 0 });
  await asked('groupLead');
  [...server.tables.values()].at(-1)!.hand!.trust(0, true);
  await h.until(() => isSeen('trustView'));
  expect(player.asked).toBeNull();
  h.tap('trustView');
  // The view closes with the tap itself; the server learns of it a little later, hence the wait
  // that follows.
  expect(isSeen('trustView')).toBe(false);
  await h.until(() => ![...server.tables.values()].at(-1)!.seats[0]!.isTrusted, 1000);
  await h.until(() => player.asked, 60_000);
});

test("with open hands the partner's cards lie at the upper edge, and a few cards are counted only", async () => {
  // Set before the table is made. The partner's 27 cards are above the limit of 10, so no count is
  // shown yet.
  Object.assign(coinTableRules, { doubleOpen: 1, showRemain: 10 });
  await sitDown({ banker: 0 });
  await asked('groupLead');
  expect(h.get('topHandCardsLayer').children).toHaveLength(27);
  expect(['surplusView', 'playerTop/nodeLeftCard'].map(isSeen)).toEqual([false, false]);
});

test('a finger held on the bare table shows what the others have played', async () => {
  for (const seat of [2, 3]) server.bot(seat, pass);
  server.bot(1, { cards: wire('3♦') });
  await sitDown({ banker: 1, hands: [[], wire('3♦')] });
  await asked('groupFollow');
  const finger = h.touch();
  finger.start({ x: 640, y: 480 });
  // Long enough to count as held. Letting go hides the view at once, without any time passing.
  await h.advance(600);
  expect(isSeen('lastCardView/right/guandanCardView')).toBe(true);
  finger.end();
  expect(isSeen('lastCardView')).toBe(false);
});

test('who comes back to the program during the deal is asked at once', async () => {
  await sitDown({ banker: 0 });
  await h.until(() => holds.has('deal'));
  h.hide();
  h.show();
  // A tenth of a second is far too short for the rest of the deal, so coming back has to end it
  // and bring up the question.
  await asked('groupLead', 100);
});
