import { sortBy } from 'es-toolkit';
import { type DecoCategory, DecoState, getAllDecoIds } from '../../core/defs/DecoDef';
import type { Reply } from '../../net/replies/Schema';

export type DecoItem = Reply<'cproto.DecoInfoAck'>['items'][number];
/** Decoration ids by category. */
export type Equipped = Readonly<Record<string, number>>;

/** Only what isn't locked can be worn. */
function stateOf({ state }: DecoItem, isWorn: boolean): DecoState {
  if (state === DecoState.LOCKED) return state;
  if (isWorn) return DecoState.EQUIPPED;
  return state === DecoState.EQUIPPED ? DecoState.UNLOCKED : state;
}

/** The decorations that the player owns and wears, for the dress-up pages. */
export class DecoMgr {
  items: readonly DecoItem[] = [];
  equipped: Equipped = {};
  /** Asked for and not answered yet, the oldest first: an empty answer doesn't say which it is for. */
  private pendingCategories: number[] = [];

  /** Right before the category's items are asked for. */
  markRequestCategory(category: DecoCategory): void {
    if (category > 0) this.pendingCategories.push(category);
  }

  /** Takes an answer, which speaks for one category or, when it mixes several, for all. */
  updateItems(items: readonly DecoItem[] = []): void {
    const category = this.takeCategoryOf(items);
    const others = category > 0 ? this.items.filter((item) => item.category !== category) : [];
    this.items = [...others, ...items];
    this.updateStates();
  }

  updateEquipped(equipped: Equipped = {}): void {
    this.equipped = equipped;
    this.updateStates();
  }

  /** 0 when none is worn. */
  getEquippedDecoId(category: number): number {
    return this.equipped[category] ?? 0;
  }

  getItemsByCategory(category: DecoCategory): DecoItem[] {
    return this.items.filter((item) => item.category === category);
  }

  isEquipped(category: DecoCategory, id: number): boolean {
    return this.getEquippedDecoId(category) === id;
  }

  /** @others */
  canEquip = (item: DecoItem): boolean => item.state === DecoState.UNLOCKED;
  isLocked = (item: DecoItem): boolean => item.state === DecoState.LOCKED;

  /** Everything that there is in a category; what the player doesn't own is locked. */
  buildMergedItems(category: DecoCategory): DecoItem[] {
    const owned = this.getItemsByCategory(category);
    const merged = getAllDecoIds(category).map((id, index): DecoItem => {
      const item = owned.find((each) => each.id === id);
      const plain = {
        id,
        category,
        state: DecoState.LOCKED,
        expire_at: 0,
        is_default: id === 1,
        sort: index + 1,
      };
      return item ? { ...plain, ...item, state: stateOf(item, this.isEquipped(category, id)) } : plain;
    });
    return sortBy(merged, ['sort', 'id']);
  }

  private takeCategoryOf(items: readonly DecoItem[]): number {
    if (items.length === 0) return this.pendingCategories.shift() ?? 0;
    const category = items[0]!.category;
    if (category > 0 && items.every((item) => item.category === category)) {
      const at = this.pendingCategories.indexOf(category);
      if (at >= 0) this.pendingCategories.splice(at, 1);
      return category;
    }
    this.pendingCategories = [];
    return 0;
  }

  private updateStates(): void {
    this.items = this.items.map((item) => ({
      ...item,
      state: stateOf(item, this.isEquipped(item.category, item.id)),
    }));
  }
}

export const decoMgr = new DecoMgr();
