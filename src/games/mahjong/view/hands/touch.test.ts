/*
 * Plays fingers on a whole mahjong table and checks which tiles rise, come down or are asked to be
 * discarded. Before each test a fresh table is opened with a known hand of fourteen tiles, and
 * each discard request on the message centre lands in a shared list that the tests compare with
 * what they expect. Tiles are found by name at the moment they are needed, then touched at their
 * present place, while the test clock is moved on by hand. Table data is changed before the view
 * is told to play the matching animation.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { msgCenter } from '../../../../core/bus/MsgCenter';
import { Action, Side } from '../../../../core/defs/MahjongDef';
import { MahjongEventDef } from '../../../../core/defs/MahjongEventDef';
import { twoTapDiscard } from '../../../../core/mahjongOptions';
import { instantiate } from '../../../../engine/instantiate';
import { prefab } from '../../../../engine/prefab';
import { canvas } from '../../../../engine/scene';
import { MahjongClientReqDef } from '../../flow/MahjongClientReqDef';
import { MahjongAckDao } from '../../state/MahjongAckDao';
import { TileGenerator } from '../../state/TileGenerator';
import { RecommendView } from '../panel/RecommendView';
import { recommendNode } from '../panel/recommendNode';
import { h, openTable, type TestTable, tile } from '../testTable';
import { MahjongTileNode } from '../tiles/MahjongTileNode';
import type { HighlightProxy } from './OwnHandRow';
import type { OwnHandView } from './OwnHandView';

let table: TestTable;
let asked: (number | undefined)[] = [];
const listener = {};

beforeEach(async () => {
  asked = [];
  // The listener object is the same for the whole file, so offAll can drop the handler of the test
  // before. Otherwise one request would be noted several times.
  msgCenter.offAll(listener);
  msgCenter.on(MahjongEventDef.GAME_REQUEST_DISCARD, listener, ({ tileId }) => asked.push(tileId));
  // Some tests below set this option, and it would carry over into the next test.
  twoTapDiscard.forget();
  table = await openTable('1w 2w 3w 4w 5w 6w 7w 8w 9w 1b 2b 3b 4b 5b');
  table.bord.getHandView(Side.SIDE_BOTTOM)!.reset();
  table.bord.refreshSelfView();
});

/**
 * The search runs anew on each call, so it also finds the tile after the hand has been rebuilt or
 * a tile drawn. A name that is not in the hand gives undefined, despite the assertion, and the
 * caller then fails on it.
 */
const viewOf = (name: string) =>
  table.bord.node
    .getChildByName('handView_3')!
    .children.map((node) => node.requireComponent(MahjongTileNode))
    .find((view) => view.getTileId() === tile(name))!;
/**
 * The point is worked out from where the node is now. During a slide or a lift it moves along, so
 * a start point is kept in a variable where later moves must be measured from it.
 */
const placeOf = (name: string, dy = 0) => viewOf(name).node.toWorld({ x: 0, y: dy });

const tap = (name: string, dy?: number) => h.tapAt(placeOf(name, dy));

/**
 * The finger rests for 200 ms before it moves, and leaves right after the move with no time
 * between.
 */
async function drag(name: string, dy: number): Promise<void> {
  const finger = h.touch();
  const start = placeOf(name);
  finger.start(start);
  await h.advance(200);
  finger.move({ x: start.x, y: start.y + dy });
  finger.end();
}

/** The own discard: the others close up when it has flown for 200 ms. */
function discard(name: string): void {
  // The data loses the tile first, then the view plays the flight, in the same order as when the
  // server's answer comes in.
  new MahjongAckDao().handleDiscardTileData(table.data, 0, tile(name));
  table.bord.doDiscard(0, tile(name), true);
}

const allow = (isAllowed: boolean) =>
  table.data.setActionRequest(2, isAllowed ? { [Action.ACTION_TYPE_DISCARD]: true } : {});

test('the first tap raises a tile, the second discards it; another tile takes its place', () => {
  tap('3w');
  expect([viewOf('3w').isUpper(), asked]).toEqual([true, []]);
  tap('5b');
  expect([viewOf('3w').isUpper(), viewOf('5b').isUpper()]).toEqual([false, true]);
  // Half the height below the middle is the lower edge of the raised tile. Five further down is
  // outside its picture, but must still count as a tap on it.
  const foot = -viewOf('5b').getTileSize().height / 2;
  tap('5b', foot - 5); // where it stood
  expect(asked).toEqual([tile('5b')]);
});

