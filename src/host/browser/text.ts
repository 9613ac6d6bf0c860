import type { TextStyle } from '../../engine/ports';
import { FONT_FAMILY } from '../../engine/text/fontFamily';
import { wrapText } from '../../engine/text/wrapText';

const context = document.createElement('canvas').getContext('2d')!;

export function measureText(text: string, style: TextStyle): { width: number; height: number } {
  context.font = `${style.bold ? 'bold ' : ''}${style.fontSize}px ${FONT_FAMILY}`;
  const lines = wrapText(text, style.wrapWidth, (part) => context.measureText(part).width);
  return {
    width: Math.max(0, ...lines.map((line) => context.measureText(line).width)),
    height: lines.length * style.lineHeight,
  };
}
