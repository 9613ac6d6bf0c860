import { Drawable } from './drawable';
import type { BitmapFont } from './font';
import type { Node } from './node';
import { ports } from './ports';
import { type ComponentSpec, comp, type Props } from './prefab';
import { component } from './registry';
import { layOutText, type Overflow, type TextLayout } from './text/textLayout';
import { watched } from './watched';

export interface Outline {
  color: number;
  width: number;
}

/** A text in the node's colour. */
@component('Label', {
  copied: [
    'text',
    'fontSize',
    'lineHeight',
    'bold',
    'align',
    'verticalAlign',
    'overflow',
    'wrap',
    'outline',
    'font',
  ],
})
export class Label extends Drawable {
  @watched text = '';
  @watched fontSize = 40;
  /** 0: a quarter more than the font size. */
  @watched lineHeight = 0;
  @watched bold = false;
  @watched align: 'left' | 'center' | 'right' = 'center';
  @watched verticalAlign: 'top' | 'middle' | 'bottom' = 'middle';
  @watched overflow: Overflow = 'none';
  /** Whether lines break at the node's width. */
  @watched wrap = true;
  @watched outline: Outline | null = null;

  private pictures: BitmapFont | null = null;
  private known: TextLayout | null = null;
  private knownWidth = 0;
  private knownHeight = 0;
  private isFitting = false;

  /** Null: the system's font. A font that couldn't be loaded comes as null, so null leaves the former one. */
  get font(): BitmapFont | null {
    return this.pictures;
  }

  set font(font: BitmapFont | null) {
    if (!font || font === this.pictures) return;
    this.pictures = font;
    this.changed();
  }

  /** The lines and the font size to draw in the node as it is now. */
  get layout(): TextLayout {
    const { overflow, node } = this;
    const width = overflow === 'none' ? 0 : node.width;
    const height = overflow === 'none' || overflow === 'grow' ? 0 : node.height;
    if (!this.known || width !== this.knownWidth || height !== this.knownHeight) {
      this.known = layOutText(
        {
          text: this.text,
          fontSize: this.fontSize,
          lineHeight: this.lineHeight || this.fontSize * 1.25,
          overflow,
          wrap: this.wrap,
          measure: (line, fontSize) => this.measure(line, fontSize),
        },
        width,
        height,
      );
      this.knownWidth = width;
      this.knownHeight = height;
    }
    return this.known;
  }

  override changed(): void {
    this.known = null;
    super.changed();
    if (this.node) this.follow(this.node);
  }

  override onLoad(): void {
    this.follow(this.node);
  }

  override onDestroy(): void {
    if (this.node.measure === this.fit) this.node.measure = null;
  }

  /** The node's size is measured when somebody reads it; whoever arranges by it hears that it may be another. */
  private follow(node: Node): void {
    const isFollowing = this.overflow === 'none' || this.overflow === 'grow';
    if (isFollowing) {
      node.measure = this.fit;
      node.emit('size-changed');
    } else if (node.measure === this.fit) {
      node.measure = null;
    }
  }

  private readonly fit = (): void => {
    if (this.isFitting) return;
    this.isFitting = true;
    const { width, height } = this.layout;
    const around = 2 * (this.outline?.width ?? 0);
    if (this.overflow === 'none') this.node.width = width + around;
    this.node.height = height + around;
    this.isFitting = false;
  };

  private measure(line: string, fontSize: number): number {
    if (this.pictures) return this.pictures.measure(line, fontSize);
    const style = { fontSize, lineHeight: fontSize, bold: this.bold };
    return ports.measureText(line, style).width;
  }
}

/** `label({ text: '确定', fontSize: 28 })` */
export function label(props: Props<Label> = {}): ComponentSpec {
  return comp(Label, props);
}
