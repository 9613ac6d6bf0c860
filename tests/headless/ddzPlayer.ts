import type { Harness } from '../../src/engine/headless/headless';
import type { Node } from '../../src/engine/node';
import { Button } from '../../src/engine/widgets/Button';
import { ddzSystem } from '../../src/games/ddz/flow/DdzSystem';
import { PokerCardNode } from '../../src/table/cards/PokerCardNode';
import { HandCards } from '../../src/table/hand/HandCards';
import { ActionPanel } from '../../src/table/panel/ActionPanel';
import { uiManager } from '../../src/ui/UIManagerEx';
import { ddzBotPlay } from './ddzBotPlay';

/** Plays Dou Di Zhu with a finger on the table, as it is mounted. */
export class DdzPlayer {
  /** Kept, as it's looked at in every frame. */
  private buttons: Node | null = null;

  constructor(private readonly h: Harness) {}

  /** The buttons that wait for the player; null while others think. */
  get asked(): string | null {
    if (!this.buttons?.isValid) this.buttons = this.h.find(ActionPanel);
    return this.buttons?.children.find((group) => group.activeInHierarchy)?.name ?? null;
  }

  /** The hand is over, and the way on is open. */
  get canContinue(): boolean {
    return uiManager.getNodeByName('landResult.prefab') !== null && this.h.find('btn_continue') !== null;
  }

  get hand(): HandCards {
    return this.h.get('cardLayer').getComponent(HandCards)!;
  }

  isEnabled(button: string): boolean {
    return this.h.find(button)?.getComponent(Button)?.interactable ?? false;
  }

  /** Answers what is asked, in one way or another. */
  decide(): void {
    const { h, asked } = this;
    if (asked === 'groupCallBtns') h.tap(this.isEnabled('btnCallThree') ? 'btnCallThree' : 'btnNoCall');
    else if (asked === 'groupTiBtns') h.tap(Math.random() < 0.5 ? 'btnTi' : 'btnTi2');
    else if (asked === 'groupCannotBtns') h.tap('btnCannot');
    else if (asked) this.play();
  }

  /** By the hint button, or by raising cards of the own choice. */
  private play(): void {
    const { h } = this;
    const wanted = ddzBotPlay(ddzSystem.ddzData!);
    if (wanted.length === 0 && this.isEnabled('btnNoDiscard')) {
      h.tap('btnNoDiscard');
      return;
    }
    if (this.isEnabled('btnDiscardTip') && Math.random() < 0.5) h.tap('btnDiscardTip');
    else this.raise(wanted);
    h.tap(this.isEnabled('btnDiscard') ? 'btnDiscard' : 'btnNoDiscard');
  }

  /** Neighbours with one swipe, others one by one. The table may raise more than was touched. */
  raise(cards: readonly number[]): void {
    this.h.tap('cardLayerBg');
    const { nodes } = this.hand;
    const places = nodes.flatMap((node, i) => (cards.includes(PokerCardNode.getCard(node)!) ? [i] : []));
    const areNeighbours = places.length > 1 && places.at(-1)! - places[0]! === places.length - 1;
    if (areNeighbours) this.touch(nodes[places[0]!]!, nodes[places.at(-1)!]!);
    for (const node of nodes) {
      const isWanted = cards.includes(PokerCardNode.getCard(node)!);
      if (PokerCardNode.isSelected(node) !== isWanted) this.touch(node);
    }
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
