import { askRules } from '../../../flow/askRules';
import { MahjongClientReqDef } from '../../../flow/MahjongClientReqDef';
import { mahjongData } from '../../../state/currentTable';
import type { MahjongTileNode } from '../../tiles/MahjongTileNode';
import { mayDiscard } from './TouchWay';

/**
 * A look at what the hand would wait for without a tile. The table's record knows of it: while it lasts, the board
 * refuses discards by a single tap.
 */
export class TingCheck {
  constructor(private readonly tiles: readonly MahjongTileNode[]) {}

  get isOn(): boolean {
    return mahjongData()?.getCheckTingFlag() === true;
  }

  /** A discard after which the hand is ready shows the tiles that it waits for. */
  start(id: number): void {
    const data = mahjongData();
    if (!data?.getMyCallData().getHuTilesByTingId(id) || !mayDiscard()) return;
    if (!data.checkShowTing() && !data.isSelfTing()) return;
    data.setCheckTingFlag(true);
    data.getMyCallData().setMyCallTileId(id);
    if (data.getMyCallData().getMyHuTiles())
      askRules({ requestId: MahjongClientReqDef.MJE_REQ_CHECK_TING, tingTileId: id, noAction: true });
  }

  /** Unless this tile can be looked at too. */
  stop(id: number): void {
    const data = mahjongData();
    if (!data || !this.isOn || !mayDiscard() || data.getMyCallData().getHuTilesByTingId(id)) return;
    askRules({ requestId: MahjongClientReqDef.MJE_REQ_CANCEL, noAction: true });
    data.setCheckTingFlag(false);
  }

  cancel(): void {
    const data = mahjongData();
    if (!data || !this.isOn) return;
    data.setCheckTingFlag(false);
    for (const view of this.tiles) {
      view.setTouchEnable(true);
      view.unTileMask();
      if (view.getTileColor() === data.getSelfFixMissingColor()) view.setPig(true);
    }
  }
}
