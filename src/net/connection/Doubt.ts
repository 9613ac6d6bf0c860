import { msgCenter } from '../../core/bus/MsgCenter';
import { timer } from '../../core/Timer';
import { accountSystem } from '../systems/AccountSystem';
import { LOGIN_KNOWN } from '../systems/onLogin';

/** The account service is asked so often, in milliseconds. */
const pause = 1500;
const longestLimit = 16_000;

/**
 * A service refuses a player who is signed in as if he weren't. It may be out of order, and he plays on; or it hears of his
 * login a little late, and is asked again. The server has forgotten him only when the account service is silent, too.
 */
export class Doubt {
  isOpen = false;
  /** Once a line: a service that is out of order refuses that as well. */
  private isRepeated = false;
  /** It has so long for an answer, and longer on the next line: it may be the new login that it hears of late. */
  private limit = 4000;

  constructor(private readonly onForgotten: () => void) {}

  begin(): void {
    if (this.isOpen) return;
    this.isOpen = true;
    msgCenter.on('cproto.BackpackAck', this, this.onKnown);
    timer.loop(pause, this, this.ask);
    timer.once(this.limit, this, this.giveUp);
    this.ask();
  }

  onLineLost(): void {
    this.end();
    this.isRepeated = false;
    timer.clear(this, this.repeat);
  }

  private ask(): void {
    accountSystem.BackpackReq();
  }

  private onKnown(): void {
    this.end();
    if (!this.isRepeated) timer.once(pause, this, this.repeat);
    this.isRepeated = true;
  }

  private giveUp(): void {
    this.limit = Math.min(2 * this.limit, longestLimit);
    this.onForgotten();
  }

  private repeat(): void {
    msgCenter.notify(LOGIN_KNOWN);
  }

  private end(): void {
    this.isOpen = false;
    msgCenter.offAll(this);
    timer.clear(this, this.ask);
    timer.clear(this, this.giveUp);
  }
}
