import { msgCenter } from '../../../core/bus/MsgCenter';
import { ScrollBtnEvent, UIEventIds } from '../../../core/defs/UIEventTypes';
import { Component } from '../../../engine/component';
import { component } from '../../../engine/registry';
import { Button } from '../../../engine/widgets/Button';

/** Marks a child of a `ScrollImgBtnContent` as part of a group, or the button that folds the group. */
@component('ScrollImgBtn')
export class ScrollImgBtn extends Component {
  isBtn = false;
  flag = ScrollBtnEvent.FS_ROLE_BTN_1;

  override onEnable(): void {
    if (!this.isBtn) return;
    if (!this.node.getComponent(Button)) this.node.addComponent(Button);
    this.node.on('click', this.onClickBtn, this);
  }

  override onDisable(): void {
    this.node.off('click', this.onClickBtn, this);
  }

  private onClickBtn(): void {
    msgCenter.notify(UIEventIds.ON_EVENT_SCROLL_BTN, this.flag);
  }
}
