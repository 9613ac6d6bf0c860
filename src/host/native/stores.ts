/** What the shells of the Android stores have in common: static methods of one class a store. */
export interface StoreShell {
  getPackageName(): string;
  /** Opens the account's sign-in. Answered once, by `onLoginSuccess` or `onLoginFailure`. */
  login(): void;
  /**
   * Opens the cashier. `order` is the JSON text of the server's pay parameters with the `orderId`.
   * Answered once, by `onPaySuccess` or `onPayFailure`.
   */
  pay(order: string): void;
}

/** How a store answers: methods of a global object that has the name of the class. */
export interface StoreAnswers {
  onLoginSuccess(result: string | null): void;
  onLoginFailure(stage: string | null, message: string | null, code: number): void;
  onPaySuccess(result: string | null): void;
  onPayFailure(stage: string | null, message: string | null, code: number): void;
}
