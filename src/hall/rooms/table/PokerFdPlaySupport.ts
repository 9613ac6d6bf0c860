import { msgCenter } from '../../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../../core/bus/viewMsg';
import { MahjongEventDef } from '../../../core/defs/MahjongEventDef';
import { timer } from '../../../core/Timer';
import type { Component } from '../../../engine/component';
import type { RecvMessage } from '../../../net/connection/envelope';
import { game } from '../../../net/records/Game';
import { userMatch } from '../../../net/records/UserMatch';
import type { Reply } from '../../../net/replies/Schema';
import { leaveTable } from '../../../net/systems/way/leaveTable';
import { uiSystem } from '../../../ui/BaseUISystem';
import { roomOf } from '../../defs/ProjectDef';
import { friendRoomSystem } from '../FriendRoomSystem';
import { readFdResult } from './result/FdResultData';
import { roomTable } from './roomTable';
import { followVotes } from './vote/votes';

/** What draws the hands of a room. */
export interface PlayView extends Component {
  /** The last scores are being shown. */
  isGameOverSequencePlaying?(): boolean;
}

const POLL_MS = 100;

/** Runs as soon as the last scores have been seen. */
function whenSettled(playView: PlayView, run: () => void): void {
  if (playView.isGameOverSequencePlaying?.()) timer.once(POLL_MS, playView, whenSettled, [playView, run]);
  else run();
}

/** Lets a table follow the votes and the end of its room. The listeners are the view's own. */
export function bindPokerFdPlayEvents(playView: PlayView): void {
  if (!userMatch.isFdTable) return;
  followVotes(playView, 'FdRoomDissmissView.prefab');
  msgCenter.on(
    convertMsg2ViewMsg('cproto.FDResultAck'),
    playView,
    ({ data }: RecvMessage<'cproto.FDResultAck'>) => showResult(playView, data.ack),
  );
}

function showResult(playView: PlayView, result: Reply<'cproto.FDResultAck'>): void {
  const table = roomTable();
  if (!table) return;
  // Who was away as the only hand ended knows of its scores by this message alone.
  const hasScores = Object.values(result.scores).some((score) => score !== 0);
  if (!hasScores && !friendRoomSystem.ensurePokerFdRoomData(table).isAtleastPlayOnce()) {
    leaveTable('');
    return;
  }
  // The names are known now; the table forgets its players before the window opens.
  const data = readFdResult(result, table);
  const { result: window } = roomOf(game.GameType);
  whenSettled(playView, () => {
    msgCenter.notify(MahjongEventDef.CUSTOM_MATCH_CLEAR);
    uiSystem.openUI(window, { data });
  });
}
