/*
 * Ties the platform's update manager to the base updater: its three events go to inherited
 * handlers, and the wish to apply an update goes back to the manager.
 */
import type { UpdateManager } from '../../host/native/weChat';
import { BaseUpdater } from '../base/BaseUpdater';

export class WXUpdater extends BaseUpdater {
  constructor(private readonly manager: UpdateManager) {
    super();
    manager.onCheckForUpdate(({ hasUpdate }) => this._onCheckForUpdate(hasUpdate));
    manager.onUpdateReady(() => this._onUpdateReady());
    manager.onUpdateFailed(() => this._onUpdateFail());
  }

  override appyUpdate(): void {
    this.manager.applyUpdate();
  }
}
