import { formOf, readFrameList } from '../../src/engine/frameList';
import type { Size } from '../pack';

/** A picture as a packer has put it on a sheet: turned by 90 degrees clockwise, or without its empty border. */
export interface PackedPicture extends Size {
  /** From the sheet's upper left corner; width and height are those before it was turned. */
  x: number;
  y: number;
  isRotated: boolean;
  /** The picture with its border, and where in it the packed part lies. */
  whole: Size;
  left: number;
  top: number;
}

export const notPacked = ({ width, height }: Size, x = 0, y = 0): PackedPicture => ({
  ...{ x, y, width, height, isRotated: false },
  ...{ whole: { width, height }, left: 0, top: 0 },
});

/** The pictures that a ".plist" tells of. */
export function readAtlas(text: string, sheet: Size): [name: string, picture: PackedPicture][] {
  const frames = [...readFrameList(text)];
  if (frames.length === 0) throw new Error('it lists no pictures, or is cut off');
  return frames.map(([frame, entry]) => {
    const form = formOf(entry);
    const numbers = (key: string) => (entry[key]?.match(/-?[\d.]+/g) ?? []).map(Number);
    const [x = NaN, y = NaN, width = NaN, height = NaN] = numbers(form.rect);
    const [wholeWidth = width, wholeHeight = height] = numbers(form.size);
    const [right = 0, up = 0] = numbers(form.offset);
    const isRotated = entry[form.rotated] === 'true';
    const [across, down] = isRotated ? [height, width] : [width, height];
    if (!(x + across <= sheet.width && y + down <= sheet.height))
      throw new Error(`"${frame}" lies outside its picture: the two belong to different versions`);
    const place = { x, y, width, height, isRotated, whole: { width: wholeWidth, height: wholeHeight } };
    const left = (wholeWidth - width) / 2 + right;
    const top = (wholeHeight - height) / 2 - up;
    return [frame.replace(/\.png$/, ''), { ...place, left, top }];
  });
}
