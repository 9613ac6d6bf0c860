/*
 * Holds the parts of a Guandan table together, wires them to each other once and draws them from
 * the record. assemble() has to run first, as seats, turn, decisions and tribute do not exist
 * before it. After that draw() builds the whole picture from a GuandanData, while the play view
 * uses the smaller methods for single events, and both ways must lead to the same picture. clear()
 * takes a hand off the table again and releases the holds.
 */
import { Component } from '../../../engine/component';
import type { Label } from '../../../engine/label';
import type { Node } from '../../../engine/node';
import { component } from '../../../engine/registry';
import { stopTweens } from '../../../engine/tween';
import type { TurnClock } from '../../../table/clock/TurnClock';
import type { PokerSystem } from '../../../table/flow/PokerSystem';
import { resolveScoreBase } from '../../../table/flow/scoreBase';
import { holds } from '../../../table/holds';
import { MatchEconomyDisplay } from '../../../table/MatchEconomyDisplay';
import type { ActionPanel } from '../../../table/panel/ActionPanel';
import { cancelLiveAiPrelude } from '../../../table/prelude/LiveAiPlayPrelude';
import type { MountedTable } from '../../../table/TableGame';
import { OwnTurn } from '../../../table/turn/OwnTurn';
import { sortProtoCardsForTakeOutDisplay } from '../rules/GuandanBeatPatternUtil';
import { GuandanGamePhase as Phase } from '../rules/GuandanDef';
import type { GuandanData } from '../state/GuandanData';
import type { GuandanDedicationInfoView } from './bars/GuandanDedicationInfoView';
import type { GuandanSurplusView } from './bars/GuandanSurplusView';
import type { GuandanTopInfoBarView } from './bars/GuandanTopInfoBarView';
import type { GuandanAnimLayer } from './effects/GuandanAnimLayer';
import type { GuandanLevelTipsView } from './effects/GuandanLevelTipsView';
import { GuandanTribute } from './GuandanTribute';
import { GuandanTurn } from './GuandanTurn';
import type { GuandanHandLayer } from './hand/GuandanHandLayer';
import { isLevelMatch } from './isLevelMatch';
import type { PartnerRow } from './PartnerRow';
import { GuandanSeats } from './players/GuandanSeats';
import type { GuandanLastCardView } from './plays/GuandanLastCardView';
import type { GuandanLeftCardLayer } from './plays/GuandanLeftCardLayer';
import type { GuandanTakeOutLayer } from './plays/GuandanTakeOutLayer';
import type { TributeCards } from './TributeCards';

/** What a Guandan table is made of. The parts don't know each other: the play view calls them in turn. */
@component('GuandanTable')
export class GuandanTable extends Component implements MountedTable<GuandanData> {
  // From the prefab.
  hand!: GuandanHandLayer;
  takeOut!: GuandanTakeOutLayer;
  lastCards!: GuandanLastCardView;
  leftCards!: GuandanLeftCardLayer;
  topBar!: GuandanTopInfoBarView;
  surplus!: GuandanSurplusView;
  clock!: TurnClock;
  tributeInfo!: GuandanDedicationInfoView;
  tributeCards!: TributeCards;
  effects!: GuandanAnimLayer;
  levelTips!: GuandanLevelTipsView;
  buttons!: ActionPanel;
  partnerRow!: PartnerRow;
  /** Says that the player only watches his partner's cards. */
  lookonView!: Node;
  trustView!: Node;
  rank!: Label;

  /**
   * These four do not come from the prefab but are built in assemble(), so nothing may touch them
   * earlier.
   */
  seats!: GuandanSeats;
  turn!: OwnTurn;
  decisions!: GuandanTurn;
  tribute!: GuandanTribute;

