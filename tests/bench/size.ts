import { gzipSync } from 'node:zlib';
import { build, type Rollup } from 'vite';
import { firstChunks } from '../../tools/stopsPlugin';
import type { Figure } from './figure';

/** Compressed size of what a page fetches before its first own line runs, in KB. */
async function firstScript(config: Parameters<typeof build>[0]): Promise<number> {
  const { output } = (await build({ logLevel: 'error', ...config })) as Rollup.RollupOutput;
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
    atMost: 1.3,
    async measure() {
      const ours = await firstScript({ configFile: 'vite.config.ts', build: { write: false } });
      const theirs = await firstScript({
        configFile: false,
        build: { write: false, target: 'es2022', rollupOptions: { input: 'virtual:plain' } },
        plugins: [
          {
            name: 'plain',
            resolveId: (id) => (id === 'virtual:plain' ? id : null),
            load: (id) => (id === 'virtual:plain' ? plainPage : null),
          },
        ],
      });
      console.log({ ours, theirs });
      return ours / theirs;
    },
  },
];
