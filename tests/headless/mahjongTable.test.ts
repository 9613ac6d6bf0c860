import '../screens/pictureNames';
import { expect, test } from 'vitest';
import { Side } from '../../src/core/defs/MahjongDef';
import { MahjongTileNode } from '../../src/games/mahjong/view/tiles/MahjongTileNode';
import { HaebEffectManager } from '../../src/rulesets/mjhaeb/HaebEffectManager';
import { haebSystem } from '../../src/rulesets/mjhaeb/HaebSystem';
import { contentOf } from '../screens/contentOf';
import { openClient } from './client';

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

function touch(tile: number): void {
  const finger = h.touch();
  const view = own().find((each) => each.getTileId() === tile)!;
  finger.start(view.node.toWorld({ x: 0, y: 0 }));
  finger.end();
}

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
  h.tap('BtnMahjong');
  await h.until(() => h.find('listbg/list/view/content'));
  await h.advance(1000);
  h.tap(h.get('listbg/list/view/content').children.find(({ active }) => active)!);

  expect(await offered()).toBe('4');
  await h.advance(500);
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
  touch(65);

  await h.until(() => buttons().length > 1);
  expect(await offered()).toBe('6,3,2');
  expect(own().filter((view) => view.isUpper())).toHaveLength(2);
  h.tap(buttons()[0]!);
  await h.until(() => haebSystem.gameData!.canDiscard() && buttons().length === 1);
  await h.advance(1000);
  expect(own()).toHaveLength(11);
  touch(561);
  await h.advance(100);
  touch(561);

  await h.until(() => buttons().some(({ name }) => name === '3'));
  h.tap(buttons().find(({ name }) => name === '3')!);
  const word = await h.until(() => h.find(HaebEffectManager)?.children.at(-1)?.children.at(-1), 2000);
  const { x, y } = word.toWorld({ x: 0, y: 0 });
  expect([x, y < 300]).toEqual([640, true]); // said by the own player
  await h.until(() => h.find('btn_continue'));
  const data = haebSystem.gameData!;
  expect(data.isSelfWin()).toBe(true);
  expect(h.find('outcome/win')).toBeTruthy();
  expect(data.getPlayerInfoBySide(Side.SIDE_OPPOSITE)!.getScore()).toBeLessThan(10_000);

  // While the table is pressed, everybody's totals take the place of the result.
  const result = h.get('landResult');
  const finger = h.touch();
  finger.start({ x: 400, y: 400 });
  await h.advance(500);
  const gains = [3, 2, 1, 0].map((side) => h.text(`scoreAction${side}/${side === 1 ? 'minus' : 'plus'}`));
  expect([gains, result.opacity]).toEqual([['+3', '+0', '-3', '+0'], 0]);
  finger.end();
  await h.advance(50);
  expect([h.find('scoreAction3/plus'), result.opacity]).toEqual([null, 255]);
});
