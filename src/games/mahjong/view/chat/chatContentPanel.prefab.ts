import { range } from 'es-toolkit';
import { label } from '../../../../engine/label';
import { comp, node, prefab } from '../../../../engine/prefab';
import { sprite } from '../../../../engine/sprite';
import { button } from '../../../../engine/widgets/Button';
import { fillScreen, wholeScreen } from '../../../../ui/fullScreen';
import { ink } from '../../../../ui/ink';
import { textButton } from '../../../../ui/textButton';
import { ChatConentPanel } from './ChatConentPanel';

/** Beside the left players, clear of the own hand. */
const X = -330;
const TOP = 250;
const LINE = { width: 400, height: 52 };

const words = range(1, 9).map((i) =>
  node(
    `word${i}`,
    { ...LINE, x: X, y: TOP - 18 - 54 * i },
    [sprite('ui_row.png', { type: 'sliced' }), button()],
    [node('text', { x: -184, anchorX: 0, color: ink.brown }, [label({ fontSize: 25, bold: true })])],
  ),
);

const moods = ['高兴', '委屈', '生气', '烧香'].map((text, i) => {
  const place = { x: X, y: TOP - 98 - 108 * i, width: 394, height: 92 };
  return textButton(`emoji${i + 1}`, place, 'yellow', text);
});

const tab = (name: string, x: number, text: string) =>
  textButton(name, { x: X + x, y: TOP, width: 190, height: 64 }, 'blue', text);

export default prefab(
  'chatContentPanel',
  wholeScreen,
  [comp(ChatConentPanel), fillScreen()],
  [
    node('mask', wholeScreen, [button({ transition: 'none' }), fillScreen()]),
    node('bg', { x: X, y: 28, width: 440, height: 536 }, [sprite('mahjong_sheet.png', { type: 'sliced' })]),
    tab('wordBtn', -102, '短语'),
    tab('emojiBtn', 102, '心情'),
    node('wordNode', {}, [], words),
    node('emojiNode', { active: false }, [], moods),
  ],
);
