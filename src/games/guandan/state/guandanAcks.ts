/*
 * Turns each server message of a Guandan hand into changes of the GuandanData record and a set of
 * view events. A handler gets the table and the message, writes the record first and then returns
 * an object whose keys are the events and whose values are their payloads; the order of the keys
 * is the order in which the views hear them. Tribute and return share the helpers askForCards,
 * showCard and moveCards, which work on one TributeStep each. Messages may come repeated, late or
 * ahead of their turn, as in a replayed history, so several handlers check the state of the record
 * before they change it.
 */
import { inRange, range } from 'es-toolkit';
import { assign } from '../../../engine/assign';
import { seatsOf } from '../../../net/replies/poker';
import { type Ack, type AckTable, followTrust } from '../../../table/flow/acks';
import { setTotalScore, takeFromHand } from '../../../table/flow/seats';
import { GUANDAN_CARD_RANK as Rank } from '../rules/GuandanCardDefine';
import {
  GuandanHandCardNum,
  GuandanGamePhase as Phase,
  GuandanProtoCardType as Type,
  GuandanViewEvents as View,
} from '../rules/GuandanDef';
import { CardRecorder } from './CardRecorder';
import type { GuandanData } from './GuandanData';
import type { DedicationRecord, TributeStep } from './TributeStep';

/** What the events tell the table's view. The record has it all; here is only what is new. */
export interface GuandanViewPayloads {
  [View.GAME_START]: { current_rank: Rank };
  [View.DEAL]: { seat: number; cards: readonly number[] };
  [View.ANTI_CONTRIBUTE]: { seats: readonly number[] };
  [View.CONTRIBUTE_REQUEST]: { seats: readonly number[] };
  [View.CONTRIBUTE]: { seat: number; card: number };
  [View.CONTRIBUTE_RESULT]: { items: readonly DedicationRecord[] };
  [View.RETURN_REQUEST]: { seats: readonly number[] };
  [View.RETURN]: { seat: number; card: number };
  [View.RETURN_RESULT]: { items: readonly DedicationRecord[] };
  /** `needClearSeats` have been passed over, as they have no cards left. */
  [View.PLAY_REQUEST]: { seat: number; needClearSeats: readonly number[] };
  /** No cards are a pass. */
  [View.PLAY]: { seat: number; cards: readonly number[]; cardType: Type };
  [View.GAME_OVER]: { winnerTeam: number };
  [View.TABLE_PLAYER]: { seat: number };
  [View.JIEFENG]: { seat: number };
  [View.PARTNER_HAND]: { seat: number; cards: readonly number[] };
  [View.TRUST]: { seat: number; isTrust: boolean };
  [View.BOMB_MULTI]: { multiple: number };
  [View.BANKRUPT]: { seat: number; score: number };
}

/**
 * TypeScript merges this into the bus's own News interface, which types the Guandan events there.
 * It has to stay an interface, as a type alias cannot be merged.
 */
declare module '../../../core/bus/News' {
  interface News extends GuandanViewPayloads {}
}

/**
 * The upper end of inRange is exclusive, hence the + 1 that lets the ace through. A missing rank,
 * or one outside such as 13, becomes TWO.
 */
const rankOf = (rank = 0): Rank => (inRange(rank, Rank.TWO, Rank.ACE + 1) ? rank : Rank.TWO);

/** Has no schema, as it is this game's alone. */
const ownMessages = {
  guandan_bombmulti_ack_msg: (table: GuandanData, ack: { multi?: number; multiple?: number }) =>
    raiseMultiple(table, ack.multi ?? ack.multiple),
};

/** In the game's wrapper the fields of a tribute may have other names. */
export const tributeNames = {
  contribute_card: 'card',
  return_card: 'card',
  from: 'from_seat',
  to: 'to_seat',
  resist_seat: 'seats',
  resist_seats: 'seats',
};

/**
 * Partial, because a message may raise no event at all: an empty object changes nothing for the
 * views.
 */
type Told = Partial<GuandanViewPayloads>;

