/*
 * Answers the requests to sign up, sign out, go on and exit, each for the match that the call
 * names by its id. The handlers find the player's present table through tableOf and compare its
 * match with the one asked for, so a request about another match leaves that seat alone, except
 * that a new sign-up at a coin table gives the old one up. Sign-up notes the fee it took, sign-out
 * may give it back, and going on forgets it.
 */
import type { Account } from '../accounts/Account';
import type { Call, Handlers } from '../accounts/Call';
import { Item } from '../accounts/Item';
import { checkHolds, give, take } from '../accounts/purse';
import { findTourney, isTournament, type Tourney } from '../lobby/tourneys';
import { message } from '../wire/messages';
import { Code, Refusal } from '../wire/Refusal';
import { CoinTable } from './CoinTable';
import { type House, tableOf } from './Table';
import { tournamentDesk } from './tournaments/tournamentRequests';

const askedTourney = ({ ids }: Call) => findTourney(ids.number('matchid'));

function checkOffered({ kind }: Tourney): void {
  if (kind === 'fdtable') throw new Refusal(Code.NotAllowed, '好友房请创建或输入房号加入');
}

/**
 * A most of 0 means no ceiling, and holding exactly most is still allowed.
 */
const isTooRich = ({ items }: Account, { most }: Tourney) => most > 0 && items[Item.coin]! > most;

/** Gives the player that seat and tells the client, which then enters. */
function lead({ account }: Call, table: CoinTable): void {
  // tableOf looks here, so later requests of this player reach the new table.
  account.table = table;
  table.welcome(account);
}

/** What players ask of the matches themselves: coin tables and tournaments. */
export function matchRequests(house: House): Handlers {
  const signUp = tournamentDesk(house);
  /** For the next hand at a coin table. Whoever goes on there pays nothing. */
  const fees = new WeakMap<Account, number>();
  return {
    'cproto.SignupReq': (call) => {
      const { account, answer } = call;
      const tourney = askedTourney(call);
      checkOffered(tourney);
      const signedUp = message('cproto.SignupAck', {});
      const table = tableOf(house, account);
      // Once the table is over for the player, the same request counts as a fresh sign-up and
      // costs the fee again.
      const isSeated = table?.tourney === tourney && !table.isOverFor(account);
      if (isSeated) {
        // A second tap, or a player who has lost the way back.
        answer(signedUp);
        table.welcome(account);
        return;
      }
      if (isTournament(tourney)) {
        // Comes before the answer: if signUp throws, the client gets no SignupAck.
        signUp(account, tourney);
        answer(signedUp);
        return;
      }
      // The larger of the two counts: with least 1000 and fee 200 it takes 1000 coins, with least
      // 0 it takes 200. The ceiling below is also measured before the fee is taken.
      checkHolds(account, { [Item.coin]: Math.max(tourney.least, tourney.fee) });
      if (isTooRich(account, tourney)) throw new Refusal(Code.TooRich, '金币超出本场上限');
      answer(signedUp);
      take(account, { [Item.coin]: tourney.fee });
      fees.set(account, tourney.fee);
      // The old table has to go first: leaving may clear account.table, which lead then sets to
      // the new one.
      table?.leave(account);
      lead(call, CoinTable.sitDown(house, account, tourney));
    },

    'cproto.SignoutReq': (call) => {
      const { account, answer } = call;
      const tourney = askedTourney(call);
      const table = tableOf(house, account);
      account.signups.delete(tourney.id);
      answer(message('cproto.SignoutAck', {}));
      // The sign-up is gone in any case, but a seat in another match stays.
      if (table?.tourney !== tourney) return;
      if (table instanceof CoinTable && table.isAssembling)
        give(account, { [Item.coin]: fees.get(account) ?? 0 });
      table.leave(account);
    },

    'cproto.ContinueReq': (call) => {
      const { account, answer } = call;
      const tourney = askedTourney(call);
      const table = tableOf(house, account);
      // A player without a table ends here too, since undefined is no CoinTable.
      if (!(table instanceof CoinTable) || table.tourney !== tourney || tourney.kind === 'wheel')
        throw new Refusal(Code.TooPoorToContinue, '牌桌已经解散');
      // The first tap has already led the player to a table that isn't resting, so the second gets
      // no answer and moves nobody.
      const isSecondTap = !table.isResting;
      if (isSecondTap) return;
      const coins = account.items[Item.coin]!;
      if (coins < tourney.least) throw new Refusal(Code.TooPoorToContinue, '金币不足，不能继续');
      if (isTooRich(account, tourney)) throw new Refusal(Code.TooRichToContinue, '金币超出本场上限');
      answer(message('cproto.ContinueAck', {}));
      // Going on was free, so signing out while the next table assembles must not pay back the
      // earlier fee.
      fees.delete(account);
      lead(call, table.goOn(account));
    },

    'cproto.ExitMatchReq': (call) => {
      const { account, answer } = call;
      const table = tableOf(house, account);
      if (table?.tourney === askedTourney(call)) {
        // Only coin tables can refuse the exit; other tables handle a departure in their own
        // leave.
        if (table instanceof CoinTable && table.dealsOn()) throw new Refusal(Code.NotAllowed, '牌局进行中');
        table.leave(account);
      }
      answer(message('cproto.ExitMatchAck', {}));
    },
  };
}
