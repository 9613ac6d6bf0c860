export type Easing = (t: number) => number;

const { PI, sin, cos, sqrt } = Math;
const overshoot = 1.70158;

/** How far a tween has come when the share `t` of its time is over. */
export const easings = {
  linear: (t: number) => t,
  quadIn: (t: number) => t * t,
  quadOut: (t: number) => t * (2 - t),
  cubicOut: (t: number) => 1 - (1 - t) ** 3,
  sineIn: (t: number) => 1 - cos((t * PI) / 2),
  sineOut: (t: number) => sin((t * PI) / 2),
  sineInOut: (t: number) => (1 - cos(PI * t)) / 2,
  circIn: (t: number) => 1 - sqrt(1 - t * t),
  circOut: (t: number) => sqrt(1 - (1 - t) ** 2),
  backOut: (t: number) => 1 + (t - 1) ** 2 * ((overshoot + 1) * (t - 1) + overshoot),
  elasticInOut: (t: number) => {
    if (t <= 0 || t >= 1) return t;
    const wave = sin(((20 * t - 11.125) * 2 * PI) / 4.5) / 2;
    return t < 0.5 ? -(2 ** (20 * t - 10)) * wave : 2 ** (10 - 20 * t) * wave + 1;
  },
} satisfies Record<string, Easing>;

export type EasingName = keyof typeof easings;

/** The higher the rate, the sooner most of the way is done. */
export function rateOut(rate: number): Easing {
  return (t) => t ** (1 / rate);
}
