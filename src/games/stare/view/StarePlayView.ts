/*
 * Turns each event of the game into calls on the table's parts, reading the record that was
 * updated beforehand. Whatever the player should see before the next message takes a named hold
 * through waitFor, which is freed when the animation ends or its time is up. The last play of a
 * hand also leaves its effect in table.lastEffect, which the settlement awaits before it starts.
 */
import { component } from '../../../engine/registry';
import { holds } from '../../../table/holds';
import { loadFrom } from '../../../table/loads';
import { type TableEvents, TableView } from '../../../table/TableView';
import { stareSystem } from '../flow/StareSystem';
import { typeOfPlay } from '../rules/playOrder';
import { StareViewEvents as View } from '../rules/StareDef';
import { StareProtoCardType as Type } from '../rules/StareProtoCardType';
import type { StareData } from '../state/StareData';
import type { StareViewPayloads } from '../state/stareAcks';
import { StareCardAtlas, StareGameAtlas } from './atlases';
import { StareCardNode } from './cards/StareCardNode';
import { loadEffects } from './effects/playOnce';
import { StareAudio } from './effects/StareAudio';
import { isBigPlay } from './effects/TakeOutEffects';
import { StareTable } from './StareTable';

/** Milliseconds after which the next message comes, whatever has become of an animation. */
const LIMIT = 4000;

/** Seconds for which something is seen at most before the next message. */
const SEEN = { startMultiple: 1.6, bigPlay: 1.15, passes: 1, draw: 0.5 };
/** The same for a hand's last play, before the settlement. */
const LAST_PLAY = { big: 2.5, plain: 0.5 };

/** The table of a Stare scene. */
@component('StarePlayView')
export class StarePlayView extends TableView<StareTable, StareData, StareViewPayloads> {
  protected override readonly game = {
    system: stareSystem,
    bundle: 'module_stare',
    prefab: 'prefab/starePokerPlayScene',
    parts: StareTable,
    // allSettled never rejects, so one failed load doesn't keep the others from finishing or the
    // table from opening.
    loadExtras: () =>
      Promise.allSettled([
        StareCardAtlas.load(),
        StareGameAtlas.load(),
        loadEffects(),
        loadFrom('module_stare', 'prefab/starePokerCardView', 'prefab'),
      ]),
    afterReplay: View.GAME_OVER,
  };

