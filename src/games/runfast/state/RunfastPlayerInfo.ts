import { withFields } from '../../../net/records/withFields';
import { PokerPlayer } from '../../../table/state/PokerPlayer';

const newHand = () => ({
  /** What the hand has brought, as it is shown at its end. */
  settleScores: 0,
  /** What the score is made of, in words for the result window. */
  scoreText: '',
  /** Cards left at the end. */
  remainCount: 0,
  /** The server says that he loses double. */
  closed: false,
  /** Plays of this hand. */
  putCardCount: 0,
  /** Led the hand's first play. */
  isFirstPut: false,
});

export class RunfastPlayerInfo extends withFields(PokerPlayer, newHand) {}
