// Comes into the page when it's asked for: the client of other tests is loaded as players load it.
import { scene } from '../../src/engine/scene';

export { close, faultsIn, isInLobby, isOpen, open } from '../screens/open';
export { screens } from '../screens/screens';

/** Takes the buttons for development off the pictures. */
export function tidy(): void {
  scene.getChildByName('startNode')!.active = false;
}
