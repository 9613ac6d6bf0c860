/*
 * Walks through the same places in a browser and in four apps, and snapshots only what differs.
 * The browser's round is made once, before the tests, and serves them all as the measure.
 */
import { expect, test } from 'vitest';
import '../screens/pictureNames';
import { type HeadlessClient, openClient } from './client';
import { openApp } from './openApp';
import type { Way } from './ways';

const own = ['ImgName/HeadNode'];

/** Where a player of an app or a mini game finds something else than in a browser. */
const places: Record<string, Way> = {
  lobby: [],
  'own page': own,
  help: [...own, 'yeqian_left/gm'],
  shop: ['BtnMall', 'yeqian_left/coin'],
  welfare: ['BtnWelfare'],
  'seven days': ['BtnWelfare', 'door_10/bg'],
  meals: ['BtnWelfare', 'door_9/bg'],
  'activity centre': ['BtnActivity'],
  'rules of the wheel': ['luckyWheelTipsView.prefab'],
  'match list': ['BtnJdlord'],
};

/** All that is to be seen there. */
async function lookAround({ h, server, scene }: HeadlessClient) {
  // Imported here because `openApp` resets the modules: each round needs those of its own client.
  const { Diary, see, topView } = await import('./Diary');
  const { closeWindows, follow } = await import('./ways');
  const diary = new Diary(h);
  await scene('hallScene', 60_000);
  server.activities.isQuiet = false;
  const seen = new Map<string, string[]>();
  for (const [place, way] of Object.entries(places)) {
    await closeWindows(diary);
    // A place that this client can't reach is left out of the map.
    if (await follow(way, h, diary)) seen.set(place, see().get(topView())!);
  }
  return seen;
}

const inBrowser = await lookAround(await openClient());

test.each(['mini game', 'oppo', 'huawei', 'official on iOS, with WeChat'])(
  '%s, other than in a browser',
  async (name) => {
    const client = await openApp(name);
    const { difference } = await import('./Diary');
    const { button } = client.app;
    if (button) {
      // Some apps show a button first, which has to be pressed before the lobby comes.
      await client.h.until(() => client.h.find(button)?.active, 20_000);
      client.h.tap(button);
    }
    const seen = await lookAround(client);
    expect(`\n${difference(inBrowser, seen).join('\n')}\n`).toMatchSnapshot();
  },
);