test.each([
  [24, true, []], // a finger rolls 10 of them
  [26, true, ['4w']],
  [90, false, []],
  // Far above the hand.
  [250, true, ['4w']],
])('a tile let go %i above its place, with a discard allowed: %s', async (dy, isAllowed, discarded) => {
  allow(isAllowed);
  // Taken before the drag, as this is the place a tile must come back to when it is not discarded.
  // The rows put the border between 24 and 26: at 24 the tile goes home, at 26 it is asked for.
  // Without leave to discard even 90 sends it back.
  const { x, y } = viewOf('4w').node;
  await drag('4w', dy);
  expect(asked).toEqual(discarded.map(tile));
  if (discarded.length > 0) return;
  await h.advance(200);
  expect([viewOf('4w').node.x, viewOf('4w').node.y]).toEqual([x, y]);
});

describe.each([true, false])('tiles for the exchange, where two taps discard: %s', (isTwo) => {
  // The names are listed in hand order, so the expected names given to picked must follow that
  // order too.
  const raised = () => ['1w', '2w', '1b', '2b', '3b'].filter((name) => viewOf(name).isUpper());
  // Pairs the picked ids in the data with the tiles that stand raised, so a test fails as soon as
  // the two disagree.
  const state = () => [table.data.exchange.getExchangeTileIds(), raised()];
  const picked = (...names: string[]) => [names.map(tile), names];

  beforeEach(() => {
    twoTapDiscard.value = isTwo;
    allow(false);
  });

  test('are picked and given back by a tap each', () => {
    // Raised only to be looked at, 2b is not picked, and it must not count as picked when the
    // exchange begins.
    viewOf('2b').liftUp(); // he was looking at it
    table.data.exchange.setExchangeStage(true);
    // 1w and 2w are tapped once but end unpicked, since 1b is of another suit and takes their
    // place. Then 3b joins it, and the second tap on 1b gives that one back, which leaves 3b
    // alone.
    for (const name of ['1w', '2w', '1b', '3b', '1b']) tap(name);
    expect([state(), asked]).toEqual([picked('3b'), []]);
    // A refresh sets the hand up again from the data, and the picked tile has to come out raised.
    table.bord.refreshSelfView();
    expect(state()).toEqual(picked('3b'));
    msgCenter.notify(MahjongEventDef.MJE_VIEW_UNSELECT_EXCHANGE);
    expect(state()).toEqual(picked());
    // Here 3b is raised without being in the data. A tap on 2b must bring it down, so that only
    // picked tiles stand out.
    viewOf('3b').liftUp();
    tap('2b');
    expect(state()).toEqual(picked('2b'));
    // One that the rules keep in the hand.
    const hand = table.bord.getHandView(Side.SIDE_BOTTOM) as OwnHandView;
    vi.spyOn(hand, 'unExchangeIds').mockImplementation((id) => id === tile('3b'));
    tap('3b');
    expect(state()).toEqual(picked('2b'));
  });

  test('stay as they are once the server is told, unless it doesn’t take them', async () => {
    const { exchange } = table.data;
    exchange.setExchangeStage(true);
    for (const name of ['1b', '2b', '3b']) tap(name);
    // From this request on the choice is locked: neither the taps nor the unselect event below may
    // change it.
    msgCenter.notify(MahjongEventDef.MJE_CLIENT_REQUEST_ACTION, {
      requestId: MahjongClientReqDef.MJE_REQ_EXCHANGE_SELECT,
    });
    for (const name of ['1b', '1w']) tap(name);
    msgCenter.notify(MahjongEventDef.MJE_VIEW_UNSELECT_EXCHANGE);
    expect(state()).toEqual(picked('1b', '2b', '3b'));
    // No answer has come in these six seconds, so the hand opens again and a tap gives 1b back.
    await h.advance(6000);
    tap('1b');
    expect(state()).toEqual(picked('2b', '3b'));
    // With the flag set the choice is final. Only the ids are compared here, not which tiles stand
    // raised.
    exchange.setSelfSelectExchangeFlag(true);
    tap('2w');
    expect(state()[0]).toEqual(picked('2b', '3b')[0]);
  });
});

