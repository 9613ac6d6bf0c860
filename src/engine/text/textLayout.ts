import { memoize } from 'es-toolkit';
import { wrapText } from './wrapText';

/**
 * What happens when a text and its node differ in size: the node follows the text, the text is cut, the text
 * gets smaller, or the node grows in height.
 */
export type Overflow = 'none' | 'clamp' | 'shrink' | 'grow';

export interface TextSpec {
  text: string;
  fontSize: number;
  lineHeight: number;
  overflow: Overflow;
  wrap: boolean;
  /** Width of a text of one line at a font size. */
  measure(line: string, fontSize: number): number;
}

/** A text as it is drawn. */
export interface TextLayout {
  lines: readonly string[];
  fontSize: number;
  lineHeight: number;
  /** Of all lines together. */
  width: number;
  height: number;
}

/** Sums of widths miss by a hair; a text must not lose a character for that. */
const hair = 0.01;

export function layOutText(spec: TextSpec, width: number, height: number): TextLayout {
  switch (spec.overflow) {
    case 'none':
      return layOutLines(spec, spec.fontSize, undefined);
    case 'grow':
      return layOutLines(spec, spec.fontSize, width);
    case 'clamp':
      return clamp(spec, width, height);
    case 'shrink':
      return shrink(spec, width, height);
  }
}

function layOutLines(spec: TextSpec, fontSize: number, wrapWidth: number | undefined): TextLayout {
  const measure = (line: string) => spec.measure(line, fontSize);
  const lines = wrapText(spec.text, wrapWidth, measure);
  const lineHeight = (spec.lineHeight * fontSize) / spec.fontSize;
  const width = lines.reduce((widest, line) => Math.max(widest, measure(line)), 0);
  return { lines, fontSize, lineHeight, width, height: lines.length * lineHeight };
}

/** Whole characters and lines only; a line that is higher than the node is still shown. */
function clamp(spec: TextSpec, width: number, height: number): TextLayout {
  const full = layOutLines(spec, spec.fontSize, spec.wrap ? width : undefined);
  const count = Math.max(1, Math.floor((height + hair) / full.lineHeight));
  const measure = (line: string) => spec.measure(line, spec.fontSize);
  const lines = full.lines.slice(0, count).map((line) => cut(line, width + hair, measure));
  const widest = lines.reduce((most, line) => Math.max(most, measure(line)), 0);
  return { ...full, lines, width: widest, height: lines.length * full.lineHeight };
}

function cut(line: string, width: number, measure: (line: string) => number): string {
  if (measure(line) <= width) return line;
  const characters = [...line];
  while (characters.length > 0 && measure(characters.join('')) > width) characters.pop();
  return characters.join('');
}

/** The largest whole font size at which everything fits. */
function shrink(spec: TextSpec, width: number, height: number): TextLayout {
  const at = memoize((fontSize: number) => layOutLines(spec, fontSize, spec.wrap ? width : undefined));
  const fits = (layout: TextLayout) => layout.width <= width + hair && layout.height <= height + hair;
  const full = at(spec.fontSize);
  if (fits(full)) return full;
  // Measuring is dear, most of all at a new size; a line shrinks with its font, so its share is a close guess.
  const largest = Math.max(1, Math.ceil(spec.fontSize) - 1);
  const share = Math.min(width / full.width, height / full.height);
  let size = Math.min(largest, Math.max(1, Math.floor(spec.fontSize * share)));
  while (size < largest && fits(at(size + 1))) size++;
  while (size > 1 && !fits(at(size))) size--;
  return at(size);
}
