import type { GamePlayer } from '../../net/records/GamePlayer';

/** A seat's record may be there before its player. */
export const isSeated = ({ userId, nickName }: GamePlayer): boolean =>
  !['', '0', '-1'].includes(String(userId).trim()) || nickName.trim() !== '';
