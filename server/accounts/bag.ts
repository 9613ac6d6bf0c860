/*
 * Answers requests about what a player holds: the list of the bag, dragon balls exchanged for
 * coins, and prizes claimed. Requests that cost something first check what is asked and what is
 * held, then answer, and only then change the balance, so a refusal leaves the account as it was.
 */
import { message } from '../wire/messages';
import { Code, Refusal } from '../wire/Refusal';
import type { Call, Handlers } from './Call';
import { Item, type Items, itemNames } from './Item';
import { checkHolds, give, take } from './purse';

/** Coins for one dragon ball, the only exchange there is. */
const RATE = 10;

/**
 * Ids from here on can be claimed; those below, such as 1000 for coins, cannot.
 */
const FIRST_PRIZE = 2000;

const isRate = (from: number, to: number) => from === Item.dragonBall && to === Item.coin;

/** Prizes leave the bag for good: nobody delivers them. */
function redeem(
  { account, sent, world, answer }: Call,
  reply: 'cproto.VirtOrdSubmitAck' | 'cproto.PhysOrdSubmitAck',
): void {
  const wanted = sent.record('items');
  const items: Items = Object.fromEntries(wanted.names.map((id) => [id, wanted.number(id)]));
  // A count below zero would pass the check of the balance and then add items when taken. An empty
  // order passes `every`, so it is caught by its length.
  const isOrder = Object.entries(items).every(([id, count]) => Number(id) >= FIRST_PRIZE && count > 0);
  if (!isOrder || wanted.names.length === 0) throw new Refusal(Code.NotAllowed, '该物品不能兑换');
  checkHolds(account, items);
  answer(message(reply, { id: world.nextNumber(), st: 0 }));
  take(account, items);
}

export const bag: Handlers = {
  'cproto.BackpackReq': ({ account, answer }) => {
    // Ids without a name, such as VIP points, are kept in the same record but not shown, nor is
    // anything used up.
    const items = Object.entries(account.items)
      .filter(([id, amount]) => id in itemNames && amount > 0)
      .map(([id, amount]) => ({ item_id: Number(id), amount, category: 0, name: itemNames[id]!, desc: '' }));
    answer(message('cproto.BackpackAck', { items }));
  },
  'cproto.ExchangeRateReq': ({ sent, answer }) => {
    // A base of 0 tells the client that this pair is not exchanged.
    const [fromid, toid] = [sent.number('fromid'), sent.number('toid')];
    answer(
      message('cproto.ExchangeRateAck', { fromid, toid, base: isRate(fromid, toid) ? RATE : 0, bonus: 0 }),
    );
  },
  'cproto.ExchangeReq': ({ account, sent, answer }) => {
    const count = sent.number('count');
    if (!isRate(sent.number('fromid'), sent.number('toid')) || count <= 0)
      throw new Refusal(Code.NotAllowed, '不能这样兑换');
    const price = { [Item.dragonBall]: count };
    checkHolds(account, price);
    const gain = { [Item.coin]: count * RATE };
    answer(message('cproto.ExchangeAck', { items: gain }));
    take(account, price);
    give(account, gain);
  },
  'cproto.VirtOrdSubmitReq': (call) => redeem(call, 'cproto.VirtOrdSubmitAck'),
  'cproto.PhysOrdSubmitReq': (call) => redeem(call, 'cproto.PhysOrdSubmitAck'),
};
