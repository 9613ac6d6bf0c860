import { Drawable } from './drawable';
import { loadFile } from './loads';
import type { Node } from './node';
import type { PictureFile } from './ports';
import { scene } from './scene';
import type { Texture } from './texture';
import { tween } from './tween';

/** Seconds from one attempt to the next: twice as many each time. */
const firstPause = 2;
const longestPause = 256;

/** For a picture that screens had to open without. It appears on them as soon as its file can be had. */
export function fetchLater(texture: Texture, address: string, pause = firstPause): void {
  const attempt = async () => {
    try {
      texture.file = (await loadFile(address, 'picture')) as PictureFile;
      drawAgain(scene);
    } catch {
      if (pause < longestPause) fetchLater(texture, address, 2 * pause);
    }
  };
  tween(scene).delay(pause).call(attempt).start();
}

function drawAgain(node: Node): void {
  for (const component of node.getComponents()) if (component instanceof Drawable) component.changed();
  for (const child of node.children) drawAgain(child);
}
