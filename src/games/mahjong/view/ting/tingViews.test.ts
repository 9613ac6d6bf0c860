/*
 * Checks the panels of a ready hand against a real table record. The first test puts each kind of
 * panel on the same two waits and compares the labels, the total and the state after a reset. The
 * others build a whole layer through readyHand and look at which parts stay active after a win or
 * a call.
 */
import { expect, test } from 'vitest';
import { instantiate } from '../../../../engine/instantiate';
import { Label, label } from '../../../../engine/label';
import { node, prefab } from '../../../../engine/prefab';
import type { ComponentMaker } from '../../../../engine/registry';
import { canvas } from '../../../../engine/scene';
import { h, openTable, tile } from '../testTable';
import { FanCapTingView } from './FanCapTingView';
import { MahjongCommonTingInfoLayer } from './MahjongCommonTingInfoLayer';
import { MahjongCommonTingView, SimpleListTingView } from './MahjongCommonTingView';
import { TingInfoLayer } from './TingInfoLayer';
import { TingView } from './TingView';
import { tingInfoLayer } from './tingNodes';

/**
 * A limit of 8 is reached by both waits, 24 and 8, so both labels read 8 with the mark.
 */
class CappedList extends SimpleListTingView {
  override getMaxFanCap = () => 8;
}

const discard = tile('9w');

// The limit set below is 16. The first panel keeps the 24 and marks it, the second writes the
// limit instead, and the third marks nothing.
test.each<[string, ComponentMaker<TingView>, string[]]>([
  ['the usual panel', TingView, ['24倍(封顶)', '8 倍']],
  ['with a line for the limit', FanCapTingView, ['16 倍\n(封顶)', '8 倍']],
  ['without limits', MahjongCommonTingView, ['24倍', '8倍']],
  ["with the rule set's own limit", CappedList, ['8倍\n(封顶)', '8倍\n(封顶)']],
])('%s says what the tiles pay that the hand would wait for', async (_, type, labels) => {
  const { data } = await openTable('1w 1w 1w 2w 3w 4w 5w 6w 7w 8w 9w 9w 9w 9w');
  const calls = data.getMyCallData();
  // One 1w is left of four and all four 2b, which makes the total 1 + 4 = 5.
  const waits = [
    { huId: tile('1w'), fan: 24, hutypes: [] },
    { huId: tile('2b'), fan: 8, hutypes: [] },
  ];
  calls.setFanCapNum(16);
  calls.setCallTilesAndHuResult(new Map([[discard, waits]]));
  // The waits are filed under the discard, so they are found only once that tile is chosen.
  calls.setMyCallTileId(discard);
  const layer = instantiate(prefab('layer', {}, [], [tingInfoLayer]));
  canvas.addChild(layer);
  const node = layer.getChildByPath('tingInfoLayer/tingView')!;
  node.active = true;
  const view = node.addComponent(type);
  await h.advance(50);

  const tiles = node.getChildByName('tileGroupView')!.children;
  expect(tiles.map((each) => each.getChildByName('fanLabel')!.requireComponent(Label).text)).toEqual(labels);
  // Three of the first are in the own hand.
  expect(h.text(node.getChildByName('totalTile')!)).toBe('5 张');
  view.reset();
  expect([node.active, node.getChildByName('tileGroupView')!.children.length]).toEqual([false, 0]);
});

/** With a place for what a rule set says beside the waits. */
async function readyHand(type: ComponentMaker<TingInfoLayer>) {
  const { data } = await openTable('1w 1w 1w 2w 3w 4w 5w 6w 7w 8w 9w 9w 9w 9w');
  const calls = data.getMyCallData();
  // One wait is enough to keep the panel and the strip from staying hidden.
  calls.setCallTilesAndHuResult(new Map([[discard, [{ huId: tile('1w'), fan: 8, hutypes: [] }]]]));
  calls.setMyCallTileId(discard);
  // The shared layout has no such node, and showTingFanView does nothing without it. It gets a
  // total to write to, but no tile group, as TingFanView draws no tiles.
  const beside = node('tingFanView', { active: false }, [], [node('totalTile', {}, [label({})])]);
  const root = instantiate(
    prefab('layer', {}, [], [{ ...tingInfoLayer, children: [...tingInfoLayer.children!, beside] }]),
  );
  canvas.addChild(root);
  const place = root.getChildByName('tingInfoLayer')!;
  const layer = place.addComponent(type);
  // Must come before showTingView, since onInit resets the layer and would hide the panel again.
  layer.onInit();
  layer.showTingView();
  await h.advance(50);
  const shown = () => ['tingView', 'tingFanView'].map((name) => place.getChildByName(name)!.active);
  return { data, layer, shown };
}

test('where others play on, only the own win ends the waits', async () => {
  const usual = await readyHand(TingInfoLayer);
  expect(usual.shown()).toEqual([true, true]);
  usual.layer.onHuAck();
  expect(usual.shown()).toEqual([false, false]);

  const common = await readyHand(MahjongCommonTingInfoLayer);
  common.layer.onHuAck();
  expect(common.shown()).toEqual([true, true]);
  // Only with seat 0 among the winners does the same message close both parts.
  common.data.addWinSeat(0);
  common.layer.onHuAck();
  expect(common.shown()).toEqual([false, false]);
});

test('after a call the waits are seen, but for rules that show them otherwise, and none at all', async () => {
  const { data, layer } = await readyHand(TingInfoLayer);
  // Refreshes before it looks, so each check sees the rules and waits as they are then.
  const isShown = () => {
    layer.refreshTingInfo();
    return layer.node.child('tingViewSmall').active;
  };
  expect(isShown()).toBe(true);
  data.getIsShowSmallTileView = () => false;
  expect(isShown()).toBe(false);
  data.getIsShowSmallTileView = () => true;
  // The rules still want the strip here, but the waits are gone.
  data.getMyCallData().init();
  expect(isShown()).toBe(false);
});
