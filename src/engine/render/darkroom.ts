/*
 * Photographs a node and its children onto a canvas that is the texture's source, and reads such a
 * canvas back as bytes. `develop` updates the views, extracts the pixels and marks source and
 * screen as changed. While the graphics are lost it only notes the shot, and the listener below
 * develops the noted ones later.
 */
import { Color, Rectangle, type Renderer, RendererType, unpremultiplyAlpha } from 'pixi.js';
import { assign } from '../assign';
import type { Darkroom, RenderTexture, Shot } from '../renderTexture';
import { isLost } from './lostGraphics';
import { followTree, screen, viewOf } from './nodeView';
import { sharpness } from './textStyles';
import { sourceOf } from './textures';

/** Keeps what cameras see on a canvas of each texture. */
export function createDarkroom(renderer: Renderer): Darkroom {
  /** Asked for while the graphics were lost: of each texture the last. */
  const missed = new Map<RenderTexture, Shot>();
  const darkroom: Darkroom = {
    develop(texture, shot) {
      texture.file.source ??= document.createElement('canvas');
      if (isLost(renderer)) {
        missed.set(texture, shot);
        return;
      }
      const { root, width, height, color, opacity } = shot;
      followTree(true);
      const box = viewOf(root)?.box;
      if (!box) return;
      const isShown = box.visible;
      // A hidden root can be photographed too: it shows for the extraction only.
      box.visible = true;
      const sharp = Math.ceil(sharpness.value);
      // A texture 200 wide, a shot 100 wide and a sharpness of 2 give 4 pixels a unit: the canvas
      // gets 400, which the source's resolution of 2 turns into 200 again.
      const picture = renderer.extract.pixels({
        target: box,
        frame: new Rectangle(-width / 2, -height / 2, width, height),
        resolution: (texture.width / width) * sharp,
        clearColor: new Color(color).setAlpha(opacity / 255).toArray(),
      });
      box.visible = isShown;
      // Left as they come from the graphics card, half-transparent edges would turn dark.
      if (renderer.type === RendererType.WEBGL) unpremultiplyAlpha(picture.pixels);
      const canvas = texture.file.source as HTMLCanvasElement;
      canvas.width = picture.width;
      canvas.height = picture.height;
      const data = new ImageData(new Uint8ClampedArray(picture.pixels), picture.width, picture.height);
      canvas.getContext('2d')!.putImageData(data, 0, 0);
      const source = sourceOf(texture);
      source.resolution = sharp;
      source.update();
      screen.isStale = true;
    },
    read({ width, height, file }) {
      const canvas = assign(document.createElement('canvas'), { width, height });
      const context = canvas.getContext('2d')!;
      // Flips the picture, so the bytes begin with its lowest row; without a source they are all
      // zero.
      context.setTransform(1, 0, 0, -1, 0, height);
      if (file.source) context.drawImage(file.source as HTMLCanvasElement, 0, 0, width, height);
      return new Uint8Array(context.getImageData(0, 0, width, height).data.buffer);
    },
  };
  renderer.canvas.addEventListener('webglcontextrestored', () => {
    for (const [texture, shot] of missed) darkroom.develop(texture, shot);
    missed.clear();
  });
  return darkroom;
}
