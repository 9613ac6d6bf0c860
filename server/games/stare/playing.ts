import { minBy } from 'es-toolkit';
import { CardCodec } from '../../../src/cards/CardCodec';
import { canBeat, playsOf } from '../../../src/games/stare/rules/ownTurn';
import { StareCardAdapter } from '../../../src/games/stare/rules/StareCardAdapter';
import { StarePokerUtil } from '../../../src/games/stare/rules/StarePokerUtil';
import { StareProtoCardType } from '../../../src/games/stare/rules/StareProtoCardType';
import { message } from '../../wire/messages';
import { withoutCards } from '../deal';
import type { Hand, Part } from '../Game';
import { passTogether } from '../passTogether';
import { ask } from '../Question';
import { choosePlay } from './bot';
import { canPass, judge, type StareServerTurn } from './judge';
import type { StareRules } from './rules';

export const SEATS = 3;
/** How long clients show that nobody answered, and a bomb or a straight. */
const ROUND_MS = 1000;
const BIG_PLAY_MS = 1150;
const { INVALID, STRAIGHT, BOMB } = StareProtoCardType;

interface Play {
  cards: number[];
  type: StareProtoCardType;
}

interface LastPlay extends Play {
  seat: number;
  /** What a leader held before the lead; empty for answers. */
  ledFrom: readonly number[];
}

interface Dealt {
  hands: number[][];
  /** The cards to draw, the next one first. */
  wall: number[];
  banker: number;
}

/** How the cards lie when a hand is empty. */
export interface StareEnd extends Dealt {
  winner: number;
  /** How often each seat has played. */
  plays: number[];
  bombMultiplier: number;
  /** The seat that opened the way for the winner and pays for both losers; -1 for none. */
  culprit: number;
}

/** What a seat does whose time is over: as little as the rules allow. */
function latePlay(turn: StareServerTurn): number[] {
  if (canPass(turn)) return [];
  if (judge(turn, turn.handCards)) return [...turn.handCards];
  return minBy(
    playsOf(turn).map((play) => StareCardAdapter.fromStareCards(play.cards)),
    (cards) => cards.length * 100 + CardCodec.point(cards[0]!),
  )!;
}

/** Each seat takes a card, the winner of the round first. */
function draw(hand: Hand, { hands, wall }: Dealt, first: number): void {
  const draws = hands.flatMap((_, turn) => {
    const seat = (first + turn) % hands.length;
    const card = wall.shift();
    if (card === undefined) return [];
    hands[seat]!.push(card);
    return { seat, card };
  });
  if (draws.length === 0) return;
  for (const to of hand.habits.hidesDraws ? hands.keys() : [undefined]) {
    const told = draws.filter(({ seat }) => (to ?? seat) === seat);
    hand.tell(message('pb.SZDrawAck', { draws: told, wall_remain: wall.length }), to);
  }
}

/** Whether a seat went out because the one before led it a single, though it had other leads. */
function isLetGo({ seat, cards, ledFrom }: LastPlay, winner: number, winning: readonly number[]): boolean {
  const [hand, unseen] = [StareCardAdapter.toStareCards(ledFrom), StareCardAdapter.toStareCards(winning)];
  const isNext = ledFrom.length > 0 && winner === (seat + 1) % SEATS;
  return isNext && cards.length === 1 && winning.length === 1 && StarePokerUtil.isBaoPei(hand, 1, unseen);
}

/** The play goes round until a hand is empty. */
export function* playOut(hand: Hand, dealt: Dealt, rules: StareRules): Part<StareEnd> {
  const { hands, banker } = dealt;
  const plays = hands.map(() => 0);
  let bombMultiplier = 1;
  let last: LastPlay = { seat: banker, cards: [], type: INVALID, ledFrom: [] };
  for (let seat = banker; ; seat = (seat + 1) % hands.length) {
    const lead = seat === last.seat;
    if (lead && last.cards.length) {
      hand.busy(ROUND_MS);
      draw(hand, dealt, seat);
    }
    const handCards = hands[seat]!;
    const turn: StareServerTurn = {
      handCards,
      lead,
      lastPlayCards: lead ? [] : last.cards,
      mustPlay: rules.mustPlay === 1,
    };
    const { cards, type } = yield* ask<Play>(seat, {
      seconds: lead ? rules.lead : rules.follow,
      message: (asked) => message('pb.SZPlayRequestAck', { seat, lead, can_pass: canPass(turn), ...asked }),
      request: 'pb.SZPlayReq',
      read: (sent) => {
        const played = sent.numbers('cards');
        const verdict = judge(turn, played);
        return verdict && { cards: played, type: verdict.cardType };
      },
      bot: () => ({ cards: choosePlay(turn, hand.random) }),
      late: () => ({ cards: latePlay(turn) }),
      mayBeSilent: () => !lead && !canBeat(turn),
    });
    if (cards.length === 0) {
      hand.tell(message('pb.SZPassAck', { seats: [seat] }));
      continue;
    }
    if (type === BOMB) bombMultiplier *= 2;
    if (type === BOMB || type === STRAIGHT) hand.busy(BIG_PLAY_MS);
    hand.tell(message('pb.SZPlayAck', { seat, cards, card_type: type, bomb_multiplier: bombMultiplier }));
    hands[seat] = withoutCards(handCards, cards);
    plays[seat]!++;
    if (hands[seat]!.length === 0) {
      const culprit = rules.baoPei && !lead && isLetGo(last, seat, cards) ? last.seat : -1;
      return { ...dealt, winner: seat, plays, bombMultiplier, culprit };
    }
    last = { seat, cards, type, ledFrom: lead ? handCards : [] };
    const answer = { lead: false, lastPlayCards: cards };
    const passed = passTogether(hand, hands, seat, (handCards) => canBeat({ ...answer, handCards }));
    if (passed.length > 0) {
      hand.tell(message('pb.SZPassAck', { seats: passed }));
      seat = passed.at(-1)!;
    }
  }
}
