/*
 * Picks the banner for each seat when a round is won. With giver 2 and winner 0, seat 0 gets `hu`,
 * seat 2 `dianpao`, and seats 1 and 3 none.
 */
import {
  component,
  MahjongCommonResultView,
  type MahjongPlayerInfo,
  tableData,
  MahjongLocalEffectIds as Win,
} from '../index';

/** Says over each hand how it was won, or lost. */
@component('HaebResultView')
export class HaebResultView extends MahjongCommonResultView {
  override SKIN_NAME = {
    [Win.EF_MODE_ZiMo]: 'zimo',
    [Win.EF_FAN_PingHu]: 'hu',
    [Win.EF_MODE_DianPao]: 'dianpao',
  };

  override getDisplayWinTypeForResult({ seat }: MahjongPlayerInfo): number {
    const data = tableData();
    const giver = data.getPaoSeat();
    // A giver of -1 means that the winner drew the tile.
    if (data.getWinSeats().includes(seat)) return giver === -1 ? Win.EF_MODE_ZiMo : Win.EF_FAN_PingHu;
    return seat === giver ? Win.EF_MODE_DianPao : Win.EF_NULL;
  }
}
