import type { Border } from '../recipe';
import { color, font, radius, type Skin, type SkinName, skin, type } from '../theme';
import { paint } from './paints';

export type State = 'normal' | 'pressed' | 'hover' | 'disabled';

/** How thick the side of a button is, seen below its face. */
const EDGE = 6;

/** A button's body. Pressed, the face sinks onto its edge. */
export function drawButton(
  width: number,
  height: number,
  name: SkinName,
  state: State = 'normal',
  corner: number = radius.button,
): string {
  const look: Skin = skin[state === 'disabled' ? 'gray' : name];
  const fill = paint[`skin_${state === 'disabled' ? 'gray' : name}`];
  const r = Math.min(corner, (height - EDGE) / 2);
  const sink = state === 'pressed' ? EDGE - 2 : 0;
  const h = height - EDGE - 3;
  return `
  <rect x="1" y="${5 + sink / 2}" width="${width - 2}" height="${height - 5 - sink / 2}" rx="${r}" fill="${color.night}" opacity=".35"/>
  <rect x="2" y="${3 + sink}" width="${width - 4}" height="${height - 6 - sink}" rx="${r}" fill="${look.edge}"/>
  <rect x="2" y="${1 + sink}" width="${width - 4}" height="${h}" rx="${r}" fill="${fill}"/>
  <rect x="4" y="${3 + sink}" width="${width - 8}" height="${h - 4}" rx="${r - 2}" fill="none" stroke="#fff" stroke-opacity="${state === 'disabled' ? 0.2 : 0.42}" stroke-width="1.8"/>
  <path d="M${r} ${5.5 + sink}H${width - r}" stroke="#fff" stroke-opacity="${state === 'disabled' ? 0.2 : 0.7}" stroke-width="2.6" stroke-linecap="round"/>
  ${state === 'hover' ? `<rect x="2" y="1" width="${width - 4}" height="${h}" rx="${r}" fill="#fff" opacity=".16"/>` : ''}
  ${state === 'pressed' ? `<rect x="2" y="${1 + sink}" width="${width - 4}" height="${h}" rx="${r}" fill="${look.edge}" opacity=".3"/>` : ''}`;
}

/** Cuts a stretchable picture so that its corners keep their shape. */
export const corners = (size: number): Border => [size, size, size, size];

interface Lettering {
  size?: number;
  fill?: string;
  /** Colour around the letters. */
  outline?: string;
  outlineWidth?: number;
  family?: keyof typeof font;
  anchor?: 'start' | 'middle' | 'end';
  /** The text is squeezed to this width where a device's font runs wider. */
  fit?: number;
  spacing?: number;
}

/** A caption; (x, y) is the middle of its letters. */
export function caption(text: string, x: number, y: number, lettering: Lettering = {}): string {
  const {
    size = type.body,
    fill = color.cream,
    outline,
    outlineWidth = size / 7,
    family = 'text',
    anchor = 'middle',
    fit,
    spacing,
  } = lettering;
  const edge = outline
    ? ` stroke="${outline}" stroke-width="${outlineWidth}" stroke-linejoin="round" paint-order="stroke"`
    : '';
  const squeeze = fit ? ` textLength="${fit}" lengthAdjust="spacingAndGlyphs"` : '';
  return `<text x="${x}" y="${y + size * 0.36}" font-family="${font[family]}" font-weight="${family === 'title' ? 900 : 700}" font-size="${size}" text-anchor="${anchor}" fill="${fill}"${edge}${squeeze}${spacing ? ` letter-spacing="${spacing}"` : ''}>${text}</text>`;
}

/** How something stands. Flat, as only what can be pressed has an edge and a shine. */
export const drawStatus = (width: number, height: number, words: string, tone: SkinName, size: number) =>
  `<rect width="${width}" height="${height}" rx="${height / 2}" fill="${skin[tone].base}"/>${caption(words, width / 2, height / 2, { size, fill: skin[tone].text })}`;

/** A window's body: cream paper in a walnut frame with a brass line. */
export function drawPanel(width: number, height: number, corner: number = radius.panel): string {
  return `
  <rect y="4" width="${width}" height="${height - 4}" rx="${corner}" fill="${color.night}" opacity=".45"/>
  <rect x="1" width="${width - 2}" height="${height - 7}" rx="${corner}" fill="${paint.wood}"/>
  <rect x="2.5" y="1.5" width="${width - 5}" height="${height - 10}" rx="${corner - 1.5}" fill="none" stroke="#d99a63" stroke-opacity=".7" stroke-width="1.5"/>
  <rect x="11" y="10" width="${width - 22}" height="${height - 28}" rx="${corner - 9}" fill="${paint.cream}"/>
  <rect x="11" y="10" width="${width - 22}" height="${height - 28}" rx="${corner - 9}" fill="none" stroke="${color.brass}" stroke-width="3"/>
  <rect x="17" y="16" width="${width - 34}" height="${height - 40}" rx="${corner - 14}" fill="none" stroke="${color.brass}" stroke-opacity=".4" stroke-width="1.2"/>`;
}

/** A dark strip that carries light text over a table or a room. On paper it would be a muddy gray: see "ui_plaque". */
export function drawPlate(width: number, height: number, corner = height / 2, opacity = 0.62): string {
  return `
  <rect x=".5" y=".5" width="${width - 1}" height="${height - 1}" rx="${corner}" fill="${color.night}" fill-opacity="${opacity}"/>
  <rect x="1.5" y="1.5" width="${width - 3}" height="${height - 3}" rx="${corner - 1}" fill="none" stroke="${color.brass}" stroke-opacity=".55" stroke-width="1.5"/>`;
}

/** What hangs over the edge of a card table, whose bright lines aren't to run through the numbers. */
export const drawBar = (width: number, height: number, corner: number) =>
  drawPlate(width, height, corner, 0.94);
