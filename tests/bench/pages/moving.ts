// A thousand moving sprites and two hundred labels, through the engine and with PixiJS alone, moved by the same tweens.
import {
  CanvasRenderer,
  Container,
  Sprite as PixiSprite,
  Texture as PixiTexture,
  Text,
  updateRenderGroupTransforms,
} from 'pixi.js';
import { engine } from '../../../src/engine/engine';
import { frames } from '../../../src/engine/frame/frames';
import { Label } from '../../../src/engine/label';
import { Node } from '../../../src/engine/node';
import { createRenderer } from '../../../src/engine/render';
import { canvas as stage } from '../../../src/engine/scene';
import { Sprite } from '../../../src/engine/sprite';
import { SpriteFrame } from '../../../src/engine/spriteFrame';
import { Texture } from '../../../src/engine/texture';
import { runTweens, stopTweens, tween } from '../../../src/engine/tween';
import { browserHost } from '../../../src/host/browser/host';
import { browserPorts } from '../../../src/host/browser/ports';
import { installHost } from '../../../src/host/host';

const SPRITES = 1000;
const LABELS = 200;
/** The page's clock is coarse: frames are timed by the block. */
const BLOCK = 50;

/** Milliseconds of one frame, the median of the blocks after a warm-up. */
function measure(frame: () => void): number {
  const times: number[] = [];
  for (let block = 0; block < 12; block++) {
    const start = performance.now();
    for (let i = 0; i < BLOCK; i++) frame();
    times.push((performance.now() - start) / BLOCK);
  }
  // Of 12 blocks the first three are warm-up and are dropped; index 4 is the middle of the nine
  // that are left.
  return times.slice(3).sort((a, b) => a - b)[4]!;
}

// The drawing itself is the same for both: only the work up to the finished transforms counts.
CanvasRenderer.prototype.render = ((root: Container) => {
  // The group must exist before its transforms can be updated, since root.renderGroup is read on
  // the next line.
  root.enableRenderGroup();
  updateRenderGroupTransforms(root.renderGroup, true);
}) as never;

const canvas = document.getElementById('stage') as HTMLCanvasElement;
const draw = await createRenderer({ canvas, preference: 'canvas' });
installHost(browserHost);
const ports = browserPorts(canvas, draw);
// Stands after the spread so that it replaces the onFrame of the browser's ports: the frames
// measured here come from the calls of engine.frame below.
engine.boot({ ...ports, onFrame: () => {} });

const picture = document.createElement('canvas');
picture.width = picture.height = 32;
const frame = new SpriteFrame(new Texture({ width: 32, height: 32, source: picture }));
const moving: Node[] = [];
// Indexes 0 to 999 become sprites and 1000 to 1199 labels, the same split as on the PixiJS side
// further down.
for (let i = 0; i < SPRITES + LABELS; i++) {
  const node = new Node(`n${i}`);
  stage.addChild(node);
  if (i < SPRITES) node.addComponent(Sprite).frame = frame;
  else Object.assign(node.addComponent(Label), { text: `${i}`, fontSize: 20 });
  moving.push(node);
}
const dt = 1 / 60;
// One frame outside the measurement, so that the first work on the new nodes isn't counted.
engine.frame(dt);
// The 600 measured frames add up to 600 / 60 = 10 of tween time, far short of 1000, so the nodes
// are still moving in the last block.
for (const node of moving) tween(node).by(1000, { x: 500, y: 300, angle: 90 }).start();
const ours = measure(() => engine.frame(dt));
// The tweens must end before the still scene is measured, and also before runTweens is called for
// the PixiJS objects, as it takes no list of targets. The single frame after this takes in what is
// left of the movement.
for (const node of moving) stopTweens(node);
engine.frame(dt);
const still = measure(() => engine.frame(dt));

const root = new Container();
const plain = Array.from({ length: SPRITES + LABELS }, (_, i) => {
  const object =
    i < SPRITES
      ? new PixiSprite(PixiTexture.from(picture))
      : new Text({ text: `${i}`, style: { fontSize: 20 } });
  return root.addChild(object);
});
root.enableRenderGroup();
for (const object of plain) tween<Container>(object).by(1000, { x: 500, y: 300, angle: 90 }).start();
/**
 * No engine.frame runs here, so the frame count and the tweens are advanced by hand before the
 * transforms are brought up to date.
 */
const theirs = measure(() => {
  frames.count++;
  runTweens(dt);
  updateRenderGroupTransforms(root.renderGroup, true);
});
// Set last: whoever waits for window.result finds all three numbers in it.
Object.assign(window, { result: { ours, still, theirs } });
