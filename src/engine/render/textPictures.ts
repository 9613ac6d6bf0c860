import type { Renderer, Text } from 'pixi.js';

/** PixiJS would make the pictures of all texts of a new screen at once, while it draws the first frame. */
export class TextPictures {
  /** By the renderer's own names for them. */
  private held: string[] = [];

  constructor(private readonly renderer: Renderer) {}

  make(text: Text): void {
    this.renderer.canvasText.getManagedTexture(text);
    this.held.push(text.styleKey);
  }

  /** After a drawing: each text that is shown holds its picture now. */
  release(): void {
    for (const name of this.held) this.renderer.canvasText.decreaseReferenceCount(name);
    this.held = [];
  }
}
