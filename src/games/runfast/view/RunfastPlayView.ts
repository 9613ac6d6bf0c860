import { component } from '../../../engine/registry';
import { holds } from '../../../table/holds';
import { type TableEvents, TableView } from '../../../table/TableView';
import { runfastSystem } from '../flow/RunfastSystem';
import { RunfastViewEvents as View } from '../rules/RunfastDef';
import { RunfastProtoCardType as Type } from '../rules/RunfastProtoCardType';
import type { RunfastData } from '../state/RunfastData';
import type { RunfastViewPayloads } from '../state/runfastAcks';
import { RunfastLordUiAtlas, RunfastTable } from './RunfastTable';

/** Each play and pass is seen at least so long. */
const PLAY_MS = 500;
const pass = ['runfast_talk05.png', 'runfast_talk06.png'] as const;

@component('RunfastPlayView')
export class RunfastPlayView extends TableView<RunfastTable, RunfastData, RunfastViewPayloads> {
  protected override readonly game = {
    system: runfastSystem,
    bundle: 'module_runfast',
    prefab: 'prefab/runfastJdPlayView',
    parts: RunfastTable,
    loadExtras: () => RunfastLordUiAtlas.load(),
    afterReplay: View.GAME_OVER,
  };

  protected override readonly events: TableEvents<RunfastTable, RunfastData, RunfastViewPayloads> = {
    [View.GAME_START]: (table, data) => {
      table.clear();
      table.seats.refresh();
      table.drawFacts(data, 1);
    },
    [View.DEAL]: (table, data) => {
      table.drawHand(data);
      table.seats.refresh();
    },
    [View.PLAY_REQUEST]: (table, data, { seat }) => {
      table.clearForTurn(data);
      if (data.lead) table.seats.hushAll();
      else table.seats.hush(seat);
      table.takeTurn(data);
    },
    [View.PLAY]: (table, data, told) => {
      const { seat, cards, cardType } = told;
      const hint = {
        isBomb: cardType === Type.BOMB,
        isSequence: cardType === Type.STRAIGHT || cardType === Type.DOUBLE_STRAIGHT,
      };
      const again = () => this.events[View.PLAY]!(table, data, told);
      if (this.raisesFirst(data, seat, table.hand.nodes, hint, again, { keepsOthers: true })) return;
      table.turn.close();
      table.drawPlay(data, seat);
      if (cards.length > 0) table.seats.hush(seat);
      else table.seats.say(seat, ...pass, true);
      if (seat === data.selfSeat) table.drawHand(data);
      table.seats.refresh();
      holds.take('play', PLAY_MS);
    },
    [View.PASS]: (table, data, { seats }) => {
      if (seats.includes(data.selfSeat)) table.turn.close();
      for (const seat of seats) {
        table.drawPlay(data, seat);
        table.seats.say(seat, ...pass, true);
      }
      holds.take('play', PLAY_MS);
    },
    [View.GAME_OVER]: (table, data) => table.settle(data, 0.8, ({ winScores }) => winScores > 0),
    [View.TABLE_PLAYER]: ({ seats }) => seats.refresh(),
    [View.TRUST]: (table, data, { seat, isTrust }) => {
      if (seat !== data.selfSeat) return;
      table.trust.follow(isTrust);
      if (isTrust) table.hand.raise([]);
      table.takeTurn(data);
    },
  };
}
