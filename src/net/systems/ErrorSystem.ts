import { msgCenter } from '../../core/bus/MsgCenter';
import { EventId } from '../../core/defs/EventDef';
import { UIStateType, YUX_COMMON_UI } from '../../core/defs/UIEnum';
import { timer } from '../../core/Timer';
import { engine } from '../../engine/engine';
import { uiSystem } from '../../ui/BaseUISystem';
import type { RecvMessage } from '../connection/envelope';
import { networkMgr } from '../connection/NetworkManager';
import { NetworkEvent, networkNewMgr } from '../connection/NetworkNewManager';
import { showTip, showToast } from '../notices';
import type { Reply } from '../replies/Schema';
import {
  ErrorCode,
  isClaimed,
  isForStranger,
  registerErrorHandler,
  unregisterErrorHandler,
} from './errorHandlers';
import { showKickTip } from './kickTip';
import { isOldNews, subscribeToNews } from './oldNews';
import { listen, whole } from './replyTable';

/** How long a kick stays without a tip after the return from another program. */
const NAVIGATE_SUPPRESS_MS = 5000;

/** What follows when the player has read the tip. */
const afterTip: Partial<Record<number, string>> = {
  [ErrorCode.InsufficientBalance]: EventId.INSUFFICIENT_BALANCE_MSG,
  [ErrorCode.PlayerBalanceHigh]: EventId.PLAYER_BALANCE_HIGH_MSG,
};

/** For whoever waits for an answer, and where the server sends a code alone. */
const FAILED = '操作未成功，请重试';

const post = (name: string) => () => void msgCenter.notify(name);
const reLogin = post('reLoginMsg');

function tell(ack: Reply<'cproto.ErrorAck'>): void {
  const { code, message, detail } = ack;
  const text = message || detail ? `${message}\n${detail}` : FAILED;
  const next = afterTip[code];
  if (!isForStranger(ack)) showTip(text, next ? post(next) : undefined);
  // Who is in plays on meanwhile.
  else if (networkMgr.isSignedIn) showToast(message || detail);
  else showTip(`登录已失效，正在重新登录...\n${text}`);
}

/** Tells the player what the server refused, and that the account was logged in elsewhere. */
export class ErrorSystem {
  readonly registerErrorHandler = registerErrorHandler;
  readonly unregisterErrorHandler = unregisterErrorHandler;

  private isAway = false;
  /** Such a kick waits for the player's return. */
  private isKick = false;

  /** The player is in another mini program, where the account may log in: a kick is then no news, until he is back. */
  get isNavigate(): boolean {
    return this.isAway;
  }
  set isNavigate(isAway: boolean) {
    this.isAway = isAway;
    if (isAway) this.clearSoon();
  }

  subscribe(): void {
    msgCenter.on('cproto.ErrorAck', this, this.onError);
    subscribeToNews();
    listen(this, { 'cproto.NeedPayAck': whole });
    msgCenter.on(NetworkEvent.kick, this, this.onKick);
    msgCenter.on(UIStateType.Open, this, this.onViewOpen);
    engine.events.on('show', this.onShow, this);
  }

  private onError(record: RecvMessage<'cproto.ErrorAck'>): void {
    if (isClaimed(record) || networkMgr.isSigningIn) return;
    const { ack } = record.data;
    if (ack.code === ErrorCode.LOGIN_INVALID) {
      reLogin();
      if (networkMgr.isSignedIn && networkNewMgr.isTapped(record.id)) showToast(FAILED);
    } else if (ack.code === ErrorCode.LOGIN_FREQUENTLY) {
      timer.once(1000, this, reLogin);
    } else {
      if (isForStranger(ack)) msgCenter.notify('forceReLogin');
      if (!isOldNews(record)) tell(ack);
    }
  }

  private onKick(): void {
    if (!this.isNavigate) {
      showKickTip();
      return;
    }
    this.isKick = true;
    if (!networkMgr.isInHide) timer.frameOnce(1, this, this.recoverFromNavigateKick);
  }

  private recoverFromNavigateKick(): void {
    if (!this.isNavigate || networkMgr.isInHide) return;
    this.isKick = false;
    this.clearSoon();
    networkMgr.resumeAfterNavigateKick();
  }

  private clearSoon(): void {
    timer.once(NAVIGATE_SUPPRESS_MS, this, this.clearNavigateFlag);
  }

  /** In the background the player may still be in the other program. */
  private clearNavigateFlag(): void {
    if (networkMgr.isInHide) return;
    this.isNavigate = false;
    this.isKick = false;
  }

  private onShow(): void {
    if (!this.isNavigate) return;
    this.clearSoon();
    if (!this.isKick) return;
    networkMgr.resumeAfterNavigateKick();
    this.isNavigate = false;
    this.isKick = false;
  }

  /** A new scene or a result closes the tip, and with it the only way back. */
  private onViewOpen(): void {
    if (networkMgr._beKick && !this.isNavigate && !uiSystem.isOpen(YUX_COMMON_UI.UI_Tips)) showKickTip();
  }
}

export const errorSystem = new ErrorSystem();
