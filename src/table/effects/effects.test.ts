/*
 * Runs PokerAnimLayer on a bare table whose only other children are the three layers of played
 * cards that `beside` looks up. The children of `layer.root` tell which effects are still alive,
 * since each node is destroyed with its last animation. The tests step through time in
 * milliseconds, so their waits have to fit the 0.5 seconds before a blow and the six jolts of 0.05
 * seconds after it.
 */
import { beforeEach, expect, test } from 'vitest';
import { Node } from '../../engine/node';
import { canvas } from '../../engine/scene';
import type { Slot } from '../seats/slots';
import { h } from '../testTable';
import { PokerAnimLayer } from './PokerAnimLayer';

let layer: PokerAnimLayer;
let table: Node;

beforeEach(async () => {
  canvas.destroyAllChildren();
  table = new Node('table');
  canvas.addChild(table);
  for (const [name, x] of Object.entries({
    disCardLayerLeft: -300,
    disCardLayerRight: 300,
    disCardLayerSelf: 0,
  })) {
    const cards = new Node(name);
    Object.assign(cards, { x, y: 40 });
    table.addChild(cards);
  }
  layer = new PokerAnimLayer(table);
  await h.advance(100);
});

const playing = () => layer.root.children.map((node) => node.name);
/**
 * `stopShaking` puts the table back at 0, 0, so any other place means that jolts are under way.
 */
const isShaken = () => table.x !== 0 || table.y !== 0;

test('a bomb shakes the table half a second after its start, and leaves nothing behind', async () => {
  layer.playBomb();
  await h.advance(450);
  expect([playing(), isShaken(), layer.root.zIndex]).toEqual([['fx_blast'], false, 55]);
  await h.advance(150);
  expect(isShaken()).toBe(true);
  // A second bomb in the middle of a shake first stops the running tween and sets the table
  // straight, then waits its own 0.5 seconds.
  layer.playBomb();
  expect(isShaken()).toBe(false);
  await h.advance(520);
  expect([playing(), isShaken()]).toEqual([['fx_blast'], true]);
  await h.advance(600);
  expect([playing(), isShaken(), layer.root.zIndex]).toEqual([[], false, 50]);
});

test('a rocket takes off by its cards and comes down in the middle', async () => {
  layer.playRocket('left');
  const [rocket] = layer.root.children;
  // Still at the start: the left layer is at -300, 40, and the offsets 20 and -30 give -280, 10.
  await h.advance(900);
  expect([rocket!.x, rocket!.y]).toEqual([-280, 10]);
  layer.playPlane('self');
  await h.advance(200);
  expect([rocket!.x, rocket!.y]).toEqual([0, 0]);
  // The rocket landed between 900 and 1100 ms, so its shake starts by 1600 ms and lasts beyond
  // 1700 ms; 1600 ms falls within it either way.
  await h.advance(500);
  expect([isShaken(), playing()]).toEqual([true, ['fx_blast', 'fx_plan']]);
  await h.advance(2000);
  expect([isShaken(), playing()]).toEqual([false, []]);
});

test.each<{ side: Slot; straight: [number, number]; pairs: [number, number]; plane: number }>([
  { side: 'left', straight: [-180, 10], pairs: [-170, 35], plane: 1 },
  { side: 'right', straight: [180, 10], pairs: [170, 35], plane: -1 },
  { side: 'self', straight: [0, 10], pairs: [0, 35], plane: 1 },
])('runs of the $side player show by his cards', ({ side, straight, pairs, plane }) => {
  layer.playShunZi(side);
  // Six cards give an offset of 55 + 15 * 5 = 130, so the left player's pairs stand at -300 + 130
  // = -170.
  layer.playLianDui(side, 6);
  layer.playPlane(side);
  const places = layer.root.children.map(({ x, y, scaleX }) => [x, y, scaleX]);
  expect(places).toEqual([
    [...straight, 1],
    [...pairs, 1],
    [0, 0, plane],
  ]);
});

test('an effect without its file, or without its animation, goes at once', async () => {
  layer.playLianDui('self', 6);
  layer.spawnExternalSpine('module_ddz', { json: 'lost', anim: 'any' }, { x: 0, y: 0 });
  layer.spawnExternalSpine('no_such_bundle', { json: 'lost', anim: 'any' }, { x: 0, y: 0 });
  // Nodes are added before their files load, so all three exist until the loads have settled.
  expect(playing()).toHaveLength(3);
  await h.advance(100);
  expect(playing()).toEqual([]);
});

test('clearing ends a shake and all effects', async () => {
  layer.playBomb();
  await h.advance(600);
  layer.clear();
  expect([isShaken(), playing()]).toEqual([false, []]);
  await h.advance(600);
  expect(isShaken()).toBe(false);
});
