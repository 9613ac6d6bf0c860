import { type Renderer, RendererType, type TextureSource, type WebGLRenderer } from 'pixi.js';
import { ports } from '../ports';

/**
 * Pixels that go to the graphics card in one go: a whole sheet would hold up a slow phone for ten frames. Firefox takes
 * as long for each piece as for the whole.
 */
const STRIP = /Firefox/.test(navigator.userAgent) ? Infinity : 60_000;

/** Has a picture at hand before it is first drawn. */
export async function upload(renderer: Renderer, source: TextureSource): Promise<void> {
  if (renderer.type !== RendererType.WEBGL) return;
  const { gl, texture, context } = renderer as WebGLRenderer;
  if (context.webGLVersion < 2) return;
  const { resource, uploadMethodId, pixelWidth, pixelHeight } = source;
  source.uploadMethodId = 'unknown'; // makes room, and leaves it empty
  texture.initSource(source);
  source.uploadMethodId = uploadMethodId;
  const rows = Math.ceil(STRIP / pixelWidth);
  for (let top = 0; top < pixelHeight; top += rows) {
    await ports.ownTurn();
    texture.bind(source);
    const isMultiplied = gl.getParameter(gl.UNPACK_PREMULTIPLY_ALPHA_WEBGL);
    gl.pixelStorei(gl.UNPACK_PREMULTIPLY_ALPHA_WEBGL, true);
    gl.pixelStorei(gl.UNPACK_SKIP_ROWS, top);
    const height = Math.min(rows, pixelHeight - top);
    gl.texSubImage2D(gl.TEXTURE_2D, 0, 0, top, pixelWidth, height, gl.RGBA, gl.UNSIGNED_BYTE, resource);
    gl.pixelStorei(gl.UNPACK_SKIP_ROWS, 0);
    gl.pixelStorei(gl.UNPACK_PREMULTIPLY_ALPHA_WEBGL, isMultiplied);
  }
}
