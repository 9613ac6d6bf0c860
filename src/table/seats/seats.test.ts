/*
 * Runs the heads of a three-seat table in the headless engine, with the player cards and emotions
 * laid over one shared desk. Taps and server messages go in, and results are read from the open
 * card, the collected toasts and the spies on sending and throwing. The desk, the players and the
 * spies live through the whole run, so `beforeEach` has to undo what a test leaves behind. The
 * last test needs none of this: it checks the seat arithmetic alone.
 */
import art from 'virtual:art';
import { beforeEach, expect, test, vi } from 'vitest';
import { assetManager } from '../../assets/AssetManager';
import { registerTable } from '../../assets/bundleTable';
import { installSpriteSetters } from '../../assets/sprites/install';
import { audioMgr } from '../../core/AudioManager';
import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { MahjongEventDef } from '../../core/defs/MahjongEventDef';
import { timer } from '../../core/Timer';
import { headless } from '../../engine/headless/headless';
import { instantiate } from '../../engine/instantiate';
import { node, prefab } from '../../engine/prefab';
import { canvas } from '../../engine/scene';
import { button } from '../../engine/widgets/Button';
import { headlessHost } from '../../host/headless/host';
import { installHost } from '../../host/host';
import { TableState } from '../../net/records/GameData';
import { GamePlayer } from '../../net/records/GamePlayer';
import { MatchInfo } from '../../net/records/MatchInfo';
import { userinfo } from '../../net/records/UserInfo';
import { userMatch } from '../../net/records/UserMatch';
import { gameSystem } from '../../net/systems/GameSystem';
import { gameSystemMgr } from '../../net/systems/GameSystemManager';
import { uiSystem } from '../../ui/BaseUISystem';
import { blankSkeletons } from '../../ui/windows/testArt';
import { EmotionLayerView } from './emotions/EmotionLayerView';
import { PlayerCards } from './PlayerCards';
import { PokerEmotions } from './PokerEmotions';
import { seatAt, slotOf } from './slots';

const host = headlessHost();
installHost(host);
const h = await headless();
registerTable(
  {
    module_mahjong_common: { 'prefab/PlayerCard.prefab': () => import('./PlayerCard.prefab') },
    module_hall_common: {},
    module_login_common: {},
    module_mahjong_emotion: {},
    skeletons: {},
  },
  { ...art, skeletons: blankSkeletons('majiangzai1.json') },
);
assetManager.init();
installSpriteSetters();

/** Seats 0 to 2; the own one is 1, so that seat 2 lies on the right. */
const players = [0, 1, 2].map((seat) =>
  Object.assign(new GamePlayer(), { seat, userId: 100 + seat, nickName: `player ${seat}` }),
);
/**
 * Read through `table.isResultStage` at each call, so a test can end the hand after the views were
 * built.
 */
let isOver = false;
/**
 * The own seat is not 0, so seats and places differ: seat 0 is -1 steps away, which wraps to 2 and
 * thus to the left.
 */
const table = {
  selfSeat: 1,
  getPlayerCnt: () => 3,
  getPlayer: (seat: number) => players[seat],
  isResultStage: () => isOver,
};
const head = (name: string, x: number, y: number) =>
  node(name, { x, y, width: 92, height: 92 }, [button({ transition: 'none' })]);
const desk = instantiate(
  prefab(
    'desk',
    { width: 1280, height: 720 },
    [],
    [head('self', -560, 0), head('left', -560, 200), head('right', 560, 200)],
  ),
);
/**
 * Keyed by node name, so the names of the desk's children have to be those of the slots.
 */
const heads = Object.fromEntries(desk.children.map((each) => [each.name, each]));
canvas.addChild(desk);
PlayerCards.over(desk, { table, heads });
PokerEmotions.over(desk, { table, heads });

let toasts: string[] = [];
// Every window opened here is taken for a toast: the call must carry `data.tips`, or this throws.
vi.spyOn(uiSystem, 'openUI').mockImplementation((_, order) => {
  toasts.push((order!.data as { tips: string }).tips);
});
const sent = vi.spyOn(gameSystem, 'reqSendEmote').mockReturnValue();
/**
 * Replaced on the prototype, so it also holds for a layer that is created later.
 */
const thrown = vi.spyOn(EmotionLayerView.prototype, 'playMagicEmotion').mockReturnValue();
// Only 2004 has a price, so the other gifts must show no cost.
vi.spyOn(gameSystemMgr, 'curGameSystem', 'get').mockReturnValue({
  gameData: { state: TableState.Playing, getEmotionCost: () => ({ 2004: 200 }) },
} as never);

/**
 * The engine moves first; the timer is then updated once, however long the step was.
 */
const advance = async (ms: number) => {
  await h.advance(ms);
  timer._update();
};
/** Also under an open card's cover. */
async function tapHead(name: string): Promise<void> {
  // By position, since `h.tap` throws when a mask lies over the node.
  h.tapAt(heads[name]!.toWorld({ x: 0, y: 0 }));
  await advance(200);
}
/** Whose card is open. */
const opened = () => (h.find('PlayerCard') ? h.text('nick') : null);

beforeEach(async () => {
  isOver = false;
  toasts = [];
  userinfo.userId = 101;
  userinfo.coin = 1000;
  userMatch.matchinfo = Object.assign(new MatchInfo(), { matchTypeString: 'island' });
  // A refused gift leaves its card open, and the next tap on that head would close it instead of
  // opening it.
  msgCenter.notify(MahjongEventDef.HIDE_EMOTIONSEND);
  // Outlasts the wait after a gift, 8 seconds as tested below, and comes before the mocks are
  // cleared, so that calls made meanwhile don't count. Clearing drops the calls but keeps the
  // replaced methods.
  await advance(10_000);
  vi.clearAllMocks();
});

