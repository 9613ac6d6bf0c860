/*
 * Draws rich text as one PixiJS text for each run, placed by the lines the component has already
 * measured. Texts are costly to make, so they are rebuilt only when their source differs from what
 * was last drawn.
 */
import { Container, Text } from 'pixi.js';
import type { RichText } from '../richText';
import type { Painter } from './painter';
import { dress, sharpness } from './textStyles';

const shares = { left: 0, center: 0.5, right: 1 };

export class RichTextPainter implements Painter {
  private readonly object = new Container();
  readonly objects = [this.object];
  /** What the texts were made of. */
  private drawn: readonly unknown[] = [];

  constructor(private rich: RichText) {}

  update(): void {
    const { lines, align, node, stepY, bold } = this.rich;
    // Ahead of the early return, so that a new anchor or size moves texts that are kept.
    this.object.position.set(-node.anchorX * node.width, (node.anchorY - 1) * node.height);
    const source = [lines, node.color, sharpness.value];
    // Compares by identity: lines changed in place would pass for the same.
    if (source.every((part, i) => part === this.drawn[i])) return;
    this.drawn = source;
    for (const old of this.object.removeChildren()) old.destroy();
    for (const [row, line] of lines.entries()) {
      // A line of 200 in a node of 300 starts at 50 when centred.
      const left = (node.width - line.width) * shares[align];
      for (const run of line.runs) {
        const text = new Text({ text: run.text });
        dress(text, { fontSize: run.fontSize, color: run.color ?? node.color, bold });
        // Runs of different font sizes share the middle of their row.
        text.anchor.set(0, 0.5);
        text.position.set(left + run.x, (row + 0.5) * stepY);
        this.object.addChild(text);
      }
    }
  }
}
