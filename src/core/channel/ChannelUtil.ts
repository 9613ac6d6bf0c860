import { engine } from '../../engine/engine';
import { host } from '../../host/host';
import { settings } from '../settings';
import { ChannelID } from './ChannelID';

export const OFFICIAL_PACKAGE_ID = 'com.brelvant.poker';
export const OPPO_PACKAGE_SUFFIX = '.nearme.gamecenter';
export const VIVO_PACKAGE_SUFFIX = '.vivo';
export const HONOR_PACKAGE_SUFFIX = '.honor';
export const MI_PACKAGE_SUFFIX = '.mi';

export const matchOppoPackageSuffix = (name: string) => name.endsWith(OPPO_PACKAGE_SUFFIX);
export const matchVivoPackageSuffix = (name: string) => name.endsWith(VIVO_PACKAGE_SUFFIX);
export const matchHonorPackageSuffix = (name: string) => name.endsWith(HONOR_PACKAGE_SUFFIX);
export const matchMiPackageSuffix = (name: string) => name.endsWith(MI_PACKAGE_SUFFIX);

/** What is to be known of an app's channel before its own code runs; that is in `src/channels/`. */
interface AppChannel {
  id: ChannelID;
  /** By which the server knows it. */
  tag: string;
  /** Its part of the app's shell, on Android. */
  bridge?: 'ChannelHelper' | 'OppoSDKBridge' | 'VivoSDKBridge' | 'HonorSDKBridge' | 'MiSDKBridge';
  /** Asks the shell. */
  probe?(): boolean | undefined;
  matches?(packageName: string): boolean;
  /** Its store wants to know who plays. */
  hearsRole?: boolean;
}

/** Those on Android in the order in which they are tried. A new store has its row here and its folder. */
export const appChannels: readonly AppChannel[] = [
  {
    id: ChannelID.Oppo,
    tag: 'oppo_ddz',
    bridge: 'OppoSDKBridge',
    probe: () => host.native?.call('OppoSDKBridge', 'isOppoChannel'),
    matches: matchOppoPackageSuffix,
    hearsRole: true,
  },
  {
    id: ChannelID.Vivo,
    tag: 'duva_zov',
    bridge: 'VivoSDKBridge',
    probe: () => host.native?.call('VivoSDKBridge', 'isVivoChannel'),
    matches: matchVivoPackageSuffix,
  },
  {
    id: ChannelID.Honor,
    tag: 'honor_ddz',
    bridge: 'HonorSDKBridge',
    probe: () => host.native?.call('HonorSDKBridge', 'isHonorChannel'),
    matches: matchHonorPackageSuffix,
    hearsRole: true,
  },
  {
    id: ChannelID.Mi,
    tag: 'mi_ddz',
    bridge: 'MiSDKBridge',
    probe: () => host.native?.call('MiSDKBridge', 'isMiChannel'),
    matches: matchMiPackageSuffix,
  },
  {
    id: ChannelID.Official,
    tag: 'brv_ddz',
    bridge: 'ChannelHelper',
    probe: () => host.native?.call('ChannelHelper', 'isOfficialChannel'),
    matches: (name) => name === OFFICIAL_PACKAGE_ID,
  },
  { id: ChannelID.Huawei, tag: 'huawei_ddz' },
];

/** Undefined for a channel that is no app. */
export const appChannel = (id: ChannelID) => appChannels.find((channel) => channel.id === id);

let detected: ChannelID | null = null;
const probed = new Map<ChannelID, boolean>();

/** The channel that the program runs on; found once. */
export function detectChannel(): ChannelID {
  detected ??= settings.isDevelop ? ChannelID.Develop : detect();
  return detected;
}

export function resetChannelCache(): void {
  detected = null;
  probed.clear();
}

function detect(): ChannelID {
  switch (host.os) {
    case 'wechat':
      return ChannelID.WeChat;
    case 'harmony':
      return ChannelID.Huawei;
    case 'ios':
      return ChannelID.Official;
    case 'android':
      return detectOnAndroid();
    default:
      return ChannelID.Web;
  }
}

function detectOnAndroid(): ChannelID {
  const packageName = getAndroidPackageName();
  const byPackage = appChannels.find((channel) => channel.matches?.(packageName));
  if (byPackage) probed.set(byPackage.id, true);
  const found = byPackage ?? appChannels.find((channel) => isAndroidChannel(channel.id));
  if (!found) engine.console.error('ChannelUtil', 'unknown package', packageName);
  return found?.id ?? ChannelID.Web;
}

/** Asks the app's shell, then the package name. */
function isAndroidChannel(id: ChannelID): boolean {
  if (host.os !== 'android') return false;
  const known = probed.get(id);
  if (known !== undefined) return known;
  const { probe, matches } = appChannel(id)!;
  if (!probe || !matches) return false;
  let answer = askShell(probe) === true;
  if (!answer && matches(getAndroidPackageName())) {
    engine.console.warn('ChannelUtil', ChannelID[id], 'denied by the shell, the package name decides');
    answer = true;
  }
  probed.set(id, answer);
  return answer;
}

export const isOppoAndroidChannel = () => isAndroidChannel(ChannelID.Oppo);
export const isVivoAndroidChannel = () => isAndroidChannel(ChannelID.Vivo);
export const isHonorAndroidChannel = () => isAndroidChannel(ChannelID.Honor);
export const isMiAndroidChannel = () => isAndroidChannel(ChannelID.Mi);
export const isOfficialAndroidChannel = () => isAndroidChannel(ChannelID.Official);
export const isOfficialIosChannel = () => host.os === 'ios';
export const isOfficialNativeChannel = () => isOfficialAndroidChannel() || isOfficialIosChannel();
export const isHuaweiChannel = () => host.os === 'harmony';

/** Empty outside an Android app. Any of the shell's bridges may know it. */
export function getAndroidPackageName(): string {
  if (host.os !== 'android') return '';
  for (const bridge of ['ChannelHelper' as const, ...appChannels.flatMap(({ bridge = [] }) => bridge)]) {
    const name = askShell(() => host.native?.call(bridge, 'getPackageName'));
    if (typeof name === 'string' && name) return name;
  }
  return '';
}

/** A shell that lacks the class or the method has no answer. */
function askShell<Answer>(question: () => Answer): Answer | undefined {
  try {
    return question();
  } catch (error) {
    engine.console.warn('ChannelUtil', error);
    return undefined;
  }
}
