import { msgCenter } from '../../../../core/bus/MsgCenter';
import { MahjongEventDef } from '../../../../core/defs/MahjongEventDef';
import { timer } from '../../../../core/Timer';
import { mahjongData } from '../../state/currentTable';

const SHOW_TOTAL_SCORE_LONG_PRESS_SECONDS = 0.35;

/** A press on the table beside the tiles: it shows the tile counter, and at the end of a hand everybody's scores. */
export class TablePress {
  private _isTotalScoreShownByLongPress = false;

  begin(): void {
    if (mahjongData()?.isResultStage())
      timer.once(SHOW_TOTAL_SCORE_LONG_PRESS_SECONDS * 1000, this, this.showScores);
    else msgCenter.notify(MahjongEventDef.GAME_JIPAIQI_STATE, true);
  }

  end(): void {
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
    this._isTotalScoreShownByLongPress = true;
    msgCenter.notify(MahjongEventDef.MJE_SHOW_TOTAL_SCORE, { show: true });
  }
}
