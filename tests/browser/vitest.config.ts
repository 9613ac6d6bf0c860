import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    include: ['tests/browser/**/*.test.ts'],
    testTimeout: 120_000,
    hookTimeout: 60_000,
    // Each file has a browser and a server of its own; more at once would only wait for each other.
    maxWorkers: 3,
  },
});
