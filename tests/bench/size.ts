/*
 * Builds the web client in memory and measures what comes out: the compressed first script, the
 * chunks a table adds to the match list, and the modules of other channels that got in. The three
 * figures share one client build. The first figure also builds a small PixiJS page to compare
 * with.
 */
import { gzipSync } from 'node:zlib';
import { build, type Rollup } from 'vite';
import { chunksOf, firstChunks } from '../../tools/stopsPlugin';
import type { Figure } from './figure';

type Output = Rollup.RollupOutput['output'];

async function built(config: Parameters<typeof build>[0]): Promise<Output> {
  return ((await build({ logLevel: 'error', ...config })) as Rollup.RollupOutput).output;
}

let client: Promise<Output> | null = null;
/** For the web, as it is when nothing is said. */
function builtClient(): Promise<Output> {
  // Nothing is written to disk; the output is held in memory, and later calls get the same
  // promise.
  client ??= built({ configFile: 'vite.config.ts', build: { write: false } });
  return client;
}

/**
 * The lookaheads test only how a name begins, and case doesn't matter: a folder whose name starts
 * with "web" or "pay" is passed over too. Under channels/pay/ a name counts if it ends in Cashier
 * and doesn't start with "dev".
 */
const ofOtherChannels =
  /\/src\/(host\/app\/|channels\/(?!base|develop|login|pay|web)\w+\/|channels\/pay\/(?!dev)\w+Cashier)/i;

/** Compressed size of what a page fetches before its first own line runs, in KB. */
function firstScript(output: Output): number {
  // Each chunk is compressed by itself, as it would be fetched, and the sum is divided by 1024.
  return firstChunks(output).reduce((sum, { code }) => sum + gzipSync(code).length, 0) / 1024;
}

const plainPage = `
  import { Application, CanvasRenderer, Container, Graphics, NineSliceSprite, Sprite, Text, WebGLRenderer } from 'pixi.js';
  globalThis.pixi = [Application, CanvasRenderer, Container, Graphics, NineSliceSprite, Sprite, Text, WebGLRenderer];
`;

export const figures: Figure[] = [
  {
    name: 'the first script, against a page that can draw the same with PixiJS',
    unit: 'times',
    atMost: 1.17,
    async measure() {
      const ours = firstScript(await builtClient());
      const plain = await built({
        configFile: false,
        build: { write: false, target: 'es2022', rollupOptions: { input: 'virtual:plain' } },
        plugins: [
          {
            name: 'plain',
            // The page exists only as a string, so its id is claimed here; null leaves all other
            // ids to the usual resolution.
            resolveId: (id) => (id === 'virtual:plain' ? id : null),
            load: (id) => (id === 'virtual:plain' ? plainPage : null),
          },
        ],
      });
      const theirs = firstScript(plain);
      console.log({ ours, theirs });
      return ours / theirs;
    },
  },
  {
    name: 'code that comes between the match list and a table of Dou Di Zhu',
    unit: 'files',
    atMost: 8,
    async measure() {
      const output = await builtClient();
      const list = chunksOf(['match'], output);
      const table = ['startGameCodeNode_ddz.prefab', 'ddzScene.prefab', 'ddzJdPlayView.prefab'];
      // Both lists come from the same output, so a chunk that the match list has already loaded is
      // recognised and not counted again.
      return chunksOf(table, output).filter((chunk) => !list.includes(chunk)).length;
    },
  },
  {
    name: 'code of app stores and mini games in the client for the web',
    unit: 'files',
    atMost: 0,
    async measure() {
      // Assets have no moduleIds and add nothing. What is counted is source modules, not chunks.
      const files = (await builtClient()).flatMap((file) => (file.type === 'chunk' ? file.moduleIds : []));
      return files.filter((file) => ofOtherChannels.test(file)).length;
    },
  },
];
