import { Component } from '../../../../engine/component';
import type { BitmapFont } from '../../../../engine/font';
import { Label } from '../../../../engine/label';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { Sprite } from '../../../../engine/sprite';
import type { GUANDAN_CARD_RANK as Rank } from '../../rules/GuandanCardDefine';
import { GuandanUiAtlas } from '../cards/GuandanUiAtlas';

/** Counts the cards that the player hasn't seen yet, from the big joker down to the two. */
@component('GuandanSurplusView')
export class GuandanSurplusView extends Component {
  // From the prefab.
  /** In the order of the counts, which begin with the two. */
  items!: readonly Node[];
  white!: BitmapFont;
  gray!: BitmapFont;
  /** Below the level rank: its two hearts, which are the wild cards. */
  hearts!: Node;

  private isShown = false;
  private isShuangMing = false;

  setVisible(isOn: boolean, isAllowed = true): void {
    this.isShown = isOn && isAllowed;
    this.follow();
  }

  refresh(levelRank: Rank, seenLevelHearts: number, counts: readonly number[], isShuangMing: boolean): void {
    this.isShuangMing = isShuangMing;
    this.follow();
    for (const [rank, item] of this.items.entries()) {
      const count = counts[rank] ?? 0;
      const number = item.child('num', Label);
      number.font = count > 0 ? this.white : this.gray;
      number.text = String(count);
      GuandanUiAtlas.apply(item.requireComponent(Sprite), groundOf(rank, rank === levelRank));
    }
    this.hearts.x = this.items[levelRank]!.x;
    for (const [i, heart] of this.hearts.children.entries()) {
      const isSeen = i >= 2 - seenLevelHearts;
      GuandanUiAtlas.apply(heart.requireComponent(Sprite), isSeen ? 'icon_jp_d.png' : 'icon_jp.png');
    }
  }

  /** The partner's open hand lies where the recorder would be. */
  private follow(): void {
    this.node.active = this.isShown && !this.isShuangMing;
  }
}

function groundOf(rank: number, isLevel: boolean): string {
  const isRightEnd = rank === 0;
  if (isLevel) return isRightEnd ? 'guandan_jpq_jp_y_bg.png' : 'guandan_jpq_jp_zj_bg.png';
  if (isRightEnd) return 'guandan_jpq_bg_y.png';
  return rank === 14 ? 'guandan_jpq_bg_z.png' : 'guandan_jpq_bg_zj.png';
}
