/*
 * Checks which effect and which voice GuandanAudio.playDiscard asks for, and in what order. A spy
 * takes the place of the audio manager's playEffect and collects the file names, so nothing is
 * heard.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { audioMgr } from '../../../../core/AudioManager';
import { GUANDAN_CARD_RANK as Rank } from '../../rules/GuandanCardDefine';
import { GuandanProtoCardType as Type } from '../../rules/GuandanDef';
import { wire } from '../../rules/testCards';
import { GuandanAudio } from './GuandanAudio';

/**
 * Shared by the spy and the test, in the order of the calls.
 */
const heard: string[] = [];
vi.spyOn(audioMgr, 'playEffect').mockImplementation((name) => void heard.push(name.replace('.mp3', '')));
// Emptied in place, as the spy keeps pushing to this same array.
beforeEach(() => {
  heard.length = 0;
});

// Rows sit on either side of a limit: a ten counts as high and is the level, a nine is neither;
// five nines are a plain bomb, six a super one. No cards are a pass, whatever the type.
test.each([
  { play: '', type: Type.INVALID, rank: Rank.INVALID, sounds: ['sfx_takeout_pass', 'v_f_takeout_pass'] },
  {
    play: '10♠',
    type: Type.SINGLE,
    rank: Rank.TEN,
    sounds: ['sfx_takeout_cards_2', 'v_f_p_single_10_level'],
  },
  { play: '9♠', type: Type.SINGLE, rank: Rank.NINE, sounds: ['sfx_takeout_cards_1', 'v_f_p_single_9'] },
  {
    play: 'RJ RJ',
    type: Type.PAIR,
    rank: Rank.REDJOKER,
    sounds: ['sfx_takeout_cards_2', 'v_f_p_pair_redjoker'],
  },
  { play: '9♠ 9♠ 9♥ 9♥ 9♣', type: Type.BOMB, rank: Rank.NINE, sounds: ['sfx_bomb', 'v_f_p_s_bomb'] },
  {
    play: '9♠ 9♠ 9♥ 9♥ 9♣ 9♣',
    type: Type.BOMB,
    rank: Rank.NINE,
    sounds: ['sfx_bomb', 'v_f_p_s_bomb_super'],
  },
])('"$play" is called $sounds at level ten', ({ play, type, rank, sounds }) => {
  GuandanAudio.playDiscard(type, wire(play), rank, Rank.TEN);
  expect(heard).toEqual(sounds);
});
