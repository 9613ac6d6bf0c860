import { MaskType } from '../../../cards/layout/MahjongLayoutDef';
import { component } from '../../../engine/registry';
import { tableData } from '../state/currentTable';
import { OwnHandView } from '../view/hands/OwnHandView';

@component('UsualOwnHandView')
export class UsualOwnHandView extends OwnHandView {
  /** It shows other tiles than the record has. */
  get isStale(): boolean {
    return this.tiles.length !== this.hand?.getSize();
  }

  /** Over the discards that would leave the hand ready, the best one with a mark of its own. */
  override showTingSign(isShown: boolean): void {
    const calls = tableData().getMyCallData();
    const best = calls.getCanCallTiles().length > 1 ? calls.getRecommendCallTildId() : -1;
    for (const view of this.tiles) {
      const id = view.getTileId()!;
      view.showTingSign(isShown && calls.isCanCallTile(id), id === best);
    }
  }

  /** The player wants to call ting: only the discards that leave him ready can be touched. */
  offerCalls(): void {
    const calls = tableData().getMyCallData();
    this.downHandTiles();
    for (const view of this.tiles) {
      const isCall = calls.isCanCallTile(view.getTileId()!);
      view.setTouchEnable(isCall);
      if (!isCall) view.setTileMask(MaskType.MASK_TYPE_ENABLE);
    }
  }

  /** Also when the time has run out while he chose. */
  override onCleanOperation(): void {
    super.onCleanOperation();
    this.endOffer();
  }

  endOffer(): void {
    for (const view of this.tiles) {
      view.setTouchEnable(true);
      view.unTileMask();
    }
  }
}
