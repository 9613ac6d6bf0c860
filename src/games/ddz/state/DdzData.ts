import { pick } from 'es-toolkit';
import { msgCenter } from '../../../core/bus/MsgCenter';
import { GameData, GameState, type PlayerRecord } from '../../../net/records/GameData';
import { readRuleText } from '../../../table/flow/ruleText';
import { emptySeats, ensureSeat, moveToSeat } from '../../../table/flow/seats';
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

const SEATS = 3;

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
export class DdzData extends GameData<DdzPlayerInfo> {
  phase = DdzGamePhase.None;
  /** The rule string of the hand. */
  property = '';
  /** Empty until they are shown. */
  bottomCards: readonly number[] = [];
  /** They have joined the landlord's hand. */
  isBottomTaken = false;
  /** The highest call so far. */
  callScore = 0;
  /** Of all scores; bombs raise it. */
  multiplier = 1;

  /** Who is asked for a call, a double or a play; -1 when it is others who may double. */
  currentActionSeat = -1;
  /** The answer names it. */
  currentRequestId = 0;
  /** Seconds for the answer; 0 when the request gives none. */
  timeoutSec = 0;
  /** The scores that may be called; 0 is no call. */
  callOptions: readonly number[] = [];
  /** Who is asked to double. */
  doubleSeats: readonly number[] = [];
  /** Whoever is asked for a play has nothing to beat. */
  lead = false;

  /** Of the last play that was no pass; -1 when there is nothing to beat. */
  lastPlaySeat = -1;
  lastPlayCards: readonly number[] = [];
  lastCardType: DdzCardType = 0;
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
  private seatCount = SEATS;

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
    const read = readRuleText(property);
    this.rules = this.rules.map((former, rule) => {
      const value = read(rule, former);
      if (!times.includes(rule)) return value;
      return value >= 1 ? Math.floor(value) : former;
    });
  }

  private rule(rule: DdzRuleDef): number {
    return this.rules[rule]!;
  }

  getPlayerCnt(): number {
    return this.seatCount;
  }
  setPlayerCnt(count: number): void {
    this.seatCount = count > 0 ? count : SEATS;
  }
  isThreePlayer(): boolean {
    return this.seatCount === SEATS;
  }

  isResultStage(): boolean {
    return this.phase === DdzGamePhase.Over || this.gameState === GameState.GameOver;
  }
  isResultDataStage(): boolean {
    return this.isResultStage();
  }

  getPlayer(seat: number): DdzPlayerInfo | undefined {
    return this.getPlayerInfo(seat);
  }
  getSelfPlayer(): DdzPlayerInfo | undefined {
    return this.getSelfPlayerInfo();
  }
  /** Made when it isn't there yet. */
  ensurePlayer(seat: number): DdzPlayerInfo {
    return ensureSeat(this, seat, () => new DdzPlayerInfo());
  }

  override setPlayerInfo(record: PlayerRecord): DdzPlayerInfo | undefined {
    const player = super.setPlayerInfo(record);
    if (player) moveToSeat(this, player);
    return player;
  }

  /** Before the players of another match sit down. */
  clearSeatedPlayers(): void {
    emptySeats(this);
  }

  isMyselfTrust(): boolean {
    return this.getSelfPlayer()?.isTrust ?? false;
  }
  /** The views hear of it at once, also while a hand is replayed. */
  setTrust(seat: number, isTrust: boolean): void {
    this.ensurePlayer(seat).setTrust(isTrust);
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
  'phase',
  'property',
  'bottomCards',
  'isBottomTaken',
  'callScore',
  'multiplier',
  'currentActionSeat',
  'currentRequestId',
  'timeoutSec',
  'callOptions',
  'doubleSeats',
  'lead',
  'lastPlaySeat',
  'lastPlayCards',
  'lastCardType',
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
