import { timer } from '../../../../core/Timer';
import { Utils } from '../../../../core/utils/Utils';
import { Label } from '../../../../engine/label';
import type { Node } from '../../../../engine/node';
import { host } from '../../../../host/host';
import { bindPath } from '../../../../ui/bindPath';
import { friendRoomSystem } from '../../FriendRoomSystem';
import { onRoomTap } from '../../onRoomTap';
import { preparePokerFdOneMore } from '../PokerFdWaitHost';
import type { FdResultData } from './FdResultData';
import { RoomEnd } from './RoomEnd';

/** A second press would make a second room. */
const REST_MS = 4000;

/** The last screen of a poker room: how many hands, when it ended, and the ways on. */
export abstract class FdRoomResult extends RoomEnd {
  @bindPath('exitBtn') protected readonly back!: Node;
  @bindPath('content/layout/againBtn') private againBtn!: Node;
  @bindPath(Label, 'content/handsCount') private handsCount!: Label;
  @bindPath(Label, 'content/dateStr') private dateStr!: Label;
  @bindPath(Label, 'content/timeStr') private timeStr!: Label;
  private isResting = false;

  /** The players, and all that is told of them. */
  protected abstract showPlayers(result: FdResultData): void;

  override onLoad(): void {
    super.onLoad();
    onRoomTap(this, this.againBtn, this.playAgain);
  }

  override onEnable(): void {
    super.onEnable();
    const result = this._data!;
    const now = new Date(host.now());
    this.handsCount.text = `共${result.GameInfo.FinishedGameCount}局`;
    this.dateStr.text = Utils.dateFormat('Y-m-d', now);
    this.timeStr.text = Utils.dateFormat('HH:MM:SS', now);
    this.showPlayers(result);
  }

  private playAgain(): void {
    if (this.isResting) return;
    this.isResting = true;
    timer.once(REST_MS, this, () => {
      this.isResting = false;
    });
    // The same friends go on in another room.
    preparePokerFdOneMore();
    friendRoomSystem.sendOneMore();
    this.hide();
  }
}
