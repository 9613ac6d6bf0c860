/*
 * Opens the message, toast and loading windows in a headless client and checks what they show,
 * which answers run and when they close. The setup runs once, in order: host, engine, table of
 * bundles, managers, then a scene for the windows to stand in. The tests share that client, so
 * each starts by closing windows and emptying the list of calls. Callbacks write their names into
 * that list, which tells afterwards which answers ran and in what order.
 */
import art from 'virtual:art';
import { beforeEach, expect, test } from 'vitest';
import { assetManager } from '../../assets/AssetManager';
import { registerTable } from '../../assets/bundleTable';
import { Inject } from '../../assets/Inject';
import { timer } from '../../core/Timer';
import { Component } from '../../engine/component';
import { headless } from '../../engine/headless/headless';
import { textOf } from '../../engine/headless/lookup';
import { comp, prefab } from '../../engine/prefab';
import { headlessHost } from '../../host/headless/host';
import { installHost } from '../../host/host';
import { BaseScene } from '../BaseScene';
import { uiSystem } from '../BaseUISystem';
import type { ScreenName } from '../screens';
import { UIHelper } from '../UIHelper';
import { uiManager } from '../UIManagerEx';
import { withPresentNames } from './gameNames';
import type { TipData } from './MessageWindow';
import { blankSkeletons } from './testArt';

class TestScene extends BaseScene {}
/**
 * Passes the scene's updates on to the shared timer, so that what is scheduled there runs as the
 * headless clock advances.
 */
class Ticker extends Component {
  override update() {
    timer._update();
  }
}

installHost(headlessHost());
const h = await headless();
registerTable(
  {
    module_login_common: {
      'connectFailWindow.prefab': () => import('./connectFailWindow.prefab'),
      'gameTipWindow.prefab': () => import('./gameTipWindow.prefab'),
      'loadingWindow.prefab': () => import('./loadingWindow.prefab'),
      'loginTipWindow.prefab': () => import('./loginTipWindow.prefab'),
      'tipScrollWindow.prefab': () => import('./tipScrollWindow.prefab'),
      'tipWindow.prefab': () => import('./tipWindow.prefab'),
      'toastView.prefab': () => import('./toastView.prefab'),
    },
    skeletons: {},
    test: {
      'testScene.prefab': async () => ({
        default: prefab('testScene', {}, [comp(TestScene), comp(Ticker)]),
      }),
    },
  },
  { ...art, skeletons: blankSkeletons('login_common_loading.json') },
);
assetManager.init();
Inject.init();
uiSystem.init();
uiManager.isBackModel = true;
uiManager.showInRootAsync({ name: 'testScene.prefab' as never });
await h.until(() => h.find('testScene'));

/**
 * Assigned anew before each test. The callbacks look the variable up when they run, so those in
 * `both`, made just once, still write into the present list.
 */
let calls: string[];
const note = (call: string) => () => void calls.push(call);
const both = { okBtnCallback: note('ok'), closeBtnCallback: note('close') };

/**
 * Opening may have to import the window first, hence the wait. If the window is already open, its
 * node is found whether this message is on show or still waiting behind another.
 */
async function show(window: string, data: object = {}): Promise<void> {
  uiManager.showInRootAsync({ name: `${window}.prefab` as ScreenName, data });
  await h.until(() => h.find(window));
}

beforeEach(() => {
  uiManager.closeOtherWindow();
  calls = [];
});

// The last column has the visible buttons with their x. Two callbacks put Cancel at -155 and OK at
// 155, a single one leaves its button in the middle at 0. With no callback tipWindow still has OK,
// while connectFailWindow has no button.
test.each<[string, Partial<TipData>, string]>([
  ['tipWindow', both, 'cancelBtn -155, okBtn 155, closeBtn'],
  ['tipWindow', { okBtnCallback: note('ok') }, 'okBtn 0'],
  ['tipWindow', { closeBtnCallback: note('close') }, 'cancelBtn 0, closeBtn'],
  ['tipWindow', {}, 'okBtn 0'],
  ['tipWindow', { ...both, hideAllBtn: true }, 'okBtn 0, closeBtn'],
  ['gameTipWindow', { isIgnoreOkBtn: true }, 'okBtn 0'],
  ['loginTipWindow', { isIgnoreOkBtn: true }, ''],
  ['connectFailWindow', both, 'cancelBtn -210, okBtn 210, closeBtn'],
  ['connectFailWindow', {}, ''],
])('%s with %o has the buttons: %s', async (window, data, buttons) => {
  await show(window, { tips: '好', ...data });
  const shown = h.get(window).children.filter(({ name, active }) => name.endsWith('Btn') && active);
  expect(shown.map(({ name, x }) => (name === 'closeBtn' ? name : `${name} ${x}`)).join(', ')).toBe(buttons);
});

