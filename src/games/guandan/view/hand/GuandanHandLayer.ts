import { partition } from 'es-toolkit';
import { assign } from '../../../../engine/assign';
import { Component } from '../../../../engine/component';
import { spendTap } from '../../../../engine/doubleTap';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import type { Point } from '../../../../engine/transform';
import { stopTweens, tween } from '../../../../engine/tween';
import { showToast } from '../../../../net/notices';
import { compareCardPattern } from '../../rules/beatOrder';
import type { GuandanCard } from '../../rules/GuandanCard';
import { GuandanCardAdapter } from '../../rules/GuandanCardAdapter';
import { GUANDAN_CARD_SUIT as Suit } from '../../rules/GuandanCardDefine';
import type { GuandanCardPattern } from '../../rules/GuandanCardPattern';
import { GuandanLockState } from '../../rules/GuandanDef';
import { GuandanHandCards } from '../../rules/GuandanHandCards';
import { isBombKindPattern } from '../../rules/kinds';
import { makeHandCard } from '../cards/cardNodes';
import type { GuandanCardView } from '../cards/GuandanCardView';
import { BombFire, burningCards } from './BombFire';
import { columnX, depth, rowsY } from './columnPlaces';
import { GuandanViewBottomButton } from './GuandanViewBottomButton';
import { HandDeal } from './HandDeal';
import { HandTouch, type Spot } from './HandTouch';

const SLIDE_SECONDS = 0.2;
/** So many cards are seen at a glance. */
const SMALL_HAND = 10;

const { toGuanDanCards, fromGuanDanCard, fromGuanDanCards } = GuandanCardAdapter;

/** The hand of the table's record in columns, which the player arranges, and from which he selects. */
@component('GuandanHandLayer')
export class GuandanHandLayer extends Component {
  /** The player has selected other cards. */
  onSelectionChange: () => void = () => {};
  /** Once for every deal, also for one that is cut short. */
  onDealComplete: () => void = () => {};
  onOtherDealTick: (count: number) => void = () => {};
  /** A finger rests beside the cards, or has left. */
  onLongPressEmpty: (isOn: boolean) => void = () => {};

  /** The partner's cards are only looked at. */
  isPartnerHand = false;
  /** Of the record. */
  private model = new GuandanHandCards();
  /** As they stand, from left to right, each from the lowest card up. */
  private columns: readonly (readonly GuandanCardView[])[] = [];
  private bar!: GuandanViewBottomButton;
  private readonly deal = new HandDeal(this);
  private readonly fire = new BombFire();

  private canSelect = false;
  /** While a single card is to be given: whether it may be this one. */
  private canGive: ((card: GuandanCard) => boolean) | null = null;
  /** The one that is chosen for it. */
  private gift: GuandanCardView | null = null;
  /** What has to be beaten; null for a lead. */
  private target: GuandanCardPattern | null = null;
  /** Null until the player asks for one, as they take a while to find. */
  private hints: readonly GuandanCardPattern[] | null = null;
  private nextHint = 0;
  /** The straight flush shown last. */
  private flush = { suit: Suit.INVALID, index: 0 };

  override onLoad(): void {
    this.bar = this.node.parent!.child('viewBottomButton', GuandanViewBottomButton);
    this.bar.onFlush = (suit) => this.showStraightFlush(suit);
    this.bar.onLock = () => this.lockSelection();
    this.bar.onQuickArrange = () => {
      spendTap(); // the button then does the opposite
      if (this.model.getLockedFlag()) this.unlock();
      else this.arrange();
    };
    new HandTouch(this, {
      spotAt: (location) => this.spotAt(location),
      canTouch: () => !this.isPartnerHand,
      canSelect: () => this.canSelect && !this.isPartnerHand,
      onTap: (spot) => this.tap(spot),
      onSwipe: () => this.changed(),
      onLongPress: (isOn) => this.onLongPressEmpty(isOn),
    });
    this.node.on('size-changed', () => this.layOut(0), this);
  }

  // What is in the hand

  /** Dealt cards come from the middle of the table. */
  draw(model: GuandanHandCards, isDealt = false): void {
    const { deal } = this;
    deal.finish();
    this.model = model;
    this.forgetHints();
    this.flush = { suit: Suit.INVALID, index: 0 };
    this.layOut(isDealt ? 0 : SLIDE_SECONDS);
    this.changed();
    if (!isDealt || model.getCount() === 0) return;
    this.bar.setVisible(false);
    deal.start(
      this.views,
      (count) => this.onOtherDealTick(count),
      (seconds) => this.layOut(seconds),
      () => this.onDealComplete(),
    );
  }

  isDealing(): boolean {
    return this.deal.isRunning;
  }

