/*
 * Gives for an element's name the two things needed to paint it: its outline as a Path2D, and the
 * box for a gradient. Rectangles and ellipses derive the outline from that same box, so the two
 * can't drift apart, while a path's box is worked out from its data.
 */
import { type Mark, numberOf } from './marks';
import { type Box, boxOfPath } from './pathBox';

export interface Shape {
  trace(mark: Mark): Path2D;
  /** What a gradient is spread over. */
  box(mark: Mark): Box;
}

const path: Shape = {
  trace: ({ attributes }) => new Path2D(attributes.d),
  box: ({ attributes }) => boxOfPath(attributes.d!),
};

const rect: Shape = {
  trace(mark) {
    const { x, y, width, height } = rect.box(mark);
    const corner = numberOf(mark, 'rx');
    // Corners take at most half of each side: 10 by 4 with an `rx` of 3 gives radii 3 and 2, and
    // straight edges of 4 and 0.
    const [rx, ry] = [Math.min(corner, width / 2), Math.min(corner, height / 2)];
    const [w, h] = [width - 2 * rx, height - 2 * ry];
    // A quarter of an ellipse, clockwise, to a point relative to the current one.
    const turn = (toX: number, toY: number) => `a${rx} ${ry} 0 0 1 ${toX} ${toY}`;
    return new Path2D(
      `M${x + rx} ${y}h${w}${turn(rx, ry)}v${h}${turn(-rx, ry)}h${-w}${turn(-rx, -ry)}v${-h}${turn(rx, -ry)}z`,
    );
  },
  box: (mark) => ({
    x: numberOf(mark, 'x'),
    y: numberOf(mark, 'y'),
    width: numberOf(mark, 'width'),
    height: numberOf(mark, 'height'),
  }),
};

const ellipse: Shape = {
  trace(mark) {
    const { x, y, width, height } = ellipse.box(mark);
    const traced = new Path2D();
    traced.ellipse(x + width / 2, y + height / 2, width / 2, height / 2, 0, 0, 2 * Math.PI);
    traced.closePath();
    return traced;
  },
  box(mark) {
    // A circle has only `r`, which then serves for both radii: `cx` 5 and `r` 2 give an x of 3 and
    // a width of 4.
    const rx = numberOf(mark, 'rx', numberOf(mark, 'r'));
    const ry = numberOf(mark, 'ry', numberOf(mark, 'r'));
    return { x: numberOf(mark, 'cx') - rx, y: numberOf(mark, 'cy') - ry, width: 2 * rx, height: 2 * ry };
  },
};

export const shapes: Record<string, Shape | undefined> = { path, rect, ellipse, circle: ellipse };
