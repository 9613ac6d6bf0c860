import {
  extensions,
  FilterPipe,
  FilterSystem,
  GraphicsContextSystem,
  GraphicsPipe,
  NineSliceSpritePipe,
  WebGLRenderer,
} from 'pixi.js';

// What the painters use beside whole pictures and texts: a renderer draws only the kinds that are known when it starts.
extensions.add(FilterSystem, FilterPipe, GraphicsContextSystem, GraphicsPipe, NineSliceSpritePipe);

export const renderer = new WebGLRenderer();
