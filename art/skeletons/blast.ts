/*
 * Builds the table effects for a bomb and a rocket as one skeleton with three animations: a bomb
 * that drops and goes off, a rocket that takes off, and a rocket that comes down and explodes.
 * They share one set of parts, and the pictures listed here stay at alpha 0 until an animation
 * fades them in. Both blows run through explosion, which takes a moment and a force and joins the
 * moves of clouds and debris to those of fire, light and ring. Parts and moves meet by name, so a
 * part renamed in one place must be renamed in the other. Times are seconds from the start of an
 * animation, and y grows upwards, unlike in the SVG pictures.
 */
import { drawSuit } from '../draw/suits';
import { picture } from '../recipe';
import { color } from '../theme';
import { ember, fire, fireLight, flash, lettering, ring, smoke, soot, spark, swarm } from './effects';
import { dice, type Key, settle, toss } from './motion';
import type { Animation, Motion, Part, Skeleton } from './rig';

/**
 * The body is a circle round (70, 100), and the part is pinned at that same point, so the drop,
 * the squash and the swelling work from the middle of the body.
 */
const bomb = picture(
  'bomb.png',
  150,
  170,
  () => `
  <rect x="88" y="24" width="40" height="34" rx="8" transform="rotate(38 108 41)" fill="#565b72"/><rect x="92" y="27" width="14" height="26" rx="5" transform="rotate(38 108 41)" fill="#fff" opacity=".2"/>
  <circle cx="70" cy="100" r="66" fill="#1c1d28"/><circle cx="70" cy="97" r="63" fill="#33364a"/>
  <path d="M13 112A60 60 0 0 0 128 112C116 140 88 150 66 148C42 146 22 134 13 112Z" fill="#1c1d28" opacity=".55"/>
  <ellipse cx="46" cy="68" rx="19" ry="12" transform="rotate(-36 46 68)" fill="#fff" opacity=".5"/>
  <circle cx="70" cy="104" r="30" fill="${color.cinnabar}"/><circle cx="70" cy="104" r="30" fill="none" stroke="${color.lamp}" stroke-width="4"/>${drawSuit('spade', 70, 103, 36, '#fff3dc')}`,
);

/**
 * The cord starts at (8, 44), where the part is pinned, and ends at (34, 8), which is 26 to the
 * right and 36 up. With the fuse at 58, 72 the sparkle therefore sits at 84, 108, and it must be
 * worked out again when the cord or the fuse moves.
 */
const fuse = picture(
  'fuse.png',
  44,
  50,
  () =>
    `<path d="M8 44C6 20 30 28 34 8" fill="none" stroke="#7a5230" stroke-width="9" stroke-linecap="round"/><path d="M8 44C6 20 30 28 34 8" fill="none" stroke="#d9b27c" stroke-width="5" stroke-linecap="round" stroke-dasharray="6 4"/>`,
);

/**
 * The nose points up, which is 90 degrees. In strike the rocket flies from (380, 560) to (0, 20),
 * a direction of about 235 degrees, hence the fixed turn of 145 there. A new flight path needs a
 * new turn.
 */
const rocket = picture(
  'rocket.png',
  120,
  220,
  () => `
  <path d="M34 120L8 176L38 168ZM86 120L112 176L82 168Z" fill="#a52a1e"/><path d="M86 120L112 176L82 168Z" fill="#7a1c14"/>
  <path d="M60 4C92 40 96 110 84 178H36C24 110 28 40 60 4Z" fill="#fff6e4"/><path d="M60 4C92 40 96 110 84 178H62C76 110 76 50 60 4Z" fill="#e6cfa8"/>
  <path d="M60 4C76 22 86 44 89 68H31C34 44 44 22 60 4Z" fill="#d23c2a"/><path d="M60 4C76 22 86 44 89 68H72C71 44 68 22 60 4Z" fill="#a52a1e"/>
  <circle cx="60" cy="98" r="20" fill="${color.brassDark}"/><circle cx="60" cy="97" r="17" fill="${color.lamp}"/><path d="M60 84L64 93L73 94L66 100L68 109L60 104L52 109L54 100L47 94L56 93Z" fill="#d23c2a"/>
  <path d="M33 146H87L85 162H35Z" fill="${color.brass}"/><path d="M38 178H82L76 190H44Z" fill="#4a2a1f"/><path d="M57 128H63V186H57Z" fill="#a52a1e"/>`,
);

