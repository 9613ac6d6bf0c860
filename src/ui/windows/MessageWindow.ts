import { timer } from '../../core/Timer';
import { guard } from '../../engine/errors';
import { Label } from '../../engine/label';
import type { Node } from '../../engine/node';
import { Sprite } from '../../engine/sprite';
import { BaseWindow } from '../BaseWindow';
import { bindPath, useBind } from '../bindPath';

export interface TipData {
  tips: string;
  /** Without one, a picture says that this is a notice. */
  title?: string;
  okBtnCallback?: () => void;
  /** Of Cancel, the close cross and the end of the count-down. */
  closeBtnCallback?: () => void;
  /** Counts down on Cancel, from `time` seconds. */
  isshowtime?: boolean;
  time?: number;
  /** OK alone, whatever the callbacks. The close cross stays. */
  hideAllBtn?: boolean;
  /** OK leads to the shop, and says so. */
  guideStore?: boolean;
  /** No button at all when there is no callback. */
  isIgnoreOkBtn?: boolean;
  /** Captions of a notice inside another view. */
  okBtnSpt?: string;
  cancelBtnSpt?: string;
}

/**
 * A message with up to three buttons. Which ones show follows from the callbacks: without any, OK alone closes the
 * window. What is asked for while a message stands there waits until the player has answered that one.
 */
@useBind
export abstract class MessageWindow extends BaseWindow<TipData> {
  /** Of OK, when Cancel stands at the same distance on the left. */
  protected readonly buttonX: number = 155;
  /** On Cancel, while it counts down. */
  protected readonly countDownPlaces = { caption: -26, time: 17 };
  @bindPath() protected okBtn!: Node;
  @bindPath() protected cancelBtn!: Node;
  @bindPath() protected closeBtn!: Node;
  @bindPath() private heading!: Node;
  @bindPath(Label, 'heading/title') protected title!: Label;
  @bindPath(Label) protected tipsLabel!: Label;
  @bindPath() protected tishiTitle: Node | null = null;
  @bindPath('cancelBtn/des') private cancelCaption!: Node;
  @bindPath(Label, 'cancelBtn/label_time') private timeLabel: Label | null = null;
  /** The first is shown. */
  private messages: TipData[] = [];
  private secondsLeft = -1;

  override onEnable(): void {
    super.onEnable();
    this.messages = [this._data ?? { tips: '' }];
    this.showFirst();
  }

  /** Closed from outside: nobody is called back. */
  override onDisable(): void {
    super.onDisable();
    this.messages = [];
    this.stopTimer();
  }

  override addEvent(): void {
    super.addEvent();
    this.okBtn.on('click', this.okBtnCallback, this);
    this.cancelBtn.on('click', this.closeBtnCallback, this);
    this.closeBtn.on('click', this.closeBtnCallback, this);
  }

  override removeEvent(): void {
    super.removeEvent();
    for (const button of [this.okBtn, this.cancelBtn, this.closeBtn]) button.offOwner(this);
  }

  /** The same message again only brings new callbacks. */
  override _updateUIData(): void {
    const next = this._data;
    if (!next) return;
    const same = this.messages.findIndex(
      ({ tips, title }) => tips === next.tips && (title || '') === (next.title || ''),
    );
    if (same < 0) this.messages.push(next);
    else this.messages[same] = next;
  }

  private showFirst(): void {
    const message = this.messages[0]!;
    this.refreshBtnShow(message);
    this.setTitle(message.title);
    this.setTips(message.tips);
  }

  protected refreshBtnShow(message: TipData): void {
    const { okBtnCallback: ok, closeBtnCallback: close, isshowtime, time = 0 } = message;
    this.okBtn.active = Boolean(ok) || (!close && this.hasLoneButton(message));
    this.cancelBtn.active = this.closeBtn.active = Boolean(close);
    this.okBtn.x = ok && close ? this.buttonX : 0;
    this.cancelBtn.x = -this.okBtn.x;
    this.stopTimer();
    this.cancelCaption.x = isshowtime ? this.countDownPlaces.caption : 0;
    if (this.timeLabel) {
      this.timeLabel.node.x = this.countDownPlaces.time;
      this.timeLabel.node.active = Boolean(isshowtime);
    }
    if (isshowtime) this.startTimer(time);
  }

  protected setCaption(button: Node, picture: string): void {
    button.getChildByName('des')?.getComponent(Sprite)?.setSFAsyncEx(picture);
  }

  /** Whether a message without callbacks can be closed by the player. */
  protected hasLoneButton(_message: TipData): boolean {
    return true;
  }

  protected setTitle(title = ''): void {
    this.title.text = title;
    this.heading.active = title !== '';
    if (this.tishiTitle) this.tishiTitle.active = title === '';
  }

  /**
   * Lines break between words; a server's record is one word and would become too small to be read. A refusal without
   * details ends with an empty line, which would push the others up.
   */
  protected setTips(tips: string): void {
    this.tipsLabel.text = tips.trimEnd().replace(/[!-~]{30}/g, '$& ');
  }

  private startTimer(seconds: number): void {
    this.showTime(seconds);
    timer.loop(1000, this, this.countDown);
  }

  private stopTimer(): void {
    this.secondsLeft = -1;
    timer.clear(this, this.countDown);
  }

  private showTime(seconds: number): void {
    this.secondsLeft = seconds;
    if (this.timeLabel) this.timeLabel.text = `(${seconds})`;
  }

  private countDown(): void {
    this.showTime(this.secondsLeft - 1);
    if (this.secondsLeft <= 0) this.closeBtnCallback();
  }

  private okBtnCallback(): void {
    this.answer(this.messages[0]?.okBtnCallback);
  }

  private closeBtnCallback(): void {
    this.answer(this.messages[0]?.closeBtnCallback);
  }

  /** The callback may open the next message, or close this window and open it again. */
  protected answer(callback?: () => void): void {
    this.messages.shift();
    guard('the answer to a message', () => callback?.());
    if (this.messages.length > 0) this.showFirst();
    else this.hide();
  }
}
