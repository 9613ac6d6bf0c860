export enum AdaptDirection {
  LEFT = 0,
  BOTTOM = 1,
  RIGHT = 2,
  TOP = 3,
}

/** Of a length, cut to a whole number before. */
export const halfOf = (length: number) => Math.trunc(length) >> 1;
