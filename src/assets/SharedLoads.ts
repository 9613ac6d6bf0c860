import type { Done } from '../engine/bundle';
import { guard } from '../engine/errors';

/** Loads that several callers may wait for: each is begun once, and all hear its end in the order of asking. */
export class SharedLoads<T> {
  private readonly waiting = new Map<string, Done<T>[]>();

  join(name: string, done: Done<T>, begin: (end: Done<T>) => void): void {
    const others = this.waiting.get(name);
    if (others) {
      others.push(done);
      return;
    }
    const all = [done];
    this.waiting.set(name, all);
    begin((error, result) => {
      this.waiting.delete(name); // first, so that a callback may ask anew
      for (const tell of all) guard(`the load of ${name}`, () => tell(error, result));
    });
  }
}
