/*
 * Plays on the real ddz scene through taps, against a server that the tests can reach into: they
 * stack the deal, script the bots, delay or drop messages and change its tables directly. One
 * client and one DdzPlayer serve all the tests, so each sits down with its own order and afterEach
 * leads back to the hall. Time passes through h.advance, h.until and the helpers built on them, so
 * their order decides what has arrived when a line is checked. A test that turns server.pauses on
 * turns it off again at its end.
 */
import { afterEach, describe, expect, test } from 'vitest';
import type { DdzOrder } from '../../server/games/ddz/ddz';
import { tableOf } from '../../server/tables/Table';
import { message } from '../../server/wire/messages';
import { CardCodec } from '../../src/cards/CardCodec';
import type { Rect } from '../../src/engine/transform';
import { ddzSystem } from '../../src/games/ddz/flow/DdzSystem';
import { ddzDeck } from '../../src/games/ddz/rules/deck';
import { networkMgr } from '../../src/net/connection/NetworkManager';
import { userMatch } from '../../src/net/records/UserMatch';
import { gameSystem } from '../../src/net/systems/GameSystem';
import { gameSystemMgr } from '../../src/net/systems/GameSystemManager';
import { otherMatch } from '../../src/net/systems/way/otherMatch';
import { PokerCardNode } from '../../src/table/cards/PokerCardNode';
import { holds } from '../../src/table/holds';
import { lookOf } from '../screens/lookOf';
import { openClient } from './client';
import { DdzPlayer } from './ddzPlayer';

const { h, server, scene } = await openClient();
server.pauses = false;
await scene('hallScene', 30_000);
const player = new DdzPlayer(h);

const byLabel = new Map(ddzDeck.map((card) => [CardCodec.shortLabel(card), card]));
/** "♦3 ♠1 大": the ace is 1. */
const cards = (labels: string) => labels.split(' ').map((label) => byLabel.get(label)!);
/**
 * Four cards for each point, so all('3', '4') gives eight cards, two bombs.
 */
const all = (...points: string[]) =>
  points.flatMap((point) => cards(`♦${point} ♣${point} ♥${point} ♠${point}`));
/**
 * Eight points in two suits make 16 cards, and one joker fills the hand to 17. No point comes more
 * than twice, and with the jokers in different hands there is no rocket either.
 */
const half = (suits: string) =>
  ['8', '9', '10', 'J', 'Q', 'K', '1', '2'].flatMap((point) =>
    cards([...suits].map((suit) => suit + point).join(' ')),
  );

/** The own player sits at seat 0. */
async function sitDown(order: DdzOrder): Promise<void> {
  // The order has to be lodged before the sign-up, which leads to the table that uses it.
  server.next('ddz', order);
  gameSystem.SignupReq('island', 701, 'ddz-1');
  await h.until(() => h.find('ddzJdPlayView'), 10_000);
}

const asked = (group: string, ms = 60_000) => h.until(() => player.asked === group, ms);

async function leave(): Promise<void> {
  await h.advance(1000);
  // Must come before the exit: a call still remembered would lead the player to its match as soon
  // as he leaves his table, and the wait for the hall would fail.
  otherMatch.forget();
  // A test may have ended in another game, whose system then has to do the leaving.
  (gameSystemMgr.curGameSystem ?? ddzSystem).exitToHallFromGame(true);
  await scene('hallScene');
  await h.advance(500);
}
afterEach(leave);

/** Five bombs; nobody else has any. */
const fiveBombs: DdzOrder = {
  hands: [
    [...all('3', '4', '5', '6'), ...cards('♦7')],
    [...half('♦♣'), ...cards('小')],
    [...half('♥♠'), ...cards('大')],
  ],
  bottom: cards('♣7 ♥7 ♠7'),
  firstCall: 0,
};

