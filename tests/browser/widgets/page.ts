// The widgets on a page of their own: the engine, the pictures and the asset manager, but no program.
import { assetManager } from '../../../src/assets/AssetManager';
import { registerTable } from '../../../src/assets/bundleTable';
import { installSpriteSetters } from '../../../src/assets/sprites/install';
import { registerBundles } from '../../../src/bundles';
import { engine } from '../../../src/engine/engine';
import { instantiate } from '../../../src/engine/instantiate';
import { createRenderer } from '../../../src/engine/render';
import { canvas as stage } from '../../../src/engine/scene';
import { browserHost } from '../../../src/host/browser/host';
import { browserPorts } from '../../../src/host/browser/ports';
import { installHost } from '../../../src/host/host';
import * as inPage from '../inPage';

// Makes the helpers global, so that code evaluated in the page can call them by name.
Object.assign(window, inPage);
installHost(browserHost);
const canvas = document.body.appendChild(document.createElement('canvas'));
// The engine needs a finished renderer, so the module waits for it before it boots.
engine.boot(browserPorts(canvas, await createRenderer({ canvas })));
installSpriteSetters();
registerBundles();
/**
 * The imports are functions: a prefab's module is fetched when it is first asked for. A new prefab
 * needs a row here to be found by name.
 */
const rows = {
  'board.prefab': () => import('./board.prefab'),
  'rules.prefab': () => import('./rules.prefab'),
  'prizes.prefab': () => import('./prizes.prefab'),
  'cityItem.prefab': () => import('./cityItem.prefab'),
  'row.prefab': () => import('./row.prefab'),
  'RewardEffect.prefab': () => import('../../../src/ui/forOthers/RewardEffect.prefab'),
};
registerTable({ widgets: rows }, {});
assetManager.init();
// The board is built once these three are there, so its first tab finds its panel loaded. The
// panel of prizes isn't among them and is left to its tab.
assetManager.load(['board.prefab', 'rules.prefab', 'RewardEffect.prefab'], 'prefab', null, (error) => {
  if (error) throw error;
  stage.addChild(instantiate(assetManager.getAsset('board.prefab', 'prefab')!));
});
