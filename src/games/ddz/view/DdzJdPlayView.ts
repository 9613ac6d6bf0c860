/*
 * Draws what the events of ddzAcks tell, with the record already up to date. Handlers pass the
 * work on to the parts of DdzTable and to DdzAudio, and take holds where the next message has to
 * wait for an animation. The bottom cards set the order around the first play: they lie face down
 * from the deal on, the first play request turns them over through revealBottom, and only then
 * does beginTurn open the turn. Later requests go straight to beginTurn.
 */
import { component } from '../../../engine/registry';
import { tween } from '../../../engine/tween';
import { holds } from '../../../table/holds';
import { LIMIT } from '../../../table/TableParts';
import { type TableEvents, TableView } from '../../../table/TableView';
import { ddzSystem } from '../flow/DdzSystem';
import {
  DdzGamePhase,
  DdzSpringType,
  DdzWinnerRole,
  DdzCardType as Type,
  DdzViewEvents as View,
} from '../rules/DdzDef';
import { guessType } from '../rules/patterns';
import type { DdzData } from '../state/DdzData';
import type { DdzViewPayloads } from '../state/ddzAcks';
import { bombsIn } from './bombsIn';
import { DdzTable } from './DdzTable';
import { DdzUiAtlas } from './DdzUiAtlas';
import { DdzAudio } from './effects/DdzAudio';

/** The next message waits so long for a rocket. */
const ROCKET_MS = 1350;
/** When nobody has called, the last 不叫 is seen for so long before the cards are dealt anew. */
const NO_CALL_MS = 1200;
/** Another player's turn lasts at least so long, or plays that have waited for an animation would come all at once. */
const TURN_MS = 350;

const ALL_HELP = { passes: true, raises: true };

/** Seconds in which the landlord's new cards fall into the hand, from so many units above it. */
const DROP = { seconds: 0.4, height: 65 };

/** How the cards of an own play rise. */
const hintOf = (type: Type) => ({
  isBomb: type === Type.BOMB || type === Type.JOKER_BOMB,
  isSequence: type === Type.STRAIGHT || type === Type.DOUBLE_STRAIGHT,
});

/** The table of a Dou Di Zhu scene. */
@component('DdzJdPlayView')
export class DdzJdPlayView extends TableView<DdzTable, DdzData, DdzViewPayloads> {
  protected override readonly game = {
    system: ddzSystem,
    bundle: 'module_ddz',
    prefab: 'prefab/ddzJdPlayView',
    parts: DdzTable,
    loadExtras: () => DdzUiAtlas.load(),
  };

