/*
 * Fills one row of the score list from a score movement: the players concerned, the reason, the
 * multiplier and the amount. The owner calls updateItem for each movement to be shown; the full
 * description is kept so that the button can show it when the line is too short.
 */
import { FLOW_TYPE_HU, FLOWNAMES } from '../../../../core/defs/MahjongDef';
import { Component } from '../../../../engine/component';
import { Label } from '../../../../engine/label';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { UIUtil } from '../../../../hall/UIUtil';
import { onTap } from '../../../../hall/util/onTap';
import { bindPath, useBind } from '../../../../ui/bindPath';
import { mahjongData } from '../../state/currentTable';
import type { ScoreFlow } from '../../state/ScoreFlow';
import { getDetailDisplayText, getSideDesc } from './flowText';

/** One movement of a player's score: between whom, why and how much. */
@component('MajhongFlowitem')
@useBind
export class MajhongFlowitem extends Component {
  @bindPath(Label, 'content/side') private side!: Label;
  @bindPath(Label, 'content/detail') private detail!: Label;
  @bindPath(Label, 'content/scorewin') private scorewin!: Label;
  @bindPath(Label, 'content/scorelose') private scorelose!: Label;
  @bindPath(Label, 'content/times') private times!: Label;
  @bindPath('content/btn_detail') private btnDetail!: Node;
  private description = '';

  /**
   * The description is read at the tap, so the tip fits the movement shown last.
   */
  override onLoad(): void {
    onTap(this, this.btnDetail, () => UIUtil.showCommonNodeTips(this.btnDetail, this.description, 0, 60));
  }

  /**
   * Every label is written on each call, blank where nothing applies, so nothing stays from an
   * earlier movement. A score of 0 leaves both amounts blank.
   */
  updateItem({ side, score, score_reason, hu_info }: ScoreFlow): void {
    const data = mahjongData();
    const isWin = score_reason === FLOW_TYPE_HU;
    this.side.text = getSideDesc(side, data?.isThreePlayer() ?? false);
    this.scorewin.text = score > 0 ? String(score) : '';
    this.scorelose.text = score < 0 ? String(score) : '';
    this.times.text = isWin && hu_info ? `${hu_info.multi}倍` : '';
    this.description = isWin ? (data?.getHuDesc(hu_info) ?? '') : '';
    const short = getDetailDisplayText(this.description);
    // A first part of 16 characters is over the limit of 15, so the line stays blank and the
    // button offers the text. Only without a description does the name of the reason step in.
    this.detail.text = short || (this.description ? '' : (FLOWNAMES[score_reason] ?? '其他'));
    this.btnDetail.active = this.description.length > short.length;
  }
}
