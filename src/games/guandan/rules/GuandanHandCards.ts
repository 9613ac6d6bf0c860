import { remove } from 'es-toolkit';
import { quickArrangeCards } from './CardSortUtil';
import { canBeat } from './canBeat';
import { cardsContainsCardByUUID, isSameMultiset } from './cardLists';
import { layOutColumns } from './columns';
import { canLockCardPattern } from './filters';
import { type GuandanCard, type GuandanCardData, setCardLevelAndWildFlag } from './GuandanCard';
import {
  GUANDAN_CARD_PATTERN as Kind,
  GUANDAN_CARD_RANK as Rank,
  type GUANDAN_CARD_SUIT as Suit,
} from './GuandanCardDefine';
import type { GuandanCardPattern, TakeOutCardsData } from './GuandanCardPattern';
import { GuandanCardPatternCalculator } from './GuandanCardPatternCalculator';
import { buildHints } from './hints';
import { getSinglePatternRank } from './kinds';
import { getSuitOrder } from './order';
import { StraightFlushes } from './straightFlushes';
import { findTributeCards } from './tribute';

/**
 * The player's own hand: its columns, locked groups and selection, its hints, and what was sent to the server and
 * isn't confirmed yet. A card is known by its uuid, so a play may hold a copy of a held card, with another face, and
 * still mean that card.
 */
export class GuandanHandCards {
  /** The tribute or return card last sent. It stays after the server has confirmed it. */
  waitedDedicationCards_: GuandanCard[] | null = null;
  private waitedPlay: GuandanCardPattern | null = null;

  private levelRank: Rank;
  private cards: GuandanCard[];
  /** By uuid, played cards too. */
  private readonly everHeld = new Map<number, GuandanCard>();
  private readonly calculator: GuandanCardPatternCalculator;
  private columns: GuandanCardPattern[] = [];
  private straightFlushes = new StraightFlushes([]);
  private readonly lockedGroups: GuandanCardPattern[] = [];

  private selectedCards: GuandanCard[] = [];
  /** What the selection can be read as, weakest first, as of the last time that it was asked for. */
  private selectedReadings: GuandanCardPattern[] = [];

  private backupHints: GuandanCardPattern[] = [];
  private onCardsChanged: (() => void) | null = null;

  constructor({ cards = [], levelRank = Rank.INVALID }: { cards?: GuandanCard[]; levelRank?: Rank } = {}) {
    this.levelRank = levelRank;
    this.cards = [...cards];
    this.calculator = new GuandanCardPatternCalculator(levelRank);
    this.analyse();
  }

  /**
   * Cards that are still in the hand keep their object, and with it their lock: of two copies the loose one is gone. Who
   * has got other cards selects anew.
   */
  setCardsAndLevelRank(cards: readonly GuandanCard[], levelRank: Rank) {
    const gone = this.looseCardsFirst().reverse();
    const come: GuandanCard[] = [];
    const now = cards.map((card) => {
      const index = gone.findIndex((other) => other.getProtoCard() === card.getProtoCard());
      if (index < 0) come.push(card);
      return index < 0 ? card : gone.splice(index, 1)[0]!;
    });
    if (levelRank === this.levelRank && gone.length + come.length === 0) return;
    this.levelRank = levelRank;
    this.calculator.setLevelRank(levelRank);
    this.cards = now;
    this.unlock(gone);
    if (come.length > 0) this.clearSelectedCards();
    this.analyse();
  }

  /** @others */
  setLevelRankOnly(levelRank: Rank) {
    this.levelRank = levelRank;
    this.calculator.setLevelRank(levelRank);
    for (const card of this.cards) setCardLevelAndWildFlag(card, levelRank);
  }

  getCards(): GuandanCard[] {
    return this.cards;
  }

  getCount(): number {
    return this.cards.length;
  }

  /** From the left of the hand to the right. */
  getDisplayCardPatterns(): GuandanCardPattern[] {
    return this.columns;
  }

  /** The held object for a copy of it; any other card as it is. */
  getRawCardByCard(card: GuandanCard): GuandanCard {
    return this.everHeld.get(card.getUUID()) ?? card;
  }

  /** Called after cards have left the hand. @others */
  setOnCardsChangedListener(listener: (() => void) | null) {
    this.onCardsChanged = listener;
  }

  // Selection

  /** Nothing, once it has left the hand. */
  addSelectedCard(card: GuandanCard) {
    const held = this.getRawCardByCard(card);
    if (this.cards.includes(held) && !this.selectedCards.includes(held)) this.selectedCards.push(held);
  }

