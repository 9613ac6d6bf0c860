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

type Value = string | number | boolean | Value[] | { [key: string]: Value };
type Dict = { [key: string]: Value };

/** The list that packers write beside a sheet, in each of its forms; null for a list of something else. */
export function readAtlasList(text: string): { pictures: Record<string, PackedPicture>; meta: Dict } | null {
  const { frames, metadata = {} } = readPropertyList(text) as { frames?: Dict; metadata?: Dict };
  if (!frames) return null;
  const pictures = Object.entries(frames).map(([name, frame]) => [
    name.replace(/\.\w+$/, ''),
    readFrame(frame as Dict),
  ]);
  return { pictures: Object.fromEntries(pictures), meta: metadata };
}

function readFrame(frame: Dict): PackedPicture {
  const numbers = (...keys: string[]) => {
    const text = keys.map((key) => frame[key]).find((value) => value !== undefined);
    return String(text ?? '')
      .match(/-?[\d.]+/g)
      ?.map(Number);
  };
  const [x, y, width, height] =
    numbers('frame', 'textureRect') ?? ['x', 'y', 'width', 'height'].map((key) => Number(frame[key]));
  if (!(x! >= 0 && y! >= 0 && width! > 0 && height! > 0)) throw new Error('a picture without a place');
  const [fullWidth, fullHeight] = numbers('sourceSize', 'spriteSourceSize') ?? [
    Number(frame.originalWidth ?? width),
    Number(frame.originalHeight ?? height),
  ];
  const [right, up] = numbers('offset', 'spriteOffset') ?? [
    Number(frame.offsetX ?? 0),
    Number(frame.offsetY ?? 0),
  ];
  return {
    x: x!,
    y: y!,
    width: width!,
    height: height!,
    isRotated: (frame.rotated ?? frame.textureRotated) === true,
    whole: { width: fullWidth!, height: fullHeight! },
    left: (fullWidth! - width!) / 2 + right!,
    top: (fullHeight! - height!) / 2 - up!,
  };
}

/** A property list is XML of a few elements. */
function readPropertyList(text: string): Value {
  const marks = [...text.matchAll(/<(\/?)(\w+)[^>]*?(\/?)>([^<]*)/g)];
  let at = marks.findIndex((mark) => mark[2] === 'dict');
  if (at < 0) throw new Error('no property list in XML');
  const read = (): Value => {
    const [, , kind, isEmpty, content] = marks[at++]!;
    if (kind === 'true' || kind === 'false') return kind === 'true';
    const isGroup = kind === 'dict' || kind === 'array';
    const items: Value[] = [];
    while (!isEmpty && marks[at]?.[1] !== '/') {
      if (!isGroup || !marks[at]) throw new Error('the file is cut off');
      items.push(read());
    }
    if (!isEmpty) at++;
    if (kind === 'array') return items;
    if (kind === 'dict')
      return Object.fromEntries(items.flatMap((key, i) => (i % 2 ? [] : [[key, items[i + 1]!]])));
    return kind === 'integer' || kind === 'real' ? Number(content) : plain(content!);
  };
  return read();
}

const signs: Record<string, string> = { amp: '&', lt: '<', gt: '>', quot: '"', apos: "'" };
const plain = (text: string) => text.replace(/&(\w+);/g, (all, name: string) => signs[name] ?? all);
