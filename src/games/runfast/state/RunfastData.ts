import { RunfastRuleDef as Rule } from '../../../hall/rooms/rules/runfastRule';
import { withFields } from '../../../net/records/withFields';
import { PokerData } from '../../../table/state/PokerData';
import { TableRules } from '../../../table/state/TableRules';
import { RunfastCardAdapter } from '../rules/RunfastCardAdapter';
import {
  RUNFAST_JPQ_NORMAL,
  RunfastCardNum,
  RunfastClockTime,
  RunfastGamePhase,
  type RunfastOverType,
} from '../rules/RunfastDef';
import type { RunfastProtoCardType } from '../rules/RunfastProtoCardType';
import { RunfastPlayerInfo } from './RunfastPlayerInfo';

/** Five seconds to see that nothing beats the last play, and the card counter allowed. */
const plainRules = [0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 5, 0, 0, 1];

/** What each hand begins with, besides what it does in every game. */
const newHand = () => ({
  rules: new TableRules(plainRules, [Rule.RulePassThinkTime]),
  phase: RunfastGamePhase.None,
  lastCardType: 0 as RunfastProtoCardType,
  /** Whoever is asked may pass. */
  canPass: false,
  /** The opening lead has to hold the heart three. */
  mustHeart3: false,
  /** Of the opening lead; -1 until it is known. */
  starterSeat: -1,
  adventureCard: 0,
  /** Of all scores. */
  adventureMultiplier: 1,
  /** An adventure card decides about this hand. */
  isOpenQiYuMulti: false,
  /** How many cards of each `CardValue` the own player has not seen. */
  jpqInfo: RUNFAST_JPQ_NORMAL,

  /** Once the hand is over, else 0. */
  overType: 0 as RunfastOverType | 0,
  winnerSeat: -1,
  /** Pays for both losers, as he let the winner go out; -1 for nobody. */
  letGoSeat: -1,
});

/**
 * All that is known of a Run Fast table. The messages of the server write it through `runfastAcks`, the views read
 * it; the friend room adds its rules.
 */
export class RunfastData extends withFields(PokerData<RunfastPlayerInfo>, newHand) {
  readonly handCardNum = RunfastCardNum;
  protected override readonly seats = 3;

  override newPlayer(): RunfastPlayerInfo {
    return new RunfastPlayerInfo();
  }

  override initRuleFromProperty(property: string): void {
    super.initRuleFromProperty(property);
    this.isOpenQiYuMulti = this.rules.isOn(Rule.RuleAdventureEnabled);
  }

  /** Who can beat a play has to. */
  get isBigMustPutEnabled(): boolean {
    return this.rules.isOn(Rule.RuleMustPlay);
  }
  /** Three aces are a bomb. */
  get isBomb3AEnabled(): boolean {
    return this.rules.isOn(Rule.RuleTripleABomb);
  }
  /** A whole last hand may go out short of wings. */
  get isShuaiWeiEnabled(): boolean {
    return this.rules.isOn(Rule.RuleShuaiWei);
  }
  get isShowLeftHandNum(): boolean {
    return !this.rules.isOn(Rule.RuleHideHandCount);
  }
  /** The player may see which cards he hasn't seen. */
  get hasJpq(): boolean {
    return this.rules.isOn(Rule.RuleCardRecorder);
  }
  protected override get ruleSeconds(): number {
    return this.lead
      ? this.rules.at(Rule.RuleLeadTime) || RunfastClockTime.FIRST_PLAY
      : this.rules.at(Rule.RuleDiscardTime) || RunfastClockTime.PLAY;
  }
  /** Seconds until a seat passes that can't beat the last play. */
  get passThinkTime(): number {
    return this.rules.at(Rule.RulePassThinkTime);
  }

  /** Counts off cards that the player has seen; `isNew` begins with a whole deck. */
  updateJpqInfo(isNew: boolean, seen: readonly number[]): void {
    const counts = [...(isNew ? RUNFAST_JPQ_NORMAL : this.jpqInfo)];
    for (const { value } of RunfastCardAdapter.toRunFastCards(seen)) if (counts[value]) counts[value]--;
    this.jpqInfo = counts;
  }
}
