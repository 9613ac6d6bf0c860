/*
 * Wraps methods so that they count their calls, run only at certain counts, or reset a count. The
 * decorators meet through the counter's name: those with the same name on one class work on the
 * same field of its constructor. Stacked decorators are applied from the bottom up, so the top one
 * runs first, and their order decides whether a limit sees the count before or after it rises.
 */
import { engine } from '../../engine/engine';

/** Counters lie on the class, so all its instances share them. */
type Counters = Record<string, number | undefined>;
type Call = (this: object, ...args: unknown[]) => unknown;

/**
 * The prefix keeps counters apart from the class's own static members.
 */
const fieldOf = (name: string) => `custom_decorator_add_count_${name}`;
const countersOf = (instance: object) => instance.constructor as unknown as Counters;

const comparisons: Readonly<Record<string, (a: number, b: number) => boolean>> = {
  '>': (a, b) => a > b,
  '=': (a, b) => a === b,
  '<': (a, b) => a < b,
  '!=': (a, b) => a !== b,
  '>=': (a, b) => a >= b,
  '<=': (a, b) => a <= b,
};

/** Puts a function around a decorated method. */
const around =
  (wrap: (method: Call, title: string) => Call) =>
  (_prototype: object, title: string, descriptor: PropertyDescriptor): void => {
    // The descriptor is changed in place and nothing is returned; the decorator helper then
    // defines the method from it.
    descriptor.value = wrap(descriptor.value, title);
  };

/**
 * Method decorators: one counts the calls of a method, another lets a method run only at certain counts.
 *
 *   @CountUtil.limitCount('guide', '<', 3) showGuide() {}
 */
export class CountUtil {
  static addCount(name: string, up = true) {
    const field = fieldOf(name);
    const count = around(
      (method, title) =>
        function (...args) {
          const counters = countersOf(this);
          // Counted before the method runs, so a call that throws counts too. Counting down may go
          // below zero.
          counters[field] = (counters[field] ?? 0) + (up ? 1 : -1);
          engine.console.log(title, field, '=', counters[field]);
          return method.apply(this, args);
        },
    );
    return (prototype: object, title: string, descriptor: PropertyDescriptor): void => {
      // Runs once, when the class is defined: the prototype's `constructor` is the class itself,
      // so the count starts at 0 before any instance exists.
      countersOf(prototype)[field] = 0;
      count(prototype, title, descriptor);
    };
  }

  static limitCount(name: string, op: string, value: number) {
    const field = fieldOf(name);
    return around(
      (method, title) =>
        function (...args) {
          const count = countersOf(this)[field] ?? 0;
          // An operator that isn't in the table gives false, so the method doesn't run.
          const condition = comparisons[op]?.(count, value) ?? false;
          engine.console.log(title, field, count, op, value, 'condition =', condition);
          // A blocked call returns undefined, which a caller can't tell from a method that returns
          // nothing.
          return condition ? method.apply(this, args) : undefined;
        },
    );
  }

  static clearCount(name: string) {
    const field = fieldOf(name);
    return around(
      (method, title) =>
        function (...args) {
          // Reset before the method runs, so whatever it calls already meets a count of 0.
          countersOf(this)[field] = 0;
          engine.console.log(title, field, 'clear');
          return method.apply(this, args);
        },
    );
  }
}
