import { relative } from 'node:path';
import { expect, Snapshots } from 'vitest';

// A story that has changed says where it fails what to do about it.
expect.extend({
  toMatchSnapshot(received: unknown, hint?: string) {
    const result = Snapshots.toMatchSnapshot.call(this, received, hint);
    const file = relative(process.cwd(), this.testPath!);
    const advice = `Read what has changed. If it's meant, keep it: npx vitest run ${file} -u`;
    return { ...result, message: () => `${result.message()}\n${advice}` };
  },
});
