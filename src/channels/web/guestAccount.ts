import { StorageUtil } from '../../core/StorageUtil';
import { engine } from '../../engine/engine';
import { host } from '../../host/host';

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

  /** The prefix and ten digits. */
  private generateUniqueAccount(): string {
    const number = Math.abs(hash(`${host.now()}|${Math.random()}`));
    engine.console.log('GuestAccount', 'a new account');
    return this.prefix + String(number).padStart(10, '0');
  }
}

function hash(text: string): number {
  let result = 0;
  for (let i = 0; i < text.length; i++) result = (Math.imul(result, 31) + text.charCodeAt(i)) | 0;
  return result;
}
