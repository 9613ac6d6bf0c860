/*
 * Checks how a launch link is read, how a group chat is recognised and how a link is built. The
 * tests share one manager, which remembers the launch options and what it found, so launchWith
 * clears it before setting new ones.
 */
import { expect, test, vi } from 'vitest';
import { sdkMgr } from '../../../core/channel/SDKManager';
import { engine } from '../../../engine/engine';
import { activityShareParamMgr as links } from './ActivityShareParamMgr';

const channel = vi.spyOn(sdkMgr, 'channel', 'get');
// The row with the id abc makes the parser warn; this keeps that out of the test output.
vi.spyOn(engine, 'console', 'get').mockReturnValue({ warn: () => {} } as never);

function launchWith(options: object | null): void {
  links.clearCache();
  channel.mockReturnValue({ getLanchOption: () => options } as never);
}

/**
 * Both spellings of the keys must lead to this same result, with the id as a number.
 */
const packet = { activityId: 7, shareType: 'redpacket', shareId: 's1' };

// Each row holds a query, what parsing for activity 7 gives, and whether the link counts as one of
// activity 7.
test.each([
  [{ activityId: '7', shareId: 's1' }, packet, true],
  [{ activity_id: '7', share_id: 's1' }, packet, true],
  [{ activityId: '7', code: 'c1' }, { activityId: 7, shareType: 'invite', inviteCode: 'c1' }, true],
  [{ activityId: '7', sharetype: '5' }, null, false],
  // The link's own words replace what was read from them.
  [{ activityId: '7', from: 'x' }, { activityId: '7', shareType: 'other', from: 'x' }, false],
  [{ activity_id: '7', from: 'x' }, { activityId: 7, shareType: 'other', activity_id: '7', from: 'x' }, true],
  [{ activityId: 'abc', shareId: 's1' }, null, false],
  [{ activityId: '8', shareId: 's1' }, null, false],
  [{ sharetype: '5', send_id: '10001', share_time: '1' }, null, false],
])('the link %j', (query, found, isOfSeven) => {
  launchWith({ query });
  expect(links.parseShareParam(7)).toEqual(found);
  expect(links.isFromShareLink(7)).toBe(isOfSeven);
});

// Scene 1044 needs a ticket to count as a group, while chatType 3 is enough alone.
test.each([
  [{ chatType: 3 }, true],
  [{ chatType: 1 }, false],
  [{ scene: 1044, shareTicket: 't' }, true],
  [{ scene: 1044 }, false],
  [null, false],
])('opened with %j from a group: %s', (options, isFromGroup) => {
  launchWith(options);
  expect(links.isFromWeChatGroup()).toBe(isFromGroup);
});

test('a link for others', () => {
  expect(links.buildShareQuery(7, { shareId: 's1', x: null })).toBe('activityId=7&shareId=s1');
});
