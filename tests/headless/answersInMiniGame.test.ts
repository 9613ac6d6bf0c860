/*
 * Walks a player through the doors of the client as a mini game, where videos and sharing are
 * offered. The ad units get their names before the client opens; sharing and videos are replaced
 * on the platform afterwards, so that they write into the diary of the tour. Client, diary and the
 * turn of the videos are shared by all tests.
 */
import { expect, test } from 'vitest';
import '../screens/pictureNames';
import { settings } from '../../src/core/settings';
import type { RewardedVideoAd } from '../../src/host/native/weChat';
import { accountSystem } from '../../src/net/systems/AccountSystem';
import { apps, hostOf } from './apps';
import { openClient } from './client';
import { type Door, LEFT_EARLY, Tour } from './Tour';

const app = apps['mini game']!();
const platform = app.miniGame!;
// Each ad unit has its own name as its id. The object is changed in place, so whoever imports
// `settings` sees it.
for (const name of Object.keys(settings.adUnits)) Object.assign(settings.adUnits, { [name]: name });
const client = await openClient({ on: hostOf(app) });
const { h, host, server, scene } = client;
await scene('hallScene', 60_000);
await h.advance(3000);
server.activities.isQuiet = false;

const tour = new Tour(client, {
  key: 'code',
  // The platform's answer is changed before the request goes out, so both carry the same code.
  signIn(code) {
    Object.assign(app.signIn, { result: { code } });
    accountSystem.WxLoginReq(code);
  },
});

platform.shareAppMessage = ({ title, query }) => {
  // The time of sharing differs from run to run and would break the snapshot: 'a=1&share_time=5'
  // becomes 'a=1'.
  tour.diary.deeds.push(`shares ${title} ${query?.replace(/&share_time=\d+/, '')}`);
};
/** It loads by itself, and lasts no time. The player leaves every other one before its end. */
let isPatient = true;
platform.createRewardedVideoAd = (): RewardedVideoAd => {
  let close: Parameters<RewardedVideoAd['onClose']>[0] = () => {};
  return {
    load: async () => {},
    async show() {
      // Turned before it is used, so the first video is left early and the second is seen to its
      // end. It isn't set back between tests: which video a door gets depends on the doors before
      // it.
      isPatient = !isPatient;
      tour.diary.deeds.push(isPatient ? 'shows a video' : LEFT_EARLY);
      close({ isEnded: isPatient });
    },
    destroy() {},
    onError() {},
    // The listener is called from a timer, so the caller has finished its own set-up by then.
    onLoad: (listener) => void host.setTimeout(listener, 0),
    onClose(listener) {
      close = listener;
    },
  };
};

const doors: Record<string, Door> = {
  'seven days': { way: ['BtnWelfare', 'door_10/bg'] },
  lunch: { way: ['BtnWelfare', 'door_9/bg'] },
  'lucky sign': { way: ['BtnWelfare', 'door_8/bg'] },
  'red packet': { way: ['BtnWelfare', 'door_7/bg'] },
  'invited friends': { way: ['BtnActivity', 'toggle_yqhl'], activity: 4 },
  'lucky wheel': {
    way: ['BtnActivity', 'toggle_xyzp'],
    activity: 6,
    earn: (player) => void player.handsPlayed.set(701, 5),
  },
  'a room': { way: ['BtnFD', 'btn_create'] },
};

/** Where there are videos to watch, and friends to share with. */
test.each(Object.entries(doors))('%s', async (_, door) => {
  expect(await tour.take(door)).toMatchSnapshot();
});
