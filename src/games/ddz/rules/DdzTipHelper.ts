// @others

import { buildTips } from './followHints';
import { guessType, mainPointOf } from './patterns';

/** What a play is and what beats it. */
export const DdzTipHelper = { guessType, mainPointOf, buildTips };
