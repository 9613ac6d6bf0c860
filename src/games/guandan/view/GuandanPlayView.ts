/*
 * Translates the Guandan events into calls on the parts of a GuandanTable. The record is already
 * changed when an event arrives, so handlers draw from data and use the payload for what is new,
 * such as the seat or the cards of a play. Deals and plays take a hold, so that they can be seen
 * before what follows, and the order of calls within a handler matters where one part needs what
 * another has just drawn.
 */
import { component } from '../../../engine/registry';
import { holds } from '../../../table/holds';
import { type TableEvents, TableView } from '../../../table/TableView';
import { guandanSystem } from '../flow/GuandanSystem';
import { GuandanProtoCardType as Type, GuandanViewEvents as View } from '../rules/GuandanDef';
import { GuandanTipHelper } from '../rules/GuandanTipHelper';
import type { GuandanData } from '../state/GuandanData';
import type { GuandanViewPayloads } from '../state/guandanAcks';
import { cardOps, loadCards } from './cards/cardNodes';
import { GuandanAudio } from './effects/GuandanAudio';
import { GuandanTable } from './GuandanTable';
import guandanPlayScene from './guandanPlayScene.prefab';
import { settle } from './settle';

/** A deal that never ends is over after so many milliseconds. */
const DEAL_LIMIT = 6000;
/** Each play is seen at least so long. */
const PLAY_MS = 500;

/** How the cards of an own play rise. */
const hintOf = (type: Type) => ({
  isBomb: type === Type.BOMB || type === Type.KING_BOMB,
  isSequence: [Type.SEQUENCE, Type.FLUSH, Type.THREE_PAIRS].includes(type),
  isFlush: type === Type.FLUSH,
});

/** The table of a Guandan scene. */
@component('GuandanPlayView')
export class GuandanPlayView extends TableView<GuandanTable, GuandanData, GuandanViewPayloads> {
  protected override readonly game = {
    system: guandanSystem,
    bundle: 'module_guandan',
    prefab: 'prefab/guandanPlayScene',
    plain: guandanPlayScene,
    parts: GuandanTable,
    loadExtras: loadCards,
    toastX: 60,
  };

  private readonly tipHelper = new GuandanTipHelper();