  assemble(system: PokerSystem<GuandanData>): void {
    const { hand, buttons, trustView } = this;
    // Passed as a function, so that the seats read the record that is current at the time of the
    // call and not the one at assembly.
    this.seats = new GuandanSeats(this.node, () => system.gameData);
    this.turn = new OwnTurn(this);
    this.decisions = new GuandanTurn(this);
    this.tribute = new GuandanTribute(this);
    // decisions.pass is handed over without a wrapper, so it has to work without being called on
    // its object. Both buttons pass.
    buttons.actions = {
      btnPass: this.decisions.pass,
      btnNoBig: this.decisions.pass,
      btnPrompt: () => hand.promptTakeOutCards(),
      btnProduct: () => this.decisions.play(),
      btnPay: () => this.tribute.pay(),
      btnRepay: () => this.tribute.repay(),
    };
    // Handed over bare as well: countDealt must keep its own this. The hand's ticks drive the
    // numbers at the other seats.
    hand.onOtherDealTick = this.seats.countDealt;
    // The facts wait for the end of the deal, and there may be no record any more when it comes.
    // The hold is freed last, after the table is complete.
    hand.onDealComplete = () => {
      this.seats.countDealt(null);
      if (system.gameData) this.drawFacts(system.gameData);
      holds.free('deal');
    };
    // While the empty area is pressed, the plays of the others in the running trick are shown; on
    // release an empty list is passed. The defaults cover a press while there is no record.
    hand.onLongPressEmpty = (isOn) => {
      const { trick = [], selfSeat, levelRank = 0 } = system.gameData ?? {};
      const plays = isOn ? trick.filter(({ seat }) => seat !== selfSeat) : [];
      this.lastCards.show(plays, this.seats.slotOf, levelRank);
    };
    trustView.on('click', () => system.endTrust(), this);
  }

  /**
   * Closes the buttons and the seats' cards but leaves the rest of the picture, unlike clear().
   */
  cover(): void {
    this.decisions.close();
    this.seats.closeCards();
  }

  clear(): void {
    // Running tweens stop before the parts are reset, or they could go on changing what has just
    // been cleared.
    stopTweens(this);
    cancelLiveAiPrelude(this);
    this.decisions.close();
    this.hideHand();
    this.tribute.close();
    this.takeOut.clearAll();
    this.lastCards.hide();
    this.leftCards.hide();
    this.effects.clear();
    this.levelTips.hide();
    this.seats.clear();
    this.hideFacts();
    this.trustView.active = false;
    // A hold left from an interrupted deal or play would otherwise still keep back the events of
    // the next hand.
    holds.freeAll();
  }

  draw(data: GuandanData): void {
    this.seats.refresh();
    // A finished hand has its cards and bars hidden, as after GAME_OVER, so nothing but the seats
    // is drawn.
    if (data.isResultStage()) return;
    this.drawFacts(data);
    this.drawHand(data);
    this.followTrust(data);
    // The seat on turn stays empty, just as PLAY_REQUEST clears its place when the same state is
    // reached by events.
    for (const { seat } of data.trick) if (seat !== data.currentActionSeat) this.drawPlay(data, seat);
    if (data.phase === Phase.AntiContribute) this.tribute.resist(data);
    else if (data.phase !== Phase.Playing || data.isTributeLate) this.tribute.draw(data);
    // Comes last, when the hand and the trust state that the question builds on are in place.
    this.decide(data);
  }

  /** Asks for what is to be decided now. */
  decide(data: GuandanData): void {
    // In phases other than Playing the tribute part gets the call, also while cards are dealt, so
    // it has to cope with having nothing to ask.
    if (data.phase === Phase.Playing) this.decisions.show(data);
    else this.tribute.ask(data);
  }

  hideHand(): void {
    // A deal still being shown is brought to its end first, so that it does not go on in a hidden
    // hand.
    this.hand.finishDeal();
    this.hand.setHandVisible(false);
    this.lookonView.active = false;
  }

