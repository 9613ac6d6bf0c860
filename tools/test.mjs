// npm test: types, lint, unit tests, then the client in a real browser. Nothing is skipped.
import { spawnSync } from 'node:child_process';
import { installBrowser, installPackages } from './ready.mjs';

installPackages();
installBrowser();

const steps = [
  ['types', ['tsc']],
  ['lint', ['biome', 'check', '.']],
  ['unit and headless tests', ['vitest', 'run']],
  ['browser tests', ['vitest', 'run', '--config', 'tests/browser/vitest.config.ts']],
];
for (const [name, command] of steps) {
  console.log(`\n== ${name}`);
  const { status } = spawnSync('npx', ['--no-install', ...command], { stdio: 'inherit' });
  if (status !== 0) {
    console.error(`\n${name}: failed`);
    process.exit(1);
  }
}
