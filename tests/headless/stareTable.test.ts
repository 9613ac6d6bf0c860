/*
 * Drives the Stare table with hand-made server messages, without a server that plays. Before each
 * test new game data and a new view are made, and sendPlay is replaced by a recorder. The messages
 * go straight to the handlers and change the table data, game time is then advanced so that the
 * view can follow, and the tests look at the hand, the buttons, the clock, the holds and what
 * would have been sent. The order of messages matters: a deal comes first, then plays, then the
 * request that gives seat 0 the turn.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { CardCodec } from '../../src/cards/CardCodec';
import { msgCenter } from '../../src/core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../src/core/bus/viewMsg';
import { EventId } from '../../src/core/defs/EventDef';
import { GameType } from '../../src/core/defs/GameDef';
import { MahjongEventDef } from '../../src/core/defs/MahjongEventDef';
import { Node } from '../../src/engine/node';
import { canvas } from '../../src/engine/scene';
import { Button } from '../../src/engine/widgets/Button';
import { stareSystem } from '../../src/games/stare/flow/StareSystem';
import { stareDeck } from '../../src/games/stare/rules/deck';
import { stareAcks } from '../../src/games/stare/state/stareAcks';
import { StareCardNode } from '../../src/games/stare/view/cards/StareCardNode';
import { StarePlayView } from '../../src/games/stare/view/StarePlayView';
import { toastPlace } from '../../src/net/notices';
import { MsgProcessForStackFinish } from '../../src/net/queue/MsgQueue';
import { gameSystemMgr } from '../../src/net/systems/GameSystemManager';
import { MahjongSoundProxy } from '../../src/sound/MahjongSoundProxy';
import { handleAck, readAck } from '../../src/table/flow/acks';
import { HandCards } from '../../src/table/hand/HandCards';
import { holds } from '../../src/table/holds';
import { openClient } from './client';

const { h, scene } = await openClient();
await scene('hallScene', 30_000);
// Done by hand, as no sign-up leads to this table.
gameSystemMgr.addGameSystemMap(GameType.STARE, stareSystem);
canvas.getChildByName('hallScene')!.active = false;

const byLabel = new Map(stareDeck.map((card) => [CardCodec.shortLabel(card), card]));
/**
 * Cards with the same label share one entry, so '小 小' gives the same card value twice.
 */
const cards = (labels: string) => labels.split(' ').map((label) => byLabel.get(label)!);
/**
 * A function, since beforeEach makes new game data and a kept reference would point to the old
 * table.
 */
const table = () => stareSystem.stareData!;
const hand = () => h.get('touchNode').requireComponent(HandCards);

/**
 * Skips the network and the message queue. The time afterwards is for animations; a short one lets
 * a test look at, or interrupt, what is still running.
 */
const said = async (name: string, fields: object, ms = 600) => {
  handleAck(stareAcks, table(), readAck({ '@type': `type.googleapis.com/pb.SZ${name}`, ...fields }));
  await h.advance(ms);
};

let sent: number[][];
beforeEach(async () => {
  sent = [];
  // Keeps a copy of every play and sends nothing, so the table goes on only when a test says so. A
  // pass is recorded as an empty list.
  vi.spyOn(stareSystem, 'sendPlay').mockImplementation((play) => void sent.push([...play]));
  stareSystem.createGameData(1, GameType.STARE);
  // The view of the test before would otherwise stay on the canvas, and names would be found
  // twice.
  canvas.getChildByName('stareScene.prefab')?.destroy();
  const node = new Node('stareScene.prefab');
  node.addComponent(StarePlayView);
  canvas.addChild(node);
  await h.until(() => h.find('starePokerPlayScene'), 10_000);
  for (const seat of [0, 1, 2]) Object.assign(table().ensurePlayer(seat), { userId: 5 + seat });
});

/**
 * Can be called again within a test to start another hand in the same view; what was sent before
 * stays in the list. The long wait at the end lets the showing of the multiplier finish and
 * release its hold.
 */
async function deal(own: string, { banker = 0, property = '15,20,1,0,0,1,1,1,0,1' } = {}): Promise<void> {
  await said('GameStartAck', { property, scores: [1000, 1000, 1000] });
  await said('DealAck', { seat: 0, hand_cards: cards(own), banker_seat: banker });
  await said('MultiplierAck', { multiplier: 2 }, 2000);
}

