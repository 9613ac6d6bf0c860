import { assign } from '../../../../engine/assign';
import { Component } from '../../../../engine/component';
import { component } from '../../../../engine/registry';
import type { Sprite } from '../../../../engine/sprite';
import type { GuandanCard } from '../../rules/GuandanCard';
import {
  GUANDAN_CARD_RANK_NAME,
  GUANDAN_CARD_PATTERN as Kind,
  GUANDAN_CARD_RANK as Rank,
  GUANDAN_CARD_SUIT as Suit,
} from '../../rules/GuandanCardDefine';
import { GuandanUiAtlas } from './GuandanUiAtlas';

const suitNames = ['fangkuai', 'meihua', 'hongtao', 'heitao'];
const isRed = (suit: Suit) => suit === Suit.HEARTS || suit === Suit.DIAMONDS;

/** What a column of the hand is called, where that is worth knowing. */
const patternWords: Partial<Record<Kind, string>> = {
  [Kind.BOMB_4]: 'bomb_4',
  [Kind.BOMB_5]: 'bomb_5',
  [Kind.BOMB_6]: 'bomb_6',
  [Kind.BOMB_7]: 'bomb_7',
  [Kind.BOMB_8]: 'bomb_8',
  [Kind.BOMB_9]: 'bomb_9',
  [Kind.BOMB_10]: 'bomb_10',
  [Kind.STRAIGHT_FLUSH]: 'straight_flush',
};

/** 0 none, 1 paid as tribute, 2 given back. */
export type DedicationMark = 0 | 1 | 2;

const marks: Record<DedicationMark, string> = {
  0: '',
  1: 'guandan_icon_jg.png',
  2: 'guandan_icon_hg.png',
};

/** Where the large picture stands: jokers fill the card with theirs. */
const suitPlace = { x: 19, y: -18, scale: 1 };
const jokerPlace = { x: 9, y: -10, scale: 1.7 };

/** One card: as it physically is, whatever a wild card stands for. Without a card it shows its back. */
@component('GuandanCardView')
export class GuandanCardView extends Component {
  static readonly WIDTH = 117;
  static readonly HEIGHT = 129;

  // From the prefab.
  paper!: Sprite;
  largeSuit!: Sprite;
  smallSuit!: Sprite;
  rank!: Sprite;
  wild!: Sprite;
  pattern!: Sprite;
  mark!: Sprite;
  mask!: Sprite;
  tick!: Sprite;

  private card: GuandanCard | null = null;
  private isGray = false;

  setCard(card: GuandanCard | null): void {
    this.card = card;
    if (card?.isValid()) this.drawFace(card);
    else this.drawBack();
  }

  getCard(): GuandanCard | null {
    return this.card;
  }

  isSelected(): boolean {
    return this.tick.node.active;
  }

  /** Colours the card; it stays where it is. */
  setSelected(isOn: boolean): void {
    showIf(this.tick, isOn && 'guandan_poker_gou.png');
    this.drawMask();
  }

  /** The card is of no use now. */
  setGray(isOn: boolean): void {
    this.isGray = isOn;
    this.drawMask();
  }

  private drawMask(): void {
    if (this.isSelected()) showIf(this.mask, 'guandan_poker_mask.png');
    else showIf(this.mask, this.isGray && 'guandan_poker_gray.png');
  }

  /** In a row only the left edge of a card is seen, in a column of the hand the upper one. */
  setHorizontal(isInRow: boolean): void {
    assign(this.smallSuit.node, isInRow ? { x: -33, y: 0 } : { x: 0, y: 39 });
    assign(this.wild.node, isInRow ? { x: -33, y: 7 } : { x: 0, y: 45 });
  }

  setPatternMark(pattern: Kind | null): void {
    const word = pattern === null ? undefined : patternWords[pattern];
    showIf(this.pattern, word ? `guandan_${word}.png` : false);
  }

  setDedicationMark(mark: DedicationMark): void {
    showIf(this.mark, marks[mark]);
  }

  private drawFace(card: GuandanCard): void {
    const suit = card.getActualSuit();
    const rank = card.getActualRank();
    const isJoker = suit === Suit.SPECIALSUITS;
    showIf(this.paper, card.isLevelFlag() ? 'guandan_poker_jp_bg.png' : 'guandan_poker_bg_001.png');
    showIf(this.wild, card.isWildFlag() && 'gaundan_poker_icon_jp.png');
    assign(this.largeSuit.node, isJoker ? jokerPlace : suitPlace);
    if (isJoker) {
      const name = rank === Rank.REDJOKER ? 'dawang' : 'xiaowang';
      showIf(this.largeSuit, `guandan_poker_huase_${name}.png`);
      showIf(this.smallSuit, false);
      showIf(this.rank, `guandan_poker_wz_${name}.png`);
      return;
    }
    const suitName = `guandan_poker_huase_${suitNames[suit]}`;
    showIf(this.largeSuit, `${suitName}_001.png`);
    showIf(this.smallSuit, !card.isWildFlag() && `${suitName}_002.png`);
    const tone = isRed(suit) ? 'hong' : 'hei';
    showIf(this.rank, `guandan_poker_wz_${tone}_${GUANDAN_CARD_RANK_NAME[rank]}.png`);
  }

  private drawBack(): void {
    showIf(this.paper, 'guandan_poker_bg_002.png');
    for (const part of [this.largeSuit, this.smallSuit, this.rank, this.wild]) showIf(part, false);
  }
}

function showIf(part: Sprite, picture: string | false): void {
  part.node.active = Boolean(picture);
  if (picture) GuandanUiAtlas.apply(part, picture);
}