/**
 * The part is pinned at (35, 4), the wide upper end, so a larger "high" stretches the flame down
 * and away from the rocket.
 */
const exhaust = picture(
  'exhaust.png',
  70,
  130,
  () => `
  <path d="M8 6H62C70 44 46 72 35 126C24 72 0 44 8 6Z" fill="#ff7a2a"/><path d="M17 6H53C58 38 42 58 35 96C28 58 12 38 17 6Z" fill="#ffc84a"/><path d="M25 6H45C48 26 39 40 35 62C31 40 22 26 25 6Z" fill="#fff8dc"/>`,
);

const shade = picture(
  'shade.png',
  120,
  40,
  () => `<ellipse cx="60" cy="20" rx="58" ry="18" fill="${color.night}" opacity=".5"/>`,
);

const flyingCard = picture(
  'flying_card.png',
  46,
  62,
  () =>
    `<rect x="2" y="2" width="42" height="58" rx="6" fill="#fffdf6" stroke="#b79f80" stroke-width="1.5"/>${drawSuit('heart', 23, 31, 28)}`,
);

/** Seconds until the blow: the table begins to shake half a second after each of the two starts. */
const LANDED = 0.725;
/**
 * The explosion starts here, and rocket, exhaust and shade are gone within 0.01 of it. It must
 * stay above 0.32, because the shade is fully visible at 0.3 and begins to fade 0.02 before the
 * blow.
 */
const STRUCK = 0.79;

/**
 * Opacity that is zero up to "at", reaches alpha at "full", holds it to "until" and is back at
 * zero at "end". The four times must not decrease, since they become key times in this order. With
 * "at" 0 the first two keys fall on the same moment with the same value.
 */
const fade = (at: number, full: number, until: number, end: number, alpha = 1): Key[] => [
  [0, 0],
  [at, 0],
  [full, alpha, 'line'],
  [until, alpha],
  [end, 0, 'line'],
];

/**
 * The names fire0, fire1 and so on come from the places in the list, and explosion moves fire0 to
 * fire2 by these names.
 */
const shells: Record<string, Part> = {
  light: { picture: fireLight, zoom: 7, alpha: 0, isLight: true },
  soot0: { picture: soot, alpha: 0 },
  ...Object.fromEntries(fire.map((shell, i) => [`fire${i}`, { picture: shell, zoom: 1.4, alpha: 0 }])),
  flash: { picture: flash, zoom: 2.6, alpha: 0 },
  ring: { picture: ring, zoom: 1.5, alpha: 0 },
};

/** Clouds that are blown outwards, hang in the air and thin out. */
const clouds = (at: number, force: number) => {
  // A new roller is made on each call. The parts come from clouds(0, 1) and the moves from calls
  // with other values, which works because names, count and pictures depend on neither argument.
  const roll = dice(7);
  return swarm('cloud', 11, (i) => {
    // Even spacing with a small random shift leaves no big gap in the ring. Below, the way is
    // stretched to 1.2 sideways, pressed to 0.8 in height and lifted by 30: a way of 200 ends at
    // (240, 30) for angle 0 and at (0, 190) straight up.
    const angle = (i / 11) * 2 * Math.PI + roll(-0.2, 0.2);
    const way = force * roll(150, 215);
    const end = at + roll(0.85, 1.1);
    // The cloud covers 92 percent of its way in the first 0.42 seconds and drifts over the rest
    // until it has faded.
    const out = (to: number): Key[] => [
      [0, 0],
      [at, 0],
      [at + 0.42, to * 0.92, 'out'],
      [end, to, 'soft'],
    ];
    return {
      part: { picture: i % 3 ? smoke : soot, alpha: 0, turn: roll(0, 360) },
      motion: {
        x: out(Math.cos(angle) * way * 1.2),
        y: out(Math.sin(angle) * way * 0.8 + 30),
        turn: [
          [0, 0],
          [at, 0],
          [end, roll(-90, 90), 'out'],
        ],
        size: [
          [0, 0.3],
          [at, 0.3],
          [at + 0.3, force * roll(1.2, 1.6), 'out'],
          [end, force * 0.7, 'in'],
        ],
        alpha: fade(at, at + 0.05, at + 0.45, end),
      },
    };
  });
};