test('a slow tap on a phone raises a tile, whichever way the finger rolls', async () => {
  allow(true);
  // On a small window the same roll of the finger covers more of the table, which must not turn a
  // tap of 300 ms into a drag that discards.
  h.resize(800, 360);
  for (const name of ['3w', '5b', '7w', '2b']) {
    const finger = h.touch();
    finger.start(placeOf(name));
    await h.advance(300);
    finger.end();
    expect([viewOf(name).isUpper(), asked]).toEqual([true, []]);
  }
  // The window is shared by the tests, so the later ones need the usual size back.
  h.resize(1280, 720);
});

test('a tile held high goes home when another thumb taps', async () => {
  const [holding, tapping] = [h.touch(1), h.touch(2)];
  const { x, y } = viewOf('4w').node;
  const start = placeOf('4w');
  holding.start(start);
  // A rise of 250 would discard the tile if this finger simply let go. The tap of the second
  // finger has to call that off, and the release after 600 ms must not ask for anything.
  holding.move({ x: start.x, y: start.y + 250 });
  tapping.start({ x: 640, y: 500 });
  tapping.end();
  await h.advance(600);
  holding.end();
  expect([asked, viewOf('4w').node.x, viewOf('4w').node.y]).toEqual([[], x, y]);
});

test('a tile raised before the own turn is not discarded by the next tap', () => {
  allow(false);
  tap('3w');
  // The turn begins while 3w is already up. The next tap therefore only lowers it, as the first
  // tap was not made with a discard in mind.
  allow(true);
  tap('3w');
  expect([viewOf('3w').isUpper(), asked]).toEqual([false, []]);
});

// Milliseconds, counted from when another tile is drawn. That one comes down for 180.
test.each([
  [-200, -50],
  [-50, 50],
  [-50, 250],
  [50, 100],
  [100, 250],
])('a tap from %i to %i raises a tile, and the next one discards it', async (down, up) => {
  // One tile has to leave first, so that the drawn 9d brings the hand back to fourteen.
  discard('5b');
  allow(true);
  await h.advance(1000);
  const finger = h.touch();
  const steps = [
    { at: down, act: () => finger.start(placeOf('3w')) },
    { at: up, act: () => finger.end() },
    { at: 0, act: () => table.bord.doDrawTile(0, tile('9d')) },
    { at: 400, act: () => {} },
  ].sort((a, b) => a.at - b.at);
  // Each step waits for the difference to the one before. For a tap from -50 to 50 the waits are
  // 0, 50, 50 and 350 ms: finger down, tile drawn, finger up, all at rest.
  let now = down;
  for (const { at, act } of steps) {
    await h.advance(at - now);
    now = at;
    act();
  }
  // 4w is left untouched and gives the height of a resting tile. 3w must stand above it, and 9d
  // must have come down exactly to it.
  const [tapped, flat, drawn] = ['3w', '4w', '9d'].map((name) => viewOf(name).node.y);
  expect([tapped! > flat!, drawn]).toEqual([true, flat]);
  tap('3w');
  expect(asked).toEqual([tile('3w')]);
});

describe('while a drawn tile hops over the others after a discard', () => {
  beforeEach(async () => {
    // 1w leaves and is drawn again, so it stands at the drawing end although it belongs at the far
    // left. The discard of 3w then makes it hop over the rest, and the times in the tests count
    // from that discard.
    discard('1w');
    await h.advance(1000);
    new MahjongAckDao().handleDrawTileData(table.data, 0, tile('1w'), {});
    table.bord.doDrawTile(0, tile('1w'));
    await h.advance(400);
    discard('3w');
  });

  test.each([
    ['1w', 0, 40],
    ['1w', 150, 190], // just before it hops
    ['1w', 190, 210],
    ['1w', 230, 270],
    ['2w', 250, 290],
    ['2w', 500, 540],
  ])('a tap on %s from %i to %i raises it, and discards nothing', async (name, down, up) => {
    const finger = h.touch();
    await h.advance(down);
    finger.start(placeOf(name));
    await h.advance(up - down);
    finger.end();
    await h.advance(1000);
    const [tapped, flat] = [name, '4w'].map((each) => viewOf(each).node);
    // The raised tile must also stand upright, whatever part of the hop the tap fell into.
    expect([tapped!.y > flat!.y, tapped!.angle, asked]).toEqual([true, 0, []]);
    tap(name);
    expect([tapped!.y, asked]).toEqual([flat!.y, []]);
  });

  test('dragged a little, it still finds its place', async () => {
    const finger = h.touch();
    await h.advance(230);
    const start = placeOf('1w');
    finger.start(start);
    await h.advance(550);
    finger.move({ x: start.x, y: start.y + 90 });
    finger.end();
    await h.advance(1000);
    const { x, y } = viewOf('1w').node;
    // The refresh lays the hand out from the data, so equal coordinates before and after show that
    // the tile had reached its proper place.
    table.bord.refreshSelfView();
    expect([x, y, asked]).toEqual([viewOf('1w').node.x, viewOf('1w').node.y, []]);
  });
});

