import type { NativeBridge } from './native/shell';
import type { WeChat } from './native/weChat';

/**
 * What the program runs on: a browser, a mini-game platform, an app's shell, or the fakes of a test.
 * Start-up installs one before any other module of the program is loaded.
 */
export interface Host {
  /** The time of day in milliseconds since 1970, by a clock that can be set at any moment. */
  now(): number;
  /** Milliseconds that have passed since some moment, also in the background: for whatever lasts. */
  uptime(): number;
  /** "After this handler" and other waits that must not depend on frames. */
  setTimeout(run: () => void, ms: number): number;
  clearTimeout(id: number): void;
  /** Never throws, and neither does `secrets`: see `patientStore`. */
  storage: TextStore;
  /** For tokens and other credentials: the platform's keystore where there is one. */
  secrets: TextStore;
  openSocket(url: string): Socket;
  request(request: HttpRequest): HttpCall;
  os: 'browser' | 'android' | 'ios' | 'harmony' | 'wechat';
  /** The operating system's and the browser's name, for error reports. */
  system?: string;
  browser?: string;
  page: Page;
  /**
   * The files behind each piece of code that is loaded on demand, by the name of its module, where the build
   * knows them: fetched first, they end in time, while a hung import would be joined by every later try.
   */
  scripts?: Record<string, readonly string[]>;
  /** What was downloaded and kept; a browser looks after its own. */
  downloads?: DownloadCache;
  /** Static calls into the app's shell; absent outside an app. */
  native?: NativeBridge;
  /** The mini-game platform; absent elsewhere. */
  miniGame?: WeChat;
}

/** Texts by key that outlive the program. */
export interface TextStore {
  get(key: string): string | null;
  set(key: string, value: string): void;
  remove(key: string): void;
  clear(): void;
}

/** A binary WebSocket. The close is reported one tick after `close()`, whatever the peer does. */
export interface Socket {
  readonly state: 'connecting' | 'open' | 'closing' | 'closed';
  onOpen: () => void;
  onMessage: (bytes: Uint8Array) => void;
  onError: (reason: string) => void;
  onClose: (code: number, reason: string) => void;
  send(bytes: Uint8Array): void;
  close(): void;
}

export interface HttpRequest {
  method: 'GET' | 'POST';
  url: string;
  headers?: Record<string, string>;
  body?: string | Uint8Array;
  timeoutMs: number;
  as: 'text' | 'bytes';
}

export interface HttpReply {
  status: number;
  body: string | Uint8Array;
}

export interface HttpCall {
  /** Rejects when nothing answered: no network, cut off, time over or aborted. */
  reply: Promise<HttpReply>;
  abort(): void;
}

export interface Page {
  /** The address that the program was opened with, query included. */
  readonly address: string;
  /** Leaves the program for another page of its own window. */
  leaveTo(url: string): void;
  /** Shows an address beside the program, in the system's browser. Throws when it can't. */
  open(url: string): void;
  /**
   * When a new release has taken the place of this one and a file is gone, the program starts anew, but not while the
   * player would lose something by it.
   */
  stayWhile?(isNeeded: () => boolean): void;
  /** Ends the program; a page in a browser can't. */
  close?(): void;
}

/** Downloaded files that the program itself keeps between runs, by address. */
export interface DownloadCache {
  list(): string[];
  remove(address: string): void;
  clear(): void;
}

/** The installed host. Read it when you need it: never keep parts of it at module load. */
export let host: Host;

export function installHost(installed: Host): void {
  host = installed;
}