  /** What each event does. The record is up to date before it comes. */
  protected override readonly events: TableEvents<GuandanTable, GuandanData, GuandanViewPayloads> = {
    // The remains of the last hand go first, since clear() also hides the level tips that are
    // played at the end.
    [View.GAME_START]: (table, data) => {
      table.clear();
      table.seats.countDealt(0);
      table.levelTips.play(data.levelRank);
    },

    [View.DEAL]: (table, data) => {
      // Taken before the hand is drawn, as the table frees it in onDealComplete. The limit steps
      // in when that call does not come.
      holds.take('deal', DEAL_LIMIT);
      GuandanAudio.playDeal();
      table.seats.countDealt(0);
      table.drawHand(data, true); // no longer the partner's
      table.followTrust(data);
    },

    [View.ANTI_CONTRIBUTE]: ({ tribute }, data) => {
      GuandanAudio.play('v_f_kanggong.mp3');
      tribute.resist(data);
    },
    [View.CONTRIBUTE_REQUEST]: ({ tribute }, data) => tribute.ask(data),
    [View.CONTRIBUTE]: ({ tribute }, data, { seat, card }) => tribute.show(data, seat, card),
    [View.CONTRIBUTE_RESULT]: ({ tribute }, data, { items }) => tribute.move(data, items),
    [View.RETURN_REQUEST]: ({ tribute }, data) => tribute.ask(data),
    [View.RETURN]: ({ tribute }, data, { seat, card }) => tribute.show(data, seat, card),
    [View.RETURN_RESULT]: ({ tribute }, data, { items }) => tribute.move(data, items),

    [View.JIEFENG]: ({ effects, seats }, _data, { seat }) => effects.playJiefeng(seats.slotOf(seat)),

    // Leading opens a new trick, so the whole table is cleared. Otherwise the places of the seats
    // passed over and of the seat now on turn are emptied, the latter to make room for its next
    // play.
    [View.PLAY_REQUEST]: (table, data, { seat, needClearSeats }) => {
      const { takeOut, tribute, decisions, seats } = table;
      tribute.end(data);
      if (data.lead) takeOut.clearAll();
      else for (const each of [...needClearSeats, seat]) takeOut.clear(seats.slotOf(each));
      decisions.show(data);
    },

    [View.PLAY]: (table, data, told) => {
      table.decisions.show(data); // the next question may have come before
      const look = { cardOps, keepsOthers: true };
      // When this returns true the handler stops here, before any sound, hold or drawing of the
      // play.
      if (this.raisesFirst(View.PLAY, told, table.hand.handCardNodes(), hintOf(told.cardType), look)) return;
      const { seat, cards, cardType } = told;
      const { seats, effects, takeOut, lastCards, tribute } = table;
      const slot = seats.slotOf(seat);
      lastCards.hide();
      tribute.end(data);
      holds.take('play', PLAY_MS);
      // Before playCardType, which asks takeOut for the centre of the cards just drawn.
      table.drawPlay(data, seat);
      this.announce(data, told);
      effects.playCardType(slot, cardType, takeOut.getPatternCenterIn(slot, effects.node));
      const isOwn = seat === data.selfSeat;
      const isWatched = data.isOnlooker && seat === data.getTeammateSeat();
      // With the last own card played, data.isOnlooker may already be true, and the same call then
      // brings the partner's hand in place of the own one.
      if (isOwn || isWatched) table.drawHand(data);
      // Once the own hand is out, followTrust takes the trust cover away even if trust is still
      // on, so that the partner's cards can be seen.
      if (data.isSelfOut) table.followTrust(data);
      seats.refresh();
      seats.warnOf(seat, cards.length);
      // The play has changed the recorder's counts and perhaps the partner's open hand, so both
      // are drawn again after it.
      table.drawKnownCards(data);
    },

    [View.PARTNER_HAND]: (table, data) => {
      // The cards go to the row at the upper edge in a game with open partners, or to the own
      // hand's place while the player is an onlooker.
      table.drawKnownCards(data);
      table.seats.refresh();
      if (data.isOnlooker) table.drawHand(data);
    },

    [View.GAME_OVER]: (table, data) => {
      const { decisions, seats, lastCards } = table;
      // Set before seats.refresh() below, as the record has the final scores by now and the
      // refresh would otherwise run without the flag.
      seats.holdsScores = true;
      decisions.close();
      lastCards.hide();
      table.hideHand();
      table.followTrust(data);
      table.hideFacts();
      seats.closeCards();
      seats.refresh();
      // Comes last, when hand, buttons and bars are out of the way.
      settle(table, data);
    },

    [View.TABLE_PLAYER]: ({ seats }) => seats.refresh(),
    [View.BANKRUPT]: ({ seats }) => seats.refresh(),
    [View.BOMB_MULTI]: ({ topBar }, _data, { multiple }) => topBar.setMultiple(multiple),

    [View.TRUST]: (table, data, { seat }) => {
      // Trust of another seat changes nothing here. For the own seat the cover follows, and if it
      // is his turn the question is put again to match the new state.
      if (seat !== data.selfSeat) return;
      table.followTrust(data);
      if (data.currentActionSeat === seat) table.decide(data);
    },
  };

  /**
   * Ends a deal that is still being shown when the game returns to the front.
   */
  protected override onForeground({ hand }: GuandanTable): void {
    hand.finishDeal();
  }

  private announce(data: GuandanData, { seat, cards, cardType }: GuandanViewPayloads[View.PLAY]): void {
    // The helper keeps its level between calls, and the rank it finds in a pattern depends on it,
    // so the level is set before each check.
    this.tipHelper.setLevelRank(data.levelRank);
    const rank = this.tipHelper.validatePlay(cards).pattern.getMainActualRank();
    GuandanAudio.playDiscard(cardType, cards, rank, data.levelRank);
    // A pass has its discard sound and nothing more, as no hand got shorter.
    if (cards.length === 0) return;
    // The count is already lowered by this play. For a last single card it is 0 with cards.length
    // 1, and finishRank already holds the place to announce.
    const { handCount, finishRank } = data.ensurePlayer(seat);
    GuandanAudio.playAlarm(handCount, cards.length, data.getShowRemain());
    if (handCount === 0) GuandanAudio.playFinish(finishRank);
  }
}