  /** What each event does. The record is up to date before it comes. */
  protected override readonly events: TableEvents<StareTable, StareData, StareViewPayloads> = {
    // Clearing comes first because it also hides the fee and frees all holds; drawFacts then shows
    // the fee again.
    [View.GAME_START]: (table, data) => {
      table.clear();
      table.seats.refresh();
      table.drawFacts(data);
      if (data.isTreasureEnabled) table.treasure.load();
    },

    [View.DEAL]: (table, data) => {
      StareAudio.playDeal();
      // While the cards fly no question is shown; the end of the deal redraws the hand and asks.
      table.dealHand(data);
      table.bar.draw(data);
    },

    [View.MULTIPLIER]: (table, data, { multiplier }) => {
      StareAudio.playStartMulti();
      // The bar gets the new multiple only when the large number has gone, even if the hold has
      // been freed by then.
      const shown = table.showStartMultiple(multiplier).then(() => table.bar.drawMultiple(data));
      this.waitFor(table, 'startMultiple', SEEN.startMultiple, shown);
    },

    [View.DRAW]: (table, data, { draws }) => {
      // Draws of other seats, and own ones whose card is 0, put nothing into the hand.
      const own = draws.filter(({ seat, card }) => seat === data.selfSeat && card !== 0);
      if (draws.length > 0) StareAudio.playDraw(own.length > 0);
      table.seats.hidePasses();
      table.seats.refresh();
      table.bar.drawWall(data);
      table.bar.drawRecorder(data);
      if (own.length > 0) {
        const cards = own.map(({ card }) => card);
        // Must come before takeTurn: it puts the new nodes into the hand at once and sets
        // table.drawn, and the turn greys, raises and flashes cards on that basis.
        this.waitFor(table, 'draw', SEEN.draw, table.drawCards(data, cards));
      }
      if (data.currentActionSeat >= 0) table.takeTurn(data, true); // with the new card
    },

    [View.PLAY_REQUEST]: (table, data) => table.takeTurn(data, true),

    [View.PLAY]: (table, data, told) => {
      table.decisions.show(data); // the next question may have come before
      const { seat, cards } = told;
      const type = typeOfPlay(told.cardType, cards);
      // Every big play other than a bomb counts as a sequence here.
      const hint = { isBomb: type === Type.BOMB, isSequence: isBigPlay(type) && type !== Type.BOMB };
      const look = { cardOps: StareCardNode, keepsOthers: true };
      // When this answers true, the rest is left undone for now: neither the play nor its sounds
      // are shown by this call.
      if (this.raisesFirst(View.PLAY, told, table.hand.nodes, hint, look)) return;
      table.drawPlay(data, seat);
      table.bar.drawRecorder(data);
      // A play without cards is shown as a pass.
      if (cards.length > 0) this.showOff(table, data, seat, type);
      else this.showPasses(table, [seat]);
      if (seat === data.selfSeat) table.drawHand(data);
      table.seats.refresh();
    },

    [View.PASS]: (table, data, { seats }) => {
      table.decisions.show(data);
      // His raised cards go down, since the pass has answered the question they were chosen for.
      if (seats.includes(data.selfSeat)) table.hand.raise([]);
      for (const seat of seats) table.drawPlay(data, seat);
      this.showPasses(table, seats);
      // With three players and a last pass from seat 2, next is (2 + 1) % 3 = 0. If seat 0 made
      // the last play, everyone else has passed and it leads again. That lead wipes the passes off
      // the table, so they are held for a second first.
      const next = (seats.at(-1)! + 1) % data.getPlayerCnt();
      if (next === data.lastPlaySeat) this.waitFor(table, 'passes', SEEN.passes);
    },

    [View.GAME_OVER]: (table, data) => {
      // Not awaited: the settlement takes its own hold before it first pauses.
      table.settlement.play(data);
    },

    [View.TABLE_PLAYER]: ({ seats }) => seats.refresh(),

    // News for another seat, during the result, or that changes nothing is dropped, so a repeated
    // message doesn't lower cards the player has raised since.
    [View.TRUST]: (table, data, { seat, isTrust }) => {
      // He is told at once that he plays himself, and again by the server.
      if (seat !== data.selfSeat || data.isResultStage() || isTrust === table.trust.active) return;
      table.trust.active = isTrust;
      if (isTrust) table.hand.raise([]);
      // In trust he gets no question; when he leaves it, the open one is put to him again.
      table.decisions.show(data);
    },
  };

  protected override playMusic(): void {
    StareAudio.playBgm();
  }

  /** The next message comes when this is over, or after so many seconds. */
  private waitFor({ steps }: StareTable, name: string, seconds: number, shown?: Promise<unknown>): void {
    // LIMIT is the hold's own end, at 4 seconds; the race below normally frees it sooner, for a
    // draw after half a second at most.
    holds.take(name, LIMIT);
    const over = steps.wait(seconds);
    Promise.race(shown ? [shown, over] : [over]).then(() => holds.free(name));
  }

  private showPasses({ seats }: StareTable, passed: readonly number[]): void {
    for (const seat of passed) seats.showPass(seat);
    StareAudio.playPass();
  }

  /** The sounds and effects of a play. A hand's last one is seen before the settlement begins. */
  private showOff(table: StareTable, data: StareData, seat: number, type: Type): void {
    const { seats, takeOut, steps, bar } = table;
    const { lastPlayCards: cards, handCount } = data.ensurePlayer(seat);
    // Relies on the record already being without the played cards: a count of 0 means that this
    // play emptied the hand.
    const isLast = handCount === 0;
    const isBig = isBigPlay(type);
    StareAudio.playPut(type, cards, isLast, data.bombMultiplier);
    const effect = takeOut.play(type, seats.slotOf(seat), cards.length);
    if (isBig) this.waitFor(table, 'bigPlay', SEEN.bigPlay, effect);
    // The multiple changes in the bar 1.15 seconds after the bomb, just when its hold ends at the
    // latest.
    if (type === Type.BOMB) steps.wait(SEEN.bigPlay).then(() => bar.drawMultiple(data));
    if (!isLast) return;
    if (!isBig) table.slam(seat);
    // A big last play may run on after its hold is freed, so the settlement waits for the effect
    // itself, up to 2.5 seconds. A plain one gets half a second, enough for the 0.2 seconds of the
    // slam.
    table.lastEffect = isBig
      ? Promise.race([effect, steps.wait(LAST_PLAY.big)])
      : steps.wait(LAST_PLAY.plain);
  }
}
