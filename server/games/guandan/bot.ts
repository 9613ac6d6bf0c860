import type { Random } from '../../../src/cards/deck';
import { canBeat } from '../../../src/games/guandan/rules/canBeat';
import { resolveBeatPatternFromLastPlay } from '../../../src/games/guandan/rules/GuandanBeatPatternUtil';
import type { GuandanCard } from '../../../src/games/guandan/rules/GuandanCard';
import { GuandanCardAdapter } from '../../../src/games/guandan/rules/GuandanCardAdapter';
import type { GUANDAN_CARD_RANK as Rank } from '../../../src/games/guandan/rules/GuandanCardDefine';
import type { GuandanCardPattern } from '../../../src/games/guandan/rules/GuandanCardPattern';
import { GuandanHandCards } from '../../../src/games/guandan/rules/GuandanHandCards';
import { isBombKindPattern } from '../../../src/games/guandan/rules/kinds';
import { canReturn } from '../../../src/games/guandan/rules/tribute';
import { judgePlay, type Turn } from './judge';

/** What a player at the table sees besides the own cards. */
export interface BotTurn extends Turn {
  isPartnersPlay: boolean;
  /** Cards left with each opponent who is still in. */
  opponentCounts: readonly number[];
  partnerCount: number;
}

const LARGEST_PLAY = 10;
/** Against an opponent with no more cards than this, no card is saved. */
const DANGER = 8;

const isBomb = (play: GuandanCardPattern) => isBombKindPattern(play.getPattern());
/** Low for what should go first: weak cards, and many at once. */
const worth = (play: GuandanCardPattern) => play.getMainRank() - 2 * play.getCardCount();

const targetOf = ({ lastPlay, levelRank }: Turn) =>
  lastPlay && resolveBeatPatternFromLastPlay(lastPlay.cards, lastPlay.cardType, levelRank);

/** Whether the hand can do anything but pass. */
export function canPlay(turn: Turn): boolean {
  const target = targetOf(turn);
  const cards = GuandanCardAdapter.toGuanDanCards(turn.hand, turn.levelRank);
  return !target || canBeat(cards, target, turn.levelRank);
}

/** The cards to play; none is a pass. */
export function choosePlay(turn: BotTurn, random: Random): number[] {
  if (!canPlay(turn)) return [];
  const { hand, levelRank } = turn;
  const cards = GuandanCardAdapter.toGuanDanCards(hand, levelRank);
  const target = targetOf(turn);
  if (hand.length <= LARGEST_PLAY && judgePlay(turn, hand) !== null) return [...hand];
  if (target && turn.isPartnersPlay) return [];
  const play = target ? chooseFollow(cards, turn, target, random) : chooseLead(cards, turn);
  return play ? GuandanCardAdapter.fromGuanDanCards(play.getCards()) : [];
}

/** What the one-key arrange makes of the cards; each of its columns is a play. */
function arrange(cards: GuandanCard[], levelRank: Rank): GuandanHandCards {
  const hand = new GuandanHandCards({ cards, levelRank });
  hand.quickArrangeCards();
  return hand;
}

function chooseLead(cards: GuandanCard[], { levelRank, opponentCounts, partnerCount }: BotTurn) {
  const columns = arrange(cards, levelRank)
    .getDisplayCardPatterns()
    .toSorted((a, b) => worth(a) - worth(b));
  const ordinary = columns.filter((play) => !isBomb(play));
  // A bomb keeps the lead for the last other play.
  if (ordinary.length < 2) return columns.find(isBomb) ?? columns[0];
  const letsPartnerOut = ordinary.find((play) => play.getCardCount() === partnerCount);
  const letsNobodyOut = ordinary.find((play) => !opponentCounts.includes(play.getCardCount()));
  return letsPartnerOut ?? letsNobodyOut ?? ordinary.at(-1);
}

function chooseFollow(cards: GuandanCard[], turn: BotTurn, target: GuandanCardPattern, random: Random) {
  const hand = new GuandanHandCards({ cards, levelRank: turn.levelRank });
  const [hint] = hand.calcLargerCardPatternsForPromptV2(target);
  if (Math.min(...turn.opponentCounts) <= DANGER) return hint ?? hand.getPromptCardPatterns1()[0];
  return hint && isBomb(hint) && random() < 0.8 ? null : hint;
}

export function chooseTribute(hand: readonly number[], levelRank: Rank): number {
  const cards = GuandanCardAdapter.toGuanDanCards(hand, levelRank);
  const chosen = new GuandanHandCards({ cards, levelRank }).getRecommendDedicationCard()!;
  return GuandanCardAdapter.fromGuanDanCard(chosen);
}

/** The lowest card that may go, from the smallest group of the arranged hand. */
export function chooseReturn(hand: readonly number[], levelRank: Rank): number {
  const cards = arrange(GuandanCardAdapter.toGuanDanCards(hand, levelRank), levelRank)
    .getDisplayCardPatterns()
    .toSorted((a, b) => a.getCardCount() - b.getCardCount() || a.getMainRank() - b.getMainRank())
    .flatMap((column) => column.getCards());
  // A hand without a low card is next to impossible, but has to return one all the same.
  return GuandanCardAdapter.fromGuanDanCard(cards.find((card) => canReturn(card, levelRank)) ?? cards[0]!);
}
