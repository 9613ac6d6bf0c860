import { res_map } from '../../assets/res_map';
import { DecoCategory, getPokerSkinRes, type PokerSkin } from '../../core/defs/DecoDef';
import type { SpriteFrame } from '../../engine/spriteFrame';
import { userinfo } from '../../net/records/UserInfo';
import { loadPicture } from '../loads';

/** The card backs whose skin has an adventure card of its own. */
const adventureCards: Readonly<Record<number, string>> = {
  2: 'effect/qyfp_pai_ql',
  3: 'effect/qyfp_pai_hj',
  4: 'effect/qyfp_pai_lj',
};

/** A name without a file counts as none. */
const known = (name: string | undefined): string | null => (name && res_map.data.has(name) ? name : null);

/**
 * The poker table and card back that the player has equipped, as the file names of their pictures. Null stands for
 * the plain ones, which each table brings itself.
 */
export class PokerSkinMgr {
  /** 0 when none is equipped. */
  getCurTableId(): number {
    return Number(userinfo.equipped[DecoCategory.POKER_TABLE] ?? 0);
  }

  getCurCardBackId(): number {
    return Number(userinfo.equipped[DecoCategory.POKER_TILE_BACK] ?? 0);
  }

  private get cards(): PokerSkin | undefined {
    return getPokerSkinRes(DecoCategory.POKER_TILE_BACK, this.getCurCardBackId());
  }

  getTableRes(): string | null {
    return known(getPokerSkinRes(DecoCategory.POKER_TABLE, this.getCurTableId())?.table);
  }

  getBackRes(): string | null {
    return known(this.cards?.back);
  }

  getJokerRes(kind: 'big' | 'small'): string | null {
    return known(kind === 'big' ? this.cards?.jokerBig : this.cards?.jokerSmall);
  }

  /** By the suit's letter. */
  getDecoRes(suit: keyof PokerSkin['deco']): string | null {
    return known(this.cards?.deco[suit]);
  }

  /** The deck from which cards are dealt. */
  getStackRes(height: keyof PokerSkin['stack'] = 'high'): string | null {
    return known(this.cards?.stack[height]);
  }

  getQiyuPaiSpine(): string | null {
    return adventureCards[this.getCurCardBackId()] ?? null;
  }

  /** Null leaves the table as it is. */
  async loadTableSpriteFrame(): Promise<SpriteFrame | null> {
    const name = this.getTableRes();
    return name ? loadPicture(name) : null;
  }
}

export const pokerSkinMgr = new PokerSkinMgr();
