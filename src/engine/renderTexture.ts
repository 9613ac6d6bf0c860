import type { Node } from './node';
import { Texture } from './texture';

/** A part of a node's own space, around its anchor point, with all that is drawn below the node. */
export interface Shot {
  root: Node;
  width: number;
  height: number;
  /** Of what lies behind. */
  color: number;
  /** 0 to 255. */
  opacity: number;
}

/** Develops pictures; only a renderer can. */
export interface Darkroom {
  develop(texture: RenderTexture, shot: Shot): void;
  /** RGBA, the bottom row first. */
  read(texture: RenderTexture): Uint8Array;
}

/** A texture that a camera draws into. Whoever shows it goes on showing it when its size or picture changes. */
export class RenderTexture extends Texture {
  /** Set by the renderer. Without one, pictures have a size and are blank. */
  static darkroom: Darkroom | null = null;
  declare width: number;
  declare height: number;

  constructor() {
    super({ width: 0, height: 0, source: null });
  }

  setSize(width: number, height: number): void {
    this.width = this.file.width = width;
    this.height = this.file.height = height;
  }

  /** RGBA, the bottom row first. */
  readPixels(): Uint8Array {
    return RenderTexture.darkroom?.read(this) ?? new Uint8Array(this.width * this.height * 4);
  }
}
