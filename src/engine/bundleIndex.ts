/**
 * What an asset bundle holds beside its code and prefabs, as plain data that the build writes. Keys are paths
 * in the bundle with their extension ("img/card.plist"); sizes are in design units.
 */
export interface BundleIndex {
  /** Picture files. Each is fetched once, whatever number of pictures lies on it. */
  sheets: Sheet[];
  /** Single pictures: ".png", ".jpg". */
  pictures: Record<string, Spot>;
  /** Sprite atlases, ".plist": frames by name without extension. */
  atlases: Record<string, Record<string, Spot>>;
  /** Bitmap fonts, ".fnt". */
  fonts: Record<string, FontIndex>;
  /**
   * Skeletons, ".json": the address of their data, and the pictures of their regions by name. Data that brings an
   * atlas of its own has the pages of that in their place.
   */
  skeletons: Record<string, { data: string; regions: Record<string, Spot> }>;
  /** ".mp3" */
  sounds: Record<string, { file: string }>;
  /** Text data: ".json" that is no skeleton, ".txt". */
  texts: Record<string, { file: string }>;
}

export const emptyIndex = (): BundleIndex => ({
  sheets: [],
  pictures: {},
  atlases: {},
  fonts: {},
  skeletons: {},
  sounds: {},
  texts: {},
});

export interface Sheet {
  file: string;
  width: number;
  height: number;
}

/** A picture on a sheet; x and y count from the sheet's upper left corner. */
export interface Spot {
  sheet: number;
  x: number;
  y: number;
  width: number;
  height: number;
  /** What keeps its size when the picture is stretched: left, top, right, bottom. */
  border?: [number, number, number, number];
  /** Absent: it lies there as it is shown. */
  packed?: Packed;
}

/** How a real file holds a picture: in a size of its own, turned, without its empty border. */
export interface Packed {
  /** On the sheet, before it was turned. */
  width: number;
  height: number;
  /** By 90 degrees clockwise. */
  isRotated?: boolean;
  /** Which part of the shown picture that is, from its upper left corner; the rest is empty. */
  part: { x: number; y: number; width: number; height: number };
}

export interface FontIndex {
  size: number;
  lineHeight: number;
  /** By character. */
  glyphs: Record<string, Spot & GlyphPlace>;
}

export interface GlyphPlace {
  /** How far the next one starts to the right. */
  advance: number;
  /** From the upper left corner of its place, y downwards; absent: in the middle of the line's height. */
  offset?: { x: number; y: number };
}
