/** The messenger's app beside ours: signs in, and on Android pays. */
export interface WeChatAppShell {
  login(): void;
  /** Android only. JSON text of the server's pay parameters with the `orderId`. Answered by `onPayResult`. */
  pay(order: string): void;
}

export interface WeChatAppAnswers {
  /** JSON text with the authorisation's `code`. */
  onLoginSuccess(result: string | null): void;
  onLoginFailure(stage: string | null, message: string | null, code: number): void;
  /** JSON text with `errCode` (see below), and `errStr` and `orderId` where there are any. */
  onPayResult(result: string | null): void;
}

export enum WeChatPayCode {
  Paid = 0,
  Cancelled = -2,
}