test('with one tap nothing is discarded before the drawn tile is seen', async () => {
  allow(true);
  twoTapDiscard.value = false;
  const finger = h.touch();
  finger.start(placeOf('3w'));
  // The draw falls between press and release, and no time passes afterwards. Neither that release
  // nor the quick tap on 4w may discard.
  table.bord.doDrawTile(0, tile('9d'));
  finger.end();
  tap('4w');
  expect(asked).toEqual([]);
});

test('with one tap the tile under the finger is discarded where it leaves', () => {
  twoTapDiscard.value = false;
  const finger = h.touch();
  finger.start(placeOf('3w'));
  expect(viewOf('3w').isUpper()).toBe(true);
  // Read before the finger gets there, while 7w still lies flat. The raise then passes from 3w to
  // 7w, and the release discards 7w.
  const next = placeOf('7w');
  finger.move(next);
  expect([viewOf('3w').isUpper(), viewOf('7w').isUpper()]).toEqual([false, true]);
  finger.end();
  expect([asked, viewOf('7w').isUpper()]).toEqual([[tile('7w')], false]);
});

const { MJE_REQ_CANCEL } = MahjongClientReqDef;
test.each([
  ['the next own turn', MahjongEventDef.MJE_SERVER_REQUEST_ACTION, {}],
  ["the player's decision", MahjongEventDef.GAME_CLEAN_OPERATION, undefined],
  ['a change of mind', MahjongEventDef.MJE_CLIENT_REQUEST_ACTION, { requestId: MJE_REQ_CANCEL }],
])('a look at what a discard would leave ends with %s', (_, event, told) => {
  const waits = [{ huId: tile('1w'), fan: 1, hutypes: [] }];
  table.data.getMyCallData().setCallTilesAndHuResult(new Map([[tile('3w'), waits]]));
  table.data.setActiveSeat(0);
  // Asks for a discard by way of the check, which may hold it back. Only what gets through reaches
  // the list of requests.
  const ask = (tileId: number) => msgCenter.notify(MahjongEventDef.GAME_CHECK_DISCARD, { tileId });
  // 3w has waits in the call data, so raising it starts the look, and the check for 7w is held
  // back until the event arrives.
  tap('3w');
  ask(tile('7w'));
  expect(asked).toEqual([]);
  msgCenter.notify(event, told);
  ask(tile('7w'));
  expect(asked).toEqual([tile('7w')]);
});

test('the recommended tile is discarded also while the player looks at what another one would leave', () => {
  const waits = [{ huId: tile('1w'), fan: 1, hutypes: [] }];
  table.data.getMyCallData().setCallTilesAndHuResult(new Map([[tile('3w'), waits]]));
  const place = instantiate(prefab('place', {}, [], [recommendNode]));
  canvas.addChild(place);
  const recommended = place.child('recommendView', RecommendView);
  recommended.showRecommendTile(tile('7w'));
  tap('3w');
  // The button gets past the look that 3w has started, and 3w comes down with it.
  recommended.node.emit('click');
  expect([asked, viewOf('3w').isUpper()]).toEqual([[tile('7w')], false]);
});

