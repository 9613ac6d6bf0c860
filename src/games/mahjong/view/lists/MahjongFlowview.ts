/*
 * Shows the score movements of one player at a time, chosen by tabs, with their sum and the base
 * score. Opening the view hides the tabs of absent players, makes sure a visible one is checked
 * and then loads that player's movements. The list rows read from the same array, so it is
 * replaced before the list is given its new count.
 */
import { sumBy } from 'es-toolkit';
import type { Side } from '../../../../core/defs/MahjongDef';
import { Label } from '../../../../engine/label';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { Toggle } from '../../../../engine/widgets/Toggle';
import { formatGold } from '../../../../hall/util/amounts';
import { userMatch } from '../../../../net/records/UserMatch';
import { BaseView } from '../../../../ui/BaseView';
import { bindPath, useBind } from '../../../../ui/bindPath';
import { GridListView } from '../../../../ui/lists/GridListView';
import { mahjongData } from '../../state/currentTable';
import type { ScoreFlow } from '../../state/ScoreFlow';
import { onTaps } from '../optionalParts';
import { MajhongFlowitem } from './MahjongFlowitem';

/** What each player has won and lost in this hand, the latest first. */
@component('MajhongFlowview')
@useBind
export class MajhongFlowview extends BaseView {
  @bindPath('content/layout/toggleContainer') private tabs!: Node;
  @bindPath(GridListView, 'content/contentdj/sview') private list!: GridListView;
  @bindPath(Label, 'content/contentdj/text_item/node_di/diScoreNum') private base!: Label;
  @bindPath(Label, 'content/contentdj/text_item/node_total/totalScoreNum') private total!: Label;
  @bindPath('content/contentdj/none') private none!: Node;
  private flows: readonly ScoreFlow[] = [];

  override onLoad(): void {
    super.onLoad();
    // Rows run against the array: with five movements row 0 shows index 4 and row 4 shows index 0.
    this.list.setCallback((_, i, item) =>
      item.requireComponent(MajhongFlowitem).updateItem(this.flows[this.flows.length - 1 - i]!),
    );
    onTaps(this, ['mask', 'content/close'], this.hide);
    for (const tab of this.tabs.children) tab.on('toggle', this.onclickEvent, this);
  }

  override onEnable(): void {
    super.onEnable();
    this.base.text = String(userMatch.current?.scoreBase ?? 0);
    const toggles = this.tabs.children.map((tab) => tab.requireComponent(Toggle));
    // The position of a tab is taken as the number of its side, so the order of the tabs must
    // follow Side.
    for (const [side, { node }] of toggles.entries())
      node.active = Boolean(mahjongData()?.getPlayerInfoBySide(side));
    const shown = toggles.filter(({ node }) => node.active);
    if (shown[0] && !shown.some(({ isChecked }) => isChecked)) shown[0].isChecked = true;
    // Called outright, since a tab that was already checked does not change and the data may have.
    this.onclickEvent();
  }

  /** Another player is looked at. */
  onclickEvent(): void {
    const side: Side = this.tabs.children.findIndex((tab) => tab.requireComponent(Toggle).isChecked);
    this.flows = mahjongData()?.getPlayerInfoBySide(side)?.getFlows() ?? [];
    // A score that is not a number counts as 0 and cannot spoil the sum: 8 and -3 give 5.
    this.total.text = formatGold(sumBy(this.flows, ({ score }) => Number(score) || 0));
    this.none.active = this.flows.length === 0;
    this.list.setTotalCount(this.flows.length);
  }
}
