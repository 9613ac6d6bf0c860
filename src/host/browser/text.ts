/*
 * Measures wrapped text on a canvas context of its own. Widths are taken at `FONT_SIZE` and
 * scaled: at twice that size, a part counts double.
 */
import type { TextStyle } from '../../engine/ports';
import { FONT_FAMILY, FONT_SIZE } from '../../engine/text/fontFamily';
import { wrapText } from '../../engine/text/wrapText';

const context = document.createElement('canvas').getContext('2d')!;

export function measureText(text: string, style: TextStyle): { width: number; height: number } {
  context.font = `${style.bold ? 'bold ' : ''}${FONT_SIZE}px ${FONT_FAMILY}`;
  const widthOf = (part: string) => (context.measureText(part).width * style.fontSize) / FONT_SIZE;
  const lines = wrapText(text, style.wrapWidth, widthOf);
  // The 0 keeps an empty list of lines from giving -Infinity.
  return {
    width: Math.max(0, ...lines.map(widthOf)),
    height: lines.length * style.lineHeight,
  };
}
