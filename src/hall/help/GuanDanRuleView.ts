import { component } from '../../engine/registry';
import { RuleTabs } from './RuleTabs';

/** Guandan: a page of pictures for each tab, called like it. */
@component('GuanDanRuleView')
export class GuanDanRuleView extends RuleTabs {
  protected showPart(name: string): void {
    for (const page of this.scrollView.content!.children) page.active = page.name === name;
  }
}
