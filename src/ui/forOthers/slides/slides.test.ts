/*
 * Plays a scene with a sliding background, and the full-screen view that opens over it, on a
 * headless engine with prefabs built here. Messages on the bus start the slides, and in one test a
 * tap on a button does; the tests then let time pass and look at where nodes stand and which can
 * be found. One scene, shown once at the start, serves all tests, so each relies on it having come
 * home first.
 */
import { beforeEach, expect, test } from 'vitest';
import { assetManager } from '../../../assets/AssetManager';
import { registerTable } from '../../../assets/bundleTable';
import { msgCenter } from '../../../core/bus/MsgCenter';
import { HallSceneMoveDirType, UIEventIds } from '../../../core/defs/UIEventTypes';
import { timer } from '../../../core/Timer';
import { headless } from '../../../engine/headless/headless';
import { comp, node, prefab } from '../../../engine/prefab';
import { component } from '../../../engine/registry';
import { button } from '../../../engine/widgets/Button';
import { headlessHost } from '../../../host/headless/host';
import { installHost } from '../../../host/host';
import { uiManager } from '../../UIManagerEx';
import { BaseSceneScrollTween } from './BaseSceneScrollTween';
import { FullViewSwitchView } from './FullViewSwitchView';
import { HallSceneBgMoveCom } from './HallSceneBgMoveCom';

@component('SlidingScene')
class SlidingScene extends BaseSceneScrollTween {
  override update(): void {
    // No test calls the timer itself; the frames of this scene drive it.
    timer._update();
  }
}

@component('WideView')
class WideView extends FullViewSwitchView {}

installHost(headlessHost());
const h = await headless();
assetManager.init();
/**
 * `node_bottom` lies a level deeper and `spineEffect` is left out, so the background has to search
 * below its children and pass over a missing layer.
 */
const layers = [node('node_top'), node('node_mid'), node('far', {}, [], [node('node_bottom')])];
const slidingScene = prefab(
  'slidingScene',
  {},
  [comp(SlidingScene)],
  [
    node('bg', {}, [comp(HallSceneBgMoveCom)], layers),
    node('node_match'),
    node('close', { width: 50, height: 50, active: false }, [button()]),
  ],
);
/**
 * `left` slides in from -300 - 200 = -500, the 200 being the width of its inner `left`, and
 * `mainBox` ends at its own x, 100.
 */
const wideView = prefab(
  'wideView',
  {},
  [comp(WideView)],
  [
    node(
      'content',
      {},
      [],
      [node('left', { x: -300 }, [], [node('left', { width: 200 })]), node('mainBox', { x: 100 })],
    ),
  ],
);
registerTable(
  {
    sliding: {
      'slidingScene.prefab': async () => ({ default: slidingScene }),
      'wideView.prefab': async () => ({ default: wideView }),
      'lostView.prefab': () => Promise.reject(new Error('no such file')),
    },
  },
  {},
);

const places = () => ['node_top', 'node_mid', 'node_bottom'].map((name) => Math.round(h.get(name).x));
const go = (dir: HallSceneMoveDirType, name = 'wideView.prefab') =>
  msgCenter.notify(UIEventIds.MAIN_HALL_SCENE_START_MOVE_OPEN, { dir, inputParam: { name } });
const comeBack = () => msgCenter.notify(UIEventIds.MAIN_HALL_SCENE_START_MOVE_CLOSE);

uiManager.showInRootAsync({ name: 'slidingScene.prefab' as never });
await h.until(() => h.find('slidingScene'));
// 500 ms outlast the 0.3 s slide home, whatever the test before left open.
beforeEach(async () => {
  comeBack();
  await h.advance(500);
});

test.each([
  [HallSceneMoveDirType.eHSMDT_LEFT, 1],
  [HallSceneMoveDirType.eHSMDT_RIGHT, -1],
])('the scene slides away (%i) while the view opens, and home again', async (dir, sign) => {
  go(dir);
  // 60 ms lie before the background's call at 0.1 s, so the view is not there yet, though
  // `node_match` is already gone. The 440 ms that follow cover the rest of the slide and the
  // view's own 0.1 s.
  await h.advance(60);
  expect([h.find('wideView'), h.find('node_match')]).toEqual([null, null]);
  await h.advance(440);
  expect([places(), h.get('mainBox').x, h.find('close')]).toEqual([
    [100, 200, 380].map((x) => x * sign),
    100,
    null,
  ]);
  comeBack();
  await h.advance(400);
  expect([places(), h.find('wideView')]).toEqual([[0, 0, 0], null]);
  h.get('node_match');
});

test('called back before the view opens, the scene comes home without it', async () => {
  go(HallSceneMoveDirType.eHSMDT_LEFT);
  // Still short of 0.1 s: `OnStartMove` drops the waiting call when it turns the layers back.
  await h.advance(50);
  comeBack();
  await h.advance(500);
  expect([places(), h.find('wideView')]).toEqual([[0, 0, 0], null]);
  h.get('node_match');
});

test('when the view fails to open, a button leads home', async () => {
  go(HallSceneMoveDirType.eHSMDT_LEFT, 'lostView.prefab');
  // The button starts inactive, and its coming marks the moment at which the failed load has been
  // noticed.
  await h.until(() => h.find('close'));
  h.tap('close');
  await h.advance(500);
  expect([places(), h.find('close')]).toEqual([[0, 0, 0], null]);
});
