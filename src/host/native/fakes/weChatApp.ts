/*
 * Plays the messenger's sign-in and payment by hand: `pay` only notes the order, and nothing comes
 * back until `say` or `answer` speaks through the answers of `WeChatSDKBridge`.
 */
import type { WeChatAppShell } from '../weChatApp';
import { WeChatPayCode } from '../weChatApp';
import { type FakeCashier, numbersOf, type PayOutcome } from './cashier';
import { answersOf, twice } from './shell';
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

  say(text: string | null): void {
    answersOf('WeChatSDKBridge').onPayResult(text);
  }

  /**
   * Speaks for the latest order unless given another. A refusal is -1, which is neither `Paid` (0)
   * nor `Cancelled` (-2).
   */
  answer(outcome: PayOutcome, orderId = this.orders.at(-1), isNamed = true): void {
    const errCode = { paid: WeChatPayCode.Paid, cancelled: WeChatPayCode.Cancelled, refused: -1 }[outcome];
    twice(() => this.say(JSON.stringify({ errCode, errStr: null, ...numbersOf(orderId, isNamed) })));
  }
}
