import { DdzRuleDef as Rule } from '../../../hall/rooms/rules/ddzRule';
import { withFields } from '../../../net/records/withFields';
import { PokerData } from '../../../table/state/PokerData';
import { TableRules } from '../../../table/state/TableRules';
import {
  type DdzCardType,
  DdzClockTime,
  DdzGamePhase,
  type DdzOverType,
  type DdzSpringType,
  type DdzWinnerRole,
} from '../rules/DdzDef';
import { DdzSurplusTracker } from '../rules/DdzSurplusTracker';
import { DdzPlayerInfo } from './DdzPlayerInfo';

/** No times, card counter and emotes allowed. */
const plainRules = [0, 0, 0, 0, 0, 0, 0, 1, 0, 1];
const times = [Rule.RuleDiscardTime, Rule.RuleCallTime, Rule.RuleLeadTime, Rule.RulePassThinkTime];

/** What each hand begins with, besides what it does in every game. */
const newHand = () => ({
  rules: new TableRules(plainRules, times),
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

  protected override readonly seats = 3;

  getPassThinkTime(): number {
    return this.rules.at(Rule.RulePassThinkTime);
  }
  /** Of the multiplier; 0 is none. */
  getBombCap(): number {
    return this.rules.at(Rule.RuleBombCap);
  }
  getCardRecorder(): boolean {
    return this.rules.isOn(Rule.RuleCardRecorder);
  }

  protected override get ruleSeconds(): number {
    if (this.phase === DdzGamePhase.Calling) return this.rules.at(Rule.RuleCallTime) || DdzClockTime.CALL;
    if (this.phase === DdzGamePhase.Doubling) return DdzClockTime.DOUBLE;
    return this.lead
      ? this.rules.at(Rule.RuleLeadTime) || DdzClockTime.FIRST_PLAY
      : this.rules.at(Rule.RuleDiscardTime) || DdzClockTime.PLAY;
  }

  override newPlayer(): DdzPlayerInfo {
    return new DdzPlayerInfo();
  }

  isThreePlayer(): boolean {
    return this.getPlayerCnt() === 3;
  }

  override resetRound(): void {
    super.resetRound();
    this.surplus.clear();
  }
}
