/*
 * Builds the tip window for long texts: the message is a scroll area around one label that grows,
 * handed to the shared message prefab.
 */
import { label } from '../../engine/label';
import { node } from '../../engine/prefab';
import { ink } from '../ink';
import { scrollArea } from '../scrollArea';
import { messagePrefab } from './messagePrefab';
import { TipsScrollWindow } from './TipsScrollWindow';

/** Whole lines of 40. */
const size = { width: 560, height: 320 };
/**
 * Anchored by its top edge, so the label extends downwards as its text grows.
 */
const fromTop = { anchorY: 1, width: 540, color: ink.brown };

const message = scrollArea(
  'scrollView',
  { ...size, y: 10 },
  [],
  [
    node('tipsLabel', fromTop, [
      label({ fontSize: 28, lineHeight: 40, bold: true, align: 'left', overflow: 'grow' }),
    ]),
  ],
);

export default messagePrefab('tipScrollWindow', TipsScrollWindow, { height: 580, message });