const raised = () => hand().raised.map(CardCodec.shortLabel).join(' ');
const grey = () =>
  hand()
    .nodes.filter(StareCardNode.isDisable)
    .map((node) => CardCodec.shortLabel(StareCardNode.getCard(node)!))
    .join(' ');

test('who comes in the middle of a hand hears its music, and toasts keep off the buttons', () => {
  expect([MahjongSoundProxy.Instance.getBgPath(), toastPlace]).toEqual([
    'gdy-table-01.mp3',
    { x: 0, y: 200 },
  ]);
});

test('a lead is checked, and the answer to a play is prepared', async () => {
  await deal('♥3 ♦3 ♠9 ♥9 ♦9 ♠K');
  expect([hand().nodes.length, h.text('multipleNum'), holds.has('startMultiple')]).toEqual([6, '2倍', false]);
  await said('PlayRequestAck', { seat: 0, requestid: 3, lead: true, timeout_sec: 20 });
  expect([h.text('btn_put/text'), h.get('node_handcard').child('btn_put', Button).interactable]).toEqual([
    '请选牌',
    false,
  ]);
  // A three and a nine make no play: nothing may be sent, and a tip says so.
  hand().raise(cards('♥3 ♠9'));
  h.tap('btn_put');
  expect([sent, h.find('node_handcard/tip')]).toEqual([[], expect.anything()]);
  hand().raise(cards('♥3 ♦3'));
  h.tap('btn_put');
  // The button goes at once, before the server has answered.
  expect([sent, h.find('btn_put')]).toEqual([[cards('♥3 ♦3')], null]);
  await said('PlayAck', { seat: 0, cards: cards('♥3 ♦3'), card_type: 2 }, 4000);
  expect([hand().nodes.length, h.text('selfPlayer/cardNumLayer/cardNum')]).toEqual([4, '4']);

  await said('PlayAck', { seat: 1, cards: cards('♥10'), card_type: 1 });
  await said('PlayRequestAck', { seat: 0, requestid: 4, can_pass: true, timeout_sec: 15 });
  // Nobody touched a card: the request itself raises the three nines as the answer to the ten and
  // greys the king, which is of no use here.
  expect([raised(), grey()]).toEqual(['♠9 ♥9 ♦9', '♠K']);
  expect(h.text('crazyjpq/10')).toBe('3'); // tens that nobody has shown yet
  // The clock begins with a short count and then goes over to the server's time: 2.6 s after the
  // request, 15 − 2.6 = 12.4 is shown as 13.
  expect(h.text('clock/time')).toBe('2');
  await h.advance(2000);
  expect(h.text('clock/time')).toBe('13'); // he may take all the time that the server gives
  // What the table has raised is played as it is. The bomb then doubles the multiplier, 2 × 2 = 4.
  h.tap('btn_put');
  expect(sent[1]!.length).toBe(3);
  await said('PlayAck', { seat: 0, cards: sent[1], card_type: 5, bomb_multiplier: 2 }, 6000);
  expect([h.text('multipleNum'), holds.has('bigPlay')]).toEqual(['4倍', false]);
});

test('a lead may cost him all when the next player, and no other, holds one card', async () => {
  const warned: boolean[] = [];
  // Seat 1 plays after seat 0, so the warning is due there and not for seat 2.
  for (const seat of [1, 2]) {
    await deal('♥9 ♦9 ♠5');
    table().ensurePlayer(seat).handCount = 1;
    await said('PlayRequestAck', { seat: 0, requestid: 3, lead: true, timeout_sec: 20 });
    warned.push(Boolean(h.find('baoPeiTip')?.activeInHierarchy));
  }
  expect(warned).toEqual([true, false]);
});

