import { difference, isEqual, isPlainObject, mapValues, pick, uniq } from 'es-toolkit';
import { afterEach, expect, test } from 'vitest';
import '../screens/pictureNames';
import type { Account } from '../../server/accounts/Account';
import { Status } from '../../server/lobby/activities/Activity';
import { message } from '../../server/wire/messages';
import { Code, errorReply, Refusal } from '../../server/wire/Refusal';
import { assetManager } from '../../src/assets/AssetManager';
import { audioMgr } from '../../src/core/AudioManager';
import { sdkMgr } from '../../src/core/channel/SDKManager';
import { timer } from '../../src/core/Timer';
import { textOf } from '../../src/engine/headless/lookup';
import type { Node } from '../../src/engine/node';
import { canvas } from '../../src/engine/scene';
import { Toggle } from '../../src/engine/widgets/Toggle';
import { activityDataService } from '../../src/hall/activities/ActivityDataService';
import { newUserGuideMgr } from '../../src/hall/guide/newUserGuideMgr';
import { networkMgr } from '../../src/net/connection/NetworkManager';
import { userMatch } from '../../src/net/records/UserMatch';
import { matchSystem } from '../../src/net/systems/MatchSystem';
import { MahjongSoundDef } from '../../src/sound/MahjongSoundDef';
import type { ScreenName } from '../../src/ui/screens';
import { uiManager } from '../../src/ui/UIManagerEx';
import { newIn } from '../screens/census';
import { contentOf } from '../screens/contentOf';
import { close, faultsIn, isInLobby, isOpen, open, viewOf } from '../screens/open';
import { type Face, type Life, type Opening, screens } from '../screens/screens';
import { openClient } from './client';
import { isOtherTab } from './drawn';
import { offers } from './offers';
import { namesOfSounds } from './onSound';
import { touchable } from './touchable';

/** Cards and chances, which `npm run hands` watches, what is gone before anybody reads it, and developers' tools. */
const OTHERS = /Scene|jipaiqi|toast|[lL]oading|block|connectWait|xuezhan|DebugView|devCashier/;
/** Of a list's items, which are alike, the first ones; of doors, which each lead elsewhere, all. */
const ALIKE = 2;

/** In milliseconds. */
const REST = 1200;
const LOST_TOUCH = 400;

const done: string[] = [];
const { h, server, host, scene } = await openClient();
afterEach(() => void h.ports.logged.splice(0)); // varied items have no pictures
await scene('hallScene', 30_000);

// It would come in between.
timer.clear(activityDataService, activityDataService.lookAgain);

// Some rooms' windows need the list, which comes with its first use.
for (const game of ['ddz', 'runfast', 'guandan', 'mjhaeb']) matchSystem.TouneyListReq(game);

// A press is known by its sound once that is here.
await assetManager.load(MahjongSoundDef.SOUND_BUTTON_CONFIG.BUTTON_DEFAULT, 'sound');

// What opens by itself in the lobby has come.
await h.advance(5000);

const { set } = host.storage;
const { handle } = server;

