/*
 * Holds what the windows after a hand share: a background in the chosen face, two buttons and the
 * answer to a request to continue. Subclasses supply what the buttons do, and extend the event
 * methods through `super`.
 */
import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { EventId } from '../../core/defs/EventDef';
import type { Node } from '../../engine/node';
import { Sprite } from '../../engine/sprite';
import { faceMgr } from '../../hall/dress/FaceMgr';
import { onTap } from '../../hall/util/onTap';
import { BaseWindow } from '../../ui/BaseWindow';
import { bindPath, useBind } from '../../ui/bindPath';
import { uiManager } from '../../ui/UIManagerEx';

/** Covers the table when a hand is over, with a way on and a way out. */
@useBind
export abstract class TableCover extends BaseWindow {
  /**
   * The prefab of each subclass needs nodes at these paths.
   */
  @bindPath(Sprite, 'bg_back') private background!: Sprite;
  @bindPath('bg_back/btn_exit') protected btnExit!: Node;
  @bindPath('btns/btn_continue') protected btnContinue!: Node;

  override get usePool(): boolean {
    return false;
  }

  protected abstract onClickContinue(): void;
  protected abstract onClickExit(): void;

  override onLoad(): void {
    super.onLoad();
    // Taken from `this`, so a subclass's override is the one bound.
    onTap(this, this.btnContinue, this.onClickContinue);
    onTap(this, this.btnExit, this.onClickExit);
  }

  override onEnable(): void {
    uiManager.hideByName('MallView.prefab');
    super.onEnable();
    this.background.setSFAsyncEx(faceMgr.composeSceneFace('play_bg_table.jpg'));
  }

  override addEvent(): void {
    super.addEvent();
    msgCenter.on(convertMsg2ViewMsg(EventId.CONTINUE_ACK), this, this.onContinueAck);
  }

  override removeEvent(): void {
    super.removeEvent();
    // This also drops what subclasses subscribed in their own `addEvent` with themselves as
    // target, so they need not undo it one by one.
    msgCenter.offAll(this);
  }

  /** `param` says why there is no further hand. */
  protected onContinueAck({ param = '' }: { param?: string } = {}): void {
    // A reason means that no hand follows, so the window must stay.
    if (param) return;
    uiManager.closeOtherWindow(['zuZhuo.prefab']);
    this.hide();
  }
}
