import { range } from 'es-toolkit';
import { face, faces } from '../../draw/tiles/faces';
import { tileBacks, tileSkins } from '../../pictures/mahjongTiles';
import { picture, type Recipe } from '../../recipe';
import { glow, streak } from '../effects';
import type { Key } from '../motion';
import type { Motion, Part, Skeleton } from '../rig';

/** The own row: how a face lies on its tile, and where each tile stands from the middle of the screen. */
const OWN = { zoom: 1.12, faceY: -5.5, step: 90, first: 45 - 640, drawn: 1235 - 640, y: 9 };

const twoDigits = (number: number) => String(number).padStart(2, '0');

/** Skeletons have south and west under each other's number. */
const swapped: Record<number, number> = { 50: 51, 51: 50 };
const numberOf = (number: number) => twoDigits(swapped[number] ?? number);

/** Named as the client asks for them. */
const namedFaces = faces.flatMap((suit, i) =>
  suit.map((svg, rank) =>
    picture(
      `mahjong_${numberOf(16 * i + rank + 1)}.png`,
      face.width,
      face.height,
      () => `<g transform="translate(${face.width / 2} ${face.height / 2})">${svg}</g>`,
    ),
  ),
);

const onTile = {
  pin: [face.width / 2, face.height / 2 + OWN.faceY / OWN.zoom] as [number, number],
  zoom: OWN.zoom,
};

/** Never played: the deal takes its faces from here. */
export const tileFaces: Skeleton = {
  parts: {
    face: {
      picture: namedFaces[0],
      looks: namedFaces.slice(1),
      ...onTile,
    },
  },
  animations: {},
};

/** A standing tile from behind, of the size of `bottom_stand`. */
function backOf(skin: number, front: Recipe): Recipe {
  const rgb = (tone: readonly number[]) => `rgb(${tone.join(' ')})`;
  const { lit, dim } = tileBacks[skin]!;
  const { width, height } = front;
  const [w, h] = [width - 4, height - 1];
  return picture(
    `back_${skin}.png`,
    width,
    height,
    () => `
    <defs><linearGradient id="back" x2="0" y2="1"><stop stop-color="${rgb(lit)}"/><stop offset="1" stop-color="${rgb(dim)}"/></linearGradient></defs>
    <rect x="2" y=".5" width="${w}" height="${h}" rx="10" fill="#e9dcc0"/><rect x="2" y="11" width="${w}" height="${h - 11}" rx="9" fill="url(#back)"/><rect x="9" y="18" width="${w - 14}" height="${h - 25}" rx="6" fill="none" stroke="#fff" stroke-opacity=".3" stroke-width="2"/>`,
  );
}

/** Covers a tile of the first skin. */
export const tileBack = backOf(
  1,
  tileSkins[0]!.recipes.find(({ name }) => name === 'face_1_bottom_stand.png')!,
);

interface Looks {
  front: Recipe;
  back: Recipe;
}

const looksOf = (skin: number, recipes: readonly Recipe[]): Looks => {
  const front = recipes.find(({ name }) => name === `face_${skin}_bottom_stand.png`)!;
  return { front, back: backOf(skin, front) };
};

/** A tile on its joint, and on it the face under the name that the client fills. */
const tileParts = (i: number, { front, back }: Looks, place: Part): Record<string, Part> => ({
  [`tile${i}`]: { ...place },
  [`body${i}`]: { on: `tile${i}`, picture: front, looks: [back], alpha: 0 },
  [`huanfu${twoDigits(i)}`]: { on: `tile${i}`, picture: namedFaces[(i - 1) % 9]!, ...onTile, alpha: 0 },
});

/** It comes down on its foot. */
const land = (at: number): Motion => ({
  y: [
    [0, 70],
    [Math.max(0, at - 0.18), 70],
    [at, 0, 'in'],
    [at + 0.06, 6, 'out'],
    [at + 0.13, 0, 'in'],
  ],
});

const appear = (at: number): Key[] => [
  [0, 0],
  [Math.max(0, at - 0.18), 0],
  [Math.max(0.05, at - 0.1), 1, 'line'],
];

/** Tiles turn around their upright axis: narrow, and wide again with the other side. */
const turnOver = (at: number, half = 0.12): Key[] => [
  [0, 1],
  [at - half, 1],
  [at, 0.04, 'in'],
  [at + half, 1, 'out'],
];

