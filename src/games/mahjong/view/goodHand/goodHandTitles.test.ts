/*
 * Checks which titles `goodHandTitles` picks for given bits, in which order and at which places,
 * from no title to more than fit.
 */
import { expect, test } from 'vitest';
import { goodHandTitles } from './goodHandTitles';

/**
 * Written as a number, as are the other bits in the table, so a changed value in `Initial` shows
 * up here too.
 */
const DZYS = 32_768;

test.each([
  ['nothing', 0, []],
  ['one', 2, ['tianting 0,0']],
  ['the moving one', DZYS, ['moving 0,-8']],
  ['two', 2 | DZYS, ['tianting -100,0', 'moving 100,-8']],
  ['a special one in the middle', 1 | 4 | 256, ['angang -140,0', 'shuangke 140,0', 'sidajingang 0,0']],
  ['the more special one', 1 | 32 | 256, ['angang -140,0', 'sidajingang 140,0', 'yishangyiting 0,0']],
  ['never beside the moving one', 1 | 256 | DZYS, ['angang -140,0', 'sidajingang 0,0', 'moving 140,-8']],
  ['the first four', 127, ['angang -100,20', 'tianting 100,20', 'shuangke -100,-20', 'sanke 100,-20']],
  [
    'the first three',
    127 | DZYS,
    ['angang -100,20', 'tianting 100,20', 'shuangke -100,-20', 'moving 100,-28'],
  ],
])('%s', (_, bits, titles) => {
  // A title without a picture reads as `moving`, for example `moving 0,-8`. The scale isn't
  // compared.
  const shown = goodHandTitles(bits).map(
    ({ picture, x, y }) => `${picture?.replace('.png', '') ?? 'moving'} ${x},${y}`,
  );
  expect(shown).toEqual(titles);
});
