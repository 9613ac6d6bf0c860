/*
 * Synthesizes the game's sound effects from noise, tones and simple instruments. Small helpers
 * return lists of parts, each with a sound and, where needed, a start in seconds and a volume. An
 * effect spreads such lists into one and hands it to `dry` or `wet`, which mix it, set its
 * loudness and trim it. Chance plays no part here: variation comes from sines of the index and
 * from fixed seeds. Times within an effect are often matched by hand, so moving one part usually
 * means moving its partners.
 */
import { bell, drum, flute, note, string, wood } from './instruments';
import { master, mix, noise, type Part, room, type Sound, tone, trim } from './synth';

/** Strings plucked one after the other. */
const run = (steps: readonly number[], gap: number, seconds = 1.2): Part[] =>
  steps.map((step, i) => ({ at: i * gap, sound: string(note(step), { seconds, bright: 0.7 }) }));

/**
 * The gap decides what is heard: at 0.012 the bells blur into one struck chord, at 0.13 they are
 * separate notes.
 */
const chime = (steps: readonly number[], gap: number, volume = 0.5): Part[] =>
  steps.map((step, i) => ({ at: i * gap, volume, sound: bell(note(step)) }));

/**
 * Works on copies, and a part without a start counts as 0, so `shifted(0.5, ...)` places it at
 * 0.5.
 */
const shifted = (by: number, parts: readonly Part[]): Part[] =>
  parts.map((part) => ({ ...part, at: by + (part.at ?? 0) }));

/** A card slapped onto felt: the snap of the paper, then the table under it. */
const slap = (at = 0, seed = 3): Part[] => [
  {
    at,
    volume: 1.5,
    sound: noise((t) => 3600 - 1900 * t, { seconds: 0.07, decay: 0.009, width: 0.8, seed }),
  },
  { at: at + 0.003, volume: 0.4, sound: tone((t) => 240 - 90 * t, { seconds: 0.11, decay: 0.022 }) },
  {
    at: at + 0.006,
    volume: 1.4,
    sound: noise((t) => 1250 - 500 * t, { seconds: 0.1, decay: 0.018, width: 0.8, seed: seed + 1 }),
  },
];

/** A mahjong tile set down: hard and bright, with the table under it. */
const clack = (at = 0, volume = 1): Part[] => [
  { at, volume: 0.9 * volume, sound: noise(5200, { seconds: 0.03, decay: 0.004, width: 1.2, seed: 17 }) },
  ...[1980, 3170, 4730].map((pitch, i) => ({
    at,
    volume: (0.8 - 0.2 * i) * volume,
    sound: tone(pitch, { seconds: 0.09, decay: 0.014 - 0.003 * i }),
  })),
  {
    at: at + 0.002,
    volume: 0.7 * volume,
    sound: tone((t) => 310 - 130 * t, { seconds: 0.12, decay: 0.024 }),
  },
];

/** Cards that leave the pack, each a little different. */
const flicks = (count: number, gap: number): Part[] =>
  Array.from({ length: count }, (_, i) => ({
    at: i * gap + 0.006 * Math.sin(i * 5.1),
    volume: 0.75 + 0.25 * Math.sin(i * 2.4),
    sound: noise((t) => 2300 + 2400 * t + 300 * Math.sin(i * 3.3), {
      seconds: 0.06,
      attack: 0.014,
      decay: 0.016,
      width: 0.7,
      seed: i + 11,
    }),
  }));

/** A crack, the blow that goes through the table, and what rolls after it. */
const explosion = (at: number, force = 1): Part[] => [
  { at, volume: 0.9, sound: noise(3800, { seconds: 0.16, decay: 0.03, width: 1.4, seed: 5 }) },
  { at, volume: 1.5 * force, sound: tone((t) => 40 + 130 * (1 - t) ** 6, { seconds: 1.3, decay: 0.34 }) },
  {
    at: at + 0.01,
    volume: 2.1,
    sound: noise((t) => 160 + 2400 * (1 - t) ** 5, { seconds: 1.5, decay: 0.36, width: 1.2 }),
  },
  {
    at: at + 0.2,
    volume: 1.1 * force,
    sound: noise((t) => 300 - 160 * t, { seconds: 1.5, attack: 0.12, decay: 0.5, width: 0.8, seed: 9 }),
  },
];

