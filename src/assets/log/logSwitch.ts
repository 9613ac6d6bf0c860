import { maskSecrets } from '../../core/utils/maskSecrets';
import { Utils } from '../../core/utils/Utils';
import type { Ports } from '../../engine/ports';
import { isRecord } from '../../engine/prefab';
import { host } from '../../host/host';
import { reportError } from './errorReport';

type Console = Ports['console'];
type Items = unknown[];

const levels = ['log', 'info', 'warn', 'error'] as const;

/** No line of the program is written any more. Errors are reported all the same. */
export function closeLog(console: Console): void {
  for (const level of levels) console[level] = () => {};
  console.error = reportError;
}

/** Lines get the time and a bracketed tag, frequent ones are left out, and errors are reported. */
export function openLog(console: Console): void {
  const shape: Record<(typeof levels)[number], (items: Items) => Items | null> = {
    log: (items) => (isNoise(items) ? null : items),
    info: (items) => unwrapMessage(tagged(items)),
    warn: tagged,
    error: (items) => {
      reportError(...items);
      return tagged(items);
    },
  };
  for (const level of levels) {
    const write = console[level].bind(console);
    console[level] = (...items: Items) => {
      const line = shape[level](items.map(withoutSecrets));
      if (line) write(Utils.dateFormat('HH:MM:SS', new Date(host.now())), ...line);
    };
  }
}

const tagged = ([tag, ...rest]: Items): Items => [`【${tag}】`, ...rest];

/** Only plain records: nodes and errors keep their own look. */
function withoutSecrets(item: unknown): unknown {
  if (!isRecord(item)) return item;
  const text = maskSecrets(item);
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

/** A message within its envelope is shown as its name and its body. */
function unwrapMessage(items: Items): Items {
  const envelope = items[2];
  if (!isRecord(envelope)) return items;
  const [name, body] = Object.entries(envelope)[0] ?? [''];
  return name.endsWith('_msg') ? [items[0], items[1], name, body, ...items.slice(4)] : items;
}

/** Messages that come so often that they would hide the others: by direction and group. */
const noise: Record<string, Record<string, string[]>> = {
  sendmsg: {
    tourney_req_msg: ['gettourney_req_mag', 'getmatchpoint_req_msg'],
    lobby_req_msg: ['nettest_req_msg', 'commonlogin_req_msg'],
  },
  rcvmsg: {
    tourney_ack_msg: ['gettourney_ack_mag', 'getmatchpoint_ack_msg'],
    lobby_ack_msg: ['nettest_ack_msg', 'commonlogin_ack_msg'],
  },
};

function isNoise([direction, content]: Items): boolean {
  if (Array.isArray(content)) return content[0] === '[login success!]';
  if (!isRecord(content)) return false;
  return Object.entries(noise[String(direction)] ?? {}).some(([group, names]) => {
    const messages = content[group];
    return isRecord(messages) && names.some((name) => messages[name]);
  });
}
