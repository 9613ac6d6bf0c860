import { assign } from '../../../../engine/assign';
import { instantiate } from '../../../../engine/instantiate';
import type { Node } from '../../../../engine/node';
import { Sprite } from '../../../../engine/sprite';
import { liftTo } from '../../../../table/cards/lift';
import { PokerCardNode } from '../../../../table/cards/PokerCardNode';
import { PokerCardPrefabType } from '../../../../table/cards/PokerCardPrefab';
import { StareCardAdapter } from '../../rules/StareCardAdapter';
import type { StarePokerCard } from '../../rules/StarePokerCard';
import { StareCardAtlas } from '../atlases';
import cardView from './starePokerCardView.prefab';

const BACK = 'lord_card_backface_big.png';
/** How much higher a raised card stands. */
const RAISED = 20;

/** A Stare card on screen: one picture, with a shade over it while it can't be played. */
export class StareCardNode {
  static create(card: number, scale = 1, kind = PokerCardPrefabType.HAND): Node {
    const node = instantiate(cardView);
    assign(node, { name: `card_${card}`, scale });
    assign(node.ext, { __card: card, __cardType: kind });
    StareCardNode.setBack(node, kind === PokerCardPrefabType.BACK);
    return node;
  }

  static setBack(node: Node, isDown: boolean): void {
    if (isDown) setPicture(node, BACK);
    else StareCardNode.showAs(node, StareCardAdapter.toStareCard(StareCardNode.getCard(node)!));
  }

  /** A wild card can be shown as what it stands for. Played cards have small faces. */
  static showAs(node: Node, card: StarePokerCard): void {
    const isInHand = node.ext.__cardType === PokerCardPrefabType.HAND;
    setPicture(node, isInHand ? card.getImg() : card.getSmallImg());
  }

  static getCard = PokerCardNode.getCard;
  static isSelected = PokerCardNode.isSelected;

  static setSelected(node: Node, isRaised: boolean): void {
    node.ext.__selected = isRaised;
    liftTo(node, isRaised ? RAISED : 0);
    StareCardNode.setChoseState(node, false);
  }

  /** A swipe passes over it. */
  static setChoseState(node: Node, isOn: boolean): void {
    node.child('cardSelView').active = isOn;
  }

  /** It fits no play, and takes no touches. */
  static setDisable(node: Node, isDisabled: boolean): void {
    node.child('cardDisableView').active = isDisabled;
  }

  static isDisable(node: Node): boolean {
    return node.child('cardDisableView').active;
  }
}

function setPicture(node: Node, picture: string): void {
  StareCardAtlas.apply(node.child('card', Sprite), picture);
}
