import { host } from '../../host/host';
import { asked } from '../../host/native/weChat';

/** All that older browsers copy, and pages inside another one that doesn't lend them the clipboard. */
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

async function copyOnPage(text: string): Promise<boolean> {
  try {
    await navigator.clipboard.writeText(text);
    return true;
  } catch {
    return copySelected(text);
  }
}

/** Into the clipboard; false where the platform doesn't let us. */
export async function copyText(text: string): Promise<boolean> {
  const { miniGame } = host;
  try {
    if (!miniGame?.setClipboardData) return await copyOnPage(text);
    await asked((answer) => miniGame.setClipboardData?.({ data: text, ...answer }));
    return true;
  } catch {
    return false;
  }
}
