import { msgCenter } from '../../core/bus/MsgCenter';
import { EnumLoadingType } from '../../core/defs/EnumLoadingType';
import { timer } from '../../core/Timer';
import type { RecvMessage } from '../../net/connection/envelope';
import { onLogin } from '../../net/systems/onLogin';
import { UIHelper } from '../../ui/UIHelper';

const PATIENCE = 5000;

/**
 * What the player asks for once: until the answer is there, a second touch asks for nothing. An answer that stays away,
 * or is lost with the connection, ends in `onLost`: only the server knows then whether it was done.
 *
 *   private readonly order = new Order(['cproto.ExchangeAck'], () => showToast('请核对余额'));
 *   this.order.place(() => accountSystem.ExchangeReq(...));
 */
export class Order {
  isPlaced = false;
  private isAnswered = false;

  constructor(
    private readonly answers: readonly string[],
    private readonly onLost: () => void,
    /** It has been placed, or has ended. */
    private readonly onChange = () => {},
  ) {}

  place(ask: () => void): void {
    if (this.isPlaced) return;
    this.isPlaced = true;
    this.isAnswered = false;
    for (const answer of [...this.answers, 'cproto.ErrorAck']) msgCenter.on(answer, this, this.hear);
    onLogin(this, this.lose);
    timer.once(PATIENCE, this, this.lose);
    UIHelper.showLoading({ type: EnumLoadingType.LOADING, delayTime: 3 * PATIENCE });
    ask();
    this.onChange();
  }

  private hear({ msgType }: RecvMessage): void {
    this.isAnswered = true;
    // What has to be paid waits on, for its cashier.
    if (msgType !== 'cproto.NeedPayAck') UIHelper.hideLoading();
    this.end();
  }

  /** Nobody waits any more. */
  end(): void {
    if (!this.isPlaced) return;
    this.isPlaced = false;
    // A window that closes with the answer may be the first to hear it.
    if (!this.isAnswered) UIHelper.hideLoading();
    msgCenter.offAll(this);
    timer.clear(this, this.lose);
    this.onChange();
  }

  private lose(): void {
    this.end();
    this.onLost();
  }
}
