/*
 * The panel of prizes; the browser test expects exactly this text.
 */
import { panel } from './panels';

export default panel('prizes', 'head_20.png', '冠军得 8000 金币');
