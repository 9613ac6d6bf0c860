import { Drawable } from './drawable';
import { ports } from './ports';
import { type ComponentSpec, comp, type Props } from './prefab';
import { component } from './registry';
import { parseRich, placeRuns, type RichLine } from './text/richLayout';
import { watched } from './watched';

export { escapeRich } from './text/richLayout';

/**
 * A text with `<color=#rrggbb>`, `<size=n>` and `<br/>`; `</c>` and `</color>` alike close the last tag. The node
 * has the size of the text.
 */
@component('RichText', { copied: ['text', 'fontSize', 'lineHeight', 'align', 'maxWidth', 'bold'] })
export class RichText extends Drawable {
  @watched text = '';
  @watched fontSize = 40;
  /** 0: a quarter more than the font size. */
  @watched lineHeight = 0;
  @watched align: 'left' | 'center' | 'right' = 'left';
  /** Where lines break; 0: only where the text says so. */
  @watched maxWidth = 0;
  @watched bold = false;

  private known: RichLine[] | null = null;

  get lines(): readonly RichLine[] {
    this.known ??= placeRuns(parseRich(this.text, this.fontSize), this.maxWidth, ({ text, fontSize }) => {
      return ports.measureText(text, { fontSize, lineHeight: fontSize, bold: this.bold }).width;
    });
    return this.known;
  }

  /** From one line to the next. */
  get stepY(): number {
    return this.lineHeight || this.fontSize * 1.25;
  }

  override onLoad(): void {
    this.follow();
  }

  override onDestroy(): void {
    if (this.node.measure === this.fit) this.node.measure = null;
  }

  override changed(): void {
    this.known = null;
    super.changed();
    if (this.node) this.follow();
  }

  private follow(): void {
    this.node.measure = this.fit;
    this.node.emit('size-changed');
  }

  private readonly fit = (): void => {
    this.node.width = this.lines.reduce((widest, line) => Math.max(widest, line.width), 0);
    this.node.height = this.lines.length * this.stepY;
  };
}

/** `richText({ text: '还剩<color=#c9410c>3</c>局', fontSize: 26 })` */
export function richText(props: Props<RichText> = {}): ComponentSpec {
  return comp(RichText, props);
}
