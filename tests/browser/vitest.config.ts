import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    include: ['tests/browser/**/*.test.ts'],
    globalSetup: 'tests/browser/buildClient.ts',
    // Generous: nobody waits for longer than it takes.
    testTimeout: 180_000,
    hookTimeout: 120_000,
    // Each file has a browser and a server of its own; more at once would only wait for each other.
    maxWorkers: 3,
  },
});
