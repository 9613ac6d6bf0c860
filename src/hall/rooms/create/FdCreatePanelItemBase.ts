/*
 * Runs a page of rule rows that a subclass supplies. Taps and typed numbers change one rule
 * object, which is merged from the saved one when first asked for; after a change it is stored
 * again and the page is redrawn from it. Rows in typing mode are tracked apart, because the rule
 * alone can't tell a typed 9 from the option 9. canMakeRoom has to run before the rule is used for
 * a room, since it takes over text that still stands in a box.
 */
import { GameType } from '../../../core/defs/GameDef';
import { assign } from '../../../engine/assign';
import type { Node } from '../../../engine/node';
import { isAbove } from '../../../engine/touch';
import type { TouchEvent } from '../../../engine/touchEvent';
import { EditBox } from '../../../engine/widgets/EditBox';
import { showToast } from '../../../net/notices';
import { BaseComponent } from '../../../ui/BaseComponent';
import { Option } from '../../../ui/option';
import { onRoomTap } from '../onRoomTap';
import { type PokerFdCreatePayload, PokerFdRule } from '../rules/PokerFdRule';
import type { RoomRule } from '../rules/readRule';
import { lastRule } from '../savedRule';
import {
  isChosen,
  type OwnNumber,
  type RuleOption,
  type RuleRow,
  readOwnNumber,
  toggleOption,
} from './RuleRow';

/** The page on which the rules of one game's rooms are chosen. Each choice is kept on the device at once. */
export abstract class FdCreatePanelItemBase extends BaseComponent {
  protected readonly gameType: GameType = GameType.DDZ;
  protected abstract readonly rows: readonly RuleRow[];
  /**
   * Null until getRule needs it and again once the page is disabled, so the next showing starts
   * from the saved rule.
   */
  private rule: RoomRule | null = null;
  /** Rows in which the player types the number himself. */
  private readonly typing = new Set<RuleRow>();

  override onLoad(): void {
    for (const row of this.rows) {
      const node = this.nodeOf(row);
      const tap = (name: string, run: () => void) => onRoomTap(this, node.child(name), run);
      for (const option of row.options) tap(option.name, () => this.choose(option, row));
      const { own } = row;
      if (own) {
        tap('tn', () => this.chooseOwn(own, row));
        const typed = (_: EditBox, touch?: TouchEvent) => this.takeNumber(row, touch);
        this.boxOf(row).node.on('edit-ended', typed, this);
      }
      const tip = node.getChildByName('tip');
      // Whether the tip is open is read at the tap, not at binding, so a second tap closes it.
      for (const name of ['btnWen', 'tip']) if (tip) tap(name, () => this.showTip(tip.active ? null : row));
    }
  }

  override onEnable(): void {
    super.onEnable();
    this.updatePanel();
  }

  override onDisable(): void {
    super.onDisable();
    this.showTip(null);
    this.rule = null;
  }

  getGameType(): GameType {
    return this.gameType;
  }

  /** What was chosen last on this device, until something else is. */
  getRule(): RoomRule {
    this.rule ??= PokerFdRule.mergeRule(this.gameType, lastRule(this.gameType).value);
    return this.rule;
  }

  /** Else the player reads which number is wrong. */
  canMakeRoom(): boolean {
    // The copy fixes the list, as takeNumber redraws and a redraw may add rows. The check stops at
    // the first wrong number, so one complaint is shown at a time.
    return [...this.typing].every((row) => this.takeNumber(row));
  }

  /** @others */
  getPayload(): PokerFdCreatePayload {
    return PokerFdRule.buildCreatePayload(this.gameType, this.getRule());
  }

  updatePanel(): void {
    const rule = this.getRule();
    // Drawing decides which rows are active, and placeRows counts on that.
    for (const row of this.rows) this.drawRow(row, rule);
    this.placeRows();
  }

  /** What follows from a choice, before it is kept and shown. */
  protected afterChoice(_option: RuleOption, _rule: RoomRule): void {}

  protected nodeOf(row: RuleRow): Node {
    return this.node.child(row.name);
  }

  private boxOf(row: RuleRow): EditBox {
    return this.nodeOf(row).child('tn/edit', EditBox);
  }

