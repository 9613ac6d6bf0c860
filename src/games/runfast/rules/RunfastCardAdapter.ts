import { CardCodec, CardPoint, CardSuit } from '../../../cards/CardCodec';
import { RunFastCard } from './RunFastCard';
import { type CardColor, CardValue } from './RunfastDef';

/** Indexed by `CardColor`. */
const suits = [CardSuit.Heart, CardSuit.Diamond, CardSuit.Spade, CardSuit.Club];

/** The only place where the card integers of the table and the cards of the rules meet. */
export class RunfastCardAdapter {
  /** A joker gives an invalid card: the game deals none. */
  static toRunFastCard(card: number): RunFastCard {
    const point = CardCodec.pointValue(card);
    // A suit that isn't listed has index -1, which is ERROR.
    const color: CardColor = suits.indexOf(CardCodec.suit(card));
    return new RunFastCard(color, point === CardPoint.P2 ? CardValue.POINT_2 : point);
  }

  static toRunFastCards(cards: readonly number[]): RunFastCard[] {
    return cards.map(RunfastCardAdapter.toRunFastCard);
  }

  static fromRunFastCard({ color, value }: RunFastCard): number {
    return CardCodec.encode(
      suits[color] ?? CardSuit.Undefined,
      value === CardValue.POINT_2 ? CardPoint.P2 : value,
    );
  }

  static fromRunFastCards(cards: readonly RunFastCard[]): number[] {
    return cards.map(RunfastCardAdapter.fromRunFastCard);
  }
}
