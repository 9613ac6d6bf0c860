/*
 * Plays Runfast hands in the client against a server that lives in the same process, and reads the
 * outcome from texts, nodes, sounds and table data. One client and one server serve all the tests,
 * so state carries over from one to the next. Rules, habits and the bots' moves are set before
 * sitDown, which queues the order for the hand and then signs up. From there a test waits for a
 * button group, acts as the player and waits again, and afterEach puts rules and habits back and
 * returns to the hall.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { coinTableRules } from '../../server/games/runfast/rules';
import type { RunfastOrder } from '../../server/games/runfast/runfast';
import { onlyHabits, plainHabits } from '../../server/habits';
import type { Table } from '../../server/tables/Table';
import { message } from '../../server/wire/messages';
import { assetManager } from '../../src/assets/AssetManager';
import { CardCodec } from '../../src/cards/CardCodec';
import { audioMgr } from '../../src/core/AudioManager';
import { Node } from '../../src/engine/node';
import { Sprite } from '../../src/engine/sprite';
import { runfastSystem } from '../../src/games/runfast/flow/RunfastSystem';
import { runfastDeck } from '../../src/games/runfast/rules/deck';
import { CharacterEmotionDef } from '../../src/hall/defs/CharacterEmotionDef';
import { gameSystem } from '../../src/net/systems/GameSystem';
import { PokerCardNode } from '../../src/table/cards/PokerCardNode';
import { holds } from '../../src/table/holds';
import { openClient } from './client';
import { RunfastPlayer } from './runfastPlayer';

const { h, server, scene } = await openClient();
server.pauses = false;
await scene('hallScene', 30_000);
const player = new RunfastPlayer(h);
/**
 * A copy made before a test changes anything. The tests write into the imported object itself, so
 * afterEach can copy these values back into it.
 */
const rules = { ...coinTableRules };

/**
 * A label that the deck lacks gives undefined in spite of the "!" below, so a typing error shows
 * up later, in the hand.
 */
const byLabel = new Map(runfastDeck.map((card) => [CardCodec.shortLabel(card), card]));
/** "♦3 ♠1": the ace is 1. */
const cards = (labels: string) => labels.split(' ').map((label) => byLabel.get(label)!);
/**
 * Four points give 4 × 4 = 16 cards, a full hand: all('3', '4') starts with ♦3 ♣3 ♥3 ♠3 ♦4.
 */
const all = (...points: string[]) =>
  points.flatMap((point) => cards(`♦${point} ♣${point} ♥${point} ♠${point}`));

/** The own player sits at seat 0. */
async function sitDown(order: RunfastOrder): Promise<void> {
  server.next('runfast', order);
  gameSystem.SignupReq('island', 901, 'runfast-1');
  await h.until(() => h.find('runfastJdPlayView'), 10_000);
}
const asked = (group: string, ms = 60_000) => h.until(() => player.asked === group, ms);
const toast = () => h.text('toastView/tipsLabel');

/**
 * The calls pile up over the tests, so whoever compares the whole list, or wants a sound to be
 * absent, clears it first.
 */
const heard = vi.spyOn(audioMgr, 'playEffect');
/** Of the table. Of each voice there are several, which end with a number. */
const sounds = () =>
  heard.mock.calls
    .map(([name]) => name)
    .filter((name) => /effect|voice|lord/.test(name))
    .map((name) => name.replace(/nan_rf_voice_|effect_|lord_final_|(_\d)?\.mp3/g, ''));

afterEach(async () => {
  Object.assign(coinTableRules, rules);
  server.habits = plainHabits;
  await h.advance(1000);
  runfastSystem.exitToHallFromGame(true);
  await scene('hallScene');
  await h.advance(500);
});

