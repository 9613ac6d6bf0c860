/*
 * Opens and closes windows over the table in answer to two messages on the bus. A pressed counter
 * button starts a delay and then opens the counter; a release ends both. Hints go through a table
 * from hint type to action. The delay and the permission to open come from `rules`, which has to
 * be set before the first press arrives.
 */
import { msgCenter } from '../../../../core/bus/MsgCenter';
import { MahjongEventDef } from '../../../../core/defs/MahjongEventDef';
import { timer } from '../../../../core/Timer';
import { component } from '../../../../engine/registry';
import { UIUtil } from '../../../../hall/UIUtil';
import { BaseComponent } from '../../../../ui/BaseComponent';
import { uiSystem } from '../../../../ui/BaseUISystem';
import { uiManager } from '../../../../ui/UIManagerEx';
import { MahjongHintDef } from '../../flow/MahjongClientReqDef';
import { mahjongData } from '../../state/currentTable';
import type { TableHooks } from './TableHooks';

const COUNTER = 'jipaiqiView.prefab';

const hints: { readonly [hint in MahjongHintDef]?: () => void } = {
  [MahjongHintDef.HINT_TYPE_BANKER]: () => uiSystem.openUI('dealerview.prefab', { notUseLoading: true }),
  [MahjongHintDef.HINT_TYPE_GUOSHOUHU]: () => UIUtil.showGameImgTips('common_tips_02.png'),
  [MahjongHintDef.HINT_TYPE_GUOSHOUPENG]: () => UIUtil.showGameImgTips('common_tips_01.png'),
};

/** What the table opens over itself while a hand is played: the tile counter, and hints. */
@component('TableWindows')
export class TableWindows extends BaseComponent {
  rules!: TableHooks;

  override addEvent(): void {
    msgCenter.on(MahjongEventDef.GAME_JIPAIQI_STATE, this, this.onJipaiqiState);
    msgCenter.on(MahjongEventDef.GAME_HINT_MSG, this, this.dealMessage);
  }

  override removeEvent(): void {
    // The pending delay goes too; otherwise the counter could open after the listeners are gone.
    msgCenter.offAll(this);
    timer.clearAll(this);
  }

  private onJipaiqiState(isPressed: boolean): void {
    if (!isPressed) {
      // A release may come before or after the delay has run out, so both the timer and the window
      // are dealt with.
      timer.clear(this, this.openCounter);
      uiManager.hideByName(COUNTER);
      return;
    }
    if (mahjongData()?.isResultStage()) return; // a rule set shows what lies under the result
    msgCenter.notify(MahjongEventDef.CLAEN_PLAYERCARD_NOTIFY);
    // `clickTime` is in seconds: 0.5 becomes 500 ms.
    if (this.rules.showJipaiqiTipState()) timer.once(1000 * this.rules.clickTime, this, this.openCounter);
  }

  private openCounter(): void {
    uiSystem.openUI(COUNTER, { notUseLoading: true });
  }

  private dealMessage(message?: { hintType?: MahjongHintDef }): void {
    // A missing message or a type without an entry does nothing.
    hints[message?.hintType as MahjongHintDef]?.();
  }
}
