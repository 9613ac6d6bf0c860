import { StorageUtil } from '../../core/StorageUtil';
import { engine } from '../../engine/engine';
import { host } from '../../host/host';

/** The accounts of players who haven't given any: made once on a device, and found again at every start. */
export class GuestAccount {
  /** Also when it can't be stored: every reconnection needs the same one. */
  private name: string | null = null;

  constructor(
    private readonly storageKey: string,
    private readonly prefix: string,
  ) {}

  getOrGenerateAccount(): string {
    this.name ??= this.getStoredAccount();
    if (!this.name) {
      this.name = this.generateUniqueAccount();
      this.saveAccountToStorage(this.name);
    }
    return this.name;
  }

  private getStoredAccount(): string | null {
    try {
      return StorageUtil.getLocalData(this.storageKey);
    } catch (error) {
      engine.console.error('读取 localStorage 失败:', error);
      return null;
    }
  }

  private saveAccountToStorage(account: string): void {
    try {
      StorageUtil.setLocalData(this.storageKey, account);
    } catch (error) {
      engine.console.error('保存 localStorage 失败:', error);
    }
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