/** Sparks and cards that fly off and fall. */
const debris = (at: number, force: number) => {
  const roll = dice(3);
  return swarm('bit', 22, (i) => {
    // Of the 22 bits six are cards (0, 4, 8 and so on), the eleven odd ones are embers and the
    // remaining five are sparks.
    const isCard = i % 4 === 0;
    const seconds = roll(0.7, 1);
    // Between about 14 and 166 degrees, so the sine is positive and each bit starts upwards before
    // gravity pulls it down.
    const angle = roll(0.08, 0.92) * Math.PI;
    const speed = force * roll(650, 1000);
    // The width of a card passes through zero to negative values and back, which looks like a card
    // turning over in the air. Embers and sparks keep their width.
    return {
      part: {
        picture: isCard ? flyingCard : i % 2 ? ember : spark,
        zoom: isCard ? 1.1 : roll(1, 1.7),
        alpha: 0,
      },
      motion: {
        x: [
          [0, 0],
          [at, 0],
          [at + seconds, Math.cos(angle) * speed * seconds * 0.8, 'out'],
        ],
        y: [[0, 0], ...toss(at, seconds, Math.sin(angle) * speed, { gravity: 1700 })],
        turn: [
          [0, 0],
          [at, 0],
          [at + seconds, roll(-900, 900), 'out'],
        ],
        wide: isCard
          ? [
              [0, 1],
              [at, 1],
              [at + seconds * 0.3, -0.8, 'soft'],
              [at + seconds * 0.65, 1, 'soft'],
              [at + seconds, -0.4, 'soft'],
            ]
          : [[0, 1]],
        alpha: fade(at, at + 0.02, at + seconds * 0.7, at + seconds),
      },
    };
  });
};

/**
 * The flash begins to show 0.02 before the blow so that it is at its brightest on the blow itself.
 * For that reason "at" must be at least 0.02, or its keys would run backwards from zero.
 */
function explosion(at: number, force: number): Record<string, Motion> {
  // One layer of fire, with delay and end counted from the blow. The larger layers start earlier
  // and last longer. With force 1 and a blow at 0.725, fire0 starts at 0.745, is 1.45 large at
  // 0.905 and has shrunk to about 1.04 when it vanishes at 1.345.
  const swell = (delay: number, full: number, end: number): Motion => ({
    size: [
      [0, 0.1],
      [at + delay, 0.1],
      [at + delay + 0.16, full * force, 'out'],
      [at + end, full * force * 0.72, 'soft'],
    ],
    turn: [
      [0, 0],
      [at + delay, -20],
      [at + end, 24, 'out'],
    ],
    alpha: fade(at + delay, at + delay + 0.02, at + end - 0.16, at + end),
  });
  return {
    ...clouds(at, force).moves,
    ...debris(at, force).moves,
    light: {
      size: [
        [0, 0.4],
        [at, 0.4],
        [at + 0.2, force, 'out'],
        [at + 1, force * 0.8, 'soft'],
      ],
      alpha: fade(at, at + 0.04, at + 0.25, at + 1, 0.9),
    },
    soot0: {
      size: [
        [0, 0.5],
        [at, 0.5],
        [at + 0.3, 3.4 * force, 'out'],
        [at + 0.8, 2.9 * force, 'soft'],
      ],
      alpha: fade(at + 0.06, at + 0.1, at + 0.4, at + 0.8, 0.8),
    },
    fire0: swell(0.02, 1.45, 0.62),
    fire1: swell(0.05, 1.16, 0.54),
    fire2: swell(0.08, 0.84, 0.46),
    flash: {
      size: [
        [0, 0.2],
        [at, 0.2],
        [at + 0.07, force, 'out'],
        [at + 0.2, force * 1.3, 'soft'],
      ],
      turn: [
        [0, 0],
        [at, 0],
        [at + 0.2, 30, 'out'],
      ],
      alpha: fade(at - 0.02, at, at + 0.07, at + 0.2),
    },
    ring: {
      size: [
        [0, 0.2],
        [at, 0.2],
        [at + 0.45, 3.2 * force, 'out'],
      ],
      high: [
        [0, 0.2],
        [at, 0.2],
        [at + 0.45, 2.2 * force, 'out'],
      ],
      alpha: fade(at, at + 0.02, at + 0.12, at + 0.45),
    },
  };
}

