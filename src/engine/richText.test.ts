/*
 * Compares the lines that a RichText lays out, written as short strings, and the size its node
 * takes from them.
 */
import { expect, test } from 'vitest';
import { escapeRich, RichText } from './richText';
import { stand } from './testStage';

/**
 * A run reads text|colour|size. The colour is hex without leading zeros, so 00ff00 shows as ff00,
 * and is empty where no tag sets one.
 */
const draw = (text: string, maxWidth = 0) => {
  const rich = Object.assign(stand().addComponent(RichText), { text, fontSize: 20, maxWidth });
  return rich.lines.map(({ runs }) =>
    runs.map(({ text, color, fontSize }) => `${text}|${color?.toString(16) ?? ''}|${fontSize}`),
  );
};

test.each([
  ['还剩<color=#c9410c>3</c>局', [['还剩||20', '3|c9410c|20', '局||20']]],
  [
    'a<color=#FF0000>b<size=30>c</color>d</c>e',
    [['a||20', 'b|ff0000|20', 'c|ff0000|30', 'd|ff0000|20', 'e||20']],
  ],
  ['a<br/>b\n\nc', [['a||20'], ['b||20'], [], ['c||20']]],
  ['1 < 2 <b>x</b> <color=red>', [['1 < 2 <b>x</b> <color=red>||20']]],
])('%s', (text, lines) => {
  expect(draw(text)).toEqual(lines);
});

test('what a player wrote opens no tags and breaks no lines', () => {
  const nickname = '<color=#ff0000>x</c>\n<br/>';
  expect(draw(`<color=#00ff00>${escapeRich(nickname)}</c>!`)).toEqual([
    ['<color=#ff0000>x</c> <br/>|ff00|20', '!||20'],
  ]);
});

test('lines break at the greatest width across colours, but not within words, and the node has the size of the text', () => {
  expect(draw('一二<color=#ff0000>三四</c>五', 65)).toEqual([
    ['一二||20', '三|ff0000|20'],
    ['四|ff0000|20', '五||20'],
  ]);
  // Three characters of 20 fit into 65, but the comma may not begin a line, so 三 moves down with
  // it; ab moves as a whole.
  expect(draw('一二三，四ab', 65)).toEqual([['一二||20'], ['三，四||20'], ['ab||20']]);
  // The unfinished tag stays text and counts in the width. With lineHeight 0 the height would be
  // 20 * 1.25 = 25.
  const rich = Object.assign(stand().addComponent(RichText), { text: '一<c', fontSize: 20, lineHeight: 30 });
  expect([rich.node.width, rich.node.height]).toEqual([42, 30]);
});