/**
 * Has no start of its own, so the caller adds one if needed: `rocket` puts it at 0.8, `bomb`
 * leaves it at the beginning. The pitch moves evenly, so 1500 to 700 passes 1100 at t 0.5.
 */
const whistle = (from: number, to: number, seconds: number): Part => ({
  volume: 0.5,
  sound: tone((t) => from + (to - from) * t, { seconds, attack: seconds * 0.5, decay: seconds }),
});

/**
 * Three parts ring for each coin, hence the `flat` at the end. Eleven coins at the usual gap make
 * 33 parts, the last ones starting at 0.7.
 */
const coins = (count: number, gap = 0.07): Part[] =>
  Array.from({ length: count }, (_, i) => {
    // Wanders between 1880 and 2720 by index: coin 0 has 2300, coin 1 about 2697.
    const pitch = 2300 + 420 * Math.sin(i * 1.9);
    return [
      { at: i * gap, volume: 0.6, sound: tone(pitch, { seconds: 0.3, decay: 0.07 }) },
      { at: i * gap, volume: 0.4, sound: tone(pitch * 1.51, { seconds: 0.2, decay: 0.045 }) },
      { at: i * gap, volume: 0.3, sound: noise(5000, { seconds: 0.02, decay: 0.004, seed: i + 2 }) },
    ];
  }).flat();

/**
 * The times are absolute within the effect, so beats that belong to a shifted run need the shift
 * added by hand.
 */
const beats = (times: readonly number[], volume = 1): Part[] =>
  times.map((at) => ({ at, volume, sound: drum(66, 0.6) }));

/** The tones of a voice without words: it slides through pitches in Hz. */
const hum = (at: number, from: number, to: number, seconds: number): Part => ({
  at,
  sound: mix([
    { sound: tone((t) => from + (to - from) * t, { seconds, attack: 0.03, decay: seconds }) },
    {
      sound: tone((t) => 2 * (from + (to - from) * t), { seconds, attack: 0.03, decay: seconds }),
      volume: 0.45,
    },
    {
      sound: tone((t) => 3 * (from + (to - from) * t), { seconds, attack: 0.03, decay: seconds }),
      volume: 0.3,
    },
  ]),
});

/** A roll on the drum that grows into the last beat. */
const drumRoll = (seconds: number): Part[] =>
  Array.from({ length: Math.round(seconds / 0.06) }, (_, i) => ({
    at: i * 0.06,
    volume: 0.2 + (0.036 * i) / seconds,
    sound: drum(78, 0.25),
  }));

/** How loud a sound is heard: what comes often is soft. */
const level = { small: 0.075, normal: 0.11, large: 0.16, blast: 0.22 };

/**
 * The volumes of the parts set their balance in the mix; `loud` is for the whole.
 */
const dry = (loud: number, parts: readonly Part[]): Sound => trim(master(mix(parts), loud));
/**
 * The room comes before `master`, so the loudness is set with the echo included. After it, the
 * echo would come on top.
 */
const wet = (loud: number, parts: readonly Part[], ring = 1.1): Sound =>
  trim(master(room(mix(parts), { wet: 0.22, ring }), loud));

