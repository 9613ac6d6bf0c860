import { holder, type NodeSpec, node } from '../../../../engine/prefab';
import { fillScreen, wholeScreen } from '../../../../ui/fullScreen';
import { textButton } from '../../../../ui/textButton';
import { flowButtonOf } from './flowButton';

const hidden = { active: false };

/** The friend room's view adds `FdPanel` to it. The buttons stand between the own name and banner. */
export const fdPanelNode: NodeSpec = node(
  'fdPanel',
  wholeScreen,
  [fillScreen()],
  [
    flowButtonOf('btnFbBill'),
    holder('layout', hidden, [
      textButton('btnRoundContinue', { x: 285, y: -190, width: 200, height: 84 }, 'yellow', '继续'),
    ]),
    textButton('btnRoundResult', { x: -285, y: -190, width: 200, height: 84 }, 'blue', '本局结果'),
  ],
);
