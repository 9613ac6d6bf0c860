import { build, type Plugin, type Rollup } from 'vite';

/**
 * Puts all that the launch scene needs into one file: on its own the bundler scatters it over thirty, cut along
 * what later parts happen to share. A first, unwritten build finds out what belongs to it.
 */
export function firstScriptPlugin(): Plugin {
  const name = 'first-script';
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
      const modules = new Set(firstChunks(output).flatMap((chunk) => chunk.moduleIds));
      const group = {
        name: 'first',
        test: (id: string) => modules.has(id),
        includeDependenciesRecursively: false,
      };
      return { build: { rolldownOptions: { output: { codeSplitting: { groups: [group] } } } } };
    },
  };
}

/** What the page fetches before the first line of the program runs. */
export function firstChunks(output: Rollup.RollupOutput['output']): Rollup.OutputChunk[] {
  const chunks = output.filter((file) => file.type === 'chunk');
  const page = output.find((file) => file.fileName === 'index.html') as Rollup.OutputAsset | undefined;
  const found = new Set(
    chunks.filter((chunk) => chunk.isEntry || String(page?.source).includes(`"/${chunk.fileName}"`)),
  );
  for (const { imports } of found) {
    for (const file of imports) found.add(chunks.find((chunk) => chunk.fileName === file)!);
  }
  return [...found];
}
