/*
 * Checks which picture a player's head gets. The fake sprite's two setters, for built-in and for
 * remote pictures, both write what they are given to `shown`, so one `expect` covers either way.
 * The own player's id and address are set anew before each test.
 */
import { beforeEach, expect, test } from 'vitest';
import { userinfo } from '../../net/records/UserInfo';
import { applyWaitPlayerFigure, mapHeadId, setPlayerFigure } from './heads';

let shown = '';
const show = (name: string) => {
  shown = name;
};
const sprite = { setSFAsyncEx: show, setRemoteSFAsync: show } as never;

beforeEach(() => Object.assign(userinfo, { userId: '123', avatarUrl: 'http://a.example/me' }));

test('each id has one of the 83 heads', () => {
  // 84 % 84 is 0, which falls back to 1; 85 leaves 1 by itself, and 12.9 is cut to 12.
  expect([83, 84, 85, 12.9, -5, 'abc', undefined].map(mapHeadId)).toEqual([83, 1, 1, 12, 1, 1, 1]);
});

// 170 % 84 is 2, hence "head_2.png" where neither address nor figure helps.
test.each([
  ['the address in the record', 170, 3, { figureURL: 'https://b.example/x' }, 'https://b.example/x'],
  ['the own address, whatever the figure', 123, 3, null, 'https://a.example/me'],
  ['the figure', 170, 3, null, 'head_3.png'],
  ['a figure in place of the address', 170, 0, { figureURL: '7' }, 'head_7.png'],
  ['the id', 170, 0, null, 'head_2.png'],
  ['the first head', 0, 0, { figureURL: 'javascript:x' }, 'head_1.png'],
])("a player's head is %s", (_, userId, figureId, info, picture) => {
  setPlayerFigure(userId, figureId, info, sprite);
  expect(shown).toBe(picture);
});

test('a waiting player is known by any spelling of his figure', () => {
  applyWaitPlayerFigure(5, { figureid: 9 }, sprite);
  expect(shown).toBe('head_9.png');
});
