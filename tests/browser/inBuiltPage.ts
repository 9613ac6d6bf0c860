// Goes into the page with the built client.
import { loadSettings } from '../../src/engine/loads';
import { whereIs } from './inPage';

loadSettings.limit = 1.5; // a test has no time for more
Object.assign(window, { whereIs });
