import type { Harness } from '../../src/engine/headless/headless';
import type { Node } from '../../src/engine/node';
import { Button } from '../../src/engine/widgets/Button';
import { nodesOf } from '../../src/table/cards/cardRows';
import { HandCards } from '../../src/table/hand/HandCards';
import { ActionPanel } from '../../src/table/panel/ActionPanel';
import type { Player } from './PlayedGame';

/** A player's finger on `HandCards` and `ActionPanel`. A game adds what it decides. */
export abstract class CardPlayer implements Player {
  /** Kept, as it's looked at in every frame. */
  private buttons: Node | null = null;
  /** What lies beside the cards: a touch there lowers them all. */
  protected readonly ground: string = 'cardLayerBg';

  constructor(protected readonly h: Harness) {}

  /** The group of buttons that waits for the player. */
  get asked(): string | null {
    if (!this.buttons?.isValid) this.buttons = this.h.find(ActionPanel);
    return this.buttons?.children.find((group) => group.activeInHierarchy)?.name ?? null;
  }

  abstract decide(): void;

  get hand(): HandCards {
    return this.h.get('cardLayer').requireComponent(HandCards);
  }

  get cards(): readonly Node[] {
    return this.hand.nodes;
  }

  get raised(): readonly number[] {
    return this.hand.raised;
  }

  isEnabled(button: string): boolean {
    return this.h.find(button)?.getComponent(Button)?.interactable ?? false;
  }

  /** Neighbours with one swipe, others one by one. The table may raise more than was touched. */
  raise(cards: readonly number[]): void {
    this.h.tap(this.ground);
    const { nodes, maker } = this.hand;
    const wanted = nodesOf(cards, nodes, maker.getCard);
    const places = wanted.map((node) => nodes.indexOf(node)).sort((a, b) => a - b);
    const areNeighbours = places.length > 1 && places.at(-1)! - places[0]! === places.length - 1;
    if (areNeighbours) this.touch(nodes[places[0]!]!, nodes[places.at(-1)!]!);
    for (const node of nodes) if (maker.isSelected(node) !== wanted.includes(node)) this.touch(node);
  }

  /** On the part of a card that the next one leaves free. */
  touch(from: Node, to = from): void {
    const { hand, h } = this;
    const pointOf = (card: Node) => hand.node.toWorld({ x: card.x - card.width / 2 + hand.gap / 2, y: 0 });
    const finger = h.touch();
    finger.start(pointOf(from));
    finger.move(pointOf(to));
    finger.end();
    h.check();
  }
}
