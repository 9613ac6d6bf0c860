import { type Text, TextStyle } from 'pixi.js';
import type { Outline } from '../label';
import { FONT_FAMILY, FONT_SIZE } from '../text/fontFamily';

/** All sizes in design units. */
export interface TextLook {
  fontSize: number;
  color: number;
  lineHeight?: number;
  bold?: boolean;
  align?: 'left' | 'center' | 'right';
  outline?: Outline | null;
}

/** Pixels for one design unit: texts are drawn as sharp as the screen. */
export const sharpness = { value: 1 };

/** By look: two texts with the same words share one picture, but only when they have the same style. */
const styles = new Map<string, TextStyle>();
/** A colour that glides makes a new one in each frame. */
const MOST_STYLES = 400;

/** Texts are drawn at one size, and scaled. */
export function dress(text: Text, look: TextLook): void {
  const scale = look.fontSize / FONT_SIZE;
  const style = styleOf(look, scale);
  if (text.style !== style) text.style = style;
  text.scale.set(scale);
  text.resolution = sharpness.value * scale;
  text.roundPixels = true;
}

function styleOf(look: TextLook, scale: number): TextStyle {
  const key = JSON.stringify(look);
  const known = styles.get(key);
  if (known) return known;
  const { color, lineHeight = 0, bold, align = 'left', outline } = look;
  const made = new TextStyle({
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE,
    lineHeight: lineHeight / scale,
    fontWeight: bold ? 'bold' : 'normal',
    align,
    fill: color, // a tint would colour the outline too
    padding: 4 / scale,
    stroke: outline ? { color: outline.color, width: (outline.width * 2) / scale, join: 'round' } : undefined,
  });
  if (styles.size === MOST_STYLES) styles.clear();
  styles.set(key, made);
  return made;
}