  /** @others */
  removeSelectedCard(card: GuandanCard) {
    this.selectedCards = this.selectedCards.filter((other) => other.getUUID() !== card.getUUID());
  }

  clearSelectedCards() {
    this.selectedCards = [];
    this.selectedReadings = [];
  }

  getSelectedCards(): GuandanCard[] {
    return this.selectedCards;
  }

  /** @others */
  getSelectedCardsCount(): number {
    return this.selectedCards.length;
  }

  /** Whether a selected card is locked; without a selection, whether any card is. */
  getSelectedCardLockedFlag(): boolean {
    return this.selectedCards.length > 0 ? this.selectedCards.some(this.isLocked) : this.getLockedFlag();
  }

  calcSelectedCardsCardPatterns(): GuandanCardPattern[] {
    this.selectedReadings = this.calculator.calcCardPatternsWithFixedCards(this.selectedCards);
    return this.selectedReadings;
  }

  /** The readings of the selection that beat the target, if there is one: the strongest of each kind, strongest first. */
  getLargerSelectedCardPatterns(target?: GuandanCardPattern | null): GuandanCardPattern[] {
    const readings = target
      ? this.calculator.calcLargerCardPatternsWithFixedCards(this.selectedCards, target)
      : this.selectedReadings;
    const strongestOfKind = new Map<Kind, GuandanCardPattern>();
    for (const play of readings.toReversed()) {
      if (!strongestOfKind.has(play.getPattern())) strongestOfKind.set(play.getPattern(), play);
    }
    return [...strongestOfKind.values()];
  }

  // Locked groups

  /** Locks the strongest reading of the selection. */
  lockSelectedCards() {
    const strongest = this.selectedReadings.at(-1);
    if (strongest) this.lock(strongest);
    this.layOut();
  }

  /** Releases the groups that hold a selected card; without a selection, all. */
  unlockSelectedCards(byFaceRank = true) {
    this.unlock(this.selectedCards.length > 0 ? this.selectedCards : this.cards);
    this.layOut(byFaceRank);
  }

  /** @others */
  unlockAllCards(byFaceRank = true) {
    this.unlock(this.cards);
    this.layOut(byFaceRank);
  }

  getLockedFlag(): boolean {
    return this.lockedGroups.length > 0;
  }

  getLockedCardPatterns(): GuandanCardPattern[] {
    return this.lockedGroups;
  }

  /** Splits the hand into plays and locks those that can be. */
  quickArrangeCards() {
    const plays = quickArrangeCards(this.cards, this.levelRank);
    if (plays.length === 0) {
      console.warn('guandan: the hand could not be arranged');
      return;
    }
    this.unlock(this.cards);
    for (const play of plays.filter(canLockCardPattern)) {
      const cards = play.getCards().map((card) => this.getRawCardByCard(card));
      const strongest = this.calculator.calcCardPatternsWithFixedCards(cards).at(-1);
      if (canLockCardPattern(strongest)) this.lock(strongest);
    }
    this.layOut();
  }

  getStraightFlushSuits(): Suit[] {
    return this.straightFlushes.getSuits();
  }

  /** Fewest wild cards first. */
  getStraightFlushCardPatterns(suit: Suit): GuandanCardPattern[] {
    return this.straightFlushes.get(suit);
  }

  // Hints and tribute

  /** What to offer against the target, one after the other. */
  calcLargerCardPatternsForPromptV2(target?: GuandanCardPattern | null): GuandanCardPattern[] {
    if (!target) return [];
    const hints = buildHints(
      {
        levelRank: this.levelRank,
        cards: this.cards,
        unlocked: this.cards.filter((card) => !this.isLocked(card)),
        lockedGroups: this.lockedGroups,
        isInStraightFlush: (card) => this.straightFlushes.holds(card),
      },
      target,
    );
    this.backupHints = hints.backup;
    return hints.tiered;
  }

  /** Every play that beats the target, for when there is no better hint. */
  getPromptCardPatterns1(): GuandanCardPattern[] {
    return this.backupHints;
  }

  hasAnyLargerPattern(target?: GuandanCardPattern | null): boolean {
    return !!target && canBeat(this.cards, target, this.levelRank);
  }

  /** The cards that may be paid as tribute. */
  getPossibleDedicationCards(): GuandanCard[] {
    this.sortCards();
    return findTributeCards(this.cards, this.levelRank);
  }

  getRecommendDedicationCard(): GuandanCard | null {
    const cards = this.getPossibleDedicationCards();
    return cards.find((card) => this.straightFlushes.holds(card)) ?? cards[0] ?? null;
  }

  // Between sending and confirmation

  takeOutCardsBegin(play: GuandanCardPattern) {
    this.waitedPlay = play;
  }

