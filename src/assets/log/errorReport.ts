import { settings } from '../../core/settings';
import { maskSecrets } from '../../core/utils/maskSecrets';
import { Utils } from '../../core/utils/Utils';
import { host } from '../../host/host';

const LONGEST_MESSAGE = 3500;

let isInFlight = false;

/** Posts an error line to the chat that watches over the program. One at a time; others are dropped meanwhile. */
export async function reportError(items: readonly unknown[]): Promise<void> {
  if (isInFlight || !settings.errorWebhook) return;
  isInFlight = true;
  try {
    const { reply } = host.request({
      method: 'POST',
      url: settings.errorWebhook,
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({ msg_type: 'text', content: { text: reportText(items) } }),
      timeoutMs: 3000,
      as: 'text',
    });
    await reply;
  } catch {
    // Logged, it would be the next error to report.
  } finally {
    isInFlight = false;
  }
}

function reportText(items: readonly unknown[]): string {
  const message = items.map(textOf).join(' | ');
  return [
    '[OrvelMahjong][console.error]',
    `Time: ${Utils.dateFormat('YYYY-mm-dd HH:MM:SS', new Date(host.now()))}`,
    `Env: ${[host.os, host.system, host.browser].map((part) => part || 'unknown').join(' / ')}`,
    `Message: ${message.length > LONGEST_MESSAGE ? `${message.slice(0, LONGEST_MESSAGE)}...(truncated)` : message}`,
  ].join('\n');
}

function textOf(item: unknown): string {
  if (item instanceof Error) return `${item.name}: ${item.message}\n${item.stack ?? ''}`.trim();
  return typeof item === 'object' && item ? maskSecrets(item) : String(item);
}
