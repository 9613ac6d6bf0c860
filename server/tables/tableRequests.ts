import { checkHolds, Item, take } from '../accounts/items';
import type { Call, Handlers } from '../wire/Call';
import { Fields } from '../wire/Fields';
import { message } from '../wire/messages';
import { Code, Refusal } from '../wire/Refusal';
import { enter } from './coinTable';
import { emotePrice } from './emotes';
import { leave } from './seating';

/** The table that the request names, and the seat that the player has there. */
function findSeat({ server, account, ids }: Call) {
  // A client that has missed the end of a hand names no table.
  const table = ids.number('tableid') ? server.tables.get(ids.number('tableid')) : account.table;
  const seat = table?.seatOf(account) ?? -1;
  if (!table || seat < 0) throw new Refusal(Code.NotAllowed, '牌桌已经解散');
  return { table, seat };
}

/** What players ask of the table where they sit. */
export const tableRequests: Handlers = {
  'cproto.EnterGameReq': (call) => {
    const { account, connection } = call;
    const { table, seat } = findSeat(call);
    if (account.table && account.table !== table) leave(account, account.table);
    account.table = table;
    enter(table, seat, connection);
  },

  'cproto.EmoteSendReq': (call) => {
    const { account, sent } = call;
    const { table, seat } = findSeat(call);
    const [emote, to] = [sent.number('emote_id'), sent.number('to_seat')];
    if (!table.seats[to]) throw new Refusal(Code.NotAllowed, '这个座位没有人');
    const price = { [Item.coin]: emotePrice(emote, to === seat) };
    checkHolds(account, price);
    table.tell(message('cproto.EmoteAck', { emote_id: emote, from_seat: seat, to_seat: to }));
    if (price[Item.coin]) take(account, price);
  },

  /** A message of the game itself, wrapped once more. */
  'cproto.TableMsgReq': (call) => {
    const { table, seat } = findSeat(call);
    const sent = Fields.fromJson(Buffer.from(call.sent.text('msg'), 'base64')).record('req');
    const name = sent.messageName;
    if (name === 'pbbase.TrustReq') table.hand?.trust(seat, sent.flag('trust'));
    else if (table.game.requests.includes(name)) table.hand?.answer(seat, name, sent);
    // Nothing waits for the end of an animation.
    else if (name !== 'pbbase.AnimationReq') throw new Error(`${table.tourney.game} has no request ${name}`);
  },
};
