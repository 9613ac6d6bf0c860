/*
 * Runs field binding, the opening and closing of pages, and the adapting components on a headless
 * engine. Small prefabs are hung on a shared canvas; the tests then step the clock, tap nodes or
 * resize the window through `h`, and compare what nodes and components hold with fixed values.
 * Window and canvas outlive a test, so both are reset before the next one.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { msgCenter } from '../core/bus/MsgCenter';
import { timer } from '../core/Timer';
import { Component } from '../engine/component';
import { headless } from '../engine/headless/headless';
import { instantiate } from '../engine/instantiate';
import { Label, label } from '../engine/label';
import type { Node } from '../engine/node';
import { comp, node, prefab } from '../engine/prefab';
import { canvas } from '../engine/scene';
import { view } from '../engine/view';
import { button } from '../engine/widgets/Button';
import { align, Widget } from '../engine/widgets/Widget';
import { headlessHost } from '../host/headless/host';
import { installHost } from '../host/host';
import { FakeWeChat } from '../host/native/fakes/weChat';
import { AdaptArea } from './adapt/AdaptArea';
import { AdaptAutoArea } from './adapt/AdaptAutoArea';
import { AdaptBgComp } from './adapt/AdaptBgComp';
import { AdaptDirection } from './adapt/AdaptDirection';
import { BesideMenuButton } from './adapt/BesideMenuButton';
import { BaseViewEx } from './BaseViewEx';
import { bindPath, unbound, useBind } from './bindPath';
import { UIHelper } from './UIHelper';
import { uiManager } from './UIManagerEx';

installHost(headlessHost());
const h = await headless();

function show(made: ReturnType<typeof prefab>): Node {
  const root = instantiate(made);
  canvas.addChild(root);
  return root;
}

beforeEach(() => {
  h.resize(1280, 720);
  canvas.destroyAllChildren();
});

/**
 * `seen` is filled inside `onLoad`, so it holds the nodes only if binding ran before. No child is
 * called `face2`, so that field stays null.
 */
@useBind
class Card extends Component {
  @bindPath() face: Node | null = null;
  @bindPath(Label, 'face/name') title: Label | null = null;
  @bindPath(Label) face2: Label | null = null;
  seen: unknown[] = [];
  override onLoad() {
    this.seen = [this.face?.name, this.title?.text, this.face2];
  }
}
/**
 * Needs no `useBind` of its own, because the inherited `onLoad` already binds. Rows of the base
 * come first and the last row for a field wins, so `title` is looked up at "name" and gives 外
 * instead of 内.
 */
class OtherCard extends Card {
  @bindPath(Label, 'name') override title: Label | null = null;
}

test('fields find their nodes before the class loads; a subclass may look elsewhere', () => {
  const parts = [
    node('face', {}, [], [node('name', {}, [label({ text: '内' })])]),
    node('name', {}, [label({ text: '外' })]),
  ];
  const seen = [Card, OtherCard].map(
    (type) => show(prefab('card', {}, [comp(type)], parts)).requireComponent(Card).seen,
  );
  expect(seen).toEqual([
    ['face', '内', null],
    ['face', '外', null],
  ]);
});

test('a field that finds nothing is named, with the place where it looks', () => {
  class Slip extends Component {
    @bindPath(Label, 'face/nmae') title!: Label;
    @bindPath() closeBtn: Node | null = null;
  }
  // Without `useBind` the fields keep their first values and `unbound` is asked directly. `title`
  // starts undefined and is reported; `closeBtn` starts null, which allows it to be absent.
  const slip = instantiate(prefab('slip', {}, [comp(Slip)])).requireComponent(Slip);
  expect(unbound(slip)).toEqual(['Slip.title: there is no Label at "face/nmae"']);
});

class Page extends BaseViewEx {
  opened = 0;
  closed = 0;
  override onOpenOver() {
    this.opened++;
  }
  /**
   * Takes the node off the canvas without destroying it, so the same page can be added again. The
   * base's `hide` isn't called: whatever has to end with the page must follow from the removal
   * alone.
   */
  override hide() {
    this.closed++;
    this.node.removeFromParent();
  }
}

test('a page pops up to its own size, also after it was closed half-way', async () => {
  const size = { width: 100, height: 100 };
  const close = node('close', size, [button()]);
  const root = show(
    prefab(
      'page',
      size,
      [comp(Page)],
      [node('bgmask'), node('content', { ...size, scale: 0.8 }, [], [close])],
    ),
  );
  const page = root.requireComponent(Page);
  const content = root.getChildByName('content')!;
  expect(content.scale).toBeCloseTo(0.5);
  await h.advance(100);
  h.tap('close');
  // Closing at 100 ms puts the designed 0.8 back at once, though the opening had begun at 0.5. The
  // second opening has to end at that same scale.
  expect([page.closed, content.scale]).toEqual([1, 0.8]);
  await h.advance(500);
  expect(page.opened).toBe(0);
  canvas.addChild(root);
  await h.advance(400);
  expect([page.opened, content.scale, content.opacity]).toEqual([1, 0.8, 255]);
});

