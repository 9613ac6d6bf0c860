/*
 * Shows and sells memberships that run for a number of days. What a player holds is kept by
 * account for as long as the server runs, and `membershipOf` judges by the clock whether it is
 * still valid, so nothing has to clear it away. Buying only answers with what is to be paid; the
 * membership itself is entered when the payment calls back.
 */
import type { Account } from '../accounts/Account';
import type { Handlers } from '../accounts/Call';
import { Item } from '../accounts/Item';
import { message } from '../wire/messages';
import { Code, Refusal } from '../wire/Refusal';
import type { Payments } from './payments';

const DAY_SECONDS = 86_400;

const coins = (count: number) => ({ [Item.coin]: count });

/** Month, quarter and year, with their price in yuan. */
const offers = [
  { type: 1, days: 30, price: 30, purchase_bonus: coins(15_000), daily_reward: coins(500) },
  { type: 2, days: 90, price: 78, purchase_bonus: coins(45_000), daily_reward: coins(500) },
  { type: 3, days: 365, price: 298, purchase_bonus: coins(210_000), daily_reward: coins(500) },
];

/** When it ends, in seconds. */
const members = new WeakMap<Account, { type: number; expire_time: number }>();

/**
 * Expired and never bought look the same: type 0, which callers can test as false. The end is kept
 * in seconds and the clock runs in milliseconds, hence the factor.
 */
function membershipOf(account: Account, now: number) {
  const known = members.get(account);
  return known && known.expire_time * 1000 > now ? known : { type: 0, expire_time: 0 };
}

export const membership = (payments: Payments): Handlers => ({
  'cproto.MemberInfoReq': ({ account, world, answer }) => {
    // `days` stays on the server; the client gets the remaining fields.
    const types = offers.map(({ days, ...offer }) => offer);
    answer(message('cproto.MemberInfoAck', { ...membershipOf(account, world.clock.now), types }));
  },
  'cproto.BuyMemberReq': ({ account, sent, world, answer }) => {
    const offer = offers.find(({ type }) => type === sent.number('type'));
    // A running membership of any type blocks another purchase until it ends.
    if (!offer || membershipOf(account, world.clock.now).type)
      throw new Refusal(Code.NotAllowed, '会员已开通');
    const { type, days, price, purchase_bonus: bonus } = offer;
    const product = { productId: `member_${type}_${price}`, yuan: price, goods: bonus };
    const needed = payments.offer('account', { account, world }, product, () => {
      // The clock is read when the payment arrives, so waiting to pay costs no time. Thirty days
      // add 30 * 86400 = 2592000 seconds.
      const expire_time = Math.floor(world.clock.now / 1000) + days * DAY_SECONDS;
      members.set(account, { type, expire_time });
      account.connection?.send(message('cproto.BuyMemberAck', { type, expire_time, bonus }));
    });
    answer(message('cproto.NeedPayAck', needed));
  },
});
