import { msgCenter } from '../../../core/bus/MsgCenter';
import { RunfastRuleDef as Rule } from '../../../hall/rooms/rules/runfastRule';
import { withFields } from '../../../net/records/withFields';
import { readRuleText } from '../../../table/flow/ruleText';
import { PokerData } from '../../../table/state/PokerData';
import { RunfastCardAdapter } from '../rules/RunfastCardAdapter';
import {
  RUNFAST_JPQ_NORMAL,
  RunfastCardNum,
  RunfastClockTime,
  RunfastGamePhase,
  type RunfastOverType,
  RunfastViewEvents,
} from '../rules/RunfastDef';
import type { RunfastProtoCardType } from '../rules/RunfastProtoCardType';
import { RunfastPlayerInfo } from './RunfastPlayerInfo';

/** What each hand begins with, besides what it does in every game. */
const newHand = () => ({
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
  /** They may be shown to him. */
  hasJpq: true,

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
  // The rules of a friend room, which go before those of the rule string; 1 is on.
  fdMustPlay: number | null = null;
  fdBombBase: number | null = null;
  fdTripleABomb: number | null = null;
  fdAdventureEnabled: number | null = null;
  fdSingleLose: number | null = null;
  fdShuaiWei: number | null = null;
  fdMustHeart3: number | null = null;
  fdRotateLead: number | null = null;
  fdHideHandCount: number | null = null;
  fdCardRecorder: number | null = null;
  /** All of them as the room has them. */
  fdRule: object | null = null;

  readonly handCardNum = RunfastCardNum;
  protected override readonly seats = 3;
  private rule = readRuleText('');
  private thinkTime = 5;

  protected override newPlayer(): RunfastPlayerInfo {
    return new RunfastPlayerInfo();
  }

  initRuleFromProperty(property: string): void {
    this.property = property;
    this.rule = readRuleText(property);
    this.isOpenQiYuMulti = this.rule(Rule.RuleAdventureEnabled, 0) === 1;
    this.hasJpq = this.rule(Rule.RuleCardRecorder, Number(this.hasJpq)) === 1;
    const thinkTime = this.rule(Rule.RulePassThinkTime, 0);
    if (thinkTime > 0) this.thinkTime = thinkTime;
  }
  private isOn(place: number, inRoom?: number | null): boolean {
    return (inRoom ?? this.rule(place, 0)) === 1;
  }

  /** Who can beat a play has to. */
  get isBigMustPutEnabled(): boolean {
    return this.isOn(Rule.RuleMustPlay, this.fdMustPlay);
  }
  /** Three aces are a bomb. */
  get isBomb3AEnabled(): boolean {
    return this.isOn(Rule.RuleTripleABomb, this.fdTripleABomb);
  }
  get isAdventureEnabled(): boolean {
    return this.isOn(Rule.RuleAdventureEnabled, this.fdAdventureEnabled);
  }
  /** A whole last hand may go out short of wings. */
  get isShuaiWeiEnabled(): boolean {
    return this.isOn(Rule.RuleShuaiWei, this.fdShuaiWei);
  }
  get isShowLeftHandNum(): boolean {
    return !this.isOn(Rule.RuleHideHandCount, this.fdHideHandCount);
  }
  protected override get ruleSeconds(): number {
    return this.lead
      ? this.rule(Rule.RuleLeadTime, 0) || RunfastClockTime.FIRST_PLAY
      : this.rule(Rule.RuleDiscardTime, 0) || RunfastClockTime.PLAY;
  }
  /** Seconds until a seat passes that can't beat the last play. */
  get passThinkTime(): number {
    return this.thinkTime;
  }

  /** Counts off cards that the player has seen; `isNew` begins with a whole deck. */
  updateJpqInfo(isNew: boolean, seen: readonly number[]): void {
    const counts = [...(isNew ? RUNFAST_JPQ_NORMAL : this.jpqInfo)];
    for (const { value } of RunfastCardAdapter.toRunFastCards(seen)) if (counts[value]) counts[value]--;
    this.jpqInfo = counts;
    msgCenter.notify(RunfastViewEvents.JPQ_UPDATE);
  }

  /** The views hear of it at once, also while a hand is replayed. */
  override setTrust(seat: number, isTrust: boolean): void {
    super.setTrust(seat, isTrust);
    msgCenter.notify(RunfastViewEvents.TRUST, { seat, isTrust });
  }

  override resetGame(): void {
    super.resetGame();
    this.phase = RunfastGamePhase.None;
    this.flagFdFinal = false;
  }
}
