import { timer } from '../../core/Timer';
import { host } from '../../host/host';

const heartbeatInterval = 6000;
/** While an answer is due, the line may be silent for so long at least, */
const shortestLimit = 1500;
/** and at most: nobody can play where answers take longer. */
const longestLimit = 18_000;
/** An answer may take so many times longer than others did. */
const patience = 3;
/** For the first login. Who has to stand in a queue must not lose his place there. */
const loginLimit = 30_000;

/** Asks the server at a steady pace whether it still answers. */
export class Heartbeat {
  /** Survives a reconnection. */
  isPaused = false;
  /** Milliseconds. A slow answer raises it, and so does a line that was given up; quick answers lower it by and by. */
  private limit = shortestLimit;
  /** When the question was asked whose answer is due. */
  private askedAt: number | null = null;

  constructor(
    private readonly ask: () => void,
    private readonly onSilence: () => void,
  ) {}

  /**
   * On a new line, whose handshake took so many milliseconds, or during which the page slept. The service that answers
   * may be far slower than that.
   */
  start(handshake = 0): void {
    const likely = patience * Math.max(shortestLimit, handshake);
    this.limit = Math.min(Math.max(this.limit, likely), longestLimit);
    timer.loop(heartbeatInterval, this, this.askAgain);
  }

  stop(): void {
    timer.clear(this, this.askAgain);
    this.endWatch();
  }

  /** An answer may take longer than the pause between two questions: the next one must not put the limit off. */
  private askAgain(): void {
    if (this.askedAt === null) this.beat();
    else this.ask();
  }

  /** Asks, and gives the server all its time for the answer. */
  beat(): void {
    if (this.isPaused) return;
    this.watch(this.limit);
    this.ask();
  }

  /** While it is paused nothing else is asked: a line that swallows logins is dead, too. */
  onLoginAsked(): void {
    if (this.isPaused && this.askedAt === null) this.watch(loginLimit);
  }

  /** Whatever a service says is a sign of life. The gateway's own packets are none: it may stand before dead ones. */
  onWord(): void {
    if (this.isPaused) this.endWatch();
    else if (this.askedAt !== null) this.listen(this.limit);
  }

  answered(): void {
    if (this.askedAt === null) return;
    // The answer may have lain there unread while the program slept.
    const took = Math.min(host.uptime() - this.askedAt, this.limit);
    this.limit = Math.min(Math.max(shortestLimit, 0.9 * this.limit, patience * took), longestLimit);
    this.endWatch();
  }

  private watch(limit: number): void {
    this.askedAt = host.uptime();
    this.listen(limit);
  }

  private listen(limit: number): void {
    timer.clear(this, this.giveUp);
    timer.once(limit, this, this.listenOnceMore);
  }

  private endWatch(): void {
    this.askedAt = null;
    timer.clear(this, this.listenOnceMore);
    timer.clear(this, this.giveUp);
  }

  /** When the page stood still meanwhile, the answer may be there, and unread until the next frame. */
  private listenOnceMore(): void {
    timer.frameOnce(1, this, this.giveUp);
  }

  /** A server that has too much to do is silent as well: it must not get all its players anew, again and again. */
  private giveUp(): void {
    this.limit = Math.min(2 * this.limit, longestLimit);
    this.onSilence();
  }
}
