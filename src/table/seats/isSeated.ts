import type { GameData } from '../../net/records/GameData';
import type { GamePlayer } from '../../net/records/GamePlayer';
import { userMatch } from '../../net/records/UserMatch';

/** A seat's record may be there before its player. */
export const isSeated = ({ userId, nickName }: GamePlayer): boolean =>
  !['', '0', '-1'].includes(String(userId).trim()) || nickName.trim() !== '';

/** Who sits down is seen at once; in a room, whose own view shows who has come, with the first hand. */
export const areSeatsShown = ({ gameStart }: Pick<GameData, 'gameStart'>): boolean =>
  gameStart || !userMatch.isFdTable;
