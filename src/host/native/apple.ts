/** Sign in with Apple. */
export interface AppleAuthShell {
  login(): void;
}

export interface AppleAuthAnswers {
  /** JSON text with `identityToken` and `nonce`. */
  onLoginSuccess(result: string | null): void;
  onLoginFailure(stage: string | null, message: string | null, code: number): void;
}

/** The store's in-app purchases. */
export interface AppleIapShell {
  /**
   * Opens the cashier: JSON text of `productId`, `orderId` and `appAccountToken`. The store keeps no `orderId`: the app
   * has to, until `finish:`.
   */
  'pay:'(order: string): void;
  /** The goods of that transaction were delivered: the store forgets it. */
  'finish:'(transactionId: string): void;
  /** Asks for all transactions that were paid and not finished. Answered by `onPayRestore`. */
  restorePending(): void;
}

export interface AppleIapAnswers {
  /** JSON text with `orderId`, `transactionId` and the signed transaction as `jwsRepresentation`. */
  onPaySuccess(result: string | null): void;
  /** The stage is "cancel", "product" or another. */
  onPayFailure(stage: string | null, message: string | null, code: number): void;
  /** JSON text: a list of such results. */
  onPayRestore(results: string | null): void;
}
