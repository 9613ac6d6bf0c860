/*
 * The panel of rules, which the board shows first.
 */
import { panel } from './panels';

export default panel('rules', 'head_12.png', '三人一桌，先出完牌者胜');
