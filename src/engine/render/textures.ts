import {
  BufferImageSource,
  ImageSource,
  Texture as PixiTexture,
  Rectangle,
  type TextureSource,
} from 'pixi.js';
import type { SpriteFrame } from '../spriteFrame';
import { Pixels, type Texture } from '../texture';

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
  const { rect, isRotated, border } = frame;
  const made = new PixiTexture({
    source: sourceOf(frame.texture),
    frame: new Rectangle(
      rect.x,
      rect.y,
      isRotated ? rect.height : rect.width,
      isRotated ? rect.width : rect.height,
    ),
    orig: new Rectangle(0, 0, rect.width, rect.height),
    rotate: (isRotated ? 2 : 0) ^ (frame.flipY ? 8 : 0),
    defaultBorders: { left: border[0], top: border[1], right: border[2], bottom: border[3] },
  });
  frames.set(frame, made);
  return made;
}

const wholes = new WeakMap<Texture, PixiTexture>();

/** The same object each time, as skeletons tell their pictures apart by it. */
export function wholeTextureOf(texture: Texture): PixiTexture {
  const known = wholes.get(texture);
  if (known) return known;
  const made = new PixiTexture({ source: sourceOf(texture) });
  wholes.set(texture, made);
  return made;
}

const rounds = new WeakMap<SpriteFrame, PixiTexture>();

/** Cut to an ellipse, once: a mask would be drawn in each frame, and parts what is beside it into drawings of their own. */
export function roundTextureOf(frame: SpriteFrame): PixiTexture {
  const known = rounds.get(frame);
  if (known) return known;
  const { source } = frame.texture.file;
  if (source === null || source instanceof Pixels) return textureOf(frame);
  const { rect, isRotated } = frame;
  const resolution = (source as ImageBitmap).width / frame.texture.width;
  const canvas = document.createElement('canvas');
  canvas.width = Math.ceil(rect.width * resolution);
  canvas.height = Math.ceil(rect.height * resolution);
  const { width, height } = canvas;
  const context = canvas.getContext('2d')!;
  context.ellipse(width / 2, height / 2, width / 2, height / 2, 0, 0, 2 * Math.PI);
  context.clip();
  const [across, down] = isRotated ? [height, width] : [width, height];
  if (isRotated) context.setTransform(0, -1, 1, 0, 0, height);
  context.drawImage(
    source as ImageBitmap,
    rect.x * resolution,
    rect.y * resolution,
    across,
    down,
    0,
    0,
    across,
    down,
  );
  const made = new PixiTexture({ source: new ImageSource({ resource: canvas, resolution }) });
  rounds.set(frame, made);
  return made;
}