test('four bombs, and nobody else comes to play', async () => {
  await sitDown({ hands: [all('3', '4', '5', '6')] });
  // Nobody can beat a bomb here, so the lead comes back and the same button group is asked for
  // four times.
  for (const point of ['3', '4', '5', '6']) {
    await asked('groupDiscardBtns');
    player.raise(all(point));
    h.tap('btnDiscard');
    await h.until(() => h.find('playerSelf/winScore'), 3000);
    expect([h.text('playerSelf/winScore'), h.text('playerLeft/failScore')]).toEqual(['+4', '-2']);
  }
  // A bomb shows winScore too, so that node alone would not prove that the hand is over. The cards
  // laid open at the left come with the result.
  await h.until(() => h.find('playerSelf/winScore') && h.find('disCardLayerLeftResult'), 20_000);
  await h.advance(1000);
  expect([h.text('playerSelf/winScore'), h.text('playerLeft/failScore')]).toEqual(['+64', '-32']);
  expect(h.find('fx_SG')).toBeTruthy();
  await h.until(() => h.find('btn_continue'));
  // The four bombs, 4 × 4 = 16, are listed apart and are not part of the +64.
  expect(h.text('win/scoreText')).toBe('出完牌 +64　炸弹 +16');
  expect(sounds()).toContain('win');
});

test('who leads can’t pass; without the heart three he is told why he can’t play, and the hint has it', async () => {
  // With this rule off a player may pass in answer to a play, so the missing button below is due
  // to the lead and not to the duty to beat.
  coinTableRules.mustPlay = 0;
  await sitDown({ hands: [cards('♥3 ♦3 ♣5 ♠7 ♣8 ♠9 ♠10 ♣J ♦Q ♥Q ♠K ♣K ♠1 ♥1 ♠2 ♦5')] });
  await asked('groupDiscardBtns');
  expect(h.find('btnNoDiscard') === null).toBe(true);
  // The ♠2 is in his hand and a play in itself, but the first play of this hand has to contain ♥3.
  player.raise(cards('♠2'));
  h.tap('btnDiscard');
  await h.advance(100);
  expect(toast()).toBe('首出必须包含红桃3');
  h.tap('btnDiscardTip');
  expect(player.hand.raised).toContain(cards('♥3')[0]);
});

test('who cannot beat a play passes by himself, and who can has to', async () => {
  server.habits = onlyHabits(['asksBeforePlay']); // the tip then comes with the answer before it
  server.bot(1, { cards: cards('♥3 ♠3') });
  // The two kings beat the threes, and seat 0, whose highest pair is the tens, has no answer. Seat
  // 2 then leads ♥4, which his ♣J or ♠2 beats, so now he must play.
  server.bot(2, { cards: cards('♥K ♠K') }, { cards: cards('♥4') });
  await sitDown({
    hands: [
      cards('♦4 ♣4 ♦5 ♣5 ♦6 ♣6 ♦7 ♣7 ♦8 ♣8 ♦9 ♣9 ♦10 ♣10 ♣J ♠2'),
      cards('♥3 ♠3 ♥5 ♠5 ♥6 ♠6 ♥7 ♠7 ♥8 ♠8 ♥9 ♠9 ♥10 ♠10 ♥J ♠J'),
    ],
  });
  await asked('groupCannotBtns');
  // Nothing is tapped here: the prompt has to go away by itself.
  await h.until(() => !player.asked, 1500);
  await h.until(() => h.find('playerSelf/speek'), 1000);
  await asked('groupDiscardBtns');
  expect([h.find('btnNoDiscard'), Boolean(h.find('MustPutTip'))]).toEqual([null, true]);
});

test('where nobody has to beat a play, a player who could may pass, and all of it is heard', async () => {
  coinTableRules.mustPlay = 0;
  // Cleared before sitting down, so that the list compared below begins with the dealing.
  heard.mockClear();
  server.bot(1, { cards: cards('♥3 ♠3') });
  // An empty list of cards is a pass. It leaves the pair of threes for seat 0 to beat, which his
  // ♦4 ♣4 could do.
  server.bot(2, { cards: [] });
  await sitDown({
    hands: [
      cards('♦4 ♣4 ♦5 ♣5 ♦6 ♣6 ♦7 ♣7 ♦8 ♣8 ♦9 ♣9 ♦10 ♣10 ♣J ♠2'),
      cards('♥3 ♠3 ♥5 ♠5 ♥6 ♠6 ♥7 ♠7 ♥8 ♠8 ♥9 ♠9 ♥10 ♠10 ♥J ♠J'),
    ],
  });
  await asked('groupDiscardBtns');
  h.tap('btnNoDiscard');
  await h.until(() => h.find('playerSelf/speek'), 1000);
  expect(runfastSystem.rfData!.getSelfPlayer()!.handCards).toHaveLength(16);
  expect(sounds()).toEqual([
    ...['deal_cards', 'turn_cards', 'first'],
    ...['discard', 'card_2', 'discard', 'no_big', 'discard', 'no_big'],
  ]);
});