// Cancel and the cross share one callback. The window has to be gone as soon as the tap returns,
// as nothing is awaited before the check.
test.each([
  ['okBtn', 'ok'],
  ['cancelBtn', 'close'],
  ['closeBtn', 'close'],
])('%s answers with %s', async (button, answer) => {
  await show('tipWindow', { tips: '好', ...both });
  h.tap(button);
  expect([h.find('tipWindow'), calls]).toEqual([null, [answer]]);
});

test('a message waits until the one before it is answered, and each gets its own answer', async () => {
  await show('tipWindow', { tips: '一', okBtnCallback: note('一') });
  const ask = (tips: string, okBtnCallback: () => void) =>
    uiSystem.openUI('tipWindow.prefab', { data: { tips, okBtnCallback } });
  // Announced before the tap that causes it: the answer to 二 throws, and the messages after it
  // must still come up.
  h.expectError(/broken answer/);
  ask('二', () => {
    throw new Error('broken answer');
  });
  // The same text as the message on show, so it isn't queued behind 二 but replaces the answer: the
  // next tap notes "一 again" and not "一".
  ask('一', note('一 again'));
  expect(h.text('tipWindow/tipsLabel')).toBe('一');
  h.tap('okBtn');
  expect([h.text('tipWindow/tipsLabel'), calls]).toEqual(['二', ['一 again']]);
  // This answer asks 三 again while it runs. The new one must count as a message of its own, not as
  // a repeat of the one just answered.
  ask('三', () => ask('三', note('from the answer')));
  // This tap answers 二, which throws; the next answers the first 三, whose callback brings up the
  // second.
  h.tap('okBtn');
  h.tap('okBtn');
  expect(h.text('tipWindow/tipsLabel')).toBe('三');
  h.tap('okBtn');
  expect([h.find('tipWindow'), calls]).toEqual([null, ['一 again', 'from the answer']]);
});

test('closed from outside, a window forgets what waits; an answer may close it and open it anew', async () => {
  await show('tipWindow', { tips: '一', ...both });
  await show('tipWindow', { tips: '二', ...both });
  // 二 is still waiting behind 一 here and has to go with the window. Neither was answered, so the
  // list of calls stays empty.
  uiManager.hideByName('tipWindow.prefab');
  // Runs inside the tap that answers 三. Whatever the window still does after an answer must not
  // close the newly opened 四.
  const reopen = () => {
    uiManager.hideByName('tipWindow.prefab');
    uiSystem.openUI('tipWindow.prefab', { data: { tips: '四', ...both } });
  };
  await show('tipWindow', { tips: '三', okBtnCallback: reopen });
  h.tap('okBtn');
  expect([h.text('tipWindow/tipsLabel'), calls]).toEqual(['四', []]);
});

test('the count-down ends in Cancel, and stops with the window', async () => {
  await show('tipWindow', { tips: '解散？', ...both, isshowtime: true, time: 5 });
  expect(h.text('label_time')).toBe('(5)');
  // After 4.5 s four whole seconds have passed, and 5 - 4 leaves 1. The further second goes past
  // the end at 5 s.
  await h.advance(4500);
  expect([h.text('label_time'), calls]).toEqual(['(1)', []]);
  await h.advance(1000);
  expect([h.find('tipWindow'), calls]).toEqual([null, ['close']]);
  await show('tipWindow', { tips: '解散？', ...both, isshowtime: true, time: 2 });
  uiManager.hideByName('tipWindow.prefab');
  // Longer than the count-down of 2 s: had it outlived its window, there would be a second "close"
  // in the list.
  await h.advance(3000);
  expect(calls).toEqual(['close']);
});

test('the notice of a lost connection is gone before its answer runs', async () => {
  // Asked within the callback, as after the tap the window would be gone in either order.
  const isShown = () => calls.push(String(uiManager.hasInView('connectFailWindow.prefab')));
  await show('connectFailWindow', { tips: '请检查手机网络', okBtnCallback: isShown });
  h.tap('okBtn');
  expect(calls).toEqual(['false']);
});

test('a long message scrolls from its beginning', async () => {
  // Forty lines of 40 come to about 1600, far more than the 320 in view. The heading drops the
  // colon at the end of the title.
  await show('tipScrollWindow', { tips: '一行\n'.repeat(40), title: '明楼：' });
  expect(h.text('heading/title')).toBe('明楼');
  const top = h.get('content').y;
  await h.drag([
    { x: 640, y: 300 },
    { x: 640, y: 400 },
  ]);
  expect(h.get('content').y).toBeGreaterThan(top + 80);
  // This one waits until OK answers the long message. It must then start at the top, though the
  // content was left scrolled.
  await show('tipScrollWindow', { tips: '短' });
  h.tap('okBtn');
  expect([h.text('content/tipsLabel'), h.get('content').y]).toEqual(['短', top]);
});

