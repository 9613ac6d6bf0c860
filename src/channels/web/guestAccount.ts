import { type Kept, kept } from '../../core/kept';
import { engine } from '../../engine/engine';

/** The accounts of players who haven't given any: made once on a device, and found again at every start. */
export class GuestAccount {
  private readonly stored: Kept<string>;

  constructor(
    storageKey: string,
    private readonly prefix: string,
  ) {
    this.stored = kept(storageKey, '');
  }

  getOrGenerateAccount(): string {
    this.stored.value ||= this.generateUniqueAccount();
    return this.stored.value;
  }

  /** The prefix and ten digits, by the best chance there is: two guests with the same ones would share an account. */
  private generateUniqueAccount(): string {
    const digits = crypto.getRandomValues(new Uint32Array(10)).map((number) => number % 10);
    engine.console.log('GuestAccount', 'a new account');
    return this.prefix + digits.join('');
  }
}
