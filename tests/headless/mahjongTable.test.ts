/*
 * Plays mahjong hands through a headless client against a server whose deals and bots are
 * scripted, and checks what the table shows. The tests share one client and build on each other,
 * so they have to run in this order. The first hand ends at the result, whose continue button
 * begins the second test. The hand dealt there is played by the third, and the two after it look
 * at the table as it was left. The last test ends that hand with a win and goes on to a new one.
 */
import '../screens/pictureNames';
import { sortBy } from 'es-toolkit';
import { expect, test } from 'vitest';
import { REQUEST_TYPE_DISCARD_TILE, REQUEST_TYPE_GANG, Side } from '../../src/core/defs/MahjongDef';
import type { Node } from '../../src/engine/node';
import { Skeleton } from '../../src/engine/skeleton';
import { AIDiscardMgr } from '../../src/games/mahjong/flow/AIDiscardMgr';
import { MahjongPlayView } from '../../src/games/mahjong/view/table/MahjongPlayView';
import { MahjongTileNode } from '../../src/games/mahjong/view/tiles/MahjongTileNode';
import { HaebEffectManager } from '../../src/rulesets/mjhaeb/HaebEffectManager';
import { haebSystem } from '../../src/rulesets/mjhaeb/HaebSystem';
import { contentOf } from '../screens/contentOf';
import { openClient } from './client';
import { drawnAfresh } from './drawnAfresh';
import { flashes } from './flashes';
import { touchTile } from './mahjongPlayer';
import { joinFirstMatch } from './matches';

const { h, server, scene } = await openClient({ seed: 3 });
await scene('hallScene', 30_000);

const honours = [769, 785, 801, 817, 1025, 1041, 1057];
const far = [385, 337, 641, 593];
const play = (request_type: number, tile: number) => ({ request_type, tile });
const buttons = () => h.find('actionPanel/btns')?.children.filter(({ active }) => active) ?? [];
const own = () =>
  h
    .get('handView_3')
    .children.map((node) => node.requireComponent(MahjongTileNode))
    .filter((view) => view.node.active);

const touch = (tile: number) => touchTile(h, tile);

/**
 * Waits for buttons and gives their node names in order, such as '6,3,2', which the names table
 * further down reads as triplet, win and pass.
 */
async function offered(): Promise<string> {
  await h.until(() => buttons().length > 0);
  return buttons()
    .map(({ name }) => name)
    .join();
}

test('a hand is played by finger: waits, a triplet, a win, and the way on', async () => {
  server.next('mjhaeb', {
    banker: 0,
    hands: [
      [1, 1, 17, 33, 49, 257, 273, 289, 513, 529, 545, 561, 561, 65],
      [1, 769, ...honours, ...far],
      [513, 97, ...honours, ...far],
    ],
    wall: [1025, 1041, 1057],
  });
  server.bot(1, play(64, 1), play(64, 769));
  server.bot(2, play(64, 513));
  await joinFirstMatch(h, 'BtnMahjong');

  expect(await offered()).toBe('4');
  await h.advance(500);
  // Raises a tile and reads which tiles the hand would then wait for. Without one 1 the hand keeps
  // 1 17 33 49 65 beside two runs and a pair, and waits for faces 3 and 6: eight tiles, less the 3
  // it holds, are 7. Without the 65 it keeps the pairs of 1 and 561 and waits for a third of
  // either: eight less four are 4.
  const waits = async (discard: number) => {
    touch(discard);
    await h.advance(100);
    const tiles = [...contentOf(h.get('tingView'), () => false).values()].join().match(/mahjong_\d+/g);
    return [h.text('tingView/totalTile'), tiles];
  };
  expect([await waits(1), await waits(65)]).toEqual([
    ['7 张', ['mahjong_3', 'mahjong_6']],
    ['4 张', ['mahjong_1', 'mahjong_36']],
  ]);
  // The 65 is still raised from the last call of waits, so a single touch plays it. That is why 65
  // has to be asked about last.
  touch(65);

  // Seat 1 discards a 1. More than one button is waited for, because offered() would be content
  // with a lone one like the '4' above.
  await h.until(() => buttons().length > 1);
  expect(await offered()).toBe('6,3,2');
  expect(own().filter((view) => view.isUpper())).toHaveLength(2);
  h.tap(buttons()[0]!);
  await h.until(() => haebSystem.gameData!.canDiscard() && buttons().length === 1);
  await h.advance(1000);
  // Of the 13 tiles left after the discard, two went into the triplet, and one of these 11 has to
  // be discarded.
  expect(own()).toHaveLength(11);
  // The first touch raises the 561, the second plays it. What stays is two runs and 513 529 545
  // 561, where a 513 or a 561 completes the pair; seat 2 then discards its 513.
  touch(561);
  await h.advance(100);
  touch(561);

  await h.until(() => buttons().some(({ name }) => name === '3'));
  h.tap(buttons().find(({ name }) => name === '3')!);
  const word = await h.until(() => h.find(HaebEffectManager)?.children.at(-1)?.children.at(-1), 2000);
  const { x, y } = word.toWorld({ x: 0, y: 0 });
  expect([x, y < 300]).toEqual([640, true]); // said by the own player
  const data = haebSystem.gameData!;
  await h.until(() => data.isResultStage());
  await h.advance(500);
  h.tapAt({ x: 400, y: 400 }); // he has seen enough of the hands
  await h.until(() => h.find('btn_continue'), 1000);
  expect(data.isSelfWin()).toBe(true);
  expect(h.find('outcome/win')).toBeTruthy();
  expect(data.getPlayerInfoBySide(Side.SIDE_OPPOSITE)!.getScore()).toBeLessThan(10_000);

  // While the table is pressed, everybody's totals take the place of the result.
  const result = h.get('landResult');
  const finger = h.touch();
  finger.start({ x: 400, y: 400 });
  await h.advance(500);
  // Side 3 is the own player, as in handView_3. Side 1, opposite, discarded the winning tile and
  // pays alone, so its loss is read from the minus label.
  const gains = [3, 2, 1, 0].map((side) => h.text(`scoreAction${side}/${side === 1 ? 'minus' : 'plus'}`));
  expect([gains, result.opacity]).toEqual([['+3', '+0', '-3', '+0'], 0]);
  finger.end();
  await h.advance(50);
  expect([h.find('scoreAction3/plus'), result.opacity]).toEqual([null, 255]);
});

