/*
 * HarmonyOS modules, called by their path. They don't call back: the client asks for the result until there is one.
 * An answer that begins with "ERR:" means that nothing was started.
 */

export const HUAWEI_LOGIN = 'entry/src/main/ets/game/HuaweiLoginHelper';
export const HUAWEI_PAY = 'entry/src/main/ets/game/HuaweiPayHelper';

export interface HuaweiLoginHelper {
  'entry/startLogin'(nothing: ''): string | undefined;
  /**
   * Empty until there is an answer, then JSON text with `authorizationCode`, `gamePlayerId` and `teamPlayerId`, or with
   * `stage`, `error` and `code`.
   */
  'entry/pollResult'(nothing: ''): string | null;
}

export interface HuaweiPayHelper {
  /** Opens the cashier for one order: JSON text of `productId` and `orderId`. */
  'entry/startPay'(order: string): string | undefined;
  /**
   * Empty while the cashier is open, then JSON text whose `stage` is "success", with `purchaseToken` and
   * `purchaseOrderId`, or another. With the `orderId`, where it's known, a late answer isn't taken for the next order's.
   * What was paid and not fetched is there again after the next start of the app.
   */
  'entry/pollResult'(nothing: ''): string | null;
}

/** A newer shell may tell of a login before it is asked. */
export interface HuaweiAnswers {
  onLoginSuccess(result: string | null): void;
  onLoginFailure(stage: string | null, message: string | null, code: number): void;
}
