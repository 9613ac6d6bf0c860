import { timer } from '../../core/Timer';

const heartbeatInterval = 6000;
/** How long an answer may take. */
const watchTime = 1500;

/** Asks the server at a steady pace whether it still answers. */
export class Heartbeat {
  /** Survives a reconnection. */
  isPaused = false;
  private isWaiting = false;

  constructor(
    private readonly ask: () => void,
    private readonly onSilence: () => void,
  ) {}

  start(): void {
    timer.loop(heartbeatInterval, this, this.beat);
  }

  stop(): void {
    timer.clear(this, this.beat);
    this.answered();
  }

  beat(): void {
    if (this.isPaused) return;
    this.isWaiting = true;
    this.ask();
    timer.once(watchTime, this, this.giveUp);
  }

  answered(): void {
    this.isWaiting = false;
    timer.clear(this, this.giveUp);
  }

  private giveUp(): void {
    if (!this.isWaiting) return;
    this.isWaiting = false;
    this.onSilence();
  }
}
