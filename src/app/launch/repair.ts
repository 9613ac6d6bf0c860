import { StorageUtil } from '../../core/StorageUtil';
import { engine } from '../../engine/engine';
import { host, type MiniGame } from '../../host/host';

const question = {
  title: '提示',
  text: '您确定要一键修复吗？修复后请重启手机，从最近使用的小程序中打开。',
  ok: '确定',
  cancel: '取消',
};

/** Forgets everything that the device keeps of the program. */
export async function repair(): Promise<void> {
  const { miniGame } = host;
  if (!miniGame) {
    StorageUtil.clearLocalData();
    return;
  }
  if (!(await miniGame.confirm(question))) return;
  if (miniGame.files) await removeDownloads(miniGame.files);
  StorageUtil.clearLocalData();
  miniGame.exit?.();
}

async function removeDownloads(files: NonNullable<MiniGame['files']>): Promise<void> {
  const folder = `${files.userFolder}/gamecaches`;
  engine.console.log('target', await files.list(folder));
  await files.remove(folder).catch((error) => engine.console.error(error));
}