/** While a button is tried the server only listens; then it refuses, and the next button finds everything as it was. */
function listen(): () => Promise<void> {
  const stored = new Map<string, string | null>();
  const refusals: (() => void)[] = [];
  done.length = 0;
  server.handle = (line, _route, body, id) => {
    const { '@type': type, ...fields } = body.record('req').sent;
    const told = JSON.stringify(fields).replace(/"|type.googleapis.com.cproto./g, '');
    done.push(`asks ${String(type).split('.').at(-1)} ${told}`);
    refusals.push(() => line.send(errorReply(new Refusal(Code.NotAllowed, '')), id));
  };
  host.storage.set = (key, text) => {
    if (!stored.has(key)) stored.set(key, host.storage.get(key));
    done.push(`keeps ${key} = ${text.slice(0, 300)}`);
    set(key, text);
  };
  return async () => {
    server.handle = handle;
    host.storage.set = set;
    for (const [key, text] of stored) text === null ? host.storage.remove(key) : set(key, text);
    audioMgr.init();
    for (const refuse of refusals) refuse();
    await h.advance(300);
  };
}

const views = () => uiManager.getViewStack().map(({ prefabName }) => prefabName.replace('.prefab', ''));
/** Each box has a line, and so has the tab that's on. */
const texts = () =>
  [...contentOf(canvas, (node) => node.getComponent(Toggle) !== null)]
    .filter(([node]) => !isOtherTab(node))
    .map(([, line]) => line);

async function reopen(name: string, isFilled = false, ms = REST): Promise<Node> {
  if (isOpen(name)) close(name);
  for (const view of views().slice(1)) uiManager.hideByName(`${view}.prefab` as ScreenName);
  await h.advance(300);
  await h.until(() => isInLobby() && networkMgr.isSignedIn);
  open(name);
  await h.until(() => isOpen(name), 20_000);
  await h.advance(ms);
  const view = uiManager.getNodeByName(viewOf(name))!;
  if (isFilled)
    for (const box of boxesIn(view)) h.type(box, box.name.includes('phone') ? '13800138000' : '春风');
  return view;
}

/** The fields of a form. Some rules of a room can be typed, too. */
const boxesIn = (view: Node | null) =>
  view ? below(view).filter((node) => node.activeInHierarchy && node.name.startsWith('edit_')) : [];

function opened(view: string): string {
  const node = /toast|tipWindow/i.test(view) && uiManager.getNodeByName(`${view}.prefab` as ScreenName);
  const [said] = node ? contentOf(node, () => false).values() : [];
  return said ? `says ${said}` : `opens ${view}`;
}

const linesOf = (view: Node) => {
  const buttons = touchable(view);
  return [...contentOf(view, (node) => buttons.includes(node)).values()];
};

/** Whether it's in a page that has a story of its own. */
const isInPage = (node: Node, window: string): boolean =>
  screens[`${node.name}.prefab`]?.pageOf === window ||
  (node.parent !== null && isInPage(node.parent, window));

/** What a player who has chosen something finds when he comes back, and didn't find before. */
async function foundAgain(name: string, before: readonly string[]): Promise<string> {
  const lines = linesOf(await reopen(name)).filter((line, i) => line !== before[i]);
  return lines.length > 0 ? `comes back with ${lines.join(' | ')}` : 'comes back as before';
}

/** A finger that the phone takes away, for a call or a gesture of its own, leaves no button pressed. */
async function staysPressed(button: Node): Promise<boolean> {
  const scales = () => below(button).map(({ scaleX }) => scaleX);
  const before = scales();
  const { anchorX, anchorY, width, height } = button;
  const finger = h.touch();
  finger.start(button.toWorld({ x: (0.5 - anchorX) * width, y: (0.5 - anchorY) * height }));
  await h.advance(LOST_TOUCH / 2);
  finger.cancel();
  await h.advance(LOST_TOUCH / 2);
  return scales().some((scale, i) => scale < Math.min(1, before[i]!) - 0.02);
}

/** What comes of a tap: requests, settings, windows; else what is new to read. And its sound. */
async function effectOf(name: string, button: Node, lines: readonly string[]): Promise<string> {
  const isPressed = await staysPressed(button);
  const [before, seen, heard] = [views(), texts(), h.sounds.length];
  const stop = listen();
  h.tap(button);
  await h.advance(700);
  const sounds = namesOfSounds(h.sounds.slice(heard)).map((name) => ` ${name}`);
  const now = views();
  const effects = [
    ...(isPressed ? ['STAYS PRESSED when the finger is taken away'] : []),
    ...done,
    ...now.filter((view) => !before.includes(view)).map(opened),
    ...before.filter((view) => !now.includes(view)).map((view) => `closes ${view}`),
  ];
  const [news, gone] = [difference(texts(), seen), difference(seen, texts())];
  if (done.length > 0 && done.every((deed) => deed.startsWith('keeps')) && isEqual(now, before))
    effects.push(`shows ${news.slice(0, 2).join(' | ')}`, await foundAgain(name, lines));
  await stop();
  // What only opens something to read closes it again.
  const isBubble = done.length === 0 && isEqual(now, before) && news.length > 0 && gone.length === 0;
  if (isBubble) {
    h.tap(button);
    await h.advance(700);
    if (difference(texts(), seen).length > 0) effects.push('STAYS');
  }
  const shown = [
    ...(news.length > 0 ? [`shows ${news.slice(0, 3).join(' | ')}`] : []),
    ...(news.length === 0 && gone.length > 0 ? [`hides ${gone.slice(0, 3).join(' | ')}`] : []),
  ];
  return ([...effects, ...(effects.length > 0 ? [] : shown)].join('; ') || 'nothing') + sounds.join('');
}

const withoutTimes = (line: string) => line.replace(/[\d:]+[时分秒]?/g, '');

/** The texts that change by themselves. */
async function clocksOf(view: Node): Promise<string[]> {
  const read = () => new Map(below(view).flatMap((node) => (textOf(node) ? [[node, textOf(node)]] : [])));
  const before = read();
  await h.advance(2100);
  return [...read()]
    .filter(([node, text]) => before.has(node) && before.get(node) !== text)
    .map(([{ name }]) => name);
}

const below = (node: Node): Node[] => [node, ...node.children.flatMap(below)];

/** Something else of the same kind. */
function vary(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(vary).reverse();
  if (typeof value === 'string') return /[^ -~]/.test(value) ? [...value].reverse().join('') : value;
  if (typeof value === 'number') return value > 99 ? value + 1 : value;
  return isPlainObject(value) ? mapValues(value as object, vary) : value;
}

/** While it shows other data, or its player has come to something else. */
async function during(opening: Opening, face: Face, run: () => Promise<unknown>): Promise<void> {
  const { data } = opening;
  const account = server.accounts.get('10001');
  const former = structuredClone(pick(account, ['items', 'decorations', 'equipped', 'signups']));
  const { now } = host;
  const { channel } = sdkMgr;
  const life: Life = { account, hour: 12, hasVideos: false, hasGifts: false };
  const fields = typeof face === 'function' ? face(life) : face;
  opening.data = { ...data, ...fields };
  host.now = () => now() + (life.hour - 12) * 3_600_000;
  if (life.hasVideos) channel!.hasRewardAd = () => true;
  for (const id of life.hasGifts ? offers : []) server.activities.statuses.set(id, Status.Claimable);
  tellGoods(account);
  try {
    await run();
  } finally {
    opening.data = data;
    host.now = now;
    server.activities.statuses.clear();
    if (life.hasVideos) delete (channel as Partial<typeof channel>)!.hasRewardAd;
    Object.assign(account, former);
    tellGoods(account);
  }
  await h.advance(100);
}

function tellGoods({ uid, items, equipped, connection }: Account): void {
  server.setItems(uid, items);
  connection!.send(message('cproto.EquipDecoAck', { equipped }));
}

/** What it shows, and what each of its buttons does; `isFilled`: once all has been typed in. */
async function tell(name: string, isFilled = false): Promise<string[]> {
  let view = await reopen(name);
  const atFirst = linesOf(view);
  const clocks = await clocksOf(view);
  view = await reopen(name, isFilled); // it may have ended
  const news = isFilled ? [] : newIn(linesOf(view).map(withoutTimes), atFirst.map(withoutTimes));
  const buttons = touchable(view);
  const all = contentOf(view, (node) => buttons.includes(node));
  const lines = new Map([...all].filter(([node]) => !isInPage(node, name)));
  const said = [...lines].filter(([node]) => !buttons.includes(node)).map(([, line]) => line);
  if (news.length > 0) said.push(`IS OTHERWISE WHEN IT OPENS AGAIN: ${news.join(' | ')}`);
  if (clocks.length > 0) said.push(`goes on by itself: ${clocks.join(', ')}`);
  /** Where each button of that name has led to. */
  const tried = new Map<string, string[]>();
  for (const [i, button] of buttons.entries()) {
    const line = lines.get(button);
    const ways = tried.get(button.name) ?? [];
    if (!line || (ways.length >= ALIKE && uniq(ways).length < ways.length)) continue;
    view = await reopen(name, isFilled, REST - LOST_TOUCH);
    const again = touchable(view)[i];
    const effect = again ? await effectOf(name, again, [...all.values()]) : 'is gone';
    said.push(`(${line}) ${effect}`);
    tried.set(button.name, [...ways, /opens \w+/.exec(effect)?.[0] ?? '']);
  }
  return said;
}

const stories = new Map<string, string[]>();
async function tellOnce(name: string): Promise<string[]> {
  const story = stories.get(name) ?? (await tell(name));
  stories.set(name, story);
  return story;
}

/** Lines that are new in another state, and the names of those that have gone without another in their place. */
function changesIn(lines: readonly string[], first: readonly string[]): string {
  const nameOf = (line: string) => line.split(':')[0]!.replace('(', '');
  const news = newIn(lines, first);
  const gone = uniq(newIn(newIn(first, lines).map(nameOf), news.map(nameOf)));
  return [...news, ...(gone.length > 0 ? [`gone: ${gone.join(', ')}`] : [])].join('\n');
}

test.each(Object.keys(screens).filter((name) => !OTHERS.test(name)))('%s', async (name) => {
  const opening = screens[name]!;
  // Each story is the same when it's told alone.
  Object.assign(newUserGuideMgr, { isNewUserGuide: false, isForceGuide: false, isExitGame: false });
  userMatch.matchinfo = null;
  // What a screen has shown before leaves no trace.
  const { data, faces = {} } = opening;
  if (data) await during(opening, vary(data) as object, () => reopen(name));
  const told = new Map<string, string>();
  const tellFilled = async (title: string, lines: readonly string[]) => {
    const hasForm = boxesIn(await reopen(name)).length > 0;
    if (hasForm) told.set(`${title} filled in`.trim(), changesIn(await tell(name, true), lines));
  };
  // Tabs, and whatever else is around a page, are told once, with their window.
  const around = opening.pageOf ? await tellOnce(opening.pageOf) : [];
  const first = await tellOnce(name);
  told.set('', changesIn(first, around));
  await tellFilled('', first);
  for (const [title, face] of Object.entries(faces))
    await during(opening, face, async () => {
      const lines = [...(await tell(name)), ...faultsIn(name)];
      told.set(title, changesIn(lines, first));
      await tellFilled(`${title},`, lines);
    });
  close(name);
  await h.until(isInLobby);
  for (const [title, lines] of told) expect.soft(lines).toMatchSnapshot(title);
});
