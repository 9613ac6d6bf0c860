/*
 * Signs in for the first check in signUp and out again before the client advances, so that the
 * second check stops the request and shows the toast.
 */
import { expect, test } from 'vitest';
import { client, names, toast } from '../../net/testWay';

test('whose line has broken as the files of his table come reads why he is not signed up', async () => {
  const { signUp } = await import('./signUp');
  const { networkMgr } = await import('../../net/connection/NetworkManager');
  networkMgr.isSignedIn = true;
  signUp({ game_type: 'ddz', match_type: 'island', id: 701, serverid: 'ddz-1' } as never);
  networkMgr.isSignedIn = false;
  client.advance(200);
  expect([names(), toast()]).toEqual([[], '正在连接服务器，请稍后重试']);
});
