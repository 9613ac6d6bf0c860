// npm run hands, npm run visits: builds the client together with the tool that plays it, and runs that.
//   node tools/play.mjs hands --game ddz --count 200
//   node tools/play.mjs every --count 20     both tools for every game, and a few other matches, as in npm test
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { availableParallelism, tmpdir } from 'node:os';
import { join } from 'node:path';
import { installPackages } from './ready.mjs';
import { runNode } from './runNode.mjs';

const [what, ...args] = process.argv.slice(2);
if (args.includes('--help')) {
  const [heading] = readFileSync(`tests/${what}.ts`, 'utf8').split('\nimport ');
  console.log(heading.replaceAll(/^\/\/ /gm, ''));
  process.exit();
}

installPackages();
const { build, loadConfigFromFile } = await import('vite');
const { limitAsync } = await import('es-toolkit');

const folder = mkdtempSync(join(tmpdir(), 'play-'));
process.on('exit', () => rmSync(folder, { recursive: true, force: true }));
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => process.exit(1));

process.env.NODE_ENV = 'development'; // else the client has no guest accounts
const { config } = await loadConfigFromFile({ command: 'serve', mode: 'development' });
await build({
  configFile: false,
  logLevel: 'error',
  plugins: config.plugins.filter(({ name }) => ['art', 'channels'].includes(name)),
  ssr: { noExternal: true },
  build: {
    ssr: true,
    outDir: folder,
    emptyOutDir: false,
    sourcemap: true,
    rollupOptions: {
      input: { hands: 'tests/hands.ts', visits: 'tests/visits.ts', games: 'tests/headless/games.ts' },
      output: { entryFileNames: '[name].mjs', chunkFileNames: '[name]-[hash].mjs' },
    },
  },
});

/** Gives the exit code. */
async function play(tool, options, isAlone) {
  const command = ['--enable-source-maps', join(folder, `${tool}.mjs`), ...options];
  const { code, said } = await runNode(command, isAlone ? 'inherit' : 'pipe');
  if (!isAlone) console.log(`${tool} ${options.join(' ')}\n${said}`);
  return code;
}

if (what === 'every') {
  const { games, roomGames } = await import(join(folder, 'games.mjs'));
  // More at once would take the time from what `npm test` runs beside them.
  const start = limitAsync(play, Math.ceil(availableParallelism() / 2));
  // Ids are long with an odd seed, and short with an even one.
  const runs = ['hands', 'visits'].flatMap((tool, i) =>
    Object.keys(games).map((game) => start(tool, ['--game', game, '--seed', String(1 + i), ...args], false)),
  );
  // The line stays, and the player looks at something else for a while.
  for (const game of Object.keys(games))
    runs.push(start('hands', ['--game', game, '--away', '--count', '10', '--seed', '2'], false));
  // A room is several hands.
  for (const game of roomGames) runs.push(start('hands', ['--game', game, '--room', '--count', '4'], false));
  for (const game of ['ddz', 'mjhaeb'])
    for (const match of ['--wheel', '--tournament'])
      runs.push(start('hands', ['--game', game, match, '--count', '4'], false));
  const codes = await Promise.all(runs);
  console.log(`${codes.filter((code) => code === 0).length} of ${codes.length} runs without a fault`);
  process.exit(Math.max(...codes));
}
process.exit(await play(what, args, true));
