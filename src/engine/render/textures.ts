import {
  BufferImageSource,
  ImageSource,
  Texture as PixiTexture,
  Rectangle,
  type TextureSource,
} from 'pixi.js';
import type { SpriteFrame } from '../spriteFrame';
import { Pixels, type Texture } from '../texture';
import type { Rect } from '../transform';

/** Picture memory goes with the last sprite, font or skeleton that refers to the texture. */
const sources = new WeakMap<Texture, TextureSource>();
const frames = new WeakMap<SpriteFrame, PixiTexture>();

export function sourceOf(texture: Texture): TextureSource {
  const known = sources.get(texture);
  if (known) return known;
  const { source, width } = texture.file;
  const made =
    source instanceof Pixels
      ? new BufferImageSource({
          resource: source.rgba,
          width: texture.width,
          height: texture.height,
          alphaMode: 'premultiply-alpha-on-upload',
          format: 'rgba8unorm',
        })
      : new ImageSource({
          resource: source as ImageBitmap,
          resolution: (source as ImageBitmap).width / width,
        });
  made.minFilter = texture.minFilter;
  made.magFilter = texture.magFilter;
  sources.set(texture, made);
  return made;
}

export function textureOf(frame: SpriteFrame): PixiTexture {
  const known = frames.get(frame);
  if (known) return known;
  if (frame.texture.file.source === null) return PixiTexture.EMPTY;
  const { rect, stored, packed, isRotated } = frame;
  const made = new PixiTexture({
    source: sourceOf(frame.texture),
    frame: rectangle(stored),
    orig: new Rectangle(0, 0, rect.width, rect.height),
    trim: packed && rectangle(packed.part),
    rotate: (isRotated ? 2 : 0) ^ (frame.flipY ? 8 : 0),
    defaultBorders: bordersOf(frame),
  });
  frames.set(frame, made);
  return made;
}

const rectangle = ({ x, y, width, height }: Rect) => new Rectangle(x, y, width, height);

const wholes = new WeakMap<Texture, PixiTexture>();

/** The same object each time, as skeletons tell their pictures apart by it. */
export function wholeTextureOf(texture: Texture): PixiTexture {
  const known = wholes.get(texture);
  if (known) return known;
  const made = new PixiTexture({ source: sourceOf(texture) });
  wholes.set(texture, made);
  return made;
}

const apart = {
  round: new WeakMap<SpriteFrame, PixiTexture>(),
  whole: new WeakMap<SpriteFrame, PixiTexture>(),
};

/** Cut to an ellipse, once: a mask would be drawn in each frame, and parts what is beside it into drawings of their own. */
export const roundTextureOf = (frame: SpriteFrame) => drawApart(frame, 'round');

/** For a picture that is stretched between its borders, which the renderers count in the pixels of the sheet. */
export const stretchedTextureOf = (frame: SpriteFrame) =>
  frame.packed ? drawApart(frame, 'whole') : textureOf(frame);

/** On a canvas of its own, as it is shown. */
function drawApart(frame: SpriteFrame, shape: keyof typeof apart): PixiTexture {
  const known = apart[shape].get(frame);
  if (known) return known;
  const { source } = frame.texture.file;
  if (source === null || source instanceof Pixels) return textureOf(frame);
  const { rect, stored, packed, isRotated } = frame;
  const { width, height } = rect;
  const part = packed?.part ?? { x: 0, y: 0, width, height };
  const pixels = (source as ImageBitmap).width / frame.texture.width;
  const resolution = packed ? (pixels * packed.width) / part.width : pixels;
  const canvas = document.createElement('canvas');
  canvas.width = Math.ceil(width * resolution);
  canvas.height = Math.ceil(height * resolution);
  const context = canvas.getContext('2d')!;
  context.scale(resolution, resolution);
  if (shape === 'round') {
    context.ellipse(width / 2, height / 2, width / 2, height / 2, 0, 0, 2 * Math.PI);
    context.clip();
  }
  context.translate(part.x, part.y);
  if (isRotated) context.transform(0, -1, 1, 0, 0, part.height);
  context.drawImage(
    source as ImageBitmap,
    stored.x * pixels,
    stored.y * pixels,
    stored.width * pixels,
    stored.height * pixels,
    0,
    0,
    isRotated ? part.height : part.width,
    isRotated ? part.width : part.height,
  );
  const made = new PixiTexture({
    source: new ImageSource({ resource: canvas, resolution }),
    defaultBorders: bordersOf(frame),
  });
  apart[shape].set(frame, made);
  return made;
}

function bordersOf({ border: [left, top, right, bottom] }: SpriteFrame) {
  return { left, top, right, bottom };
}
