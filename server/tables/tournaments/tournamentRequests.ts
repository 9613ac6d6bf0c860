/*
 * Collects sign-ups for each tourney until its start, then makes as many tournaments as the
 * players fill. The first sign-up sets the timer, and later ones join its set. Requests for the
 * ranking go to the tournament table of the account.
 */
import { chunk } from 'es-toolkit';
import type { Account } from '../../accounts/Account';
import type { Handlers } from '../../accounts/Call';
import { nextStart, type Tourney } from '../../lobby/tourneys';
import { message } from '../../wire/messages';
import { Code, Refusal } from '../../wire/Refusal';
import { type House, tableOf } from '../Table';
import { MOST_ENTRANTS, Tournament } from './Tournament';
import { TournamentTable } from './TournamentTable';

/** Signs players up, and begins when it's time. */
export function tournamentDesk(house: House) {
  // An entry here means that a timer is running for that tourney.
  const waiting = new Map<Tourney, Set<Account>>();

  function begin(tourney: Tourney): void {
    // Deleting the sign-up also tells whether it still stood, so whoever has withdrawn is dropped.
    const accounts = [...waiting.get(tourney)!].filter((account) => account.signups.delete(tourney.id));
    waiting.delete(tourney);
    // Fourteen players make a group of twelve and one of two, which bots fill up.
    for (const group of chunk(accounts, MOST_ENTRANTS)) new Tournament(house, tourney, group);
  }

  return (account: Account, tourney: Tourney): void => {
    const last = tableOf(house, account);
    // Frees a player who is out but hasn't come back to hear it.
    if (last instanceof TournamentTable && last.isOverFor(account)) last.leave(account);
    account.signups.add(tourney.id);
    const others = waiting.get(tourney);
    if (others) {
      others.add(account);
      return;
    }
    waiting.set(tourney, new Set([account]));
    const { now } = house.clock;
    // The start is in seconds and the clock in milliseconds.
    house.later(nextStart(tourney, now) * 1000 - now, () => begin(tourney));
  };
}

export const tournamentRequests = (house: House): Handlers => ({
  'cproto.RankListReq': ({ account, answer }) => {
    const table = tableOf(house, account);
    if (!(table instanceof TournamentTable)) throw new Refusal(Code.NotAllowed, '比赛已经结束');
    answer(message('cproto.RankListAck', table.ranking(table.seatOf(account))));
  },
});
