import { Drawable } from './drawable';
import { loadFile, loadSettings } from './loads';
import type { Node } from './node';
import type { PictureFile } from './ports';
import { scene } from './scene';
import type { Texture } from './texture';
import { tween } from './tween';

/** For what screens had to open without: ever more slowly, until it can be had. */
export function tryLater(attempt: () => Promise<void>, pause = 2): void {
  const again = () => attempt().catch(() => tryLater(attempt, Math.min(2 * pause, loadSettings.latePause)));
  tween(scene).delay(pause).call(again).start();
}

/** The picture appears on all that shows it. */
export function fetchLater(texture: Texture, address: string): void {
  tryLater(async () => {
    texture.file = (await loadFile(address, 'picture')) as PictureFile;
    drawAgain(scene);
  });
}

function drawAgain(node: Node): void {
  for (const component of node.getComponents()) if (component instanceof Drawable) component.changed();
  for (const child of node.children) drawAgain(child);
}
