import { timer } from '../../core/Timer';

const heartbeatInterval = 6000;
/** How long an answer may take, */
const watchTime = 1500;
/** or so many times what the handshake took: on a slow line that lives, each new connection would be as slow. */
const patience = 3;

/** Asks the server at a steady pace whether it still answers. */
export class Heartbeat {
  /** Survives a reconnection. */
  isPaused = false;
  /** Milliseconds that the server took for the handshake. */
  private roundTrip = 0;
  /** The server owes an answer. */
  private isAwaited = false;

  constructor(
    private readonly ask: () => void,
    private readonly onSilence: () => void,
  ) {}

  start(roundTrip = this.roundTrip): void {
    this.roundTrip = roundTrip;
    timer.loop(heartbeatInterval, this, this.askAgain);
  }

  stop(): void {
    timer.clear(this, this.askAgain);
    this.answered();
  }

  /** An answer may take longer than the pause between two questions: the next one must not put the limit off. */
  private askAgain(): void {
    if (this.isAwaited) this.ask();
    else this.beat();
  }

  /** Asks, and gives the server all its time for the answer. */
  beat(): void {
    if (this.isPaused) return;
    this.isAwaited = true;
    timer.once(Math.max(watchTime, patience * this.roundTrip), this, this.listenOnceMore);
    this.ask();
  }

  /** When the page stood still meanwhile, the answer may be there, and unread until the next frame. */
  private listenOnceMore(): void {
    timer.frameOnce(1, this, this.onSilence);
  }

  answered(): void {
    this.isAwaited = false;
    timer.clear(this, this.listenOnceMore);
    timer.clear(this, this.onSilence);
  }
}
