/*
 * Checks the reward and title texts: progress stops at the goal, a rank without a position shows
 * its description alone, and a title that is already current stays unchanged.
 */
import { expect, test } from 'vitest';
import { matchTitle, rankLine, streakLine } from './rewardText';

test('a reward for wins in a row shows how far the player is, never further than there', () => {
  const reward = { cvCount: 5, amount: 2, name: '元话费' };
  expect([3, 7].map((wins) => streakLine(reward, wins))).toEqual([
    ['5连胜奖励：2元话费', '3/5局'],
    ['5连胜奖励：2元话费', '5/5局'],
  ]);
  expect(rankLine({ desc: '参与奖' })).toEqual(['参与奖', '']);
});

test.each([
  ['四川麻将大赛', '血战川麻大赛'],
  ['成都血战', '血战川麻'],
  ['血战川麻', '血战川麻'],
  ['捉鸡麻将', '贵阳捉鸡'],
])('the match "%s" is called "%s" now', (text, title) => {
  expect(matchTitle(text)).toBe(title);
});
