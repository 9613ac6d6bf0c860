import { GameType } from '../../core/defs/GameDef';
import { component } from '../../engine/registry';
import { RulePages } from './RulePages';

/** Dou Di Zhu, and on its second page the kind without shuffling. */
@component('LordProductRuleView')
export class LordProductRuleView extends RulePages {
  private gameType = GameType.UNKNOWN;

  /** Before the page is shown: it opens with the rules of that game. */
  prepareHelpContext(type: GameType): void {
    this.gameType = type;
  }

  override onEnable(): void {
    super.onEnable();
    this._setBtnState(this.gameType === GameType.DDZBXP ? 1 : 0);
  }
}
