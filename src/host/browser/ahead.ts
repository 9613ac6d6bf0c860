import art from 'virtual:art/first';
import resources from 'virtual:art/resources';
import { loadAhead } from './files';
import { scripts } from './scripts';
import { startWorkers } from './vector';

startWorkers(); // while the page is still free

// All that the lobby needs. Until the program itself asks for it, a slow phone has so much to do that the line and its
// other processors would stand idle.
for (const { file } of resources.sheets) loadAhead(`art/${file}`, 'picture');
for (const file of scripts['main.prefab'] ?? []) loadAhead(file, 'text');
for (const file of art) {
  if (file.endsWith('.json')) loadAhead(`art/${file}`, 'text');
  // Where no worker can draw it, the page would have to, before it shows anything.
  else if ('OffscreenCanvas' in globalThis) loadAhead(`art/${file}`, 'picture');
}