  /** The own hand; when it is out, the partner's. */
  drawHand(data: GuandanData, isDealt = false): void {
    const { hand, lookonView } = this;
    hand.setHandVisible(true);
    // Set before hand.draw(), so that the cards are drawn with the right owner. It is written each
    // time, since a new deal has to turn it back to false.
    hand.isPartnerHand = data.isOnlooker;
    lookonView.active = data.isOnlooker;
    hand.draw(data.hand, isDealt);
  }

  /** What a seat has played last. */
  drawPlay(data: GuandanData, seat: number): void {
    const { levelRank } = data;
    // Read from the record and not from an event, so draw() and the PLAY event show the same.
    // After a pass the list has no cards.
    const { lastPlayCards, lastCardType } = data.ensurePlayer(seat);
    const ordered = sortProtoCardsForTakeOutDisplay(lastPlayCards, lastCardType, levelRank);
    this.takeOut.show(this.seats.slotOf(seat), ordered, levelRank);
  }

  /** The bars at the upper edge, and the partner's open hand. */
  drawFacts(data: GuandanData): void {
    const { topBar } = this;
    const { levelRank, selfSeat, teamRanks } = data;
    if (isLevelMatch(data)) {
      // Seats 0 and 2 share the first rank, seats 1 and 3 the second. For own seat 3 that is
      // teamRanks[1], and (3 + 1) % 2 = 0 gives the other team.
      const own = teamRanks[selfSeat % 2]!;
      topBar.useQuickStyle();
      // The last argument says whether the own team's level is the one being played.
      topBar.setTeamLevels(own, teamRanks[(selfSeat + 1) % 2]!, own === levelRank);
    } else {
      topBar.useLandStyle();
      topBar.setLevel(levelRank);
      topBar.setBaseScore(resolveScoreBase(data.scoreBase));
      topBar.setMultiple(data.multiple);
    }
    topBar.setVisible(true);
    this.showFee(true);
    this.drawKnownCards(data);
  }

  /** The card recorder, and the partner's hand where partners play openly. */
  drawKnownCards(data: GuandanData): void {
    // An onlooker already has the partner's cards in place of his own hand, so the row would show
    // them twice.
    const isOpen = data.isDoubleOpen() && !data.isOnlooker;
    this.makeRoom(isOpen);
    // Without a teammate in the record the row is shown with no cards.
    if (isOpen) this.partnerRow.show(data.teammate?.handCards ?? [], data.levelRank);
    else this.partnerRow.clear();
    const { recorder, levelRank } = data;
    this.surplus.setVisible(true, data.isCardRecorder());
    // The wild cards seen are asked for by level, because which card is wild changes with it.
    this.surplus.refresh(levelRank, recorder.seenWilds(levelRank), recorder.counts, data.isDoubleOpen());
  }

  /** For the partner's open hand along the upper edge. */
  private makeRoom(isOpen: boolean): void {
    // The three parts have to switch together, or the row would overlap one that kept its old
    // place.
    this.topBar.setShuangMingLayout(isOpen);
    this.takeOut.setShuangMing(isOpen);
    this.seats.makeRoom(isOpen);
  }

  hideFacts(): void {
    // The room goes back as well, so that the next hand starts with the plain layout even if this
    // one was played openly.
    this.makeRoom(false);
    this.partnerRow.clear();
    this.topBar.setVisible(false);
    this.surplus.setVisible(false);
    this.showFee(false);
  }

  private showFee(visible: boolean): void {
    MatchEconomyDisplay.apply(MatchEconomyDisplay.ensureLabel(this.node, 121), { visible });
  }

  followTrust(data: GuandanData): void {
    // Trust that is still on no longer counts when the own hand is out, as the player then only
    // watches.
    const isTrusted = data.isMyselfTrust() && !data.isSelfOut;
    this.trustView.active = isTrusted;
    // Selecting is switched off and cards already raised are lowered, so that no selection stays
    // behind under the cover. When trust ends, selecting comes back and nothing is raised.
    this.hand.setCanSelect(!isTrusted);
    if (isTrusted) this.hand.raise([]);
  }
}
