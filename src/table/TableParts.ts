import { mapValues } from 'es-toolkit';
import { CardCodec, CardPoint, CardSuit } from '../cards/CardCodec';
import { Component } from '../engine/component';
import type { Label } from '../engine/label';
import type { Node } from '../engine/node';
import type { TouchEvent } from '../engine/touchEvent';
import { stopTweens, tween } from '../engine/tween';
import { userMatch } from '../net/records/UserMatch';
import { PokerCardNode } from './cards/PokerCardNode';
import type { PokerHandTouchContext } from './cards/PokerHandTouch';
import type { TurnClock } from './clock/TurnClock';
import type { CounterStrip } from './counter/CounterStrip';
import type { DealAnimation } from './deal/DealAnimation';
import type { PokerSystem } from './flow/PokerSystem';
import { resolveScoreBase } from './flow/scoreBase';
import { openLandResult } from './flow/tableViews';
import type { BombFrames } from './hand/BombFrames';
import type { HandCards } from './hand/HandCards';
import { RaisedFlame } from './hand/RaisedFlame';
import { holds } from './holds';
import { MatchEconomyDisplay } from './MatchEconomyDisplay';
import type { ActionPanel } from './panel/ActionPanel';
import { PlayedCards, playLayers } from './plays/PlayedCards';
import { ShowDown, showDownLayers } from './plays/ShowDown';
import { cancelLiveAiPrelude } from './prelude/LiveAiPlayPrelude';
import { PokerSeats } from './seats/PokerSeats';
import type { Slot } from './seats/slots';
import type { PokerData } from './state/PokerData';
import type { PokerPlayer } from './state/PokerPlayer';
import type { TableLook } from './TableGame';
import { OwnTurn } from './turn/OwnTurn';
import { TrustWindow } from './windows/TrustWindow';

/** Milliseconds after which the next message comes, whatever has become of an animation. */
export const LIMIT = 6000;

/**
 * What a table like that of Dou Di Zhu is made of. The parts don't know each other: the play view calls them in turn.
 * A game adds its own.
 */
export abstract class TableParts<
  Player extends PokerPlayer,
  Data extends PokerData<Player>,
