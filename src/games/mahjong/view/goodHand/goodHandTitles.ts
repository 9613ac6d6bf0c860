/*
 * Turns the bits of a hand into at most four titles with their places. The pictures are picked in
 * the order of `titles`, and the animated title, when its bit is set, follows them. The number of
 * titles chooses the layout. Three pictures with a special one among them are arranged anew, with
 * the special one in the middle.
 */
import { Initial } from '../../../../core/defs/MahjongDef';
import type { Point } from '../../../../engine/transform';

/** Of one kind only: it stands in the middle of three. */
const special = ['yishangyiting.png', 'sidajingang.png'];

/** What a hand is praised for, in the order in which it's said. */
const titles: readonly [bit: Initial, picture: string][] = [
  [Initial.INITIAL_ANGANG, 'angang.png'],
  [Initial.INITIAL_TIANTING, 'tianting.png'],
  [Initial.INITIAL_SHUANGKE, 'shuangke.png'],
  [Initial.INITIAL_SANKE, 'sanke.png'],
  [Initial.INITIAL_SIKE, 'sike.png'],
  [Initial.INITIAL_SHUANGHUN, 'shuanghun.png'],
  [Initial.INITIAL_SANHUN, 'sanhun.png'],
  [Initial.INITIAL_SIDAJINGANG, 'sidajingang.png'],
  [Initial.INITIAL_YISHANGYITING, 'yishangyiting.png'],
  [Initial.INITIAL_GANG_XUANFENG, 'gang_xuanfeng.png'],
  [Initial.INITIAL_GANG_XI, 'gang_xi.png'],
  [Initial.INITIAL_YI_SE_SI_DUI, '1se4dui.png'],
  [Initial.INITIAL_YI_SE_WU_DUI, '1se5dui.png'],
  [Initial.INITIAL_YI_SE_LIU_DUI, '1se6dui.png'],
  [Initial.INITIAL_YI_SE_QI_DUI, '1se7dui.png'],
];

const row = (...xs: number[]): Point[] => xs.map((x) => ({ x, y: 0 }));
/**
 * Indexed by the number of titles, 0 to 4. The last is two rows of two, the upper one first:
 * -100,20, then 100,20, then -100,-20 and 100,-20.
 */
const layouts: readonly { places: readonly Point[]; scale: number }[] = [
  { places: [], scale: 1 },
  { places: row(0), scale: 1 },
  { places: row(-100, 100), scale: 1 },
  { places: row(-140, 0, 140), scale: 1 },
  { places: [-1, 1].flatMap((side) => [-100, 100].map((x) => ({ x, y: -20 * side }))), scale: 0.85 },
];

export interface Title extends Point {
  /** Null for the animated one, which always stands last. */
  picture: string | null;
  /**
   * Replaces the node's own scale and doesn't multiply it.
   */
  scale: number;
}

/** At most four titles, and where they stand. `bits` are those of `Initial`. */
export function goodHandTitles(bits: number): Title[] {
  const isGrand = (bits & Initial.INITIAL_DZYS) !== 0;
  // One place is kept free for the animated title. With the bits 127 four pictures remain; with
  // its bit added, three pictures and the animated one.
  const pictures = titles
    .filter(([bit]) => (bits & bit) !== 0)
    .map(([, picture]) => picture)
    .slice(0, isGrand ? 3 : 4);
  const shown = [...pictures, ...(isGrand ? [null] : [])];
  const { places, scale } = layouts[shown.length]!;
  // The order of `special` decides when both are there: `yishangyiting.png` takes the middle and
  // `sidajingang.png` an outer place.
  const middle = shown.length === 3 && !isGrand ? special.find((name) => pictures.includes(name)) : undefined;
  if (!middle) {
    return shown.map((picture, i) => {
      const { x, y } = places[i]!;
      return { picture, x, y: picture === null ? y - 8 : y, scale };
    });
  }
  const others = pictures.filter((name) => name !== middle);
  return pictures.map((picture) => {
    // The others take places 0 and 2. For angang, shuangke and sidajingang that gives x -140, 140
    // and 0; the list keeps its order, only the places change.
    const place = picture === middle ? 1 : 2 * others.indexOf(picture);
    return { picture, ...places[place]!, scale: 0.9 };
  });
}
