import 'pixi.js/unsafe-eval'; // without it, it makes code while it runs, which a strict page forbids
import { Container, isWebGLSupported, Rectangle, Ticker, type WebGLRenderer } from 'pixi.js';
import { changes } from '../frame/changes';
import { Label } from '../label';
import type { PictureFile, Renderer } from '../ports';
import { scene } from '../scene';
import { RegionTexture } from '../skeletons/regionTexture';
import { Sprite } from '../sprite';
import { view } from '../view';
import { fetchCode } from './fetchCode';
import { LabelPainter } from './labelPainter';
import { clearPlaces, isLost } from './lostGraphics';
import { followTree, NodeView, screen, viewOf } from './nodeView';
import { registerPainter } from './painters';
import { SpritePainter } from './spritePainter';
import { TextPictures } from './textPictures';
import { sharpness } from './textStyles';
import { sourceOf, wholeTextureOf } from './textures';
import { upload } from './upload';

export interface RendererOptions {
  canvas: HTMLCanvasElement;
  /** The canvas renderer is several times faster where there is no GPU, but leaves out most filters, and picture masks. */
  preference?: 'webgl' | 'canvas';
}

/** A few seconds. When the device doesn't give the graphics back by then, the page starts anew: see `index.html`. */
const MOST_BLIND_FRAMES = 300;

// It would have a frame of its own beside each of the engine's, only to look for pictures that are no longer used.
Ticker.system.autoStart = false;

/** Draws the scene with PixiJS. A frame in which nothing changed costs nothing. */
export async function createRenderer({ canvas, preference = 'webgl' }: RendererOptions): Promise<Renderer> {
  const hasWebGL = preference === 'webgl' && isWebGLSupported();
  const { renderer: pixi } = await fetchCode(async () =>
    hasWebGL ? import('./webglRenderer') : import('./canvasRenderer'),
  );
  await pixi.init({
    canvas,
    skipExtensionImports: true, // each of the two brings what is needed
    backgroundAlpha: 0,
    gcMaxUnusedTime: 180_000, // milliseconds: what is shown once a hand isn't brought there anew each time
    antialias: true,
    width: canvas.width,
    height: canvas.height,
  });
  changes.wanted = true;
  RegionTexture.toDrawn = wholeTextureOf;
  registerPainter(Sprite, (sprite) => new SpritePainter(sprite));
  const texts = new TextPictures(pixi);
  canvas.addEventListener('webglcontextrestored', () => {
    clearPlaces(pixi as WebGLRenderer);
    screen.isStale = true; // blank, and a scene that stands still would leave it so
    texts.release(); // those that were never drawn are gone too
  });
  registerPainter(Label, (label) => new LabelPainter(label, texts));
  const stage = new Container();
  stage.addChild(new NodeView(scene).box);

  /** From design units, y up from the lower left corner, to drawn pixels. */
  function fitWindow(): void {
    const scale = view.canvasWidth / view.width;
    const isFitting = pixi.width === view.canvasWidth && pixi.height === view.canvasHeight;
    if (isFitting && scale === stage.scale.x && stage.y === view.canvasHeight) return;
    pixi.resize(view.canvasWidth, view.canvasHeight, 1);
    stage.scale.set(scale);
    stage.position.set(0, view.canvasHeight);
    screen.isStale = true;
    if (scale === sharpness.value) return;
    sharpness.value = scale;
    viewOf(scene)!.repaint();
  }

  // They come behind the launch scene. What shows before them is drawn when they are there.
  fetchCode(() => import('./furtherPainters')).then(({ registerFurtherPainters }) => {
    registerFurtherPainters(pixi);
    viewOf(scene)!.renew();
    screen.isStale = true;
  });

  let blindFrames = 0;
  return {
    draw(): void {
      if (isLost(pixi)) {
        if (++blindFrames === MOST_BLIND_FRAMES) dispatchEvent(new Event('unstarted'));
        return;
      }
      blindFrames = 0;
      fitWindow();
      Ticker.system.update();
      if (!followTree()) return;
      if (screen.isStale) {
        screen.isStale = false;
        pixi.render(stage);
      }
      texts.release(); // those behind a wall too, which nobody draws
    },
    prepare: (texture) => upload(pixi, sourceOf(texture)),
    async capture({ x, y, width, height }): Promise<PictureFile> {
      followTree(true);
      const source = pixi.extract.canvas({
        target: stage,
        frame: new Rectangle(x, -y - height, width, height),
        resolution: stage.scale.x,
      });
      return { width, height, source };
    },
  };
}
