import type { Node } from '../../../../engine/node';
import { leaveTable } from '../../../../net/systems/way/leaveTable';
import { PokerFdSfx } from '../../../../sound/PokerFdSfx';
import { BaseViewEx } from '../../../../ui/BaseViewEx';
import { onRoomTap } from '../../onRoomTap';
import type { FdResultData } from './FdResultData';

/** The last screen of a friend room: the way back from it leads out of the room. */
export abstract class RoomEnd extends BaseViewEx<FdResultData> {
  protected abstract readonly back: Node;

  override onLoad(): void {
    this._showTween = false;
    super.onLoad();
    onRoomTap(this, this.back, this.leave, PokerFdSfx.playBack);
  }

  private leave(): void {
    leaveTable('');
    this.hide();
  }
}
