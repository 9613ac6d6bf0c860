export type Context = OffscreenCanvasRenderingContext2D;

/** Drawn by this thread's processor: the page then brings the pixels to the graphics card in pieces. */
export const newContext = (width: number, height: number): Context =>
  new OffscreenCanvas(width, height).getContext('2d', { willReadFrequently: true })!;
