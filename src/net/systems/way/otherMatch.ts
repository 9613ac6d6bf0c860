import { msgCenter } from '../../../core/bus/MsgCenter';
import { EventId } from '../../../core/defs/EventDef';
import { UIStateType, YUX_COMMON_UI } from '../../../core/defs/UIEnum';
import { sameId } from '../../../core/utils/sameId';
import { uiSystem } from '../../../ui/BaseUISystem';
import type { RecvMessage } from '../../connection/envelope';
import { msgQueue } from '../../queue/MsgQueue';
import type { MatchInfo } from '../../records/MatchInfo';
import { userMatch } from '../../records/UserMatch';
import { onOtherPlayer } from '../onOtherPlayer';
import { leaveTable } from './leaveTable';
import { ownSeat } from './ownSeat';
import { Phase, way } from './way';

interface Call {
  match: MatchInfo;
  message: RecvMessage;
  /** He stays for now, and isn't asked again. */
  isPutOff?: boolean;
}

/** Another match calls the player while he sits at a table. Its message waits until he has left that. */
class OtherMatch {
  private call: Call | null = null;

  subscribe(): void {
    onOtherPlayer(this, this.forget);
    msgCenter.on(EventId.START_CLIENT_ACK, this, this.onNamed);
    msgCenter.on(UIStateType.Open, this, this.onViewOpen);
  }

  get isCalling(): boolean {
    return this.call !== null;
  }

  /** He decides, unless his hand has ended while he was away. Without a message he can't get there. */
  callAway(match: MatchInfo, message: RecvMessage | null): void {
    const isPutOff = this.call?.isPutOff && this.call.match.isNamedBy(match);
    if (message) this.call = { match, message, isPutOff };
    // Some servers name one match only, and his hand may go on all the same.
    if (way.doubts(Phase.There) && !ownSeat.check()) leaveTable();
    else if (message && !isPutOff)
      uiSystem.openUI(YUX_COMMON_UI.UI_SwitchMatch, { data: { type: 2, matchInfo: match } });
  }

  /** He stays for now. */
  putOff(): void {
    if (this.call) this.call.isPutOff = true;
    ownSeat.check();
  }

  /** It has ended without him. */
  forget(): void {
    this.call = null;
    uiSystem.closeUI(YUX_COMMON_UI.UI_SwitchMatch);
  }

  private onNamed(): void {
    if (sameId(this.call?.match.matchId, userMatch.current?.matchId)) this.call = null;
  }

  /** He has left his table, by whichever way. The server may have named a next one meanwhile. */
  private onViewOpen({ prefabName }: { prefabName: string }): void {
    const isInHall = prefabName === uiSystem.getCommonUIName(YUX_COMMON_UI.UI_HallScene);
    if (!this.call || !isInHall || way.isOnWay) return;
    way.enter(Phase.Promised);
    msgQueue.pushMsg(this.call.message);
    this.call = null;
  }
}

export const otherMatch = new OtherMatch();
