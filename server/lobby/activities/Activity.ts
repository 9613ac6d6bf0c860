import type { Account } from '../../accounts/Account';
import type { Items } from '../../accounts/Item';
import type { World } from '../../World';
import type { Fields } from '../../wire/Fields';
import type { Payments } from '../payments';

/** How far a player is with an activity. */
export enum Status {
  Closed = 0,
  /** There is something to claim. Some activities pop up in the lobby then. */
  Claimable = 1,
  Partly = 2,
  Done = 3,
}

/** A player's request to an activity. */
export interface Visit {
  account: Account;
  world: World;
  payments: Payments;
  /** The activity's own part of it. */
  sent: Fields;
}

/** What is answered to a claim. The player gets what it names. */
export interface Answer {
  items?: Items;
  /** The same, where the client adds it to its balance at once. */
  vals?: Items;
  [field: string]: unknown;
}

/** One activity: `allActivities.ts` lists them. */
export interface Activity {
  name: string;
  status(visit: Visit): Status;
  /** What its window draws. */
  panel(visit: Visit): object;
  /** By the full name of the activity's own request. Throws a `Refusal`, and then pays nothing. */
  claims: Record<string, (visit: Visit) => Answer>;
}

type Who = Pick<Visit, 'account' | 'world'>;

/** What all activities keep of the players. */
const books: WeakMap<Account, { period: string; state: object }>[] = [];

/** Gives the state of a player, which begins anew with each period. */
function kept<State extends object>(periodOf: (time: number) => string, fresh: () => State) {
  const states = new WeakMap<Account, { period: string; state: State }>();
  books.push(states);
  return ({ account, world }: Who): State => {
    const period = periodOf(world.clock.now);
    const known = states.get(account);
    if (known?.period === period) return known.state;
    const state = fresh();
    states.set(account, { period, state });
    return state;
  };
}

/** Gives what takes everything back that a request changes from now on: it may be refused at its very end. */
export function remember(account: Account): () => void {
  const pages = books.flatMap((book) => book.get(account) ?? []);
  const former = structuredClone(pages);
  const decorations = structuredClone(account.decorations);
  return () => {
    account.decorations = decorations;
    for (const [i, { state }] of pages.entries()) Object.assign(state, former[i]!.state);
  };
}

/** 1 to 7: a week begins on Monday. */
export const weekday = (time: number): number => new Date(time).getDay() || 7;

export const dayOf = (time: number): string => new Date(time).toDateString();
function weekOf(time: number): string {
  const monday = new Date(time);
  return dayOf(monday.setDate(monday.getDate() + 1 - weekday(time)));
}
function monthOf(time: number): string {
  const date = new Date(time);
  return `${date.getFullYear()}-${date.getMonth()}`;
}

/** What an activity keeps of each player until midnight: `const draws = eachDay(() => ({ count: 0 }))`. */
export const eachDay = <State extends object>(fresh: () => State) => kept(dayOf, fresh);
export const eachWeek = <State extends object>(fresh: () => State) => kept(weekOf, fresh);
export const eachMonth = <State extends object>(fresh: () => State) => kept(monthOf, fresh);
/** The same for as long as the server runs. */
export const always = <State extends object>(fresh: () => State) => kept(() => '', fresh);
