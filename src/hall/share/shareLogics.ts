/*
 * Chooses by channel how a share leaves the program. ALI's entry does nothing; the others hand
 * shareAppMessage what they form: the card from shareCard, an object of its own fields with the
 * query still unjoined, or the bare data under querys. While sdkMgr has no channel, nothing is
 * sent.
 */
import { msgCenter } from '../../core/bus/MsgCenter';
import type { ShareCard } from '../../core/channel/Channel';
import { ChannelID } from '../../core/channel/ChannelID';
import { sdkMgr } from '../../core/channel/SDKManager';
import { settings } from '../../core/settings';
import { type ShareData, ShareEvent, type ShareTypeDef } from './ShareTypeDef';
import { type ShareQuery, shareCard } from './shareCards';

type ShareLogic = (type: ShareTypeDef, query: ShareQuery, data: ShareData) => void;

/** Some platforms read a card of their own form. */
const send = (card: object) => sdkMgr.channel?.shareAppMessage(card as ShareCard);

const shareOnWeChat: ShareLogic = (type, query, data) => send(shareCard(type, query, data));

const shareOnTT: ShareLogic = (type, query, data) => {
  const title = '打麻将赢话费！快来参加！';
  send({
    title,
    desc: title,
    imageUrl: settings.sharePictures.base.url,
    query,
    // The outcome is known only in these callbacks, so the events wait for them; a failure carries
    // the platform's error as a third value.
    success: () => msgCenter.notify(ShareEvent.SHARE_SUCCESS, [type, data]),
    fail: (error: unknown) => msgCenter.notify(ShareEvent.SHARE_FAIL, [type, data, error]),
  });
};

/** How a card is sent, by the build's channel. Those that aren't here can't send any. */
export const shareLogics: Partial<Record<ChannelID, ShareLogic>> = {
  [ChannelID.WeChat]: shareOnWeChat,
  [ChannelID.QQ]: shareOnWeChat,
  [ChannelID.TT]: shareOnTT,
  [ChannelID.TB]: (_type, _query, data) => send({ querys: data }),
  [ChannelID.ALI]: () => {},
};
