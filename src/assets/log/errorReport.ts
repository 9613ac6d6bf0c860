import { appDelegate } from '../../core/appDelegate';
import { settings } from '../../core/settings';
import { maskSecrets } from '../../core/utils/maskSecrets';
import { Utils } from '../../core/utils/Utils';
import { host } from '../../host/host';

const LONGEST_MESSAGE = 3500;

/** Reports of one start: an error may read otherwise each time. */
const MOST = 20;

/** In records, and in the page's address, which browsers put into many an error and its stack. */
const login = /\b(account|password|\w*token)([\\"']*[=:][\\"'\s]*)[^&\s\\"']+/gi;
export const withoutLogin = (text: string) => text.replace(login, '$1$2***');

/**
 * Where an error is reported. All players may report the same one: by this address the web server knows it again, and
 * passes on a few of them only. The players' texts differ in numbers, and below the first line.
 */
export function reportAddress(text: string): string {
  // Half of an emoji, where a name was cut, has no code.
  const [line] = text.replace(/\d+|[\ud800-\udfff]/g, '').split('\n');
  const { errorWebhook } = settings;
  return `${errorWebhook}${errorWebhook.includes('?') ? '&' : '?'}error=${encodeURIComponent(line!.slice(0, 60))}`;
}

let isInFlight = false;
/** An error may come again with every frame: once is enough. */
const reported = new Set<string>();

/** Posts an error line to the chat that watches over the program. One at a time; others are dropped meanwhile. */
export async function reportError(...items: unknown[]): Promise<void> {
  if (isInFlight || !settings.errorWebhook) return;
  const message = withoutLogin(items.map(textOf).join(' | '));
  if (reported.has(message) || reported.size === MOST) return;
  isInFlight = true;
  reported.add(message);
  try {
    const { reply } = host.request({
      method: 'POST',
      url: reportAddress(message),
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({ msg_type: 'text', content: { text: reportText(message) } }),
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

/** The build, and who plays. */
export const clientInfo = () => `Client: ${named(settings.version, appDelegate.player?.userId)}`;

const named = (...parts: unknown[]) => parts.map((part) => part || 'unknown').join(' / ');

function reportText(message: string): string {
  return [
    '[OrvelMahjong][console.error]',
    `Time: ${Utils.dateFormat('YYYY-mm-dd HH:MM:SS', new Date(host.now()))}`,
    `Env: ${named(host.os, host.system, host.browser)}`,
    clientInfo(),
    `Message: ${message.length > LONGEST_MESSAGE ? `${message.slice(0, LONGEST_MESSAGE)}...(truncated)` : message}`,
  ].join('\n');
}

function textOf(item: unknown): string {
  if (item instanceof Error) return `${item.name}: ${item.message}\n${item.stack ?? ''}`.trim();
  return typeof item === 'object' && item ? maskSecrets(item) : String(item);
}