  finishDeal(): void {
    this.deal.finish();
  }

  /** With the bar below. The hand stays arranged as it is. */
  setHandVisible(isOn: boolean): void {
    this.node.active = isOn;
    if (isOn) this.drawBar();
    else this.bar.setVisible(false);
  }

  setCanSelect(isOn: boolean): void {
    this.canSelect = isOn;
  }

  /** First those that have left the hand and are about to be played. */
  handCardNodes(): readonly Node[] {
    const held = this.model.getCards();
    return partition(this.views, (view) => !held.includes(cardOf(view)))
      .flat()
      .map(({ node }) => node);
  }

  // What is selected: as the cards that stand raised at other tables

  get raised(): number[] {
    return fromGuanDanCards(this.selected);
  }

  raise(cards: readonly number[]): void {
    this.select((card) => cards.includes(fromGuanDanCard(card)));
  }

  /** What the selected cards are as an answer to a play, or as a lead: always the strongest that they can be. */
  tryResolvePlay(target = this.target): GuandanCardPattern | null {
    this.readSelection();
    return this.model.getLargerSelectedCardPatterns(target)[0] ?? null;
  }

  // Hints

  rebuildPromptTips(target: GuandanCardPattern | null): void {
    this.target = target;
    this.forgetHints();
  }

  private forgetHints(): void {
    this.hints = null;
    this.nextHint = 0;
  }

  /** One after the other, and again from the first. For a lead there is none. */
  promptTakeOutCards(): void {
    if (!this.target) return;
    this.hints ??= this.findHints(this.target);
    const hint = this.hints[this.nextHint++ % this.hints.length];
    if (hint) this.selectPlay(hint);
  }

  private findHints(target: GuandanCardPattern): readonly GuandanCardPattern[] {
    const hints = this.model.calcLargerCardPatternsForPromptV2(target);
    if (hints.length > 0) return hints;
    return this.model.getPromptCardPatterns1().filter((play) => compareCardPattern(play, target) > 0);
  }

  hasBiggerThanMax(): boolean {
    return this.model.hasAnyLargerPattern(this.target);
  }

  // Tribute

  /** A second choice then takes the place of the first, and what can't be given is gray; null: any play is wanted. */
  chooseGift(canGive: ((card: GuandanCard) => boolean) | null): void {
    if (canGive === this.canGive) return;
    this.canGive = canGive;
    this.drawGray();
    this.raise([]);
  }

  private drawGray(): void {
    for (const view of this.views) view.setGray(this.canGive?.(cardOf(view)) === false);
  }

  /** Of what the finger has touched the newest. */
  private keepOneGift(): void {
    const chosen = this.views.filter((view) => view.isSelected());
    this.gift = chosen.find((view) => view !== this.gift) ?? chosen[0] ?? null;
    for (const view of chosen) view.setSelected(view === this.gift);
  }

  getRecommendDedicationCard(): number {
    const best = this.model.getRecommendDedicationCard();
    if (!best) return -1;
    this.select((card) => card === best);
    return fromGuanDanCard(best);
  }

  getPossibleDedicationProtoCards(): number[] {
    return fromGuanDanCards(this.model.getPossibleDedicationCards());
  }

  /** The groups that the paid cards were locked in are released. */
  dedicateCardsBegin(cards: readonly number[]): void {
    this.readSelection();
    this.model.dedicateCardsBegin(toGuanDanCards(cards));
    this.rearranged();
  }

  // The bar below the hand

  /** The next one of that suit. */
  private showStraightFlush(suit: Suit): void {
    const plays = this.model.getStraightFlushCardPatterns(suit);
    if (plays.length === 0) return;
    const index = suit === this.flush.suit ? (this.flush.index + 1) % plays.length : 0;
    this.flush = { suit, index };
    this.selectPlay(plays[index]!);
  }

  private lockSelection(): void {
    const { model } = this;
    const readings = this.readSelection();
    if (readings.length === 0 || model.getSelectedCardLockedFlag()) return;
    model.lockSelectedCards();
    this.rearranged();
  }

  private arrange(): void {
    if (this.model.getCount() <= SMALL_HAND) {
      showToast('您当前的手牌无需一键理牌');
      return;
    }
    this.model.quickArrangeCards();
    this.rearranged();
  }

  /** Puts back the groups of the selected cards, or all when none of them is in a group. */
  private unlock(): void {
    this.readSelection();
    if (!this.model.getSelectedCardLockedFlag()) this.model.clearSelectedCards();
    this.model.unlockSelectedCards(false);
    this.rearranged();
  }

  private rearranged(): void {
    this.raise([]);
    this.layOut(SLIDE_SECONDS);
    this.forgetHints();
  }

