// Goes into the page with the client, before its first line.
import { frames } from '../../src/engine/frame/frames';
import { loadSettings } from '../../src/engine/loads';
import * as inPage from './inPage';

Object.assign(window, inPage);
const patience = new URLSearchParams(location.search).get('patience');
if (patience) loadSettings.limit = Number(patience);
/** A machine that is so many times as fast as another, and does as much of its work at a time. */
const actSlow = (factor: number) => {
  frames.share /= factor;
};
Object.assign(window, { actSlow, loadScreens: () => import('./screensInPage') });
