import { ChannelID } from '../../core/channel/ChannelID';
import { tournamentTypes } from '../../core/defs/GameDef';
import { YUX_COMMON_UI } from '../../core/defs/UIEnum';
import { GameConfig } from '../../core/GameConfig';
import { host } from '../../host/host';
import { standardViews } from '../../ui/commonViews';

export const isWx = (): boolean => GameConfig.Channel === ChannelID.WeChat;
export const isAndroid = (): boolean => host.os === 'android';
export const isIOS = (): boolean => host.os === 'ios';
export const isHarmony = (): boolean => host.os === 'harmony';
export const isApp = (): boolean => isAndroid() || isIOS() || isHarmony();

export function canOpenCustomerService(): boolean {
  return GameConfig.Channel !== ChannelID.Oppo && (isWx() || isAndroid() || isIOS());
}

/** @others */
export const getChannelName = (): string => (isWx() ? '微信' : '');

/** @others */
export const isTournamentMatchType = (matchType: number | string): boolean =>
  tournamentTypes.includes(Number(matchType));

/** Above 0 when `a` is later. Versions have four parts; any other is older than everything. */
export function compareVersion(a: string | null | undefined, b: string | null | undefined): number {
  const [left, right] = [a, b].map((version) => (version ?? '').split('.').map(Number));
  if (left!.length !== 4 || right!.length !== 4) return -1;
  return left!.map((part, i) => part - right![i]!).find((difference) => difference !== 0) ?? 0;
}

// @others: switches that other builds read from a server. This one has a fixed answer to each.

export const getRemoteValueStr = (_key: string, fallback = ''): string => fallback;
export const checkOpenByValueStr = (_key: string, fallback = true): boolean => fallback;
export const getImgByValueStr = (): string => '';
/** Whether screens are left to load when they are opened. */
export const checkBlockPreload = (): boolean => true;
/** The views that stay open while a table is being put together. */
export const getZuzhuoView = (): string[] => [standardViews[YUX_COMMON_UI.UI_ZuZhuo]];
export const isHigherRecharge = (): boolean => true;
export const getChargeOpen = (): boolean => isHigherRecharge();
export const getOpenMatchPids = (): number[] => [];
export const closeGameSelectSound = (): boolean => false;
export const isNewFD = (_gameType: number): boolean => false;
