import { assign } from '../../../engine/assign';
import { fdSystem } from '../../../hall/rooms/FdSystem';
import { PokerFdRule } from '../../../hall/rooms/rules/PokerFdRule';
import { userMatch } from '../../../net/records/UserMatch';
import { type Ack, type AckTable, isTrusted } from '../../../table/flow/acks';
import { setTotalScore, takeFromHand } from '../../../table/flow/seats';
import { DdzGamePhase, DdzOverType } from '../rules/DdzDef';
import { HAND_SIZE } from '../rules/deck';
import type { DdzData } from './DdzData';

/** What some servers call the seats that may double. */
interface OtherSeats {
  seatlist?: number[];
  double_seats?: number[];
}

/** What each message of the server changes in the record of its table. */
export const ddzAcks: AckTable<DdzData> = {
  'pb.DdzGameStartAck': (table, { property = '', scores = [] }) => {
    table.resetRound();
    table.property = property;
    table.initRuleFromProperty(property);
    const room = fdSystem.isFdTable() && userMatch.current?.fdproperty;
    if (room) PokerFdRule.applyToGameData(table.gameType, table, room);
    table.begin(DdzGamePhase.Started, scores);
  },

  'pb.DdzDealAck': (table, { seat = Math.max(0, table.selfSeat), hand_cards = [] }) => {
    table.selfSeat = seat;
    for (let other = 0; other < table.getPlayerCnt(); other++)
      table.ensurePlayer(other).handCount ||= HAND_SIZE;
    assign(table.ensurePlayer(seat), { handCards: hand_cards, handCount: hand_cards.length });
    if (hand_cards.length > 0) {
      table.surplus.reset();
      table.surplus.reduce(hand_cards);
    }
    table.phase = DdzGamePhase.Dealing;
  },

  'pb.DdzCallRequestAck': (table, { seat = 0, scores = [], ...question }) => {
    table.ask(DdzGamePhase.Calling, seat, question);
    table.callOptions = scores;
  },

  'pb.DdzCallAck': (table, { seat = 0, score = 0 }) => {
    table.endTurn(seat);
    table.ensurePlayer(seat).callScore = score;
    table.callScore = Math.max(table.callScore, score);
  },

  'pb.DdzLandlordAck': (table, ack: Ack<'pb.DdzLandlordAck'> & { bottom_cards?: number[] }) => {
    const { lord_seat = 0, call_score = table.callScore, multiplier = 0, bottom_cards = [] } = ack;
    table.lordSeat = lord_seat;
    table.callScore = call_score;
    table.multiplier = multiplier >= 1 ? multiplier : Math.max(1, call_score);
    table.phase = DdzGamePhase.Doubling;
    for (const player of table.playerInfoMap) assign(player, { isLandlord: false, doubled: false });
    table.ensurePlayer(lord_seat).isLandlord = true;
    showBottomCards(table, bottom_cards);
  },

  'pb.DdzBottomAck': (table, { bottom_cards = [] }) => showBottomCards(table, bottom_cards),

  'pb.DdzDoubleRequestAck': (table, ack: Ack<'pb.DdzDoubleRequestAck'> & OtherSeats) => {
    const seats = ack.seats ?? ack.seatlist ?? ack.double_seats ?? [];
    table.ask(DdzGamePhase.Doubling, seats.includes(table.selfSeat) ? table.selfSeat : -1, ack);
    table.doubleSeats = seats;
  },

  'pb.DdzDoubleAck': (table, { seat = 0, doubled = false }) => {
    table.endTurn(seat);
    table.ensurePlayer(seat).doubled = Boolean(doubled);
  },

  'pb.DdzPlayRequestAck': (table, { seat = 0, lead = false, ...question }) => {
    table.ask(DdzGamePhase.Playing, seat, question);
    table.lead = Boolean(lead);
    if (lead) table.clearTrick();
  },

  'pb.DdzPlayAck': (table, { seat = 0, cards = [], card_type = 0, multiplier = 0 }) => {
    const player = table.ensurePlayer(seat);
    assign(player, { lastPlayCards: cards, hasPassed: cards.length === 0 });
    table.currentActionSeat = -1; // until the next request
    table.lastActionWasPass = cards.length === 0;
    raiseMultiplier(table, multiplier);
    if (cards.length === 0) return; // the play before it still has to be beaten
    takeFromHand(player, cards);
    player.lastDiscardList = [...player.lastDiscardList, cards];
    table.setLastPlay(seat, cards, card_type);
    if (seat !== table.selfSeat) table.surplus.reduce(cards);
  },

  'pb.DdzGameOverAck': (table, { over_type = DdzOverType.Normal, multiplier = 0, results = [], ...end }) => {
    table.end(DdzGamePhase.Over);
    table.overType = over_type;
    table.winnerRole = end.winner_role ?? 0;
    table.springType = end.spring_type ?? 0;
    table.surplus.clear();
    raiseMultiplier(table, multiplier);
    for (const { seat = 0, win_scores = 0, cur_scores = 0, cards, doubled = false } of results) {
      const player = table.ensurePlayer(seat);
      setTotalScore(player, cur_scores);
      player.winScores = win_scores;
      player.doubled = Boolean(doubled);
      if (cards) player.handCards = cards;
    }
  },

  'pbbase.TrustAck': (table, ack) => table.setTrust(ack.seat ?? table.selfSeat, isTrusted(ack)),
};

/** Below 1: not said. */
function raiseMultiplier(table: DdzData, multiplier: number): void {
  if (multiplier >= 1) table.multiplier = multiplier;
}

/** The landlord takes them once, though two messages may name them. */
function showBottomCards(table: DdzData, cards: readonly number[]): void {
  if (cards.length === 0) return;
  table.bottomCards = cards;
  if (table.isBottomTaken || table.lordSeat < 0) return;
  table.isBottomTaken = true;
  const landlord = table.ensurePlayer(table.lordSeat);
  if (table.lordSeat === table.selfSeat) {
    landlord.addHandCards(cards);
    table.surplus.reduce(cards);
  } else {
    landlord.addHandCardCount(cards.length);
  }
}
