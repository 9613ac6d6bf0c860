/*
 * Keeps a vote as the server reports it: who asked, what each seat said and how many seconds are
 * left. setDissolutionType takes in a message and starts the count; adjustDissolutionTime then
 * works out the rest from that start, so it may be called at any rate without drifting. Whether
 * the vote is still open is worked out from the seats' answers each time.
 */
import { range } from 'es-toolkit';
import { DISSOLUTION_TYPE } from '../../../core/defs/MahjongDef';
import { YuxTime } from '../../../core/utils/YuxTime';
import { withFields } from '../../../net/records/withFields';
import { withAccess } from './access';
import { RecordPart } from './RecordPart';

const SEATS = range(4);

/** How things stand in the vote. */
interface VoteMessage {
  DissolutionStatus?: readonly { Type: DISSOLUTION_TYPE; Seat: number }[];
  /** In seconds. */
  LeftTime?: number;
  CountDown?: number;
}

const newHand = () => ({
  /** By seat. */
  dissolutionTypes_: new Map<number, number>(),
  /** In seconds. */
  dissolutionTotalTime: 0,
});

abstract class Fields extends withFields(RecordPart, newHand) {
  applyDissolutionSeat_ = -1;
  dissolutionTotalMinute = 0;
  /** Seconds left. */
  dissolutionCount_ = 0;
  dissolutionStartTime_ = -1;
}

/** The vote to end a friend room. @others */
export class DissolutionVote extends withAccess(
  Fields,
  { getApplyDissolutionSeat: 'applyDissolutionSeat_', getDissolutionCount: 'dissolutionCount_' },
  { setApplyDissolutionSeat: 'applyDissolutionSeat_' },
) {
  setDissolutionType({ DissolutionStatus: votes, LeftTime, CountDown = 0 }: VoteMessage): void {
    // A message without votes changes nothing, not even the time.
    if (!votes) return;
    // The last launch counts; if there is none, the seat known from before stays.
    const asking = votes.findLast(({ Type }) => Type === DISSOLUTION_TYPE.LAUNCH);
    if (asking) this.applyDissolutionSeat_ = asking.Seat;
    // Rounded up, so 61 seconds make 2 minutes. Without LeftTime the old minutes stay.
    if (LeftTime) this.dissolutionTotalMinute = Math.ceil(LeftTime / 60);
    this.dissolutionTotalTime = LeftTime || CountDown;
    this.setDissolutionCount(this.dissolutionTotalTime);
    this.setDissolutionStartTime();
    // The map is replaced whole: a seat that the message leaves out has no vote any more.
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

  adjustDissolutionTime(): void {
    // Server time is in milliseconds: with a total of 30 and 4500 ms gone, passed is 4 and 26
    // seconds are left.
    const passed = Math.floor((YuxTime.getCurrentServerTime() - this.dissolutionStartTime_) / 1000);
    if (passed >= 1) this.setDissolutionCount(this.dissolutionTotalTime - passed);
  }

  getDissolutionRefuse(): number[] {
    return this.seatsThatSay(DISSOLUTION_TYPE.REFUSE);
  }

  /** All but the one who has asked. */
  isAllAgreeDissolution(): boolean {
    // The asker's own entry is a launch, not an agreement, so with 4 players 3 must agree.
    const agreed = this.seatsThatSay(DISSOLUTION_TYPE.AGREE).length;
    return this.getDissolutionRefuse().length === 0 && agreed === this.table.getEenterCnt() - 1;
  }

  isNeedShowDissolution(): boolean {
    // A single refusal settles the vote, as does the agreement of all the others.
    const isDecided = this.getDissolutionRefuse().length > 0 || this.isAllAgreeDissolution();
    return this.dissolutionTypes_.size > 0 && !isDecided;
  }

  private seatsThatSay(vote: DISSOLUTION_TYPE): number[] {
    return SEATS.filter((seat) => this.dissolutionTypes_.get(seat) === vote);
  }
}