  private drawBar(): void {
    const { bar, model } = this;
    bar.setStraightFlushSuits(model.getStraightFlushSuits());
    bar.setLockButtonState(model.getLockedFlag() ? GuandanLockState.Manual : GuandanLockState.NONE);
    bar.setVisible(model.getCount() > 0 && !this.isPartnerHand);
  }

  // Selecting

  private get views(): GuandanCardView[] {
    return this.columns.flat();
  }

  private get selected(): GuandanCard[] {
    return this.views.filter((view) => view.isSelected()).map(cardOf);
  }

  private select(isWanted: (card: GuandanCard) => boolean): void {
    for (const view of this.views) view.setSelected(isWanted(cardOf(view)));
    this.changed();
  }

  /** A play may hold copies of the cards, with other faces. */
  private selectPlay(play: GuandanCardPattern): void {
    this.select((card) => play.containsCardByUUID(card));
  }

  /** Tells the model what is selected, and gives what that can be. */
  private readSelection(): GuandanCardPattern[] {
    this.model.clearSelectedCards();
    for (const card of this.selected) this.model.addSelectedCard(card);
    return this.model.calcSelectedCardsCardPatterns();
  }

  private changed(): void {
    if (this.canGive) this.keepOneGift();
    const burning = burningCards(this.readSelection(), this.model.getDisplayCardPatterns());
    this.fire.burn(this.views.filter((view) => burning.some((card) => isSame(card, cardOf(view)))));
    this.onSelectionChange();
  }

  /** A single card of a locked group stands for the group; a tap beside the cards lets go of all. */
  private tap(spot: Spot | null): void {
    if (!spot) {
      this.raise([]);
      return;
    }
    const isOnlyOne = !this.canGive && spot.view.isSelected() && this.selected.length === 1;
    const group = this.model
      .getLockedCardPatterns()
      .find((each) => each.containsCardByUUID(cardOf(spot.view)));
    if (isOnlyOne && group) this.selectPlay(group);
    else this.changed();
  }

  /** The upper one of the cards that lie there. */
  private spotAt(location: Readonly<Point>): Spot | null {
    if (this.isDealing()) return null;
    const { x, y } = this.node.toLocal(location);
    for (const [column, views] of [...this.columns.entries()].reverse()) {
      for (const [row, view] of views.entries()) {
        if (view.node.holds(x - view.node.x, y - view.node.y)) return { view, column, row };
      }
    }
    return null;
  }

  // Drawing

  /** Cards that were there already slide to their places; nodes that are free show the new ones. */
  private layOut(seconds: number): void {
    const { model, node } = this;
    const patterns = model.getDisplayCardPatterns();
    const selected = model.getSelectedCards();
    const former = new Map(this.views.map((view) => [cardOf(view).getUUID(), view]));
    const held = model.getCards().map((card) => card.getUUID());
    const free = [...former].filter(([uuid]) => !held.includes(uuid)).map(([, view]) => view);

    const place = (copy: GuandanCard, column: number, row: number, y: number): GuandanCardView => {
      const card = model.getRawCardByCard(copy);
      const own = former.get(card.getUUID());
      const view = own ?? free.pop() ?? this.addCard();
      view.setCard(card);
      view.setSelected(selected.includes(card));
      const x = columnX(column, patterns.length, node.width);
      slide(view.node, { x, y }, own ? seconds : 0);
      view.node.zIndex = depth(column, row);
      return view;
    };
    this.columns = patterns.map((pattern, column) => {
      const cards = pattern.getCards();
      const heights = rowsY(cards.map((card) => card.getRank()));
      const views = cards.map((card, row) => place(card, column, row, heights[row]!));
      for (const [row, view] of views.entries()) view.setPatternMark(row === 0 ? markOf(pattern) : null);
      return views;
    });
    for (const view of free) view.node.destroy();
    this.drawGray();
    if (!this.isDealing()) this.drawBar();
  }

  private addCard(): GuandanCardView {
    const view = makeHandCard(null);
    this.node.addChild(view.node);
    return view;
  }
}

/** None in the hand lies face down. */
const cardOf = (view: GuandanCardView): GuandanCard => view.getCard()!;

const isSame = (a: GuandanCard, b: GuandanCard) => a.getUUID() === b.getUUID();

const markOf = (pattern: GuandanCardPattern) =>
  isBombKindPattern(pattern.getPattern()) ? pattern.getPattern() : null;

function slide(card: Node, place: Point, seconds: number): void {
  stopTweens(card);
  card.scale = 1;
  card.opacity = 255;
  if (seconds > 0 && (card.x !== place.x || card.y !== place.y))
    tween(card).to(seconds, place, 'quadOut').start();
  else assign(card, place);
}
