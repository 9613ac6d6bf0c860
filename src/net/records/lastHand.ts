import { msgCenter } from '../../core/bus/MsgCenter';
import { EventId } from '../../core/defs/EventDef';
import type { GamePlayer } from './GamePlayer';

/** What the last hand has brought everybody at the table, in any game. In the lobby it's still known. */
export let lastHand: readonly Pick<GamePlayer, 'userId' | 'nickName' | 'winScores'>[] = [];

/** Each game calls it when everybody has his `winScores`. */
export function noteHand(players: readonly GamePlayer[]): void {
  lastHand = players.map(({ userId, nickName, winScores }) => ({ userId, nickName, winScores }));
  msgCenter.notify(EventId.HAND_RESULT);
}
