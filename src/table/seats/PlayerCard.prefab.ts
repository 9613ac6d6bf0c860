/*
 * Lays out the card that `PlayerCard` fills in: head, name and honour above, a row of gifts below.
 * The component finds its nodes by path, so names and nesting here have to match its bindings. It
 * also sets the height and moves `content` whenever the card is shown.
 */
import { label } from '../../engine/label';
import { comp, holder, node, prefab } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { button } from '../../engine/widgets/Button';
import { inputBlocker } from '../../engine/widgets/InputBlocker';
import { mask } from '../../engine/widgets/Mask';
import { ink } from '../../ui/ink';
import { type Gift, gifts, PlayerCard } from './PlayerCard';

/**
 * For nodes that stay off until `showPause` turns them on.
 */
const hidden = { active: false };
/**
 * Hidden as a whole on the own card, which is shorter.
 */
const row = { y: -66, width: 396, height: 116 };
/**
 * Cuts the head picture to a circle; the ring is a sibling, so it stays uncut.
 */
const round = mask({ shape: 'ellipse' });

/**
 * The node's name is the key by which `PlayerCard` looks up the gift and its price. Four gifts
 * stand at x = -144, -48, 48 and 144, with 4 units between them.
 */
const giftButton = ([name, { icon }]: [string, Gift], i: number) =>
  node(
    name,
    { x: -144 + 96 * i, width: 92, height: 108 },
    [button()],
    [
      node('icon', { y: 14, scale: 0.7 }, [sprite(icon)]),
      holder('cost', { y: -40, width: 84, height: 26 }, [
        node('coin', { x: -26, width: 26, height: 26 }, [sprite('1000.png')]),
        node('num', { x: 10, color: ink.brown }, [label({ fontSize: 21, bold: true })]),
      ]),
    ],
  );

/**
 * `mask` comes after the gifts so that it covers them and takes their touches; the notice and the
 * countdown come later still, to be readable on top of it.
 */
export default prefab(
  'PlayerCard',
  { width: 435, height: 292 },
  [comp(PlayerCard), sprite('changgui_zhuanyong.png', { type: 'sliced' }), inputBlocker()],
  [
    holder('content', {}, [
      node(
        'avatar',
        { x: -134, width: 96, height: 96 },
        [round],
        [node('img', { width: 96, height: 96 }, [sprite('head_1.png')])],
      ),
      node('ring', { x: -134 }, [sprite('txk_m_01.png', { sizeMode: 'raw' })]),
      node('nick', { x: -64, y: 26, anchorX: 0, color: ink.brown }, [label({ fontSize: 28, bold: true })]),
      node('hornorLevel', { x: -36, y: -24, width: 56, height: 56 }, [sprite()]),
      node('honorName', { x: 66, y: -26, width: 140, height: 34 }, [sprite()]),
    ]),
    holder('bottom', row, [
      holder('emojiother', {}, Object.entries(gifts).map(giftButton)),
      node('mask', { width: 396, height: 116, opacity: 225 }, [
        sprite('ui_sheet.png', { type: 'sliced' }),
        inputBlocker(),
      ]),
      node('wait', { ...hidden, color: ink.brown }, [label({ text: '敬请期待', fontSize: 28, bold: true })]),
      node('countdown', { ...hidden, color: ink.rust }, [label({ fontSize: 44, bold: true })]),
    ]),
  ],
);