test('a head opens its card and closes it, another head opens its own at once', async () => {
  // Each tap starts from what the one before left: the last goes straight from player 0's card to
  // the own one.
  const taps: [head: string, card: string | null][] = [
    ['right', 'player 2'],
    ['right', null],
    ['left', 'player 0'],
    ['self', 'player 1'],
  ];
  for (const [name, card] of taps) {
    await tapHead(name);
    expect([name, opened()]).toEqual([name, card]);
  }
  expect(h.find('emojiother')).toBeNull(); // nothing to throw at oneself
  // The own card is still open here, so the first tap also shows that it goes away and no other
  // takes its place.
  isOver = true;
  for (const name of ['left', 'right']) {
    await tapHead(name);
    expect(opened()).toBeNull();
  }
});

test('a gift closes the card, and the next one for the same player has to wait', async () => {
  await tapHead('right');
  expect(h.text('emojiother/4/cost/num')).toBe('200');
  expect(h.find('emojiother/1/cost')).toBeNull();
  h.tap('emojiother/4');
  expect([sent.mock.calls, opened()]).toEqual([[[2004, 2]], null]);
  await advance(3000);
  vi.spyOn(host, 'now').mockReturnValue(0); // the device's clock is set back
  await tapHead('right');
  // Of 8 seconds 3 have gone by, which leaves 5 although the host's clock now says 0.
  expect(h.text('countdown')).toBe('5s');
  expect(() => h.tap('emojiother/1')).toThrow('mask');
  await advance(5000);
  expect(h.find('countdown')).toBeNull();
  h.tap('emojiother/1');
  // The gift just sent went to seat 2; the wait is kept per receiver, so seat 0 can be given one
  // at once.
  await tapHead('left');
  expect(h.find('countdown')).toBeNull();
});

/**
 * Less than the 200 that gift 4 costs, though enough to be more than nothing.
 */
const poor = () => {
  userinfo.coin = 150;
};
const quiet = () => {
  audioMgr.isDuanyuPause = true;
};
const forbidden = () => {
  const rules = { matchTypeString: 'fdtable', fdproperty: { emote: '0' } };
  userMatch.startMatchinfo = Object.assign(new MatchInfo(), rules);
};
const seatless = () => {
  players[2]!.seat = -1;
};
test.each([
  ['he is short of coins', poor, '金币不足，发送失败'],
  ['he has switched such things off', quiet, '局内互动已关闭，您可在设置里打开'],
  ['the host of the room forbids it', forbidden, '房主未开放表情功能'],
  ['nobody sits there any more', seatless, '目标座位异常，发送失败'],
])('a gift is refused when %s', async (_, happen, reason) => {
  await tapHead('right');
  // Only after the card is open, so the refusal has to come from a check made at the tap itself.
  happen();
  h.tap('emojiother/4');
  // Put back before the expectations, as one that fails would otherwise leave them changed for the
  // next case.
  audioMgr.isDuanyuPause = false;
  players[2]!.seat = 2;
  expect(toasts).toEqual([reason]);
  expect([sent.mock.calls.length, opened()]).toEqual([0, 'player 2']);
});

// The numbers in a throw are those handed to `playMagicEmotion`, not plain seats: the own seat 1
// arrives as 3.
test.each<[emote_id: number, from_seat: number, to_seat: number, shown: string]>([
  [1001, 0, -1, 'a mood'],
  [1003, 0, 2, 'nothing'],
  [2002, 1, 2, 'a throw from 3 to 2'],
  [2001, 2, 0, 'a throw from 2 to 0'],
  [2005, 0, 1, 'nothing'],
])('emotion %i of seat %i for seat %i: %s', async (emote_id, from_seat, to_seat, shown) => {
  const send = () =>
    msgCenter.notify(convertMsg2ViewMsg('cproto.EmoteAck'), { emote_id, from_seat, to_seat } as never);
  // A throw is looked for first, and only the first call counts, so a repeat doesn't alter the
  // answer.
  const seen = () => {
    const [way] = thrown.mock.calls;
    if (way) return `a throw from ${way[1]} to ${way[2]}`;
    return h.find('mood') ? 'a mood' : 'nothing';
  };
  audioMgr.isDuanyuPause = true;
  send();
  expect(seen()).toBe('nothing');
  audioMgr.isDuanyuPause = false;
  // Twice in a row: a mood must show despite the repeat, and none may be left over after 4.1
  // seconds.
  send();
  send();
  expect(seen()).toBe(shown);
  await advance(4100);
  expect(h.find('mood')).toBeNull();
});

test('the next player sits on the right, the last one on the left', () => {
  const sides = { 2: 'self right', 3: 'self right left', 4: 'self right top left' };
  for (const [count, slots] of Object.entries(sides)) {
    const seating = { selfSeat: 1, getPlayerCnt: () => Number(count) };
    // Seats in the order of play from the own one: 1, 2, 3, 0 for four, and 1, 0 for two.
    const inOrder = Array.from({ length: Number(count) }, (_, i) => (1 + i) % Number(count));
    expect(inOrder.map((seat) => slotOf(seat, seating)).join(' ')).toBe(slots);
    // The way back: `seatAt` has to undo `slotOf` for every slot in use.
    expect(slots.split(' ').map((slot) => seatAt(slot as 'self', seating))).toEqual(inOrder);
  }
});
