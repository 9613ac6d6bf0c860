import { Component } from '../../../../engine/component';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { Sprite } from '../../../../engine/sprite';
import type { Button } from '../../../../engine/widgets/Button';
import type { GUANDAN_CARD_SUIT as Suit } from '../../rules/GuandanCardDefine';
import { GuandanLockState } from '../../rules/GuandanDef';
import { GuandanUiAtlas } from '../cards/GuandanUiAtlas';

/** By suit. */
const suitPictures = ['fangkuai', 'meihua', 'hongtao', 'heitao'].map((suit) => `guandan_icon_ths_${suit}`);
const DIMMED = 120;

/** The bar below the hand: straight flushes by suit, locking, and the one-key arrange. */
@component('GuandanViewBottomButton')
export class GuandanViewBottomButton extends Component {
  // From the prefab.
  /** By suit. */
  suits!: readonly Button[];
  lock!: Node;
  /** Releases the locked groups, as long as there are any. */
  arrange!: Node;

  onFlush: (suit: Suit) => void = () => {};
  onLock: () => void = () => {};
  onQuickArrange: () => void = () => {};

  override onLoad(): void {
    for (const [suit, { node }] of this.suits.entries()) node.on('click', () => this.onFlush(suit), this);
    this.lock.on('click', () => this.onLock(), this);
    this.arrange.on('click', () => this.onQuickArrange(), this);
  }

  /** Lights the suits of which the hand has a straight flush. */
  setStraightFlushSuits(suits: readonly Suit[]): void {
    for (const [suit, button] of this.suits.entries()) {
      const isLit = suits.includes(suit);
      draw(button.node, `${suitPictures[suit]}_${isLit ? '002' : '001'}.png`);
      button.node.opacity = isLit ? 255 : DIMMED;
      button.interactable = isLit;
    }
  }

  setLockButtonState(state: GuandanLockState): void {
    this.lock.active = state !== GuandanLockState.Quick;
    const isArranged = state !== GuandanLockState.NONE;
    draw(this.arrange, isArranged ? 'guandan_btn_jiesuo.png' : 'guandan_btn_yjlp.png');
  }

  setVisible(isOn: boolean): void {
    this.node.active = isOn;
  }
}

const draw = (button: Node, picture: string) => GuandanUiAtlas.apply(button.child('face', Sprite), picture);
