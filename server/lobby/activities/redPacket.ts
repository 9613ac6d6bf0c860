/*
 * Handles sharing the game and opening the red packets of the day. One request serves both: its
 * action decides whether a share is noted or a packet is opened for a random sum of coins. The
 * flags last for the day, and `dailyTasks` reads the one for sharing.
 */
import { ShareRedPacketRewardTable } from '../../../src/hall/activities/WelfareCfg';
import { Item } from '../../accounts/Item';
import { Code, Refusal } from '../../wire/Refusal';
import { type Activity, eachDay, Status, type Visit } from './Activity';
import { pickByChance } from './chances';

/** Each player opens one packet a day, and another one for a video. */
const today = eachDay(() => ({ hasShared: false, hasOpened: false, hasWatched: false }));

export const hasSharedToday = (visit: Visit): boolean => today(visit).hasShared;

/**
 * Built after the flag is set in `open`, so the answer to the first packet already says Done.
 */
const panel = (visit: Visit) => ({
  status: today(visit).hasOpened ? Status.Done : Status.Claimable,
  shareId: `p-${visit.account.uid}`,
});

/**
 * The two flags are independent: the packet for a video can be opened before or after the other.
 */
function open(visit: Visit, which: 'hasOpened' | 'hasWatched') {
  const day = today(visit);
  if (day[which]) throw new Refusal(Code.NotAllowed, '今日红包已领取');
  day[which] = true;
  const { amount } = pickByChance(visit.world.random, ShareRedPacketRewardTable);
  return { items: { [Item.coin]: amount }, action: visit.sent.text('action'), ...panel(visit) };
}

export const redPacket: Activity = {
  name: '分享红包',
  // "Claimable" would make the lobby open a packet that nobody has sent.
  status: (visit) => (today(visit).hasOpened ? Status.Done : Status.Partly),
  panel,
  claims: {
    'cproto.RedpacketReq': (visit) => {
      const action = visit.sent.text('action');
      if (action === 'video') return open(visit, 'hasWatched');
      // A 'share' that carries a sender only notes the share and pays nothing. Everything else but
      // 'video' opens the ordinary packet.
      if (action !== 'share' || !visit.sent.text('sender_uid')) return open(visit, 'hasOpened');
      today(visit).hasShared = true;
      return { action };
    },
  },
};
