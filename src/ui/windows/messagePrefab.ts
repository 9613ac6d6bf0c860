import { label } from '../../engine/label';
import { comp, type NodeSpec, node, prefab } from '../../engine/prefab';
import type { ComponentMaker } from '../../engine/registry';
import { sprite } from '../../engine/sprite';
import { button } from '../../engine/widgets/Button';
import { fillScreen, shade, wholeScreen } from '../fullScreen';
import { ink } from '../ink';
import type { MessageWindow } from './MessageWindow';

interface Box {
  width?: number;
  height?: number;
  /** What stands between the title and the buttons. */
  message?: NodeSpec;
  /** Captions of the buttons. */
  ok?: string;
  cancel?: string;
  /** Pictures that the window may set later. */
  pictures?: string[];
}

export const messagePrefab = (name: string, type: ComponentMaker<MessageWindow>, box: Box = {}) =>
  prefab(name, wholeScreen, [comp(type), fillScreen()], messageBox(box), box.pictures);

/** The parts that all message windows have, in drawing order. */
function messageBox({
  width = 640,
  height = 400,
  message = shortMessage(width - 100),
  ok = 'tipwindow_btn_qr.png',
  cancel = 'tipwindow_btn_qx.png',
}: Box): NodeSpec[] {
  const titleY = height / 2 - 60;
  const face = (picture: string) => [sprite(picture, { type: 'sliced' }), button()];
  const buttonSize = { y: 80 - height / 2, width: 230, height: 76 };
  return [
    shade(),
    node('panel', { width, height }, [sprite('ui_panel.png', { type: 'sliced' })]),
    node('title', { y: titleY, color: ink.rust, width: width - 180, height: 48 }, [
      label({ fontSize: 34, bold: true, overflow: 'shrink', wrap: false }),
    ]),
    node('tishiTitle', { y: titleY }, [sprite('login_common_tishiTitle.png')]),
    message,
    node('cancelBtn', { ...buttonSize, x: -155 }, face('ui_btn_blue.png'), [
      node('des', { y: 3 }, [sprite(cancel)]),
      // From its left end, beside the caption that makes room for it.
      node('label_time', { x: 17, y: 3, anchorX: 0, color: ink.onBlue, active: false }, [
        label({ fontSize: 26, bold: true }),
      ]),
    ]),
    node('okBtn', { ...buttonSize, x: 155 }, face('ui_btn_yellow.png'), [
      node('des', { y: 3 }, [sprite(ok)]),
    ]),
    node('closeBtn', { x: width / 2 - 20, y: height / 2 - 20 }, [sprite('ui_close.png'), button()]),
  ];
}

/** A message of a few lines; a longer one gets smaller letters. */
const shortMessage = (width: number) =>
  node('tipsLabel', { y: 20, width, height: 160, color: ink.brown }, [
    label({ fontSize: 28, overflow: 'shrink' }),
  ]);
