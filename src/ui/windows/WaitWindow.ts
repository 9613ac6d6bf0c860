import { Label } from '../../engine/label';
import { BaseWindow } from '../BaseWindow';
import { bindPath, useBind } from '../bindPath';

export interface LoadingData {
  /** 0: a game is resumed; 1: something is loaded; 2: a table is put together. */
  type?: number;
  /** Milliseconds after which the loading window closes by itself; 6000 without. */
  delayTime?: number;
}

const texts = ['游戏恢复中，请稍候...', '加载中，请稍候...', '组桌中，请稍候...'];

/** A spinner with a line of text over everything, until somebody closes it. */
@useBind
export abstract class WaitWindow extends BaseWindow<LoadingData> {
  @bindPath(Label) private txtLab!: Label;

  override onEnable(): void {
    super.onEnable();
    this.txtLab.text = texts[this._data?.type ?? 0] ?? texts[0]!;
  }

  /** What is asked for meanwhile changes nothing. */
  override addEvent(): void {}
  override removeEvent(): void {}
}
