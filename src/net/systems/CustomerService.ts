import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { isOppoAndroidChannel } from '../../core/channel/ChannelUtil';
import { settings } from '../../core/settings';
import { timer } from '../../core/Timer';
import { addQuery } from '../../core/utils/UrlUtil';
import { host } from '../../host/host';
import { NetworkState, networkNewMgr } from '../connection/NetworkNewManager';
import { showToast } from '../notices';
import { userinfo } from '../records/UserInfo';
import type { Reply } from '../replies/Schema';
import { accountSystem } from './AccountSystem';

const answerTimeout = 8000;
/** The public pictures; higher numbers begin again. */
const pictureCount = 84;

const isNative = () => host.os !== 'browser' && host.os !== 'wechat';
const sayUnavailable = () => showToast('客服暂不可用');

/** A built-in picture's number becomes its public address. */
function resolveAvatarPublicUrl(avatar: string): string {
  const text = avatar.trim();
  const number = Number(text);
  if (!(number > 0)) return text;
  return `${settings.avatarUrl}/head/head_${number % pictureCount || 1}.png`;
}

/** The page's address with the identity that the server vouches for. */
function pageAddress(token: Reply<'cproto.CsTokenAck'>): string {
  const identity = {
    identifier: token.identifier,
    hmac: token.identifier_hash,
    nickname: token.nickname,
    avatar: resolveAvatarPublicUrl(token.avatar),
    channel: token.channel,
    email: token.email,
  };
  return addQuery(token.h5_url.trim(), identity);
}

/** Opens the customer-service page of the apps, which the server names on request. */
export class CustomerService {
  private pending = false;

  open(): void {
    if (isOppoAndroidChannel() || !isNative()) {
      sayUnavailable();
    } else if (this.pending) {
      return;
    } else if (!userinfo.isSignedIn) {
      showToast('请先登录');
    } else if (networkNewMgr.getState() !== NetworkState.Connected) {
      sayUnavailable();
    } else {
      this.pending = true;
      msgCenter.on(convertMsg2ViewMsg('cproto.CsTokenAck'), this, this.onCsTokenAck);
      msgCenter.on('cproto.ErrorAck', this, this.clearPending);
      timer.once(answerTimeout, this, this.onTokenTimeout);
      accountSystem.CsTokenReq();
    }
  }

  /** The app's shell, which may find out later that it can't open the page. @others */
  onOpenExternalUrlFailure(): void {
    sayUnavailable();
  }

  private onCsTokenAck(token: Reply<'cproto.CsTokenAck'>): void {
    this.clearPending();
    try {
      // Anything else could start another app, with the player's identity in its hands.
      if (!/^https?:\/\//.test(token.h5_url.trim())) throw new Error('no web address');
      host.page.open(pageAddress(token));
    } catch {
      // An error may quote the address, which the log must not hold.
      sayUnavailable();
    }
  }

  private onTokenTimeout(): void {
    this.clearPending();
    sayUnavailable();
  }

  private clearPending(): void {
    this.pending = false;
    msgCenter.offAll(this);
    timer.clear(this, this.onTokenTimeout);
  }
}

export const customerService = new CustomerService();
