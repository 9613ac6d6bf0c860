import { msgCenter } from '../../../../core/bus/MsgCenter';
import { HoldMsg } from '../../../../core/defs/MahjongDef';
import { MahjongEventDef } from '../../../../core/defs/MahjongEventDef';
import { timer } from '../../../../core/Timer';
import { release } from '../../flow/QueueHolds';
import { mahjongData } from '../../state/currentTable';

const SHOW_TOTAL_SCORE_LONG_PRESS_SECONDS = 0.35;

/**
 * A press on the table beside the tiles: it shows the tile counter, and at the end of a hand everybody's scores. There
 * a tap goes on to the result.
 */
export class TablePress {
  private _isTotalScoreShownByLongPress = false;
  /** It began when the hand was over, and hasn't lasted yet. */
  private isTap = false;

  begin(): void {
    this.isTap = mahjongData()?.isResultStage() ?? false;
    if (this.isTap) timer.once(SHOW_TOTAL_SCORE_LONG_PRESS_SECONDS * 1000, this, this.showScores);
    else msgCenter.notify(MahjongEventDef.GAME_JIPAIQI_STATE, true);
  }

  end(): void {
    if (this.isTap) release(HoldMsg.HOLD_BIT_RESULT);
    this.drop();
    if (!mahjongData()?.isResultStage()) msgCenter.notify(MahjongEventDef.GAME_JIPAIQI_STATE, false);
  }

  /** Also when what is pressed goes away, or the next hand begins under the finger. */
  drop(): void {
    timer.clear(this, this.showScores);
    if (!this._isTotalScoreShownByLongPress) return;
    this._isTotalScoreShownByLongPress = false;
    msgCenter.notify(MahjongEventDef.MJE_SHOW_TOTAL_SCORE, { show: false });
  }

  private showScores(): void {
    this.isTap = false;
    this._isTotalScoreShownByLongPress = true;
    msgCenter.notify(MahjongEventDef.MJE_SHOW_TOTAL_SCORE, { show: true });
  }
}
