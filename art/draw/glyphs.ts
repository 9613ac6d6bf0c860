/**
 * Digits and letters of cards, clocks and scores, drawn as lines of a pen so that they look the same on every
 * device and at every weight. Each line runs from 0 (top) to 100 (bottom).
 */
interface Glyph {
  width: number;
  line: string;
}

const glyphs: Record<string, Glyph> = {
  '0': {
    width: 52,
    line: 'M26 0C42 0 52 12 52 30V70C52 88 42 100 26 100C10 100 0 88 0 70V30C0 12 10 0 26 0Z',
  },
  '1': { width: 24, line: 'M2 22L24 0V100' },
  '2': { width: 52, line: 'M1 27C1 10 11 0 26 0C41 0 51 10 51 25C51 39 43 48 33 59L1 100H52' },
  '3': {
    width: 51,
    line: 'M2 17C6 6 14 0 26 0C40 0 49 9 49 23C49 37 39 46 21 46C40 46 51 56 51 72C51 89 41 100 25 100C12 100 4 93 0 80',
  },
  '4': { width: 56, line: 'M40 100V0L0 71H56' },
  '5': {
    width: 51,
    line: 'M47 0H7L4 46C10 39 17 36 26 36C41 36 51 49 51 67C51 87 41 100 25 100C12 100 4 93 0 81',
  },
  '6': {
    width: 52,
    line: 'M36 0C16 22 0 44 0 68C0 88 10 100 26 100C42 100 52 87 52 69C52 52 42 40 27 40C15 40 6 47 2 57',
  },
  '7': { width: 50, line: 'M0 0H50L17 100' },
  '8': {
    width: 52,
    line: 'M26 46C12 46 3 37 3 23C3 9 12 0 26 0C40 0 49 9 49 23C49 37 40 46 26 46C10 46 0 57 0 73C0 90 10 100 26 100C42 100 52 90 52 73C52 57 42 46 26 46Z',
  },
  '9': {
    width: 52,
    line: 'M16 100C36 78 52 56 52 32C52 12 42 0 26 0C10 0 0 13 0 31C0 48 10 60 25 60C37 60 46 53 50 43',
  },
  A: { width: 60, line: 'M0 100L30 0L60 100M11 66H49' },
  J: { width: 44, line: 'M14 0H44V71C44 90 35 100 21 100C9 100 1 92 0 78' },
  Q: {
    width: 54,
    line: 'M26 0C42 0 52 12 52 30V70C52 88 42 100 26 100C10 100 0 88 0 70V30C0 12 10 0 26 0ZM31 73L54 103',
  },
  K: { width: 54, line: 'M0 0V100M51 0L0 61M17 41L54 100' },
  O: { width: 52, line: 'M26 0C42 0 52 12 52 30V70C52 88 42 100 26 100C10 100 0 88 0 70V30C0 12 10 0 26 0Z' },
  E: { width: 44, line: 'M44 0H0V100H44M0 48H38' },
  R: { width: 52, line: 'M0 100V0H25C41 0 50 9 50 26C50 43 41 52 25 52H0M27 52L52 100' },
  V: { width: 56, line: 'M0 0L28 100L56 0' },
  I: { width: 0, line: 'M0 0V100' },
  P: { width: 50, line: 'M0 100V0H25C41 0 50 10 50 28C50 46 41 56 25 56H0' },
  '+': { width: 52, line: 'M26 24V76M0 50H52' },
  '-': { width: 44, line: 'M0 50H44' },
  '.': { width: 1, line: 'M0 99H1' },
  '/': { width: 40, line: 'M40 0L0 100' },
  '%': {
    width: 60,
    line: 'M56 0L4 100M12 4C4 4 0 10 0 20C0 30 4 36 12 36C20 36 24 30 24 20C24 10 20 4 12 4ZM48 64C40 64 36 70 36 80C36 90 40 96 48 96C56 96 60 90 60 80C60 70 56 64 48 64Z',
  },
  '√': { width: 62, line: 'M0 58L22 88L62 12' },
  x: { width: 42, line: 'M0 40L42 92M42 40L0 92' },
};

export interface Writing {
  /** Height of the written text, pen included. */
  height: number;
  /** Width of the pen as a share of the height. */
  pen?: number;
  /** Narrower or wider letters. */
  stretch?: number;
  /** Free space between letters as a share of the height. */
  gap?: number;
}

/** How wide `write` draws the text. */
export function writtenWidth(text: string, { height, pen = 0.16, stretch = 1, gap = 0.09 }: Writing): number {
  const scale = (height * (1 - pen)) / 100;
  const letters = [...text].map((sign) => glyphs[sign]!.width * scale * stretch + pen * height);
  return letters.reduce((sum, width) => sum + width, 0) + gap * height * (letters.length - 1);
}

/** The text as one path with its upper left corner at (x, y); colour and width come from `attributes`. */
export function write(text: string, x: number, y: number, writing: Writing, attributes: string): string {
  const { height, pen = 0.16, stretch = 1, gap = 0.09 } = writing;
  const scale = (height * (1 - pen)) / 100;
  const thick = pen * height;
  let left = x + thick / 2;
  const lines = [...text].map((sign) => {
    const glyph = glyphs[sign]!;
    const line = place(glyph.line, left, y + thick / 2, scale * stretch, scale);
    left += glyph.width * scale * stretch + thick + gap * height;
    return line;
  });
  return `<path d="${lines.join('')}" fill="none" stroke-width="${round(thick)}" stroke-linejoin="round" stroke-linecap="round" ${attributes}/>`;
}

export const writeCentered = (text: string, x: number, y: number, writing: Writing, attributes: string) =>
  write(text, x - writtenWidth(text, writing) / 2, y - writing.height / 2, writing, attributes);

/** Scales and moves a path that has absolute commands only. */
function place(line: string, x: number, y: number, scaleX: number, scaleY: number): string {
  return line.replace(/([A-Z])([^A-Z]*)/g, (_, command: string, list: string) => {
    const values = list.match(/-?[\d.]+/g)?.map(Number) ?? [];
    if (command === 'H') return `H${round(x + values[0]! * scaleX)}`;
    if (command === 'V') return `V${round(y + values[0]! * scaleY)}`;
    return command + values.map((v, i) => round(i % 2 ? y + v * scaleY : x + v * scaleX)).join(' ');
  });
}

export const round = (value: number) => Math.round(value * 100) / 100;
