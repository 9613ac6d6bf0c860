/*
 * Builds the short light shows in which a word slams down with a glow, a wave, a flash and sparks.
 * The text's length sets the moment of the last blow and the reach of the effects, so one builder
 * serves words of different lengths. A single word becomes a skeleton directly. Several words
 * share one skeleton only after their parts, moves and letter pictures get names of their own, and
 * the end of a hand adds turning rays to that. The rare-win light uses rays alone.
 */
import { flash, glow, lettering, ring, spark, swarm } from '../effects';
import { dice, type Key } from '../motion';
import type { Motion, Skeleton } from '../rig';
import { raysOf } from './rays';

/** Sparks that fly off from a blow. */
const sparksFrom = (at: number, count: number, reach: number, seed: number) => {
  // The same seed gives the same throws, and each call moves the dice on. One more roll in the
  // loop changes every number after it.
  const roll = dice(seed);
  return swarm('spark', count, (i) => {
    // Sparks stand evenly around the circle and stray by 0.2 at most. With 14 of them the step is
    // about 0.45, more than two strays together, so neighbours never swap places.
    const angle = (i / count) * 2 * Math.PI + roll(-0.2, 0.2);
    const far = roll(0.6, 1) * reach;
    // At least 0.5 after the blow, which keeps the alpha keys in order: at + 0.03 comes before end
    // - 0.2.
    const end = at + roll(0.5, 0.8);
    return {
      part: { picture: spark, zoom: roll(0.7, 1.5), alpha: 0, isLight: true },
      motion: {
        x: [
          [0, 0],
          [at, 0],
          [end, Math.cos(angle) * far, 'out'],
        ],
        y: [
          [0, 0],
          [at, 0],
          [end, Math.sin(angle) * far * 0.55, 'out'],
        ],
        turn: [
          [0, 0],
          [end, roll(-160, 160), 'line'],
        ],
        alpha: [
          [0, 0],
          [at, 0],
          [at + 0.03, 1, 'line'],
          [end - 0.2, 1],
          [end, 0, 'in'],
        ],
      },
    };
  });
};

/**
 * Dark until `at`, full 0.05 seconds later, then fading until `until`. The second zero key holds
 * the dark, and `until` must be later than at + 0.05.
 */
const blink = (at: number, until: number, alpha = 1): Key[] => [
  [0, 0],
  [at, 0],
  [at + 0.05, alpha, 'line'],
  [until, 0, 'soft'],
];

/**
 * How the word looks and how long it stays. `end` has to be above 0.4, or the halo's key at end -
 * 0.3 would not come after its key at 0.1.
 */
interface Word {
  /** Seconds until the word is gone. */
  end?: number;
  size?: number;
  fill?: string;
  outline?: string;
}

/** A word that strikes the table: light behind it, a wave and sparks around it. */
const strike = (text: string, { end = 1.5, size = 108, ...look }: Word = {}) => {
  // By now `look` holds only fill and outline, and only if the caller gave them.
  const word = lettering('word', text, { size, ...look });
  // Seconds between one letter and the next. Two letters put the blow at 0.13 + 0.07 = 0.2, five
  // at 0.41; wave, flash and sparks all wait for it.
  const delay = 0.07;
  /** The last letter lies. */
  const blow = 0.13 + (text.length - 1) * delay;
  // Reach and seed both come from the length: two letters reach up to 214 with seed 17. Words of
  // equal length therefore throw the same pattern of sparks.
  const sparks = sparksFrom(blow, 14, 90 + text.length * 62, text.length * 7 + 3);
  // The wave's final width, 2.1 for two letters. The flash grows to 0.8 of it, 1.68.
  const wide = 1 + text.length * 0.55;
  const moves: Record<string, Motion> = {
    halo: {
      alpha: [
        [0, 0],
        [0.1, 0.75, 'line'],
        [end - 0.3, 0.6],
        [end, 0, 'line'],
      ],
    },
    wave: {
      wide: [
        [0, 0.3],
        [blow, 0.3],
        [blow + 0.45, wide, 'out'],
      ],
      high: [
        [0, 0.3],
        [blow, 0.3],
        [blow + 0.45, 1.15, 'out'],
      ],
      alpha: blink(blow, blow + 0.45),
    },
    flash: {
      size: [
        [0, 0.4],
        [blow, 0.4],
        [blow + 0.22, wide * 0.8, 'out'],
      ],
      alpha: blink(blow, blow + 0.25, 0.9),
    },
    ...sparks.moves,
    ...word.slam(0, end - 0.22, delay),
  };
  return {
    parts: {
      halo: { picture: glow, zoom: 3.4 + text.length * 1.1, alpha: 0, isLight: true },
      wave: { picture: ring, alpha: 0, isLight: true },
      flash: { picture: flash, alpha: 0, isLight: true },
      ...word.parts,
      ...sparks.parts,
    },
    moves,
  };
};

/**
 * `animation` is the name the motion is played by, which often differs from the file's key in
 * `winWords`.
 */
const film = (animation: string, text: string, look?: Word): Skeleton => {
  const { parts, moves } = strike(text, look);
  return { parts, animations: { [animation]: { moves } } };
};

