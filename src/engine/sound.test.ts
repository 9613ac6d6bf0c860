/*
 * Runs Sound against a fake audio port that plays nothing: each play call records a voice, and the
 * tests read from these voices what is still heard. Time does not pass by itself, so the tests set
 * positions, end voices and run the waiting unlock callbacks by hand. The tests share this one
 * port, which is reset before each of them.
 */
import { beforeEach, expect, test } from 'vitest';
import { type AudioOut, installPorts, type Ports, type SoundFile, type Voice } from './ports';
import { AudioClip, Sound } from './sound';

/** What was played, and the first touch that a browser waits for. */
const speaker = {
  isUnlocked: true,
  onUnlock: (run: () => void) => void speaker.waiting.push(run),
  waiting: [] as (() => void)[],
  voices: [] as (Voice & { data: string; loop: boolean; from: number; isPlaying: boolean; ended(): void })[],
  play(sound: SoundFile, { loop, from = 0 }: Parameters<AudioOut['play']>[1], ended: () => void): Voice {
    const voice = {
      data: String(sound.data),
      loop,
      from,
      isPlaying: true,
      position: from,
      setVolume() {},
      stop: () => void Object.assign(voice, { isPlaying: false }),
      ended,
    };
    speaker.voices.push(voice);
    return voice;
  },
};
installPorts({ audio: speaker as AudioOut } as Ports);

const clip = (name: string) => new AudioClip({ seconds: 2, data: name }, `${name}.mp3`);
/** Dots follow what is heard over and over. */
const playing = () =>
  speaker.voices.filter(({ isPlaying }) => isPlaying).map(({ data, loop }) => data + (loop ? '…' : ''));

beforeEach(() => {
  // The fields are replaced on the same object, because that object is what was installed as the
  // port.
  Object.assign(speaker, { isUnlocked: true, voices: [], waiting: [] });
});

test('one music at a time, which goes on where it was paused', () => {
  const sound = new Sound();
  sound.playMusic(clip('lobby'));
  sound.playMusic(clip('table'));
  expect(playing()).toEqual(['table…']);
  Object.assign(speaker.voices[1]!, { position: 1.5 });
  sound.pauseMusic();
  sound.pauseMusic();
  expect(playing()).toEqual([]);
  sound.resumeMusic();
  sound.resumeMusic();
  expect([playing(), speaker.voices.at(-1)!.from]).toEqual([['table…'], 1.5]);
  sound.playMusic(clip('won'), false);
  expect(playing()).toEqual(['won']);
  speaker.voices.at(-1)!.ended();
  sound.pauseMusic();
  sound.resumeMusic();
  // Lobby, table, table again and won: the ended callback forgot the music, so the last resume
  // starts no fifth voice.
  expect(speaker.voices.length).toBe(4);
});

test('music waits for the first touch, effects are dropped; the last word counts', () => {
  speaker.isUnlocked = false;
  const sound = new Sound();
  sound.playMusic(clip('lobby'));
  sound.playMusic(clip('table'));
  sound.playEffect(clip('click'));
  const paused = new Sound();
  paused.playMusic(clip('other'));
  paused.pauseMusic();
  speaker.isUnlocked = true;
  // Three callbacks wait: the first starts table, the second finds it already playing, the third
  // finds its music paused. The splice empties the list, so the later loop runs only the new one.
  for (const run of speaker.waiting.splice(0)) run();
  expect(playing()).toEqual(['table…']);
  speaker.isUnlocked = false; // a call
  sound.playMusic(clip('lobby'));
  speaker.isUnlocked = true;
  for (const run of speaker.waiting) run();
  expect(playing()).toEqual(['lobby…']);
});

test('effects are stopped by ids that never come back', () => {
  const sound = new Sound();
  const ids = [sound.playEffect(clip('a'), true), ...['b', 'c'].map((name) => sound.playEffect(clip(name)))];
  expect(playing()).toEqual(['a…', 'b', 'c']);
  // This takes the voice out of Sound's map but leaves isPlaying true, so the check after
  // stopAllEffects can tell that the voice was not stopped again.
  speaker.voices[1]!.ended();
  sound.stopEffect(ids[0]!);
  sound.stopEffect(99);
  expect(playing()).toEqual(['b', 'c']);
  sound.stopAllEffects();
  expect(playing()).toEqual(['b']); // it had ended by itself
  expect(ids).not.toContain(sound.playEffect(clip('d')));
});
