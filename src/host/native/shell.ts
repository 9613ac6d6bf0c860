import { guard } from '../../engine/errors';
import type { AppleAuthAnswers, AppleAuthShell, AppleIapAnswers, AppleIapShell } from './apple';
import type { HonorAnswers, HonorShell } from './honor';
import type { HUAWEI_LOGIN, HUAWEI_PAY, HuaweiAnswers, HuaweiLoginHelper, HuaweiPayHelper } from './huawei';
import type { MiAnswers, MiShell } from './mi';
import type { OfficialShell } from './official';
import type { OppoAnswers, OppoShell } from './oppo';
import type { VivoAnswers, VivoShell } from './vivo';
import type { WeChatAppAnswers, WeChatAppShell } from './weChatApp';

/** All that the client calls in the shell of an app, by class. An app has the classes of its own store only. */
export interface Shell {
  ChannelHelper: OfficialShell;
  OppoSDKBridge: OppoShell;
  VivoSDKBridge: VivoShell;
  HonorSDKBridge: HonorShell;
  MiSDKBridge: MiShell;
  WeChatSDKBridge: WeChatAppShell;
  AppleAuthBridge: AppleAuthShell;
  AppleIAPBridge: AppleIapShell;
  [HUAWEI_LOGIN]: HuaweiLoginHelper;
  [HUAWEI_PAY]: HuaweiPayHelper;
}

/** All that the shells call back, from the page's `load` event on: methods of global objects with these names. */
export interface Answers {
  OppoSDKBridge: OppoAnswers;
  VivoSDKBridge: VivoAnswers;
  HonorSDKBridge: HonorAnswers;
  MiSDKBridge: MiAnswers;
  HuaweiSDKBridge: HuaweiAnswers;
  WeChatSDKBridge: WeChatAppAnswers;
  AppleAuthBridge: AppleAuthAnswers;
  AppleIAPBridge: AppleIapAnswers;
}

type Method = (...args: never[]) => unknown;

export interface NativeBridge {
  /** Throws when the app has no such class or method. */
  call<Name extends keyof Shell, Of extends keyof Shell[Name]>(
    className: Name,
    method: Of,
    ...args: Parameters<Extract<Shell[Name][Of], Method>>
  ): ReturnType<Extract<Shell[Name][Of], Method>>;
}

/** Before that, parts of the client may listen already, without knowing what was bought. */
let hasStarted = false;

/** What the app has said before the client could take it: it may speak as soon as the page has loaded. */
const early: Record<keyof Answers, [method: string, words: never[]][]> = {
  OppoSDKBridge: [],
  VivoSDKBridge: [],
  HonorSDKBridge: [],
  MiSDKBridge: [],
  HuaweiSDKBridge: [],
  WeChatSDKBridge: [],
  AppleAuthBridge: [],
  AppleIAPBridge: [],
};

/** From now on nothing that the app says is lost. */
export function keepAnswers(): void {
  for (const [name, said] of Object.entries(early)) {
    const get = (answers: object, method: string) => {
      if (hasStarted) return Reflect.get(answers, method);
      return (...words: never[]) => void said.push([method, words]);
    };
    Reflect.set(globalThis, name, new Proxy({}, { get }));
  }
}

/** The client has started, and takes what was kept. */
export function takeKeptAnswers(): void {
  hasStarted = true;
  for (const [name, said] of Object.entries(early))
    for (const [method, words] of said.splice(0))
      guard(name, () => Reflect.get(globalThis, name)[method]?.(...words));
}

/**
 * Takes the answers of a shell's class, beside those that others take.
 *
 *   answerShell('OppoSDKBridge', { onPaySuccess: (result) => ... });
 */
export function answerShell<Name extends keyof Answers>(name: Name, answers: Partial<Answers[Name]>): void {
  const global = globalThis as Partial<Answers>;
  global[name] ??= {} as Answers[Name];
  Object.assign(global[name], answers);
}
