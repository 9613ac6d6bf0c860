import { unbreakable } from './wrapText';

/** A stretch of text in one colour and size. */
export interface Run {
  text: string;
  /** Null: the node's. */
  color: number | null;
  fontSize: number;
}

/** A run as it is drawn: x is its left edge, counted from that of the line. */
export interface PlacedRun extends Run {
  x: number;
  width: number;
}

export interface RichLine {
  runs: PlacedRun[];
  width: number;
}

const tag = /<color=#([0-9a-f]{6})>|<size=(\d+)>|<\/(?:c|color|size)>|<br\s*\/>/gi;

/** Stands behind a "<" that opens no tag. It is never drawn. */
const PLAIN = '\u200b';

/** For everything that a player wrote: tags and line feeds in it are only text. */
export function escapeRich(text: string): string {
  return text.replaceAll('<', `<${PLAIN}`).replaceAll(/[\r\n]+/g, ' ');
}

/** Lines of runs. What is no tag is text. */
export function parseRich(text: string, fontSize: number): Run[][] {
  const lines: Run[][] = [[]];
  const open: Omit<Run, 'text'>[] = [{ color: null, fontSize }];
  const add = (part: string) => {
    for (const [i, line] of part.replaceAll(PLAIN, '').split('\n').entries()) {
      if (i > 0) lines.push([]);
      if (line !== '') lines.at(-1)!.push({ text: line, ...open.at(-1)! });
    }
  };
  let done = 0;
  for (const match of text.matchAll(tag)) {
    const [whole, color, size] = match;
    add(text.slice(done, match.index));
    done = match.index + whole.length;
    if (color) open.push({ ...open.at(-1)!, color: Number.parseInt(color, 16) });
    else if (size) open.push({ ...open.at(-1)!, fontSize: Number(size) });
    else if (whole.startsWith('<br')) lines.push([]);
    else if (open.length > 1) open.pop();
  }
  add(text.slice(done));
  return lines;
}

/** Places the runs side by side, and breaks lines that are wider than `maxWidth`; 0: none is. */
export function placeRuns(lines: Run[][], maxWidth: number, measure: (run: Run) => number): RichLine[] {
  return lines.flatMap((runs) => {
    const placed: RichLine[] = [{ runs: [], width: 0 }];
    const pieces = maxWidth > 0 ? runs.flatMap(breakRun) : runs;
    for (const piece of pieces) {
      const { width } = placed.at(-1)!;
      const shown = maxWidth > 0 ? measure({ ...piece, text: piece.text.trimEnd() }) : 0;
      if (width > 0 && width + shown > maxWidth && maxWidth > 0) placed.push({ runs: [], width: 0 });
      append(placed.at(-1)!, piece, measure);
    }
    return placed;
  });
}

const breakRun = (run: Run): Run[] => unbreakable(run.text).map((text) => ({ ...run, text }));

/** What looks alike is drawn as one text. */
function append(line: RichLine, piece: Run, measure: (run: Run) => number): void {
  const last = line.runs.at(-1);
  if (last && last.color === piece.color && last.fontSize === piece.fontSize) {
    last.text += piece.text;
    last.width = measure(last);
  } else {
    line.runs.push({ ...piece, x: line.width, width: measure(piece) });
  }
  const end = line.runs.at(-1)!;
  line.width = end.x + end.width;
}
