/*
 * Starts the mini game on a platform where some calls are undefined and others throw, and passes
 * if the player still reaches the lobby.
 */
import { test } from 'vitest';
import { apps, hostOf } from './apps';
import { openClient } from './client';

const forbidden = () => {
  throw new Error('fail');
};

test('a mini-game platform that lacks or forbids what the start can do without keeps nobody out', async () => {
  const app = apps['mini game']!();
  // The platform is changed before `openClient`, since the client makes these calls while it
  // starts.
  Object.assign(app.miniGame!, {
    getDeviceInfo: forbidden,
    getEnterOptionsSync: forbidden,
    getLaunchOptionsSync: undefined,
    getSystemInfoSync: forbidden,
    getUpdateManager: forbidden,
    onHide: undefined,
    onMemoryWarning: forbidden,
    onShareAppMessage: undefined,
    onShow: forbidden,
    setKeepScreenOn: undefined,
    showShareMenu: forbidden,
  });
  const { h, scene } = await openClient({ on: hostOf(app) });
  await scene('hallScene', 60_000);
  h.ports.logged.splice(0);
});
