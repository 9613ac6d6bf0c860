import type { SpriteFrame } from './spriteFrame';

/** Pictures by name. */
export class SpriteAtlas {
  private readonly frames: ReadonlyMap<string, SpriteFrame>;

  constructor(frames: Record<string, SpriteFrame>) {
    this.frames = new Map(Object.entries(frames));
  }

  /** The exact name; whoever isn't sure of ".png" tries both. */
  getSpriteFrame(name: string): SpriteFrame | null {
    return this.frames.get(name) ?? null;
  }
}
