import { msgCenter } from '../../core/bus/MsgCenter';
import { timer } from '../../core/Timer';
import { engine } from '../../engine/engine';
import { ApiMsgEnum } from '../../net/Api';
import type { RecvMessage } from '../../net/connection/envelope';
import { networkMgr } from '../../net/connection/NetworkManager';
import { showTip } from '../../net/notices';
import { ANY_ERROR, ErrorCode, registerErrorHandler } from '../../net/systems/errorHandlers';
import { onLogin } from '../../net/systems/onLogin';
import { orderQuery } from './OrderQuery';

/** What a store gives when it has taken the money, for the server to check. */
interface Proof {
  orderId: string;
  /** The store's own number of the payment. */
  payment: string;
  /** Gives the request's id. */
  send(): number;
  /** The goods are delivered. Called again when the store brings the payment up again. */
  onConfirmed?(): void;
}

const MAX_SENDS = 12;
const ANSWER_PATIENCE = 5000;
const RETRY_DELAY = 800;
/** Between a payment that was confirmed and the next one. */
const PAUSE = 5500;

/**
 * Carries proofs of payment to the server, one after the other: each until the server has confirmed it, over lost lines
 * and new logins, but none twice.
 */
class ProofQueue {
  private readonly waiting: Proof[] = [];
  /** All payments that ever came here. */
  private readonly known = new Set<string>();
  private readonly confirmed = new Set<string>();
  /** The requests that were sent for the first one that waits. */
  private requests: number[] = [];
  private isSending = false;
  private isResting = false;

  /** Only builds for stores that give proofs have it. */
  constructor() {
    const { ConfirmApplePayAck, ConfirmHuaweiPayAck, ConfirmHonorPayAck } = ApiMsgEnum;
    for (const name of [ConfirmApplePayAck, ConfirmHuaweiPayAck, ConfirmHonorPayAck])
      msgCenter.on(name, this, this.onConfirmed);
    onLogin(this, this.retryLater);
    registerErrorHandler(ANY_ERROR, (code, message, _, { id }) => this.onRefused(id, code, message));
  }

  get isEmpty(): boolean {
    return this.waiting.length === 0;
  }

  add(proof: Proof): void {
    const { payment } = proof;
    if (this.confirmed.has(payment)) proof.onConfirmed?.();
    if (this.known.has(payment)) {
      engine.console.warn('PaySystem', 'a payment that is known', proof.orderId);
      return;
    }
    this.known.add(payment);
    this.waiting.push(proof);
    this.flush();
  }

  flush(): void {
    const [proof] = this.waiting;
    if (!proof || this.isSending || this.isResting) return;
    if (this.requests.length >= MAX_SENDS) {
      this.giveUp(proof);
      this.flush();
    } else if (networkMgr.isSignedIn) {
      this.isSending = true;
      this.requests.push(proof.send());
      timer.once(ANSWER_PATIENCE, this, this.onSilence);
    }
  }

  private retryLater(): void {
    timer.once(RETRY_DELAY, this, this.flush);
  }

  private onSilence(): void {
    this.isSending = false;
    this.retryLater();
  }

  /** Counts as silence, unless it says that the goods are there. The player needn't hear of each. */
  private onRefused(id: number, code: number, message: string): boolean {
    if (!this.requests.includes(id) || code === ErrorCode.LOGIN_INVALID) return false;
    engine.console.warn('PaySystem', 'a proof of payment was refused', code, message);
    if (/already paid|已支付/.test(message)) this.onConfirmed({ id });
    return true;
  }

  private onConfirmed({ id }: Pick<RecvMessage, 'id'>): void {
    const [proof] = this.waiting;
    if (!proof || this.requests.length === 0 || (id !== 0 && !this.requests.includes(id))) return;
    this.next();
    this.confirmed.add(proof.payment);
    this.isResting = true;
    timer.once(PAUSE, this, this.endRest);
    proof.onConfirmed?.();
    orderQuery.settle(proof.orderId);
  }

  private endRest(): void {
    this.isResting = false;
    this.flush();
  }

  private giveUp({ orderId }: Proof): void {
    engine.console.error('PaySystem', 'the server never confirmed the payment of', orderId);
    this.next();
    showTip(`支付已完成，但到账确认失败。\n请重启游戏；若仍未到账，请联系客服，订单号：${orderId}`);
  }

  private next(): void {
    this.waiting.shift();
    this.requests = [];
    this.isSending = false;
    timer.clear(this, this.onSilence);
    timer.clear(this, this.flush);
  }
}

export const proofQueue = new ProofQueue();
