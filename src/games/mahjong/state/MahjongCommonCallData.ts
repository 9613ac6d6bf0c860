/*
 * Decides which discard to suggest when several would make the hand ready. Storing the results
 * also notes the discards that win on nearly everything; the check then weighs the candidates by
 * the tiles still unseen, gives each a sign and recommends one.
 */
import { orderBy, sumBy } from 'es-toolkit';
import { MahjongUtil } from '../../../cards/MahjongUtil';
import { TING_SIGN } from '../../../core/defs/MahjongDef';
import { type CallTable, type HuTilesByDiscard, MyCallData } from './MyCallData';

/** So many different winning tiles are as good as all. */
const ALL = 27;
/** Numbers in the order in which a hand had better give them away. */
const leastUseful = [1, 9, 2, 8, 3, 7, 4, 6, 5];

/** Weighs the discards against each other, and marks them in the hand. */
export class MahjongCommonCallData extends MyCallData {
  /**
   * The base class goes first, as the filter reads canCallTiles. Null results leave the noted ids
   * alone.
   */
  override setCallTilesAndHuResult(results: HuTilesByDiscard | null | undefined): void {
    super.setCallTilesAndHuResult(results);
    if (results)
      this.quanHuTingIds_ = this.canCallTiles.filter((id) => this.getAmountHuKindByTingId(id) >= ALL);
  }

  override checkRecommendCallTile(table: CallTable): void {
    const player = table.getSelfPlayerInfo();
    if (!player || this.canCallTiles.length === 0) return;
    const [only, ...others] = this.canCallTiles as [number, ...number[]];
    if (others.length === 0) {
      // A lone candidate needs no weighing, and gets no sign if it belongs to the suit the player
      // gives up anyway.
      const isGivenUp = MahjongUtil.getRealColorAndValue(only).color === player.getFixMissingColor();
      const { TING_SIGN_TYPE_NONE, TING_SIGN_TYPE_NORMAL } = TING_SIGN;
      this.callSignTypes_[only] = isGivenUp ? TING_SIGN_TYPE_NONE : TING_SIGN_TYPE_NORMAL;
      this.recommend(only);
      return;
    }
    const held = player.getCurTilesIdCount(true);
    const remain = (id: number) => table.getRemainTileNum(id);
    // Two tiles left at 3 fan and one at 5 give fan 2 * 3 + 1 * 5 = 11, kinds 2 and count 3.
    const weighed = this.canCallTiles.map((id) => {
      const waits = this.canCallTilesAndHuResult_.get(id)!;
      const own = held.get(id) ?? 0;
      return {
        id,
        fan: sumBy(waits, ({ huId, fan }) => remain(huId) * fan),
        kinds: waits.filter(({ huId }) => remain(huId) > 0).length,
        count: sumBy(waits, ({ huId }) => remain(huId)),
        seen: 4 - remain(id) - own,
        own,
        place: leastUseful.indexOf(MahjongUtil.getRealColorAndValue(id).value + 1),
      };
    });
    // Each key just breaks ties of those before it; at the end a 1 goes before a 9, and a 5 last.
    const [best] = orderBy(
      weighed,
      ['fan', 'kinds', 'count', 'seen', 'own', 'place'],
      ['desc', 'desc', 'desc', 'desc', 'asc', 'asc'],
    );
    // All are marked first, so that the suggestion overwrites one of them.
    for (const id of this.canCallTiles) this.callSignTypes_[id] = TING_SIGN.TING_SIGN_TYPE_NORMAL;
    this.callSignTypes_[best!.id] = TING_SIGN.TING_SIGN_TYPE_SUGGEST;
    this.recommend(best!.id);
  }
}
