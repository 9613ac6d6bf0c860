import { engine } from '../engine/engine';
import { host } from '../host/host';
import { asked, type WeChat } from '../host/native/weChat';
import { forgetAll } from './kept';

/** Forgets what the device keeps of the program: all that a repair may clear, and a mini game's downloads. */
export async function forgetDevice(): Promise<void> {
  const { miniGame } = host;
  // A folder that was never made can neither be listed nor removed, and needn't be.
  if (miniGame) await removeDownloads(miniGame).catch((error) => engine.console.error('gamecaches', error));
  forgetAll();
}

async function removeDownloads({ env, getFileSystemManager }: WeChat): Promise<void> {
  const dirPath = `${env?.USER_DATA_PATH}/gamecaches`;
  await asked((answer) => getFileSystemManager().rmdir({ dirPath, recursive: true, ...answer }));
}
