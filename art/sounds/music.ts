import { bell, drum, flute, note, semitone, string, wood } from './instruments';
import { master, mix, type Part, room, type Sound } from './synth';

/**
 * A line of a piece: a step of the scale and its beats, "-" for a rest, bars apart by "|". "3:1.5 4:.5 -:2" is an A for
 * one and a half beats, a B for half a beat and two beats of silence.
 */
function read(line: string): { step: number; from: number; beats: number }[] {
  let from = 0;
  return line.split(/[\s|]+/).flatMap((sign) => {
    const [step, length] = sign.split(':');
    const beats = Number(length);
    from += beats;
    return step === '-' ? [] : [{ step: Number(step), from: from - beats, beats }];
  });
}

/** Semitones above D. */
const chords = {
  D: [-12, -5, 0, 4, 7],
  Bm: [-15, -8, -3, 0, 4],
  G: [-19, -12, -7, -3, 0],
  A: [-17, -10, -5, -3, 2],
  Em: [-22, -10, -7, -3, 2],
} satisfies Record<string, number[]>;
type Chord = keyof typeof chords;
const readChords = (line: string) => line.split(' ') as Chord[];

/** Hands are never quite in time, nor equally strong. */
const sway = (beat: number) => Math.sin(beat * 12.9) * Math.sin(beat * 4.7);

/** One instrument's part, by beats. */
interface Voice {
  from: number;
  volume: number;
  sound: Sound;
}

/** The chord's tones one after another, two a beat, by their place in the chord. */
function broken(bar: number, chord: Chord, pattern: string, volume: number): Voice[] {
  return [...pattern].flatMap((sign, half) =>
    sign === '.'
      ? []
      : [
          {
            from: bar * 4 + half / 2,
            volume: volume * (half % 4 ? 0.75 : 1) * (1 + 0.12 * sway(bar + half)),
            sound: string(semitone(chords[chord][Number(sign)]!), { seconds: 2.6, bright: 0.22, ring: 3 }),
          },
        ],
  );
}

/** A plucked tune; long notes are led in by their lower neighbour. */
const plucked = (line: string, begin: number, volume: number): Voice[] =>
  read(line).flatMap(({ step, from, beats }) => {
    const main = {
      from: begin + from,
      volume: volume * (1 + 0.1 * sway(from)),
      sound: string(note(step), { seconds: 1.1 + beats * 0.5, bright: 0.5 }),
    };
    const grace = {
      from: main.from - 0.11,
      volume: volume * 0.5,
      sound: string(note(step - 1), { seconds: 0.16 }),
    };
    return beats >= 2 ? [grace, main] : [main];
  });

const blown = (line: string, begin: number, volume: number, beat: number): Voice[] =>
  read(line).map(({ step, from, beats }) => ({
    from: begin + from,
    volume,
    sound: flute(note(step), beats * beat * 0.94),
  }));

function play(voices: Voice[], beat: number, bars: number): Sound {
  const parts = voices.map(
    ({ from, volume, sound }): Part => ({
      // A lead-in to the first beat belongs to the end of the loop.
      at: ((from + bars * 4) % (bars * 4)) * beat + 0.006 * (1 + sway(from)),
      volume,
      sound,
    }),
  );
  return room(mix(parts, bars * 4 * beat), { wet: 0.3, ring: 1.9, isLoop: true });
}

/** An evening in the card room: a tune, its answer by the flute, both together, and a rest before it begins anew. */
function lobby(): Sound {
  const beat = 60 / 92;
  const tune = '3:1.5 4:.5 5:1 4:.5 3:.5 | 2:1 3:1 4:2 | 5:1.5 6:.5 5:.5 4:.5 3:1 | 4:.5 3:.5 1:3';
  const answer = '3:1.5 4:.5 5:1 4:.5 3:.5 | 2:1 3:1 5:2 | 6:1 5:.5 4:.5 3:1 1:1 | 0:3 -:1';
  const bridge = '7:1.5 6:.5 5:2 | 6:1.5 5:.5 3:2 | 4:1 5:1 6:1 7:1 | 6:3 -:1';
  const close = '3:1.5 4:.5 5:1 7:1 | 6:1 5:.5 4:.5 5:2 | 4:1 5:.5 4:.5 3:1 1:1 | 0:3 -:1';
  const harmony = readChords('D Bm G A D Bm Em D G A Bm A D Bm Em D G D Em A');
  const voices = [
    ...harmony.flatMap((chord, bar) => broken(bar, chord, bar % 4 === 3 ? '0.213.2.' : '02132413', 0.3)),
    ...plucked(tune, 0, 0.62),
    ...plucked(answer, 16, 0.62),
    ...blown(bridge, 32, 0.26, beat),
    ...plucked(close, 48, 0.55),
    ...blown(close, 48, 0.17, beat),
    ...[9, 8, 7].map((step, i) => ({ from: 66 + i * 0.5, volume: 0.09, sound: bell(note(step), 1.8) })),
    ...[8, 6, 5].map((step, i) => ({ from: 74 + i * 0.5, volume: 0.09, sound: bell(note(step), 1.8) })),
  ];
  for (let bar = 4; bar < 16; bar++) {
    voices.push(
      { from: bar * 4, volume: 0.3, sound: drum(70) },
      { from: bar * 4 + 2.5, volume: 0.16, sound: drum(84) },
      { from: bar * 4 + 1, volume: 0.028, sound: wood(820) },
      { from: bar * 4 + 3, volume: 0.034, sound: wood(700) },
    );
  }
  return play(voices, beat, harmony.length);
}

/** For the table: few notes and much air, so that it can go on for hours. */
function table(): Sound {
  const beat = 60 / 72;
  const harmony = readChords('Bm G D A Bm G Em A D Bm G D Em G Bm A');
  const patterns = ['0.2.3.2.', '0.2.4.3.', '0.1.3...', '0.2.3.1.'];
  const voices = [
    ...harmony.flatMap((chord, bar) => broken(bar, chord, patterns[bar % 4]!, 0.42)),
    ...blown('-:2 4:1 5:1 | 3:3 -:1', 4, 0.11, beat),
    ...plucked('-:1 2:1 3:2 | -:4 | -:2 1:1 0:1', 12, 0.3),
    ...plucked('-:1 5:1 4:1 3:1 | 2:3 -:1', 32, 0.3),
    ...blown('-:2 3:1 2:1 | 1:1 0:3', 40, 0.11, beat),
    ...[5, 3].map((step, i) => ({ from: 50 + i, volume: 0.06, sound: bell(note(step), 2.2) })),
    ...[4, 2].map((step, i) => ({ from: 58 + i, volume: 0.06, sound: bell(note(step), 2.2) })),
    ...harmony.map((_, bar) => ({ from: bar * 4, volume: 0.2, sound: drum(62, 0.6) })),
  ];
  return play(voices, beat, harmony.length);
}

/** Well below the effects. */
export const music = {
  lobby: () => master(lobby(), 0.055),
  table: () => master(table(), 0.042),
};
