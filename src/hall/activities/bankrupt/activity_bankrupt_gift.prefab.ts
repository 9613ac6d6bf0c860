/*
 * Lays out the window that `BankruptGiftView` runs: a plaque with the countdown, three pack cards,
 * and a buy button under each. The view finds its nodes by name under `bg`, the name given to the
 * window's content, so the names here and the paths there must change together. Prices, contents
 * and the time are only placeholders until the view draws a panel.
 */
import { label } from '../../../engine/label';
import { comp, node, prefab } from '../../../engine/prefab';
import { sprite } from '../../../engine/sprite';
import { fillScreen, wholeScreen } from '../../../ui/fullScreen';
import { ink } from '../../../ui/ink';
import { cross, paperWindow } from '../../../ui/paperWindow';
import { textButton } from '../../../ui/textButton';
import { packCard } from '../packCard';
import { BankruptGiftView } from './BankruptGiftView';

/** They are called after what was sold there first. */
const buttons = ['btnbuy6', 'btnbuy30', 'btnbuy128'];

/**
 * Three columns 276 apart around the middle: -276, 0 and 276. Cards and buttons share it, which
 * keeps each button under its own card.
 */
const placeOf = (i: number) => -276 + i * 276;

export default prefab(
  'activity_bankrupt_gift',
  wholeScreen,
  [comp(BankruptGiftView), fillScreen()],
  [
    ...paperWindow(
      {
        width: 880,
        height: 560,
        y: -24,
        title: 'bankrupt_title.png',
        hasRibbon: true,
        names: { shade: 'bgclose', content: 'bg', close: null },
      },
      [
        node('plate', { y: 200, width: 290, height: 44 }, [sprite('ui_plaque.png', { type: 'sliced' })]),
        node('limited', { x: -78, y: 200, color: ink.lamp }, [
          label({ text: '限时', fontSize: 24, bold: true }),
        ]),
        node('lbl_last_time', { x: 36, y: 200, width: 180, height: 40, color: ink.cream }, [
          label({ text: '00:00:00', fontSize: 28, bold: true, wrap: false, overflow: 'shrink' }),
        ]),
        ...buttons.map((_, i) =>
          packCard(
            `pack${i + 1}`,
            { x: placeOf(i), y: 21, height: 302 },
            { picture: `pack_low_${i + 1}.png`, name: '礼包', gold: '' },
          ),
        ),
        ...buttons.map((name, i) =>
          textButton(name, { x: placeOf(i), y: -184, width: 244, height: 84 }, 'yellow', '购买'),
        ),
      ],
    ),
    cross('close', 424, 240),
  ],
);
