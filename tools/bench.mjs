// npm run bench [part of a name]: every figure that the project watches, with its limit.
import { spawnSync } from 'node:child_process';
import { readdirSync } from 'node:fs';
import { installBrowser, installPackages } from './ready.mjs';

installPackages();
installBrowser();
const files = readdirSync('tests/bench').filter((name) => /(?<!run|figure)\.ts$/.test(name));
// One after the other, each in a process of its own: what one has the compiler learn can slow down the next.
const results = files.map((file) => {
  const args = ['--expose-gc', 'tools/run.mjs', 'tests/bench/run.ts', file, ...process.argv.slice(2)];
  return spawnSync(process.execPath, args, { stdio: 'inherit' }).status;
});
process.exit(results.every((status) => status === 0) ? 0 : 1);
