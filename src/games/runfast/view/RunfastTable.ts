import { clamp } from 'es-toolkit';
import { CardCodec } from '../../../cards/CardCodec';
import { engine } from '../../../engine/engine';
import { component } from '../../../engine/registry';
import { showToast } from '../../../net/notices';
import { fdSystem } from '../../../table/flow/friendRooms';
import type { PokerSystem } from '../../../table/flow/PokerSystem';
import type { TableLook } from '../../../table/TableGame';
import { TableParts } from '../../../table/TableParts';
import { UiAtlas } from '../../../table/UiAtlas';
import { runfastSystem } from '../flow/RunfastSystem';
import { checkPlay, hintsOf, type PlayRefusal, type RunfastTurn } from '../rules/ownTurn';
import { RunfastClockTime, RunfastGamePhase } from '../rules/RunfastDef';
import { RunfastOutCardSort } from '../rules/RunfastOutCardSort';
import { selectBySwipe } from '../rules/swipe';
import type { RunfastData } from '../state/RunfastData';

export const RunfastLordUiAtlas = new UiAtlas('module_runfast', 'img/runfast_lordplayview_ui');

const refusals: Record<PlayRefusal, string> = {
  'lacks heart 3': '首出必须包含红桃3',
  'no pattern': '出牌不合法，请重新选牌',
  'too low': '压不过上家，请重新选牌',
};

@component('RunfastTable')
export class RunfastTable extends TableParts<RunfastData> {
  protected override readonly look: TableLook<RunfastData> = {
    pictures: RunfastLordUiAtlas,
    areCounted: (data) => data.isShowLeftHandNum,
    resultText: ({ settleScores: score }) => (score > 0 ? `+${score}` : String(score)),
    sortPlay: RunfastOutCardSort.sortForDisplay,
    showDown: { scale: 0.55, columns: () => 8 },
  };

  override assemble(system: PokerSystem<RunfastData>): void {
    super.assemble(system);
    const { turn, hand } = this;
    this.buttons.actions = {
      btnNoDiscard: () => this.send([]),
      btnCannot: () => this.send([]),
      btnDiscardTip: () => turn.raiseHint(),
      btnDiscard: () => this.play(),
    };
    const canTouch = () => {
      const data = runfastSystem.rfData;
      return data !== null && !data.isResultStage() && !data.isMyselfTrust();
    };
    hand.gap = clamp((engine.view.width / 1280) * 60, 28, 70);
    hand.bind(canTouch, {
      smartFollow: { getSelectCards: (swept, raised) => [...selectBySwipe(this.ownTurn, swept, raised)] },
      onClearAll: () => turn.resetHints(),
      onSelectionChange: () => {},
    });
  }

  draw(data: RunfastData): void {
    this.seats.refresh();
    this.drawFacts(data, data.adventureMultiplier);
    if (data.isResultStage()) return;
    this.drawHand(data);
    for (const { seat, lastPlayCards } of data.playerInfoMap)
      if (lastPlayCards.length > 0) this.drawPlay(data, seat);
    this.trust.follow(data.isMyselfTrust());
    this.takeTurn(data);
  }

  drawHand(data: RunfastData): void {
    this.hand.show(data.getSelfPlayer()?.handCards ?? []);
  }

  /** Shows who thinks, or asks the own player. */
  takeTurn(data: RunfastData): void {
    const { turn } = this;
    turn.close();
    const { phase, currentActionSeat: seat, selfSeat, lead } = data;
    if (phase !== RunfastGamePhase.Playing || seat < 0) return;
    const byRule = lead
      ? data.leadTime || RunfastClockTime.FIRST_PLAY
      : data.discardTime || RunfastClockTime.PLAY;
    if (seat !== selfSeat) turn.watch(seat, byRule);
    else if (!data.isMyselfTrust()) this.askForPlay(data, data.timeoutSec || byRule);
  }

  private askForPlay(data: RunfastData, seconds: number): void {
    const { turn, hand } = this;
    const hints = hintsOf(this.ownTurn);
    const mustPlay = data.isBigMustPutEnabled;
    if (!data.lead && hints.length === 0) {
      hand.raise([]);
      const wait = mustPlay ? 1 : Math.min(seconds, data.passThinkTime);
      turn.ask({ buttons: 'groupCannotBtns', seconds: wait, isCalm: true, timeOut: () => this.send([]) });
      return;
    }
    turn.ask({
      buttons: 'groupDiscardBtns',
      disabled: mustPlay || !data.canPass ? ['btnNoDiscard'] : [],
      seconds,
      isPlay: true,
      hints,
      timeOut: () => !fdSystem.isFdTable() && this.timeOut(hints, data),
    });
    if (!data.lead && hints.length === 1) turn.raiseHint();
  }

  private timeOut([hint]: readonly number[][], data: RunfastData): void {
    const lowest = CardCodec.sortHand(data.getSelfPlayer()!.handCards).slice(0, 1);
    this.hand.raise(hint ?? lowest);
    this.play();
  }

  private play(): void {
    const { raised } = this.hand;
    if (raised.length === 0) return;
    const { refusal } = checkPlay(this.ownTurn, raised);
    if (refusal) showToast(refusals[refusal]);
    else this.send(raised);
  }

  private send(cards: readonly number[]): void {
    this.turn.close();
    runfastSystem.sendPlay(cards);
  }

  private get ownTurn(): RunfastTurn {
    const data = runfastSystem.rfData!;
    return Object.assign(Object.create(data), { handCards: data.getSelfPlayer()?.handCards ?? [] });
  }
}
