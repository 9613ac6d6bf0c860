/*
 * Paints a tree of marks onto a canvas context. Each mark merges its own attributes into the look
 * handed on to it, applies its transform and clip between save and restore, and ends as a shape,
 * as text or as a walk through its inner marks. Paint given as a `url` is looked up among the
 * definitions and becomes a gradient or a pattern, whose tile another Artist draws. The field
 * `context` changes on the way: a translucent group swaps it for a canvas of its own until its
 * marks are drawn.
 */
import { type Context, newContext } from './context';
import { isSpreadOverBox, linearGradient, radialGradient, unit } from './gradients';
import { type Mark, numberOf, numbersIn } from './marks';
import type { Box } from './pathBox';
import { type Shape, shapes } from './shapes';

/** What an element hands on to those inside it. */
const plain = {
  fill: '#000',
  'fill-opacity': '1',
  'fill-rule': 'nonzero',
  stroke: 'none',
  'stroke-opacity': '1',
  'stroke-width': '1',
  'stroke-linecap': 'butt',
  'stroke-linejoin': 'miter',
};
type Look = typeof plain;

/**
 * Only the keys of `plain` are handed on. Opacity, transform and clip-path act once, on the
 * element that bears them.
 */
const lookOf = ({ attributes }: Mark, handedOn: Look): Look =>
  Object.fromEntries(Object.entries(handedOn).map(([key, value]) => [key, attributes[key] ?? value])) as Look;

/** Draws the elements of one picture that lies at `place`, in pixels of the context. */
export class Artist {
  constructor(
    private context: Context,
    private definitions: Map<string, Mark>,
    private place: Box,
  ) {}

  draw(mark: Mark, handedOn = plain): void {
    if (mark.name === 'defs') return;
    const { transform, 'clip-path': clip } = mark.attributes;
    const opacity = numberOf(mark, 'opacity', 1);
    const look = lookOf(mark, handedOn);
    // A single paint without inner marks overlaps nothing, so its opacity can go straight into the
    // alpha. With both fill and stroke at 0.5, the fill would show through the inner half of the
    // stroke.
    const isOnePiece = mark.inner.length === 0 && (look.fill === 'none' || look.stroke === 'none');
    this.context.save();
    if (transform) this.move(transform);
    // After the transform, so that the clip lies in the mark's own coordinates.
    if (clip) this.clip(this.definition(clip).inner[0]!);
    if (opacity === 1 || isOnePiece) this.drawPlain(mark, look, opacity);
    else this.drawTogether(opacity, () => this.drawPlain(mark, look, 1));
    this.context.restore();
  }

  private clip(mark: Mark): void {
    this.context.clip(shapes[mark.name]!.trace(mark));
  }

  private definition(reference: string): Mark {
    // `url(#sky)` becomes `sky`.
    const found = this.definitions.get(reference.slice('url(#'.length, -1));
    if (!found) throw new Error(`${reference}: nothing has this name`);
    return found;
  }

