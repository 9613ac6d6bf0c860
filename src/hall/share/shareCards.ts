/*
 * Turns a share's type and data into the card that a channel sends. shareQuery picks the fields
 * that the link needs, and shareCard joins them to one text and lays the type's title and picture
 * over empty defaults. Both look into tables keyed by type; a type without an entry still gets a
 * link with its sharetype alone and a card of empty texts.
 */
import type { ShareCard } from '../../core/channel/Channel';
import { settings } from '../../core/settings';
import { type ShareData, ShareTypeDef } from './ShareTypeDef';

/**
 * Taken once, when the module loads: pictures changed inside this object are seen, another object
 * put in its place is not.
 */
const { sharePictures } = settings;

export type ShareQuery = Readonly<Record<string, string>>;

/** What the link carries, beside the share's type. */
const linked: Partial<Record<ShareTypeDef, readonly (keyof ShareData)[]>> = {
  [ShareTypeDef.INVITE]: ['invite_code'],
  [ShareTypeDef.SHARE_FRIEND_INVITE]: ['gameid', 'tableid'],
  [ShareTypeDef.SHARE_GROUP]: ['send_id', 'share_time'],
};

export function shareQuery(type: ShareTypeDef, data: ShareData): ShareQuery {
  // A field that is undefined is left out, so the link never reads "tableid=undefined"; a 0 stays
  // in.
  const keys = (linked[type] ?? []).filter((key) => data[key] !== undefined);
  return { sharetype: String(type), ...Object.fromEntries(keys.map((key) => [key, String(data[key])])) };
}

type Card = Pick<ShareCard, 'shareTitle' | 'shareUrl' | 'shareUrlId'>;

const withPicture = (shareTitle: string | undefined, { url, id }: { url: string; id: string }): Card => ({
  shareTitle,
  shareUrl: url,
  shareUrlId: id,
});

/** A picture of the screen has no review id. */
const withScreen = (shareTitle: string | undefined, shareUrl = ''): Card => ({ shareTitle, shareUrl });

const cards: Partial<Record<ShareTypeDef, (data: ShareData) => Card>> = {
  [ShareTypeDef.INVITE]: () => withPicture('邀请好友得京东卡', sharePictures.invite),
  // An empty shareUrl counts as none, and the room's set picture is taken.
  [ShareTypeDef.SHARE_FRIEND_INVITE]: ({ shareTitle, shareUrl }) =>
    shareUrl ? withScreen(shareTitle, shareUrl) : withPicture(shareTitle, sharePictures.friendRoom),
  [ShareTypeDef.SHARE_FRIEND_FIGHT]: ({ shareUrl }) => withScreen('斗地主，我的好友房战绩', shareUrl),
  [ShareTypeDef.SHARE_TOURNAMENT_RESULT]: ({ shareTitle, shareUrl }) =>
    withScreen(shareTitle ?? '我的比赛战绩，快来围观！', shareUrl),
  [ShareTypeDef.SHARE_GROUP]: ({ sharedata }) => {
    const { url, id } = sharePictures.redPacket;
    const title = sharedata?.title ?? '分享金币红包，一起拆红包领金币！';
    return withPicture(title, { url: sharedata?.url ?? url, id: sharedata?.uri ?? id });
  },
};

/** What the chat shows, and the link behind it: "sharetype=3&gameid=7&tableid=123456". */
export function shareCard(type: ShareTypeDef, query: ShareQuery, data: ShareData): ShareCard {
  const link = Object.entries(query).map((pair) => pair.join('='));
  return { shareTitle: '', shareUrl: '', shareUrlId: '', ...cards[type]?.(data), query: link.join('&') };
}
