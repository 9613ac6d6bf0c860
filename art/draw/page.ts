import { picture, type Recipe } from '../recipe';
import { color } from '../theme';
import { drawIndex, drawPaper, suitColor } from './card';
import { drawSuit, type Suit } from './suits';
import { caption } from './surface';

/** What stands on a page of rules, from top to bottom. */
export type Block =
  | { heading: string }
  | { text: string }
  /** An example: its name, its cards ("s10" is the ten of spades) and what there is to say about it. */
  | { example: string; cards: string; note?: string };

const SIZE = 24;
const LINE = 38;
const MARGIN = 12;
const CARD = { width: 46, height: 62, step: 35 };

const heightOf = (block: Block, width: number) =>
  'heading' in block ? 50 : 'text' in block ? wrap(block.text, width).length * LINE + 6 : CARD.height + 12;

/** In heights of the text: figures, letters and blanks are about half as wide as Chinese signs. */
const widthOf = (sign: string) => (sign < '\u0100' ? 0.56 : 1);

function wrap(text: string, width: number): string[] {
  const lines: string[] = [];
  for (let rest = text; rest; ) {
    let room = (width - 2 * MARGIN) / SIZE;
    let end = 0;
    while (end < rest.length && room >= widthOf(rest[end]!)) room -= widthOf(rest[end++]!);
    if (/[，。；：、）]/.test(rest[end] ?? '')) end--;
    lines.push(rest.slice(0, end));
    rest = rest.slice(end);
  }
  return lines;
}

const suits: Record<string, Suit> = { s: 'spade', h: 'heart', c: 'club', d: 'diamond' };

function drawCard(code: string, x: number, y: number): string {
  const point = code.slice(1);
  const suit = suits[code[0]!];
  const face = suit
    ? drawIndex(point, 14, 6, 23, suitColor(suit)) + drawSuit(suit, 14, 42, 19)
    : caption('王', 15, 20, { size: 22, fill: point === '1' ? color.suitRed : color.suitBlack });
  return `<g transform="translate(${x} ${y})">${drawPaper(CARD.width, CARD.height, 6)}${face}</g>`;
}

function drawBlock(block: Block, y: number, width: number): string {
  const brown = '#4f290f';
  if ('heading' in block) {
    return `<path d="M${MARGIN} ${y + 14}h6v24h-6Z" fill="${color.cinnabar}"/>${caption(block.heading, MARGIN + 18, y + 26, { size: 28, fill: '#c9410c', anchor: 'start' })}`;
  }
  if ('text' in block) {
    return wrap(block.text, width)
      .map((line, i) =>
        caption(line, MARGIN, y + LINE / 2 + i * LINE, { size: SIZE, fill: brown, anchor: 'start' }),
      )
      .join('');
  }
  const cards = block.cards.split(' ');
  const middle = y + 6 + CARD.height / 2;
  const end = 150 + (cards.length - 1) * CARD.step + CARD.width;
  return (
    caption(block.example, MARGIN, middle, { size: 26, fill: '#c9410c', anchor: 'start' }) +
    cards.map((card, i) => drawCard(card, 150 + i * CARD.step, y + 6)).join('') +
    caption(block.note ?? '', end + 18, middle, { size: SIZE, fill: brown, anchor: 'start' })
  );
}

/** A page of rules as one picture, to be laid on cream paper. */
export function rulePage(name: string, width: number, blocks: Block[]): Recipe {
  const tops = [4];
  for (const block of blocks) tops.push(tops.at(-1)! + heightOf(block, width));
  return picture(name, width, tops.at(-1)! + 4, () =>
    blocks.map((block, i) => drawBlock(block, tops[i]!, width)).join(''),
  );
}
