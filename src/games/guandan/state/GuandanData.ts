import { GuandanRuleDef as Rule } from '../../../hall/rooms/rules/guandanRule';
import { withFields } from '../../../net/records/withFields';
import type { Ack } from '../../../table/flow/acks';
import { PokerData } from '../../../table/state/PokerData';
import { PokerPlayer } from '../../../table/state/PokerPlayer';
import { TableRules } from '../../../table/state/TableRules';
import { resolveBeatPatternFromLastPlay } from '../rules/GuandanBeatPatternUtil';
import { GuandanCardAdapter } from '../rules/GuandanCardAdapter';
import { GUANDAN_CARD_RANK as Rank } from '../rules/GuandanCardDefine';
import type { GuandanCardPattern } from '../rules/GuandanCardPattern';
import { GuandanProtoCardType, GuandanGamePhase as Phase } from '../rules/GuandanDef';
import { GuandanHandCards } from '../rules/GuandanHandCards';
import { CardRecorder } from './CardRecorder';
import { TributeStep } from './TributeStep';

const { toGuanDanCards } = GuandanCardAdapter;
const plainRules = [20, 15, 1, 15, 15, 0, 0, 0, 0, 0, 0, 0, 0, 0, 3, 1];
const times = [Rule.RuleLeadTime, Rule.RuleDiscardTime, Rule.RuleContributeTime, Rule.RuleReturnTime];
const tributeTimes: Partial<Record<Phase, number>> = {
  [Phase.Contribute]: Rule.RuleContributeTime,
  [Phase.Return]: Rule.RuleReturnTime,
};

const newPlayerHand = () => ({
  /** The place in which he has finished, from 1; 0 while he holds cards. */
  finishRank: 0,
});

export class GuandanPlayerInfo extends withFields(PokerPlayer, newPlayerHand) {}

/** What a seat did in a trick; no cards are a pass. */
export interface SeatCards {
  seat: number;
  cards: readonly number[];
}

/** What each hand begins with, besides what it does in every game. */
const newHand = () => ({
  rules: new TableRules(plainRules, times),
  phase: Phase.None,
  lastCardType: GuandanProtoCardType.INVALID,

  /** Its cards beat the aces in this hand, and its two hearts are wild. */
  levelRank: Rank.TWO,
  /** The level that each team has reached. */
  teamRanks: [Rank.TWO, Rank.TWO] as readonly Rank[],
  /** As they were before the hand. */
  formerTeamRanks: [Rank.TWO, Rank.TWO] as readonly Rank[],
  /** Of all scores; bombs raise it. */
  multiple: 1,

  /** Who resists pays no tribute. */
  antiContributeSeats: [] as readonly number[],
  contribute: new TributeStep('contribute'),
  return: new TributeStep('return'),
  /** The first turn has come before the end of it, which can be read until somebody plays. */
  isTributeLate: false,
  /** Came before the tributes were paid. */
  heldReturnRequest: null as Ack<'pb.GuandanReturnRequestAck'> | null,

  canPass: false,
  /** The lead has come from the partner, whose last play nobody has beaten. */
  jiefeng: false,
  /** What each seat did last since the lead, in that order. */
  trick: [] as readonly SeatCards[],
  recorder: new CardRecorder(),

  /** 1 or 2; 0 when the hand isn't over or was broken off. */
  winnerTeam: 0,
  /** Levels won, by seat. */
  upgrades: [] as readonly number[],
});

/** All that is known of a Guandan table. Seats 0 and 2 are team 1, seats 1 and 3 team 2. */
export class GuandanData extends withFields(PokerData<GuandanPlayerInfo>, newHand) {
  protected override readonly seats = 4;
  private arranged = new GuandanHandCards();

  override newPlayer(): GuandanPlayerInfo {
    return new GuandanPlayerInfo();
  }

  protected override get ruleSeconds(): number {
    return this.rules.at(tributeTimes[this.phase] ?? (this.lead ? Rule.RuleLeadTime : Rule.RuleDiscardTime));
  }
  /** 1 in a friend room: the teams play for levels, not for scores. */
  getUpgradeMode(): number {
    return this.rules.at(Rule.RuleUpgradeMode);
  }
  /** Above 0, hands are counted from ten cards down. */
  getShowRemain(): number {
    return this.rules.at(Rule.RuleShowRemain);
  }
  isFanShan(): boolean {
    return this.rules.isOn(Rule.RuleFanShan);
  }
  /** Partners see each other's hands from the start. */
  isDoubleOpen(): boolean {
    return this.rules.isOn(Rule.RuleDoubleOpen);
  }
  isCardRecorder(): boolean {
    return this.rules.isOn(Rule.RuleCardRecorder);
  }

  getTeammateSeat(seat = this.selfSeat): number {
    return seat < 0 ? -1 : (seat + 2) % this.getPlayerCnt();
  }
  get teammate(): GuandanPlayerInfo | undefined {
    return this.getPlayer(this.getTeammateSeat());
  }
  isWinner(seat: number): boolean {
    return this.winnerTeam === 1 + (seat % 2);
  }
  get isSelfOut(): boolean {
    return (this.getSelfPlayer()?.finishRank ?? 0) > 0;
  }
  /** The own player has finished and looks into his partner's hand. */
  get isOnlooker(): boolean {
    return this.phase === Phase.Playing && this.isSelfOut && (this.teammate?.handCards.length ?? 0) > 0;
  }

  /**
   * The own cards as the player has arranged them; when they are out, the partner's. Cards that have come or gone without
   * his play, be it in a history, are matched here.
   */
  get hand(): GuandanHandCards {
    const cards = this.isOnlooker ? this.teammate!.handCards : this.ownHand;
    this.arranged.setCardsAndLevelRank(toGuanDanCards(cards, this.levelRank), this.levelRank);
    return this.arranged;
  }
  protected override forgetHand(): void {
    this.arranged = new GuandanHandCards();
  }
  /** All own cards can go at once. */
  get isLastPlay(): boolean {
    return resolveBeatPatternFromLastPlay(this.ownHand, undefined, this.levelRank) !== null;
  }

  /** What the next play has to beat; null for a lead. */
  getBeatPattern(): GuandanCardPattern | null {
    return resolveBeatPatternFromLastPlay(this.lastPlayCards, this.lastCardType, this.levelRank);
  }

  /** Of two equal cards the one goes that he has sent, and nothing stays selected after a pass. */
  override play(seat: number, cards: readonly number[] = [], cardType = 0): GuandanPlayerInfo {
    const isPast = this.isInHistory || this.isScored;
    if (seat === this.selfSeat && !isPast) {
      const played = toGuanDanCards(cards).map((card) => card.getData());
      this.hand.takeOutCardsFinished({ cards: played });
      if (played.length === 0) this.arranged.clearSelectedCards();
    }
    return super.play(seat, cards, cardType);
  }

  override clearTrick(): void {
    super.clearTrick();
    this.trick = [];
  }
}
