/*
 * Shows a mahjong result as one line of text about the room and a list of the players' totals.
 * Everything is written when the screen is enabled, from the data the window was opened with;
 * showTotals does the list, and the base class handles the way back.
 */
import { Utils } from '../../../../core/utils/Utils';
import { YuxTime } from '../../../../core/utils/YuxTime';
import { Label } from '../../../../engine/label';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { game } from '../../../../net/records/Game';
import { bindPath, useBind } from '../../../../ui/bindPath';
import { ProjectDef } from '../../../defs/ProjectDef';
import { RoomEnd } from './RoomEnd';
import { showTotals } from './totals';

/** How a mahjong room went, for games whose results aren't shown around. */
@component('FdTotalResultView')
@useBind
export class FdTotalResultView extends RoomEnd {
  @bindPath(Label, 'content/gameDesc') private gameDesc!: Label;
  @bindPath('content/nodeItem') private nodeItem!: Node;
  @bindPath('btnBack') protected readonly back!: Node;

  override get usePool(): boolean {
    return false;
  }

  override onEnable(): void {
    super.onEnable();
    const hands = `共${this._data!.GameInfo.FinishedGameCount}局`;
    // The reply isn't asked for a time: this is the moment the screen appears.
    const time = Utils.dateFormat('Y-m-d    HH:MM:SS', new Date(YuxTime.getCurrentServerTime()));
    // The gap between the parts is as wide as the one inside the time, so name, hands, date and
    // hour stand evenly spaced.
    this.gameDesc.text = [ProjectDef.getGameName(game.GameType), hands, time].join('    ');
    showTotals(this.nodeItem, this._data!);
  }
}
