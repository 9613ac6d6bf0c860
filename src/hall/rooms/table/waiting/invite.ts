/*
 * Gathers room number, title, rules and seat counts and hands them to shareMgr as one friend
 * invitation. The room record may be absent, so the values read from it have fallbacks.
 */
import { game } from '../../../../net/records/Game';
import { userMatch } from '../../../../net/records/UserMatch';
import { shareMgr } from '../../../share/ShareMgr';
import { ShareTypeDef } from '../../../share/ShareTypeDef';
import { roomFacts, roomTable } from '../roomTable';
import { isPlayedToAce, otherRules, roomTitle } from '../roomTexts';

/** Shares the way into the room with the player's friends; the picture is a file. */
export function inviteToRoom(shareUrl?: string): void {
  const room = roomTable()?.roomData;
  const { number, total } = roomFacts();
  const hands = isPlayedToAce() ? '' : `${total}局`;
  const rules = otherRules().join('、');
  // Slots with uid 0 are left out of memberCount: uids 5, 0, 8, 0 give 2. Without a room the count
  // is still 1.
  const slots = room?.sitPlayerList ?? [];
  shareMgr.shareAppMessage(ShareTypeDef.SHARE_FRIEND_INVITE, {
    gameid: game.GameType,
    tableid: number,
    shareTitle: `${roomTitle() || '好友房'}${hands} 房号:${number}${rules && ` ${rules}`}`,
    shareUrl,
    activityId: userMatch.activityId || room?.activityId || '',
    memberCount: Math.max(1, slots.filter(({ uid }) => uid !== 0).length),
    roomLimit: userMatch.current?.playerCount || slots.length,
  });
}
