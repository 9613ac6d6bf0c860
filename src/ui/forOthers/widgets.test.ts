/*
 * Tries four small widgets on nodes that each test stands up for itself, wiring by hand what a
 * prefab would hold. Taps, changed properties or passing time drive them, and the checks read
 * plain node state: what is active, which material a sprite has, where a coin lies. The tests
 * share nothing but the installed host and the canvas, which only the first one uses.
 */
import { expect, test } from 'vitest';
import { Label } from '../../engine/label';
import { Node } from '../../engine/node';
import { comp, prefab } from '../../engine/prefab';
import { canvas } from '../../engine/scene';
import { Sprite } from '../../engine/sprite';
import { advance, stand, tap } from '../../engine/testStage';
import { Button, button } from '../../engine/widgets/Button';
import { Toggle } from '../../engine/widgets/Toggle';
import { headlessHost } from '../../host/headless/host';
import { installHost } from '../../host/host';
import { DropDownBox } from './DropDownBox';
import { DropDownItem } from './DropDownItem';
import { GrayBtnWithTxt } from './GrayBtnWithTxt';
import { RewardEffectFlyUtil } from './RewardEffectFlyUtil';
import { ToggleEx } from './ToggleEx';

installHost(headlessHost());

test('a drop-down box opens, takes a choice, and closes on a touch elsewhere', () => {
  const root = stand({ x: 640, y: 360 }, canvas);
  const clickArea = stand({ width: 100, height: 30 }, root);
  clickArea.addComponent(Button);
  const dropDown = stand({ y: -60, active: false }, root);
  const rows = stand({ width: 100, height: 60 }, dropDown);
  const itemPrefab = prefab('item', { width: 100, height: 20 }, [button(), comp(DropDownItem)]);
  const elsewhere = stand({ x: 400, width: 20, height: 20 }, root);
  elsewhere.addComponent(Button);
  const labelBox = stand({}, root).addComponent(Label);
  // One node serves as both `contentNode` and `vLayoutNode`, so the rows are looked for in a
  // single place below.
  const box = Object.assign(root.addComponent(DropDownBox), {
    labelBox,
    clickArea,
    dropDown,
    contentNode: rows,
    vLayoutNode: rows,
    itemPrefab,
  });
  const heard: unknown[] = [];
  // Naming each item after its datum is what lets `getChildByName('high')` find the row later.
  box.setItemUpdateCallBack((item, name: string) => Object.assign(item, { name }));
  box.setSelectedCallBack((label, name) => heard.push([label?.node.active, name]));
  box.setItemData(['low', 'high']);

  tap(clickArea);
  expect(dropDown.active).toBe(true);
  tap(elsewhere);
  expect(dropDown.active).toBe(false);
  tap(clickArea);
  // With the first row hidden, the tap meant for 'high' cannot land on it.
  rows.children[0]!.active = false;
  tap(rows.getChildByName('high')!);
  // A single entry in `heard` also shows that neither setting the data nor closing by a touch
  // elsewhere counted as a choice.
  expect([dropDown.active, box.getSelectedItem(), heard]).toEqual([false, 'high', [[true, 'high']]]);
  box.setItemData([]);
  expect([box.getSelectedItem(), rows.children.length]).toEqual([null, 0]);
  // This root hangs on the shared canvas, so it must not stay behind for later tests.
  root.destroy();
});

test('a gray button grays its caption', () => {
  const face = stand();
  const sprites = [face, stand({}, face)].map((each) => each.addComponent(Sprite));
  const pressed = Object.assign(face.addComponent(Button), { autoGray: true });
  face.addComponent(GrayBtnWithTxt);
  // False comes first, so that the second row shows the gray leaving again. The materials are read
  // within each round because the next one changes the same sprites.
  const looks = [false, true].map((interactable) => {
    pressed.interactable = interactable;
    return sprites.map(({ material }) => material);
  });
  expect(looks).toEqual([
    ['gray', 'gray'],
    ['', ''],
  ]);
});

test('a toggle shows its tick or its background', () => {
  const box = stand();
  const [back, mark] = ['Background', 'checkmark'].map((name) => stand({ name }, box));
  const toggle = box.addComponent(Toggle);
  box.addComponent(ToggleEx);
  const seen = () => [back!.active, mark!.active];
  // Checked before the toggle is touched: `ToggleEx` has to set the right look as soon as it is
  // added.
  expect(seen()).toEqual([true, false]);
  toggle.isChecked = true;
  expect(seen()).toEqual([false, true]);
});

test('rewards fly one after another and wait in the pool for the next flight', () => {
  const parent = stand();
  const clone = new Node('coin').addComponent(Sprite);
  const pool: Sprite[] = [];
  // Spreading `flight` copies only the reference to `pool`, so both flights take from and give
  // back to the same array.
  const flight = { pool, clone, parent, start: { x: 0, y: 0 }, end: { x: 100, y: 50 }, noParticle: true };
  const coins = new RewardEffectFlyUtil();
  coins.fly({ ...flight, num: 5 });
  advance(0.55);
  // Coins set out at intervals: after 0.55 s two of the five have reached x = 100, and they are
  // still on the parent.
  expect(parent.children.map(({ x }) => x === 100)).toEqual([true, true, false, false, false]);
  advance(0.67);
  expect([parent.children.length, pool.length]).toEqual([0, 5]);
  coins.fly({ ...flight, num: 3 });
  // Three of the five waiting coins are used again, which leaves 5 - 3 = 2, and a used one has to
  // be fully opaque once more.
  expect([parent.children.length, pool.length, parent.children[0]!.opacity]).toEqual([3, 2, 255]);
});
