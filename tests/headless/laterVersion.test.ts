/*
 * Walks through the windows that show what the server makes up, leaving out one field of its
 * messages at a time, and gathers nonsense texts and thrown errors. For each way, fieldsOn first
 * collects the field names sent in the plain dialect; then faultsOn taps through the window again
 * for each of them. The tests share one client, one line and one diary, so each round must set the
 * dialect back.
 */
import { uniqBy } from 'es-toolkit';
import { afterEach, expect, test, vi } from 'vitest';
import { plain } from '../../server/wire/dialect';
import { canvas } from '../../src/engine/scene';
import { activityDataService } from '../../src/hall/activities/ActivityDataService';
import type { ScreenName } from '../../src/ui/screens';
import { uiManager } from '../../src/ui/UIManagerEx';
import { openClient } from './client';
import { Diary, topView } from './Diary';
import { nonsenseIn } from './seen';
import { touchable } from './touchable';
import { closeWindows, follow, type Way } from './ways';

const { h, server, scene } = await openClient();
afterEach(() => void h.ports.logged.splice(0)); // goods whose picture isn't named have none
await scene('hallScene', 30_000);
await h.advance(3000);
server.activities.isQuiet = false;
const diary = new Diary(h, server);
const player = server.accounts.get('10001');
player.friends.push({ ...player, nickname: '10086' });
const line = player.connection!;

/** To what the server makes up: goods, levels, tasks, prizes. */
const ways: Record<string, Way> = {
  coins: ['BtnMall', 'yeqian_left/coin'],
  sycee: ['BtnMall', 'yeqian_left/sycee'],
  'special packs': ['BtnMall'],
  'VIP levels': ['ImgName/vipLevel'],
  'one yuan': ['Btn1yRecharge'],
  'piggy bank': ['BtnPiggyBank'],
  'daily tasks': ['BtnActivity'],
  'invited friends': ['BtnActivity', 'toggle_yqhl'],
  'lucky wheel': ['BtnActivity', 'toggle_xyzp'],
  'seven days': ['BtnWelfare', 'door_10/bg'],
  lunch: ['BtnWelfare', 'door_9/bg'],
  'lucky sign': ['BtnWelfare', 'door_8/bg'],
};

const LEAVE = /close|back|return|mask/i;

async function enter(way: Way): Promise<boolean> {
  await closeWindows(diary);
  return follow(way, h, diary);
}

/** The names of what the server sends on the way, lists of doors aside. Some stand in texts. */
async function fieldsOn(way: Way): Promise<string[]> {
  const send = vi.spyOn(line, 'send');
  expect(await enter(way)).toBe(true);
  const messages = send.mock.calls.map(([message]) => message);
  const sent = JSON.stringify(messages.filter(({ name }) => name !== 'cproto.ActsListAck'));
  send.mockRestore();
  // Quotes inside a text are escaped by stringify, so backslashes may stand before the closing
  // quote: both "price": and \"price\": give price. Keys that are numbers, such as "1000", are not
  // taken.
  return [...new Set([...sent.matchAll(/([a-z]\w*)\\*":/gi)].map(([, name]) => name!))];
}

/** What is wrong there once every button was tapped. */
async function faultsOn(way: Way): Promise<string[]> {
  const faults = new Set<string>();
  const look = () => {
    for (const text of nonsenseIn(canvas)) faults.add(text);
  };
  try {
    if (!(await enter(way))) return []; // a door that the server doesn't name stays shut
    const view = topView();
    const buttons = () => {
      const all = touchable(uiManager.getNodeByName(`${view}.prefab` as ScreenName)!);
      // Of buttons with the same name, as in a list of goods, the first stands for the rest. Those
      // that would leave the window are not tapped.
      return uniqBy(all, ({ name }) => name).filter(({ name }) => !LEAVE.test(name));
    };
    // The buttons are looked up afresh each time, since a tap may have rebuilt the window; the
    // loop ends when no button is left at this index.
    for (let i = 0; buttons()[i]; i++) {
      look();
      h.tap(buttons()[i]!);
      await h.advance(500);
      look();
      // A tap that led elsewhere is undone by entering again, and the loop goes on with the next
      // index.
      if (topView() !== view && !(await enter(way))) break;
    }
  } catch (error) {
    // A thrown error counts as a fault like a bad text, and the faults found before it are kept.
    faults.add((error as Error).stack!.split('\n').slice(0, 4).join('\n'));
  }
  return [...faults];
}

// Players keep their client for a while after the server has changed.
test.each(Object.entries(ways))('%s', async (_, way) => {
  activityDataService.fetchActivityList();
  const names = await fieldsOn(way);
  const faults: Record<string, string[]> = {};
  for (const leavesOut of ['', ...names]) {
    line.dialect = { ...plain, isLater: true, leavesOut };
    const found = await faultsOn(way);
    if (found.length > 0) faults[`without ${leavesOut}`] = found;
    // faultsOn catches what is thrown, so this line is reached after a broken window too, and
    // fieldsOn of the next way reads the full messages.
    line.dialect = plain;
  }
  expect(faults).toEqual({});
});
