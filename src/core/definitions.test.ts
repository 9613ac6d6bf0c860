/*
 * Checks the lookups of games, matches and decorations against literal values, with the fallbacks
 * for words, types and ids that have no row.
 */
import { expect, test } from 'vitest';
import * as Deco from './defs/DecoDef';
import { GameType, GameUtil, MatchType } from './defs/GameDef';

test('games and matches are found by their words on the wire, and only by these', () => {
  expect(GameUtil.GameTypeString2Type('mjsc')).toBe(GameType.MJXZ);
  expect(GameUtil.GameTypeString2Type('stare')).toBe(GameType.STARE);
  // The words are compared as values and in their exact case, so neither capitals nor a name that
  // every object inherits finds a game.
  for (const word of ['DDZ', 'constructor', '']) {
    expect(GameUtil.GameTypeString2Type(word)).toBe(GameType.UNKNOWN);
  }
  expect(GameUtil.MathTypeString2Type('bus')).toBe(MatchType.BUS);
  expect(GameUtil.GameTypeType2Route(GameType.GUANDAN)).toBe('guandan.player.message');
  expect(GameUtil.GameTypeType2Route(GameType.UNKNOWN)).toBeUndefined();
  expect(GameUtil.MatchType2Route(MatchType.DIY)).toBe('diy.player.message');
  expect(GameUtil.MatchType2Route(MatchType.UNKNOWN)).toBe('island.player.message');
});

test('a decoration that is not known falls back to the default of its category', () => {
  const { AVATAR_FRAME, MJ_TILE_BACK, POKER_TABLE, POKER_TILE_BACK } = Deco.DecoCategory;
  // The table lists frame 5 second, so this also checks the sorting.
  expect(Deco.getAllDecoIds(AVATAR_FRAME)).toEqual([1, 2, 3, 4, 5]);
  expect(Deco.getAllDecoIds(6)).toEqual([]);
  expect(Deco.getDecoDisplayConfig(6, 2)).toMatchObject({ name: '装扮2', smallIcon: '' });
  expect([1, 9].map(Deco.getAvatarFrameRes)).toEqual(['txk_m_01.png', 'txk_m_01.png']);
  // Frame 9 has no row: it borrows the default's picture, but its offset is zero.
  expect([1, 9].map(Deco.getAvatarFrameOffset)).toEqual([
    { x: -1, y: -2 },
    { x: 0, y: 0 },
  ]);
  expect([3, 9].map((id) => Deco.getFaceKeyByDecoId(MJ_TILE_BACK, id))).toEqual(['face_6_', 'face_1_']);
  // Poker rows carry no `faceKey`, so this reaches the literal at the end of the chain.
  expect(Deco.getFaceKeyByDecoId(POKER_TABLE, 2)).toBe('face_1_');
  expect(Deco.getPokerSkinRes(POKER_TILE_BACK, 1)).toBeUndefined();
  expect(Deco.getPokerSkinRes(POKER_TILE_BACK, 4)?.back).toBe('poker_4_back.png');
});
