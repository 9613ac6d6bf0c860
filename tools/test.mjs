// npm test: types, lint, unit tests, whole hands and visits, and the client in a real browser. Nothing is skipped.
import { spawn } from 'node:child_process';
import { installBrowser, installPackages } from './ready.mjs';

installPackages();
installBrowser();

/** With 'inherit' it speaks at once, with 'pipe' it gives its words when it ends. */
function start(command, stdio) {
  const program = spawn(process.execPath, command, { stdio });
  let said = '';
  for (const stream of [program.stdout, program.stderr])
    stream?.setEncoding('utf8').on('data', (part) => (said += part));
  return new Promise((resolve) => program.on('close', (code) => resolve({ isGreen: code === 0, said })));
}

const red = [];

/** After a red step none of these follows. */
async function run(name, ...command) {
  if (red.length > 0) return;
  console.log(`\n== ${name}`);
  const { isGreen } = await start(command, 'inherit');
  if (!isGreen) red.push(name);
}

/** What is red is the last that anybody reads. */
function stopIfRed() {
  if (red.length === 0) return;
  console.error(`\n${red.join(', ')}: failed`);
  process.exit(1);
}

const vitest = 'node_modules/vitest/vitest.mjs';
await run('types', 'node_modules/typescript/bin/tsc');
await run('lint', 'node_modules/@biomejs/biome/bin/biome', 'check', '.');
stopIfRed();

// A browser mostly waits for the clocks of a table. That it can do beside the others.
const browsers = start([vitest, 'run', '--config', 'tests/browser/vitest.config.ts'], 'pipe');
await run('unit and headless tests', vitest, 'run');
await run('whole hands, and visits on a bad line', 'tools/play.mjs', 'every', '--count', '20');
console.log('\n== browser tests');
const { isGreen, said } = await browsers;
if (!isGreen) {
  console.log(said);
  red.push('browser tests');
}
stopIfRed();
