import { host } from '../../host/host';
import { asked } from '../../host/native/weChat';

/** Older browsers copy only what is selected on the page. */
function copySelected(text: string): boolean {
  const field = document.createElement('textarea');
  field.value = text;
  document.body.append(field);
  field.select();
  try {
    return document.execCommand('copy');
  } finally {
    field.remove();
  }
}

/** Into the clipboard; false where the platform doesn't let us. */
export async function copyText(text: string): Promise<boolean> {
  const { miniGame } = host;
  try {
    if (miniGame?.setClipboardData) {
      await asked((answer) => miniGame.setClipboardData?.({ data: text, ...answer }));
      return true;
    }
    if (globalThis.navigator?.clipboard) {
      await navigator.clipboard.writeText(text);
      return true;
    }
    return copySelected(text);
  } catch {
    return false;
  }
}