test('five bombs one after another, each with a finger across the cards', async () => {
  // Bots that don't double leave the multiplier to the call and the bombs.
  for (const seat of [1, 2]) server.bot(seat, { doubled: false });
  await sitDown(fiveBombs);
  await asked('groupCallBtns');
  h.tap('btnCallThree');
  await asked('groupDiscardBtns');
  h.tap('topBar'); // the counter gives way to the facts, in the next hand too
  const multipliers = [];
  for (const point of ['3', '4', '5', '6', '7']) {
    await asked('groupDiscardBtns');
    multipliers.push(h.text('multiNum'));
    player.raise(all(point));
    h.tap('btnDiscard');
    // Gives the answered question time to go, so that the next wait is for a new one.
    await h.advance(100);
  }
  // Each value is read before the bomb of its round: the call gives 3, and each bomb doubles it
  // for the next reading.
  expect(multipliers).toEqual(['3', '6', '12', '24', '48']);
  await h.until(() => h.find('playerSelf/winScore'));
  // The fifth bomb makes 96 of 48, and since neither opponent has played a card it doubles once
  // more to 192. The landlord gets that from both, 2 × 192 = 384.
  expect(h.text('playerSelf/winScore')).toBe('+384');
  expect(h.text('playerLeft/failScore')).toBe('-192');
  await h.until(() => h.find('btn_continue'));
  // The result must outlast a new connection, and its button must still lead into the next hand.
  server.fault({ drop: 'now' });
  await h.advance(5000);
  expect(h.find('outcome/win')).not.toBeNull();
  h.tap('btn_continue');
  await asked('groupCallBtns');
});

test('the landlord has the bottom cards in his hand, though they are told behind his first question', async () => {
  for (const seat of [1, 2]) server.bot(seat, { doubled: false });
  server.fault({ delay: 'pb.DdzBottomAck', ms: 8000 });
  await sitDown(fiveBombs);
  await asked('groupCallBtns');
  h.tap('btnCallThree');
  await asked('groupDiscardBtns');
  // The question comes while the three bottom cards are still held up, so he sees his 17; they
  // join the hand later, without another question.
  expect(player.hand.nodes.length).toBe(17);
  await h.until(() => player.hand.nodes.length === 20, 8000);
});

/** Whose words are read. */
const said = () => ['playerSelf', 'playerRight', 'playerLeft'].filter((seat) => h.find(`${seat}/speek`));

test('who has passed is still known after a lost line, and raised cards stay so', async () => {
  // Seat 1 passes and seat 2 beats the ♦7 with the big joker, so when the turn comes round only
  // the player on the right has words beside him.
  server.bot(1, { doubled: false }, { cards: [] });
  server.bot(2, { doubled: false }, { cards: cards('大') });
  await sitDown(fiveBombs);
  await asked('groupCallBtns');
  h.tap('btnCallThree');
  await asked('groupDiscardBtns');
  player.raise(cards('♦7'));
  h.tap('btnDiscard');
  await h.advance(100);
  await asked('groupDiscardBtns');
  expect(said()).toEqual(['playerRight']);
  // This card came from the bottom and is raised but not played: after the return it must be
  // raised still, with the same question open.
  player.raise(cards('♣7'));
  server.fault({ drop: 'now' });
  await h.advance(5000);
  expect([player.asked, player.hand.raised]).toEqual(['groupDiscardBtns', cards('♣7')]);
  expect(said()).toEqual(['playerRight']);
});

test('who comes back during the calling reads what the others have called', async () => {
  server.bot(1, { score: 1 });
  server.bot(2, { score: 0 });
  // Seat 1 is asked first and seat 2 next, so both have spoken when the own player is asked last.
  await sitDown({ firstCall: 1 });
  await asked('groupCallBtns');
  const calls = () => said().map((seat) => lookOf(h.find(`${seat}/speek/speekTxt`)!));
  const told = calls();
  expect(told).toHaveLength(2);
  server.fault({ drop: 'now' });
  await h.advance(5000);
  expect([player.asked, calls()]).toEqual(['groupCallBtns', told]);
});