  /** @others */
  getWaitedTakeOutCardsData(): TakeOutCardsData | null {
    return this.waitedPlay?.getTakeOutCardsData() ?? null;
  }

  /** Removes the confirmed play: the very cards that were sent, if it is that play. Null when nothing was removed. */
  takeOutCardsFinished({ cards }: Pick<TakeOutCardsData, 'cards'>): GuandanCard[] | null {
    const sent = this.waitedPlay?.getCards() ?? [];
    this.waitedPlay = null;
    return this.removeConfirmed(sent, cards);
  }

  dedicateCardsBegin(cards: GuandanCard[]) {
    this.unlockSelectedCards();
    this.waitedDedicationCards_ = cards;
  }

  /** Removes the confirmed tribute or return card. Null when nothing was removed. @others */
  dedicateCardsFinished(datas: readonly GuandanCardData[]): GuandanCard[] | null {
    return this.removeConfirmed(this.waitedDedicationCards_ ?? [], datas);
  }

  removeCards(cards: readonly GuandanCard[]): GuandanCard[] {
    this.unlock(cards);
    const removed = this.cards.filter((card) => cardsContainsCardByUUID(cards, card));
    if (removed.length < cards.length) console.warn('guandan: some cards to remove are not in the hand');
    this.cards = this.cards.filter((card) => !removed.includes(card));
    this.analyse();
    this.onCardsChanged?.();
    return removed;
  }

  /** Removes the cards that were sent, if they are those that the server names, else such cards: all of them or none. */
  private removeConfirmed(sent: GuandanCard[], datas: readonly GuandanCardData[]) {
    if (datas.length === 0) return null;
    const isHeld = sent.every((card) => cardsContainsCardByUUID(this.cards, card));
    const cards = isHeld && isSame(sent, datas) ? sent : this.findCards(datas);
    if (cards.length === datas.length) return this.removeCards(cards);
    console.warn('guandan: the confirmed cards are not in the hand');
    return null;
  }

  /** Of two copies that the server doesn't tell apart the loose one. */
  private findCards(datas: readonly GuandanCardData[]): GuandanCard[] {
    const pool = this.looseCardsFirst();
    return datas.flatMap((data) => {
      const index = pool.findIndex((card) => card.getProtoCard() === data.protoCard);
      return index < 0 ? [] : pool.splice(index, 1);
    });
  }

  private isLocked = (card: GuandanCard) => this.lockedGroups.some((group) => group.containsCardByUUID(card));

  private lock(group: GuandanCardPattern) {
    group.setLockFlag(true);
    this.lockedGroups.push(group);
  }

  /** Releases the groups that hold any of the cards. */
  private unlock(cards: readonly GuandanCard[]) {
    const released = remove(this.lockedGroups, (group) => group.containsAnyCardByUUID(cards));
    for (const group of released) group.setLockFlag(false);
  }

  private looseCardsFirst(): GuandanCard[] {
    return [...this.cards.filter((card) => !this.isLocked(card)), ...this.cards.filter(this.isLocked)];
  }

  /** For a new set of cards. */
  private analyse() {
    for (const card of this.cards) {
      this.everHeld.set(card.getUUID(), card);
      setCardLevelAndWildFlag(card, this.levelRank);
    }
    this.sortCards();
    const flushes = this.calculator
      .calcAllPatternsCardPatterns(this.cards, [Kind.STRAIGHT_FLUSH])
      .get(Kind.STRAIGHT_FLUSH);
    this.straightFlushes = new StraightFlushes([...(flushes?.values() ?? [])]);
    this.layOut();
  }

  private layOut(byFaceRank = true) {
    const looseCards = this.cards.filter((card) => !this.isLocked(card));
    this.columns = layOutColumns(this.lockedGroups, looseCards, this.levelRank, byFaceRank);
    this.straightFlushes.bind(this.lockedGroups, this.looseCardsFirst());
  }

  /** The strongest first; of two copies of a card the loose one, then the newer one. */
  private sortCards() {
    const strength = (card: GuandanCard) => getSinglePatternRank(card.getRank(), this.levelRank);
    this.cards.sort(
      (a, b) =>
        strength(b) - strength(a) ||
        getSuitOrder(b.getSuit()) - getSuitOrder(a.getSuit()) ||
        Number(this.isLocked(a)) - Number(this.isLocked(b)) ||
        b.getUUID() - a.getUUID(),
    );
  }
}

const isSame = (cards: readonly GuandanCard[], datas: readonly GuandanCardData[]) =>
  isSameMultiset(
    cards.map((card) => card.getProtoCard()),
    datas.map(({ protoCard }) => protoCard),
  );
