/*
 * Shows the ranking of a tournament, which it asks for on opening and again after each
 * `StageResultAck`. The answer doesn't come back from the request but as a `RankListAck` message,
 * and its handler fills the heading, the player's own row and the list. Until then the view keeps
 * what it showed before.
 */
import { msgCenter } from '../../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../../core/bus/viewMsg';
import { Label } from '../../../engine/label';
import type { Node } from '../../../engine/node';
import { component } from '../../../engine/registry';
import { onTap } from '../../../hall/util/onTap';
import { userMatch } from '../../../net/records/UserMatch';
import type { Reply } from '../../../net/replies/Schema';
import { gameSystem } from '../../../net/systems/GameSystem';
import { BaseView } from '../../../ui/BaseView';
import { bindPath, useBind } from '../../../ui/bindPath';
import { GridLayerListView } from '../../../ui/lists/GridLayerListView';
import { matchName } from '../matchName';
import { MatchRankItem, type Ranked } from './MatchRankItem';

/** Everybody who plays in the tournament, the player himself on top. It asks again whenever a stage has a result. */
@component('MatchRankView')
@useBind
export class MatchRankView extends BaseView {
  @bindPath(GridLayerListView, 'content/scrollView') private _listView!: GridLayerListView;
  @bindPath('content/close') private _close!: Node;
  @bindPath(Label, 'content/lbl_match_name') private _lbl_match_name!: Label;
  @bindPath(Label, 'content/lbl_rank') private _lbl_rank!: Label;
  @bindPath(MatchRankItem, 'content/self') private self!: MatchRankItem;
  /**
   * The rows read from here by index, so it has to match the count given to the list.
   */
  private _rankList: Ranked[] = [];

  override onLoad(): void {
    super.onLoad();
    onTap(this, this._close, this.hide);
    // Runs when the list wants a row filled, and looks up the entry at that moment.
    this._listView.setCallback((_list, index, item) =>
      item.requireComponent(MatchRankItem).updateView(this._rankList[index]!),
    );
  }

  override onEnable(): void {
    super.onEnable();
    this.ask();
  }

  private ask(): void {
    gameSystem.RankListReq();
  }

  override addEvent(): void {
    super.addEvent();
    msgCenter.on(convertMsg2ViewMsg('cproto.RankListAck'), this, this.RankListAck);
    msgCenter.on(convertMsg2ViewMsg('cproto.StageResultAck'), this, this.ask);
  }

  override removeEvent(): void {
    super.removeEvent();
    msgCenter.offAll(this);
  }

  private RankListAck({ players = [], self }: Partial<Reply<'cproto.RankListAck'>>): void {
    // The running match's name goes first; `matchName` looks further when that is missing or
    // empty.
    this._lbl_match_name.text = userMatch.current?.matchName || matchName();
    this._lbl_rank.text = self?.rank ? String(self.rank) : '未知';
    // Without an own entry the row shows an unknown rank, no name and a score of 0.
    this.self.updateView(self ?? {});
    // Has to come before `setTotalCount`, or rows filled on that call would read the old ranking.
    this._rankList = players;
    this._listView.setTotalCount(players.length);
  }
}
