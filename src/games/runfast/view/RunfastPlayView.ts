import { timer } from '../../../core/Timer';
import { component } from '../../../engine/registry';
import { holds } from '../../../table/holds';
import { LIMIT } from '../../../table/TableParts';
import { type TableEvents, TableView } from '../../../table/TableView';
import { runfastSystem } from '../flow/RunfastSystem';
import { RunfastGamePhase, RunfastOverType, RunfastViewEvents as View } from '../rules/RunfastDef';
import { RunfastProtoCardType as Type } from '../rules/RunfastProtoCardType';
import { getLoseType, getWinType, inFigures } from '../state/outcome';
import type { RunfastData } from '../state/RunfastData';
import type { RunfastViewPayloads } from '../state/runfastAcks';
import { RunfastAudio } from './effects/RunfastAudio';
import { MustPutTip } from './MustPutTip';
import { RunfastTable } from './RunfastTable';
import runfastJdPlayView from './runfastJdPlayView.prefab';

/** Milliseconds for which the cards wait for an adventure card, which some hands have. */
const ADVENTURE_WAIT = { promised: 8000, otherwise: 350 };
/** Each play and pass is seen at least so long. */
const PLAY_MS = 500;
/** What a bomb has brought. */
const BOMB_SCORES_MS = 1800;

const leads = ['runfast_talk13.png', 'runfast_talk14.png'] as const;

/** How the cards of an own play rise. */
const hintOf = (type: Type) => ({
  isBomb: type === Type.BOMB,
  isSequence: type === Type.STRAIGHT || type === Type.DOUBLE_STRAIGHT,
});

/** The table of a Run Fast scene. */
@component('RunfastPlayView')
export class RunfastPlayView extends TableView<RunfastTable, RunfastData, RunfastViewPayloads> {
  protected override readonly game = {
    system: runfastSystem,
    bundle: 'module_runfast',
    prefab: 'prefab/runfastJdPlayView',
    plain: runfastJdPlayView,
    parts: RunfastTable,
    afterReplay: View.GAME_OVER,
  };

  /** What each event does. The record is up to date before it comes. */
  protected override readonly events: TableEvents<RunfastTable, RunfastData, RunfastViewPayloads> = {
    [View.GAME_START]: (table, data) => {
      RunfastAudio.resetRound();
      table.clear();
      table.mustPutTip.renew();
      table.seats.countDealt(0);
      table.drawCounts(data);
    },

    [View.DEAL]: (table, data) => {
      table.isDealDue = true;
      table.counter.draw(data.jpqInfo);
      const wait = data.isOpenQiYuMulti ? ADVENTURE_WAIT.promised : ADVENTURE_WAIT.otherwise;
      timer.once(data.adventureCard > 0 ? 0 : wait, this, this.deal, [table, data]);
    },

    [View.ADVENTURE]: (table, data, { card, multiplier }) => {
      timer.clear(this, this.deal);
      holds.take('adventure', LIMIT);
      table.topBar.hide();
      table.drawFacts(data, 1);
      table.adventure.play(card, multiplier, () => {
        table.drawCounts(data);
        this.deal(table, data);
        holds.free('adventure');
      });
    },

    // No adventure card comes any more.
    [View.PLAY_REQUEST]: (table, data) => {
      if (table.isDealDue) this.deal(table, data);
      else this.beginTurn(table, data);
    },

    [View.PLAY]: (table, data, told) => {
      table.mustPutTip.hide();
      table.decisions.show(data); // the next question may have come before
      if (this.raisesFirst(View.PLAY, told, table.hand.nodes, hintOf(told.cardType), { keepsOthers: true }))
        return;
      const { seat, cards, cardType } = told;
      const { seats, effects } = table;
      table.drawPlay(data, seat);
      table.counter.draw(data.jpqInfo);
      if (cards.length > 0) seats.hush(seat);
      else seats.sayPass(seat);
      RunfastAudio.playDiscard(cardType, cards);
      effects.playCardType(seats.slotOf(seat), cardType, cards);
      if (seat === data.selfSeat) table.drawHand(data);
      seats.refresh();
      holds.take('play', PLAY_MS);
      RunfastAudio.playAlarm(data.ensurePlayer(seat).handCount);
    },

    [View.PASS]: (table, data, { seats }) => {
      table.mustPutTip.hide();
      table.decisions.show(data); // the next question may have come before
      for (const seat of seats) {
        table.drawPlay(data, seat);
        table.seats.sayPass(seat);
      }
      RunfastAudio.playPass();
      holds.take('play', PLAY_MS);
    },

    [View.SCORE_CHANGE]: ({ seats }, _data, { scores }) => {
      for (const [seat, score] of scores.entries())
        if (score) seats.panelOf(seat).showResult(inFigures(score), score > 0);
      seats.refresh();
      if (!scores.some(Boolean)) return;
      RunfastAudio.playBombMoney();
      timer.once(BOMB_SCORES_MS, this, this.hideBombScores);
    },

    [View.GAME_OVER]: (table, data, { winnerSeat, overType }) => {
      const hasWon = winnerSeat === data.selfSeat;
      timer.clear(this, this.hideBombScores);
      table.mustPutTip.hide();
      table.topBar.hide();
      MustPutTip.countHand();
      RunfastAudio.playGameOver(hasWon);
      const callOut = () => {
        if (hasWon) table.effects.playWin(getWinType(data));
        else if (overType !== RunfastOverType.Abort) table.effects.playLoss(getLoseType(data));
      };
      table.settle(data, 0.8, ({ settleScores }) => settleScores > 0, callOut);
    },

    [View.TABLE_PLAYER]: ({ seats }) => seats.refresh(),

    [View.TRUST]: (table, data) => table.followTrust(data),
  };

  protected override onForeground({ deal }: RunfastTable): void {
    deal.finish();
  }

  private deal(table: RunfastTable, data: RunfastData): void {
    timer.clear(this, this.deal);
    if (!table.isDealDue) return;
    table.isDealDue = false;
    RunfastAudio.playDeal();
    table.dealOut(table.drawHand(data), () => {
      RunfastAudio.playTurnCards();
      table.frameBombs(data);
      table.topBar.show();
      if (data.phase === RunfastGamePhase.Playing) this.beginTurn(table, data);
    });
  }

  private beginTurn(table: RunfastTable, data: RunfastData): void {
    const { seats } = table;
    const { lead, currentActionSeat: seat } = data;
    table.topBar.show();
    table.clearForTurn(data);
    if (lead) seats.hushAll();
    else seats.hush(seat);
    if (lead && data.playerInfoMap.every(({ putCardCount }) => putCardCount === 0)) {
      seats.say(seat, ...leads);
      RunfastAudio.playFirstTalk();
    }
    table.decisions.show(data);
  }

  private hideBombScores(): void {
    this.table?.seats.hideResults();
  }
}
