/*
 * Draws a label either as one PixiJS text or, when it has a bitmap font, as a sprite for each
 * glyph. Both ways take their lines from the label's layout and their anchor point from place, and
 * both put their objects into one container, so the stage's order stays as it is. Text pictures
 * are made ahead through TextPictures, which lets go of its hold after a drawing.
 */
import { Container, Sprite, Text } from 'pixi.js';
import type { BitmapFont } from '../font';
import type { Label } from '../label';
import type { Painter } from './painter';
import type { TextPictures } from './textPictures';
import { dress } from './textStyles';
import { textureOf } from './textures';

/**
 * The share of the free space that lies before the text, used both for the point in the node and
 * for the anchor of the text.
 */
const shares = { left: 0, top: 0, center: 0.5, middle: 0.5, right: 1, bottom: 1 };

export class LabelPainter implements Painter {
  private readonly object = new Container();
  readonly objects = [this.object];
  private text: Text | null = null;

  constructor(
    private label: Label,
    private pictures: TextPictures,
  ) {}

  update(): void {
    const { font } = this.label;
    if (font) this.drawGlyphs(font);
    else this.drawText();
  }

  /** The middle of the block of lines, and where it is anchored, in the node's space with y down. */
  private place(): { x: number; y: number; across: number; down: number } {
    // With anchorX 0.5 and width 200, left gives x -100, center 0 and right 100.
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
    this.text ??= this.object.addChild(new Text());
    const { text } = this;
    const { fontSize, lineHeight } = layout;
    dress(text, { fontSize, lineHeight, bold, align, outline, color: node.color });
    text.text = layout.lines.join('\n');
    const { x, y, across, down } = this.place();
    text.anchor.set(across, down);
    text.position.set(x, y);
    // A text in an inactive branch isn't shown, so no picture is made for it yet.
    if (node.activeInHierarchy) this.pictures.make(text);
  }

  /** The sprites stay: another picture costs nothing, another sprite has the whole screen arranged anew. */
  private drawGlyphs(font: BitmapFont): void {
    // The text has to go first, or it would be taken for the first glyph sprite among the children
    // below.
    this.text?.destroy();
    this.text = null;
    const { layout, node } = this.label;
    // A font of size 20 in a label of 30 gives 1.5: its line height of 24 becomes 36, and in lines
    // of 40 the glyphs start 2 lower.
    const scale = layout.fontSize / font.size;
    const { x, y, across, down } = this.place();
    const sprites = this.object.children as Sprite[];
    let count = 0;
    // A line that is higher than the font has its glyphs in the middle.
    let top = y - down * layout.height + (layout.lineHeight - font.lineHeight * scale) / 2;
    for (const line of layout.lines) {
      // Each line is aligned by its own width, so lines of different length share an edge or a
      // middle.
      let left = x - across * font.measure(line, layout.fontSize);
      for (const character of line) {
        const glyph = font.glyphs.get(character);
        // A character that the font lacks draws nothing and doesn't move the next one.
        if (!glyph) continue;
        const sprite = sprites[count++] ?? this.object.addChild(new Sprite());
        sprite.texture = textureOf(glyph.frame);
        sprite.position.set(left + glyph.x * scale, top + glyph.y * scale);
        sprite.scale.set(scale);
        sprite.tint = node.color;
        left += glyph.advance * scale;
      }
      top += layout.lineHeight;
    }
    // The rest of a longer former text. Slice copies the list, as destroy takes each sprite out of
    // the live one.
    for (const sprite of sprites.slice(count)) sprite.destroy();
  }
}
