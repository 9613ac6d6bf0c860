/*
 * Lays out the window that asks where a prize should go, as three panels in one place. Goods sent
 * as a code ask for a phone number twice, real goods for address, name and phone, and the last
 * panel shows the entries again before they are sent. Only the first panel starts active, so
 * switching is left to RecvAddrConfirmView. The panels share node names such as `edit_phone` and
 * `btn_confirm`, so a lookup has to go through the panel.
 */
import { label } from '../../engine/label';
import { comp, holder, type NodeSpec, node, prefab } from '../../engine/prefab';
import { richText } from '../../engine/richText';
import { sprite } from '../../engine/sprite';
import { editBox } from '../../engine/widgets/EditBox';
import { fillScreen, wholeScreen } from '../../ui/fullScreen';
import { ink } from '../../ui/ink';
import { paperWindow } from '../../ui/paperWindow';
import { textButton } from '../../ui/textButton';
import { RecvAddrConfirmView } from './RecvAddrConfirmView';

/**
 * The prefix also covers `edit_phone_confirm`, so both entries of the number get the telephone
 * keys.
 */
const box = (name: string, x: number, y: number, placeholder: string) =>
  node(name, { x, y, width: 560, height: 72 }, [
    sprite('ui_input.png', { type: 'sliced' }),
    editBox({
      placeholder,
      keys: name.startsWith('edit_phone') ? 'tel' : 'text',
      fontSize: 26,
      textColor: ink.brown,
      placeholderColor: 0x8a6242,
    }),
  ]);

const text = (name: string, x: number, y: number, content: string, anchorX = 0.5, fontSize = 28) =>
  node(name, { x, y, anchorX, color: ink.brown }, [label({ text: content, fontSize, bold: true })]);

/**
 * The caption is anchored at its right end, -212, and the box begins at 88 - 280 = -192: captions
 * of any length end 20 before it.
 */
const asked = (name: string, y: number, caption: string, hint: string): NodeSpec[] => [
  text(`caption_${name}`, -212, y, caption, 1),
  box(name, 88, y, hint),
];

const shown = (name: string, y: number, caption: string) => [
  text(`caption_${name}`, -170, y, caption, 1),
  node(name, { x: -156, y, width: 500, height: 84, anchorX: 0, color: ink.rust }, [
    label({ fontSize: 28, align: 'left', overflow: 'shrink' }),
  ]),
];

/**
 * One description serves both entry panels; a change here shows in each.
 */
const confirm = textButton('btn_confirm', { x: 0, y: -206, width: 280, height: 84 }, 'yellow', '确定');

export default prefab(
  'recvAddConfirmView',
  wholeScreen,
  [comp(RecvAddrConfirmView), fillScreen()],
  paperWindow({ width: 840, height: 600, title: 'recv_addr_title_txhm.png' }, [
    holder('virtualGoods', {}, [
      node('awardText', { y: 152, color: ink.brown }, [richText({ fontSize: 32, bold: true })]),
      box('edit_phone', 0, 78, '请输入手机号'),
      box('edit_phone_confirm', 0, -10, '请再次输入手机号'),
      text('note', 0, -92, '奖励为卡密形式，卡密将发送至您填写的手机号。', 0.5, 24),
      confirm,
    ]),
    holder('realGoods', { active: false }, [
      ...asked('edit_addr', 150, '收货地址', '请输入您的收货地址'),
      ...asked('edit_person', 68, '收货人', '请输入收货人姓名'),
      ...asked('edit_phone', -14, '联系电话', '请输入您的手机号'),
      ...asked('edit_phone_confirm', -96, '二次确认', '请再次输入您的手机号'),
      confirm,
    ]),
    holder('infoConfirm', { active: false }, [
      ...shown('lbl_addr', 126, '收货地址：'),
      ...shown('lbl_person', 16, '收货人：'),
      ...shown('lbl_phone', -70, '联系电话：'),
      textButton('btn_back', { x: -150, y: -206, width: 240, height: 84 }, 'blue', '返回'),
      textButton('btn_confirm', { x: 150, y: -206, width: 240, height: 84 }, 'yellow', '确定'),
    ]),
  ]),
  ['recv_addr_title_txshdz.png', 'recv_addr_title_xxqr.png'],
);
