/*
 * Checks which sounds StareAudio.playPut asks for, and in which order, by recording the names
 * instead of playing them. Each row is one play with the voices expected after the two sounds of
 * laying cards.
 */
import { expect, test, vi } from 'vitest';
import { audioMgr } from '../../../../core/AudioManager';
import { cards } from '../../../../table/testTable';
import { StareProtoCardType as Type } from '../../rules/StareProtoCardType';
import { StareAudio } from './StareAudio';

const heard: string[] = [];
vi.spyOn(audioMgr, 'playEffect').mockImplementation((name) => void heard.push(name.replace('.mp3', '')));

// A pair of twos has the value 15, hence g24 from 15 + 9; a pair of threes has its own name.
test.each([
  { type: Type.SINGLE, play: 'd3', isLast: true, factor: 1, voices: ['g0', 'g33'] },
  { type: Type.SINGLE, play: 'X', isLast: false, factor: 1, voices: [] },
  { type: Type.PAIR, play: 's3 h3', isLast: false, factor: 1, voices: ['g0d'] },
  { type: Type.PAIR, play: 's2 h2', isLast: false, factor: 1, voices: ['g24'] },
  { type: Type.BOMB, play: 's9 h9 d9', isLast: false, factor: 8, voices: ['bomb_effect', 'g49'] },
  { type: Type.BOMB, play: 's9 h9 d9', isLast: false, factor: 1, voices: ['bomb_effect'] },
  { type: Type.BOMB, play: 's9 h9 d9', isLast: true, factor: 8, voices: ['bomb_effect', 'g46'] },
  {
    type: Type.STRAIGHT,
    play: 's9 h8 d7 s6 s5 s4 s3',
    isLast: true,
    factor: 1,
    voices: ['dragon_effect', 'g27', 'g54'],
  },
])('$play, last: $isLast, at a factor of $factor: $voices', ({ type, play, isLast, factor, voices }) => {
  // The rows share this array with the mock, so it is emptied in place.
  heard.length = 0;
  StareAudio.playPut(type, cards(play), isLast, factor);
  // The first sound is drawn at random from three.
  expect(heard).toEqual([expect.stringMatching(/^01TheCards-0[123]$/), '02HardCards', ...voices]);
});
