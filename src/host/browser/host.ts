import type { Host, HttpCall, HttpReply, HttpRequest, Socket, TextStore } from '../host';
import { patientStore } from '../patientStore';
import { guestCookie } from './guestCookie';
import { stayWhile } from './release';
import { scripts } from './scripts';
import { uptime } from './uptime';

/** Refused to many a page inside another one, and where the player allows no site data. */
function mayStore(): boolean {
  try {
    return Boolean(localStorage);
  } catch {
    return false;
  }
}

/** Where there is no room left, the cookie takes a guest's account, and refuses all else. */
const localTexts: TextStore = {
  get: (key) => localStorage.getItem(key) ?? guestCookie.get(key),
  set(key, value) {
    try {
      localStorage.setItem(key, value);
    } catch {
      guestCookie.set(key, value);
    }
  },
  remove(key) {
    localStorage.removeItem(key);
    guestCookie.remove(key);
  },
  clear() {
    localStorage.clear();
    guestCookie.clear();
  },
};
const storage = patientStore(mayStore() ? localTexts : guestCookie);

/** Android calls itself a Linux too, and nearly every browser a Safari: the most telling name comes first. */
const firstKnown = (...names: string[]) => names.find((name) => navigator.userAgent.includes(name));

export const browserHost: Host = {
  now: () => Date.now(),
  uptime,
  setTimeout: (run, ms) => window.setTimeout(run, ms),
  clearTimeout: (id) => window.clearTimeout(id),
  storage,
  // A browser has nothing safer that outlives the page.
  secrets: storage,
  openSocket: (url) => new BrowserSocket(url),
  request,
  os: 'browser',
  system: firstKnown('Windows', 'Android', 'iPhone', 'iPad', 'Mac OS', 'Linux'),
  browser: firstKnown('Edg', 'Firefox', 'Chrome', 'Safari'),
  scripts,
  page: {
    address: location.href,
    leaveTo: (url) => location.assign(url),
    open(url) {
      const opened = window.open(url); // asked for "noopener" it wouldn't say whether it did
      if (!opened) throw new Error('no other page can be opened');
      opened.opener = null;
    },
    stayWhile,
  },
};

const states = ['connecting', 'open', 'closing', 'closed'] as const;

class BrowserSocket implements Socket {
  onOpen = () => {};
  onMessage: Socket['onMessage'] = () => {};
  onError: Socket['onError'] = () => {};
  onClose: Socket['onClose'] = () => {};
  private socket: WebSocket;

  constructor(url: string) {
    this.socket = new WebSocket(url);
    this.socket.binaryType = 'arraybuffer';
    this.socket.onopen = () => this.onOpen();
    this.socket.onmessage = ({ data }) => {
      if (data instanceof ArrayBuffer) this.onMessage(new Uint8Array(data));
    };
    this.socket.onerror = () => this.onError('the connection failed');
    this.socket.onclose = ({ code, reason }) => this.onClose(code, reason);
  }

  get state() {
    return states[this.socket.readyState]!;
  }

  send(bytes: Uint8Array<ArrayBuffer>): void {
    this.socket.send(bytes);
  }

  /** A dead link would keep the browser waiting for the peer's answer: nobody else does. */
  close(): void {
    const { onclose } = this.socket;
    if (!onclose || this.state === 'closed') return; // told already
    this.socket.onopen = this.socket.onmessage = this.socket.onerror = this.socket.onclose = null;
    this.socket.close();
    setTimeout(() => this.onClose(1000, ''), 0);
  }
}

function request({ method, url, headers, body, timeoutMs, as }: HttpRequest): HttpCall {
  const control = new AbortController();
  const ask = async (): Promise<HttpReply> => {
    const limit = setTimeout(
      () => control.abort(new DOMException('no answer in time', 'TimeoutError')),
      timeoutMs,
    );
    try {
      const answer = await fetch(url, {
        method,
        headers,
        body: body as BodyInit,
        signal: control.signal,
        credentials: 'omit', // a guest's cookie signs him in
      });
      const bytes = await answer.arrayBuffer();
      return {
        status: answer.status,
        body: as === 'text' ? new TextDecoder().decode(bytes) : new Uint8Array(bytes),
      };
    } finally {
      clearTimeout(limit);
    }
  };
  return { reply: ask(), abort: () => control.abort() };
}
