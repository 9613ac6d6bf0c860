import type { WeChatAppShell } from '../weChatApp';
import { WeChatPayCode } from '../weChatApp';
import type { FakeCashier, PayOutcome } from './cashier';
import { answersOf } from './shell';
import type { FakeSignIn } from './signIn';

export class FakeWeChatApp implements WeChatAppShell, FakeCashier {
  readonly orders: string[] = [];

  constructor(private readonly signIn: FakeSignIn) {}

  login(): void {
    this.signIn.open(answersOf('WeChatSDKBridge'));
  }

  pay(order: string): void {
    this.orders.push(JSON.parse(order).orderId);
  }

  answer(outcome: PayOutcome, orderId = this.orders.at(-1)): void {
    const errCode = { paid: WeChatPayCode.Paid, cancelled: WeChatPayCode.Cancelled, refused: -1 }[outcome];
    answersOf('WeChatSDKBridge').onPayResult(JSON.stringify({ errCode, orderId }));
  }
}
