/*
 * Signs a client in to an account and ties its connection to that account. A table maps each
 * channel's request to the fields that identify the player and to a builder for the reply, and one
 * handler is made from each entry. Such a handler finds or opens the account through enter, then
 * passes it with the finished reply to signIn, which answers and moves the connection over.
 * Signing in by token skips enter, so it opens no account and takes no invitation.
 */
import { mapValues, pick } from 'es-toolkit';
import { type Message, message } from '../wire/messages';
import { Code, Refusal } from '../wire/Refusal';
import { type Account, isAvatar } from './Account';
import type { Accounts } from './Accounts';
import type { Call, Handlers } from './Call';

interface Way {
  /** The fields that can say who it is, the lasting ones first. */
  keys: string[];
  /**
   * Builds the whole reply. Builders that take only the account ignore whether it has just been
   * opened.
   */
  answer(account: Account, isNew: boolean): Message;
}

/**
 * Names the fields a client gets to see, so a field added to Account stays on the server until it
 * is listed here.
 */
export const playerInfo = (account: Account) =>
  pick(account, ['uid', 'nickname', 'avatar', 'items', 'equipped']);

const common = (account: Account) => ({
  player_info: playerInfo(account),
  entries: {},
  token: account.token,
  main_game_type: '',
});

/**
 * The names here become the handlers' names in logins, so a new entry is enough to serve another
 * channel.
 */
const ways: Record<string, Way> = {
  'cproto.LoginReq': {
    keys: ['account'],
    answer: (account) => message('cproto.LoginAck', common(account)),
  },
  'cproto.RegisterReq': {
    keys: ['account'],
    answer: (account) => message('cproto.RegisterAck', { ...common(account), award: {} }),
  },
  'cproto.WxLoginReq': {
    keys: ['code'],
    answer: (account) => {
      // This reply carries the token as session_key only, so the token is taken out of the common
      // fields first.
      const { token, ...rest } = common(account);
      return message('cproto.WxLoginAck', { ...rest, session_key: token });
    },
  },
  'cproto.WxAppLoginReq': {
    keys: ['code'],
    answer: (account, isNew) =>
      message('cproto.WxAppLoginAck', {
        ...common(account),
        openid: `openid-${account.uid}`,
        unionid: `unionid-${account.uid}`,
        is_register_user: isNew,
      }),
  },
  'cproto.AppleLoginReq': {
    keys: ['identity_token'],
    answer: (account, isNew) =>
      message('cproto.AppleLoginAck', { ...common(account), is_register_user: isNew }),
  },
  'cproto.OppoLoginReq': {
    keys: ['sso_id', 'token'],
    answer: (account) => message('cproto.OppoLoginAck', common(account)),
  },
  'cproto.HwLoginReq': {
    keys: ['game_player_id', 'authorization_code'],
    answer: (account) => message('cproto.HwLoginAck', common(account)),
  },
  'cproto.VivoLoginReq': {
    keys: ['openid', 'auth_token'],
    answer: (account) => message('cproto.VivoLoginAck', common(account)),
  },
  'cproto.HonorLoginReq': {
    keys: ['union_token'],
    answer: (account) => message('cproto.HonorLoginAck', common(account)),
  },
  'cproto.MiLoginReq': {
    keys: ['uid', 'session_id'],
    answer: (account) => message('cproto.MiLoginAck', common(account)),
  },
};

function enter(accounts: Accounts, { sent }: Call, keys: string[]) {
  // The first field that isn't empty wins: with an empty sso_id and the token "abc", the key is
  // "abc".
  const key = keys.map((name) => sent.text(name)).find(Boolean);
  if (!key) throw new Refusal(Code.NotAllowed, '缺少账号');
  const avatar = sent.text('avatar');
  // The ids of two channels may be alike.
  const name = `${keys[0]}:${key}`;
  // The prefix is the first listed field, whichever one was filled, so the case above enters
  // "sso_id:abc". Requests with the same first field share their accounts, as LoginReq and
  // RegisterReq do. An avatar that isn't allowed is dropped here without refusing the login.
  const entered = accounts.enter(name, sent.text('password'), isAvatar(avatar) ? avatar : undefined);
  // An invitation names who sent it.
  const host = accounts.all.find(({ uid }) => uid === sent.text('invite_code'));
  // Only a new account counts for an invitation, and a code that fits nobody is ignored. Just the
  // host's list grows here.
  if (entered.isNew) host?.friends.push(entered.account);
  return entered;
}

/** One connection for each account: an older one is thrown out. */
function signIn(accounts: Accounts, call: Call, account: Account, reply: Message): void {
  const { connection } = call;
  call.answer(reply);
  // Signing in again on the same connection must not kick it.
  if (account.connection !== connection) account.connection?.kick('账号在别处登录');
  // The line may have served another account until now.
  const last = accounts.on(connection);
  // Clearing has to come before setting: if the same account was already on this line, the other
  // order would leave it without a connection.
  if (last) last.connection = null;
  account.connection = connection;
  account.table?.welcome(account);
}

export const logins = (accounts: Accounts): Handlers => ({
  ...mapValues(ways, ({ keys, answer }) => (call: Call) => {
    const { account, isNew } = enter(accounts, call, keys);
    signIn(accounts, call, account, answer(account, isNew));
  }),
  'cproto.TokenLoginReq': (call) => {
    const account = accounts.byToken(call.sent.text('token'));
    if (!account) throw new Refusal(Code.UnknownToken, '请重新进入账号');
    signIn(accounts, call, account, message('cproto.LoginAck', common(account)));
  },
});
