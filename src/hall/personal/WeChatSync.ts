import { sdkMgr } from '../../core/channel/SDKManager';
import { timer } from '../../core/Timer';
import { Component } from '../../engine/component';
import { component } from '../../engine/registry';
import type { UserInfoButton } from '../../host/native/weChat';
import { showToast } from '../../net/notices';

/** By then the window stands where it stays. */
const FRAMES = 5;
const REST = 3000;

/** Takes over the player's name and picture from WeChat, whose own unseen button lies over this one. */
@component('WeChatSync')
export class WeChatSync extends Component {
  /** Not to be asked for again at once. */
  private static restsUntil = 0;
  private button: UserInfoButton | null = null;

  override onEnable(): void {
    if (timer.currTimer >= WeChatSync.restsUntil) timer.frameOnce(FRAMES, this, this.lay);
  }

  override onDisable(): void {
    timer.clear(this, this.lay);
    this.button?.destroy();
    this.button = null;
  }

  private lay(): void {
    const unit = sdkMgr.channel?.getLogin();
    this.button =
      unit?.createUserInfoButton?.(this.node, false, ({ userInfo }) => {
        showToast(userInfo ? '同步成功' : '同步失败');
        if (!userInfo) return;
        this.button = null;
        WeChatSync.restsUntil = timer.currTimer + REST;
        timer.once(REST, this, this.lay);
      }) ?? null;
  }
}