test('when nobody calls, the last answer is seen before the cards are dealt anew', async () => {
  for (const seat of [1, 2]) server.bot(seat, { score: 0 });
  await sitDown({ firstCall: 1 });
  await asked('groupCallBtns');
  h.tap('btnNoCall');
  await h.advance(1000);
  // The own answer is the third and last. All three are still there after one second and gone half
  // a second later, when the new deal clears them.
  expect(said()).toHaveLength(3);
  await h.advance(500);
  expect(said()).toEqual([]);
});

test('a hand is played to its end though the line breaks at every step', async () => {
  await sitDown({ firstCall: 0 });
  for (const message of [
    'pb.DdzCallRequestAck',
    'pb.DdzLandlordAck',
    'pb.DdzDoubleRequestAck',
    'pb.DdzPlayRequestAck',
    'pb.DdzPlayAck',
    'pb.DdzGameOverAck',
    'cproto.RestAck',
  ] as const)
    server.fault({ drop: message });
  for (;;) {
    // These windows lie over the table while the line is away, so nothing is tapped until they
    // have gone.
    const isWaiting = () => h.find('connectWaitWindow') || h.find('connectFailWindow');
    await h.until(() => !isWaiting() && (player.asked || h.find('btn_continue')), 60_000);
    // The wait ended without a question, so it was the continue button that ended it: the hand is
    // over.
    if (!player.asked) break;
    player.decide();
  }
  server.faults.clear(); // what was said while the line was away can't break it
  await h.until(() => networkMgr.isSignedIn); // or the server doesn't hear that the player leaves
  // A break in the middle of a step must not leave its hold behind.
  expect(['deal', 'reveal', 'prelude', 'settle'].filter((name) => holds.has(name))).toEqual([]);
});

test('who comes back to a finished hand finds the way on, though the server says no more of it', async () => {
  await sitDown({ firstCall: 0 });
  await asked('groupCallBtns');
  // The end of the hand comes as history, between a begin and an end message, with no results in
  // it and nothing after it. The continue button has to follow from that alone.
  for (const said of [
    message('cproto.HisBeginAck', {}),
    message('pb.DdzGameOverAck', {
      over_type: 1,
      winner_role: 1,
      spring_type: 0,
      multiplier: 1,
      results: [],
    }),
    message('cproto.HisEndAck', {}),
  ])
    server.accounts.get('10001').connection!.send(said);
  await h.until(() => h.find('btn_continue'), 5000);
});

test('for a player who sleeps the table calls nothing and passes, then the server plays; a lead is the lowest card', async () => {
  const own = () => ddzSystem.ddzData!.ensurePlayer(0);
  server.bot(1, { score: 3 }, { cards: cards('♦8') });
  server.bot(2, { cards: [] });
  await sitDown(fiveBombs);
  // Nobody answers for seat 0, so its call becomes 0 when the time is up. Seat 1 then calls three
  // and leads the ♦8.
  await h.until(() => own().callScore === 0, 20_000);
  await asked('groupDiscardBtns');
  await h.until(() => h.find('trustView'), 16_000);
  // Still 17 cards: the unanswered turn was a pass, though he held bombs that would have beaten
  // the ♦8.
  expect(own().handCount).toBe(17);
  // The second half needs a fresh deal, this time with the sleeper as landlord, who has the lead
  // and can't pass.
  await leave();

  await sitDown(fiveBombs);
  await asked('groupCallBtns');
  h.tap('btnCallThree');
  await h.until(() => own().lastDiscardList.length > 0, 30_000);
  // A list of plays, each a list of cards: one play of one card.
  expect(own().lastDiscardList).toEqual([cards('♦3')]);
});

