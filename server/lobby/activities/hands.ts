import { always, dayOf, type Visit } from './Activity';

type Who = Pick<Visit, 'account' | 'world'>;

/** What the player had played when a day began for him. His first day began with nothing. */
const mornings = always(() => ({ day: '', hands: 0 }));

export const handsEver = ({ account }: Pick<Visit, 'account'>): number =>
  [...account.handsPlayed.values()].reduce((sum, hands) => sum + hands, 0);

export function handsToday(who: Who): number {
  const morning = mornings(who);
  const day = dayOf(who.world.clock.now);
  if (morning.day && morning.day !== day) morning.hands = handsEver(who);
  morning.day = day;
  return handsEver(who) - morning.hands;
}

/** A hand is over, at whatever table. */
export function countHand(who: Who, match: number): void {
  handsToday(who); // the day may begin with it
  const { handsPlayed } = who.account;
  handsPlayed.set(match, (handsPlayed.get(match) ?? 0) + 1);
}
