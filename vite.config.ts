import { defineConfig } from 'vite';
import { artPlugin } from './tools/artPlugin.ts';
import { channelsPlugin } from './tools/channelsPlugin.ts';
import { compressPlugin } from './tools/compressPlugin.ts';
import { scriptsPlugin } from './tools/scriptsPlugin.ts';
import { settingsPlugin } from './tools/settingsPlugin.ts';
import { stopsPlugin } from './tools/stopsPlugin.ts';
import { unusedPlugin } from './tools/unusedPlugin.ts';

export default defineConfig({
  base: './', // so that it can lie in any folder of a web server
  plugins: [
    artPlugin(),
    channelsPlugin(),
    settingsPlugin(),
    scriptsPlugin(),
    unusedPlugin(),
    stopsPlugin(),
    compressPlugin(),
  ],
  build: {
    target: 'es2020',
    // Libraries have class fields, which that target lacks. Defined by a helper, each takes several times as long.
    rolldownOptions: { transform: { assumptions: { setPublicClassFields: true } } },
    outDir: 'dist',
    // Whoever gets the client gets the licences of the libraries in it: most ask for that.
    license: { fileName: 'acknowledgements.txt' },
    chunkSizeWarningLimit: 1000,
    // What lies behind a prefab has been fetched by then: see `bundleTable.ts`.
    modulePreload: { resolveDependencies: (_, files, { hostType }) => (hostType === 'html' ? files : []) },
  },
  // Found one by one, each would reload the page of whoever comes first.
  optimizeDeps: {
    include: [
      'pixi.js',
      'es-toolkit',
      'es-toolkit/compat',
      '@esotericsoftware/spine-core',
      '@esotericsoftware/spine-pixi-v8',
      '@noble/ciphers/aes.js',
      '@noble/hashes/legacy.js',
      '@noble/hashes/utils.js',
    ],
  },
});