test('while the server plays for the player the table says so, until a tap ends it', async () => {
  server.pauses = true;
  await sitDown({ firstCall: 0 });
  await asked('groupCallBtns');
  // Raised beforehand, so that it can be seen to go down when the server takes over.
  player.raise(ddzSystem.ddzData!.ensurePlayer(0).handCards.slice(0, 1));
  [...server.tables.values()].at(-1)!.hand!.trust(0, true);
  await h.until(() => h.find('trustView'));
  expect([player.asked, player.hand.raised]).toEqual([null, []]);
  await h.advance(500);
  // The y axis points upwards and `y` is the lower edge, so the upper edge is their sum.
  const upperEdge = ({ y, height }: Rect) => y + height;
  const [card] = h.get('cardLayer').children;
  // The strip of 80 below the upper edge of the cards has to stay free of the plate.
  const ranks = upperEdge(card!.worldBox()) - 80;
  expect(upperEdge(h.get('trustView/bg/plate').worldBox())).toBeLessThan(ranks); // he goes on watching his cards
  h.tap('trustView/bg');
  // Checked with no time in between: the view goes with the tap itself, not with an answer from
  // the server.
  expect(h.find('trustView')).toBeNull();
  await h.until(() => player.asked, 60_000);
  server.pauses = false;
});

test('who sits down is seen at once, and what he has with the hand', async () => {
  server.pauses = true;
  await sitDown({ firstCall: 0 });
  // A table for four that he was led to before answers late.
  server.accounts.get('10001').connection!.send(message('cproto.EnterGameAck', { player_count: 4 } as never));
  await h.until(() => h.find('playerLeft/roleInfo'));
  // The name comes with the seat, the score only with the hand; until then its text is empty, not
  // a zero.
  expect([ddzSystem.ddzData!.phase, h.text('playerLeft/roleInfo/score')]).toEqual([0, '']);
  await asked('groupCallBtns');
  expect(h.text('playerLeft/roleInfo/score')).toBe('10000');
  server.pauses = false;
});

test('who leaves in mid-hand leaves his cards under his name; before the deal he frees his seat', async () => {
  const leaves = () => {
    const { uid } = tableOf(server, server.accounts.get('10001'))!.seats[2]!.player;
    // Only the client is told. At the server seat 2 stays and its bot plays on, which the first
    // half relies on.
    server.accounts.get('10001').connection!.send(message('cproto.GameExitAck', { uid }));
  };
  const isNamed = () =>
    h.find('playerLeft/roleInfo/nick') !== null && h.text('playerLeft/roleInfo/nick') !== '';
  server.bot(1, { doubled: false }, { cards: [] });
  server.bot(2, { doubled: false }, { cards: cards('大') });
  await sitDown(fiveBombs);
  await asked('groupCallBtns');
  leaves();
  h.tap('btnCallThree');
  await asked('groupDiscardBtns');
  player.raise(cards('♦7'));
  h.tap('btnDiscard');
  // The big joker played from 17 cards leaves 16: the seat goes on being counted after its player
  // has gone.
  await h.until(() => ddzSystem.ddzData!.getPlayer(2)?.handCount === 16);
  expect(isNamed()).toBe(true);
  await leave();

  server.pauses = true;
  await sitDown({ firstCall: 0 });
  await h.until(isNamed);
  leaves();
  // Before the deal there are no cards to keep, so the same message empties the seat.
  await h.until(() => !isNamed());
  server.pauses = false;
});

test('who comes back to the program during the deal finds the cards sorted and is asked at once', async () => {
  await sitDown({ ...fiveBombs, firstCall: 0 });
  // The program has to go into the background while the deal is running, not before or after it.
  await h.until(() => holds.has('deal'));
  await h.advance(300);
  h.hide();
  h.show();
  // The short limit is the point: whatever was left of the deal must be skipped, not played to its
  // end.
  await asked('groupCallBtns', 100);
  // Hidden nodes don't count, and the comparison goes by position, so the order is checked along
  // with the cards.
  const shown = player.hand.nodes.filter(({ active }) => active);
  expect(shown.map((node) => PokerCardNode.getCard(node))).toEqual(
    CardCodec.sortHandDesc(ddzSystem.ddzData!.getSelfPlayer()!.handCards),
  );
});

test('a turn that begins in the background has only the seconds that are left', async () => {
  await sitDown({ firstCall: 0 });
  await asked('groupCallBtns');
  h.tap('btnCallThree');
  h.hide();
  await h.advance(6000);
  h.show();
  await asked('groupDiscardBtns');
  // 20 less 3 for the show and 6 in the background is 11. A clock started only on the return would
  // show more.
  expect(h.text('clock/clockTime')).toBe('11'); // of 20, of which the table's own show has taken three
});

