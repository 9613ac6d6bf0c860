import { defineConfig, mergeConfig } from 'vitest/config';
import viteConfig from './vite.config.ts';

process.env.TZ = 'Asia/Shanghai'; // the server's: meals and days are those of its clock

export default mergeConfig(
  viteConfig,
  defineConfig({
    test: {
      pool: 'threads', // they start sooner than processes
      isolate: false, // a thread takes one file after the other: see `afresh.ts`
      // Whole hands are played in some of them, and a machine may be busy.
      testTimeout: 900_000,
      hookTimeout: 900_000,
      setupFiles: ['afresh', 'quietLog', 'readFirst'].map((name) => `tests/headless/${name}.ts`),
      include: ['src/**/*.test.ts', 'server/**/*.test.ts', 'art/**/*.test.ts', 'tests/headless/**/*.test.ts'],
    },
  }),
);