class WaitingPage extends Page {
  heard = 0;
  override addEvent() {
    super.addEvent();
    msgCenter.on('news', this, () => this.heard++);
  }
  wait() {
    this._showTimerLoading();
  }
}
class Ticker extends Component {
  override update() {
    timer._update();
  }
}

test('a page waits for ten seconds at most, and closed it neither waits nor hears anything', async () => {
  let isLoading = false;
  const load = (isOn: boolean) => () => {
    isLoading = isOn;
  };
  vi.spyOn(UIHelper, 'showLoading').mockImplementation(load(true));
  vi.spyOn(UIHelper, 'hideLoading').mockImplementation(load(false));
  vi.spyOn(uiManager, 'hasInView').mockReturnValue(false);
  canvas.addChild(instantiate(prefab('clock', {}, [comp(Ticker)])));
  const page = show(prefab('page', {}, [comp(WaitingPage)], [node('content')])).requireComponent(WaitingPage);
  page.wait();
  await h.advance(9000);
  // Sampled at 9 s and 10.5 s, on either side of the limit, then once more after a second wait is
  // cut short by hiding.
  const states = [isLoading];
  await h.advance(1500);
  states.push(isLoading);
  page.wait();
  page.hide();
  states.push(isLoading);
  msgCenter.notify('news');
  expect([states, page.heard]).toEqual([[true, false, false], 0]);
  vi.restoreAllMocks();
});

test('a touch beside a page that is only opening does not close it', async () => {
  const size = { width: 100, height: 100 };
  const page = show(
    prefab('page', size, [comp(Page)], [node('bgclose', size, [button()]), node('content')]),
  ).requireComponent(Page);
  await h.advance(300);
  h.tap('bgclose');
  expect(page.closed).toBe(0);
  await h.advance(250);
  h.tap('bgclose');
  expect(page.closed).toBe(1);
});

// The view is 720 high for 2400 x 1080, so it is 1600 wide and the notch of 132 becomes 88. That
// exceeds the 80 given for extra width: the margin is 10 + 88 = 98. The low node moves out by 320
// / 4 = 80 to -180. At 2048 x 1536 the view is 1280 x 960, a ratio below 1.8, so that node moves
// inwards by 100 to 0.
test.each([
  // width, height, notch, margin, x of a low node on the left, scale of the background
  [1280, 720, 0, 10, 0, 1],
  [2340, 1080, 0, 90, -170, 1.21875],
  [2400, 1080, 132, 98, -180, 1.25],
  [2048, 1536, 0, 10, 0, 4 / 3],
])('on a screen of %i x %i with a notch of %i', (width, height, notch, margin, x, scale) => {
  h.resize(width, height, { left: notch, right: 0, top: 0, bottom: 0 });
  const root = show(
    prefab(
      'screen',
      { width: 1280, height: 720 },
      [],
      [
        node('back', {}, [align({ left: 10 }), comp(AdaptArea, { area: AdaptDirection.LEFT })]),
        node('low', { x: -100, y: -50 }, [comp(AdaptAutoArea, { area: AdaptDirection.LEFT })]),
        node('bg', { width: 1280, height: 720 }, [comp(AdaptBgComp)]),
      ],
    ),
  );
  const [back, low, bg] = root.children;
  expect([back!.requireComponent(Widget).left, low!.x, bg!.scale]).toEqual([margin, x, scale]);
  // A new shift replaces the old one instead of adding to it: after 2340 x 1080 the low node goes
  // from -70 to +100, from x -170 to 0.
  h.resize(1280, 720);
  expect([back!.requireComponent(Widget).left, low!.x, bg!.scale]).toEqual([10, 0, 1]);
});

test("what lies in a mini game's upper right corner ends before the platform's button, in every window", async () => {
  installHost(headlessHost({ miniGame: new FakeWeChat() }));
  const size = { width: 84, height: 60 };
  const root = show(
    prefab(
      'screen',
      { width: 1280, height: 720 },
      [align({ left: 0, right: 0, top: 0, bottom: 0 })],
      [
        node('aligned', size, [align({ right: 20, top: 4 }), comp(BesideMenuButton)]),
        node('free', { ...size, x: 560, y: 300 }, [comp(BesideMenuButton)]),
        node('low', { ...size, x: 560, y: 200 }, [comp(BesideMenuButton)]),
      ],
    ),
  );
  await h.advance(50);
  // Distance from a node's right edge, x plus half of 84, to the button's left edge at 570/667 of
  // the width, both measured from the middle. Negative means the node reaches past that edge.
  const gaps = () =>
    root.children.map(({ x }) => Math.round((view.width * 570) / 667 - view.width / 2 - x - 42));
  // `low` ends at 640 + 560 + 42 = 1242 and the button begins near 1094, hence -148. It may stay
  // there because its top is below the button; `free`, with the same x but higher up, is moved.
  expect(gaps()).toEqual([0, 0, -148]);
  h.resize(2340, 1080);
  expect(gaps()).toEqual([0, 0, -49]);
  h.resize(1280, 720);
  expect(gaps()).toEqual([0, 0, -148]);
});
