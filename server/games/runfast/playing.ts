/*
 * Runs one hand from the opening lead until a seat has no cards left, and returns how the cards,
 * plays and bomb winnings stand then. Each turn is built from the last play, put to the seat
 * through ask, checked by judge and told to the table. The variable last drives it all: when the
 * turn comes back to its seat, everybody else has passed, so that seat leads and an unbeaten bomb
 * is paid.
 */
import { minBy } from 'es-toolkit';
import { CardCodec } from '../../../src/cards/CardCodec';
import { canBeat, hintsOf } from '../../../src/games/runfast/rules/ownTurn';
import { RunfastProtoCardType } from '../../../src/games/runfast/rules/RunfastProtoCardType';
import { message } from '../../wire/messages';
import { withoutCards } from '../deal';
import type { Hand, Part } from '../Game';
import { passTogether } from '../passTogether';
import { ask } from '../Question';
import { choosePlay } from './bot';
import { canPass, judge, type RunfastServerTurn } from './judge';
import type { RunfastRules } from './rules';

const PLAY_MS = 500;

export interface LastPlay {
  seat: number;
  cards: number[];
  type: RunfastProtoCardType;
}

/** How the cards lie when a hand is empty. */
export interface RunfastEnd {
  /** What each seat still holds. */
  hands: number[][];
  starter: number;
  /** How often each seat has played. */
  plays: number[];
  /** What each seat has won by bombs. */
  bombScores: number[];
  /** The play that emptied a hand, and whether it was a lead. */
  last: LastPlay;
  wasLead: boolean;
}

/** What a seat does whose time is over: as little as the rules allow. */
function latePlay(turn: RunfastServerTurn): number[] {
  // The order matters: pass if allowed, else lead the lowest card. What remains is a forced answer
  // or an opening lead that owes the heart three, where the lowest card might not do, so the
  // shortest hint is taken.
  if (canPass(turn)) return [];
  if (turn.lead && !turn.mustHeart3) return [minBy([...turn.handCards], CardCodec.point)!];
  return minBy(hintsOf(turn), (hint) => hint.length)!;
}

/** Everybody else pays for a bomb that nobody beat. Gives what each seat won. */
function payBomb(hand: Hand, seat: number, { bombBase }: RunfastRules): number[] {
  // With three seats, a bombBase of 2 and a base of 10, two transfers of 20 go to the seat. At a
  // bombBase of 0 settle still runs, because the caller adds its result seat by seat, but no
  // message is told.
  const others = hand.scores.map((_, other) => other).filter((other) => other !== seat);
  const scores = hand.settle(others.map((from) => ({ from, to: seat, coins: bombBase * hand.base })));
  if (bombBase) hand.tell(message('pb.RunfastScoreChangeAck', { score_reason: 0, scores }));
  return scores;
}

/** The play goes round until a hand is empty. */
export function* playOut(
  hand: Hand,
  dealt: readonly number[][],
  starter: number,
  rules: RunfastRules,
): Part<RunfastEnd> {
  const hands = [...dealt];
  const plays = hands.map(() => 0);
  let bombScores = hands.map(() => 0);
  // Naming the starter as last seat makes the first turn a lead, and INVALID keeps it from being
  // paid as a bomb.
  let last: LastPlay = { seat: starter, cards: [], type: RunfastProtoCardType.INVALID };
  // Reads last when called, so it has to run while last still holds the bomb.
  const settleBomb = () => {
    const won = payBomb(hand, last.seat, rules);
    bombScores = bombScores.map((score, seat) => score + won[seat]!);
  };
  // Under rotateLead the starter need not hold the heart three, so the duty applies to the opening
  // turn without that rule.
  let isFirst = true;
  for (let seat = starter; ; seat = (seat + 1) % hands.length) {
    const lead = seat === last.seat;
    // A beaten bomb has been replaced in last and earns nothing. A leader can't pass, so this turn
    // replaces last and the bomb is paid once.
    if (lead && last.type === RunfastProtoCardType.BOMB) settleBomb();
    const turn: RunfastServerTurn = {
      handCards: hands[seat]!,
      lead,
      lastPlayCards: lead ? [] : last.cards,
      lastCardType: lead ? RunfastProtoCardType.INVALID : last.type,
      mustHeart3: isFirst && rules.mustHeart3 === 1 && !rules.rotateLead,
      isBomb3AEnabled: rules.tripleABomb === 1,
      isShuaiWeiEnabled: rules.shuaiWei === 1,
      mustPlay: rules.mustPlay === 1,
    };
    isFirst = false;
    const { cards, type } = yield* ask<Omit<LastPlay, 'seat'>>(seat, {
      seconds: lead ? rules.leadTime : rules.discardTime,
      message: (asked) =>
        message('pb.RunfastPlayRequestAck', {
          seat,
          lead,
          can_pass: canPass(turn),
          must_heart3: turn.mustHeart3,
          ...asked,
        }),
      request: 'pb.RunfastPlayReq',
      read: (sent) => {
        const played = sent.numbers('cards');
        const verdict = judge(turn, played);
        return verdict && { cards: played, type: verdict.cardType };
      },
      bot: () => ({ cards: choosePlay(turn, hands[(seat + 1) % hands.length]!.length, hand.random) }),
      late: () => ({ cards: latePlay(turn) }),
      mayBeSilent: () => !lead && !canBeat(turn),
    });
    hand.busy(PLAY_MS);
    if (cards.length === 0) {
      hand.tell(message('pb.RunfastPassAck', { seats: [seat] }));
      continue;
    }
    hand.tell(message('pb.RunfastPlayAck', { seat, cards, card_type: type }));
    hands[seat] = withoutCards(hands[seat]!, cards);
    plays[seat]!++;
    last = { seat, cards, type };
    if (hands[seat]!.length === 0) {
      // No further turn will bring this bomb back to its seat, so it's paid before returning.
      if (type === RunfastProtoCardType.BOMB) settleBomb();
      return { hands, starter, plays, bombScores, last, wasLead: lead };
    }
    // The turn as the others would face it; each one's own cards are filled in below.
    const answer = { ...turn, lead: false, mustHeart3: false, lastPlayCards: cards, lastCardType: type };
    const passed = passTogether(hand, hands, seat, (handCards) => canBeat({ ...answer, handCards }));
    if (passed.length > 0) {
      hand.busy(PLAY_MS);
      hand.tell(message('pb.RunfastPassAck', { seats: passed }));
      // Jumps to the seat just before the player, so the loop's step returns the lead: after a
      // play by seat 0, passed is [1, 2] and the next seat is 0.
      seat = passed.at(-1)!;
    }
  }
}
