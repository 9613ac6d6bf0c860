import { type Renderer, Texture, type WebGLRenderer } from 'pixi.js';

/** Devices take the graphics away at times. What is made for them before they are back is missing for good. */
export const isLost = (renderer: Renderer): boolean => 'context' in renderer && renderer.context.isLost;

/** Of the places for textures, PixiJS clears 16 when they are back. Pictures in any other would stay black. */
export function clearPlaces({ limits, texture }: WebGLRenderer): void {
  for (let i = 16; i < limits.maxTextures; i++) texture.bind(Texture.EMPTY, i);
}
