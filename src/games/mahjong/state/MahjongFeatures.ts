/*
 * Adds to the table what some rules need beyond the common game, and keeps its state in fields of
 * its own and in those inherited from MahjongTable. The exchange stores the tiles given and
 * received, then works out from the seats taking part who passes tiles to whom. The vote stores a
 * total and a start time together, and the seconds left are later worked out from both. Score
 * changes become flows in the player records, one for each cause, and lives bought back are summed
 * by seat.
 */
import { range } from 'es-toolkit';
import {
  DISSOLUTION_TYPE,
  EXCHANGE_TYPE_CLOCKWISE,
  EXCHANGE_TYPE_OPPOSITE,
  EXCHANGE_TYPE_UNTI_CLOCKWISE,
  FLOW_TYPE_HU,
  TILE_COLOR_UNKONWN,
} from '../../../core/defs/MahjongDef';
import { YuxTime } from '../../../core/utils/YuxTime';
import { userinfo } from '../../../net/records/UserInfo';
import type { Reply } from '../../../net/replies/Schema';
import { withAccess } from './access';
import { MahjongTable } from './MahjongTable';
import type { ScoreFlow } from './ScoreFlow';

const SEATS = range(4);
/**
 * Walks around a ring of four seats. The length is added because % keeps the sign in JavaScript:
 * next(0, -1) is (0 - 1 + 4) % 4 = 3, where it would otherwise be -1.
 */
const next = (seat: number, steps: number) => (seat + steps + SEATS.length) % SEATS.length;

/** How things stand in the vote to end a friend room. */
interface VoteMessage {
  DissolutionStatus?: readonly { Type: DISSOLUTION_TYPE; Seat: number }[];
  /** In seconds. */
  LeftTime?: number;
  /**
   * Stands in for LeftTime when that is missing or 0.
   */
  CountDown?: number;
}

/** What a bankrupt player can buy himself back in with. */
export interface RelivePlan {
  /** Its price in coins. */
  CV: number;
}

abstract class Fields extends MahjongTable {
  exchangeInAliveTiles_: number[] = [];
  applyDissolutionSeat_ = -1;
  dissolutionTotalMinute = 0;
  /** Seconds left. */
  dissolutionCount_ = 0;
  /**
   * Server time in milliseconds: adjustDissolutionTime divides the difference by 1000.
   */
  dissolutionStartTime_ = -1;
  relifePlans_: RelivePlan[] | undefined;
  curRelifePlan_: RelivePlan | undefined;
  maxRelifeCount_ = 0;
  leftRelifeCount_ = 0;
}