test('where three aces are a bomb, they beat what nothing else does', async () => {
  Object.assign(coinTableRules, { mustPlay: 0, tripleABomb: 1 });
  // Seat 0 has neither a king nor a run of five, so his three aces are the one thing that beats
  // this.
  const straight = cards('♥3 ♥4 ♥5 ♥6 ♥7');
  server.bot(1, { cards: straight });
  server.bot(2, { cards: [] });
  await sitDown({
    hands: [
      cards('♦4 ♣4 ♦5 ♣5 ♦9 ♣9 ♦10 ♣10 ♦J ♣J ♦Q ♣Q ♣1 ♥1 ♠1 ♠2'),
      [...straight, ...cards('♠3 ♠4 ♠5 ♠6 ♠7 ♥9 ♥10 ♥J ♠J ♥Q ♠Q')],
    ],
  });
  await asked('groupDiscardBtns');
  // No card is touched before this: the table itself raises the aces. Playing them leaves 16 − 3 =
  // 13.
  await h.until(() => player.hand.raised.length === 3, 1000);
  h.tap('btnDiscard');
  await h.until(() => player.hand.nodes.length === 13, 3000);
});

test('the adventure card comes before the deal, and its multiplier stays', async () => {
  coinTableRules.adventureEnabled = 1;
  server.habits = onlyHabits(['dealsBeforeStart']);
  await sitDown({ seat: 0, adventure: cards('♠2')[0]! });
  await h.until(() => h.find('QiyuPaiAnim'), 5000);
  expect([h.text('multiNum'), player.hand.nodes.length]).toEqual(['1', 0]);
  expect(h.find('playerLeft/handNumBg')).toBeNull(); // nobody has cards yet
  // The hold named 'deal' marks the start of the dealing. By then the animation has to be gone and
  // its own hold released, while the multiplier stays at 4.
  await h.until(() => holds.has('deal'), 5000);
  expect([h.text('multiNum'), h.find('QiyuPaiAnim')]).toEqual(['4', null]);
  expect(holds.has('adventure')).toBe(false);
});

test('who says nothing plays the hint, and the last hand goes out by itself when it has to', async () => {
  await sitDown({ hands: [cards('♥3 ♠4 ♥5 ♦6 ♣7 ♦8 ♥9 ♠10 ♣J ♦Q ♥K ♠1 ♦3 ♣3 ♠3 ♦5')] });
  await asked('groupDiscardBtns');
  // No button is tapped, so the turn has to run out. The hint then plays the twelve cards in a row
  // from 3 to ace, and 16 − 12 = 4 are left.
  await h.until(() => !player.asked, 21_000);
  await h.until(() => runfastSystem.rfData!.getSelfPlayer()!.putCardCount === 1, 5000);
  expect(runfastSystem.rfData!.getSelfPlayer()!.handCards.length).toBe(4);
});

test('while the cards are dealt the other seats count up, and a return to the program ends the deal', async () => {
  await sitDown({ seat: 0 });
  await h.until(() => holds.has('deal'), 10_000);
  await h.advance(400);
  // The data has all 16 cards from the start; it's just the figure at the seat that counts up.
  expect(Number(h.text('playerLeft/handNumBg/num'))).toBeLessThan(16);
  expect(runfastSystem.rfData!.getPlayer(1)!.handCount).toBe(16);
  h.hide();
  h.show();
  await h.advance(20);
  const { handCount } = runfastSystem.rfData!.getPlayer(2)!; // he may have played meanwhile
  expect([h.text('playerLeft/handNumBg/num'), holds.has('deal')]).toEqual([String(handCount), false]);
  // The return must leave the hand complete and in sorted order, not as far as the dealing had
  // come.
  const shown = player.hand.nodes.map((node) => PokerCardNode.getCard(node));
  expect(shown).toEqual(CardCodec.sortHandDesc(runfastSystem.rfData!.getSelfPlayer()!.handCards));
});