/** What each message of the server changes in the record of its table, and what the views hear of it. */
export const guandanAcks: AckTable<GuandanData, GuandanViewPayloads> = {
  ...ownMessages,

  'pb.GuandanGameStartAck': (table, ack) => {
    table.start(ack);
    table.levelRank = rankOf(ack.current_rank);
    // Both names share one array here. That is sound as long as teamRanks is replaced and not
    // changed in place: the end of the hand assigns a new array, and formerTeamRanks keeps the
    // ranks of the start.
    table.formerTeamRanks = table.teamRanks = [rankOf(ack.team1_rank), rankOf(ack.team2_rank)];
    return { ...raiseMultiple(table, ack.multiple), [View.GAME_START]: { current_rank: table.levelRank } };
  },

  'pb.GuandanDealAck': (table, { seat = Math.max(0, table.selfSeat), hand_cards: cards = [] }) => {
    // Without a seat the hand goes to the own player, or to seat 0 while the own seat is still
    // negative.
    table.deal(seat, Phase.Dealing, cards, GuandanHandCardNum);
    table.recorder = new CardRecorder();
    // The cards of this hand count as seen from now on. The recorder must be new for each deal, or
    // cards of the last hand would be missing from its counts.
    table.recorder.openHand(seat, cards);
    return { [View.DEAL]: { seat, cards } };
  },

  'pb.GuandanAntiContributeAck': (table, ack) => {
    const seats = seatsOf(ack);
    // The phase is what makes askForCards refuse later requests, so it must be set even if no
    // seats are named.
    assign(table, { phase: Phase.AntiContribute, antiContributeSeats: seats, currentActionSeat: -1 });
    return { [View.ANTI_CONTRIBUTE]: { seats } };
  },

  'pb.GuandanContributeRequestAck': (table, ack) => askForCards(table, 'contribute', ack),
  'pb.GuandanContributeAck': (table, ack) => showCard(table, table.contribute, ack),
  'pb.GuandanContributeResultAck': (table, ack) => {
    // The moves are made before the held request is asked, so that the return starts from hands
    // that already contain the tributes. The request is cleared as well, or a repeated result
    // would ask it again.
    const moved = moveCards(table, table.contribute, ack);
    const held = table.heldReturnRequest;
    table.heldReturnRequest = null;
    return held ? { ...moved, ...askForCards(table, 'return', held) } : moved;
  },

  'pb.GuandanReturnRequestAck': (table, ack) => {
    // The request for the return can overtake the result of the tribute. It is then kept
    // unanswered, with no event, until that result arrives.
    if (table.contribute.isOver) return askForCards(table, 'return', ack);
    table.heldReturnRequest = ack;
    return {};
  },
  'pb.GuandanReturnAck': (table, ack) => showCard(table, table.return, ack),
  'pb.GuandanReturnResultAck': (table, ack) => moveCards(table, table.return, ack),

  'pb.GuandanPlayRequestAck': (
    table,
    { seat = 0, lead = false, can_pass = false, jiefeng = false, ...question },
  ) => {
    // Has to be read before the trick is cleared or filtered below. In an empty trick the seat
    // itself stands in, which gives a distance of 0 and no seats passed over.
    const last = table.trick.at(-1)?.seat ?? seat;
    const needClearSeats = lead ? [] : seatsBetween(last, seat, table.getPlayerCnt());
    table.ask(Phase.Playing, seat, { ...question, lead });
    assign(table, { canPass: can_pass, jiefeng });
    // A lead opens a new trick. Otherwise the earlier plays of the seats passed over are dropped,
    // so that the trick holds plays of the current round.
    if (lead) table.clearTrick();
    else forgetInTrick(table, needClearSeats);
    // The take-over stands first, as the views hear it before the turn it explains.
    return { ...(jiefeng && { [View.JIEFENG]: { seat } }), [View.PLAY_REQUEST]: { seat, needClearSeats } };
  },

  'pb.GuandanPlayAck': (table, ack: Ack<'pb.GuandanPlayAck'> & { multi?: number }) => {
    const { seat = 0, cards = [], card_type: cardType = Type.INVALID } = ack;
    const player = table.play(seat, cards, cardType);
    table.isTributeLate = false;
    // Each seat has at most one entry, and the newest stands last. The next request relies on this
    // order when it takes the last entry as the seat the turn comes from.
    forgetInTrick(table, [seat]);
    table.trick = [...table.trick, { seat, cards }];
    const play = { [View.PLAY]: { seat, cards, cardType } };
    // A pass ends here: it shows no cards to the recorder, finishes nobody and leaves the multiple
    // alone.
    if (cards.length === 0) return play;
    table.recorder.play(seat, cards);
    // The own finishRank is still 0 while the others are counted, so the first one out gets 1 + 0
    // and the next 1 + 1. A place already known is kept by the ||=.
    if (player.handCount === 0) player.finishRank ||= 1 + countFinished(table);
    if (table.isScored) return play; // with its bombs
    const isBomb = cardType === Type.BOMB || cardType === Type.KING_BOMB;
    // With || a 0 counts as not said. A told multiple wins; failing that a bomb doubles, for
    // example 1 to 2, and other plays give 0, which raises nothing.
    const multiple = ack.multi || ack.multiple || (isBomb ? 2 * table.multiple : 0);
    return { ...raiseMultiple(table, multiple), ...play };
  },

  'pb.GuandanPartnerHandAck': (table, { seat = 0, hand_cards: cards = [] }) => {
    table.openHand(seat, cards);
    table.recorder.openHand(seat, cards);
    return { [View.PARTNER_HAND]: { seat, cards } };
  },

  'pb.GuandanGameOverAck': (table, { results = [], ...end }) => {
    table.end(Phase.Over, results);
    const { winner_team: winnerTeam = 0, upgrades = [] } = end;
    assign(table, { winnerTeam, upgrades });
    const [team1, team2] = table.teamRanks;
    // A rank that is not told stays as it was: ranks [3, 0] with only team1_rank 6 become [6, 0].
    table.teamRanks = [rankOf(end.team1_rank ?? team1), rankOf(end.team2_rank ?? team2)];
    // A missing list leaves the hand untouched, while an empty one is opened as a hand without
    // cards.
    for (const { seat = 0, cards } of results) if (cards) table.openHand(seat, cards);
    return { ...raiseMultiple(table, end.multiple), [View.GAME_OVER]: { winnerTeam } };
  },

  'cproto.TablePlayerAck': (_table, { seat = 0 }) => ({ [View.TABLE_PLAYER]: { seat } }),

  'pbbase.TrustAck': (table, ack) => ({ [View.TRUST]: followTrust(table, ack) }),

  'pbbase.BankruptAck': (table, { seat = 0, ...ack }) => {
    const score = Number(ack.score ?? 0);
    setTotalScore(table.ensurePlayer(seat), score);
    return { [View.BANKRUPT]: { seat, score } };
  },
};

