/*
 * Runs the real uiManager in a headless engine and checks the order of what happens when views
 * open, close, fail and cover each other. Test views take their behaviour from the data of their
 * request; listeners, callbacks and hooks append to one `events` list, which `happened` returns
 * and empties. A test asks with `open`, lets the files arrive with `load`, then compares. The
 * manager, its loaded prefabs and its kept nodes live through all tests, so the setup before each
 * one brings back a lone "hallScene".
 */
import { beforeEach, describe, expect, test } from 'vitest';
import { registerTable } from '../assets/bundleTable';
import { msgCenter } from '../core/bus/MsgCenter';
import { UIStateType, UIViewType, YUX_COMMON_UI } from '../core/defs/UIEnum';
import { timer } from '../core/Timer';
import { endTap } from '../engine/doubleTap';
import { engine } from '../engine/engine';
import { headless } from '../engine/headless/headless';
import { loadSettings } from '../engine/loads';
import { comp, prefab } from '../engine/prefab';
import { headlessHost } from '../host/headless/host';
import { installHost } from '../host/host';
import { BaseScene } from './BaseScene';
import { BaseView } from './BaseView';
import { commonViews } from './commonViews';
import type { ScreenName } from './screens';
import type { OpenRequest, UIData } from './UIData';
import { uiManager } from './UIManagerEx';

/** Answers as its request's data says, and notes its hooks. */
class TestView extends BaseView<{
  covers?: boolean;
  coversScene?: boolean;
  stays?: boolean;
  layer?: number;
  closes?: boolean;
}> {
  override onEnable() {
    super.onEnable();
    if (this._data?.closes) this.hide();
  }
  override get closeOtherWindow() {
    return this._data?.covers ?? false;
  }
  override get hideLowerView() {
    return this._data?.coversScene ?? false;
  }
  override get closeByUser() {
    return this._data?.stays ?? false;
  }
  override get layerIndex() {
    return this._data?.layer ?? 1;
  }
  override _updateUIData(): void {
    events.push(`updated ${this.getName()}`);
  }
}
class TestScene extends BaseScene {}

const events: string[] = [];
const view = (name: string) => async () => ({ default: prefab(name, {}, [comp(TestView)]) });
const scene = (name: string) => async () => ({ default: prefab(name, {}, [comp(TestScene)]) });

installHost(headlessHost());
const h = await headless({ latency: 2 });
registerTable(
  {
    views: {
      'hallScene.prefab': scene('hallScene'),
      'tableScene.prefab': scene('tableScene'),
      'a.prefab': view('a'),
      'b.prefab': view('b'),
      'c.prefab': view('c'),
      'late.prefab': view('late'),
      'broken.prefab': view('broken'),
      'hung.prefab': view('hung'),
      'stuck.prefab': view('stuck'),
    },
  },
  { views: { sheets: [], pictures: {}, atlases: {}, fonts: {}, skeletons: {}, sounds: {}, texts: {} } },
);
// Without this `arrange` returns at once, and no covered view would turn inactive.
uiManager.isBackModel = true;
uiManager.isCheckSceneShow = true;
const short = ({ prefabName }: UIData) => prefabName.replace('.prefab', '');
msgCenter.on(UIStateType.Open, events, (record: UIData) => events.push(`open ${short(record)}`));
msgCenter.on(UIStateType.Close, events, (record: UIData) => events.push(`close ${short(record)}`));

/** These screens are known here only. */
const file = (name: string) => `${name}.prefab` as ScreenName;

/** Asks for a view; `finishCb` is noted. */
function open(name: string, request: Partial<OpenRequest> = {}) {
  const finishCb = (error?: unknown) => events.push(error ? `failed ${name}` : `finished ${name}`);
  // `request` is spread last, so a test can put its own `finishCb` in place of the noting one.
  return uiManager.showInRootAsync({ name: file(name), finishCb, ...request });
}
const load = () => h.advance(200);
const isActive = (name: string) => uiManager.getNodeByName(file(name))?.active;
const happened = () => events.splice(0);

beforeEach(async () => {
  // Takes shown and queued panels alike, also those that outlived their scene.
  uiManager.closeOtherWindow();
  uiManager.hideByName(file('tableScene'));
  if (!uiManager.hasInView(file('hallScene'))) open('hallScene');
  await load();
  happened();
});

