/*
 * Runs a rule page whose parts share one scroll view. On enable it checks the first toggle and
 * shows its part; later each toggle event passes the name of its node to showPart, which the
 * subclass fills in. Toggle nodes must therefore be named after the parts.
 */
import type { Node } from '../../engine/node';
import { ScrollView } from '../../engine/widgets/ScrollView';
import { Toggle } from '../../engine/widgets/Toggle';
import { PokerFdSfx } from '../../sound/PokerFdSfx';
import { BaseComponent } from '../../ui/BaseComponent';
import { bindPath, useBind } from '../../ui/bindPath';

/** Rules in one scroll view, of which a group of toggles chooses a part. */
@useBind
export abstract class RuleTabs extends BaseComponent {
  @bindPath() protected toggleContainer!: Node;
  @bindPath(ScrollView) protected scrollView!: ScrollView;

  override onLoad(): void {
    for (const tab of this.toggleContainer.children) tab.on('toggle', this.toggleContainerCheckEvt, this);
  }

  override onEnable(): void {
    super.onEnable();
    const first = this.toggleContainer.children[0]!;
    first.requireComponent(Toggle).isChecked = true;
    this.showPart(first.name);
  }

  toggleContainerCheckEvt({ node }: Toggle): void {
    // The parts share the scroll position, so a new part would otherwise open wherever the last
    // one was left.
    this.scrollView.scrollToEdge('top');
    this.showPart(node.name);
    PokerFdSfx.playTab();
  }

  protected abstract showPart(name: string): void;
}
