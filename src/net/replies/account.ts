/*
 * Declares what handlers read from the replies on login, purchases, owned items, decorations,
 * membership and tokens. Each `reply` table becomes a function that takes the received value,
 * picks the declared fields in snake_case or camelCase and converts each one, so that handlers get
 * defaults instead of gaps. Item records are built before the replies that list them, since they
 * are passed as arguments while the module loads. No state is kept between calls.
 */
import { boolean, code, id, list, map, number, record, reply, text } from './notation';

export const ErrorAckSchema = reply({ code: number, message: text, detail: text });
export const PlayerInfoAckSchema = reply({
  uid: text,
  nickname: text,
  avatar: text,
  items: map(number),
  equipped: map(number),
});

// Login
export const RegisterAckSchema = reply({
  player_info: PlayerInfoAckSchema,
  award: map(number),
  entries: map(text),
  main_game_type: text,
  token: text,
});
/**
 * One table for six replies: a field added here is read in all of them. A login that carries more,
 * such as `is_register_user`, has its own table.
 */
const login = {
  player_info: PlayerInfoAckSchema,
  entries: map(number),
  token: text,
  main_game_type: text,
};
export const LoginAckSchema = reply(login);
export const WxLoginAckSchema = reply({
  session_key: text,
  player_info: PlayerInfoAckSchema,
  main_game_type: text,
  entries: map(number),
});
export const WxAppLoginAckSchema = reply({
  player_info: PlayerInfoAckSchema,
  openid: text,
  unionid: text,
  is_register_user: boolean,
  entries: map(number),
  token: text,
  main_game_type: text,
});
export const OppoLoginAckSchema = reply(login);
export const HwLoginAckSchema = reply(login);
export const VivoLoginAckSchema = reply(login);
export const HonorLoginAckSchema = reply(login);
export const MiLoginAckSchema = reply(login);
export const appleLoginAckSchema = reply({
  player_info: PlayerInfoAckSchema,
  is_register_user: boolean,
  entries: map(number),
  token: text,
  main_game_type: text,
});

// Shop, bag, membership and dress-up
export const ShopAckSchema = reply({ shop_type: number, shop_info: text });
export const PurchaseAckSchema = reply({ shop_type: number, goods: map(number) });
export const ItemsAckSchema = reply({ items: map(number) });
export const backpackItemSchema = record({
  item_id: code,
  amount: number,
  category: number,
  name: text,
  desc: text,
});
/**
 * A list here, while `ItemsAckSchema` has counts by id; `backpackItemsToMap` takes both shapes.
 */
export const BackpackAckSchema = reply({ items: list(backpackItemSchema) });
export const VirtOrdSubmitAckSchema = reply({ id, st: number });
export const PhysOrdSubmitAckSchema = reply({ id, st: number });
export const ExchangeAckSchema = reply({ items: map(number) });
/**
 * The two ids are `code`, since a field whose name ends in `id` does not compile with plain
 * `number`.
 */
export const ExchangeRateAckSchema = reply({ fromid: code, toid: code, base: number, bonus: number });
export const decoItemSchema = record({
  id: code,
  category: number,
  is_default: boolean,
  sort: number,
  state: number,
  expire_at: number,
});
export const DecoInfoAckSchema = reply({ items: list(decoItemSchema) });
export const EquipDecoAckSchema = reply({ equipped: map(number) });
export const UnequipDecoAckSchema = reply({ equipped: map(number) });
export const MemberTypeInfo = record({
  type: number,
  price: number,
  purchase_bonus: map(number),
  daily_reward: map(number),
});
export const actMemberInfoAckSchema = reply({
  type: number,
  expire_time: number,
  types: list(MemberTypeInfo),
});
export const actBuyMemberAckSchema = reply({ type: number, expire_time: number, bonus: map(number) });
export const VipConfigAckSchema = reply({ config: text });
export const VipRewardAckSchema = reply({ vip_level: number, rewards: map(number) });

// Tokens of neighbouring services
export const CsTokenAckSchema = reply({
  identifier: text,
  identifier_hash: text,
  nickname: text,
  avatar: text,
  channel: text,
  email: text,
  h5_url: text,
});
/** Both spellings are read. */
export const fishTokenAckSchema = reply({
  token: text,
  uid: text,
  currency: text,
  expire_at: number,
  expireAt: number,
});
