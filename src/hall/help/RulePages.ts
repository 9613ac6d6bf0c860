import type { Node } from '../../engine/node';
import { PokerFdSfx } from '../../sound/PokerFdSfx';
import { BaseComponent } from '../../ui/BaseComponent';

/** Rules on several pages, each with a button that has a look of its own while its page is shown. */
export abstract class RulePages extends BaseComponent {
  btnPages: Node[] = [];
  pages: Node[] = [];

  override onLoad(): void {
    for (const [i, button] of this.btnPages.entries()) button.on('click', () => this.onButtonEvt(i), this);
  }

  onButtonEvt(index: number): void {
    this._setBtnState(index);
    PokerFdSfx.playTab();
  }

  protected _setBtnState(index: number): void {
    const show = (node: Node | null, isShown: boolean) => {
      if (node) node.active = isShown;
    };
    for (const [i, button] of this.btnPages.entries()) {
      show(button.getChildByName('on'), i === index);
      show(button.getChildByName('off'), i !== index);
    }
    for (const [i, page] of this.pages.entries()) show(page, i === index);
  }
}
