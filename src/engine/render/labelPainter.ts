import { Container, Sprite, Text } from 'pixi.js';
import type { Label } from '../label';
import { FONT_FAMILY } from '../text/fontFamily';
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
  private drawn = '';

  constructor(
    private label: Label,
    private pictures: TextPictures,
  ) {}

  update(): void {
    if (this.label.font) this.drawGlyphs();
    else this.drawText();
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

  private drawText(): void {
    const { layout, bold, align, outline, node } = this.label;
    const text = this.text ?? this.object.addChild(new Text());
    this.text = text;
    const style = JSON.stringify([layout.fontSize, layout.lineHeight, bold, align, outline, node.color]);
    if (style !== this.drawn) {
      text.style = {
        fontFamily: FONT_FAMILY,
        fontSize: layout.fontSize,
        lineHeight: layout.lineHeight,
        fontWeight: bold ? 'bold' : 'normal',
        align,
        fill: node.color, // a tint would colour the outline too
        padding: 4,
        stroke: outline ? { color: outline.color, width: outline.width * 2, join: 'round' } : undefined,
      };
      this.drawn = style;
    }
    text.resolution = sharpness.value;
    text.text = layout.lines.join('\n');
    const { x, y, across, down } = this.place();
    text.anchor.set(across, down);
    text.position.set(x, y);
    if (node.activeInHierarchy) this.pictures.make(text);
  }

  private drawGlyphs(): void {
    const { layout, font, node } = this.label;
    const scale = layout.fontSize / font!.size;
    const { x, y, across, down } = this.place();
    for (const old of this.object.removeChildren()) old.destroy();
    this.text = null;
    // A line that is higher than the font has its glyphs in the middle.
    let top = y - down * layout.height + (layout.lineHeight - font!.lineHeight * scale) / 2;
    for (const line of layout.lines) {
      let left = x - across * font!.measure(line, layout.fontSize);
      for (const character of line) {
        const glyph = font!.glyphs.get(character);
        if (!glyph) continue;
        const sprite = new Sprite(textureOf(glyph.frame));
        sprite.position.set(left + glyph.x * scale, top + glyph.y * scale);
        sprite.scale.set(scale);
        sprite.tint = node.color;
        this.object.addChild(sprite);
        left += glyph.advance * scale;
      }
      top += layout.lineHeight;
    }
  }
}
