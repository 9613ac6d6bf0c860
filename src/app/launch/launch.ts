import { bundles } from '../../engine/assetBundles';
import { instantiate } from '../../engine/instantiate';
import { canvas } from '../../engine/scene';
import { host } from '../../host/host';
import { registerLaunchBundles } from '../../launchBundles';
import { PreMain } from './PreMain';

/** Milliseconds between two tries. */
const PAUSE = 500;

/** Shows the launch scene, which goes on by itself. The engine and the host must be there. */
export function launch(shown = () => {}): void {
  registerLaunchBundles();
  showMainScene(shown);
}

/** Again until it's there: without it nobody would see that the program is still trying. */
function showMainScene(shown: () => void): void {
  const again = () => host.setTimeout(() => showMainScene(shown), PAUSE);
  bundles.load('resources', null, (error, resources) => {
    if (error) {
      again();
      return;
    }
    resources!.load('mainScene', 'prefab', null, (failed, scene) => {
      if (failed) {
        again();
        return;
      }
      canvas.addChild(instantiate(scene!));
      canvas.addComponent(PreMain);
      shown();
    });
  });
}