test('who leads says so, the counter has a figure for each rank, and a last card sounds the alarm', async () => {
  // Seven pairs in a row, to which neither other hand has an answer: no run as long, and no bomb.
  // So the lead comes back to seat 0 with two cards left.
  const pairs = cards('♥3 ♦3 ♥4 ♦4 ♥5 ♦5 ♥6 ♦6 ♥7 ♦7 ♥8 ♦8 ♥9 ♦9');
  const bystander = cards('♣3 ♣4 ♣5 ♣6 ♣7 ♣8 ♣9 ♦10 ♣10 ♦J ♣J ♦Q ♣Q ♦K ♥K ♥1');
  await sitDown({ hands: [[...pairs, ...cards('♣K ♠2')], bystander] });
  await asked('groupDiscardBtns');
  await h.advance(200);
  const said = h.get('playerSelf/speek/speekTxt').requireComponent(Sprite);
  // A second sprite loads the expected picture, as pictures are compared by their frame. It needs
  // the time below to load.
  const lead = new Node().addComponent(Sprite);
  lead.setSFAsync('runfast_talk13.png');
  await h.advance(100);
  expect(said.frame).toBe(lead.frame);
  // Below, indexOf turns each picture into the place of its first twin, so equal numbers mean
  // equal figures. The own ♠2 leaves none of its rank, the own ♣K leaves three kings, and three
  // aces are in the deck at all.
  const figures = h.get('runfastJpq').children.map((digit) => digit.requireComponent(Sprite).frame);
  // From the 2 down to the 3: none, 3, 3, then 4 each, then 2 each.
  expect(figures.map((figure) => figures.indexOf(figure))).toEqual([0, 1, 1, 3, 3, 3, 6, 6, 6, 6, 6, 6, 6]);
  // Sounds of the dealing and of earlier tests would spoil the check that no alarm is heard at two
  // cards.
  heard.mockClear();
  player.raise(pairs);
  h.tap('btnDiscard');
  await asked('groupDiscardBtns');
  expect(sounds()).not.toContain('alarm');
  player.raise(cards('♠2'));
  h.tap('btnDiscard');
  await h.until(() => sounds().includes('alarm'), 2000);
});

test('what is thrown at a player flies to him, and who plays himself again tells the server', async () => {
  await sitDown({ seat: 0 });
  await asked('groupDiscardBtns');
  const table = server.accounts.get('10001').table as Table;
  const emote_id = CharacterEmotionDef.MAGIC_EMOTION_ID_KISS;
  // Sent from the server's table as if seat 1, at the right, had thrown it; no bot does so by
  // itself.
  table.tell(message('cproto.EmoteAck', { emote_id, from_seat: 1, to_seat: 0 }));
  const thrown = () => h.find('emotionEffectKissView_v2');
  await h.until(() => thrown(), 2000);
  const headOf = (seat: string) => h.get(`${seat}/headIcon`).toWorld({ x: 0, y: 0 });
  // Measured in window coordinates, since the heads and the thrown thing have different parents.
  const far = (from: string) => {
    const [a, b] = [headOf(from), thrown()!.toWorld({ x: 0, y: 0 })];
    return Math.hypot(a.x - b.x, a.y - b.y);
  };
  expect(far('playerRight')).toBeLessThan(far('playerSelf'));
  await h.until(() => far('playerSelf') < far('playerRight'), 1000);

  server.pauses = true; // the hand must last
  const isTrusted = () => table.seats[0]!.isTrusted;
  runfastSystem.sendTrust(true);
  await h.until(() => isTrusted() && h.find('trustView'), 2000);
  await h.advance(300);
  h.tap('trustView/bg');
  // The server's own flag is asked, as the view could close without the server hearing of it.
  await h.until(() => !isTrusted(), 1000);
  // afterEach doesn't put this one back.
  server.pauses = false;
});

test('a table whose prefab cannot be loaded is drawn all the same', async () => {
  // Taken before the spy replaces it; a call through assetManager inside the mock would end up in
  // the mock again.
  const { loadBundle } = assetManager;
  vi.spyOn(assetManager, 'loadBundle').mockImplementation(function (this: typeof assetManager, name, done) {
    if (name === 'module_runfast') done?.(new Error('lost'), null as never);
    else loadBundle.call(this, name, done);
  });
  h.expectError?.(/lost/);
  await sitDown({ hands: [all('3', '4', '5', '6')] });
  // By now the table has been built without its bundle. This also takes away the sound spy, which
  // is no longer needed, as this is the last test.
  vi.restoreAllMocks();
  await asked('groupDiscardBtns');
  expect(player.hand.nodes.length).toBe(16);
});
