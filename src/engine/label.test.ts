import { describe, expect, test } from 'vitest';
import { BitmapFont } from './font';
import { Label } from './label';
import { SpriteFrame } from './spriteFrame';
import { stand } from './testStage';
import { Texture } from './texture';

const size = ({ node }: Label) => [node.width, node.height].map((n) => Math.round(n * 10) / 10);

function makeLabel(fields: Partial<Label>, width = 0, height = 0): Label {
  return Object.assign(stand({ width, height }).addComponent(Label), {
    fontSize: 20,
    lineHeight: 30,
    ...fields,
  });
}

describe('a label', () => {
  test('gives its node the size of the present text, whatever was set', () => {
    const label = makeLabel({ text: '中国' });
    expect(size(label)).toEqual([40, 30]);
    label.text = '中国\nabcd';
    label.node.width = 7;
    expect(size(label)).toEqual([44, 60]);
    label.outline = { color: 0, width: 2 };
    expect(size(label)).toEqual([48, 64]);
  });

  test.each([
    ['grow', '一二三四五六七', ['一二三', '四五六', '七'], 20, [60, 90]],
    ['clamp', '一二三四五六七', ['一二三'], 20, [60, 40]],
    ['shrink', '一二三四五六', ['一二三四', '五六'], 13, [60, 40]],
    ['shrink', '一二', ['一二'], 20, [60, 40]],
  ] as const)('%s: %s', (overflow, text, lines, fontSize, expected) => {
    const label = makeLabel({ text, overflow }, 60, 40);
    expect(label.layout).toMatchObject({ lines, fontSize });
    expect(size(label)).toEqual(expected);
  });

  test('without wrapping a text is cut, or gets smaller, in one line', () => {
    const label = makeLabel({ text: '一二三四五六', overflow: 'clamp', wrap: false }, 50, 40);
    expect(label.layout.lines).toEqual(['一二']);
    label.overflow = 'shrink';
    expect(label.layout).toMatchObject({ lines: ['一二三四五六'], fontSize: 8 });
    label.node.width = 90;
    expect(label.layout.fontSize).toBe(15);
  });

  test('a bitmap font measures by its glyphs; one that is missing leaves the former', () => {
    const frame = new SpriteFrame(new Texture({ width: 20, height: 20, source: null }));
    const glyph = { sheet: 0, x: 0, y: 0, width: 20, height: 20, advance: 12 };
    const font = new BitmapFont(
      { size: 40, lineHeight: 40, glyphs: { 1: glyph, y: glyph } },
      { 1: frame, y: frame },
    );
    const label = makeLabel({ text: 'y1?', font });
    expect(size(label)).toEqual([12, 30]);
    label.font = null;
    expect(label.font).toBe(font);
  });
});
