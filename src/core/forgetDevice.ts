import { engine } from '../engine/engine';
import { host, type MiniGame } from '../host/host';
import { StorageUtil } from './StorageUtil';

/** Forgets everything that the device keeps of the program: what is stored, and a mini game's downloads. */
export async function forgetDevice(): Promise<void> {
  const files = host.miniGame?.files;
  // A folder that was never made can neither be listed nor removed, and needn't be.
  if (files) await removeDownloads(files).catch((error) => engine.console.error('gamecaches', error));
  StorageUtil.clearLocalData();
}

async function removeDownloads(files: NonNullable<MiniGame['files']>): Promise<void> {
  const folder = `${files.userFolder}/gamecaches`;
  engine.console.log('target', await files.list(folder).catch(() => []));
  await files.remove(folder);
}
