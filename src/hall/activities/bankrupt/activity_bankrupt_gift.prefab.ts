import { label } from '../../../engine/label';
import { comp, node, prefab } from '../../../engine/prefab';
import { sprite } from '../../../engine/sprite';
import { fillScreen, wholeScreen } from '../../../ui/fullScreen';
import { ink } from '../../../ui/ink';
import { cross, paperWindow } from '../../../ui/paperWindow';
import { textButton } from '../../../ui/textButton';
import { packCard } from '../packCard';
import { BankruptGiftView } from './BankruptGiftView';

const packs = [
  { price: 6, gold: '10000金币' },
  { price: 30, gold: '50000金币' },
  { price: 128, gold: '220000金币' },
];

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
        ...packs.map(({ price, gold }, i) =>
          packCard(
            `pack${i + 1}`,
            { x: placeOf(i), y: 21, height: 302 },
            { picture: `pack_low_${i + 1}.png`, name: `${price}元礼包`, gold },
          ),
        ),
        ...packs.map(({ price }, i) =>
          textButton(
            `btnbuy${price}`,
            { x: placeOf(i), y: -184, width: 244, height: 84 },
            'yellow',
            `${price}元购买`,
          ),
        ),
      ],
    ),
    cross('close', 424, 240),
  ],
);
