import type { Spot } from '../../src/engine/bundleIndex';
import { artIndex } from '..';
import { color, font, type } from '../theme';

export type Matrix = [a: number, b: number, c: number, d: number, x: number, y: number];

/** What the page draws: places in units of the screen, from its upper left corner. */
export type Mark =
  | {
      kind: 'picture';
      file: string;
      spot: Spot;
      x: number;
      y: number;
      width: number;
      height: number;
      mirrored?: boolean;
      angle?: number;
      opacity?: number;
      /** Cut to a circle or ellipse. */
      round?: boolean;
      /** Carries the whole picture elsewhere, as a canvas takes it. */
      matrix?: Matrix;
      /** Adds its light to what lies behind. */
      isLight?: boolean;
    }
  | {
      kind: 'text';
      text: string;
      x: number;
      y: number;
      size: number;
      fill: string;
      align: CanvasTextAlign;
      family: string;
      outline?: string;
    };

interface PictureOptions {
  scale?: number;
  width?: number;
  height?: number;
  /** Where the place lies in the picture; (0, 0) is the upper left corner. */
  anchor?: [number, number];
  mirrored?: boolean;
  angle?: number;
  opacity?: number;
  round?: boolean;
}

interface TextOptions {
  size?: number;
  fill?: string;
  align?: CanvasTextAlign;
  family?: keyof typeof font;
  outline?: string;
}

type Found = { file: string; spot: Spot };

const pictures = new Map<string, Found>();
for (const index of Object.values(artIndex)) {
  const add = (name: string, spot: Spot) =>
    pictures.set(name, { file: index.sheets[spot.sheet]!.file, spot });
  for (const [path, spot] of Object.entries(index.pictures)) add(path.split('/').pop()!, spot);
  for (const frames of Object.values(index.atlases))
    for (const [name, spot] of Object.entries(frames)) add(`${name}.png`, spot);
}

/** A screen put together from the pictures of the index, in the client's own coordinates: y up from the middle. */
export class Stage {
  readonly marks: Mark[] = [];

  constructor(
    readonly width: number,
    readonly height: number,
    /** Colour behind everything. */
    readonly ground: string = color.umber,
  ) {}

  picture(name: string, x: number, y: number, options: PictureOptions = {}): this {
    const found = pictures.get(name);
    if (!found) throw new Error(`No picture ${name}`);
    return this.place(found, x, y, options);
  }

  /** Several pictures, each `step` further on. */
  row(names: string[], x: number, y: number, step: [dx: number, dy: number]): this {
    for (const [i, name] of names.entries()) this.picture(name, x + i * step[0], y + i * step[1]);
    return this;
  }

  place({ file, spot }: Found, x: number, y: number, options: PictureOptions): this {
    const { scale = 1, anchor = [0.5, 0.5], width = spot.width, height = spot.height, ...rest } = options;
    const [w, h] = [width * scale, height * scale];
    const left = this.width / 2 + x - anchor[0] * w;
    const top = this.height / 2 - y - anchor[1] * h;
    this.marks.push({ kind: 'picture', file, spot, x: left, y: top, width: w, height: h, ...rest });
    return this;
  }

  text(text: string, x: number, y: number, options: TextOptions = {}): this {
    const { size = type.note, fill = color.cream, align = 'center', family = 'text', outline } = options;
    const place = { x: this.width / 2 + x, y: this.height / 2 - y };
    this.marks.push({ kind: 'text', text, ...place, size, fill, align, family: font[family], outline });
    return this;
  }

  /** A text in one of the drawn fonts, its middle at (x, y). */
  figures(bundle: string, path: string, text: string, x: number, y: number): this {
    const { glyphs } = artIndex[bundle]!.fonts[path]!;
    const signs = [...text].map((sign) => glyphs[sign]!);
    let left = x - signs.reduce((sum, glyph) => sum + glyph.advance, 0) / 2;
    for (const glyph of signs) {
      this.place({ file: artIndex[bundle]!.sheets[glyph.sheet]!.file, spot: glyph }, left, y, {
        anchor: [0, 0.5],
      });
      left += glyph.advance;
    }
    return this;
  }
}
