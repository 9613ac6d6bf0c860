import { bundles } from '../../engine/assetBundles';
import { instantiate } from '../../engine/instantiate';
import { canvas } from '../../engine/scene';
import { registerLaunchBundles } from '../../launchBundles';
import { PreMain } from './PreMain';

/** Shows the launch scene, which goes on by itself. The engine and the host must be there. */
export function launch(shown = () => {}): void {
  registerLaunchBundles();
  // The largest file of all comes while this scene is drawn. Who loads it next joins, or hears what went wrong.
  bundles.load('script', null, (_, script) => script?.preload('main', 'prefab', null, () => {}));
  showMainScene(shown);
}

/** Again until it's there: without it nobody would see that the program is still trying. */
function showMainScene(shown: () => void): void {
  bundles.load('resources', null, (error, resources) => {
    if (error) {
      showMainScene(shown);
      return;
    }
    resources!.load('mainScene', 'prefab', null, (failed, scene) => {
      if (failed) {
        showMainScene(shown);
        return;
      }
      canvas.addChild(instantiate(scene!));
      canvas.addComponent(PreMain);
      shown();
    });
  });
}
