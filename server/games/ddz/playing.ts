/*
 * Carries the play from the landlord's lead to the first empty hand, asking one seat per turn. An
 * answer is judged against the last cards played, then taken from the seat's hand, added to the
 * pile and announced. Hands, counts, pile and multiplier are updated inside the Playing object
 * that was passed in, which is where the caller finds the result.
 */
import { minBy } from 'es-toolkit';
import { CardCodec } from '../../../src/cards/CardCodec';
import { canBeat } from '../../../src/games/ddz/rules/canBeat';
import { DdzCardType } from '../../../src/games/ddz/rules/DdzDef';
import { message } from '../../wire/messages';
import { withoutCards } from '../deal';
import type { Hand, Part } from '../Game';
import { ask } from '../Question';
import { choosePlay } from './bot';
import { judge } from './judge';
import { type DdzRules, raise } from './rules';

/** How long clients turn the bottom cards over, and show a rocket. */
const BOTTOM_MS = 2700;
const ROCKET_MS = 1350;

/** From the landlord's first play to the end. */
export interface Playing {
  /** What each seat still holds. */
  hands: number[][];
  lord: number;
  multiplier: number;
  /** How often each seat has played. */
  plays: number[];
  /** What lies on the table, the first card first. */
  pile: number[];
}

interface LastPlay {
  seat: number;
  cards: number[];
  type: DdzCardType;
}

/** The play goes round until a hand is empty. */
export function* playOut(hand: Hand, playing: Playing, rules: DdzRules): Part<void> {
  const { hands, lord, plays, pile } = playing;
  let last: LastPlay = { seat: lord, cards: [], type: DdzCardType.INVALID };
  hand.busy(BOTTOM_MS);
  for (let seat = lord; hands.every((cards) => cards.length > 0); seat = (seat + 1) % hands.length) {
    // The turn is back at whoever played last, so the others have passed and there is nothing to
    // beat. Starting last at the landlord makes the very first turn a lead as well.
    const lead = seat === last.seat;
    const toBeat = lead ? { cards: [], type: DdzCardType.INVALID } : last;
    const turn = {
      handCards: hands[seat]!,
      lead,
      lastPlayCards: toBeat.cards,
      lastCardType: toBeat.type,
    };
    const { cards, type } = yield* ask<Omit<LastPlay, 'seat'>>(seat, {
      seconds: lead ? rules.leadTime : rules.discardTime,
      message: (asked) => message('pb.DdzPlayRequestAck', { seat, lead, ...asked }),
      request: 'pb.DdzPlayReq',
      read: (sent) => {
        const played = sent.numbers('cards');
        const verdict = judge(turn, played);
        return verdict && { cards: played, type: verdict.cardType };
      },
      bot: () => ({
        cards: choosePlay({
          ...turn,
          seat,
          lordSeat: lord,
          lastPlaySeat: last.seat,
          handCounts: hands.map((held) => held.length),
        }),
      }),
      mayBeSilent: () => !lead && !canBeat(turn.handCards, turn.lastPlayCards, turn.lastCardType),
      // A lead can't be a pass, so the lowest card goes; the loop condition guarantees that there
      // is one. In any other turn, being late is a pass.
      late: () => ({ cards: lead ? [minBy(hands[seat]!, CardCodec.point)] : [] }),
    });
    if (cards.length > 0) {
      // This is the array inside playing, so the new row is what ends the loop and later shows
      // score who won.
      hands[seat] = withoutCards(hands[seat]!, cards);
      plays[seat]!++;
      pile.push(...cards);
      last = { seat, cards, type };
    }
    const isBomb = type === DdzCardType.BOMB || type === DdzCardType.JOKER_BOMB;
    // Raised before the announcement, which so carries the new value: 2 becomes 4, or 3 under a
    // bombCap of 3.
    if (isBomb) playing.multiplier = raise(playing.multiplier, rules);
    hand.tell(message('pb.DdzPlayAck', { seat, cards, card_type: type, multiplier: playing.multiplier }));
    if (type === DdzCardType.JOKER_BOMB) hand.busy(ROCKET_MS);
  }
}
