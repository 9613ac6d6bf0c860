import { msgCenter } from '../../core/bus/MsgCenter';
import { timer } from '../../core/Timer';
import { ApiMsgEnum } from '../../net/Api';
import { onLogin } from '../../net/systems/onLogin';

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
    for (const answer of [...this.answers, ApiMsgEnum.ErrorAck]) msgCenter.on(answer, this, this.end);
    onLogin(this, this.lose);
    timer.once(PATIENCE, this, this.lose);
    ask();
    this.onChange();
  }

  /** Nobody waits any more. */
  end(): void {
    if (!this.isPlaced) return;
    this.isPlaced = false;
    msgCenter.offAll(this);
    timer.clear(this, this.lose);
    this.onChange();
  }

  private lose(): void {
    this.end();
    this.onLost();
  }
}
