import {
  CanvasFilterSystem,
  CanvasGraphicsContextSystem,
  CanvasGraphicsPipe,
  CanvasNineSliceSpritePipe,
  CanvasRenderer,
  extensions,
  FilterPipe,
} from 'pixi.js';

// The same kinds of pictures as with WebGL.
extensions.add(
  CanvasFilterSystem,
  FilterPipe,
  CanvasGraphicsContextSystem,
  CanvasGraphicsPipe,
  CanvasNineSliceSpritePipe,
);

export const renderer = new CanvasRenderer();
