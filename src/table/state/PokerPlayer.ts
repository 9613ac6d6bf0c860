import { GamePlayer } from '../../net/records/GamePlayer';
import { withFields } from '../../net/records/withFields';

/** What a player begins each hand with. */
const newHand = () => ({
  /** The own hand. Of others only what is left when the hand is over. */
  handCards: [] as readonly number[],
  handCount: 0,
  /** Since the last lead; empty for a pass, or for nothing yet. */
  lastPlayCards: [] as readonly number[],
  /** His last answer, in a round that nobody has won yet. */
  hasPassed: false,
  /** As the game's messages number it. */
  lastCardType: 0,
  winScores: 0,
  /** The server plays for the seat. */
  isTrust: false,
});

/** Who sits at a seat of a poker table, and how his hand goes. */
export class PokerPlayer extends withFields(GamePlayer, newHand) {
  /** Over the match. */
  curScores = 0;

  /** Before each hand: `curScores` stays. */
  resetRound(): void {
    this.renew();
  }

  override reset(): void {
    super.reset();
    this.resetRound();
    this.curScores = 0;
  }
}
