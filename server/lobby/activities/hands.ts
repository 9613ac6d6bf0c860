import { always, dayOf, type Visit } from './Activity';

/** What the player had played when a day began for him. His first day began with nothing. */
const mornings = always(() => ({ day: '', hands: 0 }));

export const handsEver = ({ account }: Pick<Visit, 'account'>): number =>
  [...account.handsPlayed.values()].reduce((sum, hands) => sum + hands, 0);

export function handsToday(visit: Visit): number {
  const morning = mornings(visit);
  const day = dayOf(visit.world.clock.now);
  if (morning.day && morning.day !== day) morning.hands = handsEver(visit);
  morning.day = day;
  return handsEver(visit) - morning.hands;
}
