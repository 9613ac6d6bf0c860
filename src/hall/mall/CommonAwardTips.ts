/*
 * Shows one or more rewards in a centred row, with an optional tip and a caption on the button.
 * The data is drawn one frame after the window is enabled, and each draw replaces the row before
 * it. A tap on the button or on the mask closes the window, which runs the caller's callback first
 * and hides after that.
 */
import { UILayerType } from '../../core/defs/UIEnum';
import { timer } from '../../core/Timer';
import { engine } from '../../engine/engine';
import { instantiate } from '../../engine/instantiate';
import { Label } from '../../engine/label';
import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import type { Reward } from '../../net/rewardList';
import { BaseViewEx } from '../../ui/BaseViewEx';
import { bindPath, useBind } from '../../ui/bindPath';
import { onTap } from '../util/onTap';
import { showReward } from './showReward';

interface Award {
  rewards: Reward | readonly Reward[];
  tips?: string;
  /** When the player closes the window. */
  cb?: () => void;
  btnText?: string;
  /** What the button invites to; the callback does it. */
  share?: boolean;
  isDress?: boolean;
}

const PITCH = 130;
/** Units between the first and the last one. More of them stand closer, as the screen is no wider. */
const WIDEST = 1100;

/**
 * A given text wins over both flags, and share wins over isDress.
 */
const captionOf = ({ btnText, share, isDress }: Award): string => {
  if (btnText) return btnText;
  if (share) return '炫耀一下';
  return isDress ? '去装扮' : '确定';
};

/** What the player has just received, wherever it came from. */
@component('CommonAwardTips')
@useBind
export class CommonAwardTips extends BaseViewEx<Award> {
  @bindPath('content/holder') private _holder!: Node;
  @bindPath('content/holder/oneitem') private sample!: Node;
  @bindPath(Label, 'content/tips') private _tipsLabel!: Label;
  @bindPath('content/btn') private _btnOk!: Node;
  @bindPath(Label, 'content/btn/go') private _btnLabel!: Label;
  @bindPath('mask') private _maskNode!: Node;

  private callback: (() => void) | undefined;

  /** Over the window that sold it, also where that lies over others. */
  override get layerIndex(): number {
    return UILayerType.eUILT_Layer_5;
  }

  override onLoad(): void {
    super.onLoad();
    this._mask = this._maskNode;
    // The sample is only copied, never filled, so it stays hidden and each copy is switched on by
    // itself.
    this.sample.active = false;
    onTap(this, this._btnOk, this.close);
    onTap(this, this._maskNode, this.close);
  }

  override onEnable(): void {
    super.onEnable();
    timer.frameOnce(1, this, this.showData);
  }

  override onDisable(): void {
    super.onDisable();
    // Drops a draw that is still waiting when the window is closed within that frame.
    timer.clear(this, this.showData);
  }

  private showData(): void {
    if (this._data) this.setData(this._data);
    else engine.console.warn('onEnable 中未检测到数据');
  }

  override setData(award: Award): void {
    this.callback = award.cb;
    this._tipsLabel.text = award.tips ?? '';
    this._btnLabel.text = captionOf(award);
    // A single reward and a list both become a flat list here.
    this.showRow([award.rewards].flat());
  }

  private showRow(rewards: readonly Reward[]): void {
    // Goes over a copy of the children, as destroying a node may change the list itself.
    for (const old of [...this._holder.children]) if (old !== this.sample) old.destroy();
    // Up to 9 rewards stand 130 apart; 12 have 11 gaps and so stand 100 apart. The lower bound of
    // 1 avoids a division by zero for a single reward.
    const pitch = Math.min(PITCH, WIDEST / Math.max(1, rewards.length - 1));
    for (const [i, reward] of rewards.entries()) {
      const item = instantiate(this.sample);
      item.name = `reward_item_${i}`;
      // Centres the row on the holder: three rewards stand at -130, 0 and 130.
      item.x = pitch * (i - (rewards.length - 1) / 2);
      item.active = true;
      this._holder.addChild(item);
      showReward(item, reward);
    }
  }

  private close(): void {
    const done = this.callback;
    // Cleared before the call, so that a second tap can't run it again.
    this.callback = undefined;
    done?.();
    this.hide();
  }
}
