import { GamePlayer } from '../../net/records/GamePlayer';

/** Who sits at a seat of a poker table, and how his hand goes. */
export class PokerPlayer extends GamePlayer {
  /** The own hand. Of others only what is left when the hand is over. */
  handCards: readonly number[] = [];
  handCount = 0;
  /** Since the last lead; empty for a pass, or for nothing yet. */
  lastPlayCards: readonly number[] = [];
  /** Won or lost in the last hand. */
  winScores = 0;
  /** The server plays for the seat. */
  isTrust = false;
  /** Over the match. */
  curScores = 0;

  /** Before each hand: `curScores` stays. */
  resetRound(): void {
    Object.assign(this, { handCards: [], handCount: 0, lastPlayCards: [], winScores: 0, isTrust: false });
  }

  override reset(): void {
    super.reset();
    this.resetRound();
    this.curScores = 0;
  }
}
