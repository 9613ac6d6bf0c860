import { checkHolds, give, Item, take } from '../accounts/items';
import { findGame } from '../games/games';
import { findTourney, nextStart, type Tourney } from '../lobby/tourneys';
import type { Call, Handlers } from '../wire/Call';
import { message } from '../wire/messages';
import { Code, errorReply, Refusal } from '../wire/Refusal';
import { leave, sitDown, startMessage } from './seating';

const askedTourney = ({ ids }: Call) => findTourney(ids.number('matchid'));

function checkOffered({ kind, game }: Tourney): void {
  if (kind === 'fdtable') throw new Refusal(Code.NotOffered, '开发服务器还没有好友房');
  if (!findGame(game)) throw new Refusal(Code.NotOffered, '开发服务器还没有这个玩法');
}

/** From an earlier table, if there is one, to a new one of that match. */
function moveTo({ server, account, connection }: Call, tourney: Tourney): void {
  const last = account.table;
  if (last) leave(account, last);
  const table = sitDown(server, account, tourney);
  table.kept ??= last?.tourney === tourney ? last.kept : undefined;
  account.table = table;
  connection.send(startMessage(table));
}

/** This server holds no tournaments yet: who waits for one is told when it should begin. */
function callOffAtStart({ server, account }: Call, tourney: Tourney): void {
  const { now } = server.clock;
  server.later(nextStart(tourney, now) * 1000 - now, () => {
    if (!account.signups.delete(tourney.id)) return;
    account.connection?.send(message('cproto.SignoutAck', {}));
    account.connection?.send(errorReply(new Refusal(Code.NotOffered, '开发服务器还办不了比赛，报名已取消')));
  });
}

/** What players ask of the matches themselves: coin tables and tournaments. */
export const matchRequests: Handlers = {
  'cproto.SignupReq': (call) => {
    const { account, connection, answer } = call;
    const tourney = askedTourney(call);
    checkOffered(tourney);
    const signedUp = message('cproto.SignupAck', {});
    if (tourney.kind === 'schedule') {
      account.signups.add(tourney.id);
      answer(signedUp);
      callOffAtStart(call, tourney);
      return;
    }
    const { table } = account;
    const isSeated = table?.tourney === tourney && !table.isResting;
    if (isSeated) {
      // A second tap, or a player who has lost the way back.
      answer(signedUp);
      connection.send(startMessage(table));
      return;
    }
    checkHolds(account, { [Item.coin]: Math.max(tourney.least, tourney.fee) });
    if (account.items[Item.coin]! > tourney.most) throw new Refusal(Code.TooRich, '金币超出本场上限');
    answer(signedUp);
    take(account, { [Item.coin]: tourney.fee });
    moveTo(call, tourney);
  },

  'cproto.SignoutReq': (call) => {
    const { account, answer } = call;
    const tourney = askedTourney(call);
    const { table } = account;
    account.signups.delete(tourney.id);
    answer(message('cproto.SignoutAck', {}));
    if (table?.tourney !== tourney) return;
    if (!table.isComplete) give(account, { [Item.coin]: tourney.fee });
    leave(account, table);
  },

  'cproto.ContinueReq': (call) => {
    const { account, answer } = call;
    const tourney = askedTourney(call);
    const { table } = account;
    if (table?.tourney !== tourney) throw new Refusal(Code.TooPoorToContinue, '牌桌已经解散');
    const isSecondTap = !table.isResting;
    if (isSecondTap) return;
    const coins = account.items[Item.coin]!;
    if (coins < tourney.least) throw new Refusal(Code.TooPoorToContinue, '金币不足，不能继续');
    if (coins > tourney.most) throw new Refusal(Code.TooRichToContinue, '金币超出本场上限');
    answer(message('cproto.ContinueAck', {}));
    moveTo(call, tourney);
  },

  'cproto.ExitMatchReq': (call) => {
    const { account, answer } = call;
    const { table } = account;
    if (table?.tourney === askedTourney(call)) leave(account, table);
    answer(message('cproto.ExitMatchAck', {}));
  },
};
