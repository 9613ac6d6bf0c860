import { msgCenter } from '../../core/bus/MsgCenter';
import { Route } from '../../core/defs/GameDef';
import { GameConfig } from '../../core/GameConfig';
import { timer } from '../../core/Timer';
import { engine } from '../../engine/engine';
import type { RecvMessage } from '../../net/connection/envelope';
import { networkMgr } from '../../net/connection/NetworkManager';
import { showTip } from '../../net/notices';
import { ANY_ERROR, ErrorCode, registerErrorHandler } from '../../net/systems/errorHandlers';
import { onLogin } from '../../net/systems/onLogin';
import { ask } from '../../net/systems/requests';
import { builtChannel } from '../builtChannels';
import { orderQuery } from './OrderQuery';
import {
  addPurchase,
  enter,
  findPurchase,
  isOwn,
  Phase,
  type Proof,
  type Purchase,
  purchases,
} from './purchases';

const confirmations = [
  'cproto.ConfirmApplePayAck',
  'cproto.ConfirmHuaweiPayAck',
  'cproto.ConfirmHonorPayAck',
];
const MAX_SENDS = 12;
const ANSWER_PATIENCE = 5000;
const RETRY_DELAY = 800;
/** Between a payment that was confirmed and the next one. */
const PAUSE = 5500;

/**
 * Carries proofs of payment to the server, one after the other: each until the server has confirmed it, over lost lines,
 * new logins and restarts, but none twice.
 */
class ProofQueue {
  /** Whose proof is on its way. */
  private current: Purchase | undefined;
  /** Those that the server wouldn't have, until a restart; until the next login, where nobody knows the buyer. */
  private readonly refused = new Set<Purchase>();
  /** The requests that were sent for the current one. */
  private requests: number[] = [];
  private isSending = false;
  private isResting = false;

  /** Only builds for stores that give proofs have it. */
  constructor() {
    for (const name of confirmations) msgCenter.on(name, this, this.onConfirmed);
    onLogin(this, this.onLogin);
    registerErrorHandler(ANY_ERROR, (code, message, _, { id }) => this.onRefused(id, code, message));
  }

  /** Nothing that this player has paid for waits. */
  get isEmpty(): boolean {
    return !purchases.some((each) => isOwn(each) && this.isWaiting(each));
  }

  /** A store may bring a payment up again, until it is told that the goods are there. */
  add(orderId: string, given: Omit<Proof, 'isConfirmed'>): void {
    const purchase = findPurchase(orderId) ?? addPurchase({ orderId, buyer: 0 });
    const { phase, proof } = purchase;
    if (proof?.payment === given.payment) {
      if (proof.isConfirmed) finish(proof);
      engine.console.warn('PaySystem', 'a payment that is known', orderId);
      return;
    }
    purchase.proof = { ...given, isConfirmed: false };
    enter(purchase, phase === Phase.Delivered ? phase : Phase.Paid);
    this.flush();
  }

  flush(): void {
    if (this.current && !mayBeOwn(this.current)) this.leave();
    this.current ??= this.next();
    const { current } = this;
    if (!current || this.isSending || this.isResting) return;
    if (this.requests.length >= MAX_SENDS) {
      this.giveUp(current);
    } else if (networkMgr.isSignedIn) {
      this.isSending = true;
      const { request, fields } = current.proof!;
      this.requests.push(ask(Route.pay, request, fields));
      timer.once(ANSWER_PATIENCE, this, this.onSilence);
    }
  }

  private next(): Purchase | undefined {
    return purchases.find((each) => mayBeOwn(each) && this.isWaiting(each));
  }

  private isWaiting(purchase: Purchase): boolean {
    return purchase.proof?.isConfirmed === false && !this.refused.has(purchase);
  }

  private onLogin(): void {
    for (const each of this.refused) if (!each.buyer) this.refused.delete(each);
    this.retryLater();
  }

  private retryLater(): void {
    timer.once(RETRY_DELAY, this, this.flush);
  }

  private onSilence(): void {
    this.isSending = false;
    this.retryLater();
  }

  /**
   * Counts as silence, unless it says that the goods are there. What may be another player's isn't tried again: his own
   * would wait behind it. He needn't hear of each.
   */
  private onRefused(id: number, code: number, message: string): boolean {
    if (!this.requests.includes(id) || code === ErrorCode.LOGIN_INVALID) return false;
    engine.console.warn('PaySystem', 'a proof of payment was refused', code, message);
    if (/already paid|已支付/.test(message)) this.onConfirmed({ id });
    else if (this.current?.buyer === 0) this.giveUp(this.current);
    return true;
  }

  private onConfirmed({ id }: Pick<RecvMessage, 'id'>): void {
    const { current } = this;
    if (!current || this.requests.length === 0 || (id !== 0 && !this.requests.includes(id))) return;
    this.leave();
    current.proof!.isConfirmed = true;
    enter(current, current.phase);
    this.isResting = true;
    timer.once(PAUSE, this, this.endRest);
    finish(current.proof!);
    orderQuery.settle(current);
  }

  private endRest(): void {
    this.isResting = false;
    this.flush();
  }

  private giveUp(purchase: Purchase): void {
    const { orderId } = purchase;
    engine.console.error('PaySystem', 'the server never confirmed the payment of', orderId);
    this.refused.add(purchase);
    this.leave();
    if (purchase.buyer)
      showTip(`支付已完成，但到账确认失败。\n请重启游戏；若仍未到账，请联系客服，订单号：${orderId}`);
    this.flush();
  }

  private leave(): void {
    this.current = undefined;
    this.requests = [];
    this.isSending = false;
  }
}

/** Whoever signs in may be a forgotten buyer. The server says whether he is. */
const mayBeOwn = (purchase: Purchase): boolean => purchase.buyer === 0 || isOwn(purchase);

function finish({ payment }: Proof): void {
  builtChannel(GameConfig.Channel)?.cashier?.finish?.(payment);
}

export const proofQueue = new ProofQueue();