> extends Component {
  protected abstract readonly look: TableLook<Player, Data>;
  /** What the own player is asked, and who else thinks. The table may pass for him where nothing is to be decided. */
  abstract readonly decisions: { show(data: Data, help?: { passes: boolean }): void };
  /** What the game makes of a touch; without it each card is raised by itself. */
  protected readonly touches: PokerHandTouchContext = {};

  // From the prefab.
  /** Under everything else. */
  bareTable!: Node;
  hand!: HandCards;
  bombFrames!: BombFrames;
  deal!: DealAnimation;
  clock!: TurnClock;
  buttons!: ActionPanel;
  topBar!: CounterStrip;
  baseScore!: Label;
  multiplier!: Label;
  rank!: Label;

  readonly flame = new RaisedFlame();
  readonly trust = new TrustWindow();
  seats!: PokerSeats<Player, Data>;
  turn!: OwnTurn;
  /** By slot. */
  plays!: Readonly<Record<Slot, PlayedCards>>;
  showDowns!: Readonly<Record<Slot, ShowDown>>;

  /** Once the parts themselves have loaded. */
  assemble(system: PokerSystem<Data>): void {
    const { node, look } = this;
    // The first card takes a phone as long as the rest of a hand: better now than when they are dealt.
    PokerCardNode.create(CardCodec.encode(CardSuit.Spade, CardPoint.K)).destroy();
    this.seats = new PokerSeats(node, () => system.gameData, look);
    this.turn = new OwnTurn(this);
    this.plays = mapValues(playLayers, (name, slot) => new PlayedCards(node.child(name), slot));
    this.showDowns = mapValues(
      showDownLayers,
      (name, slot) => new ShowDown(this.seats.nodes[slot].child(name), slot, look.showDown.scale),
    );
    this.bareTable.on('touch-end', ({ hasRested }: TouchEvent) => {
      if (hasRested) return;
      this.turn.resetHints();
      this.hand.raise([]);
    });
    this.trust.cancel = () => system.endTrust();
    this.bindHand(system);
  }

  /** Cards can be chosen ahead of the turn too, but not while they move or the server plays for the player. */
  private bindHand(system: PokerSystem<Data>): void {
    const { hand, turn, touches } = this;
    const canTouch = () => {
      const data = system.gameData;
      return !this.isMoving && data !== null && !data.isResultStage() && !data.isMyselfTrust();
    };
    hand.bind(canTouch, {
      ...touches,
      onClearAll: () => turn.resetHints(),
      onSelectionChange: () => {
        if (system.gameData) system.gameData.raised = hand.raised;
        turn.refreshPlayButton();
        touches.onSelectionChange?.();
      },
    });
  }

  /** Cards are on their way into the hand. */
  protected get isMoving(): boolean {
    return this.deal.isRunning;
  }

  /** The server plays for the own seat from now on, or no longer. It may say so more than once. */
  followTrust(data: Data): void {
    const isTrusted = data.isMyselfTrust();
    if (!this.trust.follow(isTrusted)) return;
    this.deal.finish();
    if (isTrusted) this.hand.raise([]);
    // While the last play is being shown, the turn is not begun, or over already.
    const isBetweenTurns = ['reveal', 'prelude', 'rocket'].some((name) => holds.has(name));
    if (data.currentActionSeat === data.selfSeat && !isBetweenTurns)
      this.decisions.show(data, { passes: true });
  }

  override onDisable(): void {
    this.trust.close();
  }

  /** The result lies over the table: nothing is decided any more. */
  cover(): void {
    this.turn.close();
    this.seats.closeCards();
  }

  /** An empty table, on which nothing moves and no message waits any more. */
  clear(): void {
    stopTweens(this);
    cancelLiveAiPrelude(this);
    this.turn.close();
    this.deal.cancel();
    this.hand.show([]);
    this.bombFrames.clear();
    this.clearPlays();
    for (const hand of Object.values(this.showDowns)) hand.clear();
    this.seats.clear();
    this.topBar.hide();
    this.trust.close();
    this.showFacts(false);
    holds.freeAll();
  }

  /** Everything that the record knows, for who comes in the middle of a hand. */
  draw(data: Data): void {
    this.seats.hasResults = data.isResultStage();
    this.seats.refresh();
    this.drawCounts(data);
    if (data.isResultStage()) {
      // A room waits for its next hand on a bare table.
      if (userMatch.isFdTable) return;
      this.layOutHands(data);
      for (const hand of Object.values(this.showDowns)) hand.reveal();
      return;
    }
    this.drawHand(data);
    if (!data.isMyselfTrust()) this.hand.raise(data.raised);
    this.drawPlays(data);
    this.drawTop(data);
    this.trust.follow(data.isMyselfTrust());
    this.decisions.show(data);
  }

  /** Gives the new cards. */
  abstract drawHand(data: Data): Node[];
  /** All numbers in the top bar. */
  abstract drawCounts(data: Data): void;
  protected drawTop(_data: Data): void {
    this.topBar.show();
  }

  clearPlays(): void {
    for (const played of Object.values(this.plays)) played.clear();
  }

  /** Lets new cards fly into the hand; the next message waits until they lie there. */
  dealOut(cards: readonly Node[], onEnd: () => void): void {
    const { deal, seats } = this;
    holds.take('deal', LIMIT);
    seats.countDealt(0);
    deal.play(cards, seats.countDealt, () => {
      seats.countDealt(null);
      onEnd();
      holds.free('deal');
    });
  }

  /** What lies on the table; whoever has the turn has taken his last play back. */
  drawPlays(data: Data): void {
    for (const { seat, lastPlayCards, hasPassed } of data.playerInfoMap) {
      if (seat === data.currentActionSeat) continue;
      if (lastPlayCards.length > 0) this.drawPlay(data, seat);
      else if (hasPassed) this.seats.sayPass(seat);
    }
  }

  /** What a seat has played last. */
  drawPlay(data: Data, seat: number): void {
    const { lastPlayCards, lastCardType } = data.ensurePlayer(seat);
    this.plays[this.seats.slotOf(seat)].show(this.look.sortPlay(lastPlayCards, lastCardType));
  }

  /** The bar at the upper edge, and the line that names the fee. */
  drawFacts(data: Data, multiplier: number): void {
    this.showFacts(true);
    this.baseScore.text = String(resolveScoreBase(data.scoreBase));
    this.multiplier.text = String(multiplier);
  }

  private showFacts(isShown: boolean): void {
    this.topBar.node.active = isShown;
    MatchEconomyDisplay.apply(MatchEconomyDisplay.ensureLabel(this.node), { visible: isShown });
  }

  /** What lies on the table stays there until the seat's next turn, or until somebody leads. */
  clearForTurn({ lead, currentActionSeat: seat }: Data): void {
    if (lead) this.clearPlays();
    else this.plays[this.seats.slotOf(seat)].clear();
  }

  /** What everybody still holds, to be shown beside the seats; of the winner the last play. */
  layOutHands(data: Data): void {
    const columns = this.look.showDown.columns();
    for (const { seat, handCards } of data.playerInfoMap) {
      const hasWon = handCards.length === 0 && seat === data.lastPlaySeat;
      const cards = hasWon ? data.lastPlayCards : handCards;
      if (cards.length > 0) this.showDowns[this.seats.slotOf(seat)].prepare(cards, columns, hasWon);
    }
  }

  /** The hand is over: after so many seconds the results, then the totals, then the way on. */
  settle(data: Data, seconds: number, hasWon: (player: Player) => boolean, onResults?: () => void): void {
    const { seats, turn, hand, showDowns, topBar } = this;
    holds.take('settle', LIMIT);
    turn.close();
    this.trust.close();
    seats.closeCards();
    seats.hushAll();
    seats.holdsScores = true;
    seats.refresh();
    topBar.hide();
    hand.show([]);
    this.layOutHands(data);
    tween<TableParts<Player, Data>>(this)
      .delay(seconds)
      .call(() => {
        this.clearPlays();
        for (const left of Object.values(showDowns)) left.reveal();
        seats.showResults(hasWon);
        onResults?.();
      })
      .delay(0.3)
      .call(() => seats.writeTotals())
      .delay(1.2)
      .call(() => {
        holds.free('settle');
        if (seats.table) openLandResult();
      })
      .start();
  }
}
