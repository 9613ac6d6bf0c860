import { sdkMgr } from '../../core/channel/SDKManager';
import { GameType } from '../../core/defs/GameDef';
import {
  AppLoginToken,
  GuestAccountKey,
  LocalStorageKey,
  PendingPurchases,
} from '../../core/defs/StorageKeyDef';
import { GameConfig } from '../../core/GameConfig';
import { forgetAll, kept } from '../../core/kept';
import { engine } from '../../engine/engine';
import { debugMgr } from '../start/DebugMgr';
import { UIUtil } from '../UIUtil';
import { isWx } from '../util/platform';

/** Whoever has one of them can sign in or be paid as the player: logs are sent around. */
const secrets = [
  AppLoginToken,
  LocalStorageKey.FISH_TOKEN,
  PendingPurchases,
  'app_login_openid',
  ...Object.values(GuestAccountKey),
];

function stored(key: string): string {
  const { value } = kept(key, '');
  return value && secrets.some((secret) => key.startsWith(secret)) ? '***' : value || 'null';
}

/** What the debug panel can do, by the caption of each button; with the text in its field. */
export const commands: Record<string, (text: string) => void> = {
  日志开关() {
    GameConfig.OpenLog = !GameConfig.OpenLog;
    debugMgr.addLog(GameConfig.OpenLog ? '开启日志' : '关闭日志');
  },
  打印缓存(key) {
    if (!key) return;
    engine.console.log('DebugView', stored(key));
    debugMgr.addLog(stored(key));
  },
  清理缓存(key) {
    if (key === PendingPurchases) {
      debugMgr.addLog('未完成的订单不能清理');
    } else if (key) {
      debugMgr.addLog(stored(key));
      kept(key, '').forget();
    } else {
      forgetAll();
    }
  },
  分享接口() {
    if (isWx()) sdkMgr.channel?.shareAppMessage({ shareTitle: '转发标题' });
  },
  推倒胡挂牌: () => UIUtil.showProductView(GameType.MJTDH),
};
