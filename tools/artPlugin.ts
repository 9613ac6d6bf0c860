import { createHash } from 'node:crypto';
import { parse } from 'node:path';
import type { Plugin } from 'vite';
import type * as Art from '../art';

const MODULE = 'virtual:art';

/** Calls a file after what is in it: so the files of two releases can lie in one folder, each with its own places of pictures. */
function releasedName(file: string, data: string | Buffer): string {
  const { dir, name, ext } = parse(file);
  const hash = createHash('sha256').update(data).digest('base64url').slice(0, 8);
  return `${dir && `${dir}/`}${name}-${hash}${ext}`;
}

/**
 * Gives the client its pictures: the index of what each bundle holds as a module, and the sheets as files.
 * The recipes behind them run here only and never ship.
 */
export function artPlugin(): Plugin {
  let art: Promise<typeof Art> | null = null;
  let released: Promise<Map<string, { name: string; data: string | Buffer }>> | null = null;
  const load = () => {
    art ??= import('vite')
      .then(({ runnerImport }) => runnerImport<typeof Art>('./art/index.ts'))
      .then((r) => r.module);
    return art;
  };
  const readAll = async () => {
    const { artFiles, readArtFile } = await load();
    const files = [...artFiles].map(async (file) => {
      const { data } = (await readArtFile(file))!;
      return [file, { name: releasedName(file, data), data }] as const;
    });
    return new Map(await Promise.all(files));
  };
  /** What a build writes, by the names that the recipes know. */
  const releasedFiles = () => {
    released ??= readAll();
    return released;
  };
  return {
    name: 'art',
    resolveId: (id) => (id === MODULE || id.startsWith(`${MODULE}/`) ? `\0${id}` : null),
    /** "virtual:art" is the index of every bundle, "virtual:art/resources" that of one. */
    async load(id) {
      if (!id.startsWith(`\0${MODULE}`)) return null;
      const { artIndex } = await load();
      const bundle = id.split('/')[1];
      // Not for the tools that play without a screen: they ask the recipes.
      const { mode, name } = this.environment;
      const files = mode === 'build' && name === 'client' ? await releasedFiles() : null;
      const named = (_: string, value: unknown) => files?.get(value as string)?.name ?? value;
      return `export default ${JSON.stringify(bundle ? artIndex[bundle] : artIndex, named)}`;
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
      const { refusals } = await load();
      // Players would get the drawn one among real ones, and nobody would know.
      if (refusals.length > 0) this.error(`Real files that can’t be used:\n${refusals.join('\n')}`);
      for (const { name, data } of (await releasedFiles()).values())
        this.emitFile({ type: 'asset', fileName: `art/${name}`, source: data });
    },
  };
}
