/*
 * Sends each account action as one `cproto` message on the account route, while `subscribe` hooks
 * up the table that takes the answers. The logins go through `login`, which notes the request's id
 * in `loginRequest` and tells the connection manager; the other requests go straight through
 * `send`. The two logins with a password also file their credentials in `asked` under that id. The
 * request methods give back at most an id, so an answer has to be picked up as a message of its
 * own.
 */
import { Route } from '../../core/defs/GameDef';
import type { ShopType } from '../../core/defs/MallDef';
import { GameConfig } from '../../core/GameConfig';
import type { Id } from '../../core/utils/sameId';
import { networkNewMgr } from '../connection/NetworkNewManager';
import type { ItemCounts } from '../records/UserInfo';
import { accountReplies } from './accountReplies';
import { forgetLogin, loginToken } from './loginStore';
import { listen } from './replyTable';
import { ask } from './requests';

/**
 * The pair given to `LoginReq` or `RegisterReq`, as it is held in `asked`.
 */
export interface Account {
  account: string;
  password: string;
}

/** Login, shop, bag, membership and dress-up: what the player has an account for. */
export class AccountSystem {
  /** The last login, by its request. */
  loginRequest = 0;
  /** Who asked to be let in on this connection, by request: the answers may overtake each other. */
  readonly asked = new Map<number, Account>();

  /**
   * Has to run before the first request whose answer `accountReplies` is to handle.
   */
  subscribe(): void {
    listen(this, accountReplies);
  }

  /** @others */
  getLoginToken(): string {
    return loginToken.value;
  }
  /** @others */
  clearLoginToken(): void {
    // Leaves `loginRequest` and `asked` as they are: only the stored login goes.
    forgetLogin();
  }

  // Login. Each channel has a request of its own; `cproto.LoginAck` answers the first and the third.

  LoginReq(account: string, password: string): void {
    this.login('cproto.LoginReq', { account, password });
    // Must follow `login`, which has just put the new id into `loginRequest`. The other way round,
    // the pair would be filed under the login before.
    this.asked.set(this.loginRequest, { account, password });
  }
  RegisterReq(account: string, password: string): void {
    // One of ten pictures, sent as text: a random 0.37 gives 3.7, cut to 3, and so "4". The range
    // is "1" to "10", as `Math.random` stays below 1.
    const avatar = String(1 + Math.floor(Math.random() * 10));
    this.login('cproto.RegisterReq', { account, password, avatar, invite_code: '' });
    this.asked.set(this.loginRequest, { account, password });
  }
  TokenLoginReq(token: string): void {
    // Without a token nothing is sent, `loginRequest` keeps its former id and the connection
    // manager hears of no login.
    if (token) this.login('cproto.TokenLoginReq', { token });
  }
  /**
   * Like the other logins without a password, it leaves `asked` alone, so an id that is missing
   * there may still belong to a login.
   */
  WxLoginReq(code: string, invite_code = '', diy_org_id = 0, invite_uid = '', main_game_type = ''): void {
    this.login('cproto.WxLoginReq', { code, invite_code, diy_org_id, invite_uid, main_game_type });
  }
  WxAppLoginReq(code: string, invite_code = ''): void {
    this.login('cproto.WxAppLoginReq', { code, invite_code });
  }
  AppleLoginReq(identity_token: string, nonce = '', invite_code = '', main_game_type = ''): void {
    this.login('cproto.AppleLoginReq', { identity_token, nonce, invite_code, main_game_type });
  }
  OppoLoginReq(token: string, sso_id: string, invite_code = ''): void {
    this.login('cproto.OppoLoginReq', { token, sso_id, invite_code });
  }
  /**
   * Each argument has a default, so a call may leave out whatever it lacks; such a field is handed
   * on as an empty string.
   */
  HwLoginReq(authorization_code = '', game_player_id = '', team_player_id = '', invite_code = ''): void {
    this.login('cproto.HwLoginReq', { authorization_code, game_player_id, team_player_id, invite_code });
  }
  VivoLoginReq(openid: string, auth_token: string, invite_code = ''): void {
    this.login('cproto.VivoLoginReq', { openid, auth_token, invite_code });
  }
  HonorLoginReq(union_token: string, invite_code = ''): void {
    this.login('cproto.HonorLoginReq', { union_token, invite_code });
  }
  MiLoginReq(uid: string, session_id: string, invite_code = ''): void {
    this.login('cproto.MiLoginReq', { uid, session_id, invite_code });
  }

