/*
 * Drives the one shareMgr on a headless host and engine, with a mocked channel that records what
 * is sent and h.advance to move time. beforeEach resets the channel id and the recorded calls, but
 * shareMgr keeps its listeners and last share time from test to test, and host.miniGame stays as
 * the last test set it.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { ChannelID } from '../../core/channel/ChannelID';
import { sdkMgr } from '../../core/channel/SDKManager';
import { GameConfig } from '../../core/GameConfig';
import { headless } from '../../engine/headless/headless';
import { headlessHost } from '../../host/headless/host';
import { host, installHost } from '../../host/host';
import type { Callbacks, WeChat } from '../../host/native/weChat';
import { networkMgr } from '../../net/connection/NetworkManager';
import { NetworkEvent } from '../../net/connection/NetworkNewManager';
import * as notices from '../../net/notices';
import { activitySystem } from '../../net/systems/ActivitySystem';
import { shareMgr } from './ShareMgr';
import { ShareTypeDef } from './ShareTypeDef';

installHost(headlessHost());
const h = await headless();
const channel = vi.spyOn(GameConfig, 'Channel', 'get');
const toast = vi.spyOn(notices, 'showToast').mockImplementation(() => {});
const sent = vi.fn();
// The channel has just the one method that a share ends in here.
vi.spyOn(sdkMgr, 'channel', 'get').mockReturnValue({ shareAppMessage: sent } as never);

beforeEach(() => {
  // WeChat has an entry in shareLogics, so shares are really sent; the copying test switches to
  // Web.
  channel.mockReturnValue(ChannelID.WeChat);
  toast.mockClear();
  sent.mockClear();
});

test('a friend is invited with a card that shows the room, even when the platform never prepares it', async () => {
  // Never calls complete, so only the timeout can let the share go on.
  const updateShareMenu = vi.fn();
  host.miniGame = { updateShareMenu } as unknown as WeChat;
  const room = { gameid: 7, tableid: 123456, shareTitle: '来一局', activityId: 'a1', memberCount: 0 };
  shareMgr.shareAppMessage(ShareTypeDef.SHARE_FRIEND_INVITE, room);
  // The memberCount of 0 goes out as '1' and the absent roomLimit as '4', by the defaults in
  // menuOptions.
  expect(updateShareMenu.mock.calls).toMatchObject([
    [{ activityId: 'a1', templateInfo: { parameterList: [{ value: '1' }, { value: '4' }] } }],
  ]);
  // Still inside the 1500 the platform is given; the next 200 make 1600 and pass it.
  await h.advance(1400);
  expect(sent).not.toHaveBeenCalled();
  await h.advance(200);
  expect(sent.mock.calls).toMatchObject([
    [{ shareTitle: '来一局', query: 'sharetype=3&gameid=7&tableid=123456' }],
  ]);
});

test('a result is shared with the middle of the screen; without a picture nothing is', async () => {
  const toTempFilePath = vi.fn(({ success }: Callbacks<{ tempFilePath: string }>) =>
    success?.({ tempFilePath: 'shot.png' }),
  );
  host.miniGame = { canvas: { toTempFilePath } } as unknown as WeChat;
  const cutcomplete = vi.fn();
  shareMgr.cutToShareByType(ShareTypeDef.SHARE_FRIEND_FIGHT, { cutcomplete });
  await h.advance(20);
  // The area is 1.25 × 720 = 900 wide, and on a canvas of 1280 that leaves (1280 - 900) / 2 = 190
  // on the left.
  expect(toTempFilePath.mock.calls).toMatchObject([[{ x: 190, y: 0, width: 900, height: 720 }]]);
  expect(sent.mock.calls).toMatchObject([[{ shareUrl: 'shot.png', query: 'sharetype=1' }]]);

  // A failed capture skips the share but still reaches finally, so the sends stay at 1 while
  // cutcomplete comes to 2.
  toTempFilePath.mockImplementation(({ fail }) => fail?.({ errMsg: 'no canvas' }));
  shareMgr.cutToShareByType(ShareTypeDef.SHARE_FRIEND_FIGHT, { cutcomplete });
  await h.advance(20);
  expect([sent.mock.calls.length, cutcomplete.mock.calls.length]).toEqual([1, 2]);
});

test('whoever comes back after more than two seconds has shared, and the server hears of it when it listens', async () => {
  const report = vi.spyOn(activitySystem, 'ActEventReq').mockImplementation(() => {});
  // This type skips the preparation of a card, so the share time is set at once.
  shareMgr.shareAppMessage(ShareTypeDef.INVITE, { invite_code: 'x' });
  h.hide();
  // Short of the 2000 that count as shared, so this return reports nothing even when signed in.
  await h.advance(1900);
  h.show();
  const listen = () => msgCenter.notify(NetworkEvent.answered);
  networkMgr.isSignedIn = true;
  listen();
  expect(report).not.toHaveBeenCalled();
  // Now 2100 since the share, which is enough, but the report must wait until the player is signed
  // in again.
  await h.advance(200);
  networkMgr.isSignedIn = false; // the line has died meanwhile
  h.show();
  listen();
  expect(report).not.toHaveBeenCalled();
  networkMgr.isSignedIn = true;
  // Answered twice to show that one return is reported once.
  for (let i = 0; i < 2; i++) msgCenter.notify(convertMsg2ViewMsg('cproto.WxLoginAck'));
  expect(report.mock.calls).toEqual([[106, '']]);
});

// Each row holds the data, the way of copying that works, and the toast. Where no way works, the
// player reads the bare room number instead of the title; without a tableid nothing is copied,
// even with a working clipboard.
test.each([
  [{ tableid: 88 }, 'the clipboard', '房号 88 已复制'],
  [{ tableid: 88 }, 'a selection', '房号 88 已复制'],
  [{ tableid: 88, shareTitle: '来一局 房号:88' }, 'the clipboard', '来一局 房号:88 已复制'],
  [{ tableid: 88, shareTitle: '来一局 房号:88' }, 'nothing', '房号 88'],
  [{ shareTitle: '快来围观！' }, 'the clipboard', '当前环境不支持分享'],
])('where a browser copies %j by %s the player reads: %s', async (data, means, text) => {
  // Web has no entry in shareLogics, and the miniGame left by an earlier test has no
  // setClipboardData, so copyText turns to the page.
  channel.mockReturnValue(ChannelID.Web);
  const onPage = new Set<object>();
  const field = { value: '', select: () => {}, remove: () => onPage.delete(field) };
  let copied: string | null = null;
  // A refusal here sends copyOnPage on to the selected textarea.
  const writeText = async (words: string) => {
    if (means !== 'the clipboard') throw new Error('refused');
    copied = words;
  };
  const execCommand = () => {
    if (means === 'a selection') copied = field.value;
    return means === 'a selection';
  };
  const body = { append: (added: object) => onPage.add(added) };
  vi.stubGlobal('navigator', { clipboard: { writeText } });
  vi.stubGlobal('document', { createElement: () => field, body, execCommand });
  shareMgr.shareAppMessage(ShareTypeDef.SHARE_FRIEND_INVITE, data);
  // Copying is asynchronous, so the toast comes only after the pending promises have run.
  await h.advance(20);
  expect(toast.mock.calls).toEqual([[text]]);
  // The ending is four characters with its space: '房号 88 已复制' leaves '房号 88'. Other toasts mean
  // that nothing was copied.
  expect(copied).toBe(text.endsWith(' 已复制') ? text.slice(0, -4) : null);
  // The textarea has to go even when execCommand copies nothing.
  expect(onPage.size).toBe(0);
});