/**
 * Colours only. An entry can spread them after its own `end` or `size` without losing either.
 */
const jade = { fill: '#d8ffe9', outline: '#0c5a46' };
const sea = { fill: '#e2ecff', outline: '#1d3f8c' };

/** Several words in one file: each has its parts to itself. */
function films(words: Record<string, string>, look?: Word): Skeleton {
  const all = Object.entries(words).map(([animation, text]) => {
    const { parts, moves } = strike(text, look);
    // The same prefix goes on parts and moves, so they still find each other: halo becomes
    // d_Weiting_halo in both. Without it the merge below would keep only the last word's halo.
    const own = <T>(entries: Record<string, T>) =>
      Object.fromEntries(Object.entries(entries).map(([name, entry]) => [`${animation}_${name}`, entry]));
    // Letters differ from word to word, so their pictures need names of their own too. Shared
    // pictures such as the glow keep theirs. The picture is copied, not changed in place.
    const renamed = Object.entries(parts).map(([name, part]) => {
      const { picture } = part;
      const isLetter = name.startsWith('word') && picture;
      return [
        name,
        isLetter ? { ...part, picture: { ...picture, name: `${animation}_${picture.name}` } } : part,
      ];
    });
    // The prefix goes on last, because the test for "word" above reads the bare names.
    return { animation, parts: own(Object.fromEntries(renamed) as typeof parts), moves: own(moves) };
  });
  return {
    parts: Object.assign({}, ...all.map(({ parts }) => parts)),
    animations: Object.fromEntries(all.map(({ animation, moves }) => [animation, { moves }])),
  };
}

/** The end of a hand: the word strikes in the middle of a sun. */
function triumph(words: Record<string, string>): Skeleton {
  // The sun's last keys below also stand at 1.45, so change them together with `end`.
  const { parts, animations } = films(words, { size: 132, end: 1.45 });
  const sun = raysOf('gold', 14, 1.7);
  // One set of moves serves each word. The sun is brightest at 0.2, just as the second letter of a
  // two-letter word lands.
  const moves = sun.shine(
    [
      [0, 0],
      [0.1, 0],
      [0.2, 0.9, 'line'],
      [1.2, 0.6],
      [1.45, 0, 'line'],
    ],
    {
      turn: [
        [0, 0],
        [1.45, 45, 'line'],
      ],
      size: [
        [0.1, 0.3],
        [0.4, 1, 'out'],
      ],
    },
  );
  return {
    parts: { ...sun.parts, ...parts },
    animations: Object.fromEntries(
      Object.entries(animations).map(([name, own]) => [name, { moves: { ...moves, ...own.moves } }]),
    ),
  };
}

/** What wins are called that have no picture of their own, by file. */
export const winWords: Record<string, Skeleton> = {
  ml_jiehu: film('jh', '截胡'),
  ml: film('ml', '明楼'),
  dapai: films({ d_Weiting: '未听', d_Xigang: '喜杠', d_Xuanfenggang: '旋风杠' }),
  PPH: film('PPH', '鸡胡', { end: 1.67 }),
  fengyise: film('fys', '风一色', jade),
  jys: film('jys', '将一色', jade),
  ddc: film('ddc', '大吊车'),
  hys: film('hys', '混一色', jade),
  sh: film('sh', '四混'),
  shisanlan: film('ssl', '十三烂', sea),
  hhqd: film('hhqd', '豪华七对', { end: 1.87 }),
  '3DMJ_fx_qingjingoudiao': film('FX_qingjingoudiao', '清金钩钓', { end: 2.67, ...sea }),
  ssbk: film('ssbk', '十三不靠', { end: 1.8, ...sea }),
  wordart_green: film('hp', '混碰', jade),
  qixingssl: film('qxssl', '七星十三烂', { end: 1.8, size: 96, ...sea }),
  ssy: film('ssy', '十三幺', { end: 1.8 }),
  eff_wx_qinglongqidui: film('animation', '清龙七对', { end: 2.4, ...jade }),
  mj_wt_bh: film('buhua', '补花', jade),
};

/** For each way to win. */
export const ownWin = triumph({ hu: '胡', zimo: '自摸' });

/**
 * Both colours lie in one skeleton, and each animation moves the rays of one colour only.
 */
const blue = raysOf('blue', 12, 1.5);
const green = raysOf('green', 12, 1.5);
const turning: Motion = {
  turn: [
    [0, 0],
    [2, 70, 'line'],
  ],
  size: [
    [0, 0.4],
    [0.35, 1, 'out'],
  ],
};
/**
 * Ends at 2 seconds like the turn in `turning`, so the light is out when the turning stops.
 */
const burning: Key[] = [
  [0, 0],
  [0.15, 0.8, 'line'],
  [1.5, 0.8],
  [2, 0, 'line'],
];

/** The light behind a rare win. */
export const winLight: Skeleton = {
  parts: { ...blue.parts, ...green.parts },
  animations: {
    blue: { moves: blue.shine(burning, turning) },
    green: { moves: green.shine(burning, turning) },
  },
};
