// @others

import { GameType } from '../../../core/defs/GameDef';
import { assign } from '../../../engine/assign';
import { instantiate } from '../../../engine/instantiate';
import { label } from '../../../engine/label';
import type { Node } from '../../../engine/node';
import { type NodeSpec, node, prefab } from '../../../engine/prefab';
import { button } from '../../../engine/widgets/Button';
import { Layout, layout } from '../../../engine/widgets/Layout';
import { type PokerFdCreatePayload, PokerFdRule } from '../rules/PokerFdRule';
import type { RoomRule } from '../rules/readRule';
import { isChosen, type RuleOption, toggleOption } from './RuleRow';
import { roomOptions } from './roomOptions';

const color = { title: 0xffe6b4, chosen: 0xe8b040, other: 0xb4b4b4 };

/**
 * The width is estimated from the number of characters: two at size 20 give 0.9 * 2 * 20 + 8 = 44.
 * A short title is held at 110, so the options start in line. The words also name the node, so two
 * options in a row must not share a text.
 */
const text = (words: string, fontSize: number, least: number, tone: number, isButton = false): NodeSpec =>
  node(words, { width: Math.max(least, 0.9 * words.length * fontSize + 8), height: 40, color: tone }, [
    label({ text: words, fontSize, overflow: 'clamp', wrap: false }),
    ...(isButton ? [button()] : []),
  ]);

/**
 * Chooses the rules of a poker room in nothing but text, so that a screen that is built apart can take it in. Those of
 * this program have pages of their own.
 *
 *   panel.mount(box, GameType.GUANDAN, savedRule, () => save(panel.getRule()));
 */
export class PokerFdCreatePanel {
  private root: Node | null = null;
  private gameType = GameType.DDZ;
  private rule: RoomRule = {};
  private onChange?: () => void;

  /**
   * May be called again for another game. The callback is replaced too, also by none, and it isn't
   * called for this first drawing.
   */
  mount(root: Node, gameType: GameType, saved?: RoomRule | null, onChange?: () => void): void {
    this.root = root;
    this.gameType = gameType;
    this.onChange = onChange;
    this.rule = PokerFdRule.mergeRule(gameType, saved);
    this.draw();
  }

  getRule(): RoomRule {
    // The object that clicks change in place, not a copy.
    return this.rule;
  }

  getPayload(): PokerFdCreatePayload {
    return PokerFdRule.buildCreatePayload(this.gameType, this.rule);
  }

  private draw(): void {
    const { root, rule } = this;
    // Before the first mount, or once the root is destroyed, there is nothing to draw on.
    if (!root?.isValid) return;
    // Loops over a copy, so that destroying rows can't disturb the loop.
    for (const row of [...root.children]) row.destroy();
    const column = root.getComponent(Layout) ?? root.addComponent(Layout);
    assign(column, { type: 'vertical', fitsContent: true });
    for (const [title, options] of Object.entries(roomOptions[this.gameType] ?? {})) {
      const shown = options.filter(({ isShown }) => isShown?.(rule) ?? true);
      // A title whose options are all hidden is left out with them.
      if (shown.length > 0) root.addChild(this.newRow(title, shown));
    }
    column.arrange();
  }

  private newRow(title: string, options: RuleOption[]): Node {
    // The rule is read only when this runs, by which time the next line has set it.
    const toneOf = (option: RuleOption) => (isChosen(option, rule) ? color.chosen : color.other);
    const { rule } = this;
    const row = instantiate(
      prefab(
        title,
        { width: 620, height: 56 },
        [layout()],
        [
          text(title, 22, 110, color.title),
          ...options.map((option) => text(option.text, 20, 0, toneOf(option), true)),
        ],
      ),
    );
    for (const option of options) {
      row.child(option.text).on('click', () => {
        // The rule changes first, then the rows are rebuilt for it, and the listener comes last,
        // so it finds panel and rule in agreement. The rebuild also destroys the clicked row.
        toggleOption(option, rule);
        this.draw();
        this.onChange?.();
      });
    }
    return row;
  }
}
