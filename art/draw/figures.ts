import { picture, type Recipe } from '../recipe';
import { write, writtenWidth } from './glyphs';

/** A font of drawn figures: one picture a sign, and what the index tells about them. */
export interface FigureFont {
  recipes: Recipe[];
  signs: string[];
  size: number;
  /** Free space after each sign. */
  gap: number;
}

interface Look {
  /** Height of the figures without their outline. */
  height: number;
  fill: string;
  outline?: string;
  outlineWidth?: number;
  pen?: number;
  stretch?: number;
  gap?: number;
}

/** Signs that the client writes as a letter but that show something else. */
export type Replacements = Record<string, string>;

export function figureFont(signs: string, look: Look, replacements: Replacements = {}): FigureFont {
  const {
    height,
    fill,
    outline,
    outlineWidth = outline ? height * 0.14 : 0,
    pen = 0.18,
    stretch = 0.92,
    gap = 1,
  } = look;
  const size = Math.ceil(height + 2 * outlineWidth);
  const writing = { height, pen, stretch };
  const recipes = [...signs].map((sign) => {
    const shown = replacements[sign] ?? sign;
    const width = Math.ceil(writtenWidth(shown, writing) + 2 * outlineWidth);
    return picture(`${sign}.png`, width, size, () => {
      const draw = (attributes: string) => write(shown, outlineWidth, outlineWidth, writing, attributes);
      const edge = outline
        ? draw(`stroke="${outline}"`).replace(
            /stroke-width="[\d.]+"/,
            `stroke-width="${pen * height + 2 * outlineWidth}"`,
          )
        : '';
      return edge + draw(`stroke="${fill}"`);
    });
  });
  return { recipes, signs: [...signs], size, gap: gap - 2 * outlineWidth * 0.6 };
}
