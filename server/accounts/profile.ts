/*
 * Answers a signed-in player's requests to change the profile and to get tokens for two services.
 * A change is checked, written to the account and sent back as the same player info that a login
 * gives. The token handlers make up random values for each request and store none of them.
 */
import { randomUUID } from 'node:crypto';
import { message } from '../wire/messages';
import { Code, Refusal } from '../wire/Refusal';
import { isAvatar } from './Account';
import type { Handlers } from './Call';
import { playerInfo } from './login';

const DAY_SECONDS = 86_400;

export const profile: Handlers = {
  /** An empty field is left as it is. */
  'cproto.UpdateAccountReq': ({ account, connection, sent }) => {
    const avatar = sent.text('avatar');
    // The check stands before both writes, so a refused avatar leaves the nickname unchanged too.
    if (avatar && !isAvatar(avatar)) throw new Refusal(Code.NotAllowed, '头像不可用');
    account.nickname = sent.text('nickname') || account.nickname;
    account.avatar = avatar || account.avatar;
    connection.send(message('cproto.PlayerInfoAck', playerInfo(account)));
  },

  // Nothing stands behind these two: the tokens are good for seeing the client use them.
  'cproto.CsTokenReq': ({ account, answer }) => {
    answer(
      message('cproto.CsTokenAck', {
        identifier: account.uid,
        identifier_hash: randomUUID(),
        nickname: account.nickname,
        avatar: account.avatar,
        channel: 'web',
        email: '',
        h5_url: 'https://service.invalid/',
      }),
    );
  },
  'cproto.FishTokenReq': ({ account, sent, world, answer }) => {
    // The clock counts milliseconds and the reply seconds: at 1,700,500 ms this gives 1,700 +
    // 86,400 = 88,100.
    const expiry = Math.floor(world.clock.now / 1000) + DAY_SECONDS;
    answer(
      message('cproto.FishTokenAck', {
        token: randomUUID(),
        uid: account.uid,
        currency: sent.text('currency'),
        expire_at: expiry,
        expireAt: expiry,
      }),
    );
  },
};
