// biome-ignore lint/suspicious/noExplicitAny: what TypeScript asks of a mixin's constructor
type Class<T> = abstract new (...args: any[]) => T;

/**
 * A record with fields that all take their first values again at once, at `renew()`. A record may be built upon another
 * one: then `renew()` begins with the fields of that.
 *
 *   const newHand = () => ({ cards: [] as number[], isLandlord: false });
 *   class Player extends withFields(GamePlayer, newHand) {}
 */
export function withFields<Base extends Class<object>, Fields extends object>(
  base: Base,
  first: () => Fields,
): Base & Class<Fields & { renew(): void }> {
  abstract class Renewable extends (base as Class<{ renew?(): void }>) {
    // biome-ignore lint/suspicious/noExplicitAny: see above
    constructor(...args: any[]) {
      super(...args);
      this.renew();
    }

    override renew(): void {
      super.renew?.();
      // biome-ignore lint/plugin: the class gets its fields here
      Object.assign(this, first());
    }
  }
  return Renewable as never;
}
