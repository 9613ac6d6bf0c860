// @others

import { component } from '../../../../engine/registry';
import { mahjongData } from '../../state/currentTable';
import { TingInfoLayer } from './TingInfoLayer';

/** Where others play on after a win, who hasn't won yet still waits for his tiles. */
@component('MahjongCommonTingInfoLayer')
export class MahjongCommonTingInfoLayer extends TingInfoLayer {
  override onHuAck(): void {
    if (mahjongData()?.isSelfWin()) super.onHuAck();
  }
}
