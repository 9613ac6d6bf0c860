/*
 * Leads one player through a series of program starts and snapshots what each start tells him. For
 * every chapter, act carries out the deeds in the program that still runs, the device is started
 * again after the hours away, and begin looks around and compares with what was found before. The
 * device and the last sight are shared by all chapters, so these build on each other: one that is
 * moved, left out or run alone changes what later ones tell.
 */
import { expect, test } from 'vitest';
import '../screens/pictureNames';
import { OrderStatus } from '../../server/lobby/payments';
import { tableOf } from '../../server/tables/Table';
import type { ScreenName } from '../../src/ui/screens';
import { Device } from './Device';
import type { Sight } from './Diary';
import type { Way } from './ways';

const HOUR = 3_600_000;

interface Chapter {
  /** What the player does, each from the lobby on. The last one may lead to a table, or leave a window open. */
  deeds?: Way[];
  /** Hours until the program is started again. */
  away?: number;
}

const settings = ['ImgName/HeadNode', 'yeqian_left/setting'];
const switches = ['ToggerBGM', 'ToggerFX', 'ToggerDoubleClick'].map((name) => [...settings, name]);

const tableSettings = ['btn_menu', 'btn_setting'];
const tableSwitches = ['yinyue', 'yinxiao', 'fangyan', 'duanyu', 'fangdaxianshi', 'doubleclick'];
/**
 * Whichever state is found is looked up at the tap, so the same list turns the switches and, in a
 * later chapter, turns them back. The device is declared further down, but these functions run
 * only within the tests.
 */
const turnAll = tableSwitches.map((name) => () => {
  const { h } = device;
  h.tap(h.find(`select/${name}/state1`) ?? `select/${name}/state2`);
});

const sit = () => device.h.advance(8000);
const leave = () => {
  // Goes through all accounts on the server, and skips those without a table.
  const { server } = device;
  for (const player of server.accounts.all) tableOf(server, player)?.leave(player);
};

/** Where he looks after each start. */
const pages: Record<string, Way> = {
  lobby: [],
  settings,
  'match list': ['BtnJdlord'],
  rooms: ['BtnFD'],
  bag: ['ImgName/HeadNode', 'yeqian_left/bag', 'tabbg/frame'],
};

/** At the cashier that is open, whose program then hears nothing of it. */
const pay = () => {
  // Reads the order's number, such as o-12, from the open window. Without one the destructuring
  // throws, and the chapter fails.
  const [order] = device.h.text('devCashier/content/product').match(/o-\d+/)!;
  device.server.payments.settle(order, OrderStatus.Paid);
};

/** What the player has done before the program is started anew. */
const chapters: Record<string, Chapter> = {
  'comes for the first time': {},
  'has signed in for the first of seven days': { deeds: [['BtnWelfare', 'door_10/bg', 'layout/day1']] },
  'has eaten, and turned every switch': {
    deeds: [['BtnWelfare', 'door_9/bg', 'lunch/btn_watch_ad'], ...switches],
  },
  'has turned them back, and has another name and frame': {
    deeds: [
      ...switches,
      ['modifyNicknameView.prefab', 'edit_nickname=小笼包', 'modifyNicknameView/content/btn_ok'],
      ['ImgName/HeadNode', 'yeqian_left/bag', 'tabbg/frame', 'deco_2', 'btnSwitch'],
    ],
  },
  'is offered a gift for newcomers': { deeds: [[() => device.server.activities.statuses.set(14, 1)]] },
  'has taken it, and bought a pack': {
    deeds: [
      ['newUserGiftView.prefab', 'btnGet'],
      ['Btn1yRecharge', 'btn1Buy', 'btnPaid'],
    ],
  },
  'has paid while the program was closed': { deeds: [['BtnMall', 'yeqian_left/sycee', 'BtnGoods', pay]] },
  'sits at a table': { deeds: [['BtnStare', 'product_item', sit]] },
  'has left it': { deeds: [[leave]] },
  'has turned every switch at a mahjong table': {
    deeds: [['BtnMahjong', 'product_item', sit, ...tableSettings, ...turnAll]],
  },
  'has turned them back there': { deeds: [[...tableSettings, ...turnAll]] },
  'has left that one too': { deeds: [[leave]] },
  'has made a room with other rules': { deeds: [['BtnFD', 'btn_pdk', 'c1/t2', 'btn_create']] },
  'has left the room': { deeds: [[leave]] },
  'has not paid, and comes in the evening': {
    deeds: [['BtnMall', 'yeqian_left/sycee', 'BtnGoods']],
    away: 7,
  },
  'comes on the next day': { away: 17 },
  'has everything repaired': { deeds: [[...settings, 'BtnFix']] },
};

