// npm run screens: pictures of every screen in three windows, in dist/shots/, and what doesn't fit on them.
//   npm run screens -- MallView     of those with that in their name
import { spawnSync } from 'node:child_process';
import { installBrowser, installPackages } from './ready.mjs';

installPackages();
installBrowser();
const tests = [
  'vitest',
  'run',
  '--config',
  'tests/browser/vitest.config.ts',
  'tests/browser/screens.test.ts',
];
const env = { ...process.env, SCREENS: process.argv[2] ?? '' };
const { status } = spawnSync('npx', ['--no-install', ...tests], { stdio: 'inherit', env });
process.exit(status ?? 1);