test('a finger held on the bare table shows what the others have played', async () => {
  server.bot(1, { score: 3 }, { cards: cards('♦8') });
  server.bot(2, { cards: [] });
  await sitDown({ ...fiveBombs, firstCall: 1 });
  await asked('groupDiscardBtns');
  const shown = () =>
    ['playerRight', 'playerLeft'].map((seat) => h.find(`${seat}/lastOutCard`)?.children.length);
  const finger = h.touch();
  finger.start({ x: 640, y: 480 });
  await h.advance(600);
  // Seat 1 led the ♦8 and has a node for it; seat 2 passed and has none, hence undefined.
  expect(shown()).toEqual([2, undefined]);
  finger.end();
  // No time passes after the finger is lifted, so the cards must go at once.
  expect(shown()).toEqual([undefined, undefined]);
});

test('the hint button goes through the hints, and begins anew after a tap on the bare table', async () => {
  server.bot(1, { score: 3 }, { cards: cards('♦8') });
  server.bot(2, { cards: [] });
  await sitDown({ ...fiveBombs, firstCall: 1 });
  await asked('groupDiscardBtns');
  const hint = () => {
    h.tap('btnDiscardTip');
    return player.hand.raised.join();
  };
  // Starts the hints from a known place, so that both rounds can be compared.
  h.tap('cardLayerBg');
  const first = [hint(), hint()];
  // His highest single card is a 7, which doesn't beat the ♦8, but the bombs of 3, 4, 5 and 6 do.
  // So there are at least two different hints.
  expect(first[0]).not.toBe(first[1]);
  h.tap('cardLayerBg');
  expect(player.hand.raised).toEqual([]);
  expect([hint(), hint()]).toEqual(first);
});

test('the own play is seen, however soon the others answer it', async () => {
  for (const seat of [1, 2]) server.bot(seat, { doubled: false }, { cards: [] });
  await sitDown(fiveBombs);
  await asked('groupCallBtns');
  h.tap('btnCallThree');
  await asked('groupDiscardBtns');
  player.raise(cards('♦3'));
  h.tap('btnDiscard');
  const isShown = () => h.get('disCardLayerSelf').children.length > 0;
  await h.until(isShown, 5000);
  // By now both opponents may have passed. The card must still lie there, and the next question
  // must come within a second after that.
  await h.advance(500);
  expect(isShown()).toBe(true);
  await asked('groupDiscardBtns', 1000);
});

test('the table keeps to the window when that changes in mid-hand, and off its rounded ends', async () => {
  await sitDown({ firstCall: 0 });
  await asked('groupCallBtns');
  const headAt = () => h.get('playerLeft').toWorld({ x: 0, y: 0 }).x;
  const before = headAt();
  // At 1600 wide, 80 is kept free at each end: the cards get 1440, the background the full 1600
  // and the left head moves in by 80. The way back to 1280 shows that nothing adds up from one
  // change to the next.
  for (const [width, end] of [
    [1600, 80],
    [1280, 0],
  ] as const) {
    h.resize(width, 720);
    expect(headAt()).toBeCloseTo(before + end);
    expect(h.get('cardLayer').width).toBe(width - 2 * end);
    expect(h.get('cardLayerBg').width).toBe(width);
  }
});

test('after a lost connection nobody else appears on the own seat', async () => {
  // Seated at 1, not 0, so that a seat number mistaken for a place on the screen would show up as
  // another name.
  await sitDown({ seat: 1, firstCall: 1 });
  await asked('groupCallBtns');
  const ownName = h.text('playerSelf/roleInfo/nick');
  const seen = new Set<string | null>();
  server.fault({ drop: 'now' });
  // The old question has to go first, or the next wait would end before the return has begun.
  await h.until(() => !player.asked, 10_000);
  // The condition also collects: each time it is tried it notes the name on the own seat, so a
  // wrong one that shows only for a while is caught too.
  await h.until(() => {
    if (h.find('playerSelf/roleInfo')) seen.add(h.text('playerSelf/roleInfo/nick'));
    return player.asked;
  }, 10_000);
  expect([...seen]).toEqual([ownName]);
});

