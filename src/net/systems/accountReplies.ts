/*
 * Holds what each account message does to the player's state before the views hear of it. The
 * logins are built from one function, which stores the token, settles the identity at the store,
 * takes over the player and clears his fish token. What a handler returns becomes the payload of
 * the view's event: nothing gives no argument, an object gives one, and an array is spread out.
 */
import { GameConfig } from '../../core/GameConfig';
import { sameId } from '../../core/utils/sameId';
import { assign } from '../../engine/assign';
import { fishTokenStore } from '../records/FishTokenStore';
import { userinfo } from '../records/UserInfo';
import { backpackItemsToMap } from '../replies/backpackItemsToMap';
import type { Reply } from '../replies/Schema';
import { reportChannelRoleAfterLogin } from './ChannelRoleReport';
import { clearLoginIdentity, loginToken, restoreLoginIdentity, saveLoginIdentity } from './loginStore';
import { type ReplyTable, whole } from './replyTable';

interface Login {
  /** What becomes of the player's id at the store, without which there is no order. */
  identity?: () => void;
  /** The server gives newcomers no name. */
  isNamedHere?: boolean;
  /**
   * Asks for the role report after the login; system and channel still decide whether anything is
   * sent.
   */
  isReported?: boolean;
}

type LoginAck = Reply<'cproto.LoginAck'> | Reply<'cproto.WxLoginAck'> | Reply<'cproto.RegisterAck'>;

/** All ways to log in end here; they differ in what is written into the row. */
const login =
  ({ identity, isNamedHere, isReported }: Login) =>
  (ack: LoginAck): void => {
    // A reply with a session key leaves the stored token alone, even if it brings one. An empty
    // token doesn't overwrite the stored one either.
    if ('session_key' in ack) userinfo.sessionKey = ack.session_key;
    else if (ack.token) loginToken.value = ack.token;
    identity?.();
    takePlayer(ack.player_info);
    // Has to follow `takePlayer`, which sets the id used here and drops the name of a previous
    // player. With uid 12345 and no name the result is 新手12345; a name that exists is kept.
    if (isNamedHere) userinfo.nickName ||= `新手${userinfo.userId}`;
    clearFishToken();
    // Comes last, since the report contains the name and level that the steps above have set.
    if (isReported) reportChannelRoleAfterLogin();
  };

function takePlayer({ uid, nickname, avatar, items, equipped }: Reply<'cproto.PlayerInfoAck'>): void {
  // Must run before the fields are filled: the nickname falls back on the existing one, so another
  // player would otherwise inherit it.
  if (!sameId(uid, userinfo.userId)) userinfo.forget();
  userinfo.userId = uid;
  userinfo.nickName = nickname || userinfo.nickName;
  assign(userinfo, readAvatar(avatar));
  userinfo.Update(items);
  userinfo.equipped = equipped;
}

/** An address, or the number of a built-in picture. */
function readAvatar(avatar: string): { avatarUrl: string; figureId: number } {
  const text = avatar.trim();
  if (/^https?:\/\//.test(text)) return { avatarUrl: text, figureId: 0 };
  // Text such as abc gives NaN and so 0, and -3 is raised to 0.
  return { avatarUrl: '', figureId: Math.max(0, Number(text) || 0) };
}

/** The fishing game asks anew for whoever has just logged in. */
function clearFishToken(): void {
  fishTokenStore.clear(String(userinfo.userId || ''), GameConfig.FishCurrency);
}

const nothing = (): void => {};

/**
 * Serves putting on and taking off alike: the reply's set replaces the old one and isn't merged
 * into it.
 */
function equip(ack: Reply<'cproto.EquipDecoAck'>): Reply<'cproto.EquipDecoAck'> {
  userinfo.equipped = ack.equipped;
  return ack;
}

export const accountReplies = {
  'cproto.RegisterAck': login({}),
  'cproto.LoginAck': login({ identity: restoreLoginIdentity, isReported: true }),
  'cproto.WxLoginAck': login({ isNamedHere: true }),
  'cproto.WxAppLoginAck': login({ identity: clearLoginIdentity, isNamedHere: true }),
  'cproto.OppoLoginAck': login({ identity: clearLoginIdentity, isNamedHere: true, isReported: true }),
  'cproto.HwLoginAck': login({ identity: clearLoginIdentity, isNamedHere: true }),
  'cproto.VivoLoginAck': login({ identity: saveLoginIdentity, isNamedHere: true }),
  'cproto.HonorLoginAck': login({ identity: clearLoginIdentity, isNamedHere: true, isReported: true }),
  'cproto.MiLoginAck': login({ identity: clearLoginIdentity, isNamedHere: true }),
  'cproto.AppleLoginAck': login({ identity: clearLoginIdentity, isNamedHere: true }),
  // It may name only what has changed.
  'cproto.PlayerInfoAck': (player) => {
    // Without a uid `takePlayer` would see a different player and forget the one who is logged in,
    // so only the balances are updated.
    if (player.uid) takePlayer(player);
    else userinfo.Update(player.items);
    clearFishToken();
  },

  'cproto.ShopAck': ({ shop_type, shop_info }) => ({ shopType: shop_type, shopInfo: shop_info }),
  'cproto.PurchaseAck': ({ goods }) => ({ goods }),
  'cproto.ItemsAck': ({ items }) => userinfo.Update(items),
  'cproto.BackpackAck': ({ items }) => {
    userinfo.Update(backpackItemsToMap(items));
    return [items]; // the list is one argument, not several
  },
  'cproto.VirtOrdSubmitAck': nothing,
  'cproto.PhysOrdSubmitAck': nothing,
  'cproto.ExchangeAck': ({ items }) => items,
  'cproto.ExchangeRateAck': whole,
  'cproto.MemberInfoAck': whole,
  'cproto.BuyMemberAck': whole,
  'cproto.VipConfigAck': whole,
  'cproto.VipRewardAck': whole,
  'cproto.DecoInfoAck': whole,
  'cproto.EquipDecoAck': equip,
  'cproto.UnequipDecoAck': equip,

  'cproto.CsTokenAck': whole,
  'cproto.FishTokenAck': (ack) => {
    // An answer without a token leaves the saved one in place, but the views still hear of it.
    if (ack.token) fishTokenStore.save(ack);
    return ack;
  },
} satisfies ReplyTable;