  private move(transform: string): void {
    // Each step works within the ones before it, in the order written: `translate(10 0) scale(2)`
    // takes x = 3 to 16.
    for (const [, kind, values] of transform.matchAll(/(\w+)\(([^)]*)\)/g)) {
      // `b` has no default, as its absence means something else for each kind: no shift down for
      // translate, but the same factor both ways for scale.
      const [a = 0, b, c = 0, d = 0, e = 0, f = 0] = numbersIn(values!);
      if (kind === 'translate') this.context.translate(a, b ?? 0);
      else if (kind === 'scale') this.context.scale(a, b ?? a);
      else if (kind === 'matrix') this.context.transform(a, b!, c, d, e, f);
      else if (kind === 'rotate') {
        // Turns about the point (b, c): it is made the origin, and afterwards the origin is put
        // back.
        this.context.translate(b ?? 0, c);
        this.context.rotate((a * Math.PI) / 180);
        this.context.translate(-(b ?? 0), -c);
      } else throw new Error(`"${kind}" isn't known`);
    }
  }

  /** What lies over each other in a group doesn't shine through. */
  private drawTogether(opacity: number, draw: () => void): void {
    const { context, place } = this;
    this.context = newContext(place.width, place.height);
    // The new canvas covers just `place`: with `place.x` at 40, what belongs at pixel 45 is drawn
    // at 5. The transform so far follows on top.
    this.context.translate(-place.x, -place.y);
    const { a, b, c, d, e, f } = context.getTransform();
    this.context.transform(a, b, c, d, e, f);
    draw();
    // The pixels already contain the transform, so they are copied one to one. The clip was set on
    // this outer context and takes effect here.
    context.resetTransform();
    context.globalAlpha = opacity;
    context.drawImage(this.context.canvas, place.x, place.y);
    // Must be back before `draw` restores, or the restore would miss the context that was saved.
    this.context = context;
  }

  /**
   * A mark with others inside arrives here with opacity 1, since `draw` sends it through
   * `drawTogether` otherwise. So the opacity needn't be passed on to them.
   */
  private drawPlain(mark: Mark, look: Look, opacity: number): void {
    const shape = shapes[mark.name];
    if (shape) this.drawShape(mark, shape, look, opacity);
    else if (mark.name === 'text') this.write(mark, look, opacity);
    else for (const inner of mark.inner) this.draw(inner, look);
  }

  private drawShape(mark: Mark, shape: Shape, look: Look, opacity: number): void {
    const path = shape.trace(mark);
    // Worked out only if a paint is spread over the box.
    const box = () => shape.box(mark);
    if (look.fill !== 'none') {
      this.context.globalAlpha = opacity * Number(look['fill-opacity']);
      this.fill(path, look, box);
    }
    if (this.takePen(look, opacity, box)) {
      this.context.setLineDash(numbersIn(mark.attributes['stroke-dasharray'] ?? ''));
      this.context.stroke(path);
    }
  }

  private fill(path: Path2D, look: Look, box: () => Box): void {
    const { context } = this;
    const rule = look['fill-rule'] as CanvasFillRule;
    const definition = look.fill.startsWith('url') ? this.definition(look.fill) : null;
    // Plain colours, linear gradients and patterns need no change of the transform.
    if (definition?.name !== 'radialGradient') {
      context.fillStyle = this.paint(look.fill, box);
      context.fill(path, rule);
      return;
    }
    // The path stays where it is, while its paint is stretched.
    const before = context.getTransform();
    const { x, y, width, height } = isSpreadOverBox(definition) ? box() : unit;
    // Maps the unit square onto the box: at 200 by 100, a circle becomes an ellipse twice as wide
    // as high.
    context.transform(width, 0, 0, height, x, y);
    this.move(definition.attributes.gradientTransform ?? '');
    const own = new Path2D();
    // Takes the stretch out of the path again, so that its outline lands where `before` would have
    // put it.
    own.addPath(path, context.getTransform().inverse().multiply(before));
    context.fillStyle = radialGradient(context, definition);
    context.fill(own, rule);
    // The stroke may follow and needs the former transform.
    context.setTransform(before);
  }

  /** Whether there's something to draw with it. */
  private takePen(look: Look, opacity: number, box: () => Box): boolean {
    if (look.stroke === 'none') return false;
    const { context } = this;
    context.globalAlpha = opacity * Number(look['stroke-opacity']);
    context.strokeStyle = this.paint(look.stroke, box);
    context.lineWidth = Number(look['stroke-width']);
    context.lineCap = look['stroke-linecap'] as CanvasLineCap;
    context.lineJoin = look['stroke-linejoin'] as CanvasLineJoin;
    // The default of SVG; a canvas starts with 10.
    context.miterLimit = 4;
    return true;
  }

  private paint(value: string, box: () => Box): string | CanvasGradient | CanvasPattern {
    if (!value.startsWith('url')) return value;
    const definition = this.definition(value);
    if (definition.name === 'pattern') return this.pattern(definition);
    return linearGradient(this.context, definition, isSpreadOverBox(definition) ? box() : unit);
  }

  private pattern(definition: Mark): CanvasPattern {
    const [width, height] = [numberOf(definition, 'width'), numberOf(definition, 'height')];
    const { a: scale } = this.context.getTransform();
    // In whole pixels, as tiles lie side by side.
    const place = { x: 0, y: 0, width: Math.round(width * scale), height: Math.round(height * scale) };
    const tile = newContext(place.width, place.height);
    // Rounding changes the scale a little, and differently each way: a width of 5 at scale 1.5
    // gives 8 pixels, hence 1.6.
    const [scaleX, scaleY] = [place.width / width, place.height / height];
    tile.scale(scaleX, scaleY);
    // Starts from the plain look: a tile takes over nothing from the element it fills.
    const artist = new Artist(tile, this.definitions, place);
    for (const mark of definition.inner) artist.draw(mark);
    const pattern = this.context.createPattern(tile.canvas, 'repeat')!;
    const [x, y] = [numberOf(definition, 'x'), numberOf(definition, 'y')];
    // Undoes the tile's scale: 8 pixels at 1 / 1.6 span 5 units again.
    pattern.setTransform({ a: 1 / scaleX, d: 1 / scaleY, e: x, f: y });
    return pattern;
  }

  private write({ text, attributes }: Mark, look: Look, opacity: number): void {
    const { context } = this;
    const size = attributes['font-size']!;
    context.font = `${attributes['font-weight']} ${size}px ${attributes['font-family']}`;
    context.letterSpacing = `${attributes['letter-spacing'] ?? 0}px`;
    context.textAlign = attributes['text-anchor'] === 'middle' ? 'center' : 'start';
    // The text's anchor becomes the origin, so the box below is relative to it.
    context.translate(Number(attributes.x), Number(attributes.y));
    const measured = context.measureText(text);
    // Measured 80 wide with a `textLength` of 100, the letters are stretched by 1.25. The box
    // keeps the unstretched measures, as it's used under the same scale.
    if (attributes.textLength) context.scale(Number(attributes.textLength) / measured.width, 1);
    // Chromium before 87 doesn't measure the font.
    const { fontBoundingBoxAscent: above = Number(size), fontBoundingBoxDescent: below = above / 4 } =
      measured;
    const box = () => ({
      x: -measured.actualBoundingBoxLeft,
      y: -above,
      width: measured.width,
      height: above + below,
    });
    // Before the fill, unlike in shapes: the letters then cover the inner half of their outline.
    if (this.takePen(look, opacity, box)) context.strokeText(text, 0, 0);
    if (look.fill === 'none') return;
    // Set again, as `takePen` may have left the stroke's alpha.
    context.globalAlpha = opacity * Number(look['fill-opacity']);
    context.fillStyle = this.paint(look.fill, box);
    context.fillText(text, 0, 0);
  }
}