/** 0: not said. */
function raiseMultiple(table: GuandanData, multiple = 0): Told {
  if (multiple <= 0) return {};
  // Replaces the value and does not multiply it, so callers have to pass the full new multiple.
  table.multiple = multiple;
  return { [View.BOMB_MULTI]: { multiple } };
}

function forgetInTrick(table: GuandanData, seats: readonly number[]): void {
  table.trick = table.trick.filter(({ seat }) => !seats.includes(seat));
}

/**
 * Counts whoever has a place already, so it must run before the new place is written.
 */
const countFinished = (table: GuandanData) =>
  table.playerInfoMap.filter(({ finishRank }) => finishRank > 0).length;

/** The seats that a turn has passed over on its way from one to another. */
function seatsBetween(from: number, to: number, count: number): number[] {
  // Adding count keeps the difference from going negative. From 3 to 2 of 4 seats the distance is
  // 3, so steps 1 and 2 give seats 0 and 1. From 1 to 3 it is 2, which gives seat 2. Neighbours
  // and equal seats give an empty range.
  const distance = (to - from + count) % count;
  return range(1, Math.max(1, distance)).map((step) => (from + step) % count);
}

type Kind = DedicationRecord['kind'];
/**
 * The keys are also the names of the two TributeStep fields of the table, as askForCards reaches
 * them by table[kind]. Renaming one side alone breaks the other.
 */
const steps = {
  contribute: {
    phase: Phase.Contribute,
    asks: View.CONTRIBUTE_REQUEST,
    shows: View.CONTRIBUTE,
    moves: View.CONTRIBUTE_RESULT,
  },
  return: { phase: Phase.Return, asks: View.RETURN_REQUEST, shows: View.RETURN, moves: View.RETURN_RESULT },
} as const;

/** Several seats may be asked at once; the own one counts first. Nobody is asked any more when the tribute is resisted. */
function askForCards(table: GuandanData, kind: Kind, ack: Ack<'pb.GuandanContributeRequestAck'>): Told {
  if (table.phase === Phase.AntiContribute) return {};
  const seats = seatsOf(ack);
  // For seats [3, 0] and own seat 0 this asks seat 0; without the own seat it takes the first, and
  // -1 if the list is empty.
  table.ask(steps[kind].phase, seats.includes(table.selfSeat) ? table.selfSeat : (seats[0] ?? -1), ack);
  table[kind].seats = seats; // in a replay, others have shown their cards before
  return { [steps[kind].asks]: { seats } };
}

/** One of them has chosen his card, which lies open until the others have chosen too. */
function showCard(
  table: GuandanData,
  step: TributeStep,
  { seat = 0, card = 0 }: Ack<'pb.GuandanReturnAck'>,
): Told {
  // Comes before the check below, so the seat's turn ends even when no card is named or the step
  // is over already.
  table.endTurn(seat);
  if (card === 0 || step.isOver) return {};
  // The card leaves the hand here and not when it moves. The entry in shown tells moveCards that
  // it must not be taken a second time.
  takeFromHand(table.ensurePlayer(seat), [card]);
  step.shown = [...step.shown, { seat, card }];
  return { [steps[step.kind].shows]: { seat, card } };
}

function moveCards(
  table: GuandanData,
  step: TributeStep,
  { items = [] }: Ack<'pb.GuandanReturnResultAck'>,
): Told {
  // Guards against a repeated result, which would move the cards and count them twice.
  if (step.isOver) return {};
  // The result came after play had begun. GuandanTable.draw still shows the tribute then, until
  // the first play resets the flag.
  table.isTributeLate = table.phase === Phase.Playing;
  const { kind, shown } = step;
  step.moves = items.map(({ from_seat: from = 0, to_seat: to = 0, card = 0 }) => ({ kind, from, to, card }));
  for (const { from, to, card } of step.moves) {
    // Who never showed his card, as when only the result is told, pays it now.
    if (!shown.some(({ seat }) => seat === from)) takeFromHand(table.ensurePlayer(from), [card]);
    const receiver = table.ensurePlayer(to);
    receiver.handCount++;
    // The count rises for each receiver, but the card joins only a hand whose cards are known.
    // Adding it to a hidden hand would make one card look like the whole hand.
    if (receiver.handCards.length > 0) receiver.handCards = [...receiver.handCards, card];
    table.recorder.move(card, from, to);
  }
  return { [steps[kind].moves]: { items: step.moves } };
}