test('who takes his cards back in his own turn is asked again, and the clock of another goes on', async () => {
  const trust = async (isOn: boolean) => {
    // Not through said, which would put the prefix of this game's own messages before the name.
    handleAck(stareAcks, table(), { '@type': 'type.googleapis.com/pbbase.TrustAck', seat: 0, trust: isOn });
    await h.advance(100);
  };
  await deal('♥9 ♦9 ♠5');
  await said('PlayRequestAck', { seat: 0, requestid: 3, lead: true, timeout_sec: 20 });
  await trust(true);
  expect([h.find('btn_put'), h.find('starePokerPlayScene/clock')]).toEqual([null, null]);
  await trust(false);
  expect([h.find('btn_put'), h.find('starePokerPlayScene/clock')]).not.toContain(null);
  // No valid play, so the table can't have raised these two itself. If they're still up after the
  // repeated answer, the turn wasn't set up a second time.
  hand().raise(cards('♥9 ♠5'));
  await trust(false); // the server's own answer
  expect(raised()).toBe('♥9 ♠5');
  await said('PlayAck', { seat: 0, cards: cards('♠5'), card_type: 1 });
  await said('PlayRequestAck', { seat: 1, requestid: 4, timeout_sec: 20 });
  // Now seat 1 has the turn, and the clock is his: trust for seat 0 must leave it alone.
  await trust(true);
  expect(h.find('starePokerPlayScene/clock')).not.toBeNull();
});

test('an answer that was chosen ahead stays so', async () => {
  await deal('♥J ♠9 ♥9 ♦9', { banker: 1 });
  await said('PlayAck', { seat: 1, cards: cards('♥10'), card_type: 1 });
  // Raised before the request comes. The ♥J is in the hand as well, so a request that put its own
  // choice over this one could be noticed.
  hand().raise(cards('♠9 ♥9 ♦9'));
  await said('PlayRequestAck', { seat: 0, requestid: 4, can_pass: true, timeout_sec: 15 });
  expect(raised()).toBe('♠9 ♥9 ♦9');
});

test('a joker that was raised stays so after a return, though one like it has been played', async () => {
  const tellAll = async () => {
    // Both small jokers have the same value, so a played one can't be told by its value from the
    // one still in the hand.
    await deal('♥J 小 小 ♠9');
    await said('PlayAck', { seat: 0, cards: cards('小'), card_type: 1 }, 4000);
  };
  await tellAll();
  hand().raise(cards('小'));
  // Stands for a return to the program: the round is cleared and the same messages are told again
  // as history. The flag has to be off before the end is announced, and then the one joker that is
  // left must be up again.
  table().isInHistory = true;
  table().resetRound();
  await tellAll();
  table().isInHistory = false;
  msgCenter.notify(MsgProcessForStackFinish);
  expect(raised()).toBe('小');
});

test('cards can be tapped while another is drawn', async () => {
  await deal('♥J ♠9 ♥9', { banker: 1 });
  const placeOf = (label: string) => {
    const node = hand().nodes.find((each) => StareCardNode.getCard(each) === cards(label)[0])!;
    // The cards overlap, so this aims at the middle of the strip that stays free at the left. With
    // a width of 100 and a gap of 40, x is 20 − 50 = −30, 20 from the left edge.
    return node.toWorld({ x: hand().gap / 2 - node.width / 2, y: 0 });
  };
  await said('PlayRequestAck', { seat: 1, requestid: 4, lead: true, timeout_sec: 15 });
  const finger = h.touch();
  finger.start(placeOf('♥J'));
  // The new card arrives between touch and release, and the touch must still count.
  await said('DrawAck', { draws: [{ seat: 0, card: cards('♠5')[0] }], wall_remain: 40 }, 400);
  finger.end();
  // The place is worked out anew, since the drawn card has moved the others.
  h.tapAt(placeOf('♠9'));
  expect(raised()).toBe('♥J ♠9');
});

test('who has nothing to choose needn’t do it himself', async () => {
  await deal('♥5 ♦6 ♠K 小 大', { banker: 1 });
  await said('PlayAck', { seat: 1, cards: cards('♥1 ♦1'), card_type: 2 });
  await said('PlayRequestAck', { seat: 0, requestid: 5, can_pass: true, timeout_sec: 15 }, 900);
  expect([sent, h.find('btn_put')]).toEqual([[], expect.anything()]); // the jokers make bombs
  // Puts down what the table may have raised before the pass is told.
  hand().raise([]);
  await said('PassAck', { seats: [0] });
  await said('DrawAck', {
    draws: [
      { seat: 0, card: cards('♠5')[0] },
      { seat: 1, card: 17 },
    ],
    wall_remain: 40,
  });
  expect([hand().nodes.length, h.text('lblRemainingCardNum'), holds.has('draw')]).toEqual([6, '40', false]);

  await deal('♥5 ♦6', { banker: 1 });
  await said('PlayAck', { seat: 1, cards: cards('♥1'), card_type: 1 });
  await said('PlayRequestAck', { seat: 0, requestid: 6, can_pass: true, timeout_sec: 15 }, 900);
  // Neither card beats the ace. At 900 ms the tip is up but nothing has been sent; 200 ms later
  // the pass has gone out by itself.
  expect([sent, h.find('node_handcard/tip')]).toEqual([[], expect.anything()]);
  await h.advance(200);
  expect(sent).toEqual([[]]);
  await said('PassAck', { seats: [0] }, 0);
  // A new turn follows at once: the tip of the old one has to go, and no second pass may be sent.
  // Leading with ♥5 ♦6 is a choice, so it isn't made for him.
  await said('PlayRequestAck', { seat: 0, requestid: 7, lead: true, timeout_sec: 15 }, 100);
  expect([sent.length, h.find('node_handcard/tip') === null]).toEqual([1, true]);

  await deal('♥5 ♦5', { banker: 1 });
  await said('PlayRequestAck', { seat: 0, requestid: 8, lead: true, timeout_sec: 15 });
  // The last two cards make one play, so they go out without a tap. Index 1, as the pass above is
  // still in the list.
  expect(sent[1]).toEqual(cards('♥5 ♦5'));
});

