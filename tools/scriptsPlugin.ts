import type { Plugin, Rollup } from 'vite';

/**
 * Tells the page which files lie behind each prefab, "toastView.prefab" and the like, that is imported on demand.
 * They stand in the page itself, as JSON.
 */
export function scriptsPlugin(): Plugin {
  return {
    name: 'scripts',
    transformIndexHtml: {
      order: 'post',
      handler(_, { bundle }) {
        if (!bundle) return;
        const chunks = Object.values(bundle).filter((file) => file.type === 'chunk');
        const first = new Set(
          chunks.filter((chunk) => chunk.isEntry).flatMap((chunk) => filesOf(chunk, bundle)),
        );
        // The client takes a script without an export for half of one. Such a script is left to the browser.
        const others = chunks.filter(({ fileName, exports }) => !first.has(fileName) && exports.length > 0);
        const fetched = new Set(others.map(({ fileName }) => fileName));
        const scripts = Object.fromEntries(
          chunks.flatMap((chunk) =>
            prefabsIn(chunk).map((prefab) => [
              prefab,
              filesOf(chunk, bundle).filter((file) => fetched.has(file)),
            ]),
          ),
        );
        const children = JSON.stringify(scripts);
        return [
          { tag: 'script', attrs: { type: 'application/json', id: 'scripts' }, children, injectTo: 'body' },
        ];
      },
    },
  };
}

const prefabsIn = ({ moduleIds }: Rollup.OutputChunk) =>
  moduleIds.flatMap((id) => /[^/]+\.prefab(?=\.ts$)/.exec(id) ?? []);

/** The chunk and everything that it imports. */
function filesOf(
  chunk: Rollup.OutputChunk,
  bundle: Rollup.OutputBundle,
  found = new Set<string>(),
): string[] {
  if (found.has(chunk.fileName)) return [...found];
  found.add(chunk.fileName);
  for (const name of chunk.imports) {
    const imported = bundle[name];
    if (imported?.type === 'chunk') filesOf(imported, bundle, found);
  }
  return [...found];
}
