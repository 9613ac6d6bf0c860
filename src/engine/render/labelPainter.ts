import { Container, Sprite, Text, TextStyle } from 'pixi.js';
import type { BitmapFont } from '../font';
import type { Label } from '../label';
import { FONT_FAMILY, FONT_SIZE } from '../text/fontFamily';
import { figuresIn, isNumber } from './figures';
import type { Painter } from './painter';
import type { TextPictures } from './textPictures';
import { textureOf } from './textures';

const shares = { left: 0, top: 0, center: 0.5, middle: 0.5, right: 1, bottom: 1 };

/** Pixels for one design unit: texts are drawn as sharp as the screen. */
export const sharpness = { value: 1 };

export class LabelPainter implements Painter {
  private readonly object = new Container();
  readonly objects = [this.object];
  private text: Text | null = null;
  private style = new TextStyle();
  private drawnStyle = '';
  /** Numbers that have followed others. */
  private counted = 0;

  constructor(
    private label: Label,
    private pictures: TextPictures,
  ) {}

  update(): void {
    const { font, node, layout } = this.label;
    if (font) {
      this.drawGlyphs(font, node.color);
      return;
    }
    this.updateStyle();
    const text = layout.lines.join('\n');
    if (this.text && text !== this.text.text && isNumber(this.text.text)) this.counted++;
    if (this.counted > 2 && isNumber(text))
      this.drawGlyphs(figuresIn(this.style, layout.fontSize, sharpness.value), 0xffffff);
    else this.drawText(text);
  }

  /** The middle of the block of lines, and where it is anchored, in the node's space with y down. */
  private place(): { x: number; y: number; across: number; down: number } {
    const { node, align, verticalAlign } = this.label;
    const across = shares[align];
    const down = shares[verticalAlign];
    return {
      across,
      down,
      x: (across - node.anchorX) * node.width,
      y: (down - 1 + node.anchorY) * node.height,
    };
  }

  private updateStyle(): void {
    const { layout, bold, align, outline, node } = this.label;
    const style = JSON.stringify([layout.fontSize, layout.lineHeight, bold, align, outline, node.color]);
    if (style === this.drawnStyle) return;
    this.drawnStyle = style;
    const scale = FONT_SIZE / layout.fontSize;
    this.style = new TextStyle({
      fontFamily: FONT_FAMILY,
      fontSize: FONT_SIZE,
      lineHeight: layout.lineHeight * scale,
      fontWeight: bold ? 'bold' : 'normal',
      align,
      fill: node.color, // a tint would colour the outline too
      padding: 4 * scale,
      stroke: outline ? { color: outline.color, width: outline.width * 2 * scale, join: 'round' } : undefined,
    });
  }

  private drawText(shown: string): void {
    if (!this.text) this.clear();
    const text = this.text ?? this.object.addChild(new Text());
    this.text = text;
    if (text.style !== this.style) text.style = this.style;
    const scale = this.label.layout.fontSize / FONT_SIZE;
    text.scale.set(scale);
    text.resolution = sharpness.value * scale;
    text.roundPixels = true;
    text.text = shown;
    const { x, y, across, down } = this.place();
    text.anchor.set(across, down);
    text.position.set(x, y);
    if (this.label.node.activeInHierarchy) this.pictures.make(text);
  }

  /** The sprites stay: another picture costs nothing, another sprite has the whole screen arranged anew. */
  private drawGlyphs(font: BitmapFont, tint: number): void {
    if (this.text) this.clear();
    const { layout } = this.label;
    const scale = layout.fontSize / font.size;
    const { x, y, across, down } = this.place();
    const sprites = this.object.children as Sprite[];
    let count = 0;
    // A line that is higher than the font has its glyphs in the middle.
    let top = y - down * layout.height + (layout.lineHeight - font.lineHeight * scale) / 2;
    for (const line of layout.lines) {
      let left = x - across * font.measure(line, layout.fontSize);
      for (const character of line) {
        const glyph = font.glyphs.get(character);
        if (!glyph) continue;
        const sprite = sprites[count++] ?? this.object.addChild(new Sprite());
        sprite.texture = textureOf(glyph.frame);
        sprite.position.set(left + glyph.x * scale, top + glyph.y * scale);
        sprite.scale.set(scale);
        sprite.tint = tint;
        left += glyph.advance * scale;
      }
      top += layout.lineHeight;
    }
    for (const sprite of sprites.slice(count)) sprite.destroy();
  }

  private clear(): void {
    for (const old of this.object.removeChildren()) old.destroy();
    this.text = null;
  }
}
