import { pick } from 'es-toolkit';
import { msgCenter } from '../../../core/bus/MsgCenter';
import { readRuleText } from '../../../table/flow/ruleText';
import { ofEveryHand, PokerData } from '../../../table/state/PokerData';
import { PokerPlayer } from '../../../table/state/PokerPlayer';
import { RunfastCardNum, RunfastGamePhase, RunfastRuleDef, RunfastViewEvents } from '../rules/RunfastDef';
import type { RunfastProtoCardType } from '../rules/RunfastProtoCardType';

export class RunfastPlayerInfo extends PokerPlayer {
  isTrust = false;
  /** With bombs; what is shown at the end. */
  settleScores = 0;

  override resetRound(): void {
    super.resetRound();
    this.isTrust = false;
    this.settleScores = 0;
  }
}

/** All that is known of a Run Fast table. */
export class RunfastData extends PokerData<RunfastPlayerInfo> {
  override phase = RunfastGamePhase.None;
  override lastCardType: RunfastProtoCardType = 0;
  canPass = false;
  mustHeart3 = false;
  adventureMultiplier = 1;
  winnerSeat = -1;
  readonly handCardNum = RunfastCardNum;
  protected override readonly seats = 3;
  private rules: (position: number, fallback: number) => number = (_, fallback) => fallback;

  protected override newPlayer(): RunfastPlayerInfo {
    return new RunfastPlayerInfo();
  }

  initRuleFromProperty(property: string): void {
    this.property = property;
    this.rules = readRuleText(property);
  }
  private isOn = (rule: RunfastRuleDef) => this.rules(rule, 0) === 1;
  get isBigMustPutEnabled(): boolean {
    return this.isOn(RunfastRuleDef.RuleMustPlay);
  }
  get isBomb3AEnabled(): boolean {
    return this.isOn(RunfastRuleDef.RuleTripleABomb);
  }
  get isShuaiWeiEnabled(): boolean {
    return this.isOn(RunfastRuleDef.RuleShuaiWei);
  }
  get isShowLeftHandNum(): boolean {
    return !this.isOn(RunfastRuleDef.RuleHideHandCount);
  }
  get leadTime(): number {
    return this.rules(RunfastRuleDef.RuleLeadTime, 0);
  }
  get discardTime(): number {
    return this.rules(RunfastRuleDef.RuleDiscardTime, 0);
  }
  get passThinkTime(): number {
    return this.rules(RunfastRuleDef.RulePassThinkTime, 0) || 5;
  }

  isMyselfTrust(): boolean {
    return this.getSelfPlayer()?.isTrust ?? false;
  }
  setTrust(seat: number, isTrust: boolean): void {
    this.ensurePlayer(seat).isTrust = isTrust;
    msgCenter.notify(RunfastViewEvents.TRUST, { seat, isTrust });
  }

  override resetRound(): void {
    super.resetRound();
    const fresh = new RunfastData(this.matchId, this.gameType);
    Object.assign(
      this,
      pick(fresh, [...ofEveryHand, 'canPass', 'mustHeart3', 'adventureMultiplier', 'winnerSeat']),
    );
  }
}
