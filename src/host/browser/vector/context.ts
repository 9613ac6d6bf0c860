import { assign } from '../../../engine/assign';

export type Context = OffscreenCanvasRenderingContext2D;

/**
 * Drawn by this thread's processor: the page then brings the pixels to the graphics card in pieces. The page itself
 * takes a canvas that Safari has had all along.
 */
export function newContext(width: number, height: number): Context {
  const canvas = globalThis.document
    ? assign(document.createElement('canvas'), { width, height })
    : new OffscreenCanvas(width, height);
  return canvas.getContext('2d', { willReadFrequently: true }) as Context;
}
