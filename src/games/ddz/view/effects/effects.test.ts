/*
 * Checks which sounds a play, an alarm and the end of a hand ask for, by recording the names given
 * to a mocked playEffect instead of playing them. The later tests build real nodes and advance the
 * test clock, so that effects and pictures loaded asynchronously can arrive. The alarm's flag
 * lives in the audio module and outlasts a test, which is why resetRound comes first where it
 * matters.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { audioMgr } from '../../../../core/AudioManager';
import { Node } from '../../../../engine/node';
import { canvas } from '../../../../engine/scene';
import { Sprite } from '../../../../engine/sprite';
import { cards, h } from '../../../../table/testTable';
import { DdzSpringType, DdzCardType as Type } from '../../rules/DdzDef';
import { DdzUiAtlas } from '../DdzUiAtlas';
import { DdzAnimLayer } from './DdzAnimLayer';
import { DdzAudio } from './DdzAudio';

const heard: string[] = [];
// Names are kept in the order of playing and without their extension, so a test compares both
// which sounds came and which came first.
vi.spyOn(audioMgr, 'playEffect').mockImplementation((name) => void heard.push(name.replace('.mp3', '')));
beforeEach(() => {
  // Emptied in place, since the mock keeps pushing into this same array.
  heard.length = 0;
});

// The INVALID rows cover the fallback on the cards themselves: two nines are called as a pair,
// four unlike cards by the first one's point, and no cards at all as a pass, whatever the type.
test.each([
  { type: Type.JOKER_BOMB, play: 'X x', voices: ['lord_s_rocket', 'lord_v_rocket2'] },
  {
    type: Type.PLANE_WING_SINGLE,
    play: 's3 h3 c3 s4 h4 c4 s5 s6',
    voices: ['lord_s_plane', 'lord_v_plane_1'],
  },
  { type: Type.PAIR, play: 's2 h2', voices: ['lord_v_2card_15'] },
  { type: Type.TRIPLE, play: 'sa ha ca', voices: ['lord_v_3card_14'] },
  { type: Type.SINGLE, play: 'X', voices: ['lord_v_1card_17'] },
  { type: Type.INVALID, play: 's9 h9', voices: ['lord_v_2card_9'] },
  { type: Type.INVALID, play: 's9 h3 c4 d5', voices: ['lord_v_1card_9'] },
  { type: Type.INVALID, play: '', voices: ['lord_v_pass_2'] },
])('the play "$play" is called $voices', ({ type, play, voices }) => {
  DdzAudio.playDiscard(type, cards(play));
  expect(heard).toEqual(voices);
});

test('the alarm sounds once a hand, and only for the last two cards', () => {
  DdzAudio.resetRound();
  // 3 has no voice and doesn't use up the alarm, 2 sounds it, and 1 then stays silent because the
  // hand has had its alarm.
  for (const left of [3, 2, 1]) DdzAudio.playAlarm(left);
  expect(heard).toEqual([expect.stringMatching(/^lord_v_remain_couple_[12]$/)]);
  DdzAudio.resetRound();
  DdzAudio.playAlarm(1);
  expect(heard[1]).toMatch(/^lord_v_remain_single_[12]$/);
});

// Winner 0 means that nobody won, so it matches neither role and the player hears the losing
// sound.
test.each([
  { landlord: true, winner: 1, spring: DdzSpringType.None, sound: 'lord_gamewin' },
  { landlord: true, winner: 2, spring: DdzSpringType.AntiSpring, sound: 'lord_s_spring_fail' },
  { landlord: false, winner: 2, spring: DdzSpringType.Spring, sound: 'lord_s_spring_win' },
  { landlord: false, winner: 0, spring: DdzSpringType.None, sound: 'lord_gamelose' },
])('landlord $landlord, winner $winner, spring $spring: $sound', ({ landlord, winner, spring, sound }) => {
  DdzAudio.playGameOver({ springType: spring, selfIsWinner: DdzAudio.isSelfWinner(landlord, winner) });
  expect(heard).toEqual([sound]);
});

test('striking plays have an effect, and a spring one above them all', async () => {
  const table = new Node('table');
  table.addChild(new Node('disCardLayerSelf'));
  canvas.addChild(table);
  const layer = new DdzAnimLayer(table);
  expect(layer.playCardType('self', Type.TRIPLE_ONE, cards('s3 h3 c3 d4'))).toBe(false);
  expect(layer.playCardType('self', Type.STRAIGHT, cards('s3 h4 c5 d6 s7'))).toBe(true);
  layer.playSpring();
  await h.advance(1500);
  // The list is exact: nothing of the straight started just before may remain beside the spring
  // effect.
  expect([layer.root.zIndex, layer.root.children.map(({ name }) => name)]).toEqual([60, ['fx_Spring01']]);
});

test('a picture of the table arrives when it is asked for', async () => {
  const mark = new Node('dzSprite').addComponent(Sprite);
  DdzUiAtlas.apply(mark, 'playview_sign_dz.png');
  await h.advance(100);
  expect(mark.frame?.rect.width).toBe(56);
});
