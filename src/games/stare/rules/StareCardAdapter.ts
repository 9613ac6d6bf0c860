import { CardCodec, CardPoint, CardSuit } from '../../../cards/CardCodec';
import { StarePokerCard } from './StarePokerCard';
import { StarePokerCardColor, StarePokerCardValue, StarePokerDef } from './StarePokerDef';

/** Identities of the wild cards that the card counter makes up. */
const isMadeUp = (original: number) =>
  original >= StarePokerDef.LZ_ORGINAL_INDEX && original < StarePokerDef.LZ_ORGINAL_INDEX + 16;

/** The only place where the card integers of the table and the cards of the rules meet. */
export class StareCardAdapter {
  static toStareCard(card: number): StarePokerCard {
    const value = CardCodec.point(card);
    if (value > StarePokerCardValue.P2) {
      const { JOKER } = StarePokerCardColor;
      const point = StarePokerCardValue.WILD - StarePokerCardValue.DIFF;
      return new StarePokerCard(JOKER, point, StarePokerDef.WILD, StarePokerDef.WILD_NIL, card);
    }
    // Suits and colours have the same numbers.
    const suit = CardCodec.suit(card);
    const color = suit in StarePokerCardColor ? suit : StarePokerCardColor.DIAMOND;
    return new StarePokerCard(color, value - StarePokerCardValue.DIFF, StarePokerDef.NOTWILD, 0, card);
  }

  static toStareCards(cards: readonly number[]): StarePokerCard[] {
    return cards.map(StareCardAdapter.toStareCard);
  }

  /** A card that came from the wire goes back as the same integer, whatever it stood for. */
  static fromStareCard(card: StarePokerCard): number {
    if (card.original > 0 && !isMadeUp(card.original)) return card.original;
    if (card.isWild) return CardCodec.encode(CardSuit.Joker, CardPoint.JokerBig);
    return CardCodec.encode(card.color, card.isP2() ? CardPoint.P2 : card.value - 2);
  }

  static fromStareCards(cards: readonly StarePokerCard[]): number[] {
    return cards.map(StareCardAdapter.fromStareCard);
  }

  /** The key of the card in the card counter. */
  static jpqKey(card: number): number {
    const { isWild, value } = StareCardAdapter.toStareCard(card);
    return isWild ? StarePokerCardValue.WILD : value;
  }
}
