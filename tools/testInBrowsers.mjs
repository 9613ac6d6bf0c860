// The part of `npm test` that needs browsers, which it installs where they are missing.
import { installBrowser } from './ready.mjs';
import { runNode } from './runNode.mjs';

installBrowser();
const tests = ['node_modules/vitest/vitest.mjs', 'run', '--config', 'tests/browser/vitest.config.ts'];
const { code } = await runNode([...tests, ...process.argv.slice(2)]);
process.exit(code);
