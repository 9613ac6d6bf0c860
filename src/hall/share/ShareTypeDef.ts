/** What is shared. */
export enum ShareTypeDef {
  NULL = -1,
  SHARE_DEFAULE = 0,
  /** The result of a friend room. */
  SHARE_FRIEND_FIGHT = 1,
  /** The way into a friend room. */
  SHARE_FRIEND_INVITE = 3,
  INVITE = 4,
  /** A red packet, to a group. */
  SHARE_GROUP = 5,
  SHARE_TOURNAMENT_RESULT = 6,
}

/** On the bus with the share's type, its data, and how the player came back or what went wrong. */
export const ShareEvent = {
  SHARE_SUCCESS: 'share_share_success',
  SHARE_FAIL: 'share_share_fail',
  SHARE_COMPLETE: 'share_share_complete',
} as const;

/** What a screen has to say about a share. */
export interface ShareData {
  shareTitle?: string;
  /** A picture's address, or a file. */
  shareUrl?: string;

  // The link carries these.
  invite_code?: string;
  gameid?: number;
  /** A friend room's number. */
  tableid?: number | string;
  send_id?: number | string;
  /** The server's time in milliseconds. */
  share_time?: number;

  /** The card in the chat shows how full the room is, and goes on doing so. */
  activityId?: number | string;
  memberCount?: number | string;
  roomLimit?: number | string;

  /** In place of the usual card of a red packet; `uri` is the review id of the picture. */
  sharedata?: { title?: string; uri?: string; url?: string };

  success?: (type: ShareTypeDef, data: ShareData) => void;
  fail?: (type: ShareTypeDef, data: ShareData, error?: unknown) => void;
  complete?: (type: ShareTypeDef, data: ShareData) => void;
  /** The picture of the screen is taken: buttons may show again. */
  cutcomplete?: () => void;
}
