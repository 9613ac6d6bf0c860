/*
 * Keeps the plans for buying back in, how many times that may be done, and the lives added per
 * seat. The lives lie in a map that `newHand` supplies, apart from the plain fields.
 */
import { userinfo } from '../../../net/records/UserInfo';
import { withFields } from '../../../net/records/withFields';
import { withAccess } from './access';
import { RecordPart } from './RecordPart';

/** What a bankrupt player can buy himself back in with. */
export interface RelivePlan {
  /** Its price in coins. */
  CV: number;
}

/**
 * A function, so that each call makes a map of its own.
 */
const newHand = () => ({ reliveAddLife_: new Map<number, number>() });

abstract class Fields extends withFields(RecordPart, newHand) {
  relifePlans_: RelivePlan[] | undefined;
  curRelifePlan_: RelivePlan | undefined;
  maxRelifeCount_ = 0;
  leftRelifeCount_ = 0;
}

/** Players who buy themselves back in. @others */
export class Relives extends withAccess(
  Fields,
  {
    getRelifePlans: 'relifePlans_',
    getCurRelifePlan: 'curRelifePlan_',
    getMaxRelifeCount: 'maxRelifeCount_',
    getLeftRelifeCount: 'leftRelifeCount_',
  },
  {
    setRelifePlans: 'relifePlans_',
    setCurRelifePlan: 'curRelifePlan_',
    setMaxRelifeCount: 'maxRelifeCount_',
    setLeftRelifeCount: 'leftRelifeCount_',
  },
) {
  getCurPlan(): RelivePlan | undefined {
    // The first plan offered, whatever `curRelifePlan_` holds.
    return this.relifePlans_?.[0];
  }

  isReliveOpenFree(plan: RelivePlan | null | undefined): boolean {
    // Having exactly the price is enough; without a plan it's false.
    return plan != null && userinfo.coin >= plan.CV;
  }

  addReliveLife(seat: number, lives: number): void {
    // Adds to what is there: 1 and then 2 for a seat make 3.
    this.reliveAddLife_.set(seat, this.getReliveLife(seat) + lives);
  }

  getReliveLife(seat: number): number {
    return this.reliveAddLife_.get(seat) ?? 0;
  }
}
