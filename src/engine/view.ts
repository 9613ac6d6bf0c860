import { assign } from './assign';
import type { WindowSize } from './ports';
import { canvas, scene } from './scene';
import type { Rect } from './transform';

export const DESIGN_WIDTH = 1280;
export const DESIGN_HEIGHT = 720;

/** The window: what can be seen of the world, in design units, and how large that is in pixels. */
class View {
  /** Pixels of the page, as touches report them. */
  frameWidth = DESIGN_WIDTH;
  frameHeight = DESIGN_HEIGHT;
  /** Pixels that are drawn; more than the frame's on a sharp screen. */
  canvasWidth = DESIGN_WIDTH;
  canvasHeight = DESIGN_HEIGHT;
  /** The part of the world that no notch or rounded corner covers. */
  safeArea: Readonly<Rect> = { x: 0, y: 0, width: DESIGN_WIDTH, height: DESIGN_HEIGHT };
  /** One callback; setting it replaces the former one. */
  onResize: (() => void) | null = null;

  private insets: NonNullable<WindowSize['insets']> = { left: 0, right: 0, top: 0, bottom: 0 };
  private ownFitHeight = false;

  /** The design's whole height is seen, and more than its width: so in windows wider than the design. */
  get fitHeight(): boolean {
    return this.ownFitHeight;
  }
  set fitHeight(value: boolean) {
    if (value === this.ownFitHeight) return;
    this.ownFitHeight = value;
    this.refresh();
  }
  /** The design's whole width is seen, and at least its height. Always the opposite of `fitHeight`. */
  get fitWidth(): boolean {
    return !this.fitHeight;
  }
  set fitWidth(value: boolean) {
    this.fitHeight = !value;
  }

  get width(): number {
    return this.fitHeight ? (DESIGN_HEIGHT * this.frameWidth) / this.frameHeight : DESIGN_WIDTH;
  }
  get height(): number {
    return this.fitHeight ? DESIGN_HEIGHT : (DESIGN_WIDTH * this.frameHeight) / this.frameWidth;
  }

  /** Of the page. */
  get unitsPerPixel(): number {
    return this.width / this.frameWidth;
  }

  resize({ width, height, pixelRatio, insets }: WindowSize): void {
    if (width <= 0 || height <= 0) return; // minimised
    this.frameWidth = width;
    this.frameHeight = height;
    this.canvasWidth = Math.round(width * pixelRatio);
    this.canvasHeight = Math.round(height * pixelRatio);
    this.insets = insets ?? { left: 0, right: 0, top: 0, bottom: 0 };
    this.ownFitHeight = width / height > DESIGN_WIDTH / DESIGN_HEIGHT;
    this.refresh();
  }

  private refresh(): void {
    const { width, height, insets, unitsPerPixel: units } = this;
    this.safeArea = {
      x: insets.left * units,
      y: insets.bottom * units,
      width: width - (insets.left + insets.right) * units,
      height: height - (insets.top + insets.bottom) * units,
    };
    assign(scene, { width, height });
    assign(canvas, { width, height, x: width / 2, y: height / 2 });
  }
}

export const view = new View();
