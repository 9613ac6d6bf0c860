import { basename } from 'node:path';
import { defineConfig } from 'vitest/config';
import { BaseSequencer, type TestSpecification } from 'vitest/node';

/** One that began late would go on alone at the end. */
const longest = ['screens', 'ddz', 'tournament', 'guandan', 'launch'];

class LongestFirst extends BaseSequencer {
  override async sort(files: TestSpecification[]): Promise<TestSpecification[]> {
    const isLong = ({ moduleId }: TestSpecification) => longest.includes(basename(moduleId, '.test.ts'));
    return [...files.filter(isLong), ...files.filter((file) => !isLong(file))];
  }
}

export default defineConfig({
  test: {
    include: ['tests/browser/**/*.test.ts'],
    globalSetup: 'tests/browser/buildClient.ts',
    // Generous, for busy machines: nobody waits for longer than it takes.
    testTimeout: 900_000,
    hookTimeout: 900_000,
    expect: { poll: { timeout: 120_000 } },
    // Each has a browser and a server of its own, and waits for the clocks of a table most of the time.
    maxWorkers: '100%',
    sequence: { sequencer: LongestFirst },
  },
});
