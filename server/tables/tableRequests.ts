import type { Call, Handlers } from '../accounts/Call';
import { Item } from '../accounts/Item';
import { checkHolds, take } from '../accounts/purse';
import { Fields } from '../wire/Fields';
import { message } from '../wire/messages';
import { Code, Refusal } from '../wire/Refusal';
import { emotePrice } from './emotes';
import { type House, tableOf } from './Table';

/** The table that the request names, and the seat that the player has there. */
function findSeat(house: House, { account, ids }: Call, find: 'seatOf' | 'admit' = 'seatOf') {
  // A client that has missed the end of a hand names no table.
  const [match, number] = [ids.number('matchid'), ids.number('tableid')];
  const table = number
    ? [...house.tables.values()].find((each) => each.tourney.id === match && each.number === number)
    : tableOf(house, account);
  const seat = table?.[find](account) ?? -1;
  if (!table || seat < 0) throw new Refusal(Code.NotAllowed, '牌桌已经解散');
  return { table, seat };
}

/** What players ask of the table where they sit. */
export const tableRequests = (house: House): Handlers => ({
  'cproto.EnterGameReq': (call) => {
    const { account, connection } = call;
    const { table, seat } = findSeat(house, call, 'admit');
    if (account.table !== table) tableOf(house, account)?.leave(account);
    account.table = table;
    table.enter(seat, connection);
  },

  'cproto.EmoteSendReq': (call) => {
    const { account, sent } = call;
    const { table, seat } = findSeat(house, call);
    const [emote, to] = [sent.number('emote_id'), sent.number('to_seat')];
    if (!table.seats[to]) throw new Refusal(Code.NotAllowed, '这个座位没有人');
    const price = { [Item.coin]: emotePrice(emote, to === seat) };
    checkHolds(account, price);
    const show = (from_seat: number, to_seat: number) =>
      table.tell(message('cproto.EmoteAck', { emote_id: emote, from_seat, to_seat }));
    show(seat, to);
    // Bots like to give it back.
    const isAnswered = !table.seats[to].account && house.pauses && table.random() < 0.5;
    if (isAnswered) house.later(1500 + 2000 * table.random(), () => show(to, seat));
    if (price[Item.coin]) take(account, price);
  },

  /** A message of the game itself, wrapped once more. */
  'cproto.TableMsgReq': (call) => {
    const { table, seat } = findSeat(house, call);
    const sent = Fields.fromJson(Buffer.from(call.sent.text('msg'), 'base64')).record('req');
    const name = sent.messageName;
    if (name === 'pbbase.TrustReq') table.hand?.trust(seat, sent.flag('trust'));
    else if (table.game.requests.includes(name)) table.hand?.answer(seat, name, sent);
    // Nothing waits for the end of an animation.
    else if (name !== 'pbbase.AnimationReq') throw new Error(`${table.tourney.game} has no request ${name}`);
  },
});
