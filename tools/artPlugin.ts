import { createHash } from 'node:crypto';
import { existsSync } from 'node:fs';
import { parse } from 'node:path';
import { once } from 'es-toolkit';
import type { Plugin } from 'vite';

const MODULE = 'virtual:art';

/** What the login and the lobby show: the page asks for it before the program does. */
const first = [
  'module_login_scene.svg',
  'module_login_common.svg',
  'module_hall_common.svg',
  'module_hallscene.svg',
  'module_hall_common_room.svg', // behind whatever is opened next
  'login_scene_runner.json',
  'login_common_loading.json',
  'hallscene_SpineEffect.json',
];

declare module 'vite' {
  interface UserConfig {
    /** The folder whose files take the place of drawn ones. */
    realFiles?: string;
  }
}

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
  let realFiles = '';
  const load = once(async () => {
    const { runnerImport } = await import('vite');
    const { module } = await runnerImport<typeof import('../art/Art')>('./art/Art.ts');
    return new module.Art(realFiles);
  });
  /** What a build writes, by the names that the recipes know. */
  const releasedFiles = once(async () => {
    const art = await load();
    const named = [...art.files].map((file) => {
      const { data } = art.read(file)!;
      return [file, { name: releasedName(file, data), data }] as const;
    });
    return new Map(named);
  });
  return {
    name: 'art',
    configResolved(config) {
      realFiles = config.realFiles ?? '';
    },
    async buildStart() {
      if (!existsSync(realFiles) || this.environment.name !== 'client') return;
      const { refused } = (await load()).real;
      if (refused.length === 0) return;
      const text = `these real files can't be used:\n${refused.join('\n')}`;
      // Players would get the drawn one among real ones, and nobody would know.
      if (this.environment.mode === 'build') this.error(text);
      this.warn(text);
    },
    resolveId: (id) => (id === MODULE || id.startsWith(`${MODULE}/`) ? `\0${id}` : null),
    /** "virtual:art" is the index of every bundle, "virtual:art/resources" that of one. "virtual:art/first" lists files. */
    async load(id) {
      if (!id.startsWith(`\0${MODULE}`)) return null;
      const { index, files: known } = await load();
      const bundle = id.split('/')[1];
      // Not for the tools that play without a screen: they ask the recipes.
      const { mode, name } = this.environment;
      const files = mode === 'build' && name === 'client' ? await releasedFiles() : null;
      const named = (_: string, value: unknown) => files?.get(value as string)?.name ?? value;
      const parts: Record<string, unknown> = { ...index, first: first.filter((file) => known.has(file)) };
      return `export default ${JSON.stringify(bundle ? parts[bundle] : index, named)}`;
    },
    configureServer(server) {
      server.middlewares.use('/art/', async (request, reply, next) => {
        const file = (await load()).read(decodeURIComponent(request.url!.slice(1).split('?')[0]!));
        if (!file) return next();
        reply.setHeader('content-type', file.type);
        reply.end(file.data);
      });
    },
    async generateBundle() {
      if (this.environment.name !== 'client') return;
      for (const { name, data } of (await releasedFiles()).values())
        this.emitFile({ type: 'asset', fileName: `art/${name}`, source: data });
    },
  };
}
