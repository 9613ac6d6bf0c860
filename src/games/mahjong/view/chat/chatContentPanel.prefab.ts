/*
 * Lays out the chat panel: a full-screen mask behind a sheet with two tabs, eight phrase lines and
 * four moods. The phrase lines have no text until the component fills them. Node names and the
 * order of the moods are a contract with that component, which looks them up by path and position.
 */
import { range } from 'es-toolkit';
import { label } from '../../../../engine/label';
import { comp, holder, node, prefab } from '../../../../engine/prefab';
import { sprite } from '../../../../engine/sprite';
import { button } from '../../../../engine/widgets/Button';
import { insideNotch } from '../../../../ui/adapt/AdaptArea';
import { fillScreen, wholeScreen } from '../../../../ui/fullScreen';
import { ink } from '../../../../ui/ink';
import { tabFace } from '../../../../ui/tabs';
import { ChatConentPanel } from './ChatConentPanel';

/** Between the button that opens it and the clock, clear of the own hand. */
const PANEL = { width: 376, height: 536 };
/**
 * The height of the tabs' centres, from which the phrase lines are measured downwards.
 */
const TOP = 222;

const words = range(1, 9).map((i) =>
  node(
    `word${i}`,
    { y: TOP - 18 - 54 * i, width: 348, height: 52 },
    [sprite('ui_row.png', { type: 'sliced' }), button()],
    [node('text', { x: -160, anchorX: 0, color: ink.brown }, [label({ fontSize: 25, bold: true })])],
  ),
);

/**
 * Two columns, filled row by row: index 1 lands at x 92, y 68 and index 2 at x -92, y -140.
 */
const moods = [
  ['happy', '高兴'],
  ['wronged', '委屈'],
  ['angry', '生气'],
  ['incense', '烧香'],
].map(([face, text], i) =>
  node(
    `emoji${i + 1}`,
    { x: i % 2 ? 92 : -92, y: i < 2 ? 68 : -140, width: 176, height: 200 },
    [sprite('ui_row.png', { type: 'sliced' }), button()],
    [
      node('face', { y: 22 }, [sprite(`mahjong_mood_${face}.png`)]),
      node('text', { y: -70, color: ink.brown }, [label({ text, fontSize: 26, bold: true })]),
    ],
  ),
);

const TAB = { width: 170, height: 64 };
/**
 * Both faces are built, and the component shows one of them by the names "on" and "off".
 */
const tab = (name: string, x: number, text: string) =>
  node(
    name,
    { x, y: TOP, ...TAB },
    [button({ transition: 'none' })],
    [tabFace('off', TAB, text, false), tabFace('on', TAB, text, true)],
  );

export default prefab(
  'chatContentPanel',
  wholeScreen,
  [comp(ChatConentPanel), fillScreen()],
  [
    node('mask', wholeScreen, [button({ transition: 'none' }), fillScreen()]),
    node(
      'panel',
      PANEL,
      [sprite('mahjong_sheet.png', { type: 'sliced' }), ...insideNotch({ left: 206, top: 64 })],
      [
        tab('wordBtn', -90, '短语'),
        tab('emojiBtn', 90, '心情'),
        holder('wordNode', {}, words),
        holder('emojiNode', { active: false }, moods),
      ],
    ),
  ],
);