/** Of his purse and head, which are on each page. */
const OWN = /^(gold|yuanbao|mask|nickname):/;

/**
 * Noon on 5 January, as months count from 0. Seven hours away lead to the evening, and 17 more to
 * about noon of the next day.
 */
const device = new Device(new Date(2026, 0, 5, 12).getTime());
/**
 * Stays as it was when a start ends at a table, so the next start in the lobby is compared with
 * the last one there.
 */
let known: Sight = new Map();

/** Gives what he hears at once. */
async function act(deeds: Way[]): Promise<string[]> {
  // The first chapter has no deeds and must return here, as the device hasn't been started yet.
  if (deeds.length === 0) return [];
  // Imported at each call, to get the modules that are loaded now; a static import would stay
  // bound to the first ones.
  const { Diary } = await import('./Diary');
  const { closeWindows, follow } = await import('./ways');
  const { h } = device;
  const diary = new Diary(h);
  const { music } = h;
  for (const way of deeds) {
    // Before each way and not after the last, so what that one opened is still open when the
    // program is started anew.
    await closeWindows(diary);
    expect(await follow(way, h, diary)).toBe(true);
  }
  return h.music === music ? [] : [`hears ${h.music ?? 'silence'} at once`];
}

/** What comes by itself, and what is otherwise than after the last start. */
async function begin(): Promise<string[]> {
  const { h } = device;
  const { Diary, difference, see, topView } = await import('./Diary');
  const { closeWindows, follow } = await import('./ways');
  const { nameOfSound, pressSound } = await import('./onSound');
  const { uiManager } = await import('../../src/ui/UIManagerEx');
  const diary = new Diary(h);
  // Waits for any scene but the login: hallScene matches, loginScene doesn't.
  await h.until(() => /(?<!login)Scene$/.test(diary.place), 60_000);
  const told = await diary.rest();
  if (diary.place !== 'hallScene') {
    told.push(`is in ${diary.place}`);
    // Where the settings can't be reached, the place alone is told. The pages below belong to the
    // lobby and are skipped either way.
    if (!(await follow(tableSettings, h, diary))) return told;
    return [...told, `has switched on ${tableSwitches.filter((name) => h.find(`select/${name}/state1`))}`];
  }
  // Hiding one window may bring up another, so the top is asked for again until only the hall is
  // left.
  for (let top = topView(); top !== 'hallScene'; top = topView()) {
    told.push(`sees ${top}`);
    uiManager.hideByName(`${top}.prefab` as ScreenName);
    told.push(...(await diary.rest()));
  }
  const found: Sight = new Map();
  // Only sounds from here on count as clicks, not those of windows that came by themselves.
  const first = h.sounds.length;
  for (const [name, way] of Object.entries(pages)) {
    await follow(way, h, diary);
    const lines = see().get(topView())!;
    // Kept for the lobby alone, so that a change of gold is told once and not for every page.
    found.set(name, name === 'lobby' ? lines : lines.filter((line) => !OWN.test(line)));
    await closeWindows(diary);
  }
  const press = pressSound();
  const clicks = press && h.sounds.slice(first).includes(press);
  found.set('♪', [`music: ${h.music ?? 'silence'}`, `buttons: ${clicks ? nameOfSound(press) : 'silence'}`]);
  // Nothing is known at the first start, which would otherwise tell every line as new.
  if (known.size > 0) told.push(...difference(known, found));
  known = found;
  return told;
}

test.each(Object.entries(chapters))('%#. %s', async (_, { deeds = [], away = 0 }) => {
  const heard = await act(deeds);
  await device.start(away * HOUR);
  expect(`\n${[...heard, ...(await begin())].join('\n')}\n`).toMatchSnapshot();
});
