import { sdkMgr } from '../../core/channel/SDKManager';
import { StorageUtil } from '../../core/StorageUtil';
import { engine } from '../../engine/engine';
import { host } from '../../host/host';

/** Forgets everything that the device keeps of the program, and leaves it. */
export async function repair(): Promise<void> {
  const files = host.miniGame?.files;
  // A folder that was never made can't be removed, and needn't be.
  await files
    ?.remove(`${files.userFolder}/gamecaches`)
    .catch((error) => engine.console.warn('repair', error));
  StorageUtil.clearLocalData();
  sdkMgr.channel?.exitMiniProgram();
}
