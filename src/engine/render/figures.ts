/*
 * Draws the digits and the colon of a text style side by side on one canvas and cuts it into a
 * bitmap font. `isNumber` tells which texts consist of these characters alone. `figuresIn` keeps
 * the fonts in a cache shared by its callers, and has one drawn only for a style and size that are
 * new at the present sharpness.
 */
import { CanvasTextGenerator, CanvasTextMetrics, type TextStyle } from 'pixi.js';
import { BitmapFont } from '../font';
import { SpriteFrame } from '../spriteFrame';
import { Texture } from '../texture';

const characters = [...'0123456789:'];
/** Room for the outlines between them. */
const GAP = '   ';

export const isNumber = (text: string) => /^[\d:]+$/.test(text);

const fonts = new Map<string, BitmapFont>();
let sharpnessOfAll = 0;

/**
 * The figures of a text style as a font of pictures. Counters and clocks change all the time, and a new picture for
 * each number would cost a slow phone a frame.
 */
export function figuresIn(style: TextStyle, fontSize: number, sharpness: number): BitmapFont {
  if (sharpness !== sharpnessOfAll) fonts.clear();
  sharpnessOfAll = sharpness;
  const name = `${fontSize} ${style.styleKey}`;
  const known = fonts.get(name);
  if (known) return known;
  // A style of 40 shown at 20 with a sharpness of 2 is drawn at 1 pixel a unit, so the key needs
  // the size too.
  const made = drawFigures(style, (sharpness * fontSize) / style.fontSize);
  fonts.set(name, made);
  return made;
}

function drawFigures(style: TextStyle, resolution: number): BitmapFont {
  const text = characters.join(GAP);
  const { canvas } = CanvasTextGenerator.getCanvasAndContext({
    text,
    style,
    resolution,
  }).canvasAndContext;
  const texture = new Texture({
    width: canvas.width / resolution,
    height: canvas.height / resolution,
    source: canvas,
  });
  const outline = style.stroke ? CanvasTextMetrics.measureText('', style).width : 0;
  // A measured width contains the outline once, which mustn't push the next figure away.
  const widthOf = (part: string) => CanvasTextMetrics.measureText(part, style).width - outline;
  const { padding } = style;
  const { height } = CanvasTextMetrics.measureText(text, style);
  const spot = { sheet: 0, y: 0, height: height + 2 * padding };
  const gap = widthOf(GAP);
  const glyphs: ConstructorParameters<typeof BitmapFont>[0]['glyphs'] = {};
  const frames: Record<string, SpriteFrame> = {};
  let x = 0;
  for (const character of characters) {
    const advance = widthOf(character);
    // An advance of 20, an outline of 4 and a padding of 2 make a piece 28 wide with an offset of
    // -4.
    const place = { ...spot, x, width: advance + outline + 2 * padding };
    glyphs[character] = { ...place, advance, offset: { x: -padding - outline / 2, y: -padding } };
    frames[character] = new SpriteFrame(texture, place);
    x += advance + gap;
  }
  return new BitmapFont({ size: style.fontSize, lineHeight: height, glyphs }, frames);
}
