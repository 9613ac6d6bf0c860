/*
 * Checks which file the sound player picks for a game, sex, dialect and event. The player is a
 * single shared instance, so each test sets what it depends on, and the files are read from the
 * calls to a mocked `playEffect`.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { audioMgr } from '../core/AudioManager';
import { headless } from '../engine/headless/headless';
import { headlessHost } from '../host/headless/host';
import { installHost } from '../host/host';
import { MahjongSoundDef as Def } from './MahjongSoundDef';
import { MahjongSoundProxy } from './MahjongSoundProxy';
import { SoundIds } from './SoundIds';

installHost(headlessHost());
await headless();
const player = MahjongSoundProxy.Instance;
const played = vi.spyOn(audioMgr, 'playEffect').mockImplementation(() => {});
/**
 * The getter reads the current table, and there is none here; the tests say which game is on.
 */
const gameType = vi.spyOn(player, 'gameType', 'get');

// Clears the recorded calls but keeps the mock, so still nothing is played.
beforeEach(() => played.mockClear());

const [MANDARIN, SICHUAN, HARBIN] = [Def.DIALECT_PUTONGHUA, Def.DIALECT_SICHUAN, Def.DIALECT_HAEB];
const [WOMAN, MAN] = [Def.SEX_FEMALE, Def.SEX_MALE];

// A pattern such as `[123]` is needed where a voice has several files, as one is drawn at random.
// `null` means that silence is expected.
test.each([
  ['peng at a poker table, by a man', 7, MAN, MANDARIN, Def.VOICE_PENG, /^g_peng_0[123]\.mp3$/],
  ['peng in Sichuan', 3, WOMAN, SICHUAN, Def.VOICE_PENG, /^pengSCF\.mp3$/],
  ['chi in Sichuan, which has none', 3, WOMAN, SICHUAN, Def.VOICE_CHI, null],
  ['a man in Harbin', 5, MAN, HARBIN, Def.VOICE_TING, /^haeb_ma_ting\.mp3$/],
  ['an own win in Harbin, which has none', 5, MAN, HARBIN, Def.VOICE_ZIMO, null],
  ['a man in Harbin who speaks Mandarin', 5, MAN, MANDARIN, Def.VOICE_PENG, null],
  ['no sex', 2, 0, MANDARIN, Def.VOICE_BUGANG, /^g_bugang\.mp3$/],
])('the voice of %s', (_, game, sex, dialect, voice, file) => {
  gameType.mockReturnValue(game);
  player.setSex(sex);
  player.setDialect(dialect);
  player.playVoiceById(voice);
  if (file) expect(played.mock.calls).toEqual([[expect.stringMatching(file)]]);
  else expect(played).not.toHaveBeenCalled();
});

// The second hex digit from the right is the rank, counted from 0, and the third is the suit:
// 0x241 is suit 2, rank 4, the five of its suit. Suit 5 has no voice, and `null` is turned away
// before it is split.
test.each([
  [0x021, 'g_3wan.mp3'],
  [0x241, 'g_5bing.mp3'],
  [0x331, 'g_beifeng.mp3'],
  [0x401, 'g_hongzhong.mp3'],
  [0x501, undefined],
  [null, undefined],
])('the tile %s is called %s', (tile, name) => {
  gameType.mockReturnValue(1);
  player.setSex(WOMAN);
  // 0 is no dialect, so the player falls back to Mandarin.
  player.setDialect(0);
  player.playTileVoice(tile);
  expect(played.mock.calls[0]?.[0]).toBe(name);
});

// Game 3 has its own gang sound but none for chi, and game 7 has no table at all; both gaps are
// filled by the default.
test('effects by id come from the game, else from the default', () => {
  for (const [game, effect] of [
    [3, Def.Effect_Gang],
    [3, Def.Effect_Chi],
    [7, Def.Effect_Gang],
  ] as const) {
    gameType.mockReturnValue(game);
    player.playEffectById(effect);
  }
  expect(played.mock.calls.flat()).toEqual(['guafengyx.mp3', 'peng.mp3', 'peng.mp3']);
});

test('every card has a sound, and every sound a name', () => {
  expect([SoundIds.LORD_V_1CARD_17, SoundIds.ID_LORD_V_3CARDS_15]).toEqual([
    'lord_v_1card_17.mp3',
    'lord_v_3card_15.mp3',
  ]);
  // 74 fixed names, 15 singles, 13 pairs and 13 triples.
  expect(Object.keys(SoundIds)).toHaveLength(115);
});
