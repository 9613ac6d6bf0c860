/*
 * Lays out the shop page with three packs: a row of cards, and a buy button under each.
 * SpecialGiftpackView finds both by name. The texts and prices here are what shows until its draw
 * puts the server's offers in their place.
 */
import { label } from '../../../engine/label';
import { comp, holder, type NodeSpec, node, prefab } from '../../../engine/prefab';
import { sprite } from '../../../engine/sprite';
import { button } from '../../../engine/widgets/Button';
import { textButton } from '../../../ui/textButton';
import { packCard } from '../packCard';
import { seal } from '../seal';
import { SpecialGiftpackView } from './SpecialGiftpackView';

const size = { width: 1000, height: 600 };
const height = 396;

/**
 * The price also names the button, as in btnbuy30, and the view looks for that exact name.
 * Changing a price here means changing the view's packs too.
 */
const packs = [
  { name: '每日礼包', gold: '10000金币', price: 6, before: 10 },
  { name: '每周礼包', gold: '40000金币', price: 30, before: 40 },
  { name: '每月礼包', gold: '120000金币', price: 98, before: 128 },
];

/**
 * Gives -354, -70 and 214, shared by cards and buttons so that each button stays under its card.
 */
const placeOf = (i: number) => -354 + i * 284;

/**
 * The old price and the line through it share one height, 42 - 198 = -156. The btnBuy node is as
 * high as the card.
 */
const card = ({ name, gold, before }: (typeof packs)[number], i: number): NodeSpec =>
  packCard(
    `item${i + 1}`,
    { x: placeOf(i), y: 46, height },
    { picture: `pack_high_${i + 1}.png`, name, gold, foot: 38 },
    [
      node('before', { y: 42 - height / 2, color: 0x6b3a20 }, [
        label({ text: `原价${before}元`, fontSize: 24, bold: true }),
      ]),
      node('delete_line', { y: 42 - height / 2, width: 120, height: 3, color: 0xd23c2a }, [
        sprite('act_line.png', { type: 'sliced' }),
      ]),
      node('btnBuy', { width: 264, height }, [button()]),
      seal('sold', { y: 4, scale: 1.2, active: false }),
    ],
  );

export default prefab(
  'activity_special_giftpack',
  size,
  [comp(SpecialGiftpackView)],
  [
    holder('content', size, [
      holder('advance', { x: 80 }, [
        holder('layout', {}, packs.map(card)),
        ...packs.map(({ price }, i) =>
          textButton(
            `btnbuy${price}`,
            { x: placeOf(i), y: -208, width: 244, height: 84 },
            'yellow',
            `${price}元购买`,
          ),
        ),
      ]),
    ]),
  ],
);