describe('a call to another match', () => {
  const matchHere = () => gameSystemMgr.curGameSystem?.gameData?.matchId;

  test.each([
    ['stay', 'cancelBtn', 701, false],
    ['go', 'confirmBtn', 901, false],
    ['go, after a lost line,', 'confirmBtn', 901, true],
  ])('leaves it to the player: to %s leads where he wants to be', async (_, button, match, isLineLost) => {
    await sitDown({ firstCall: 0 });
    await asked('groupCallBtns');
    server.callTo('10001', 901);
    await h.until(() => h.find('switchMatch'));
    if (isLineLost) server.fault({ drop: 'now' });
    // After a drop the line needs time to come back before the window is answered; the question
    // must still be there then.
    await h.advance(isLineLost ? 5000 : 500);
    h.tap(`switchMatch/holder/${button}`);
    await h.until(() => matchHere() === match && gameSystemMgr.curGameSystem!.gameData!.gameStart, 20_000);
    // Long enough to show that he is not led on afterwards, and that the window doesn't come
    // again.
    await h.advance(5000);
    expect([matchHere(), h.find('switchMatch')]).toEqual([match, null]);
    if (match === 701) h.tap('btnCallThree');
  });

  const account = () => server.accounts.get('10001');
  test.each([
    ['he leaves his table', () => ddzSystem.exitToHallFromGame()],
    [
      'the server takes him off',
      () => account().connection!.send(message('cproto.GameExitAck', { uid: '10001' })),
    ],
    [
      'his table ends while the line is lost',
      () => {
        // Order matters: he loses his seat first, then the line, and so learns of it only when he
        // comes back.
        tableOf(server, account())!.leave(account());
        server.fault({ drop: 'now' });
      },
    ],
  ])('waits for who stays: when %s he is led there', async (_, leaveTable) => {
    await sitDown({ firstCall: 0 });
    await asked('groupCallBtns');
    server.callTo('10001', 901);
    await h.until(() => h.find('switchMatch'));
    h.tap('switchMatch/holder/cancelBtn');
    await h.advance(500);
    // The refusal alone doesn't move him; it is the end of his table that does.
    expect(matchHere()).toBe(701);
    leaveTable();
    await h.until(() => matchHere() === 901 && gameSystemMgr.curGameSystem!.gameData!.gameStart, 20_000);
    expect([h.find('matchview'), h.find('toastView')]).toEqual([null, null]);
  });
});

test('a call can be read while the table is put together', async () => {
  server.pauses = true;
  await sitDown({ firstCall: 0 });
  await h.until(() => h.find('zuZhuo')?.opacity === 255);
  server.callTo('10001', 901);
  await h.until(() => h.find('switchMatch'));
  // The display is made invisible, not closed, so it can come back as soon as the call is
  // answered.
  expect(h.get('zuZhuo').opacity).toBe(0);
  h.tap('switchMatch/holder/cancelBtn');
  expect(h.get('zuZhuo').opacity).toBe(255);
  server.pauses = false;
});

test('a call lies over the result of the hand that has ended meanwhile', async () => {
  await sitDown({ ...fiveBombs, hands: [ddzDeck.slice(0, 17)] });
  await asked('groupCallBtns');
  // With the server playing for him the hand reaches its end without any taps, while the call
  // stays unanswered.
  [...server.tables.values()].at(-1)!.hand!.trust(0, true);
  server.callTo('10001', 901);
  await h.until(() => h.find('btn_continue'), 200_000);
  await h.advance(1000);
  // The tap fails with the name of the window in the way, which proves that the call lies over the
  // result.
  expect(() => h.tap('btn_exit')).toThrow(/switchMatch/);
  h.tap('switchMatch/holder/cancelBtn');
  await h.advance(500);
  // The refused call is remembered: leaving the result leads to the match that called, not to the
  // hall.
  h.tap('btn_exit');
  await scene('runfastScene');
});

