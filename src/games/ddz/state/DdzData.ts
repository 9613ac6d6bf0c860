import { pick } from 'es-toolkit';
import { msgCenter } from '../../../core/bus/MsgCenter';
import { updateRules } from '../../../table/flow/ruleText';
import { ofEveryHand, PokerData } from '../../../table/state/PokerData';
import {
  type DdzCardType,
  DdzGamePhase,
  type DdzOverType,
  DdzRuleDef,
  type DdzSpringType,
  DdzViewEvents,
  type DdzWinnerRole,
} from '../rules/DdzDef';
import { DdzSurplusTracker } from '../rules/DdzSurplusTracker';
import { DdzPlayerInfo } from './DdzPlayerInfo';

/** What a rule string that leaves something out says, by `DdzRuleDef`: no times, card counter and emotes allowed. */
const plainRules: readonly number[] = [0, 0, 0, 0, 0, 0, 0, 1, 0, 1];
const times: readonly DdzRuleDef[] = [
  DdzRuleDef.RuleDiscardTime,
  DdzRuleDef.RuleCallTime,
  DdzRuleDef.RuleLeadTime,
  DdzRuleDef.RulePassThinkTime,
];

/**
 * All that is known of a Dou Di Zhu table. The messages of the server write it through `ddzAcks`, the views read it;
 * the friend room adds its rules.
 */
export class DdzData extends PokerData<DdzPlayerInfo> {
  override phase = DdzGamePhase.None;
  override lastCardType: DdzCardType = 0;
  /** Empty until they are shown. */
  bottomCards: readonly number[] = [];
  /** They have joined the landlord's hand. */
  isBottomTaken = false;
  /** The highest call so far. */
  callScore = 0;
  /** Of all scores; bombs raise it. */
  multiplier = 1;

  /** The scores that may be called; 0 is no call. */
  callOptions: readonly number[] = [];
  /** Who is asked to double. */
  doubleSeats: readonly number[] = [];
  lastActionWasPass = false;

  /** Once the hand is over, else 0. */
  overType: DdzOverType | 0 = 0;
  winnerRole: DdzWinnerRole | 0 = 0;
  springType: DdzSpringType = 0;

  /** The cards that the own player has not seen. */
  readonly surplus = new DdzSurplusTracker();
  /** The first hint is raised on the own turn. */
  autoTiPai = true;

  // The rules of a friend room, which go before those of the rule string.
  fdPlayMode: number | null = null;
  fdAllowDouble: number | null = null;
  fdCardRecorder: boolean | null = null;
  fdEmote: boolean | null = null;
  fdBombCap: number | null = null;
  fdCallTime: number | null = null;
  fdDiscardTime: number | null = null;
  fdLeadTime: number | null = null;
  fdPassThinkTime: number | null = null;
  fdScoreType: number | null = null;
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

  /** An empty string changes nothing, and a time of 0 leaves the former one. */
  initRuleFromProperty(property: string): void {
    this.rules = updateRules(this.rules, property, times);
  }

  private rule(rule: DdzRuleDef): number {
    return this.rules[rule]!;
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
    Object.assign(this, pick(new DdzData(this.matchId, this.gameType), ofHand));
    this.rules = plainRules;
    this.surplus.clear();
  }

  override resetGame(): void {
    super.resetGame();
    this.phase = DdzGamePhase.None;
    this.flagFdFinal = false;
  }
}

/** What a new hand puts back. */
const ofHand = [
  ...ofEveryHand,
  'bottomCards',
  'isBottomTaken',
  'callScore',
  'multiplier',
  'callOptions',
  'doubleSeats',
  'lastActionWasPass',
  'overType',
  'winnerRole',
  'springType',
  'fdPlayMode',
  'fdAllowDouble',
  'fdCardRecorder',
  'fdEmote',
  'fdBombCap',
  'fdScoreType',
  'fdCallTime',
  'fdDiscardTime',
  'fdLeadTime',
  'fdPassThinkTime',
] as const satisfies (keyof DdzData)[];
