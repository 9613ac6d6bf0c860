import { msgCenter } from '../../../core/bus/MsgCenter';
import { userMatch } from '../../../net/records/UserMatch';
import { type AckTable, isTrusted } from '../../../table/flow/acks';
import { setTotalScore, takeFromHand } from '../../../table/flow/seats';
import { RunfastGamePhase as Phase, RunfastViewEvents as View } from '../rules/RunfastDef';
import type { RunfastProtoCardType } from '../rules/RunfastProtoCardType';
import type { RunfastData } from './RunfastData';

/** What the events tell the table's view. */
export interface RunfastViewPayloads {
  [View.GAME_START]: { property: string; scoreBase: number };
  [View.DEAL]: { seat: number; cards: readonly number[] };
  [View.PLAY_REQUEST]: { seat: number };
  [View.PLAY]: { seat: number; cards: readonly number[]; cardType: RunfastProtoCardType };
  [View.PASS]: { seats: readonly number[] };
  [View.GAME_OVER]: { winnerSeat: number };
  [View.TABLE_PLAYER]: { seat: number };
  [View.TRUST]: { seat: number; isTrust: boolean };
}

function tell<Event extends keyof RunfastViewPayloads>(event: Event, told: RunfastViewPayloads[Event]): void {
  msgCenter.notify(event, told);
}

export const runfastAcks: AckTable<RunfastData> = {
  'pb.RunfastGameStartAck': (table, { property, scores = [] }) => {
    table.resetRound();
    table.initRuleFromProperty(property || (userMatch.current?.property ?? ''));
    table.begin(Phase.Started, scores);
    tell(View.GAME_START, { property: table.property, scoreBase: table.scoreBase });
  },
  'pb.RunfastDealAck': (table, { seat = Math.max(0, table.selfSeat), hand_cards: cards = [] }) => {
    table.selfSeat = seat;
    for (let other = 0; other < table.getPlayerCnt(); other++)
      table.ensurePlayer(other).handCount ||= table.handCardNum;
    Object.assign(table.ensurePlayer(seat), { handCards: cards, handCount: cards.length });
    table.phase = Phase.Dealing;
    tell(View.DEAL, { seat, cards });
  },
  'pb.RunfastPlayRequestAck': (table, { seat = 0, lead = false, can_pass, must_heart3, ...question }) => {
    table.ask(Phase.Playing, seat, question);
    Object.assign(table, { lead, canPass: Boolean(can_pass), mustHeart3: Boolean(must_heart3) });
    if (lead) table.clearTrick();
    tell(View.PLAY_REQUEST, { seat });
  },
  'pb.RunfastPlayAck': (table, { seat = 0, cards = [], card_type: cardType = 0 }) => {
    const player = table.ensurePlayer(seat);
    player.lastPlayCards = cards;
    if (cards.length > 0) {
      takeFromHand(player, cards);
      table.setLastPlay(seat, cards, cardType);
    }
    tell(View.PLAY, { seat, cards, cardType });
  },
  'pb.RunfastPassAck': (table, { seats = [] }) => {
    for (const seat of seats) table.ensurePlayer(seat).lastPlayCards = [];
    if (seats.length > 0) tell(View.PASS, { seats });
  },
  'pb.RunfastGameOverAck': (table, { winner_seat: winnerSeat = -1, results = [] }) => {
    table.end(Phase.Over);
    table.winnerSeat = winnerSeat;
    for (const { seat = 0, win_scores = 0, cur_scores = 0, settle_scores = win_scores, cards } of results) {
      const player = table.ensurePlayer(seat);
      setTotalScore(player, cur_scores);
      Object.assign(player, { winScores: win_scores, settleScores: settle_scores });
      if (cards?.length) Object.assign(player, { handCards: cards, handCount: cards.length });
    }
    tell(View.GAME_OVER, { winnerSeat });
  },
  'pbbase.TrustAck': (table, ack) => table.setTrust(ack.seat ?? table.selfSeat, isTrusted(ack)),
};
