import { EnumLoadingType } from '../../core/defs/EnumLoadingType';
import { Label } from '../../engine/label';
import { BaseWindow } from '../BaseWindow';
import { bindPath, useBind } from '../bindPath';

export interface LoadingData {
  /** A game is resumed, if it isn't said. */
  type?: EnumLoadingType;
  /** Milliseconds after which the loading window closes by itself; 6000 without. */
  delayTime?: number;
}

const texts: Record<EnumLoadingType, string> = {
  [EnumLoadingType.GAME_RESUME]: '游戏恢复中，请稍候...',
  [EnumLoadingType.LOADING]: '加载中，请稍候...',
  [EnumLoadingType.ZUZHUO]: '组桌中，请稍候...',
};

/** A spinner with a line of text over everything, until somebody closes it. */
@useBind
export abstract class WaitWindow extends BaseWindow<LoadingData> {
  @bindPath(Label) private txtLab!: Label;

  override onEnable(): void {
    super.onEnable();
    this.txtLab.text =
      texts[this._data?.type ?? EnumLoadingType.GAME_RESUME] ?? texts[EnumLoadingType.GAME_RESUME];
  }

  /** What is asked for meanwhile changes nothing. */
  override addEvent(): void {}
  override removeEvent(): void {}
}
