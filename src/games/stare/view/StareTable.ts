import { clamp, mapValues, omit } from 'es-toolkit';
import { assign } from '../../../engine/assign';
import { Component } from '../../../engine/component';
import type { Label } from '../../../engine/label';
import type { Node } from '../../../engine/node';
import { component } from '../../../engine/registry';
import type { TouchEvent } from '../../../engine/touchEvent';
import { stopTweens, tween } from '../../../engine/tween';
import type { Button } from '../../../engine/widgets/Button';
import type { TurnClock } from '../../../table/clock/TurnClock';
import type { PokerSystem } from '../../../table/flow/PokerSystem';
import type { HandCards } from '../../../table/hand/HandCards';
import { holds } from '../../../table/holds';
import { MatchEconomyDisplay } from '../../../table/MatchEconomyDisplay';
import { PlayedCards } from '../../../table/plays/PlayedCards';
import { cancelLiveAiPrelude } from '../../../table/prelude/LiveAiPlayPrelude';
import type { Slot } from '../../../table/seats/slots';
import type { MountedTable } from '../../../table/TableGame';
import { laidOut } from '../rules/playOrder';
import { StareGamePhase } from '../rules/StareDef';
import { CARD_WIDTH } from '../rules/StarePokerDef';
import type { StareData } from '../state/StareData';
import type { StareTopBar } from './bar/StareTopBar';
import { ShownHand } from './cards/ShownHand';
import { StareCardNode } from './cards/StareCardNode';
import { DealAnimation } from './DealAnimation';
import { effects, playOnce } from './effects/playOnce';
import { Steps } from './effects/Steps';
import { TakeOutEffects } from './effects/TakeOutEffects';
import { TreasureReveal } from './effects/TreasureReveal';
import { BombFires } from './hand/BombFires';
import { Settlement } from './Settlement';
import { StareTurn } from './StareTurn';
import { StareSeats } from './seats/StareSeats';
import { Tips } from './Tips';

/** Played cards lie smaller than they are drawn; their rows are in the layer's own units. */
export const PLAYED_SCALE = 0.85;
const playedRows = { column: 40 / PLAYED_SCALE, row: 48 / PLAYED_SCALE, start: 43.5 / PLAYED_SCALE };

/** The widest hand, the least margin beside it, and the space between its cards. */
const HAND = { width: 1100, margin: 80, least: 28, most: 72 };

const DRAW_SECONDS = 0.22;

const slots: Record<Slot, Slot> = { self: 'self', left: 'left', right: 'right' };

/** All parts of a Stare table. The play view calls them in turn. */
@component('StareTable')
export class StareTable extends Component implements MountedTable<StareData> {
  // From the prefab.
  rank!: Label;
  bar!: StareTopBar;
  clock!: TurnClock;
  handLayer!: Node;
  hand!: HandCards;
  /** Plays the raised cards. */
  button!: Button;
  caption!: Label;
  trust!: Node;
  /** Where large effects play. */
  beCloseAnim!: Node;
  superWinAni!: Node;
  startMultiAni!: Node;
  startStage!: Node;
  /** The number in the last of them. */
  multiLab!: Label;
  coins!: Node;

  readonly steps = new Steps();
  seats!: StareSeats;
  decisions!: StareTurn;
  tips!: Tips;
  fires!: BombFires;
  deal!: DealAnimation;
  takeOut!: TakeOutEffects;
  treasure!: TreasureReveal;
  settlement!: Settlement;
  /** In which the plays lie. */
  playLayers!: Record<Slot, Node>;
  plays!: Record<Slot, PlayedCards>;
  shownHands!: Record<Slot, ShownHand>;

  /** What the own player has drawn last. */
  drawn: readonly number[] = [];
  /** Of the play that has emptied a hand. */
  lastEffect: Promise<void> | null = null;

  /** Once the parts themselves have loaded. */
  assemble(system: PokerSystem<StareData>): void {
    const { node, handLayer, hand, steps } = this;
    const child = (path: string) => node.child(path);
    this.seats = new StareSeats(child('playerView'), () => system.gameData);
    this.playLayers = mapValues(slots, (slot) => child(`node_putcard/node_putcard_${slot}`));
    this.plays = mapValues(
      this.playLayers,
      (layer, slot) => new PlayedCards(layer, slot, StareCardNode, playedRows),
    );
    this.shownHands = mapValues(
      slots,
      (slot) => new ShownHand(child(`node_tancard/node_tancard_${slot}`), slot),
    );
    this.takeOut = new TakeOutEffects(node, this.playLayers);
    this.deal = new DealAnimation(child('dispatchCardAni'));
    this.treasure = new TreasureReveal(child('starePokerBaoPaiView'), steps);
    this.fires = new BombFires(handLayer.child('bombFires'), hand);
    this.tips = new Tips(node);
    this.decisions = new StareTurn(this);
    this.settlement = new Settlement(this);
    this.trust.child('btn').on('click', () => system.endTrust(), this);

    const canTouch = () => {
      const phase = system.gameData?.phase;
      const isPlaying = phase === StareGamePhase.Playing || phase === StareGamePhase.Drawing;
      return isPlaying && !this.decisions.isFixed && !this.deal.isRunning;
    };
    hand.maker = StareCardNode;
    hand.bind(canTouch, {
      onSelectionChange: () => {
        if (system.gameData) system.gameData.raised = hand.raised;
        this.fires.refresh();
        this.decisions.refreshButton();
      },
    });
    const lower = ({ hasRested }: TouchEvent) => !hasRested && canTouch() && hand.raise([]);
    child('node_bg').on('touch-end', lower, this);
  }

