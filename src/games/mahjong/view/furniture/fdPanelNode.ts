import { type NodeSpec, node } from '../../../../engine/prefab';
import { textButton } from '../../../../ui/textButton';

const hidden = { active: false };

/** The friend room's view adds `FdPanel` to it. The buttons stand beside the own banner. */
export const fdPanelNode: NodeSpec = node(
  'fdPanel',
  {},
  [],
  [
    textButton('btnFbBill', { x: 520, y: 226, width: 120, height: 72 }, 'blue', '流水'),
    node(
      'layout',
      hidden,
      [],
      [textButton('btnRoundContinue', { x: 300, y: -190, width: 240, height: 84 }, 'yellow', '继续')],
    ),
    textButton('btnRoundResult', { x: -300, y: -190, width: 240, height: 84 }, 'blue', '本局结果'),
  ],
);
