import { msgCenter } from '../../../core/bus/MsgCenter';
import { DdzRuleDef } from '../../../hall/rooms/rules/ddzRule';
import { withFields } from '../../../net/records/withFields';
import { updateRules } from '../../../table/flow/ruleText';
import { PokerData } from '../../../table/state/PokerData';
import {
  type DdzCardType,
  DdzClockTime,
  DdzGamePhase,
  type DdzOverType,
  type DdzSpringType,
  DdzViewEvents,
  type DdzWinnerRole,
} from '../rules/DdzDef';
import { DdzSurplusTracker } from '../rules/DdzSurplusTracker';
import { DdzPlayerInfo } from './DdzPlayerInfo';

/** What a rule string that leaves something out says, by `DdzRuleDef`: no times, card counter and emotes allowed. */
const plainRules: readonly number[] = [0, 0, 0, 0, 0, 0, 0, 1, 0, 1];
const times = [
  DdzRuleDef.RuleDiscardTime,
  DdzRuleDef.RuleCallTime,
  DdzRuleDef.RuleLeadTime,
  DdzRuleDef.RulePassThinkTime,
];

/** What each hand begins with, besides what it does in every game. */
const newHand = () => ({
  phase: DdzGamePhase.None,
  lastCardType: 0 as DdzCardType,
  /** Empty until they are shown. */
  bottomCards: [] as readonly number[],
  /** They have joined the landlord's hand. */
  isBottomTaken: false,
  /** The highest call so far. */
  callScore: 0,
  /** Of all scores; bombs raise it. */
  multiplier: 1,

  /** The scores that may be called; 0 is no call. */
  callOptions: [] as readonly number[],
  /** Who is asked to double. */
  doubleSeats: [] as readonly number[],
  lastActionWasPass: false,

  /** Once the hand is over, else 0. */
  overType: 0 as DdzOverType | 0,
  winnerRole: 0 as DdzWinnerRole | 0,
  springType: 0 as DdzSpringType,

  // The rules of a friend room, which go before those of the rule string.
  fdPlayMode: null as number | null,
  fdAllowDouble: null as number | null,
  fdCardRecorder: null as boolean | null,
  fdEmote: null as boolean | null,
  fdBombCap: null as number | null,
  fdCallTime: null as number | null,
  fdDiscardTime: null as number | null,
  fdLeadTime: null as number | null,
  fdPassThinkTime: null as number | null,
  fdScoreType: null as number | null,
});

/**
 * All that is known of a Dou Di Zhu table. The messages of the server write it through `ddzAcks`, the views read it;
 * the friend room adds its rules.
 */
export class DdzData extends withFields(PokerData<DdzPlayerInfo>, newHand) {
  /** The cards that the own player has not seen. */
  readonly surplus = new DdzSurplusTracker();
  /** The first hint is raised on the own turn. */
  autoTiPai = true;
  /** All of them as the room has them; with the three below they outlast a hand. */
  fdRule: object | null = null;
  fdIsDouble = 0;
  fdMaxMulti = 0;
  fdIsShowCardHolder = true;

  private rules = plainRules;
  protected override readonly seats = 3;

  getDiscardTime(): number {
    return this.fdDiscardTime ?? this.rule(DdzRuleDef.RuleDiscardTime);
  }
  getCallTime(): number {
    return this.fdCallTime ?? this.rule(DdzRuleDef.RuleCallTime);
  }
  getLeadTime(): number {
    return this.fdLeadTime ?? this.rule(DdzRuleDef.RuleLeadTime);
  }
  getPassThinkTime(): number {
    return this.fdPassThinkTime ?? this.rule(DdzRuleDef.RulePassThinkTime);
  }
  getScoreType(): number {
    return this.fdScoreType ?? this.rule(DdzRuleDef.RuleScoreType);
  }
  getPlayMode(): number {
    return this.fdPlayMode ?? this.rule(DdzRuleDef.RulePlayMode);
  }
  getAllowDouble(): number {
    return this.fdAllowDouble ?? this.rule(DdzRuleDef.RuleAllowDouble);
  }
  getBombCap(): number {
    return this.fdBombCap ?? this.rule(DdzRuleDef.RuleBombCap);
  }
  getCardRecorder(): boolean {
    return this.fdCardRecorder ?? this.rule(DdzRuleDef.RuleCardRecorder) === 1;
  }
  isEmote(): boolean {
    return this.fdEmote ?? this.rule(DdzRuleDef.RuleEmote) === 1;
  }

  protected override get ruleSeconds(): number {
    if (this.phase === DdzGamePhase.Calling) return this.getCallTime() || DdzClockTime.CALL;
    if (this.phase === DdzGamePhase.Doubling) return DdzClockTime.DOUBLE;
    return this.lead
      ? this.getLeadTime() || DdzClockTime.FIRST_PLAY
      : this.getDiscardTime() || DdzClockTime.PLAY;
  }

  /** An empty string changes nothing, and a time of 0 leaves the former one. */
  initRuleFromProperty(property: string): void {
    this.rules = updateRules(this.rules, property, times);
  }

  private rule(place: number): number {
    return this.rules[place] ?? 0;
  }

  protected override newPlayer(): DdzPlayerInfo {
    return new DdzPlayerInfo();
  }

  isThreePlayer(): boolean {
    return this.getPlayerCnt() === 3;
  }

  /** The views hear of it at once, also while a hand is replayed. */
  override setTrust(seat: number, isTrust: boolean): void {
    super.setTrust(seat, isTrust);
    msgCenter.notify(DdzViewEvents.TRUST, { seat, isTrust });
  }

  /** Before a hand. The rules of the table come anew with it. */
  override resetRound(): void {
    super.resetRound();
    this.rules = plainRules;
    this.surplus.clear();
  }

  override resetGame(): void {
    super.resetGame();
    this.phase = DdzGamePhase.None;
    this.flagFdFinal = false;
  }
}
