import { type Kept, kept } from '../../core/kept';
import { engine } from '../../engine/engine';

/** The accounts of players who haven't given any: made once on a device, and found again at every start. */
export class GuestAccount {
  private readonly stored: Kept<string>;
  /** Every reconnection needs the same one, whatever becomes of the storage. */
  private name = '';

  constructor(
    storageKey: string,
    private readonly prefix: string,
  ) {
    this.stored = kept(storageKey, '');
  }

  getOrGenerateAccount(): string {
    this.name ||= this.stored.value;
    if (!this.name) {
      this.name = this.generateUniqueAccount();
      this.stored.value = this.name;
    }
    return this.name;
  }

  /** The prefix and ten digits, by the best chance there is: two guests with the same ones would share an account. */
  private generateUniqueAccount(): string {
    const digits = crypto.getRandomValues(new Uint32Array(10)).map((number) => number % 10);
    engine.console.log('GuestAccount', 'a new account');
    return this.prefix + digits.join('');
  }
}