  // Profile, shop and bag.

  UpdateAccountReq(nickname: string, avatar: string): void {
    this.send('cproto.UpdateAccountReq', { nickname, avatar });
  }
  ShopReq(shop_type: ShopType): void {
    this.send('cproto.ShopReq', { shop_type });
  }
  /** `to_coin`: the sycee that is bought turns into the coin goods at once. Gives the request's id. */
  PurchaseReq(shop_type: ShopType, id: Id, to_coin: boolean): number {
    return this.send('cproto.PurchaseReq', { shop_type, id, to_coin });
  }
  BackpackReq(): void {
    this.send('cproto.BackpackReq');
  }
  VirtOrdSubmitReq(phone: string, items: ItemCounts, remark = ''): void {
    this.send('cproto.VirtOrdSubmitReq', { phone, items, remark });
  }
  /**
   * The first three arguments are all strings, so the compiler doesn't notice when a call swaps
   * them. Their order also differs from that of the fields in the message.
   */
  PhysOrdSubmitReq(phone: string, recv_name: string, addr: string, items: ItemCounts, remark = ''): void {
    this.send('cproto.PhysOrdSubmitReq', { phone, items, recv_name, addr, remark });
  }
  ExchangeReq(fromid: number, toid: number, count: number): void {
    this.send('cproto.ExchangeReq', { fromid, toid, count });
  }
  ExchangeRateReq(fromid: number, toid: number): void {
    this.send('cproto.ExchangeRateReq', { fromid, toid });
  }

  // Membership, VIP and dress-up.

  MemberInfoReq(): void {
    this.send('cproto.MemberInfoReq');
  }
  /**
   * Gives the request's id, as `PurchaseReq` does.
   */
  BuyMemberReq(type: number): number {
    return this.send('cproto.BuyMemberReq', { type });
  }
  VipConfigReq(): void {
    this.send('cproto.VipConfigReq');
  }
  VipRewardReq(vip_level: number): void {
    this.send('cproto.VipRewardReq', { vip_level });
  }
  DecoInfoReq(category: number): void {
    this.send('cproto.DecoInfoReq', { category });
  }
  /**
   * Both arguments are numbers, with the piece first and its category second; `UnequipDecoReq`
   * takes the category alone.
   */
  EquipDecoReq(deco_id: number, category: number): void {
    this.send('cproto.EquipDecoReq', { deco_id, category });
  }
  UnequipDecoReq(category: number): void {
    this.send('cproto.UnequipDecoReq', { category });
  }

  // Tokens for pages outside the program.

  FishTokenReq(currency = ''): void {
    // `||` makes an explicit empty string fall back like a missing argument. The default is read
    // at each call, so a change in `GameConfig` counts from the next request on.
    this.send('cproto.FishTokenReq', { currency: currency || GameConfig.FishCurrency });
  }
  /**
   * `CustomerService` listens for the answer and for errors before it calls this, and takes its
   * listeners off when either comes or its time runs out.
   */
  CsTokenReq(): void {
    this.send('cproto.CsTokenReq');
  }

  /**
   * The common path of the login channels. A second login overwrites `loginRequest`, which
   * therefore names the latest alone; earlier pairs can still be found in `asked` by their own
   * ids.
   */
  private login(name: string, fields: Record<string, unknown>): void {
    this.loginRequest = this.send(name, fields);
    networkNewMgr.onLoginAsked();
  }

  /**
   * Keeps the route in one place and passes on the number from `ask`, which `login` and the
   * purchases need.
   */
  private send(name: string, fields?: Record<string, unknown>): number {
    return ask(Route.account, name, fields);
  }
}

/**
 * Shared by the whole program: a second instance would have a `loginRequest` and an `asked` of its
 * own, and know nothing of logins made through this one.
 */
export const accountSystem = new AccountSystem();
