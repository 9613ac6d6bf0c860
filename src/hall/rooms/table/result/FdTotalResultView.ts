import { YuxTime } from '../../../../core/utils/YuxTime';
import { Label } from '../../../../engine/label';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { game } from '../../../../net/records/Game';
import { BaseWindow } from '../../../../ui/BaseWindow';
import { bindPath, useBind } from '../../../../ui/bindPath';
import { ProjectDef } from '../../../defs/ProjectDef';
import { PokerFdSfx } from '../../../sound/PokerFdSfx';
import { onRoomTap } from '../../onRoomTap';
import { leaveRoom } from '../leaveRoom';
import type { FdResultData } from './FdResultData';
import { dateText, timeText } from './times';
import { showTotals } from './totals';

/** How a mahjong room went, for games whose results aren't shown around. */
@component('FdTotalResultView')
@useBind
export class FdTotalResultView extends BaseWindow<FdResultData> {
  @bindPath(Label, 'content/gameDesc') private gameDesc!: Label;
  @bindPath('content/nodeItem') private nodeItem!: Node;
  @bindPath() private btnBack!: Node;

  override get usePool(): boolean {
    return false;
  }

  /** It stays when a broken line leads the player back to the lobby. */
  override get closeByUser(): boolean {
    return true;
  }

  override onLoad(): void {
    super.onLoad();
    onRoomTap(this, this.btnBack, this.clickBack, PokerFdSfx.playBack);
  }

  override onEnable(): void {
    super.onEnable();
    const now = new Date(YuxTime.getCurrentServerTime());
    const hands = `共${this._data!.GameInfo.FinishedGameCount}局`;
    const facts = [ProjectDef.getGameName(game.GameType), hands, dateText(now), timeText(now)];
    this.gameDesc.text = facts.join('    ');
    showTotals(this.nodeItem, this._data!);
  }

  private clickBack(): void {
    leaveRoom();
    this.hide();
  }
}
