/*
 * Plays one hand from the first lead until both seats of a team have no cards left. `playOut`
 * walks round the table, asks each seat that still has cards for a play, has it judged against the
 * last one, and takes the cards out of `hands`. The variable `last` carries the state of a round:
 * it is null for a lead and otherwise holds the play to beat.
 */
import { minBy } from 'es-toolkit';
import { GuandanCardAdapter } from '../../../src/games/guandan/rules/GuandanCardAdapter';
import type { GUANDAN_CARD_RANK as Rank } from '../../../src/games/guandan/rules/GuandanCardDefine';
import { GuandanProtoCardType } from '../../../src/games/guandan/rules/GuandanDef';
import { getSinglePatternRank } from '../../../src/games/guandan/rules/kinds';
import { message } from '../../wire/messages';
import { withoutCards } from '../deal';
import type { Hand, Part } from '../Game';
import { ask } from '../Question';
import { type BotTurn, canPlay, choosePlay } from './bot';
import { judgePlay } from './judge';
import { partnerOf } from './levels';
import type { GuandanRules } from './rules';

const PLAY_MS = 500;

interface LastPlay {
  seat: number;
  cards: number[];
  cardType: GuandanProtoCardType;
}

/**
 * The hand must not be empty. Strength depends on the level `rank`, so the cards are compared by
 * pattern rank and not by their numbers.
 */
function lowestCard(hand: readonly number[], rank: Rank): number {
  const cards = GuandanCardAdapter.toGuanDanCards(hand, rank);
  return minBy(cards, (card) => getSinglePatternRank(card.getActualRank(), rank))!.getProtoCard();
}

const isBomb = (type: GuandanProtoCardType) =>
  type === GuandanProtoCardType.BOMB || type === GuandanProtoCardType.KING_BOMB;

/** How the cards lie when a team is out. */
export interface GuandanEnd {
  /** The seats in the order in which they went out. */
  places: number[];
  /** What bombs have made of the hand. */
  multiple: number;
}

/** The play goes round until a team is out. */
export function* playOut(
  hand: Hand,
  hands: number[][],
  starter: number,
  rank: Rank,
  rules: GuandanRules,
): Part<GuandanEnd> {
  const places: number[] = [];
  let multiple = 1;
  // Looks the hand up each time, because a play replaces the array in `hands`.
  const isOut = (seat: number) => hands[seat]!.length === 0;
  const showPartner = (seat: number) => {
    const partner = partnerOf(seat);
    const hand_cards = [...hands[partner]!];
    hand.tell(message('pb.GuandanPartnerHandAck', { seat: partner, hand_cards }), seat);
  };
  if (rules.doubleOpen) for (const seat of hands.keys()) showPartner(seat);

  let last = null as LastPlay | null;
  for (let seat = starter; ; seat = (seat + 1) % hands.length) {
    // The turn has come back to the seat that played last, so everybody else has passed. Seats
    // that are out must be tested too, before they are skipped, or a round won with somebody's
    // last cards would never end.
    const isRoundOver: boolean = last?.seat === seat;
    const jiefeng: boolean = isRoundOver && isOut(seat);
    if (isRoundOver) last = null;
    // If seat 1 goes out and nobody beats it, seat 3 leads in its place, and the turn then goes on
    // from 3 to 0.
    if (jiefeng) seat = partnerOf(seat);
    else if (isOut(seat)) continue;
    const lead: boolean = last === null;
    const turn: BotTurn = {
      hand: hands[seat]!,
      levelRank: rank,
      lastPlay: last,
      isPartnersPlay: last?.seat === partnerOf(seat),
      partnerCount: hands[partnerOf(seat)]!.length,
      opponentCounts: hands
        .filter((_, other) => other % 2 !== seat % 2)
        .map((cards) => cards.length)
        .filter(Boolean),
    };
    const { cards, cardType }: Omit<LastPlay, 'seat'> = yield* ask<Omit<LastPlay, 'seat'>>(seat, {
      seconds: lead ? rules.leadTime : rules.discardTime,
      message: (asked) =>
        message('pb.GuandanPlayRequestAck', { seat, lead, jiefeng, can_pass: !lead, ...asked }),
      request: 'pb.GuandanPlayReq',
      // The type of a play comes from the judge, not from the player; null means that the cards
      // don't make a play here.
      read: (sent) => {
        const cards = sent.numbers('cards');
        const cardType = judgePlay(turn, cards);
        return cardType === null ? null : { cards, cardType };
      },
      bot: () => ({ cards: choosePlay(turn, hand.random) }),
      mayBeSilent: () => !canPlay(turn),
      // A leader can't pass, so his lowest card goes; anybody else passes with no cards.
      late: () => ({ cards: lead ? [lowestCard(turn.hand, rank)] : [] }),
    });
    // Doubled before the play is told, so that the message already counts this bomb.
    if (hand.habits.countsBombs && isBomb(cardType)) multiple *= 2;
    hand.tell(message('pb.GuandanPlayAck', { seat, cards, card_type: cardType, multiple }));
    hand.busy(PLAY_MS);
    // A pass leaves `last` as it is; that is how the end of the round is noticed.
    if (cards.length === 0) continue;
    hands[seat] = withoutCards(hands[seat]!, cards);
    last = { seat, cards, cardType };
    if (!isOut(seat)) continue;
    places.push(seat);
    // Those left over follow in the order of their seats, however many cards they hold: after 0
    // and 2 are out, the places are 0, 2, 1, 3.
    if (isOut(partnerOf(seat))) {
      const last = [...hands.keys()].filter((other) => !places.includes(other));
      return { places: [...places, ...last], multiple };
    }
    showPartner(seat);
  }
}
