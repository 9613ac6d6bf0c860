import art from 'virtual:art/resources';
import * as mainScene from './app/launch/mainScene.prefab';
import { bundleTable, registerTable } from './assets/bundleTable';

/** What the first script knows of. `bundles.ts` has all the others. */
export const launchRows = bundleTable({
  /** The program itself. */
  script: {
    priority: 10,
    'main.prefab': () => import('./app/main.prefab'),
  },
  /** The launch scene comes with the first script, so that it shows before anything else is fetched. */
  resources: {
    priority: 8,
    'mainScene.prefab': async () => mainScene,
  },
});

export function registerLaunchBundles(): void {
  registerTable(launchRows, { resources: art });
}
