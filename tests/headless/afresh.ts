import { afterAll, vi } from 'vitest';

// A thread takes one file of tests after the other. What a file has changed is taken back, as if the next ran alone.
const globals = Object.getOwnPropertyDescriptors(globalThis);
const { random } = Math;

afterAll(() => {
  vi.unstubAllGlobals();
  for (const name of Reflect.ownKeys(globalThis))
    if (!(name in globals)) Reflect.deleteProperty(globalThis, name);
  Object.defineProperties(globalThis, globals);
  Math.random = random;
  vi.resetModules();
});
