/*
 * Sets the button state to 0 on each enabling, after the base class's own work.
 */
import { component } from '../../engine/registry';
import { RulePages } from './RulePages';

/** Stare. */
@component('GdyProductRuleView')
export class GdyProductRuleView extends RulePages {
  override onEnable(): void {
    super.onEnable();
    this._setBtnState(0);
  }
}
