/*
 * Fills one shared scroll view according to the toggle chosen: the text is swapped, and the
 * picture shows for 'cardtype' alone.
 */
import { component } from '../../engine/registry';
import { RichText } from '../../engine/richText';
import { RuleTabs } from './RuleTabs';
import { runfastRules } from './runfastRules';

/** Run Fast. */
@component('RFRuleView')
export class RFRuleView extends RuleTabs {
  protected showPart(name: string): void {
    const content = this.scrollView.content!;
    // A name without rules of its own gets the basic text.
    content.child('lblTextNode', RichText).text = runfastRules[name] ?? runfastRules.basic!;
    content.child('picture').active = name === 'cardtype';
  }
}
