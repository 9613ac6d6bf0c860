/*
 * Small screens are built from inline prefab specs, hung on the canvas and handed to `faultsOf` or
 * `coveredTexts`, whose findings are compared with what the case expects. The helpers below make
 * specs only; nodes come into being in the test bodies, through `instantiate`. The canvas is
 * shared by the cases, so each test body empties it before it adds its own screen.
 */
import { expect, test } from 'vitest';
import { headless } from '../../src/engine/headless/headless';
import { instantiate } from '../../src/engine/instantiate';
import { label } from '../../src/engine/label';
import { type NodeFields, type NodeSpec, node, prefab } from '../../src/engine/prefab';
import { canvas } from '../../src/engine/scene';
import { Sprite, sprite } from '../../src/engine/sprite';
import { SpriteFrame } from '../../src/engine/spriteFrame';
import type { Overflow } from '../../src/engine/text/textLayout';
import { Texture } from '../../src/engine/texture';
import { button } from '../../src/engine/widgets/Button';
import { mask } from '../../src/engine/widgets/Mask';
import { scrollView } from '../../src/engine/widgets/ScrollView';
import { headlessHost } from '../../src/host/headless/host';
import { installHost } from '../../src/host/host';
import { coveredTexts, faultsOf } from '../screens/faultsOf';

installHost(headlessHost());
const h = await headless();
// The same 20:9 shape as the 1600 x 720 screens below, at 1.5 pixels to a unit: an inset of 132
// takes 88 units from either side.
h.resize(2400, 1080, { left: 132, right: 132, top: 0, bottom: 0 });

const text = (words: string, fontSize = 26, fields: NodeFields = {}, overflow: Overflow = 'none') =>
  node('text', fields, [label({ text: words, fontSize, overflow })]);
const plate = (children: NodeSpec[]) => node('plate', { width: 200, height: 60 }, [sprite()], children);
/**
 * Being 100 wide, two of them at 0 and 110 leave a gap of 10, while at 0 and 94 they overlap by 6.
 */
const press = (name: string, x: number, children: NodeSpec[] = []) =>
  node(name, { x, width: 100, height: 60 }, [button()], children);
/** It scrolls sideways. */
const list = (children: NodeSpec[], width: number) =>
  node(
    'list',
    { width: 1200, height: 60 },
    [scrollView({ horizontal: true })],
    [
      node(
        'view',
        { width: 1200, height: 60 },
        [mask()],
        [node('content', { width, height: 60 }, [], children)],
      ),
    ],
  );

// Null stands for no fault at all. In the lists, content 2400 wide reaches to 1200, so a button at
// 900 can be scrolled in; content 1600 wide ends at 800, which a button at 1000 lies beyond.
test.each<[string, NodeSpec[], RegExp | null]>([
  ['a caption on its plate', [plate([text('再来一局')])], null],
  ['two buttons side by side', [press('a', 0), press('b', 110)], null],
  [
    'a button on a card that is one',
    [press('card', 0, [node('add', { width: 30, height: 30 }, [button()])])],
    null,
  ],
  ['small letters', [text('再来一局', 18)], /has letters of 18/],
  ['letters that shrink', [text('再来一局', 26, { width: 60, height: 30 }, 'shrink')], /has letters of 15/],
  [
    'letters made small by their node',
    [node('half', { scale: 0.5 }, [], [text('再来一局')])],
    /has letters of 13/,
  ],
  ['a text that is cut', [text('再来一局', 26, { width: 60, height: 30 }, 'clamp')], /is cut$/],
  ['a text over the edge', [text('再来一局', 26, { x: 780 })], /cut off by the screen/],
  ['a text wider than its plate', [plate([text('再来一局再来一局')])], /wider than what it stands on/],
  ['a button under the notch', [press('a', -700)], /under the notch/],
  [
    'two buttons, one over the edge of the other',
    [press('a', 0), press('b', 94)],
    /a lies partly under .*b$/,
  ],
  ['a button outside the window', [press('a', 900)], /a can't be reached$/],
  ['a button that scrolling brings', [list([press('a', 900)], 2400)], null],
  ['a button behind the end of a list', [list([press('a', 1000)], 1600)], /a can't be reached$/],
])('%s', (_, children, fault) => {
  canvas.destroyAllChildren();
  const screen = instantiate(prefab('screen', { width: 1600, height: 720 }, [], children));
  const ground = screen.getChildByName('plate')?.getComponent(Sprite);
  // The spec's `sprite()` names no picture, so the plate gets a blank frame here.
  if (ground) ground.frame = new SpriteFrame(new Texture({ width: 8, height: 8, source: null }));
  canvas.addChild(screen);
  const faults = faultsOf(screen);
  // The whole list is compared, so a second fault beside the expected one fails the case too.
  expect(faults).toEqual(fault ? [expect.stringMatching(fault)] : []);
});

// Four letters of 26 reach from about -52 to 52. The badge spans 70 to 190, then 0 to 120, then
// -60 to 60; only the one that hides a part of the text counts.
test.each([
  ['beside the text', 130, 0],
  ['on its end', 60, 1],
  ['over all of it, as a stamp', 0, 0],
])('a badge %s', (_, x, faults) => {
  canvas.destroyAllChildren();
  const badge = node('badge', { x, width: 120, height: 60 }, [sprite()]);
  const screen = instantiate(prefab('screen', {}, [], [text('再来一局'), badge]));
  screen.child('badge', Sprite).frame = new SpriteFrame(new Texture({ width: 8, height: 8, source: null }));
  canvas.addChild(screen);
  expect(coveredTexts(screen)).toHaveLength(faults);
});
