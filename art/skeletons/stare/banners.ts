/*
 * Builds the large announcements of a game: treasure names, hands closed without a play, wins with
 * many bombs and the plate behind the starting factor. Most join a glow, bursting glints and a
 * slammed word, and the greater wins add falling paper. Where one skeleton holds several
 * animations, they share parts and each moves only what it shows; writeAnimation puts the rest
 * back to its resting state, which is why these parts rest at alpha 0.
 */
import { range } from 'es-toolkit';
import { paint } from '../../draw/paints';
import { caption } from '../../draw/surface';
import { picture } from '../../recipe';
import { color } from '../../theme';
import { confetti, glow, lettering, spark, swarm } from '../effects';
import { dice, type Key, later } from '../motion';
import type { Animation, Motion, Part, Skeleton } from '../rig';

/**
 * Gone 0.22 seconds after `until`, so callers pass a time at least that much before their end.
 * With `at` 0 the first two keys coincide and writeKeys keeps one.
 */
const seen = (at: number, until: number, alpha = 1): Key[] => [
  [0, 0],
  [at, 0],
  [at + 0.1, alpha, 'line'],
  [until, alpha],
  [until + 0.22, 0, 'line'],
];

/** Glints that burst out of the word when it lands. */
function burst(name: string, at: number, count: number, width: number) {
  const roll = dice(count + width);
  return swarm(name, count, (i) => {
    // Sixteen glints, for example, leave 22.5 degrees apart.
    const angle = (i / count) * 2 * Math.PI;
    const end = at + roll(0.5, 0.9);
    // Stays at the word's middle until `at` and arrives at `end`, when the glint has faded out.
    const fly = (size: number): Key[] => [[0, 0], ...later(at, [[0, 0]]), [end, size, 'out']];
    // The reach to the side follows the width given, but up and down it is at most 150, so the
    // burst is a flat oval around the word.
    return {
      part: { picture: spark, zoom: roll(0.8, 1.8), alpha: 0 },
      motion: {
        x: fly(Math.cos(angle) * width * roll(0.6, 1)),
        y: fly(Math.sin(angle) * 150 * roll(0.6, 1)),
        turn: [
          [0, 0],
          [end, 160, 'line'],
        ],
        alpha: [
          [0, 0],
          [at, 0],
          [at + 0.05, 1, 'line'],
          [end, 0, 'in'],
        ],
      },
    };
  });
}

/** Paper that rains on a great win. */
function rain(seconds: number) {
  const roll = dice(57);
  return swarm('paper', 34, (i) => {
    // Leaves every sheet time to finish: for 3.4 seconds the latest start is 1.8, and its fall
    // ends at 3.3. The length has to be more than 1.7 seconds, or the range turns round.
    const at = roll(0.1, seconds - 1.6);
    // Holds the first value until the sheet starts, then changes it evenly over 1.5 seconds.
    const fall = (from: number, to: number): Key[] => [
      [0, from],
      [at, from],
      [at + 1.5, to, 'line'],
    ];
    // Sheets start at height 330 and fall by 620, to -290. They are gone 1.42 seconds after their
    // start, shortly before they stop, so none is seen standing still.
    return {
      part: {
        x: roll(-560, 560),
        y: 330,
        picture: confetti[i % confetti.length]!,
        zoom: roll(0.9, 1.6),
        alpha: 0,
      },
      motion: {
        x: fall(0, roll(-90, 90)),
        y: fall(0, -620),
        turn: fall(0, roll(-700, 700)),
        alpha: seen(at, at + 1.2),
      },
    };
  });
}

const halo = (until: number): Motion => ({ alpha: seen(0.1, until, 0.7) });
const light: Part = { picture: glow, zoom: 8, alpha: 0, isLight: true };

/** A word that comes down on the table, and what bursts out of it. */
function banner(text: string, seconds: number, outline: string, size = 120): Skeleton {
  const word = lettering('word', text, { size, outline, fill: paint.coin });
  // A longer or larger word bursts wider: four characters of size 132 give about 410, three of
  // size 130 about 335.
  const glints = burst('glint', 0.5, 16, 120 + text.length * size * 0.55);
  // The last 0.3 seconds are for fading. A banner of 2.2 seconds begins to go at 1.9, and its
  // light is out at 2.12.
  const until = seconds - 0.3;
  return {
    parts: { light, ...glints.parts, ...word.parts },
    animations: {
      animation: { moves: { light: halo(until), ...glints.moves, ...word.slam(0.2, until, 0.1) } },
    },
  };
}

/** What the five cards of a treasure make, the dearest first. */
export const treasures = Object.fromEntries(
  Object.entries({
    weiwoduzun: '唯我独尊',
    wanguolaichao: '万国来朝',
    youfenglaiyi: '有凤来仪',
    longtengsihai: '龙腾四海',
    fulushuangquan: '福禄双全',
    fenghuaxueyue: '风花雪月',
    fengchidianche: '风驰电掣',
    sanzudingli: '三足鼎立',
    shuanglongxizhu: '双龙戏珠',
    tianshengyidui: '天生一对',
  }).map(([name, text]) => [name, banner(text, 2.2, '#7a1c5c', 132)]),
);

/** The own player has lost without having played. */
export const closed = banner('被关了', 1.9, '#2b3a58', 130);

