export interface Point {
  x: number;
  y: number;
}

export interface Rect extends Point {
  width: number;
  height: number;
}

/** x' = a x + c y + tx, y' = b x + d y + ty. */
export interface Matrix {
  a: number;
  b: number;
  c: number;
  d: number;
  tx: number;
  ty: number;
}

/** The fields of a node that place it in its parent. */
export interface Placed extends Point {
  scaleX: number;
  scaleY: number;
  angle: number;
  skewX: number;
  skewY: number;
}

const radians = Math.PI / 180;

/** Writes the node's own transform into `out`: shear first, then scale and turn. */
export function placeMatrix(node: Placed, out: Matrix): void {
  let { scaleX: a, scaleY: d } = node;
  let b = 0;
  let c = 0;
  if (node.angle !== 0) {
    const cos = Math.cos(node.angle * radians);
    const sin = Math.sin(node.angle * radians);
    b = sin * a;
    c = -sin * d;
    a *= cos;
    d *= cos;
  }
  if (node.skewX !== 0 || node.skewY !== 0) {
    const kx = Math.tan(node.skewX * radians);
    const ky = Math.tan(node.skewY * radians);
    out.a = a + c * ky;
    out.b = b + d * ky;
    out.c = c + a * kx;
    out.d = d + b * kx;
  } else {
    out.a = a;
    out.b = b;
    out.c = c;
    out.d = d;
  }
  out.tx = node.x;
  out.ty = node.y;
}

export function apply(m: Matrix, x: number, y: number): Point {
  return { x: m.a * x + m.c * y + m.tx, y: m.b * x + m.d * y + m.ty };
}

/** The point that `apply` would send to (x, y); null when the matrix squeezes everything into a line. */
export function applyInverse(m: Matrix, x: number, y: number): Point | null {
  const det = m.a * m.d - m.b * m.c;
  if (det === 0) return null;
  const dx = x - m.tx;
  const dy = y - m.ty;
  return { x: (m.d * dx - m.c * dy) / det, y: (m.a * dy - m.b * dx) / det };
}
