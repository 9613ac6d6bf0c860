import { timer } from '../../../../core/Timer';
import { Label } from '../../../../engine/label';
import type { Node } from '../../../../engine/node';
import { host } from '../../../../host/host';
import { BaseViewEx } from '../../../../ui/BaseViewEx';
import { bindPath } from '../../../../ui/bindPath';
import { PokerFdSfx } from '../../../sound/PokerFdSfx';
import { onRoomTap } from '../../onRoomTap';
import { leaveRoom } from '../leaveRoom';
import type { FdResultData } from './FdResultData';
import { playOneMore } from './oneMore';
import { dateText, timeText } from './times';

/** A second press would make a second room. */
const REST_MS = 4000;

/** The last screen of a poker room: how many hands, when it ended, and the ways on. */
export abstract class FdRoomResult extends BaseViewEx<FdResultData> {
  @bindPath() private exitBtn!: Node;
  @bindPath('content/layout/againBtn') private againBtn!: Node;
  @bindPath(Label, 'content/handsCount') private handsCount!: Label;
  @bindPath(Label, 'content/dateStr') private dateStr!: Label;
  @bindPath(Label, 'content/timeStr') private timeStr!: Label;
  private isResting = false;

  /** The players, and all that is told of them. */
  protected abstract showPlayers(result: FdResultData): void;

  /** It stays when a broken line leads the player back to the lobby. */
  override get closeByUser(): boolean {
    return true;
  }

  override onLoad(): void {
    super.onLoad();
    onRoomTap(this, this.exitBtn, this.leave, PokerFdSfx.playBack);
    onRoomTap(this, this.againBtn, this.playAgain);
  }

  override onEnable(): void {
    super.onEnable();
    const result = this._data!;
    const now = new Date(host.now());
    this.handsCount.text = `共${result.GameInfo.FinishedGameCount}局`;
    this.dateStr.text = dateText(now);
    this.timeStr.text = timeText(now);
    this.showPlayers(result);
  }

  private leave(): void {
    leaveRoom();
    this.hide();
  }

  private playAgain(): void {
    if (this.isResting) return;
    this.isResting = true;
    timer.once(REST_MS, this, () => {
      this.isResting = false;
    });
    playOneMore();
    this.hide();
  }
}
