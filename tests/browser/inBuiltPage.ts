// Goes into the page with the client, before its first line.
import { loadSettings } from '../../src/engine/loads';
import * as inPage from './inPage';

Object.assign(window, inPage);
const patience = new URLSearchParams(location.search).get('patience');
if (patience) loadSettings.limit = Number(patience);
Object.assign(window, { loadScreens: () => import('./screensInPage') });
