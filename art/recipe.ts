/** A picture that code draws. Name and size are known without drawing it. */
export interface Recipe {
  /** The resource name, with extension. */
  name: string;
  width: number;
  height: number;
  /** What keeps its size when the picture is stretched: left, top, right, bottom. */
  border?: Border;
  /** The marks inside the `svg` element. Ids need to be unique within this picture only. */
  svg(): string;
}

export type Border = [left: number, top: number, right: number, bottom: number];

export const picture = (
  name: string,
  width: number,
  height: number,
  svg: () => string,
  border?: Border,
): Recipe => ({ name, width, height, svg, border });
