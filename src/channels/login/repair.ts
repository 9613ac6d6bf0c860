import { sdkMgr } from '../../core/channel/SDKManager';
import { forgetDevice } from '../../core/forgetDevice';

/** The player has been asked. */
export async function repair(): Promise<void> {
  await forgetDevice();
  sdkMgr.channel?.exitMiniProgram();
}