test('nobody waits for who comes back into a turn in which he can only pass', async () => {
  await deal('♥5 ♦6', { banker: 1 });
  await said('PlayAck', { seat: 1, cards: cards('♥1'), card_type: 1 });
  await said('PlayRequestAck', { seat: 0, requestid: 6, can_pass: true, timeout_sec: 15 }, 300);
  // The history ends 300 ms into the turn, before the pass was due. It must still go out, and just
  // once.
  msgCenter.notify(convertMsg2ViewMsg(EventId.HISTORY_END_ACK));
  await h.advance(1100);
  expect(sent).toEqual([[]]);
});

/**
 * Whoever has a positive score has no cards left; the others all show the same ones. The new
 * totals start from the 1000 of deal.
 */
const results = (scores: number[], left: string) =>
  scores.map((score, seat) => ({
    seat,
    win_scores: score,
    cur_scores: 1000 + score,
    cards: score > 0 ? [] : cards(left),
  }));

test.each([
  ['a treasure', '15,20,1,0,0,1,1,1,0,1', 12_000, '10倍'],
  ['others who never played', '15,20,1,0,0,0,1,1,0,1', 8000, null],
])('the settlement with %s ends, and its hold with it', async (_, property, ms, multiple) => {
  await deal('♥5', { property });
  await said('PlayAck', { seat: 0, cards: cards('♥5'), card_type: 1 }, 100);
  // Its multiplier goes on top of the dealt one: 2 × 5 = 10.
  const treasure = { cards: cards('♥5 ♦5 小 ♠K ♠3'), treasure_type: 9, multiplier: 5 };
  if (multiple) await said('TreasureAck', treasure, 0);
  await said('GameOverAck', { winner_seat: 0, results: results([20, -10, -10], '♣5 ♣6 大') }, 1500);
  // While the hold is on, the old score is still shown. Both losers lose 10, so it doesn't matter
  // which seat is at the left: 1000 − 10 = 990 at the end.
  expect([holds.has('settle'), h.text('leftPlayer/plate/score')]).toEqual([true, '1000']);
  if (multiple) await h.until(() => h.find('multiple') && h.text('multipleNum') === multiple, 8000);
  await h.until(() => !holds.has('settle'), ms);
  expect([h.text('leftPlayer/plate/score'), h.text('selfPlayer/resultScore/win')]).toEqual(['990', '+20']);
});

test('whatever clears the table frees the messages', async () => {
  await deal('♥5 ♦5 ♠5');
  await said('PlayAck', { seat: 1, cards: cards('♥1 ♦1 ♠1'), card_type: 5 }, 100);
  expect(holds.has('bigPlay')).toBe(true);
  // Comes while the bomb is still being shown, so clearing has to deal with both at once.
  await said('GameOverAck', { winner_seat: 1, results: results([-10, 20, -10], '♣5') }, 100);
  msgCenter.notify(MahjongEventDef.CUSTOM_MATCH_CLEAR);
  // Checked without advancing the time: a hold that stayed would keep back the messages that
  // follow.
  expect(['bigPlay', 'settle'].some((name) => holds.has(name))).toBe(false);
  // Long enough for the broken-off settlement to have shown its result, had its steps gone on.
  await h.advance(10_000);
  expect(h.find('resultScore/win')).toBe(null);
});