test('a toast lets touches through, and the next one takes its place with its full time', async () => {
  await show('toastView', { tips: '短' });
  expect(h.get('toastView/bg').width).toBe(280);
  await h.advance(2300);
  expect(h.get('toastView').opacity).toBeLessThan(200);
  // The first toast is already fading. The second has to start at full opacity and outlast the
  // time of the first: it's still there after 2300 and gone 300 later. Ten characters of 28 make
  // 280, and the plate is 40 wider.
  await show('toastView', { tips: '一二三四五六七八九十', y: -300 });
  expect([h.get('toastView/bg').width, h.get('toastView').y, h.get('toastView').opacity]).toEqual([
    320, -300, 255,
  ]);
  uiManager.showInRootAsync({ name: 'testScene.prefab' as never, isMulty: true });
  await h.advance(2300);
  expect(h.find('toastView')).not.toBeNull(); // it doesn't go with the former scene
  await h.advance(300);
  expect(h.find('toastView')).toBeNull();
  // Around x 100 from a middle of 640, a plate of 1200 would span 140 to 1340. It's shifted to
  // start at 80 and so ends at 1280.
  await show('toastView', { tips: '很长的提示'.repeat(20), x: 100 });
  expect(h.get('toastView/bg').worldBox()).toMatchObject({ x: 80, width: 1200 });
  // Lets the long toast run out, so that a toast found below could come from the empty text alone.
  await h.advance(3000);
  uiSystem.openUI('toastView.prefab', { data: { tips: '' } });
  expect(h.find('toastView')).toBeNull();
});

test('the loading window closes by itself, after the time of its present showing', async () => {
  // Loaded ahead, so that the text can be read right after the window is asked for.
  assetManager.load('loadingWindow.prefab', 'prefab');
  await h.advance(100);
  UIHelper.showLoading({ type: 2, delayTime: 2000 });
  UIHelper.showLoading({ type: 1, delayTime: 1 });
  expect(h.text('txtLab')).toBe('组桌中，请稍候...');
  await h.advance(1000);
  UIHelper.hideLoading();
  // Without a time of its own the window stays about six seconds: it's there after 5900 and gone
  // 200 later. A time left over from the former showing must not close it sooner.
  UIHelper.showLoading();
  await h.advance(5900);
  expect(h.text('txtLab')).toBe('游戏恢复中，请稍候...');
  await h.advance(200);
  expect(h.find('loadingWindow')).toBeNull();
});

// Just the first name in a text changes, a present name isn't extended again, and a longer old
// name is replaced whole, with nothing of it left around the new one.
test.each([
  ['进入四川麻将房间', '进入血战川麻房间'],
  ['四川麻将和四川麻将', '血战川麻和四川麻将'],
  ['川麻，川麻', '血战川麻，川麻'],
  ['来玩川麻', '来玩血战川麻'],
  ['血战川麻', '血战川麻'],
  ['成都血战麻将', '血战川麻'],
  ['成都血战', '血战川麻'],
  ['血战麻将', '血战川麻'],
  ['血流换三张', '血流成河'],
  ['捉鸡麻将', '贵阳捉鸡'],
])('%s reads %s', (text, shown) => {
  expect(withPresentNames(text)).toBe(shown);
});

test('a message that has waited for another looks as it does alone', async () => {
  const parts = [
    'okBtn',
    'cancelBtn',
    'closeBtn',
    'heading',
    'tishiTitle',
    'tipsLabel',
    'cancelBtn/label_time',
  ];
  const look = () =>
    parts.map((part) => {
      const node = h.find(`tipWindow/${part}`);
      return node && [part, node.x, textOf(node)];
    });
  const messages: TipData[] = [
    { tips: 'asks', ...both },
    { tips: 'tells', okBtnCallback: note('ok') },
    { tips: 'is titled', title: 'rules', ...both },
    { tips: 'counts down', isshowtime: true, time: 9, ...both },
  ];
  for (const message of messages) {
    await show('tipWindow', message);
    const alone = look();
    uiManager.hideByName('tipWindow.prefab');
    // Each of the four messages follows each of the other three, 12 pairs in all. The tap answers
    // the other and brings up the waiting one; a title, button or count-down left behind by the
    // other would show as a difference.
    for (const other of messages.filter((each) => each !== message)) {
      await show('tipWindow', other);
      await show('tipWindow', message);
      h.tap('okBtn');
      expect(look(), `after one that ${other.tips}`).toEqual(alone);
      uiManager.hideByName('tipWindow.prefab');
    }
  }
});
