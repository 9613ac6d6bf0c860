import { CardCodec, CardSuit } from '../../cards/CardCodec';
import type { Node } from '../../engine/node';
import type { TouchEvent } from '../../engine/touchEvent';
import { cardNodesIn } from './cardRows';
import { PokerCardNode } from './PokerCardNode';

/** How a table's cards are read and changed. */
export interface PokerCardOps {
  getCard(node: Node): number | undefined;
  isSelected(node: Node): boolean;
  setSelected(node: Node, isRaised: boolean): void;
  setChoseState(node: Node, isOn: boolean): void;
  /** Such a card takes no touches. */
  isDisable?(node: Node): boolean;
}

/** What a game makes of a touch: the cards that should stand raised after it. */
export interface PokerSmartFollow {
  repickClick?(
    card: number,
    raised: readonly number[],
    hand: readonly number[],
    follow: readonly number[],
  ): number[];
  /** None: the swiped cards themselves. */
  getSelectCards(swiped: readonly number[], raised: readonly number[]): readonly number[];
}

export interface PokerHandTouchContext {
  cardOps?: PokerCardOps;
  smartFollow?: PokerSmartFollow;
  /** Whether a tap may ask the strategy; swipes always do. */
  canSmartFollow?(): boolean;
  /** The play to beat; none for a lead. */
  getFollowCards?(): readonly number[];
  /** A touch has lowered every card. */
  onClearAll?(): void;
  onSelectionChange?(): void;
}

/** Units from a card's middle to its left edge, as far as a touch is concerned. */
const HALF_WIDTH = 78;
/** A touch that goes less far is a tap, also where two cards meet. */
const SWIPE_LENGTH = 5;

/** A hand card and the part of it that isn't covered by the next one, which begins at `right`. */
interface Strip {
  node: Node;
  card: number;
  left: number;
  right: number;
}

/** Along the hand. */
interface Range {
  low: number;
  high: number;
}

/** Raises and lowers the cards of the own hand: one by a tap, several by a swipe across them. */
export class PokerHandTouch {
  private root: Node | null = null;
  private gap = 0;
  private canSelect: () => boolean = () => true;
  private context: PokerHandTouchContext = {};
  /** Where the touch began, in the world; null while there is none to follow. */
  private startX: number | null = null;
  /** The card where it began, until the finger moves. */
  private tapped: Node | undefined;

  /** `gap` lies between the middles of neighbouring cards. The hand may be bound anew during a touch. */
  bind(root: Node, gap: number, canSelect: () => boolean, context: PokerHandTouchContext = {}): void {
    this.unbind();
    this.root = root;
    this.gap = gap;
    this.canSelect = canSelect;
    this.context = context;
    root.releaseMargin = Number.POSITIVE_INFINITY; // a swipe may end far above the cards
    root.on('touch-start', this.onStart, this);
    root.on('touch-move', this.onMove, this);
    root.on('touch-end', this.onEnd, this);
    root.on('touch-cancel', this.onCancel, this);
  }

  unbind(): void {
    this.root?.offOwner(this);
    this.root = null;
    this.context = {};
  }

  setGap(gap: number): void {
    this.gap = gap;
  }

  /** The cards have moved: those under the finger are others now. A tap still means the card where it began. */
  cancel(): void {
    if (this.startX === null) return;
    const { tapped } = this;
    this.onCancel();
    this.tapped = tapped;
  }

  private get ops(): PokerCardOps {
    return this.context.cardOps ?? PokerCardNode;
  }

  private onStart({ location }: TouchEvent): void {
    this.startX = this.canSelect() ? location.x : null;
    this.tapped = this.startX === null ? undefined : stripAt(this.strips(), this.toHand(location.x))?.node;
  }

  private onMove({ location }: TouchEvent): void {
    const { ops } = this;
    this.tapped = undefined;
    if (this.startX === null || !this.canSelect()) return;
    const strips = this.strips();
    const swiped = this.swiped(strips, this.rangeTo(location.x));
    for (const strip of strips) ops.setChoseState(strip.node, swiped.includes(strip));
  }

