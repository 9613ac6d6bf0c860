/*
 * Clears what the device keeps, then closes the mini game, asking first where there is one.
 */
import { forgetDevice } from '../../core/forgetDevice';
import { host } from '../../host/host';
import { asked } from '../../host/native/weChat';

const question = {
  title: '提示',
  content: '您确定要一键修复吗？修复后请重启手机，从最近使用的小程序中打开。',
  confirmText: '确定',
  cancelText: '取消',
};

/** The way out for a program that no longer starts. */
export async function repair(): Promise<void> {
  const { miniGame } = host;
  if (miniGame) {
    const { confirm } = await asked<{ confirm: boolean }>((answer) =>
      miniGame.showModal({ ...question, ...answer }),
    );
    if (!confirm) return;
  }
  // Awaited so that the exit can't cut it short; if it rejects, the program stays open.
  await forgetDevice();
  miniGame?.exitMiniProgram({});
}
