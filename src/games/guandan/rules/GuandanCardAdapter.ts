import { CardCodec, CardPoint } from '../../../cards/CardCodec';
import { GuandanCard, setCardLevelAndWildFlag } from './GuandanCard';
import { GUANDAN_CARD_RANK as Rank, GUANDAN_CARD_SUIT as Suit } from './GuandanCardDefine';

const isPlainPoint = (point: number) => point >= CardPoint.P2 && point <= CardPoint.A;

function rankOfPoint(point: number): Rank {
  if (point === CardPoint.JokerSmall) return Rank.BLACKJOKER;
  if (point === CardPoint.JokerBig) return Rank.REDJOKER;
  return isPlainPoint(point) ? point : Rank.INVALID;
}

/** Between the integers of the wire and the cards of the rules. */
export class GuandanCardAdapter {
  /** Without a level rank no card is marked as a level card or as wild. */
  static toGuanDanCard(protoCard: number, levelRank?: Rank | null): GuandanCard {
    const rank = rankOfPoint(CardCodec.pointValue(protoCard));
    const suit = rank >= Rank.BLACKJOKER ? Suit.SPECIALSUITS : CardCodec.suit(protoCard);
    const card = GuandanCard.createWithSuitAndRank(suit, rank);
    card.setProtoCard(protoCard);
    setCardLevelAndWildFlag(card, levelRank);
    return card;
  }

  static toGuanDanCards(protoCards?: readonly number[] | null, levelRank?: Rank | null): GuandanCard[] {
    return (protoCards ?? []).map((card) => GuandanCardAdapter.toGuanDanCard(card, levelRank));
  }

  /** A wild card comes back as the heart that it is, whatever it stands for. */
  static fromGuanDanCard(card: GuandanCard): number {
    if (card.getProtoCard()) return card.getProtoCard();
    const rank = card.getActualRank();
    if (rank === Rank.BLACKJOKER) return CardCodec.encode(CardCodec.SUIT_JOKER, CardPoint.JokerSmall);
    if (rank === Rank.REDJOKER) return CardCodec.encode(CardCodec.SUIT_JOKER, CardPoint.JokerBig);
    return isPlainPoint(rank) ? CardCodec.encode(card.getActualSuit(), rank) : 0;
  }

  static fromGuanDanCards(cards: readonly GuandanCard[]): number[] {
    return cards.map(GuandanCardAdapter.fromGuanDanCard);
  }

  /** The parts as the wire has them: jokers are points 13 and 14 here. @others */
  static toSimpleCard(protoCard: number): { suit: number; rank: number; flag: number } {
    return {
      suit: CardCodec.suit(protoCard),
      rank: CardCodec.pointValue(protoCard),
      flag: CardCodec.flag(protoCard),
    };
  }

  /** The card's place in the card recorder: two to ace, then the small and the big joker; -1 for none. */
  static jpqIndex(protoCard: number): number {
    const point = CardCodec.pointValue(protoCard);
    return point <= CardPoint.JokerBig ? point : -1;
  }
}