  private onEnd({ location, hasRested }: TouchEvent): void {
    const { startX, tapped } = this;
    if (startX === null) {
      const strips = this.strips();
      const strip = strips.find(({ node }) => node === tapped);
      this.tapped = undefined;
      if (strip && this.canSelect()) this.tap(strips, strip);
      return;
    }
    const [start, range] = [this.toHand(startX), this.rangeTo(location.x)];
    this.onCancel();
    if (!this.canSelect()) return;
    const strips = this.strips();
    const first = stripAt(strips, start);
    const hasStayed = first && first.left <= range.low && range.high < first.right;
    if (!hasStayed && range.high - range.low >= SWIPE_LENGTH) this.swipe(strips, this.swiped(strips, range));
    else if (first) this.tap(strips, first);
    else if (!hasRested) this.clear(strips);
  }

  private onCancel(): void {
    this.startX = null;
    this.tapped = undefined;
    for (const { node } of this.strips()) this.ops.setChoseState(node, false);
  }

  private rangeTo(x: number): Range {
    const ends = [this.toHand(this.startX!), this.toHand(x)];
    return { low: Math.min(...ends), high: Math.max(...ends) };
  }

  private toHand(x: number): number {
    return this.root!.toLocal({ x, y: 0 }).x;
  }

  private strips(): Strip[] {
    const nodes = this.root ? cardNodesIn(this.root).filter((node) => node.active) : [];
    return nodes.map((node, i) => {
      const left = node.x - HALF_WIDTH;
      const right = i === nodes.length - 1 ? node.x + HALF_WIDTH : left + this.gap;
      return { node, card: this.ops.getCard(node)!, left, right };
    });
  }

  private swiped(strips: readonly Strip[], { low, high }: Range): Strip[] {
    return strips.filter(
      ({ node, left, right }) => left <= high && low < right && !this.ops.isDisable?.(node),
    );
  }

  private tap(strips: readonly Strip[], tapped: Strip): void {
    const { ops } = this;
    if (ops.isDisable?.(tapped.node)) return;
    const isRaised = ops.isSelected(tapped.node);
    const group = isRaised ? null : this.groupOf(tapped.card, strips);
    if (group) {
      this.raiseOnly(strips, group);
      return;
    }
    ops.setSelected(tapped.node, !isRaised);
    this.context.onSelectionChange?.();
  }

  /** What the game raises for a tapped card while another play is to be beaten; null for the card alone. */
  private groupOf(card: number, strips: readonly Strip[]): number[] | null {
    const { smartFollow, canSmartFollow, getFollowCards } = this.context;
    const follow = getFollowCards?.() ?? [];
    if (!smartFollow?.repickClick || !canSmartFollow?.() || follow.length === 0) return null;
    const hand = strips.map((strip) => strip.card);
    const group = smartFollow.repickClick(card, this.raised(strips), hand, follow);
    return follow.length === 1 || isSet(group) ? group : null;
  }

  private swipe(strips: readonly Strip[], swiped: readonly Strip[]): void {
    if (swiped.length === 0) return;
    const { ops, context } = this;
    const cards = swiped.map(({ card }) => card);
    const raised = this.raised(strips);
    const isOnlyRaised = swiped.every(({ node }) => ops.isSelected(node));
    if (isOnlyRaised && cards.length === raised.length) {
      this.clear(strips);
    } else if (isOnlyRaised) {
      for (const { node } of swiped) ops.setSelected(node, false);
      context.onSelectionChange?.();
    } else {
      const group = context.smartFollow?.getSelectCards(cards, raised);
      this.raiseOnly(strips, group?.length ? group : cards);
    }
  }

  private raised(strips: readonly Strip[]): number[] {
    return strips.filter(({ node }) => this.ops.isSelected(node)).map(({ card }) => card);
  }

  private raiseOnly(strips: readonly Strip[], cards: readonly number[]): void {
    for (const { node, card } of strips) this.ops.setSelected(node, cards.includes(card));
    this.context.onSelectionChange?.();
  }

  private clear(strips: readonly Strip[]): void {
    for (const { node } of strips) this.ops.setSelected(node, false);
    this.context.onClearAll?.();
    this.context.onSelectionChange?.();
  }
}

const stripAt = (strips: readonly Strip[], x: number) =>
  strips.find(({ left, right }) => left <= x && x < right);

/** The rocket, a pair, or four of a kind. */
function isSet(cards: readonly number[]): boolean {
  if (cards.length !== 2 && cards.length !== 4) return false;
  const isRocket = cards.length === 2 && cards.every((card) => CardCodec.suit(card) === CardSuit.Joker);
  return isRocket || cards.every((card) => CardCodec.point(card) === CardCodec.point(cards[0]!));
}
