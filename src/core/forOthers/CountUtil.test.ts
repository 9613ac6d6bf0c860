/*
 * Checks that the three decorators work together on one counter, which outlives the single
 * instance.
 */
import { expect, test, vi } from 'vitest';
import { CountUtil } from './CountUtil';

test('a method runs while the count of its class allows it', () => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  class Guide {
    /**
     * The limit is outermost and looks before the count rises: 0 and 1 pass, 2 blocks.
     */
    @CountUtil.limitCount('shown', '<', 2)
    @CountUtil.addCount('shown')
    show(name: string) {
      return name;
    }

    @CountUtil.clearCount('shown')
    reset() {}
  }
  expect(['a', 'b', 'c'].map((name) => new Guide().show(name))).toEqual(['a', 'b', undefined]);
  new Guide().reset();
  expect(new Guide().show('d')).toBe('d');
});