  /** What each event does. The record is up to date before it comes. */
  protected override readonly events: TableEvents<DdzTable, DdzData, DdzViewPayloads> = {
    [View.GAME_START]: (table, data) => {
      DdzAudio.resetRound();
      // Has to come before the refresh: it resets isFlagFlying, on which the landlord's mark at
      // the seats depends.
      table.clear();
      table.seats.refresh();
      table.drawCounts(data);
    },

    [View.DEAL]: (table, data) => {
      const { bombFrames, bottom, hand } = table;
      DdzAudio.playDeal();
      // The frames around bombs and the backs in the middle wait for the callback, so they do not
      // show while cards are still being dealt.
      table.dealOut(table.drawHand(data), () => {
        DdzAudio.playTurnCards();
        bombFrames.show(bombsIn(hand.nodes));
        bottom.showBacks();
      });
    },

    [View.CALL_REQUEST]: ({ seats, decisions }, data, { seat }) => {
      seats.hush(seat);
      decisions.show(data);
    },

    [View.CALL]: (table, data, { seat, score }) => {
      table.decisions.show(data);
      table.sayCall(seat, score);
      DdzAudio.playCall(score);
      // A seat that has not been asked has -1, so [0, 0, -1] does not hold the messages back, but
      // [0, 0, 0] does.
      if (data.playerInfoMap.every(({ callScore }) => callScore === 0)) holds.take('calls', NO_CALL_MS);
    },

    [View.LANDLORD]: (table, data, { lordSeat }) => {
      const { seats, flag, bottom, turn } = table;
      turn.close();
      seats.hushAll();
      table.drawCounts(data);
      // If the own player is the landlord, the record may hold twenty cards by now. drawHand
      // leaves out the bottom ones in this phase but already moves the cards closer together.
      table.drawHand(data);
      // Set before the refresh, so that the mark stays hidden while the flag flies to its place.
      // The callback clears it and refreshes again to show the mark.
      table.isFlagFlying = true;
      seats.refresh();
      const mark = seats.nodes[seats.slotOf(lordSeat)].child('marks/dzSprite');
      flag.fly(bottom.node, mark, () => {
        table.isFlagFlying = false;
        seats.refresh();
      });
    },

    // Before the first turn they are still hidden.
    [View.BOTTOM]: (table, data) => {
      // revealBottom will draw them at the first play request; only cards named after that have to
      // be drawn here.
      if (data.phase !== DdzGamePhase.Playing) return;
      table.drawHand(data);
      table.drawCounts(data);
      table.seats.refresh();
    },

    [View.DOUBLE_REQUEST]: ({ decisions }, data) => decisions.show(data),

    [View.DOUBLE]: (table, data, { seat, doubled }) => {
      // The answer of another seat changes nothing in what the own player is asked.
      if (seat === data.selfSeat) table.decisions.show(data, ALL_HELP);
      if (doubled) table.sayDouble(seat);
      table.seats.refresh();
      DdzAudio.playDouble(doubled);
    },

    [View.PLAY_REQUEST]: (table, data) => {
      table.turn.close();
      // Backs still lying there mean that this is the first play, so the turn waits for the
      // reveal.
      if (table.bottom.areHidden) this.revealBottom(table, data);
      else this.beginTurn(table, data);
    },

    [View.PLAY]: (table, data, told) => {
      table.decisions.show(data, ALL_HELP); // the next question may have come before
      if (this.raisesFirst(View.PLAY, told, table.hand.nodes, hintOf(told.cardType))) return;
      const { seats, effects, hand } = table;
      const { seat } = told;
      // The event carries only the number of cards; the cards themselves are in the record.
      const cards = data.getPlayer(seat)?.lastPlayCards ?? [];
      // A type of 0 says nothing, so it is worked out from the cards.
      const cardType = told.cardType || guessType(cards);
      table.drawPlay(data, seat);
      if (cards.length > 0) seats.hush(seat);
      else seats.sayPass(seat);
      DdzAudio.playDiscard(cardType, cards);
      effects.playCardType(seats.slotOf(seat), cardType, cards);
      if (cardType === Type.JOKER_BOMB) holds.take('rocket', ROCKET_MS);
      if (seat === data.selfSeat) {
        table.drawHand(data);
        // After a pass, cards that were picked but not played go back down.
        if (cards.length === 0) hand.raise([]);
      }
      seats.refresh();
      table.drawCounts(data);
      for (const other of data.playerInfoMap)
        if (other.seat !== data.selfSeat) DdzAudio.playAlarm(other.handCount);
    },

    [View.GAME_OVER]: (table, data, { winnerRole, springType }) => {
      const { effects, bottom } = table;
      const roleOf = (seat: number) =>
        seat === data.lordSeat ? DdzWinnerRole.Landlord : DdzWinnerRole.Farmer;
      bottom.clear();
      table.drawCounts(data);
      // The role alone is not enough: a landlord with winScores of -240 is not shown as a winner
      // even when winnerRole names his role.
      table.settle(data, 1.5, ({ seat, winScores }) => winnerRole === roleOf(seat) && winScores >= 0);
      DdzAudio.playGameOver({ springType, selfIsWinner: winnerRole === roleOf(data.selfSeat) });
      if (springType !== DdzSpringType.None) effects.playSpring();
    },

    [View.TABLE_PLAYER]: ({ seats }) => seats.refresh(),

    [View.TRUST]: (table, data) => table.followTrust(data),
  };

  protected override onForeground({ deal }: DdzTable): void {
    deal.finish();
  }

  /** Before the first play. The landlord's cards then fall into the own hand, if it is the own player. */
  private revealBottom(table: DdzTable, data: DdzData): void {
    holds.take('reveal', LIMIT);
    DdzAudio.playTurnCards();
    table.bottom.reveal(data.bottomCards, () => {
      table.drawCounts(data);
      table.topBar.show();
      // The phase is Playing now, so drawHand no longer leaves out the bottom cards. It returns
      // the new ones for an own landlord, and none for the other players.
      const added = table.drawHand(data);
      if (added.length > 0) DdzAudio.playTurnCards();
      for (const card of added) {
        card.y = DROP.height;
        tween(card).to(DROP.seconds, { y: 0 }).start();
      }
      // Serves as a timer: it waits 0.4 seconds while cards fall, or not at all when none were
      // added.
      tween<DdzTable>(table)
        .delay(added.length > 0 ? DROP.seconds : 0)
        .call(() => {
          if (added.length > 0) table.bombFrames.show(bombsIn(table.hand.nodes, data.bottomCards));
          // Ends the hold that was taken under this name at the start; beginTurn may then take its
          // own, for another player's turn.
          holds.free('reveal');
          this.beginTurn(table, data);
        })
        .start();
    });
  }

  private beginTurn(table: DdzTable, data: DdzData): void {
    const { seats, decisions } = table;
    // Taken from the record and not from the event, so after a reveal the turn is drawn as it
    // stands by then.
    const { lead, currentActionSeat: seat, selfSeat } = data;
    table.clearForTurn(data);
    if (lead) {
      // A new lead clears what every seat has said, a little later so that it can still be read.
      // Otherwise only the seat that is due and the calls are cleared.
      seats.hushAll({ after: 0.8 });
    } else {
      seats.hush(seat);
      seats.hushCalls();
    }
    if (seat !== selfSeat) holds.take('turn', TURN_MS);
    decisions.show(data, ALL_HELP);
  }
}