describe('opening', () => {
  test('a view shows when it is loaded, then its callback runs; its node serves the next opening at once', async () => {
    open('a');
    expect(happened()).toEqual([]);
    await load();
    expect(happened()).toEqual(['open a', 'finished a']);
    const node = uiManager.getNodeByName(file('a'));
    uiManager.hideByName(file('a'));
    open('a');
    // The prefab is loaded by now, so queueing, loading and showing all happen inside `open`, with
    // no time passing.
    expect(happened()).toEqual(['close a', 'open a', 'finished a']);
    expect(uiManager.getNodeByName(file('a'))).toBe(node);
  });

  test('a shown view that is asked for again gets the new data', async () => {
    open('a');
    await load();
    happened();
    // An update answers no uid and doesn't call `finishCb`, hence no "finished a" below.
    expect(open('a', { data: { layer: 3 } })).toBeUndefined();
    expect(happened()).toEqual(['updated a.prefab']);
  });

  test('closed while it loads, a view is dropped; opened again before the end, it shows once', async () => {
    open('c');
    uiManager.hideByName(file('c'));
    open('b');
    uiManager.hideByName(file('b'));
    // "b" still waits behind "c", so this finds its queued record and replaces the request: one
    // record, so one showing.
    open('b');
    await load();
    expect(happened()).toEqual(['open b', 'finished b']);
  });

  test('a name without a prefab is refused, and the views behind it show', async () => {
    // With nothing ahead of it the name is looked up inside the call, so the error is thrown.
    // Below, "late" has the turn first, and the same error arrives through `finishCb`.
    expect(() => open('nowhere')).toThrow('getDepResList prefabName = nowhere.prefab');
    open('late');
    open('nowhere');
    open('a');
    await load();
    expect(happened()).toEqual(['open late', 'finished late', 'failed nowhere', 'open a', 'finished a']);
    expect(uiManager.isBusy()).toBe(false);
  });

  test('who fails to hear of a view keeps neither it nor the next one back', async () => {
    h.expectError(/lost the thread/);
    const fail = () => {
      throw new Error('lost the thread');
    };
    msgCenter.on(UIStateType.Open, fail, fail);
    open('late', { finishCb: fail });
    open('a');
    await load();
    msgCenter.offAll(fail);
    expect(happened()).toEqual(['open late', 'open a', 'finished a']);
  });

  test('a view that can not be loaded tells its caller after four tries, and the next one shows', async () => {
    h.fail('broken', 4);
    open('broken');
    open('a');
    await load();
    expect(happened()).toEqual(['failed broken', 'open a', 'finished a']);
  });
});

test('files that hang hold back no notice, and no other view once theirs is given up', async () => {
  open('a');
  await load();
  uiManager.hideByName(file('a'));
  // Makes "a" a notice; its prefab is loaded already and there is a scene, so it needn't wait in
  // the queue.
  commonViews.set(YUX_COMMON_UI.UI_Tips, file('a'));
  const { hold } = loadSettings;
  loadSettings.hold = () => new Promise(() => {});
  open('hung');
  await load();
  loadSettings.hold = hold;
  happened();

  open('a');
  expect(happened()).toEqual(['open a', 'finished a']);
  open('b');
  expect(happened()).toEqual([]);
  // Takes "b" and "hung" out of the queue, which frees the turn.
  uiManager.closeWaitListView();
  open('b');
  await load();
  expect(happened()).toEqual(['open b', 'finished b']);
  commonViews.clear();
});

test('who has tapped for a view whose files hang is soon told so', async () => {
  const { hold } = loadSettings;
  loadSettings.hold = () => new Promise(() => {});
  // Opened inside a tap, the record is marked as tapped, and a tapped panel is given up after
  // `loadSettings.limit` seconds; the 15,100 ms below have to outlast that.
  endTap({ x: 0, y: 0 }, engine.scene, () => open('stuck'));
  await h.advance(15_100);
  timer._update();
  loadSettings.hold = hold;
  expect(happened()).toEqual(['failed stuck']);
});

describe('scenes', () => {
  test('with a new scene the old one goes, and its panels with it, but for those that outlive it', async () => {
    open('a');
    open('b', { data: { stays: true } });
    await load();
    happened();
    open('tableScene');
    await load();
    // Children close before their parent, and the old scene before the new one shows. "b" is a
    // child of the old scene too, but `stays` spares it.
    expect(happened()).toEqual(['close a', 'close hallScene', 'open tableScene', 'finished tableScene']);
    expect(uiManager.hasInView(file('b'))).toBe(true);
    expect(uiManager.curSceneUIData()).toMatchObject({
      prefabName: 'tableScene.prefab',
      viewType: UIViewType.Scene,
    });
  });
});

describe('covering', () => {
  // Each pair reads: is "a" active, is "hallScene" active.
  test.each([
    ['a window over others hides them and leaves the scene', { covers: true }, [false, true]],
    ['a page hides the scene too', { coversScene: true }, [false, false]],
    ['a plain window hides nothing', {}, [true, true]],
  ])('%s', async (_, data, [belowIsActive, sceneIsActive]) => {
    open('a');
    open('b', { data });
    await load();
    expect([isActive('a'), isActive('hallScene')]).toEqual([belowIsActive, sceneIsActive]);
    uiManager.hideByName(file('b'));
    expect([isActive('a'), isActive('hallScene')]).toEqual([true, true]);
  });

  test('a view that comes back and closes itself covers nothing more', async () => {
    open('a');
    open('b', { data: { covers: true } });
    open('c', { data: { covers: true } });
    await load();
    const back = uiManager.getNodeByName(file('b'))!.requireComponent(TestView);
    back.setData({ closes: true });
    // With "c" gone, "b" is made active again, and its `onEnable` closes it while the manager is
    // still arranging. That close arranges the views anew and shows "a"; the outer round then has
    // to stop, lest it go on with an order that still counts "b" as covering.
    uiManager.hideByName(file('c'));
    expect([isActive('a'), uiManager.hasInView(file('b'))]).toEqual([true, false]);
  });

  test('a view that is asked for again stays in its layer', async () => {
    open('a', { data: { layer: 10 } });
    await load();
    // This request names no layer and would count as layer 1; the manager copies 10 from the shown
    // record. In layer 1 "a" would lie below "b" and be hidden.
    open('a', { data: { layer: 10 } });
    open('b', { data: { covers: true } });
    await load();
    expect(isActive('a')).toBe(true);
  });

  test('layers decide who covers whom, not the order of opening', async () => {
    // "b" opens later but in layer 1, so it is sorted below "a" in layer 10 and hidden by it.
    open('a', { data: { layer: 10, covers: true } });
    open('b');
    await load();
    expect([isActive('a'), isActive('b')]).toEqual([true, false]);
  });
});