  /** Everything that the record knows, for who comes in the middle of a hand. */
  draw(data: StareData): void {
    this.seats.refresh();
    this.drawFacts(data);
    if (data.isResultStage()) return;
    this.drawHand(data);
    if (!data.isMyselfTrust()) this.hand.raise(data.raised);
    for (const { seat, lastPlayCards, hasPassed } of data.playerInfoMap) {
      if (lastPlayCards.length > 0) this.drawPlay(data, seat);
      else if (hasPassed) this.seats.showPass(seat);
    }
    this.trust.active = data.isMyselfTrust();
    if (data.phase === StareGamePhase.Playing) this.takeTurn(data);
  }

  /** The bar at the upper edge, and the line that names the fee. */
  drawFacts(data: StareData): void {
    this.bar.draw(data);
    this.showFee(true);
  }

  showFee(visible: boolean): void {
    MatchEconomyDisplay.apply(MatchEconomyDisplay.ensureLabel(this.node), { visible });
  }

  /** Gives the new cards. */
  drawHand(data: StareData): Node[] {
    if (this.deal.isRunning) return [];
    const cards = data.ownHand;
    const width = Math.min(this.node.width - HAND.margin, HAND.width);
    this.hand.gap = clamp((width - CARD_WIDTH) / Math.max(1, cards.length - 1), HAND.least, HAND.most);
    const added = this.hand.show(cards);
    this.fires.refresh();
    return added;
  }

  /** The cards fly into the hand, and the others' are counted up. */
  dealHand(data: StareData): void {
    const { seats, deal, decisions } = this;
    decisions.close();
    this.drawn = [];
    const cards = this.drawHand(data);
    const others = mapValues(omit(seats.panels, ['self']), ({ node }) => node);
    seats.countDealt(0);
    deal.play(cards, others, seats.countDealt, () => {
      seats.countDealt(null);
      this.drawHand(data); // what has been played or drawn meanwhile
      this.decisions.show(data, true);
    });
  }

  /** New cards fly in from the middle of the table. Resolves when they are there. */
  drawCards(data: StareData, cards: readonly number[]): Promise<void> {
    this.drawn = cards;
    const added = this.drawHand(data);
    const from = this.hand.node.toLocal(this.node.toWorld({ x: 0, y: 0 }));
    for (const card of added) {
      const { x, y } = card;
      assign(card, { ...from, scale: 0.7 });
      tween(card).to(DRAW_SECONDS, { x, y, scale: 1 }, 'quadOut').start();
    }
    return this.steps.wait(added.length > 0 ? DRAW_SECONDS : 0);
  }

  /** The factor with which the hand begins. Resolves when it has been read. */
  async showStartMultiple(multiple: number): Promise<void> {
    const { startMultiAni, startStage, multiLab } = this;
    startMultiAni.active = true;
    multiLab.text = `${Math.max(1, multiple)}b`;
    assign(multiLab.node, { scale: 2.2, opacity: 0 });
    tween(multiLab.node).delay(0.2).to(0.2, { scale: 1, opacity: 255 }, 'quadOut').start();
    await playOnce(startStage, { path: effects.startMultiple, animation: 'animation', timeScale: 1.5 });
    startMultiAni.active = false;
  }

  /** Shows whose turn it is. What a seat has played lies there until its next turn, or until somebody leads. */
  takeTurn(data: StareData, isNews = false): void {
    const { lead, currentActionSeat: seat } = data;
    if (lead) {
      this.clearPlays();
      this.seats.hidePasses();
    } else if (seat >= 0) {
      this.plays[this.seats.slotOf(seat)].clear();
      this.seats.panelOf(seat).hidePass();
    }
    this.seats.refresh();
    this.decisions.show(data, isNews);
  }

  /** What a seat has played last. Wild cards say what they stand for. */
  drawPlay(data: StareData, seat: number): void {
    const slot = this.seats.slotOf(seat);
    const cards = laidOut(data.getPlayer(seat)?.lastPlayCards ?? []);
    this.plays[slot].show(cards.map(({ original }) => original));
    const nodes = this.playLayers[slot].children.filter((node) => StareCardNode.getCard(node) !== undefined);
    for (const [i, node] of nodes.entries()) StareCardNode.showAs(node, cards[i]!);
  }

  /** The cards of a hand's last play come down hard. */
  slam(seat: number): void {
    const layer = this.playLayers[this.seats.slotOf(seat)];
    stopTweens(layer);
    layer.scale = 2.5 * PLAYED_SCALE;
    tween(layer).to(0.2, { scale: PLAYED_SCALE }).start();
  }

  clearPlays(): void {
    for (const played of Object.values(this.plays)) played.clear();
  }

  /** The result lies over the table: nothing is decided any more. */
  cover(): void {
    this.decisions.close();
    this.trust.active = false;
    this.bar.hide();
  }

  /** An empty table, on which nothing moves and no message waits any more. */
  clear(): void {
    this.steps.stop();
    cancelLiveAiPrelude(this);
    this.cover();
    this.deal.clear();
    this.takeOut.clear();
    this.treasure.clear();
    this.hand.show([]);
    this.fires.clear();
    this.tips.hideAll();
    this.clearPlays();
    for (const shown of Object.values(this.shownHands)) shown.clear();
    for (const stage of [this.beCloseAnim, this.superWinAni, this.startStage, this.coins])
      stage.destroyAllChildren();
    this.startMultiAni.active = false;
    this.seats.clear();
    this.settlement.clear();
    this.showFee(false);
    this.drawn = [];
    this.lastEffect = null;
    holds.freeAll();
  }
}
