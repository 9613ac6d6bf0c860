import { StorageUtil } from '../../core/StorageUtil';
import { engine } from '../../engine/engine';

/** The accounts of players who haven't given any: made once on a device, and found again at every start. */
export class GuestAccount {
  /** Every reconnection needs the same one, whatever becomes of the storage. */
  private name: string | null = null;

  constructor(
    private readonly storageKey: string,
    private readonly prefix: string,
  ) {}

  getOrGenerateAccount(): string {
    this.name ??= StorageUtil.getLocalData(this.storageKey);
    if (!this.name) {
      this.name = this.generateUniqueAccount();
      StorageUtil.setLocalData(this.storageKey, this.name);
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
