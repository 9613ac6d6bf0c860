import { pick } from 'es-toolkit';
import { PokerPlayer } from '../../../table/state/PokerPlayer';

export class RunfastPlayerInfo extends PokerPlayer {
  /** What the hand has brought, as it is shown at its end. */
  settleScores = 0;
  /** What the score is made of, in words for the result window. */
  scoreText = '';
  /** Cards left at the end. */
  remainCount = 0;
  /** The server says that he loses double. */
  closed = false;
  /** Plays of this hand. */
  putCardCount = 0;
  /** Led the hand's first play. */
  isFirstPut = false;

  override resetRound(): void {
    super.resetRound();
    Object.assign(this, pick(new RunfastPlayerInfo(), ofHand));
  }
}

/** What a new hand puts back. */
const ofHand = [
  'settleScores',
  'scoreText',
  'remainCount',
  'closed',
  'putCardCount',
  'isFirstPut',
] as const satisfies (keyof RunfastPlayerInfo)[];
