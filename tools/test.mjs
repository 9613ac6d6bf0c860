// npm test: types, lint, unit tests, whole hands and visits, and the client in a real browser. Nothing is skipped.
import { installPackages, missingForBrowsers } from './ready.mjs';
import { runNode } from './runNode.mjs';

installPackages();
missingForBrowsers(); // who has to install them himself hears of it at once

const red = [];

/** After a red step none of these follows. */
async function run(name, ...command) {
  if (red.length > 0) return;
  console.log(`\n== ${name}`);
  const { code } = await runNode(command);
  if (code !== 0) red.push(name);
}

/** What is red is the last that anybody reads. */
function stopIfRed() {
  if (red.length === 0) return;
  console.error(`\n${red.join(', ')}: failed`);
  process.exit(1);
}

await run('types', 'node_modules/typescript/bin/tsc');
await run('lint', 'node_modules/@biomejs/biome/bin/biome', 'check', '.');
stopIfRed();

// A browser mostly waits for the clocks of a table. That it can do beside the others.
const browsers = runNode(['tools/testInBrowsers.mjs'], 'pipe');
await run('unit and headless tests', 'node_modules/vitest/vitest.mjs', 'run');
await run('whole hands, and visits on a bad line', 'tools/play.mjs', 'every', '--count', '20');
console.log('\n== browser tests');
const { code, said } = await browsers;
if (code !== 0) {
  console.log(said);
  red.push('browser tests');
}
stopIfRed();
