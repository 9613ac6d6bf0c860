import { label } from '../../engine/label';
import { type NodeSpec, node } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { button } from '../../engine/widgets/Button';
import { inputBlocker } from '../../engine/widgets/InputBlocker';
import { align } from '../../engine/widgets/Widget';

export const paperText = 0x5e3a22;
const paperTitle = 0xc9410c;

export const wholeScreen = { width: 1280, height: 720 };
export const fillScreen = () => align({ left: 0, right: 0, top: 0, bottom: 0 });

interface Box {
  width: number;
  height?: number;
  /** What stands between the title and the buttons. */
  message: NodeSpec;
  /** Captions of the buttons. */
  ok?: string;
  cancel?: string;
}

/** The parts that all message windows have, in drawing order. */
export function messageBox({
  width,
  height = 380,
  message,
  ok = 'tipwindow_btn_qr.png',
  cancel = 'tipwindow_btn_qx.png',
}: Box): NodeSpec[] {
  const titleY = height / 2 - 60;
  const face = [sprite('ui_btn_yellow.png', { type: 'sliced' }), button()];
  const buttonSize = { y: 65 - height / 2, width: 230, height: 76 };
  return [
    node('mask', wholeScreen, [sprite('ui_mask.png', { type: 'sliced' }), inputBlocker(), fillScreen()]),
    node('panel', { width, height }, [sprite('ui_panel.png', { type: 'sliced' })]),
    node('title', { y: titleY, color: paperTitle, width: width - 180, height: 48 }, [
      label({ fontSize: 34, bold: true, overflow: 'shrink', wrap: false }),
    ]),
    node('tishiTitle', { y: titleY }, [sprite('login_common_tishiTitle.png')]),
    message,
    node('cancelBtn', { ...buttonSize, x: -155 }, face, [
      node('des', { y: 3 }, [sprite(cancel)]),
      // From its left end, beside the caption that makes room for it.
      node('label_time', { x: 17, y: 3, anchorX: 0, color: 0x5e2a08, active: false }, [
        label({ fontSize: 26, bold: true }),
      ]),
    ]),
    node('okBtn', { ...buttonSize, x: 155 }, face, [node('des', { y: 3 }, [sprite(ok)])]),
    node('closeBtn', { x: width / 2 - 20, y: height / 2 - 20 }, [sprite('ui_close.png'), button()]),
  ];
}

/** A message of a few lines; a longer one gets smaller letters. */
export const shortMessage = (width: number) =>
  node('tipsLabel', { y: 15, width, height: 170, color: paperText }, [
    label({ fontSize: 28, overflow: 'shrink' }),
  ]);
