// npm test: types, lint, unit tests, whole hands and visits, and the client in a real browser. Nothing is skipped.
import { installPackages, missingForBrowsers } from './ready.mjs';
import { runNode } from './runNode.mjs';

installPackages();
missingForBrowsers(); // who has to install them himself hears of it at once

const red = [];

async function run(name, ...command) {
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
const others = {
  'whole hands, and visits on a bad line': runNode(['tools/play.mjs', 'every', '--count', '20'], 'pipe'),
  'browser tests': runNode(['tools/testInBrowsers.mjs'], 'pipe'),
};
await run('unit and headless tests', 'node_modules/vitest/vitest.mjs', 'run');
for (const [name, ending] of Object.entries(others)) {
  console.log(`\n== ${name}`);
  const { code, said } = await ending;
  // Of what went well, the closing lines will do.
  console.log(code === 0 ? said.trimEnd().split('\n\n').at(-1) : said);
  if (code !== 0) red.push(name);
}
stopIfRed();
console.log('\neverything passed');