/** Above the middle, where the next player's clock and buttons stand. */
const WORD_Y = 165;
/**
 * The word slams in 0.12 seconds after the blow, once the first flash has begun to fade.
 */
const bombWord = lettering('bomb_word', '炸弹', { size: 140, y: WORD_Y });
const rocketWord = lettering('rocket_word', '火箭', { size: 150, y: WORD_Y });

/** The bomb drops onto the table, squats, swells and goes off. */
const landmine: Animation = {
  moves: {
    ...explosion(LANDED, 1),
    ...bombWord.slam(LANDED + 0.12, LANDED + 0.95),
    bomb: {
      y: [
        [0, 460],
        [0.2, 0, 'in'],
        [0.3, 34, 'out'],
        [0.4, 0, 'in'],
      ],
      turn: [[0, -40], [0.2, 0, 'line'], ...settle(0.22, 0.4, 14, { swings: 2 })],
      wide: [
        [0, 0.92],
        [0.19, 0.9],
        [0.23, 1.3, 'out'],
        [0.31, 0.94, 'soft'],
        [0.4, 1.1, 'soft'],
        [0.48, 1, 'soft'],
        [LANDED - 0.12, 0.9, 'soft'],
        [LANDED, 1.5, 'in'],
      ],
      high: [
        [0, 1.1],
        [0.19, 1.12],
        [0.23, 0.7, 'out'],
        [0.31, 1.08, 'soft'],
        [0.4, 0.92, 'soft'],
        [0.48, 1, 'soft'],
        [LANDED - 0.12, 0.86, 'soft'],
        [LANDED, 1.5, 'in'],
      ],
      alpha: fade(0, 0.02, LANDED - 0.005, LANDED + 0.01),
    },
    fuse: { alpha: fade(0, 0.02, LANDED - 0.005, LANDED + 0.01) },
    tip: {
      x: [
        [0, 0],
        [LANDED, -22, 'line'],
      ],
      y: [
        [0, 0],
        [LANDED, -30, 'line'],
      ],
      size: flicker(LANDED),
      turn: [
        [0, 0],
        [LANDED, 400, 'line'],
      ],
      alpha: fade(0, 0.02, LANDED - 0.005, LANDED + 0.01),
    },
    shade: {
      size: [
        [0, 0.3],
        [0.2, 1.2, 'in'],
        [0.3, 1, 'soft'],
      ],
      alpha: fade(0, 0.2, LANDED - 0.02, LANDED),
    },
  },
};

/**
 * Landmine above calls this while the module loads, which works because a function declaration is
 * hoisted; a const arrow function here would fail.
 */
function flicker(until: number): Key[] {
  const roll = dice(11);
  // Rounding to whole steps puts the last key on "until": 0.725 gives 16 steps of about 0.045.
  // Below 0.0225 the count would be 0 and the only key would get the time 0 / 0.
  const count = Math.round(until / 0.045);
  return Array.from({ length: count + 1 }, (_, i) => [(until * i) / count, roll(0.75, 1.35), 'line']);
}

/**
 * End of the climb for rocket, exhaust and clouds. It must stay above launch, which reads it while
 * the module loads.
 */
const AWAY = 1.08;