  private choose(option: RuleOption, row: RuleRow): void {
    const rule = this.getRule();
    toggleOption(option, rule);
    // Must precede the redraw, or the row would stay in typing mode and leave the tapped option
    // unchecked.
    this.typing.delete(row);
    this.afterChoice(option, rule);
    this.changed();
  }

  private chooseOwn(own: OwnNumber, row: RuleRow): void {
    this.typing.add(row);
    // Text left in the box is taken again if it's valid. An empty box gives null and so the first
    // number, such as 30 for handsRow([6, 9, 18], 30).
    this.getRule()[own.key] = readOwnNumber(this.boxOf(row).text, own) ?? own.first;
    this.changed();
    // Comes after the redraw, which enables the box.
    this.boxOf(row).edit();
  }

  /** False: it's wrong, and the last right one is back in its box. */
  private takeNumber(row: RuleRow, touch?: TouchEvent): boolean {
    const own = row.own!;
    const number = readOwnNumber(this.boxOf(row).text, own);
    if (number !== null) this.getRule()[own.key] = number;
    // Who leaves the page needs no complaint. Who makes a room gets it then.
    else if (touch && !isAbove(this.node, touch.target)) return false;
    else showToast(own.complaint);
    // After a wrong number the rule still holds the last valid one, and this redraw writes it back
    // over the text: with limits 1 to 99 and 30 in the rule, a typed 100 turns into 30 again.
    this.changed();
    return number !== null;
  }

  private changed(): void {
    lastRule(this.gameType).value = this.getRule();
    this.updatePanel();
  }

  private drawRow(row: RuleRow, rule: RoomRule): void {
    const { options, own, isShown } = row;
    const node = this.nodeOf(row);
    node.active = isShown?.(rule) ?? true;
    const check = (name: string, isOn: boolean) => {
      node.child(name, Option).isChecked = isOn;
    };
    // A number that no option offers can only have been typed: 30 beside 6, 9 and 18 puts the row
    // into typing mode when a saved rule is first drawn.
    if (own && !options.some((option) => isChosen(option, rule))) this.typing.add(row);
    const isTyping = this.typing.has(row);
    for (const option of options) {
      check(option.name, !isTyping && isChosen(option, rule));
      node.child(option.name).active = option.isShown?.(rule) ?? true;
    }
    if (!own) return;
    check('tn', isTyping);
    const box = this.boxOf(row);
    box.enabled = isTyping; // else a touch on it chooses the option
    box.node.opacity = isTyping ? 255 : 130;
    if (isTyping) box.text = String(rule[own.key]);
  }

  /** They share the height of the page. */
  private placeRows(): void {
    const shown = this.rows.filter((row) => this.nodeOf(row).active);
    // Even steps from the top, with y growing upwards: four rows in a height of 400 get a step of
    // 100 and stand at 150, 50, -50 and -150.
    const step = this.node.height / shown.length;
    for (const [index, row] of shown.entries()) {
      const node = this.nodeOf(row);
      node.y = this.node.height / 2 - step * (index + 0.5);
      const line = node.getChildByName('line');
      if (line) assign(line, { y: step / 2, active: index > 0 && !shown[index - 1]!.isInner });
    }
    const inner = shown.filter((row) => row.isInner);
    const block = this.node.child('block');
    block.active = inner.length > 0;
    if (!block.active) return;
    const [first, last] = [inner[0]!, inner.at(-1)!].map((row) => this.nodeOf(row).y) as [number, number];
    // The block reaches from the first inner row to the last, so inner rows must be neighbours.
    // With a step of 100 and rows at 50 and -50 it is 192 high; a single row gives 92.
    block.height = first - last + step - 8;
    block.y = (first + last) / 2;
    block.child('icon_triangle').y = block.height / 2 + 7;
  }

  /**
   * Null matches no row and closes all tips. The row with the open tip is raised above its
   * neighbours, which the tip may cover.
   */
  private showTip(shown: RuleRow | null): void {
    for (const row of this.rows) {
      const tip = this.nodeOf(row).getChildByName('tip');
      if (tip) tip.active = row === shown;
      this.nodeOf(row).zIndex = row === shown ? 1 : 0;
    }
  }
}
