// npm test: types, lint, unit tests, whole hands and visits, then the client in a real browser. Nothing is skipped.
import { spawnSync } from 'node:child_process';
import { installBrowser, installPackages } from './ready.mjs';

installPackages();
installBrowser();

const npx = (...command) => ['npx', '--no-install', ...command];
const steps = [
  ['types', npx('tsc')],
  ['lint', npx('biome', 'check', '.')],
  ['unit and headless tests', npx('vitest', 'run')],
  ['whole hands, and visits on a bad line', ['node', 'tools/play.mjs', 'every', '--count', '20']],
  ['browser tests', npx('vitest', 'run', '--config', 'tests/browser/vitest.config.ts')],
];
for (const [name, [program, ...args]] of steps) {
  console.log(`\n== ${name}`);
  const { status } = spawnSync(program, args, { stdio: 'inherit' });
  if (status !== 0) {
    console.error(`\n${name}: failed`);
    process.exit(1);
  }
}