/** It stands where the two jokers were played, shakes and climbs out of the window. */
const launch: Animation = {
  moves: {
    rocket: {
      size: [
        [0, 0.1],
        [0.2, 1, 'over'],
      ],
      x: [
        [0, 0],
        ...Array.from({ length: 9 }, (_, i): Key => [0.24 + i * 0.03, i % 2 ? 5 : -5, 'line']),
        [0.52, 0, 'line'],
      ],
      y: [
        [0, 0],
        [0.3, 0],
        [0.48, -26, 'soft'],
        [AWAY, 980, 'in'],
      ],
      high: [
        [0, 0.1],
        [0.2, 1, 'over'],
        [0.3, 1],
        [0.48, 0.84, 'soft'],
        [0.62, 1.18, 'soft'],
        [AWAY, 1.3],
      ],
      alpha: fade(0, 0.04, AWAY - 0.02, AWAY),
    },
    exhaust: {
      high: [
        [0, 0],
        [0.26, 0],
        [0.36, 0.7, 'over'],
        [0.48, 0.8],
        [0.62, 1.9, 'out'],
        [AWAY, 2.3],
      ],
      wide: flicker(AWAY),
      alpha: fade(0.24, 0.27, AWAY - 0.02, AWAY),
    },
    ...launchClouds(),
  },
};

/**
 * Borrows the first nine of the eleven clouds that the explosion uses, so the names must match
 * those that swarm gives. They puff out to both sides in turn, starting 120 below the middle.
 */
function launchClouds(): Record<string, Motion> {
  const roll = dice(5);
  return Object.fromEntries(
    Array.from({ length: 9 }, (_, i) => {
      const at = 0.34 + i * 0.035;
      const side = i % 2 ? 1 : -1;
      // Nothing may outlast the climb. Cloud 0 runs from 0.34 to 0.94, while cloud 8 starts at
      // 0.62 and is cut from 1.22 to 1.08, which still leaves room for the 0.25 seconds of fading.
      const end = Math.min(AWAY, at + 0.6);
      return [
        `cloud${i}`,
        {
          x: [
            [0, 0],
            [at, side * 10],
            [end, side * roll(60, 190), 'out'],
          ],
          y: [
            [0, -120],
            [at, -120],
            [end, roll(-140, -80), 'out'],
          ],
          size: [
            [0, 0.2],
            [at, 0.2],
            [end, roll(0.9, 1.5), 'out'],
          ],
          alpha: fade(at, at + 0.04, end - 0.25, end),
        } satisfies Motion,
      ];
    }),
  );
}

/** It comes back down onto the middle of the table. */
const strike: Animation = {
  moves: {
    ...explosion(STRUCK, 1.3),
    ...rocketWord.slam(STRUCK + 0.12, STRUCK + 1),
    rocket: {
      x: [
        [0, 380],
        [0.28, 380],
        [STRUCK, 0, 'line'],
      ],
      y: [
        [0, 560],
        [0.28, 560],
        [STRUCK, 20, 'line'],
      ],
      turn: [[0, 145]],
      high: [[0, 1.2]],
      alpha: fade(0.28, 0.3, STRUCK - 0.005, STRUCK + 0.01),
    },
    exhaust: {
      high: [[0, 2.2]],
      wide: flicker(STRUCK),
      alpha: fade(0.28, 0.3, STRUCK - 0.005, STRUCK + 0.01),
    },
    shade: {
      size: [
        [0, 0.2],
        [STRUCK, 2, 'in'],
      ],
      alpha: fade(0.1, 0.3, STRUCK - 0.02, STRUCK),
    },
  },
};

export const blast: Skeleton = {
  parts: {
    shade: { y: -86, picture: shade, zoom: 1.3, alpha: 0 },
    ...clouds(0, 1).parts,
    ...shells,
    exhaust: { on: 'rocket', y: -74, picture: exhaust, pin: [35, 4], alpha: 0 },
    rocket: { size: 1.25, picture: rocket, alpha: 0 },
    bomb: { size: 1.3, picture: bomb, pin: [70, 100], alpha: 0 },
    fuse: { on: 'bomb', x: 58, y: 72, picture: fuse, pin: [8, 44], alpha: 0 },
    sparkle: { on: 'bomb', x: 84, y: 108 },
    tip: { on: 'sparkle', picture: spark, zoom: 1.7, alpha: 0 },
    ...debris(0, 1).parts,
    ...bombWord.parts,
    ...rocketWord.parts,
  },
  animations: { blast_landmine: landmine, rocket: launch, blast: strike },
};
