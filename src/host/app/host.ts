import { assign } from '../../engine/assign';
import { browserHost } from '../browser/host';
import type { Host, TextStore } from '../host';
import { keepAnswers, type NativeBridge } from '../native/shell';
import { forgiving, type WeChat } from '../native/weChat';
import { patientStore } from '../patientStore';

/**
 * What an app brings that shows the client in a web view: before the page's first script runs, it puts this object into
 * it as `appShell`. Web views pass nothing but texts.
 */
export interface AppShell {
  os(): 'android' | 'ios' | 'harmony';
  /**
   * Calls one of the functions of `src/host/native/`, with '' where that takes nothing. Its result comes as JSON text,
   * empty when there is none: `true`, or `"OK"` with its quotes, so what is JSON text itself is encoded twice. An error
   * means that the app has no such class or method.
   */
  call(className: string, method: string, argument: string): string;
  /** Ends the app. */
  exit(): void;
  /**
   * Shows an address in the system's browser; an error means that it can't. In the web view the page would take the
   * game's place, and find `appShell` and `appSecrets` there.
   */
  openExternalUrl(address: string): void;
}

declare global {
  var appShell: AppShell | undefined;
  /** The system's keystore. */
  var appSecrets: TextStore | undefined;
  /** The mini-game platform. What a page has beside it, whoever packs the mini game brings along. */
  var wx: Omit<WeChat, 'canvas'> | undefined;
  /** Its screen. */
  var canvas: WeChat['canvas'];
}

export const host = findHost();

function findHost(): Host {
  const { appShell: shell, wx: platform } = globalThis;
  if (shell) return hostIn(shell);
  return platform ? hostOn(platform) : browserHost;
}

function hostIn(shell: AppShell): Host {
  keepAnswers();
  const { appSecrets } = globalThis;
  const call = (className: string, method: string, argument = '') => {
    const result = shell.call(className, method, argument);
    return result ? JSON.parse(result) : undefined;
  };
  return {
    ...browserHost,
    os: shell.os(),
    native: { call } as NativeBridge,
    secrets: appSecrets ? patientStore(appSecrets) : browserHost.secrets,
    page: { ...browserHost.page, open: (url) => shell.openExternalUrl(url), close: () => shell.exit() },
  };
}

function hostOn(platform: Omit<WeChat, 'canvas'>): Host {
  const miniGame: WeChat = forgiving(assign(Object.create(platform), { canvas: globalThis.canvas }));
  // The platform's own functions, which throw: the store has to hear of it.
  const storage = patientStore({
    get: (key) => {
      const text = platform.getStorageSync(key);
      return text === '' || text === undefined ? null : String(text);
    },
    set: (key, value) => platform.setStorageSync(key, value),
    remove: (key) => platform.removeStorageSync(key),
    clear: () => platform.clearStorageSync?.(),
  });
  const page = { ...browserHost.page, close: () => miniGame.exitMiniProgram({}) };
  return { ...browserHost, os: 'wechat', miniGame, storage, secrets: storage, page };
}
