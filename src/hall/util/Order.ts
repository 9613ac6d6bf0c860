import { msgCenter } from '../../core/bus/MsgCenter';
import { EnumLoadingType } from '../../core/defs/EnumLoadingType';
import { timer } from '../../core/Timer';
import { ApiMsgEnum } from '../../net/Api';
import type { RecvMessage } from '../../net/connection/envelope';
import { onLogin } from '../../net/systems/onLogin';
import { DOUBLE_TAP_MS } from '../../ui/opening';
import { UIHelper } from '../../ui/UIHelper';

const PATIENCE = 5000;

/**
 * What the player asks for once: until the answer is there, a second touch asks for nothing. An answer that stays away,
 * or is lost with the connection, ends in `onLost`: only the server knows then whether it was done.
 *
 *   private readonly order = new Order([ApiMsgEnum.ExchangeAck], () => showToast('请核对余额'));
 *   this.order.place(() => accountSystem.ExchangeReq(...));
 */
export class Order {
  isPlaced = false;

  constructor(
    private readonly answers: readonly string[],
    private readonly onLost: () => void,
    /** It has been placed, or has ended. */
    private readonly onChange = () => {},
  ) {}

  place(ask: () => void): void {
    if (this.isPlaced) return;
    this.isPlaced = true;
    for (const answer of [...this.answers, ApiMsgEnum.ErrorAck]) msgCenter.on(answer, this, this.hear);
    onLogin(this, this.lose);
    timer.once(PATIENCE, this, this.lose);
    UIHelper.showLoading({ type: EnumLoadingType.LOADING, delayTime: 3 * PATIENCE });
    ask();
    this.onChange();
  }

  private hear({ msgType }: RecvMessage): void {
    // What has to be paid waits on, for its cashier.
    if (msgType !== ApiMsgEnum.NeedPayAck) UIHelper.hideLoading();
    msgCenter.offAll(this);
    timer.clear(this, this.lose);
    timer.once(DOUBLE_TAP_MS, this, this.end); // its second half is no second order
  }

  /** Nobody waits any more. */
  end(): void {
    if (!this.isPlaced) return;
    this.isPlaced = false;
    msgCenter.offAll(this);
    timer.clear(this, this.lose);
    timer.clear(this, this.end);
    this.onChange();
  }

  private lose(): void {
    this.end();
    this.onLost();
  }
}
