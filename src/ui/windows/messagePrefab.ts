import { label } from '../../engine/label';
import { comp, type NodeSpec, node, prefab } from '../../engine/prefab';
import type { ComponentMaker } from '../../engine/registry';
import { sprite } from '../../engine/sprite';
import { button } from '../../engine/widgets/Button';
import { layout } from '../../engine/widgets/Layout';
import { fillScreen, shade, wholeScreen } from '../fullScreen';
import { ink } from '../ink';
import { messageText } from '../messageText';
import { cross } from '../paperWindow';
import type { MessageWindow } from './MessageWindow';

interface Box {
  width?: number;
  height?: number;
  /** A picture, for messages without a title of their own. */
  title?: string;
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
  title = 'login_common_tishiTitle.png',
  message = messageText('tipsLabel', { y: 20, width: width - 100, height: 160 }),
  ok = 'tipwindow_btn_qr.png',
  cancel = 'tipwindow_btn_qx.png',
}: Box): NodeSpec[] {
  const titleY = height / 2 - 60;
  const face = (picture: string) => [sprite(picture, { type: 'sliced' }), button()];
  const buttonSize = { y: 80 - height / 2, width: 230, height: 76 };
  return [
    shade(),
    node('panel', { width, height }, [sprite('ui_panel.png', { type: 'sliced' })]),
    node(
      'heading',
      { y: titleY },
      [layout({ spacingX: 8, fitsContent: true })],
      [
        dash('before', -1),
        node('title', { color: ink.title }, [label({ fontSize: 36, bold: true })]),
        dash('after', 1),
      ],
    ),
    node('tishiTitle', { y: titleY }, [sprite(title)]),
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
    cross('closeBtn', width / 2 - 20, height / 2 - 20),
  ];
}

/** As on both sides of a title that is a picture. */
const dash = (name: string, scaleX: number) => node(name, { scaleX }, [sprite('ui_title_dash.png')]);
