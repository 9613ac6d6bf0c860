/*
 * Builds canvas gradients from marks: either builder sets the geometry, then a shared step adds a
 * colour stop for each inner mark. A linear gradient is laid out within the box it is given, while
 * a radial one stays in the mark's own numbers.
 */
import type { Context } from './context';
import { type Mark, numberOf } from './marks';
import type { Box } from './pathBox';

export const unit: Box = { x: 0, y: 0, width: 1, height: 1 };

/** From the first point to the second of what it's spread over. */
export function linearGradient(context: Context, mark: Mark, { x, y, width, height }: Box): CanvasGradient {
  const gradient = context.createLinearGradient(
    x + numberOf(mark, 'x1') * width,
    y + numberOf(mark, 'y1') * height,
    x + numberOf(mark, 'x2', 1) * width,
    y + numberOf(mark, 'y2') * height,
  );
  return withStops(context, gradient, mark);
}

/** Round: whoever fills with it stretches it. */
export function radialGradient(context: Context, mark: Mark): CanvasGradient {
  const [x, y] = [numberOf(mark, 'cx', 0.5), numberOf(mark, 'cy', 0.5)];
  return withStops(context, context.createRadialGradient(x, y, 0, x, y, numberOf(mark, 'r', 0.5)), mark);
}

/**
 * A mark without the attribute counts as spread over the box too.
 */
export const isSpreadOverBox = ({ attributes }: Mark) => attributes.gradientUnits !== 'userSpaceOnUse';

function withStops(context: Context, gradient: CanvasGradient, { inner }: Mark): CanvasGradient {
  for (const stop of inner) {
    const { offset = '0', 'stop-color': tone = '#000' } = stop.attributes;
    // "50%" and "0.5" both become 0.5.
    const share = offset.endsWith('%') ? Number.parseFloat(offset) / 100 : Number(offset);
    // This overwrites the context's fill, so a caller has to set its own fill after making the
    // gradient.
    context.fillStyle = tone; // reads back as #rrggbb
    // An opacity of 0.5 becomes 128, thus "80"; the padding keeps small values at two digits.
    const alpha = Math.round(numberOf(stop, 'stop-opacity', 1) * 255);
    gradient.addColorStop(share, `${context.fillStyle}${alpha.toString(16).padStart(2, '0')}`);
  }
  return gradient;
}
