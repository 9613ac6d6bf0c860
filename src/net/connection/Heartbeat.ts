import { timer } from '../../core/Timer';

const heartbeatInterval = 6000;
/** How long an answer may take. */
const watchTime = 1500;

/** Asks the server at a steady pace whether it still answers. */
export class Heartbeat {
  /** Survives a reconnection. */
  isPaused = false;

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
    timer.once(watchTime, this, this.listenOnceMore);
    this.ask();
  }

  /** When the page stood still meanwhile, the answer may be there, and unread until the next frame. */
  private listenOnceMore(): void {
    timer.frameOnce(1, this, this.onSilence);
  }

  answered(): void {
    timer.clear(this, this.listenOnceMore);
    timer.clear(this, this.onSilence);
  }
}
