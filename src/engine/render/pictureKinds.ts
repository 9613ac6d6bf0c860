/*
 * Registers the PixiJS extensions for filters, vector graphics and nine-slice sprites, each for
 * WebGL and for canvas; a renderer takes up those declared for its own type.
 */
import {
  CanvasFilterSystem,
  CanvasGraphicsContextSystem,
  CanvasGraphicsPipe,
  CanvasNineSliceSpritePipe,
  extensions,
  FilterPipe,
  FilterSystem,
  GraphicsContextSystem,
  GraphicsPipe,
  NineSliceSpritePipe,
} from 'pixi.js';

/** What the painters use beside whole pictures and texts. */
export function registerPictureKinds(): void {
  extensions.add(FilterSystem, CanvasFilterSystem, FilterPipe);
  extensions.add(GraphicsContextSystem, CanvasGraphicsContextSystem, GraphicsPipe, CanvasGraphicsPipe);
  extensions.add(NineSliceSpritePipe, CanvasNineSliceSpritePipe);
}
