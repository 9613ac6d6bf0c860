import { build, type Plugin, type Rollup } from 'vite';

/**
 * The way that every player goes, in stops. What a stop needs beyond those before it comes in one file: on its own the
 * bundler scatters it over a hundred, cut along what later parts happen to share.
 */
const stops: Record<string, string[]> = {
  first: ['index', 'webglRenderer'],
  painters: ['furtherPainters'],
  lobby: [
    'drawnSkeleton',
    'skeletonData',
    'main.prefab',
    'loginScene.prefab',
    'connectWaitWindow.prefab',
    'loadingWindow.prefab',
    'tipWindow.prefab',
    'toastView.prefab',
    'connectFailWindow.prefab',
    'blockEventView.prefab',
    'startNode.prefab',
    'hallScene.prefab',
  ],
  match: ['matchview.prefab', 'product_item.prefab'],
};
/** He waits for these before he sees the lobby. */
const toLobby = ['first', 'painters', 'lobby'];

/** What all card tables share is another stop. */
const tables = /[\\/]src[\\/]table[\\/]/;
const games = /[\\/]src[\\/]games[\\/]/;

/**
 * Chromium then compiles a file while it comes, beside the page. Else each function is compiled when it's first called,
 * which took half the time of the longest tasks on the way to a table. What leads to the lobby would begin later.
 */
const COMPILE_ALL = '//# allFunctionsCalledOnLoad';

type Output = Rollup.RollupOutput['output'];

/** A first, unwritten build finds out what belongs to each stop. */
export function stopsPlugin(): Plugin {
  const name = 'stops';
  return {
    name,
    apply: 'build',
    async config(config) {
      const plugins = config.plugins!.flat().filter((plugin) => plugin && (plugin as Plugin).name !== name);
      const trial = { ...config, configFile: false as const, plugins, logLevel: 'error' as const };
      const { output } = (await build({
        ...trial,
        build: { ...config.build, write: false },
      })) as Rollup.RollupOutput;
      const groups = [
        ...Object.entries(stops).map(([stop, entries]) => group(stop, chunksOf(entries, output))),
        { name: 'table', test: tables, includeDependenciesRecursively: false },
        group('besideTables', besideTables(output)),
      ];
      const postBanner = ({ name, isEntry }: Rollup.RenderedChunk) =>
        isEntry || toLobby.includes(name) ? '' : COMPILE_ALL;
      return { build: { rolldownOptions: { output: { codeSplitting: { groups }, postBanner } } } };
    },
  };
}

function group(name: string, chunks: Rollup.OutputChunk[]) {
  const modules = new Set(chunks.flatMap((chunk) => chunk.moduleIds));
  return { name, test: (id: string) => modules.has(id), includeDependenciesRecursively: false };
}

/** What the page fetches before the first line of the program runs. */
export function firstChunks(output: Output): Rollup.OutputChunk[] {
  return withImports(
    output.filter((file) => file.type === 'chunk' && file.isEntry),
    output,
  );
}

/** Tables have dozens of small things in common with other screens, which need no table. */
function besideTables(output: Output): Rollup.OutputChunk[] {
  const has = (file: Output[number], part: RegExp) =>
    file.type === 'chunk' && file.moduleIds.some((id) => part.test(id));
  const needed = withImports(
    output.filter((file) => has(file, tables)),
    output,
  );
  // A game imports tables: in one file with what those import, neither could begin.
  return needed.filter((chunk) => !has(chunk, games));
}

/** What those parts of the program need, by their names. */
export function chunksOf(entries: string[], output: Output): Rollup.OutputChunk[] {
  const chunks = entries.map((entry) => {
    const chunk = output.find((file) => file.type === 'chunk' && file.name === entry);
    if (!chunk)
      throw new Error(`no part of the program is called ${entry}: see the stops in tools/stopsPlugin.ts`);
    return chunk;
  });
  return withImports(chunks, output);
}

/** With all that they import, and what that imports. */
function withImports(files: Output[number][], output: Output): Rollup.OutputChunk[] {
  const found = new Set(files as Rollup.OutputChunk[]);
  for (const { imports } of found) {
    for (const name of imports)
      found.add(output.find((file) => file.fileName === name) as Rollup.OutputChunk);
  }
  return [...found];
}
