import { forgetDevice } from '../../core/forgetDevice';
import { host } from '../../host/host';

const question = {
  title: '提示',
  text: '您确定要一键修复吗？修复后请重启手机，从最近使用的小程序中打开。',
  ok: '确定',
  cancel: '取消',
};

/** The way out for a program that no longer starts. */
export async function repair(): Promise<void> {
  const { miniGame } = host;
  if (miniGame && !(await miniGame.confirm(question))) return;
  await forgetDevice();
  miniGame?.exit?.();
}
