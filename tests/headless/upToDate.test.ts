/*
 * Opens one window of the lobby after another, changes something on the server while it is open,
 * and compares what it shows then with what it shows when opened anew. A line that differs is
 * stale: the open window has missed the news. All cases share one client, account and diary, so
 * the gifts go on growing from case to case.
 */
import { expect, test } from 'vitest';
import '../screens/pictureNames';
import { networkMgr } from '../../src/net/connection/NetworkManager';
import { uiManager } from '../../src/ui/UIManagerEx';
import { openClient } from './client';
import { Diary, difference, see } from './Diary';
import { closeWindows, follow, type Way } from './ways';

const { h, server, scene } = await openClient();
await scene('hallScene', 30_000);
await h.advance(3000);
server.activities.isQuiet = false;
const player = server.accounts.get('10001');
const diary = new Diary(h);

const own = ['ImgName/HeadNode'];

/** What lies open for a while. */
const windows: Record<string, Way> = {
  'the lobby': [],
  'own page': own,
  bag: [...own, 'yeqian_left/bag'],
  frames: [...own, 'yeqian_left/bag', 'tabbg/frame'],
  'VIP levels': ['ImgName/vipLevel'],
  'dragon balls': [...own, 'textbg2'],
  'special packs': ['BtnMall'],
  coins: ['BtnMall', 'yeqian_left/coin'],
  welfare: ['BtnWelfare'],
  'seven days': ['BtnWelfare', 'door_10/bg'],
  meals: ['BtnWelfare', 'door_9/bg'],
  'lucky sign': ['BtnWelfare', 'door_8/bg'],
  'daily tasks': ['BtnActivity'],
  'invited friends': ['BtnActivity', 'toggle_yqhl'],
  'lucky wheel': ['BtnActivity', 'toggle_xyzp'],
  'piggy bank': ['BtnPiggyBank'],
  membership: ['BtnSuperVip'],
  'match list': ['BtnJdlord'],
};

let gift = 0;
/** More of everything, and so a higher level. */
const gifts = () => {
  // Counting up makes each gift differ from the last, so that a missed one can be seen: item 1000
  // goes from 20,001 to 20,002, item 1003 from 400 to 800.
  gift++;
  return {
    1000: 20_000 + gift,
    1001: 300 + gift,
    1002: 500 + gift,
    1003: 400 * gift,
    1004: 35 + gift,
    2001: gift,
  };
};

/** While the window is open. */
const events: Record<string, () => unknown> = {
  'something comes, and a friend': async () => {
    server.setItems(player.uid, gifts());
    player.friends.push({ ...player, nickname: `竹影${player.friends.length}` });
    await h.advance(5000);
  },
  'he gets something while the line is down': async () => {
    const { connection } = player;
    // Written into the items without setItems, just before the line breaks; the client is to show
    // them once it has signed in again.
    Object.assign(player.items, gifts());
    server.fault({ drop: 'now' });
    await h.until(() => player.connection !== connection && networkMgr.isSignedIn, 20_000);
  },
};

/** Of the activity centre's tabs: their list is asked for when it opens and after claims only. */
const TAB_DOT = /toggle_\w+: \+ \[ui_redflag\]$/;

/** Leaves it and comes again. */
async function comeAgain(way: Way): Promise<void> {
  await closeWindows(diary);
  const lobby = uiManager.getNodeByName('hallScene.prefab')!;
  // Closing the windows leaves the lobby itself as it was, so it is turned off and on to come anew
  // too.
  lobby.active = false;
  lobby.active = true;
  await follow(way, h, diary);
}

test.each(Object.entries(windows))('%s shows the same as if it were opened anew', async (_, way) => {
  const stale: string[] = [];
  player.friends.length = 0; // there are five places for them
  await comeAgain(way);
  for (const [name, happen] of Object.entries(events)) {
    await happen();
    await diary.rest();
    // Has to be read before comeAgain, which closes the window.
    const before = see();
    await comeAgain(way);
    const news = difference(before, see()).filter((line) => !TAB_DOT.test(line));
    stale.push(...news.map((line) => `${name}: ${line}`));
  }
  // Compared only after both events, so that a failure lists all stale lines, each with its event.
  expect(stale).toEqual([]);
});
