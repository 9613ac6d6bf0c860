/*
 * Lays out a full-screen paper window with a heading, a line for the product and three buttons,
 * one for each way a payment can end. The product line starts without a text.
 */
import { label } from '../../engine/label';
import { comp, node, prefab } from '../../engine/prefab';
import { fillScreen, wholeScreen } from '../../ui/fullScreen';
import { ink } from '../../ui/ink';
import { paperWindow } from '../../ui/paperWindow';
import { textButton } from '../../ui/textButton';
import { DevCashier } from './DevCashier';

/**
 * Spread into each button: with x at -230, 0 and 230, a width of 200 leaves 30 free between
 * neighbours.
 */
const size = { y: -110, width: 200, height: 84 };

export default prefab(
  'devCashier',
  wholeScreen,
  [comp(DevCashier), fillScreen()],
  paperWindow({ width: 760, height: 440, names: { close: null } }, [
    node('heading', { y: 140, color: ink.brown }, [label({ text: '开发收银台', fontSize: 38, bold: true })]),
    node('product', { y: 34, color: ink.rust }, [label({ fontSize: 32, lineHeight: 48, bold: true })]),
    textButton('btnPaid', { x: -230, ...size }, 'green', '支付成功'),
    textButton('btnCancelled', { x: 0, ...size }, 'blue', '取消支付'),
    textButton('btnExpired', { x: 230, ...size }, 'red', '订单过期'),
  ]),
);
