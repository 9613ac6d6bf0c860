import type { Plugin } from 'vite';
import type * as Art from '../art';

const MODULE = 'virtual:art';

/**
 * Gives the client its pictures: the index of what each bundle holds as a module, and the sheets as files.
 * The recipes behind them run here only and never ship.
 */
export function artPlugin(): Plugin {
  let art: Promise<typeof Art> | null = null;
  const load = () => {
    art ??= import('vite')
      .then(({ runnerImport }) => runnerImport<typeof Art>('./art/index.ts'))
      .then((r) => r.module);
    return art;
  };
  return {
    name: 'art',
    resolveId: (id) => (id === MODULE || id.startsWith(`${MODULE}/`) ? `\0${id}` : null),
    /** "virtual:art" is the index of every bundle, "virtual:art/resources" that of one. */
    async load(id) {
      if (!id.startsWith(`\0${MODULE}`)) return null;
      const { artIndex } = await load();
      const bundle = id.split('/')[1];
      return `export default ${JSON.stringify(bundle ? artIndex[bundle] : artIndex)}`;
    },
    configureServer(server) {
      server.httpServer?.once('listening', async () => {
        const { refusals } = await load();
        if (refusals.length > 0)
          server.config.logger.warn(`Real files that can’t be used:\n${refusals.join('\n')}`);
      });
      server.middlewares.use('/art/', async (request, reply, next) => {
        const { readArtFile } = await load();
        const file = await readArtFile(decodeURIComponent(request.url!.slice(1).split('?')[0]!));
        if (!file) return next();
        reply.setHeader('content-type', file.type);
        reply.end(file.data);
      });
    },
    async generateBundle() {
      if (this.environment.name !== 'client') return;
      const { artFiles, readArtFile, refusals } = await load();
      // Players would get the drawn one among real ones, and nobody would know.
      if (refusals.length > 0) this.error(`Real files that can’t be used:\n${refusals.join('\n')}`);
      for (const name of artFiles) {
        const file = await readArtFile(name);
        this.emitFile({ type: 'asset', fileName: `art/${name}`, source: file!.data });
      }
    },
  };
}