/** What only some rules have: the exchange of three tiles, the missing suit, votes, score flows, buying back in. */
export abstract class MahjongFeatures extends withAccess(
  Fields,
  {
    getExchangeTileIds: 'exchangTileIds_',
    getExchangeNewTileIds: 'exchangeNewTileIds_',
  },
  {},
) {
  // The exchange of three tiles

  setExchangeTileIds(ids: number[] = []): void {
    this.exchangTileIds_ = ids.sort((a, b) => a - b);
    // A copy, because updateExchangeOutAliveTiles takes tiles out of this list one by one while
    // the sorted list stays whole.
    this.exchangeOutAliveTiles_ = [...ids];
  }

  cleanExchangeTiles(): void {
    this.setExchangeTileIds();
  }

  /**
   * Hands out a copy, so a caller can change the result without touching the list kept here.
   */
  getExchangeOutAliveTileIds(): number[] {
    return [...this.exchangeOutAliveTiles_];
  }

  /** Whoever got the own tiles has shown one. */
  updateExchangeOutAliveTiles(seat: number, id: number): void {
    // The out seat of the own player is the one his tiles go to, so parseExchangeSeat has to run
    // before this can match.
    const isReceiver = this.getSelfPlayerInfo()?.getExchangeOutSeat() === seat;
    const index = this.exchangeOutAliveTiles_.indexOf(id);
    // Takes out a single copy: of [5, 5, 7] a shown 5 leaves [5, 7]. The check on the index
    // matters, since splice(-1, 1) would remove the last tile instead.
    if (isReceiver && index >= 0) this.exchangeOutAliveTiles_.splice(index, 1);
  }

  setExchangeNewTileIds(ids: readonly number[] = []): void {
    this.exchangeNewTileIds_ = [...ids].sort((a, b) => a - b);
  }

  setExchangeInAliveTileIds(ids: number[] = []): void {
    this.exchangeInAliveTiles_ = ids;
  }

  /** Tells each player whose tiles he gets, and who gets his. */
  parseExchangeSeat(): void {
    // Starts with the own seat and goes around, so seat 2 gives 2, 3, 0, 1. The test of seats[0]
    // below relies on this order. Seats without a player drop out through the empty list.
    const players = SEATS.flatMap((step) => this.getPlayerInfo(next(this.selfSeat, step)) ?? []);
    for (const player of players) {
      // Who doesn't take part gives to himself and gets from himself, so both of his seats are his
      // own.
      if (!player.isHaoPaiBuHuan()) continue;
      player.setExchangeOutSeat(player.seat);
      player.setExchangeInSeat(player.seat);
    }
    const seats = players.filter((player) => !player.isHaoPaiBuHuan()).map(({ seat }) => seat);
    // When the own player swaps with one neighbour, the direction follows from where that
    // neighbour sits. Left at the opposite type, the tiles would go two seats on, to somebody who
    // isn't taking part.
    if (seats.length === 2 && seats[0] === this.selfSeat) {
      if (seats[1] === next(this.selfSeat, 1)) this.exchangeType_ = EXCHANGE_TYPE_CLOCKWISE;
      if (seats[1] === next(this.selfSeat, -1)) this.exchangeType_ = EXCHANGE_TYPE_UNTI_CLOCKWISE;
    }
    // One player alone has nobody to swap with, so his seats stay as they were.
    if (seats.length < 2) return;
    seats.forEach((seat, place) => {
      // Steps among those who take part, not among all seats. For seats 0, 1, 3 and the clockwise
      // type, seat 0 gives to 3 and gets from 1, while seat 3 gives to 1 and gets from 0.
      const at = (steps: number) => seats[(place + steps + seats.length) % seats.length]!;
      const routes: Record<number, [out: number, into: number]> = {
        [EXCHANGE_TYPE_CLOCKWISE]: [at(-1), at(1)],
        [EXCHANGE_TYPE_UNTI_CLOCKWISE]: [at(1), at(-1)],
        [EXCHANGE_TYPE_OPPOSITE]: [next(seat, 2), next(seat, 2)],
      };
      // Undefined for a type without a route here; the players then keep the seats they had.
      const route = routes[this.exchangeType_];
      const player = this.getPlayerInfo(seat)!;
      if (route) player.setExchangeOutSeat(route[0]);
      if (route) player.setExchangeInSeat(route[1]);
    });
  }

  getSelfFixMissingColor(): number {
    return this.getSelfPlayerInfo()?.getFixMissingColor() ?? TILE_COLOR_UNKONWN;
  }

  // The vote to end a friend room

  setDissolutionType({ DissolutionStatus: votes, LeftTime, CountDown = 0 }: VoteMessage): void {
    // Without a list nothing changes. An empty list does go through: it clears the votes and, if
    // no time comes with it, sets the clock to 0.
    if (!votes) return;
    // The latest request counts. If the list holds none, the seat known from before stays.
    const asking = votes.findLast(({ Type }) => Type === DISSOLUTION_TYPE.LAUNCH);
    if (asking) this.applyDissolutionSeat_ = asking.Seat;
    // Rounded up, so 90 seconds are shown as 2 minutes. CountDown doesn't change the minutes.
    if (LeftTime) this.dissolutionTotalMinute = Math.ceil(LeftTime / 60);
    this.dissolutionTotalTime = LeftTime || CountDown;
    this.setDissolutionCount(this.dissolutionTotalTime);
    // Must be stamped along with the total, since the time left is the total less what has passed
    // since this moment.
    this.setDissolutionStartTime();
    // One vote for each seat; if a seat comes twice, the later entry wins.
    this.dissolutionTypes_ = new Map(votes.map(({ Type, Seat }) => [Seat, Type]));
  }

  getDissolutionTypeBySeat(seat: number): DISSOLUTION_TYPE | undefined {
    return this.dissolutionTypes_.get(seat);
  }

  setDissolutionCount(seconds = 0): void {
    this.dissolutionCount_ = Math.max(0, seconds);
  }

  setDissolutionStartTime(): void {
    this.dissolutionStartTime_ = YuxTime.getCurrentServerTime();
  }

  override adjustDissolutionTime(): void {
    // Works from the fixed total instead of counting down, so late or uneven calls add up no
    // error. With a total of 120 and 45.9 seconds gone, passed is 45 and 75 are left. Before a
    // full second has gone by, the count stays untouched.
    const passed = Math.floor((YuxTime.getCurrentServerTime() - this.dissolutionStartTime_) / 1000);
    if (passed >= 1) this.setDissolutionCount(this.dissolutionTotalTime - passed);
  }

  getDissolutionRefuse(): number[] {
    return this.seatsThatSay(DISSOLUTION_TYPE.REFUSE);
  }

  /** All but the one who has asked. */
  isAllAgreeDissolution(): boolean {
    // The seat that has asked is stored as LAUNCH and so isn't among those who agree, hence the
    // one less: at a table of four, three must agree. A single refusal is enough to make this
    // false.
    const agreed = this.seatsThatSay(DISSOLUTION_TYPE.AGREE).length;
    return this.getDissolutionRefuse().length === 0 && agreed === this.getEenterCnt() - 1;
  }

  isNeedShowDissolution(): boolean {
    const isDecided = this.getDissolutionRefuse().length > 0 || this.isAllAgreeDissolution();
    // Shown while there are votes and the outcome is open; a refusal or full agreement ends it.
    return this.dissolutionTypes_.size > 0 && !isDecided;
  }

  private seatsThatSay(vote: DISSOLUTION_TYPE): number[] {
    return SEATS.filter((seat) => this.dissolutionTypes_.get(seat) === vote);
  }

  // Scores

  /** Tells each player why his score has changed. */
  dealFlow(change: Reply<'pbmj.MJScoreChangeAck'>): void {
    const { score_reason, scores, tile, pao_seat, hu_data } = change;
    // The index of a score is its seat, so a list of another length can't be matched to the
    // players and is left aside.
    if (scores.length !== this.getPlayerCount()) return;
    scores.forEach((score, seat) => {
      const sidesOf = (seats: readonly number[]) => seats.map((other) => this.getSideBySeat(other));
      // Fills in what is common to the flows of a seat; what the caller passes replaces these
      // defaults, the score among them.
      const add = (rest: Partial<ScoreFlow>) => {
        const flow = {
          score_reason,
          score,
          tile,
          pao_seat,
          ismultpao: hu_data.length > 0,
          side: [],
          hu_info: null,
        };
        this.getPlayerInfo(seat)?.addFlow({ ...flow, ...rest });
      };
      // A seat whose score hasn't changed gets no flow.
      if (!score) return;
      if (score_reason !== FLOW_TYPE_HU || pao_seat === -1) {
        // The other side of the deal are the seats whose change has the opposite sign, as the
        // product is then below 0. For [30, -10, -10, -10] seat 0 is told of 1, 2 and 3, and each
        // of these of seat 0.
        const others = [...scores.keys()].filter((other) => scores[other]! * score < 0);
        add({
          side: sidesOf(others),
          hu_info: score_reason === FLOW_TYPE_HU ? (hu_data[0] ?? null) : null,
        });
      } else if (pao_seat === seat) {
        // Who pays for several wins gets one flow for each winner, with the winner's gain turned
        // negative. With scores [8, -24, 16, 0] and pao_seat 1, seat 1 gets -8 and -16 instead of
        // a single -24.
        for (const hu of hu_data) add({ side: sidesOf([hu.seat]), hu_info: hu, score: -scores[hu.seat]! });
      } else {
        // A winner is told who paid him. A seat that neither pays nor stands in hu_data gets
        // nothing.
        const hu = hu_data.find((entry) => entry.seat === seat);
        if (hu) add({ side: sidesOf([pao_seat]), hu_info: hu });
      }
    });
  }

  setPlayerWinScore(scores: readonly number[]): void {
    scores.forEach((score, seat) => {
      this.getPlayerInfo(seat)?.setnCurScore(score || 0);
    });
  }

  // Players who buy themselves back in

  getCurPlan(): RelivePlan | undefined {
    return this.relifePlans_?.[0];
  }

  isReliveOpenFree(plan: RelivePlan | null | undefined): boolean {
    // No plan means false; having exactly the price is enough.
    return plan != null && userinfo.coin >= plan.CV;
  }

  addReliveLife(seat: number, lives: number): void {
    // Adds to what the seat already has, starting from 0.
    this.reliveAddLife_.set(seat, this.getReliveLife(seat) + lives);
  }

  getReliveLife(seat: number): number {
    return this.reliveAddLife_.get(seat) ?? 0;
  }
}
