// Comes into the page when it's asked for: the client of other tests is loaded as players load it.
import { res_map } from '../../src/assets/res_map';
import { scene } from '../../src/engine/scene';
import { uiManager } from '../../src/ui/UIManagerEx';
import { viewOf } from '../screens/open';
import { screens } from '../screens/screens';

export { close, faultsIn, isInLobby, isOpen, open } from '../screens/open';

/** Those that a released client has. */
export const names = Object.keys(screens).filter((name) =>
  [name, screens[name]!.pageOf ?? name].every((each) => res_map.data.has(each)),
);

/** Closes what has come by itself, such as the server's word that there is no such room. */
export const uncover = (name: string): void => uiManager.closeOtherWindow([name, viewOf(name)]);

/** Takes the buttons for development off the pictures. */
export function tidy(): void {
  scene.getChildByName('startNode')!.active = false;
}
