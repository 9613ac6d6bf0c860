/** Calls `draw` for `count` places around a circle. */
export const around = (
  count: number,
  radius: number,
  draw: (x: number, y: number, angle: number, i: number) => string,
) =>
  Array.from({ length: count }, (_, i) => {
    const angle = (360 / count) * i;
    const turn = ((angle - 90) * Math.PI) / 180;
    return draw(+(Math.cos(turn) * radius).toFixed(2), +(Math.sin(turn) * radius).toFixed(2), angle, i);
  }).join('');
