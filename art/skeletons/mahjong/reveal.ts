/*
 * Shows a title on a ground, leaves time for tiles to be turned over, and lets everything fade
 * together. The title's skins change its text without a new animation; the constants below tie the
 * fades to the events.
 */
import { mapValues } from 'es-toolkit';
import { paint } from '../../draw/paints';
import { caption } from '../../draw/surface';
import { picture } from '../../recipe';
import { color } from '../../theme';
import { glow } from '../effects';
import type { Skeleton } from '../rig';

/** What the tiles are that are turned over, by skin. */
const titles = {
  kaihun: '开混',
  zhuojipai: '捉鸡牌',
  shangxiajing: '上下精',
  fanbenjin: '翻本金',
  zhaniao: '扎鸟',
  fancaishen: '翻财神',
  feicangying: '飞苍蝇',
  shangjing: '上精',
};

/**
 * The name becomes part of the file name, so each skin needs its own.
 */
const title = (name: string, text: string) =>
  picture(`reveal_${name}.png`, 300, 92, () =>
    caption(text, 150, 46, {
      size: 62,
      family: 'title',
      fill: color.glow,
      outline: '#7d1c17',
      outlineWidth: 10,
      spacing: 8,
    }),
  );

const ground = picture(
  'reveal_ground.png',
  520,
  110,
  () =>
    `<path d="M30 8H490L516 55L490 102H30L4 55Z" fill="${paint.brass}"/><path d="M38 16H482L504 55L482 94H38L16 55Z" fill="${paint.cinnabar}"/>`,
);

/**
 * The title is opaque at 0.28 and has settled at 0.4, so it can be read before the tiles come.
 */
const TILES = 0.45;
/**
 * Both the cover event and the start of the fade.
 */
const COVERED = 2.6;
const END = 3;
/**
 * Alpha that rises within 0.1 seconds after at and holds until COVERED. shown(0.1) is full at 0.2
 * and gone at 3. Keys stay in order only while at is below 2.5.
 */
const shown = (at: number) =>
  [
    [0, 0],
    [at, 0],
    [at + 0.1, 1, 'line'],
    [COVERED, 1],
    [END, 0, 'line'],
  ] as [number, number, 'line'?][];

/** A title comes, tiles are turned over below it, and both go. The client is told when. */
export const reveal: Skeleton = {
  parts: {
    light: { picture: glow, zoom: 5, y: 10, alpha: 0, isLight: true },
    ground: { picture: ground, y: 150, alpha: 0 },
    title: {
      picture: title('default', '开牌'),
      skins: mapValues(titles, (text, name) => title(name, text)),
      y: 150,
      alpha: 0,
    },
  },
  animations: {
    eff_opentile: {
      moves: {
        light: {
          alpha: shown(0.1).map(([at, value, way]) => [at, value * 0.5, way] as [number, number, 'line'?]),
        },
        ground: {
          wide: [
            [0, 0.1],
            [0.3, 1, 'over'],
          ],
          alpha: shown(0),
        },
        title: {
          size: [
            [0, 1.6],
            [0.18, 1.6],
            [0.4, 1, 'over'],
          ],
          alpha: shown(0.18),
        },
      },
      events: { instead: TILES, cover: COVERED },
    },
  },
};
