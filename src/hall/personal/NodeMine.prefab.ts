/*
 * Lays out the profile page: head, name and id on top, two balances in the middle, three facts
 * about the player's standing below. The labels for the player's values are left without text,
 * because NodeMine writes them by path, such as coins/TextCoin. Node names are therefore shared
 * with that class.
 */
import { label } from '../../engine/label';
import { comp, type NodeSpec, node, prefab } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { button } from '../../engine/widgets/Button';
import { ink } from '../../ui/ink';
import { textButton } from '../../ui/textButton';
import { headNode } from './headNode';
import { NodeMine } from './NodeMine';

const row = () => sprite('ui_row.png', { type: 'sliced' });

/**
 * A row becomes a button only if it has extra parts, so coins can't be tapped while textbg2 can.
 * Positions count from the left edge: at width 404 the icon's centre is at 52 - 202 = -150 and the
 * text starts at -106.
 */
const balance = (
  name: string,
  text: string,
  icon: string,
  x: number,
  width: number,
  parts: NodeSpec[] = [],
) =>
  node(
    name,
    { x, y: -34, width, height: 104 },
    [row(), ...(parts.length ? [button()] : [])],
    [
      node('icon', { x: 52 - width / 2, width: 64, height: 64 }, [sprite(icon)]),
      node(text, { x: 96 - width / 2, width: 190, height: 48, anchorX: 0, color: ink.brown }, [
        label({ fontSize: 32, bold: true, align: 'left', wrap: false, overflow: 'shrink' }),
      ]),
      ...parts,
    ],
  );

/**
 * With isLink false both the button and the arrow are left out, so points looks and acts like
 * plain information.
 */
const fact = (name: string, text: string, caption: string, x: number, width: number, isLink = true) =>
  node(
    name,
    { x, y: -176, width, height: 124 },
    [row(), ...(isLink ? [button()] : [])],
    [
      node('caption', { y: 32, color: ink.brown }, [label({ text: caption, fontSize: 22 })]),
      node(text, { y: -14, width: width - 64, height: 48, color: ink.rust }, [
        label({ fontSize: 30, bold: true, wrap: false, overflow: 'shrink' }),
      ]),
      ...(isLink ? [node('arrow', { x: width / 2 - 24 }, [sprite('ui_arrow.png')])] : []),
    ],
  );

/**
 * Only a face, with no button of its own: the tap belongs to the whole row it is put in.
 */
const exchange = node(
  'face',
  { x: 128, width: 150, height: 76 },
  [sprite('ui_btn_yellow.png', { type: 'sliced' })],
  [node('text', { y: 3, color: ink.onYellow }, [label({ text: '兑换', fontSize: 30, bold: true })])],
);

export default prefab(
  'NodeMine',
  {},
  [comp(NodeMine)],
  [
    headNode('HeadNode', -228, 140, 1.9),
    node('TextName', { x: -86, y: 194, width: 600, height: 56, anchorX: 0, color: ink.brown }, [
      label({ fontSize: 38, bold: true, align: 'left', wrap: false, overflow: 'shrink' }),
    ]),
    node('TextUID', { x: -86, y: 116, width: 318, height: 36, anchorX: 0, color: ink.brown }, [
      label({ fontSize: 26, bold: true, align: 'left', wrap: false, overflow: 'shrink' }),
    ]),
    textButton('BtnUIDCopy', { x: 299, y: 116, width: 118, height: 74 }, 'blue', '复制'),
    textButton('wechatsync', { x: 456, y: 116, width: 180, height: 74 }, 'green', '同步微信'),
    balance('coins', 'TextCoin', '1000.png', -122, 404),
    balance('textbg2', 'TextSycee', '1002.png', 324, 444, [exchange]),
    fact('vippanel', 'TextVip', 'VIP等级', -188, 272),
    fact('honour', 'TextLevel', '账号等级', 112, 296),
    fact('points', 'TextExp', '总经验值', 410, 272, false),
  ],
);
