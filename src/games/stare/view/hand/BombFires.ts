import { assign } from '../../../../engine/assign';
import { Node } from '../../../../engine/node';
import { Skeleton } from '../../../../engine/skeleton';
import { PokerAnimLayer } from '../../../../table/effects/PokerAnimLayer';
import type { HandCards } from '../../../../table/hand/HandCards';
import { StareCardAdapter } from '../../rules/StareCardAdapter';
import { StarePokerCardPattern } from '../../rules/StarePokerCardPattern';
import { CARD_WIDTH } from '../../rules/StarePokerDef';
import { StareCardNode } from '../cards/StareCardNode';
import { runsOf } from './runs';

/** The upper edge of a raised card. */
const EDGE = 113;
/** There are fires for one to four cards, this much apart. */
const WIDEST = 4;
const CARD_GAP = 72;

const widthOf = (cards: number, gap: number) => CARD_WIDTH + gap * (cards - 1);

/** Burn along the cards of a bomb that stands raised in the hand: one fire for each stretch of neighbours. */
export class BombFires {
  /** `layer` lies over the hand. */
  constructor(
    private readonly layer: Node,
    private readonly hand: HandCards,
  ) {}

  async refresh(): Promise<void> {
    this.clear();
    const { layer, hand } = this;
    const play = StarePokerCardPattern.parseCardInfoWithWild(StareCardAdapter.toStareCards(hand.raised));
    if (!play.isBomb) return;
    const fires = runsOf(hand.nodes, StareCardNode.isSelected).map((cards) => this.place(cards));
    for (const { node } of fires) layer.addChild(node);
    const data = await PokerAnimLayer.loadSpineData('zhadanpaixing');
    for (const { node, size } of fires) {
      if (!data || !node.isValid) continue;
      const skeleton = node.addComponent(Skeleton);
      skeleton.data = data;
      skeleton.setAnimation(0, String(size), true);
    }
  }

  private place(cards: readonly Node[]): { node: Node; size: number } {
    const size = Math.min(cards.length, WIDEST);
    const node = new Node('bombFire');
    const scaleX = widthOf(cards.length, this.hand.gap) / widthOf(size, CARD_GAP);
    assign(node, { x: (cards[0]!.x + cards.at(-1)!.x) / 2, y: EDGE, scaleX });
    return { node, size };
  }

  clear(): void {
    this.layer.destroyAllChildren();
  }
}