/**
 * Seconds that the great wins last; word, glow and paper all take their end from it.
 */
const CHEER = 3.4;
/**
 * The keys become the names of the animations. Both words lie in one skeleton, so their first
 * arguments have to differ to keep their parts apart.
 */
const words = {
  guan1jia: lettering('one', '关一家', { size: 150, outline: '#8a2414' }),
  guan2jia: lettering('two', '关两家', { size: 150, outline: '#8a2414' }),
};
/**
 * Used by both skeletons of great wins below, as is the paper.
 */
const sparks = burst('spark', 0.6, 20, 420);
const paper = rain(CHEER);

/** The player has won before one or both of the others have played; with a dear hand it rains paper. */
export const closedOthers: Skeleton = {
  parts: { light, ...paper.parts, ...sparks.parts, ...words.guan1jia.parts, ...words.guan2jia.parts },
  animations: Object.fromEntries(
    Object.entries(words).flatMap(([name, word]) => {
      const moves = { light: halo(CHEER - 0.3), ...sparks.moves, ...word.slam(0.2, CHEER - 0.3, 0.14) };
      // Each word gives two animations, such as "guan1jia" and "32_guan1jia", which differ only in
      // the paper. In the plain one the paper isn't moved, so only its alpha of 0 is written.
      return [
        [name, { moves }],
        [`32_${name}`, { moves: { ...moves, ...paper.moves } }],
      ] satisfies [string, Animation][];
    }),
  ),
};

/**
 * The range leaves out its end, so these are the numbers 3 to 8, and the first picture is that of
 * 3.
 */
const bombs = range(3, 9).map((count) =>
  picture(`bombs_${count}.png`, 170, 200, () => {
    const text = (fill: string, outline: string, outlineWidth: number) =>
      caption(`${count}`, 85, 100, { size: 170, family: 'title', fill, outline, outlineWidth });
    // Draws the number twice for a double rim: the wide dark outline lies below, and the narrow
    // pale one covers its inner part.
    return text(paint.coin, '#8a2414', 30) + text(paint.coin, '#fff3d0', 8);
  }),
);
/**
 * Hung on the joint "all", which moves it 80 to the right and makes room for the number on its
 * left.
 */
const manyWord = lettering('bomb', '连炸', { size: 150, outline: '#8a2414' });
/**
 * Smaller lines under the main word that come only at 0.9, when it has landed. The animation
 * without a closed player moves neither, so both stay hidden there.
 */
const also = {
  1: lettering('also1', '关一家', { size: 76, outline: '#7a1c5c', y: -130 }),
  2: lettering('also2', '关两家', { size: 76, outline: '#7a1c5c', y: -130 }),
};
/**
 * Comes down from three times its size, goes a little below 1 at 0.25 and settles at 0.4. It has
 * no `look` on purpose to be kept: without one no animation writes which picture shows, so playing
 * one doesn't replace the number that code has chosen.
 */
const count: Motion = {
  size: [
    [0, 3],
    [0.25, 0.85, 'in'],
    [0.4, 1, 'soft'],
  ],
  alpha: seen(0.05, CHEER - 0.3),
};

/** The player has won with three to eight bombs. Code puts their number into "count". */
export const manyBombs: Skeleton = {
  parts: {
    light,
    ...paper.parts,
    ...sparks.parts,
    all: { x: 80 },
    ...Object.fromEntries(
      Object.entries(manyWord.parts).map(([name, part]) => [name, { ...part, on: 'all' }]),
    ),
    count: { x: -150, picture: bombs[0]!, looks: bombs.slice(1), alpha: 0 },
    ...also[1].parts,
    ...also[2].parts,
  },
  animations: Object.fromEntries(
    (
      [
        ['nzha', {}],
        ['nzha_guan1jia', also[1].slam(0.9, CHEER - 0.3)],
        ['nzha_guan2jia', also[2].slam(0.9, CHEER - 0.3)],
      ] as const
    ).map(([name, more]) => [
      name,
      {
        moves: {
          light: halo(CHEER - 0.3),
          count,
          ...paper.moves,
          ...sparks.moves,
          ...manyWord.slam(0.35, CHEER - 0.3, 0.14),
          ...more,
        },
      },
    ]),
  ),
};

/**
 * The caption sits near the top, at 42 of 170, which leaves the middle of the plate free for the
 * factor.
 */
const ribbon = picture(
  'start_ribbon.png',
  420,
  170,
  () => `
  <path d="M40 12H380L410 85L380 158H40L10 85Z" fill="${color.night}" opacity=".72"/><path d="M46 18H374L402 85L374 152H46L18 85Z" fill="none" stroke="${color.brass}" stroke-width="3"/>
  ${caption('起始倍数', 210, 42, { size: 32, fill: color.lamp, spacing: 4 })}`,
);

/** Behind the factor with which a hand begins. */
export const startMultiple: Skeleton = {
  parts: { light: { ...light, zoom: 6 }, ribbon: { picture: ribbon, alpha: 0 } },
  animations: {
    animation: {
      moves: {
        light: halo(1.9),
        ribbon: {
          wide: [
            [0, 0.2],
            [0.3, 1, 'over'],
            [1.95, 1],
            [2.2, 0.4, 'in'],
          ],
          alpha: seen(0, 1.95),
        },
      },
    },
  },
};
