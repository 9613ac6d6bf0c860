import { writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import type { Plugin } from 'vite';

/**
 * Puts each file compressed beside itself, for web servers that would else do it for every player. Not so the page: it's
 * the last file of a release that players may get.
 */
export function compressPlugin(): Plugin {
  return {
    name: 'compress',
    apply: 'build',
    async writeBundle({ dir }, bundle) {
      const { VITE_CHANNEL = 'web' } = this.environment.config.env;
      if (VITE_CHANNEL !== 'web') return; // a package is compressed as a whole
      for (const [name, file] of Object.entries(bundle)) {
        if (!/\.(js|json|svg)$/.test(name)) continue;
        const data = gzipSync(file.type === 'chunk' ? file.code : file.source, { level: 9 });
        await writeFile(join(dir!, `${name}.gz`), data);
      }
    },
  };
}
