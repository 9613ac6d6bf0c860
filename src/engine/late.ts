import { Drawable } from './drawable';
import { loadFile, loadSettings } from './loads';
import type { Node } from './node';
import type { PictureFile } from './ports';
import { scene } from './scene';
import type { Texture } from './texture';
import { tween } from './tween';

/** For a picture that screens had to open without. It appears on them soon after its file can be had. */
export function fetchLater(texture: Texture, address: string, pause = 2): void {
  const attempt = async () => {
    try {
      texture.file = (await loadFile(address, 'picture')) as PictureFile;
      drawAgain(scene);
    } catch {
      fetchLater(texture, address, Math.min(2 * pause, loadSettings.latePause));
    }
  };
  tween(scene).delay(pause).call(attempt).start();
}

function drawAgain(node: Node): void {
  for (const component of node.getComponents()) if (component instanceof Drawable) component.changed();
  for (const child of node.children) drawAgain(child);
}