test("a rule set's glow is told how the tiles move, and goes with the hand", async () => {
  const heard: string[] = [];
  const hear =
    (what: string) =>
    (...[view]: unknown[]) =>
      heard.push(view instanceof MahjongTileNode ? `${what} ${view.getTileId()}` : what);
  const own = table.bord.getHandView(Side.SIDE_BOTTOM) as OwnHandView;
  const glow: HighlightProxy = {
    onTileLiftUp: hear('up'),
    onTileDown: hear('down'),
    onTileRemove: hear('gone, next'),
    moveTileWithAction: hear('slides'),
    moveTileWithoutAction: hear('jumps'),
    onTidyTileEnd: hear('tidy'),
  };
  Object.assign(own, { highlightProxy_: glow });
  discard('2w');
  await h.advance(200);
  // The slides are counted on their own, so the order of the remaining calls can be compared
  // exactly. Fourteen tiles less 2w and the resting 1w make 12.
  const slides = heard.filter((line) => line.startsWith('slides'));
  expect(slides).toHaveLength(12); // 1w and what stands to its left stay
  expect(heard.splice(0).filter((line) => !slides.includes(line))).toEqual([
    `gone, next ${tile('1w')}`,
    'down',
    'tidy',
  ]);
  // The reset must let go of the glow: the list was emptied by the splice above, and the refresh
  // and tidying may add nothing to it.
  own.reset();
  table.bord.refreshSelfView();
  own.tidyTiles();
  expect(heard).toEqual([]);
});

test('the tiles of who has won are touched no more, though the others play on', () => {
  table.data.addWinSeat(0);
  (table.bord.getHandView(Side.SIDE_BOTTOM) as OwnHandView).tidyTiles(false);
  tap('3w');
  expect(viewOf('3w').isUpper()).toBe(false);
});

test('the tiles of a meld on offer are raised and stay so', () => {
  allow(false);
  const offered = ['2w', '3w'].map((name) => TileGenerator.newTileByID(tile(name)));
  // The offer raises its tiles with no touch at all, and a tap on one must not lower it. Only the
  // clean-up event does.
  msgCenter.notify(MahjongEventDef.GAME_DEAL_MELD_OPERATION, { tiles: offered });
  tap('2w');
  expect(['1w', '2w', '3w'].map((name) => viewOf(name).isUpper())).toEqual([false, true, true]);
  msgCenter.notify(MahjongEventDef.GAME_CLEAN_HINT);
  expect(viewOf('2w').isUpper()).toBe(false);
});

test('they stay raised when the hand is still closing up after a discard', async () => {
  discard('1w');
  // At 200 ms the others start to close up, so the offer arrives while they slide. The heights are
  // compared after the slide, which could otherwise have ended flat.
  await h.advance(200);
  const offered = ['2w', '3w'].map((name) => TileGenerator.newTileByID(tile(name)));
  msgCenter.notify(MahjongEventDef.GAME_DEAL_MELD_OPERATION, { tiles: offered });
  await h.advance(1000);
  const [raised, alsoRaised, flat] = ['2w', '3w', '4w'].map((name) => viewOf(name).node.y);
  expect(raised).toBe(alsoRaised);
  expect(raised).toBeGreaterThan(flat!);
});

test('the table waits while a tile is drawn, and while a discard flies', async () => {
  const { bord } = table;
  const heard: string[] = [];
  // The lines begin with the side, not the seat: seat 0 sits at side 3 and seat 3 at side 0.
  for (const side of [Side.SIDE_BOTTOM, Side.SIDE_LEFT]) {
    bord.setMahjongActionStartListener(side, (action) => heard.push(`${side} starts ${action}`));
    bord.setMahjongActionEndListener(side, (action) => heard.push(`${side} ends ${action}`));
  }
  // Hands over what was heard since the last call and empties the list, so each pair shows that
  // the start comes in the first stretch and the end only in the second.
  const after = async (ms: number) => {
    await h.advance(ms);
    return heard.splice(0);
  };
  bord.doDrawTile(0, tile('9d'));
  expect([await after(150), await after(50)]).toEqual([['3 starts 0'], ['3 ends 0']]);
  bord.doDiscard(0, tile('9d'), true);
  expect([await after(150), await after(50)]).toEqual([['3 starts 32'], ['3 ends 32']]);
  table.player(3).setCurDiscardTileId(tile('1d'));
  bord.doDiscard(3, tile('1d'), true);
  expect([await after(350), await after(70)]).toEqual([['0 starts 32'], ['0 ends 32']]);
});
