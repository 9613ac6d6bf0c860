import { partition, uniq } from 'es-toolkit';
import { CardCodec, CardPoint } from '../../cards/CardCodec';

/** What the table knows about the play beyond its cards. */
export interface LiveAiSelectHint {
  isBomb?: boolean;
  /** A run of singles or pairs. */
  isSequence?: boolean;
  isFlush?: boolean;
}

export type LiveAiSelectStep =
  { type: 'wait'; minMs: number; maxMs: number } | { type: 'raise'; cards: number[] };

/** How hard the run is to find among the other cards of the hand. */
export type SequenceTier = 'easy' | 'medium' | 'hard';

/** Time in which all groups are raised, as far as the bounds of the pauses allow. */
export const LIVE_AI_SELECT_BUDGET_MS = 900;
export const LIVE_AI_SEQUENCE_EASY_BUDGET_MS = 900;
export const LIVE_AI_SEQUENCE_MEDIUM_BUDGET_MS = 1200;
export const LIVE_AI_SEQUENCE_HARD_BUDGET_MS = 1500;

interface Pace {
  budget: number;
  /** Least milliseconds before the first group; up to 40 more are drawn. */
  leadIn: number;
  /** After the last group. */
  closing: [min: number, max: number];
  /** Between two groups; up to 30 more are drawn. */
  gap: [min: number, max: number];
}

const paces: Record<'oneGroup' | 'groups' | 'heavy' | SequenceTier, Pace> = {
  oneGroup: { budget: LIVE_AI_SELECT_BUDGET_MS, leadIn: 60, closing: [360, 480], gap: [40, 120] },
  groups: { budget: LIVE_AI_SELECT_BUDGET_MS, leadIn: 80, closing: [360, 480], gap: [40, 120] },
  heavy: { budget: LIVE_AI_SELECT_BUDGET_MS, leadIn: 120, closing: [420, 560], gap: [40, 120] },
  easy: { budget: LIVE_AI_SEQUENCE_EASY_BUDGET_MS, leadIn: 100, closing: [380, 500], gap: [50, 120] },
  medium: { budget: LIVE_AI_SEQUENCE_MEDIUM_BUDGET_MS, leadIn: 140, closing: [450, 580], gap: [55, 140] },
  hard: { budget: LIVE_AI_SEQUENCE_HARD_BUDGET_MS, leadIn: 180, closing: [520, 680], gap: [70, 160] },
};

const isRocket = (cards: readonly number[]) =>
  cards.length === 2 && cards.every((card) => CardCodec.pointValue(card) >= CardPoint.JokerSmall);

/** The cards of each point, in the order in which the points appear. */
const groupsOf = (cards: readonly number[]) =>
  uniq(cards.map(CardCodec.pointValue)).map((point) =>
    cards.filter((card) => CardCodec.pointValue(card) === point),
  );

/** The groups in which a player would raise the cards: triples and fours before what goes with them. */
export function buildLiveAiSelectSteps(cards: readonly number[], hint: LiveAiSelectHint = {}): number[][] {
  if (!cards.length) return [];
  if (hint.isBomb || isRocket(cards)) return [[...cards]];
  const groups = groupsOf(cards);
  const largest = Math.max(...groups.map((group) => group.length));
  if (largest < 3) return groups;
  return partition(groups, (group) => group.length >= Math.min(largest, 4)).flat();
}

export const isHeavyLiveAiPlay = (cards: readonly number[], hint: LiveAiSelectHint = {}): boolean =>
  !!hint.isBomb || isRocket(cards) || groupsOf(cards).some((group) => group.length >= 4);

export function sequenceSelectTier(
  cards: readonly number[],
  hand: readonly number[],
  hint: LiveAiSelectHint = {},
): SequenceTier {
  const easiest = hint.isFlush ? 'medium' : 'easy';
  const rest = hand.filter((card) => !cards.includes(card));
  if (!cards.length) return 'easy';
  if (rest.length <= 1) return easiest;
  const played = uniq(cards.map(CardCodec.pointValue));
  const low = Math.min(...played) - 1;
  const high = Math.max(...played) + 1;
  const near = uniq(rest.map(CardCodec.pointValue)).filter((point) => point >= low && point <= high);
  const ratio = near.length / played.length;
  if (ratio >= 0.8 || rest.length >= cards.length) return 'hard';
  return ratio >= 0.3 || rest.length >= 3 ? 'medium' : easiest;
}

/** How the played cards rise out of the hand, as a player's would. */
export function buildLiveAiSelectPlan(
  cards: readonly number[],
  hand: readonly number[] = [],
  hint: LiveAiSelectHint = {},
): LiveAiSelectStep[] {
  const groups = buildLiveAiSelectSteps(cards, hint);
  if (!groups.length) return [];
  const plain = isHeavyLiveAiPlay(cards, hint) ? 'heavy' : groups.length > 1 ? 'groups' : 'oneGroup';
  const { budget, leadIn, closing, gap } =
    paces[hint.isSequence ? sequenceSelectTier(cards, hand, hint) : plain];
  const even = Math.floor((budget - leadIn) / (groups.length - 1));
  const pause = Math.max(gap[0], Math.min(gap[1], even));
  return [
    ...groups.flatMap((group, i): LiveAiSelectStep[] => [
      i
        ? { type: 'wait', minMs: pause, maxMs: pause + 30 }
        : { type: 'wait', minMs: leadIn, maxMs: leadIn + 40 },
      { type: 'raise', cards: group },
    ]),
    { type: 'wait', minMs: closing[0], maxMs: closing[1] },
  ];
}