// A hand in which the player is offered every kind of claim.

const [NORTH, RED, THRICE, USELESS, WANTED, FAR, LAST] = [817, 1025, 129, 1057, 305, 641, 529];
/**
 * The index is the name of a button's node: '6' is the triplet.
 */
const names = ['back', '', 'pass', 'win', 'ting', 'run', 'triplet', 'kong'];
const discard = (tile: number) => play(REQUEST_TYPE_DISCARD_TILE, tile);

const textsOf = (node: Node) => [...contentOf(node, () => false).values()];
/** "1 1 9 52" */
const facesIn = (text: string) => [...text.matchAll(/mahjong_0?(\d+)/g)].map(([, face]) => face).join(' ');
/**
 * Sorts by place on the screen, as the order of slots or nodes need not be the order in which they
 * are seen. The dealt tiles and the hand can then be compared as text.
 */
const fromTheLeft = (tiles: { x: number; face: string }[]) =>
  facesIn(
    sortBy(tiles, ['x'])
      .map(({ face }) => face)
      .join(),
  );

/** The own tiles while they are dealt. */
function dealt(): string {
  // During the deal the tiles are slots of a Spine skeleton and not nodes, so place and face come
  // from the bone and its attachment. A slot without an attachment adds no face.
  const { skeleton } = h.get('fanpaiview/fanpai_spine').requireComponent(Skeleton);
  const slots = skeleton?.slots.filter(({ data }) => data.name.startsWith('huanfu')) ?? [];
  return fromTheLeft(
    slots.map(({ bone, pose }) => ({ x: bone.appliedPose.worldX, face: pose.attachment?.name ?? '' })),
  );
}

const inHand = () => fromTheLeft(own().map(({ node }) => ({ x: node.x, face: textsOf(node).join() })));

/** Buttons, melds to choose from, and the tiles that are raised for a claim. */
function offer(): string {
  const melds = h.find('meldSelectView')?.children.filter(({ active }) => active) ?? [];
  const raised = own().filter((view) => view.isUpper());
  // Two buttons and two raised tiles read 'triplet or pass, 2 tiles raised'. With no button the
  // empty text falls back to 'a discard'.
  return [
    buttons()
      .map(({ name }) => names[Number(name)])
      .join(' or ') || 'a discard',
    ...melds.map((meld) => `[${facesIn(textsOf(meld).join())}]`),
    ...(raised.length > 0 ? [`${raised.length} tiles raised`] : []),
  ].join(', ');
}

/**
 * It is the player's move when he is offered a claim and also when he only has to discard.
 */
const mayAct = () => buttons().length > 0 || haebSystem.gameData!.canDiscard();