test('whoever stays at a table that has given his seat away is led to the match that called', async () => {
  await sitDown({ firstCall: 0 });
  await asked('groupCallBtns');
  server.callTo('10001', 901);
  await h.until(() => h.find('switchMatch'));
  tableOf(server, server.accounts.get('10001'))!.leave(server.accounts.get('10001'));
  await h.advance(500);
  h.tap('switchMatch/holder/cancelBtn');
  // The same button that elsewhere keeps him at his table leads away here, because he no longer
  // has a seat to stay on.
  await scene('runfastScene');
});

describe('opponents for the next hand are long in coming', () => {
  const question = () => h.find('keepSearching');
  /** `times`: so often the server names the table that it has found. */
  async function playOn(times = 1): Promise<void> {
    await sitDown({ ...fiveBombs, hands: [ddzDeck.slice(0, 17)] });
    [...server.tables.values()].at(-1)!.hand!.trust(0, true);
    await h.until(() => h.find('btn_continue'), 200_000);
    await h.advance(1000);
    // Set before the tap, so that the news of the new table is held back for 70 seconds, well past
    // the 31 in which the question has to appear.
    server.fault({ delay: 'cproto.StartClientAck', ms: 70_000, times });
    h.tap('btn_continue');
    await h.until(question, 31_000);
  }

  test.each([
    ['', false],
    [', also when his line breaks meanwhile', true],
  ])('he may wait on until they are there%s', async (_, isLineLost) => {
    // After a lost line the server names the table a second time, so the delay has to hold for two
    // messages.
    await playOn(isLineLost ? 2 : 1);
    h.tap('keepSearching/holder/cancelBtn');
    expect(question()).toBeNull();
    if (isLineLost) server.fault({ drop: 'now' });
    // Waiting on only puts the question off: it comes again while the table is still missing, and
    // must go by itself once play begins.
    await h.until(question, 40_000);
    await h.until(() => userMatch.isPlaying, 80_000);
    expect(question()).toBeNull();
  });

  test('he waits on for a server that has forgotten him, and reads so', async () => {
    await playOn();
    tableOf(server, server.accounts.get('10001'))!.leave(server.accounts.get('10001'));
    server.fault({ drop: 'now' });
    // The question has to be seen to go before its return can be awaited, or the next line would
    // be content with the old one.
    await h.until(() => !question());
    await h.until(question, 40_000);
    h.tap('keepSearching/holder/cancelBtn');
    await scene('hallScene');
    expect(h.text('tipWindow/tipsLabel')).toMatch('牌桌已经解散');
    h.tap('tipWindow/okBtn');
  });

  test('he may leave instead, and his seat is free', async () => {
    await playOn();
    h.tap('keepSearching/holder/confirmBtn');
    await h.until(() => h.find('matchview'));
    // Leaving has to reach the server too, or the seat would still be taken there.
    expect(tableOf(server, server.accounts.get('10001'))).toBeFalsy();
  });
});

test('a refused "continue" tells why, and leaves the player where he can go on', async () => {
  await sitDown({ ...fiveBombs, hands: [ddzDeck.slice(0, 17)] });
  [...server.tables.values()].at(-1)!.hand!.trust(0, true);
  await h.until(() => h.find('btn_continue'), 200_000);
  await h.advance(1000);
  server.fault({ refuse: 'cproto.ContinueAck', code: 9999, message: '系统维护' });
  h.tap('btn_continue');
  await h.until(() => h.find('tipWindow/okBtn'));
  expect(h.text('tipWindow/tipsLabel')).toMatch('系统维护');
  // He reads the refusal for a while, closes it and taps the same button again, which must work
  // this time: the refusal may not leave it spent.
  await h.advance(500);
  h.tap('tipWindow/okBtn');
  await h.advance(1000);
  h.tap('btn_continue');
  await h.until(() => !h.find('btn_continue') && ddzSystem.ddzData?.gameStart, 20_000);
});
