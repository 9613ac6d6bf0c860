import { range } from 'es-toolkit';
import type { Payment } from '../games/Game';

/** What each seat wins by these payments, and loses as less than 0. */
export function balance(seats: number, payments: readonly Payment[]): number[] {
  const won = range(seats).map(() => 0);
  for (const { from, to, coins } of payments) {
    won[from]! -= coins;
    won[to]! += coins;
  }
  return won;
}

/** The same payments, so lowered that nobody pays or gets more in all than they hold. */
export const limitTo = (held: readonly number[], payments: readonly Payment[]): Payment[] =>
  limit(limit(payments, 'from', held), 'to', held);

function limit(payments: readonly Payment[], side: 'from' | 'to', held: readonly number[]): Payment[] {
  const shares = held.map((most, seat) => {
    const total = payments.reduce((sum, payment) => sum + (payment[side] === seat ? payment.coins : 0), 0);
    return total > most ? most / total : 1;
  });
  return payments.map((payment) => ({
    ...payment,
    coins: Math.floor(payment.coins * shares[payment[side]]!),
  }));
}
