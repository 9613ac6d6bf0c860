import { clamp } from 'es-toolkit';
import { withFields } from '../../../net/records/withFields';
import { PokerData } from '../../../table/state/PokerData';
import { PokerPlayer } from '../../../table/state/PokerPlayer';
import { StareRuleDef as Rule, StareGamePhase } from '../rules/StareDef';
import { StareProtoCardType, StareTreasureType } from '../rules/StareProtoCardType';
import { CardRecorder } from './CardRecorder';

/** No more is shown, whatever the hand is worth. */
const MOST_SHOWN = 99999;

const newPlayerHand = () => ({
  /** Loses more, as long as he has not played. The dealer's opening play doesn't count. */
  beClosed: true,
});

export class StarePlayerInfo extends withFields(PokerPlayer, newPlayerHand) {}

/** What each hand begins with, besides what it does in every game. */
const newHand = () => ({
  phase: StareGamePhase.None,
  lastCardType: StareProtoCardType.INVALID,

  bankerSeat: -1,
  /** How often the dealer has played cards. */
  dealerTakeOutNum: 0,
  canPass: false,
  startMultiple: 1,
  /** Doubles with each bomb. */
  bombMultiplier: 1,
  treasureType: StareTreasureType.NONE,
  treasureMultiplier: 1,
  treasureCards: [] as readonly number[],
  /** Cards left to draw. */
  wallRemain: 0,
  winnerSeat: -1,
  recorder: new CardRecorder(),
});

/** All that is known of a Stare table. */
export class StareData extends withFields(PokerData<StarePlayerInfo>, newHand) {
  protected override readonly seats = 3;

  override newPlayer(): StarePlayerInfo {
    return new StarePlayerInfo();
  }

  override initRuleFromProperty(property: string): void {
    super.initRuleFromProperty(property);
    if (this.startMultiple <= 1) this.startMultiple = Math.max(1, this.rules.at(Rule.RuleStartMulti));
  }
  get isTreasureEnabled(): boolean {
    return this.rules.isOn(Rule.RuleTreasure);
  }
  /** Who helps another to win with his lead pays for all. */
  get isBaoPeiEnabled(): boolean {
    return this.rules.at(Rule.RuleBaoPei) !== 0;
  }
  protected override get ruleSeconds(): number {
    return Math.floor(this.rules.at(this.lead ? Rule.RuleLeadTime : Rule.RuleDiscardTime));
  }
  /** Seconds after which who can't beat the last play passes. */
  get passThinkTime(): number {
    const seconds = this.rules.at(Rule.RulePassThinkTime);
    return seconds > 0 ? Math.floor(seconds) : 1;
  }

  /** What the hand is worth so far. The treasure counts only once everybody has seen it. */
  getDisplayMultiple(treasure = 1): number {
    const factors = [this.startMultiple, this.bombMultiplier, this.isTreasureEnabled ? treasure : 1];
    const multiple = factors.reduce((product, factor) => product * Math.max(1, factor || 1), 1);
    const cap = this.rules.at(Rule.RuleMaxMulti);
    return clamp(multiple, 1, cap > 0 ? Math.min(cap, MOST_SHOWN) : MOST_SHOWN);
  }

  /** The bombs of the hand. */
  get bombCount(): number {
    return Math.max(
      0,
      Math.round(Math.log2(Math.max(1, this.bombMultiplier) / Math.max(1, this.startMultiple))),
    );
  }

  /** Those who lose without having played. */
  get closedLosers(): StarePlayerInfo[] {
    return this.playerInfoMap.filter(({ seat, beClosed }) => beClosed && seat !== this.winnerSeat);
  }

  isMyOperation(): boolean {
    return this.selfSeat >= 0 && this.selfSeat === this.currentActionSeat;
  }

  /** Everybody has read it. */
  forgetPass(seat: number): void {
    this.ensurePlayer(seat).hasPassed = false;
  }

  /** The own player stays where he is. */
  override clearSeatedPlayers(): void {
    const { selfSeat } = this;
    super.clearSeatedPlayers();
    this.selfSeat = selfSeat;
  }
}
