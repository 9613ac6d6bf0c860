/*
 * Answers requests for a shop's price list and for a purchase. Both lists are built once from the
 * same packs, so an ID stands for the same size of pack in either shop. Coins are paid for with
 * sycee and change hands at once. Sycee costs money, so that purchase ends as an offer in
 * payments, which delivers when the order is paid.
 */
import type { Handlers } from '../accounts/Call';
import { Item, type Items } from '../accounts/Item';
import { checkHolds, give, take } from '../accounts/purse';
import type { Fields } from '../wire/Fields';
import { message } from '../wire/messages';
import { Code, Refusal } from '../wire/Refusal';
import type { Payments } from './payments';

enum Shop {
  Coins = 0,
  Sycee = 1,
}

const COINS_FOR_SYCEE = 100;

/** Sycee and its price in yuan. Coins cost sycee, in packs of the same sizes. */
const packs = [
  [30, 3],
  [120, 12],
  [300, 30],
  [680, 68],
  [1280, 128],
  [3280, 328],
] as const;

/** Clients find the sycee pack for a coin pack by its name. */
const goods = {
  [Shop.Coins]: packs.map(([sycee], index) => ({
    ID: index + 1,
    Name: `${sycee * COINS_FOR_SYCEE}金币`,
    Icon: String(index + 1),
    Sycee: sycee,
  })),
  [Shop.Sycee]: packs.map(([sycee, yuan], index) => ({
    ID: index + 1,
    Name: `${sycee}元宝`,
    Icon: String(index + 11),
    Price: yuan,
  })),
};

/**
 * The keys of goods decide which shops exist: 0 and 1 pass, 2 is refused, so callers can index
 * goods with the result.
 */
function shopOf(sent: Fields): Shop {
  const type = sent.number('shop_type');
  if (type in goods) return type;
  throw new Refusal(Code.NotAllowed, '没有这个商店');
}

export const shop = (payments: Payments): Handlers => ({
  'cproto.ShopReq': ({ sent, answer }) => {
    const type = shopOf(sent);
    answer(message('cproto.ShopAck', { shop_type: type, shop_info: JSON.stringify(goods[type]) }));
  },
  'cproto.PurchaseReq': ({ account, sent, world, answer }) => {
    const type = shopOf(sent);
    // The coin list serves both shops, as IDs follow the order of packs: ID 2 is 12000 coins for
    // 120 sycee, or 120 sycee for 12 yuan.
    const pack = goods[Shop.Coins].find(({ ID }) => ID === sent.number('id'));
    if (!pack) throw new Refusal(Code.NotAllowed, '没有这件商品');
    if (type === Shop.Sycee) {
      const [sycee, yuan] = packs[pack.ID - 1]!;
      const bought: Items = sent.flag('to_coin')
        ? { [Item.coin]: sycee * COINS_FOR_SYCEE }
        : { [Item.sycee]: sycee };
      const product = { productId: `sycee_${pack.ID}_${yuan}`, yuan, goods: bought };
      answer(message('cproto.NeedPayAck', payments.offer('shop', { account, world }, product)));
      return;
    }
    const price = { [Item.sycee]: pack.Sycee };
    // Has to come before the answer, or a player short of sycee would be told that the purchase
    // went through.
    checkHolds(account, price);
    const bought = { [Item.coin]: pack.Sycee * COINS_FOR_SYCEE };
    answer(message('cproto.PurchaseAck', { shop_type: Shop.Coins, goods: bought }));
    take(account, price);
    give(account, bought);
  },
});