test('while it is dealt the hand stands as it does afterwards', async () => {
  // With three tiles before them these ten make a hand of 13; the banker has 14.
  const others = [769, 785, 801, 1041, 1057, 65, 257, 385, 513, 561];
  server.next('mjhaeb', {
    banker: 0,
    hands: [
      [1, 1, 1, 1, NORTH, NORTH, NORTH, NORTH, 273, 289, 321, THRICE, RED, RED],
      [RED, 17, 609, ...others],
      [THRICE, THRICE, THRICE, ...others],
      [WANTED, 17, 609, ...others],
    ],
    wall: [USELESS, FAR, FAR, FAR, FAR, 49, 49, WANTED, 49, 49, 33, RED, LAST, LAST],
  });
  server.bot(1, discard(RED), discard(49), discard(49));
  server.bot(2, play(REQUEST_TYPE_GANG, THRICE), discard(FAR), discard(49), discard(49));
  server.bot(3, discard(257), discard(WANTED), discard(33));
  h.tap('btn_continue');
  await h.until(() => h.find('fanpaiview/fanpai_spine'), 20_000);
  let last = '';
  while (h.find('fanpaiview')) {
    // Read before time goes on, because the view may be gone after the next 50 ms. The last
    // reading is thus the final picture of the deal.
    last = dealt();
    await h.advance(50);
  }
  expect(last).toBe(inHand());
});

test('each claim is offered, can be thought over, and leaves the table as the record has it', async () => {
  const story: string[] = [];
  const press = async (name: string) => {
    AIDiscardMgr.Instance.isAIDiscarding = name === 'kong'; // it ends with the tap
    h.tap(buttons().find((button) => names[Number(button.name)] === name)!);
    await h.advance(300);
    story.push(`  ${name}: ${offer()}`);
  };
  // Each row is what the player does at one stop: a word presses that button, a number picks a
  // meld or plays a tile. The empty last row only records the offer and leaves its win button for
  // the last test.
  const steps: (string | number)[][] = [
    ['kong', 'back', 'kong', 0],
    [USELESS],
    ['triplet'],
    [THRICE],
    ['pass'],
    [FAR],
    [1],
    [273],
    ['kong', 1],
    ['kong'],
    [],
  ];
  for (const step of steps) {
    await h.until(mayAct, 30_000);
    await h.advance(500);
    story.push(offer());
    expect(await drawnAfresh(h, MahjongPlayView, mayAct)).toEqual([]);
    for (const choice of step) {
      // A 0 or 1 is a place in the meld view only while that view is open; otherwise the 1 is a
      // tile like the others.
      if (typeof choice === 'string') await press(choice);
      else if (choice < 2 && h.find('meldSelectView')) {
        h.tap(h.get('meldSelectView').children[choice]!);
      } else {
        for (const _tap of [1, 2]) {
          touch(choice);
          await h.advance(150);
        }
      }
    }
    await h.advance(1000);
  }
  expect(story.join('\n')).toMatchSnapshot();
});

test('a short tap on the table shows nothing', async () => {
  for (const y of [200, 450]) expect(await flashes(h, { x: 640, y })).toEqual([]);
});

test('the tile counter has as many tiles as the wall and the others together', async () => {
  const finger = h.touch();
  finger.start({ x: 640, y: 200 });
  await h.until(() => h.find('jipaiqiView'));
  // Read while the finger is still down, before the touch that opened the counter ends.
  const counts = h.get('jipaiqiView/container1').children.map((row) => Number(h.text(row.children[0]!)));
  finger.end();
  // The own player comes first in the list, and his tiles are no secret to him, so he is left out.
  const hidden = haebSystem.gameData!.playerInfoMap.slice(1).map((player) => player.getTileSize());
  const sum = (numbers: number[]) => numbers.reduce((whole, each) => whole + each);
  expect(sum(counts)).toBe(sum([Number(h.text('remainNumber')), ...hidden]));
});

test('the score flow tells who has paid whom and for what, and begins anew with the next hand', async () => {
  const read = async () => {
    h.tap('btnFlow');
    await h.until(() => h.find('flowView'));
    await h.advance(300);
    const pages: string[] = [];
    for (const [i, who] of ['left', 'opposite', 'right', 'own'].entries()) {
      h.tap(`toggleContainer/toggle${i + 1}`);
      await h.advance(100);
      pages.push(`== ${who}`, ...textsOf(h.get('flowView/content/contentdj')));
    }
    h.tap('flowView/content/close');
    await h.advance(300);
    return pages.join('\n');
  };
  expect(await read()).toMatchSnapshot();
  // The win that the story above left open; it ends the hand.
  h.tap('btns/3');
  h.tap(await h.until(() => h.find('btn_continue'), 20_000));
  server.next('mjhaeb', { banker: 0 });
  // The deal has to be seen to begin first, or the wait for its end would be over at once.
  await h.until(() => h.find('fanpaiview'), 20_000);
  await h.until(() => !h.find('fanpaiview'));
  expect(await read()).not.toMatch(/刮风|下雨/);
});