/** The effects that the client knows by name, each made when it's asked for. */
export const effects = {
  // The same knock as `back`, but higher, so forward and back can be told apart.
  click: () => dry(level.small, [{ sound: wood(880) }]),
  back: () => dry(level.small, [{ sound: wood(560) }]),
  card: () => dry(level.normal, slap()),
  // Another seed keeps the second card from being an exact copy. `slap` also uses the seed plus
  // one, so seeds in one effect should lie at least two apart: 3 and 4 here, then 8 and 9.
  pair: () => dry(level.normal, [...slap(0, 3), ...slap(0.055, 8)]),
  triple: () => dry(level.normal, [...slap(0, 3), ...slap(0.05, 8), ...slap(0.1, 21)]),
  /** A whole row of cards: they run over the felt before they lie. */
  row: () => dry(level.normal, [...flicks(6, 0.026), ...slap(0.15, 3), ...slap(0.19, 13)]),
  // The last of the 17 cards leaves at about 16 * 0.082 = 1.31 seconds.
  deal: () => dry(level.normal, flicks(17, 0.082)),
  flick: () => dry(level.small, flicks(3, 0.03)),
  // The second, much softer clack is the tile settling after it lands.
  tile: () => dry(level.normal, [...clack(), ...clack(0.045, 0.25)]),
  tileRaised: () => dry(level.small, clack(0, 0.5)),
  /** Four tiles of the deal. */
  tiles: () =>
    dry(
      level.normal,
      [0, 0.035, 0.07, 0.105].flatMap((at, i) => clack(at, 0.7 + 0.1 * Math.sin(i * 2.3))),
    ),
  /** The last of them, and all are turned over. */
  tilesDown: () =>
    dry(level.normal, [
      ...[0, 0.035, 0.07, 0.105].flatMap((at) => clack(at, 0.8)),
      ...Array.from({ length: 9 }, (_, i) => clack(0.42 + i * 0.018, 0.35 + 0.08 * Math.sin(i * 1.7))).flat(),
    ]),
  /** A meld is pushed together and laid open. */
  meld: () =>
    dry(level.large, [...clack(0, 0.5), ...clack(0.05, 0.7), ...clack(0.11, 1.1), ...beats([0.11], 0.5)]),
  /** The last tile strikes the table. */
  mahjong: () =>
    wet(level.large, [
      ...clack(0, 1.5),
      ...beats([0, 0.5], 1.2),
      ...shifted(0.1, run([5, 8, 10, 12], 0.09, 1.6)),
      ...shifted(0.5, chime([12, 10, 8, 5], 0.012, 0.7)),
    ]),
  // The flicks start at about 0, 0.05 and 0.1, and the slap takes the next place in that rhythm.
  turn: () => dry(level.normal, [...flicks(3, 0.05), ...slap(0.15)]),
  // Two halves of 26 cards: the first ends its starts at about 0.7, the second runs from 0.9 to
  // 1.6, and the slap squares the pack at 1.75.
  shuffle: () => dry(level.normal, [...flicks(26, 0.028), ...shifted(0.9, flicks(26, 0.028)), ...slap(1.75)]),
  /** Who passes knocks on the table. */
  pass: () =>
    dry(
      level.normal,
      [0, 0.13].flatMap((at) => [
        { at, sound: drum(150, 0.2) },
        { at, volume: 1.2, sound: wood(640) },
      ]),
    ),
  // The one call without an echo, with a dull knock under its string; the calls from 1 to 3 add a
  // string each time.
  call0: () => dry(level.normal, [{ sound: drum(150, 0.2) }, { at: 0.02, sound: string(note(2)) }]),
  // With a single step the gap has no effect, so 0 will do.
  call1: () => wet(level.normal, run([3], 0)),
  call2: () => wet(level.normal, run([3, 5], 0.11)),
  // The beat at 0.22 falls on the third string, 2 * 0.11.
  call3: () => wet(level.normal, [...run([3, 5, 8], 0.11), ...beats([0.22], 0.4)]),
  // Beats and bells share the distance of 0.14, so each bell has a beat under it.
  double: () => wet(level.large, [...beats([0, 0.14], 0.5), ...chime([5, 8], 0.14)]),
  // Nine strings, the last at 8 * 0.05 = 0.4, which is also how long the rising noise takes to
  // swell.
  straight: () =>
    wet(level.large, [
      ...run([0, 1, 2, 3, 4, 5, 6, 7, 8], 0.05),
      { volume: 0.3, sound: noise((t) => 800 + 3200 * t, { seconds: 0.5, attack: 0.4, width: 0.5 }) },
    ]),
  // The noise climbs from 420 to 1320 and returns, while the lowest tone sinks from 126 to 58 Hz,
  // like an engine that passes by. Higher partials are softer in proportion, which keeps the drone
  // deep.
  plane: () =>
    wet(level.large, [
      {
        sound: noise((t) => 420 + 900 * Math.sin(t * Math.PI), {
          seconds: 1.5,
          attack: 0.7,
          decay: 0.5,
          width: 0.35,
        }),
      },
      ...[1, 2, 3, 4].map((partial) => ({
        volume: 0.3 / partial,
        sound: tone((t) => partial * (92 + 34 * Math.cos(t * Math.PI)), {
          seconds: 1.5,
          attack: 0.65,
          decay: 0.6,
        }),
      })),
    ]),
  /** It falls, rests on the table while the fuse hisses, and goes off half a second after its start. */
  bomb: () =>
    wet(level.blast, [
      { volume: 0.8, ...whistle(1500, 700, 0.15) },
      { at: 0.14, volume: 1, sound: drum(90, 0.25) },
      { at: 0.16, volume: 0.3, sound: noise(4200, { seconds: 0.34, attack: 0.3, width: 0.6 }) },
      ...explosion(0.5),
    ]),
  /** Off it goes, comes down again, and strikes when the picture does: after 1.2 seconds. */
  rocket: () =>
    wet(level.blast, [
      {
        at: 0.15,
        volume: 0.9,
        sound: noise((t) => 300 + 2600 * t * t, { seconds: 0.75, attack: 0.35, decay: 0.3, width: 0.4 }),
      },
      { ...whistle(1900, 600, 0.4), at: 0.8 },
      ...explosion(1.18, 1.3),
    ]),
  // Two falling pairs of bells, at 0 and 0.13 and again at 0.36 and 0.49.
  alarm: () => wet(level.normal, [...chime([8, 6], 0.13), ...shifted(0.36, chime([8, 6], 0.13))]),
  // The call reaches the helper above, not this entry: keys of an object aren't variables in
  // scope.
  coins: () => dry(level.normal, coins(11)),
  score: () => wet(level.normal, [...coins(5), ...run([3, 5, 8], 0.08)]),
  // The seventh string falls at 6 * 0.13 = 0.78, together with a beat, the bells and the flute.
  // Changing the gap means changing these times as well.
  win: () =>
    wet(level.large, [
      ...beats([0, 0.78, 1.17]),
      ...run([3, 5, 6, 8, 6, 8, 10], 0.13, 1.6),
      ...shifted(0.78, chime([10, 8, 5], 0.012, 0.6)),
      { at: 0.78, volume: 0.5, sound: flute(note(10), 0.9) },
    ]),
  // The strings fall at 0, 0.27, 0.54 and 0.81, and the flute doubles the first and the third.
  // Both end at 1.08, the next place in the same rhythm.
  lose: () =>
    wet(level.normal, [
      ...run([5, 4, 2, 1], 0.27, 1.5),
      { at: 0, volume: 0.35, sound: flute(note(5), 0.5) },
      { at: 0.54, volume: 0.35, sound: flute(note(2), 0.48) },
      { at: 1.08, volume: 0.4, sound: flute(note(0), 1) },
      { at: 1.08, sound: string(note(-5), { seconds: 2, bright: 0.3 }) },
    ]),
  // Eleven strings run up until 0.45 and lead into the beat at 0.5. Three flute notes follow 0.24
  // apart, and the last one meets the second beat and the bells at 0.98.
  spring: () =>
    wet(level.large, [
      ...run([0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10], 0.045, 1.5),
      ...beats([0.5, 0.98]),
      { at: 0.5, volume: 0.6, sound: flute(note(8), 0.24) },
      { at: 0.74, volume: 0.6, sound: flute(note(9), 0.22) },
      { at: 0.98, volume: 0.7, sound: flute(note(10), 1.1) },
      ...shifted(0.98, chime([10, 8, 5], 0.015, 0.6)),
    ]),
  // The steps go down to -1, below the base note, and the voice sinks from 260 to 170 Hz after the
  // beat.
  springLost: () =>
    wet(level.normal, [
      ...run([9, 7, 5, 4, 2, 0, -1], 0.08, 1.4),
      ...beats([0.62], 0.4),
      hum(0.75, 260, 170, 0.7),
    ]),
  /** A match begins. */
  start: () =>
    wet(level.large, [...drumRoll(0.42), ...beats([0.44]), ...shifted(0.44, chime([5, 8, 10], 0.015, 0.7))]),
  // The two bells start at 0.36 and 0.36 + 0.24 = 0.6, each on a beat.
  promoted: () =>
    wet(level.large, [
      ...run([3, 5, 8], 0.12),
      ...beats([0.36, 0.6]),
      ...shifted(0.36, chime([8, 10], 0.24, 0.7)),
    ]),
  // The beat lands with the last string, at 3 * 0.22.
  out: () => wet(level.normal, [...run([4, 3, 1, 0], 0.22, 1.6), ...beats([0.66], 0.7)]),
  // The roll has ten beats and leads into 0.62, where the strings begin. Their fourth note is at
  // 1.1 and their last at 1.58, both on a beat; bells and flute join the last. The longer ring of
  // 1.6 lets that ending fade slowly.
  champion: () =>
    wet(
      level.large,
      [
        ...drumRoll(0.6),
        ...beats([0.62, 1.1, 1.58]),
        ...shifted(0.62, run([5, 8, 10, 8, 10, 12, 13], 0.16, 1.8)),
        ...shifted(1.58, chime([13, 10, 8, 5], 0.015, 0.7)),
        { at: 1.58, volume: 0.6, sound: flute(note(13), 1.1) },
      ],
      1.6,
    ),
  // The bells come in with the sixth string, at 5 * 0.16 = 0.8.
  diploma: () =>
    wet(level.normal, [...run([0, 3, 5, 4, 5, 8], 0.16, 1.6), ...shifted(0.8, chime([8, 5], 0.015, 0.6))]),
  // Two bells rising; `off` plays the same two in reverse, so the direction tells the state.
  on: () => wet(level.small, chime([5, 8], 0.09)),
  off: () => wet(level.small, chime([8, 5], 0.09)),
  // Four syllables of 0.12, one every 0.16, so a gap of 0.04 separates them. Each starts 40 Hz
  // higher than the one before, from 620 to 740, and slides down.
  laugh: () =>
    wet(
      level.normal,
      [0, 0.16, 0.32, 0.48].flatMap((at, i) => [hum(at, 620 + i * 40, 480 + i * 30, 0.12)]),
      0.5,
    ),
  // A long fall, a short catch of breath upwards, and a longer fall that starts at 400, where the
  // catch ended.
  sob: () =>
    wet(level.normal, [hum(0, 430, 330, 0.5), hum(0.6, 300, 400, 0.12), hum(0.74, 400, 260, 0.6)], 0.7),
  // The fast sine shakes the pitch by 9 Hz while it climbs from about 105 to 150, which makes the
  // voice rough.
  growl: () =>
    dry(level.normal, [
      ...[1, 2, 3, 5].map((partial) => ({
        volume: 1 / partial,
        sound: tone((t) => partial * (105 + 45 * t + 9 * Math.sin(t * 130)), {
          seconds: 0.7,
          attack: 0.08,
          decay: 0.5,
        }),
      })),
      ...beats([0.62, 0.86], 1.4),
    ]),
  // The noise swells and breaks off at 0.12, the pop follows at 0.13, and the bells begin once
  // it's over, at 0.2.
  kiss: () =>
    wet(level.normal, [
      {
        sound: noise((t) => 1500 + 2600 * t, { seconds: 0.12, attack: 0.09, decay: 0.02, width: 0.35 }),
        volume: 0.7,
      },
      { at: 0.13, sound: tone((t) => 500 + 900 * t, { seconds: 0.07, decay: 0.03 }) },
      ...shifted(0.2, chime([8, 10], 0.08, 0.35)),
    ]),
  // Nothing sounds until 0.28, the moment of contact. Two bells of different pitch, 5 ms apart,
  // are heard as two glasses.
  clink: () =>
    wet(level.normal, [
      { at: 0.28, sound: bell(2350, 0.7) },
      { at: 0.285, volume: 0.8, sound: bell(2790, 0.7) },
      {
        at: 0.34,
        volume: 0.6,
        sound: noise((t) => 900 - 300 * t, { seconds: 0.25, attack: 0.05, decay: 0.08 }),
      },
    ]),
  // The stretching swells for 0.42 seconds, then string and rush of air start together at 0.5,
  // when it is let go.
  sling: () =>
    dry(level.normal, [
      { volume: 0.4, sound: noise((t) => 500 + 500 * t, { seconds: 0.42, attack: 0.38, width: 0.25 }) },
      { at: 0.5, sound: string(190, { seconds: 0.3, bright: 0.9, ring: 0.3 }) },
      {
        at: 0.5,
        volume: 0.7,
        sound: noise((t) => 2600 - 1700 * t, { seconds: 0.2, attack: 0.02, decay: 0.07 }),
      },
    ]),
  // The hit comes first; three drops follow at uneven times, starting at 420, 480 and 540 Hz.
  splat: () =>
    dry(level.normal, [
      { sound: noise((t) => 1900 - 1500 * t, { seconds: 0.22, decay: 0.05, width: 0.6 }) },
      { sound: drum(110, 0.2) },
      ...[0.09, 0.16, 0.27].map((at, i) => ({
        at,
        volume: 0.35,
        sound: tone((t) => 420 + 260 * t + 60 * i, { seconds: 0.06, decay: 0.02 }),
      })),
    ]),
  /** The fist flies for half a second. */
  punch: () =>
    dry(level.large, [
      { volume: 0.5, sound: noise((t) => 300 + 1500 * t * t, { seconds: 0.55, attack: 0.5, width: 0.5 }) },
      { at: 0.55, volume: 1.4, sound: drum(82, 0.4) },
      { at: 0.55, sound: noise((t) => 2400 - 1700 * t, { seconds: 0.12, decay: 0.03 }) },
    ]),
  // The whirl lasts 0.5 seconds, then three equal blows fall 0.25 apart, each a crack with a drum
  // under it.
  lash: () =>
    dry(level.normal, [
      {
        volume: 0.5,
        sound: noise((t) => 700 + 500 * Math.sin(t * 19), { seconds: 0.5, attack: 0.2, width: 0.4 }),
      },
      ...[0.55, 0.8, 1.05].flatMap((at) => [
        { at, volume: 0.9, sound: noise((t) => 3000 - 1900 * t, { seconds: 0.12, decay: 0.025 }) },
        { at, volume: 0.8, sound: drum(120, 0.2) },
      ]),
    ]),
  // The second stroke comes at 0.9 while the first still rings, and the longest ring of all
  // effects, 1.8, blends them.
  incense: () =>
    wet(
      level.normal,
      [{ sound: bell(note(-2), 2.6) }, { at: 0.9, volume: 0.8, sound: bell(note(-2), 2.6) }],
      1.8,
    ),
} satisfies Record<string, () => Sound>;