const STEPS = [0.3, 0.6, 0.9, 1.2];
const CLOSE = 1.75;
/** Between the two turns the client exchanges the faces. */
const SORTED = 2.1;
const OPEN = 2.4;
const END = 3;

function dealTo(
  count: number,
  looks: Looks,
): { moves: Record<string, Motion>; events: Record<string, number> } {
  const moves: Record<string, Motion> = {};
  for (const i of range(1, 15)) {
    if (i > count) {
      moves[`body${i}`] = { alpha: [[0, 0]] };
      moves[`huanfu${twoDigits(i)}`] = { alpha: [[0, 0]] };
      continue;
    }
    const at = STEPS[Math.floor((i - 1) / 4)]! + ((i - 1) % 4) * 0.035;
    const ripple = i * 0.012;
    const [closed, open] = [CLOSE + ripple, OPEN + ripple];
    moves[`tile${i}`] = { ...land(at), wide: [...turnOver(closed), ...turnOver(open).slice(1)] };
    moves[`body${i}`] = {
      alpha: appear(at),
      look: [
        [0, looks.front],
        [closed, looks.back],
        [open, looks.front],
      ],
    };
    moves[`huanfu${twoDigits(i)}`] = {
      alpha: [...appear(at), [closed, 1], [closed + 0.001, 0, 'jump'], [open, 0], [open + 0.001, 1, 'jump']],
    };
  }
  moves.sweep = {
    x: [
      [0, -700],
      [OPEN, -700],
      [OPEN + 0.45, 700, 'soft'],
    ],
    alpha: [
      [0, 0],
      [OPEN, 0],
      [OPEN + 0.08, 0.7, 'line'],
      [OPEN + 0.38, 0.7],
      [OPEN + 0.46, 0, 'line'],
      [END, 0],
    ],
  };
  const events = Object.fromEntries(STEPS.map((at, i) => [`0${i + 1}`, at]));
  return { moves, events: { ...events, qiehuan: SORTED } };
}

function wholeHand(looks: Looks): Skeleton {
  const places = range(1, 15).map((i) => {
    const x = i === 14 ? OWN.drawn : OWN.first + (i - 1) * OWN.step;
    return tileParts(i, looks, { x, y: OWN.y });
  });
  return {
    parts: {
      ...Object.assign({}, ...places),
      sweep: { picture: glow, zoom: 2.2, y: OWN.y, alpha: 0, isLight: true },
    },
    animations: { '13zhang': dealTo(13, looks), '14zhang': dealTo(14, looks) },
  };
}

/** One tile that turns its face to the player, or away. */
function oneTile(looks: Looks): Skeleton {
  const turn = (from: Recipe, to: Recipe, isOpen: boolean): Record<string, Motion> => ({
    tile1: { wide: turnOver(0.13) },
    body1: {
      alpha: [[0, 1]],
      look: [
        [0, from],
        [0.13, to],
      ],
    },
    huanfu01: {
      alpha: [
        [0, isOpen ? 0 : 1],
        [0.13, isOpen ? 1 : 0, 'jump'],
      ],
    },
  });
  return {
    parts: tileParts(1, looks, {}),
    animations: {
      open: { moves: turn(looks.back, looks.front, true) },
      close: { moves: turn(looks.front, looks.back, false) },
    },
  };
}

/** For each colour of tile backs, by file. */
export const deals: Record<string, Skeleton> = Object.assign(
  {},
  ...tileSkins.map(({ skin, recipes }) => {
    const looks = looksOf(skin, recipes);
    return { [`face_${skin}_fanpai`]: wholeHand(looks), [`face_${skin}_fanpainew`]: oneTile(looks) };
  }),
);

const sweepOver = (tiles: number): { moves: Record<string, Motion> } => {
  const [from, to] = [OWN.first, OWN.first + tiles * OWN.step];
  return {
    moves: {
      light: {
        x: [
          [0, from],
          [0.5, to, 'soft'],
        ],
        alpha: [
          [0, 0],
          [0.08, 0.9, 'line'],
          [0.4, 0.9],
          [0.5, 0, 'line'],
        ],
      },
    },
  };
};

/** Light that runs over the row. */
export const sweepLight: Skeleton = {
  parts: { light: { picture: streak, turn: 90, zoom: 2, alpha: 0, isLight: true } },
  animations: {
    '4zhang': sweepOver(4),
    '5zhang': sweepOver(5),
    '13zhang': sweepOver(13),
    '14zhang': sweepOver(14),
  },
};
