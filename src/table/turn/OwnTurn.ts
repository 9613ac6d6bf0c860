import type { TurnClock } from '../clock/TurnClock';
import type { HandCards } from '../hand/HandCards';
import type { ActionPanel } from '../panel/ActionPanel';
import type { SeatSlot } from '../seats/slots';

/** What the own player is asked. */
export interface Question {
  /** The group of buttons that answer it. */
  buttons: string;
  disabled?: readonly string[];
  /** Buttons that would make no sense now. */
  hidden?: readonly string[];
  seconds: number;
  /** After them the player may still decide for so long: what the table has shown before took it from him. */
  spentSeconds?: number;
  /** Nothing can be lost by waiting. */
  isCalm?: boolean;
  /** Plays the raised cards, where cards are asked for. */
  playButton?: string;
  /** What the hint button raises, one after another. */
  hints?: readonly (readonly number[])[];
  /** When the seconds are over. Without it the server decides. */
  timeOut?(): void;
}

interface Parts {
  buttons: ActionPanel;
  clock: TurnClock;
  hand: Pick<HandCards, 'raised' | 'raise'>;
  seats: { slotOf(seat: number): SeatSlot };
}

/** Whose turn it is, and the own player's part in it: the clock, the buttons, and the hints. */
export class OwnTurn {
  /** Null while others think. */
  question: Question | null = null;
  /** Whether the raised cards may be sent. */
  canPlay: () => boolean = () => this.parts.hand.raised.length > 0;
  /** The one that the next click raises. */
  private nextHint = 0;

  constructor(private readonly parts: Parts) {
    parts.clock.onTimeout = () => {
      const { question } = this;
      const end = () => question === this.question && question?.timeOut?.();
      parts.clock.scheduleOnce(end, question?.spentSeconds ?? 0);
    };
  }

  /** The own player may play cards now. */
  get isPlaying(): boolean {
    return this.question?.playButton !== undefined;
  }

  ask(question: Question): void {
    const { buttons, clock } = this.parts;
    this.question = question;
    this.nextHint = 0;
    buttons.show(question.buttons, question.disabled, question.hidden);
    clock.startClock('self', question.seconds, question.isCalm);
    this.refreshPlayButton();
  }

  /** Other cards are raised now. */
  refreshPlayButton(): void {
    const { buttons, hand } = this.parts;
    const { buttons: group = '', playButton } = this.question ?? {};
    if (playButton) buttons.offerPlay(group, playButton, hand.raised.length, this.canPlay());
  }

  /** Somebody thinks, and the own player is asked nothing. */
  watch(seat: number, seconds: number): void {
    const { seats, clock } = this.parts;
    clock.startClock(seats.slotOf(seat), seconds);
  }

  close(): void {
    this.question = null;
    this.parts.buttons.hide();
    this.parts.clock.closeClock();
  }

  raiseHint(): void {
    const hints = this.question?.hints ?? [];
    const hint = hints[this.nextHint % hints.length];
    if (!hint) return;
    this.nextHint++;
    this.parts.hand.raise(hint);
  }

  /** The hint button begins with the best hint again. */
  resetHints(): void {
    this.nextHint = 0;
  }
}
