// Runs in the page.
import type { Spine } from '@esotericsoftware/spine-pixi-v8';
import { type Renderer, WebGLRenderer } from 'pixi.js';
import type { PictureFile } from '../../src/engine/ports';
import { CanvasSkeletons } from '../../src/engine/render/canvasSkeletons';
import '../../src/engine/render/drawnSkeleton'; // which turns them the right way up
import { sourceOf } from '../../src/engine/render/textures';
import { upload } from '../../src/engine/render/upload';
import { SkeletonData } from '../../src/engine/skeletonData';
import { SpriteFrame } from '../../src/engine/spriteFrame';
import { Texture } from '../../src/engine/texture';
import { loadFile } from '../../src/host/browser/files';
import { drawAside } from '../../src/host/browser/vector';

/** How much of a sheet the client draws otherwise than the browser itself would, in percent. */
export async function differenceIn(file: string): Promise<number> {
  const sheet = await (await fetch(`/art/${file}`)).blob();
  const image = new Image();
  image.src = URL.createObjectURL(sheet);
  await image.decode();
  const { width, height, source } = await drawAside(await sheet.arrayBuffer(), 1);
  const own = onGray(source as ImageBitmap, width, height);
  own.globalCompositeOperation = 'difference';
  own.drawImage(onGray(image, width, height).canvas, 0, 0);
  const { data } = own.getImageData(0, 0, width, height);
  const different = data.filter((value, i) => i % 4 < 3 && value > 40);
  return (100 * different.length) / data.length;
}

/** A pixel of half-transparent white on the graphics card: red, green, blue and alpha. */
export async function halfWhite(): Promise<number[]> {
  const mark =
    '<svg x="0" y="0" width="4" height="4"><rect width="4" height="4" fill="#fff" opacity="0.5"/></svg>';
  const sheet = new TextEncoder().encode(`<svg width="4" height="4">${mark}</svg>`);
  const source = sourceOf(new Texture(await drawAside(sheet.buffer, 1)));
  const renderer = new WebGLRenderer();
  await renderer.init({ width: 4, height: 4 });
  await upload(renderer, source);
  const { gl } = renderer;
  const { texture } = renderer.texture.getGlSource(source);
  gl.bindFramebuffer(gl.FRAMEBUFFER, gl.createFramebuffer());
  gl.framebufferTexture2D(gl.FRAMEBUFFER, gl.COLOR_ATTACHMENT0, gl.TEXTURE_2D, texture, 0);
  const pixel = new Uint8Array(4);
  gl.readPixels(1, 1, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, pixel);
  return [...pixel];
}

/** Of a picture whose diagonals are looked at: there its triangles would meet. */
const TURN = 0.12;

/**
 * A skeleton's picture without WebGL, 80 wide and 40 high and slightly turned: the pixels along its longer diagonals, red
 * where it is on the left and blue where it is on the right. Its empty right end has been cut off. One that bends is made
 * of two triangles.
 */
export function skeletonPixels(isRotated: boolean, bends = false): string {
  const [width, height] = isRotated ? [40, 80] : [80, 40];
  const sheet = new OffscreenCanvas(width, height).getContext('2d')!;
  // Turned clockwise, its left end lies on top.
  sheet.fillStyle = '#f00';
  sheet.fillRect(0, 0, width, height);
  sheet.fillStyle = '#00f';
  sheet.fillRect(isRotated ? 0 : 40, isRotated ? 40 : 0, 40, 40);
  const texture = new Texture({ width, height, source: sheet.canvas.transferToImageBitmap() });
  const spot = { x: 0, y: 0, width: 80, height: 40 };
  const untrimmed = { width: 120, height: 40 };
  const picture = new SpriteFrame(texture, spot, { isRotated, untrimmed, offset: { x: -20, y: 0 } });
  const mesh = {
    type: 'mesh',
    uvs: [0, 1, 2 / 3, 1, 2 / 3, 0, 0, 0],
    triangles: [0, 1, 2, 2, 3, 0],
    vertices: [-40, -20, 40, -20, 40, 20, -40, 20],
    hull: 4,
  };
  const skeleton = {
    skeleton: { spine: '4.3' },
    bones: [{ name: 'root', rotation: (TURN * 180) / Math.PI }],
    slots: [{ name: 'card', bone: 'root', attachment: 'card' }],
    skins: [
      { name: 'default', attachments: { card: { card: { ...untrimmed, ...(bends ? mesh : { x: 20 }) } } } },
    ],
  };
  const data = new SkeletonData('card', skeleton, { card: picture });
  // One of the page: others smooth no edges.
  const canvas = Object.assign(document.createElement('canvas'), { width: 100, height: 100 });
  const context = canvas.getContext('2d')!;
  const canvasContext = {
    activeContext: context,
    setContextTransform: () => context.setTransform(1, 0, 0, -1, 50, 50),
  };
  const spine = { skeleton: data.createRig(() => {}).skeleton, groupAlpha: 1 };
  new CanvasSkeletons({ canvasContext } as unknown as Renderer).execute(spine as unknown as Spine);
  const [sin, cos] = [Math.sin(TURN), Math.cos(TURN)];
  const at = (x: number, y: number) =>
    [...context.getImageData(50 + x * cos - y * sin, 50 - x * sin - y * cos, 1, 1).data].join();
  const colours: Record<string, string> = { '255,0,0,255': 'r', '0,0,255,255': 'b' };
  return [-1, 1]
    .map((way) => [-30, -20, -10, 10, 20, 30].map((x) => colours[at(x, (way * x) / 2)] ?? '?').join(''))
    .join(' ');
}

/** Of the picture at an address. */
export async function widthOf(address: string): Promise<number> {
  return ((await loadFile(address, 'picture').file) as PictureFile).width;
}

function onGray(picture: CanvasImageSource, width: number, height: number) {
  const context = new OffscreenCanvas(width, height).getContext('2d', { willReadFrequently: true })!;
  context.fillStyle = '#888';
  context.fillRect(0, 0, width, height);
  context.drawImage(picture, 0, 0);
  return context;
}
