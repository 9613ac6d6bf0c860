import { CardCodec, CardPoint } from '../../cards/CardCodec';
import { assign } from '../../engine/assign';
import { instantiate } from '../../engine/instantiate';
import { MAX_Z, Node } from '../../engine/node';
import { Sprite } from '../../engine/sprite';
import { liftTo } from './lift';
import { PokerCardAtlas } from './PokerCardAtlas';
import { PokerCardPrefab, PokerCardPrefabType } from './PokerCardPrefab';
import type { PokerCardOps } from './PokerHandTouch';
import * as shells from './shells';

const FACE = 'card_face_holder.png';
const BACK = 'card_back.png';
/** The size of the jokers on the smallest cards. */
const MINI = 2;
/** How much higher a raised card stands. */
const RAISED = 35;

/** By kind, for when the prefabs can't be loaded. */
const spares = [shells.handCard, shells.disCard, shells.bottomCard, shells.backCard];

/** Makes and changes a game's cards. `PokerCardNode` is one. */
export interface CardMaker extends PokerCardOps {
  create(card: number, scale?: number, kind?: PokerCardPrefabType): Node;
  /** Of a card that the next one covers. */
  showPicture?(node: Node, isShown: boolean): void;
}

/**
 * A card on screen: a node that carries its card in `ext.__card`, by which views tell it from other nodes.
 *
 *     const node = PokerCardNode.create(card, 1, PokerCardPrefabType.DISCARD);
 */
export class PokerCardNode {
  static create(card: number, scale = 1, kind = PokerCardPrefabType.HAND): Node {
    const node = PokerCardPrefab.instantiate(kind) ?? instantiate(spares[kind]!);
    node.name = `card_${card}`;
    node.scale = scale;
    assign(node.ext, { __card: card, __selected: false, __cardType: kind });
    if (kind === PokerCardPrefabType.BACK) setPicture(node, 'cardBg', BACK);
    else if (kind === PokerCardPrefabType.BOTTOM) drawSmallFace(node, card);
    else drawFace(node, card);
    return node;
  }

  /** Undefined for a node that is no card. */
  static getCard(node: Node): number | undefined {
    return node.ext.__card as number | undefined;
  }

  static isSelected(node: Node): boolean {
    return node.ext.__selected === true;
  }

  static setSelected(node: Node, isRaised: boolean): void {
    node.ext.__selected = isRaised;
    liftTo(node, isRaised ? RAISED : 0);
  }

  /** Darkens a card that a swipe passes over. */
  static setChoseState(node: Node, isOn: boolean): void {
    const paper = node.getChildByName('cardBg');
    if (paper) paper.color = isOn ? 0x787878 : 0xffffff;
  }

  static setBack(node: Node, isDown: boolean): void {
    if (node.ext.__cardType === PokerCardPrefabType.BOTTOM) {
      if (!isDown) {
        drawSmallFace(node, PokerCardNode.getCard(node)!);
        return;
      }
      for (const part of ['cardNum', 'cardColor', 'jokerFace', 'remind']) showPart(node, part, false);
      setPicture(node, 'cardBg', BACK);
      return;
    }
    for (const part of ['cardNum', 'colorBig', 'colorSmall', 'decorateimg']) {
      const child = node.getChildByName(part);
      if (child) child.opacity = isDown ? 0 : 255;
    }
    if (!node.getChildByName('backbg')) {
      setPicture(node, 'cardBg', isDown ? BACK : FACE);
      return;
    }
    showPart(node, 'backbg', isDown);
    if (isDown) setPicture(node, 'backbg', BACK);
  }

  /** The large suit or figure in the lower half. */
  static showPicture(node: Node, isShown: boolean): void {
    for (const part of ['colorBig', 'decorateimg']) {
      const child = node.getChildByName(part);
      if (child) child.opacity = isShown ? 255 : 0;
    }
  }

  /** Marks the card that won the hand. */
  static addWinCardFlag(node: Node): void {
    if (node.getChildByName('__winFlag')) return;
    const flag = new Node('__winFlag');
    flag.addComponent(Sprite);
    assign(flag, { x: 11, y: 31, scale: 0.8, zIndex: MAX_Z });
    node.addChild(flag);
    setPicture(node, '__winFlag', 'mark_card_win.png');
  }

  /** Darkens a bottom card that was played. */
  static setBottomPlayedMask(node: Node, isOn: boolean): void {
    node.ext.__bottomPlayed = isOn;
    showPart(node, 'remind', isOn);
    if (isOn) setPicture(node, 'remind', 'card__lord_bottom_card_mask.png');
  }
}

function showPart(card: Node, name: string, isShown: boolean): void {
  const part = card.getChildByName(name);
  if (part) part.active = isShown;
}

function setPicture(card: Node, part: string, name: string): void {
  const sprite = card.getChildByName(part)?.getComponent(Sprite);
  if (!sprite) return;
  const frame = PokerCardAtlas.getSF(name);
  if (frame) sprite.frame = frame;
  else sprite.setSFAsync(name);
}

/** Of a card in the hand or on the table. The picture of a joker's number is its whole face. */
function drawFace(node: Node, card: number): void {
  setPicture(node, 'cardBg', FACE);
  setPicture(node, 'cardNum', CardCodec.cardValueResPath(card));
  const suit = CardCodec.cardColorResPath(card);
  const decoration = suit && PokerCardAtlas.getDecoSF(CardCodec.suit(card));
  showPart(node, 'colorSmall', suit !== null);
  showPart(node, 'colorBig', suit !== null && !decoration);
  showPart(node, 'decorateimg', Boolean(decoration));
  if (!suit) return;
  setPicture(node, 'colorSmall', suit);
  if (decoration) node.child('decorateimg', Sprite).frame = decoration;
  else setPicture(node, 'colorBig', largePicture(card, suit));
}

/** Jack, queen and king have a figure in place of the large suit. */
function largePicture(card: number, suit: string): string {
  const point = CardCodec.pointValue(card);
  if (point < CardPoint.J || point > CardPoint.K) return suit;
  return suit.replace('style', 'court').replace('.png', `_${CardCodec.pointToFaceKey(point)}.png`);
}

function drawSmallFace(node: Node, card: number): void {
  const suit = CardCodec.cardColorResPath(card);
  showPart(node, 'remind', false);
  showPart(node, 'cardNum', suit !== null);
  showPart(node, 'cardColor', suit !== null);
  showPart(node, 'jokerFace', suit === null);
  setPicture(node, 'cardBg', FACE);
  setPicture(node, suit ? 'cardNum' : 'jokerFace', CardCodec.cardValueResPath(card, MINI));
  if (suit) setPicture(node, 'cardColor', suit);
}
