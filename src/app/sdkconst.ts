import { assetManager } from '../assets/AssetManager';
import { Inject } from '../assets/Inject';
import { lazyLoadManager } from '../assets/lazy/LazyLoadManager';
import { paySystem } from '../channels/PaySystem';
import { audioMgr } from '../core/AudioManager';
import { appDelegate } from '../core/appDelegate';
import { sdkMgr } from '../core/channel/SDKManager';
import { GameConfig } from '../core/GameConfig';
import { timer } from '../core/Timer';
import { takeKeptAnswers } from '../host/native/shell';
import { networkMgr } from '../net/connection/NetworkManager';
import { msgQueue } from '../net/queue/MsgQueue';
import { userinfo } from '../net/records/UserInfo';
import { accountSystem } from '../net/systems/AccountSystem';
import { activitySystem } from '../net/systems/ActivitySystem';
import { errorSystem } from '../net/systems/ErrorSystem';
import { gameSystem } from '../net/systems/GameSystem';
import { matchSystem } from '../net/systems/MatchSystem';
import { uiSystem } from '../ui/BaseUISystem';
import { gameBusyManager } from '../ui/GameBusyCheckManager';
import { memoryManager } from '../ui/MemoryManager';
import type { AppDelegate } from './AppDelegate';

/** Who hears the server, in this order: of two listeners of one message the first to subscribe hears it first. */
const listeners = [sdkMgr, accountSystem, matchSystem, gameSystem, activitySystem, errorSystem, paySystem];

/** Starts the managers. Most need the ones before them. */
export function init(delegate: AppDelegate): void {
  for (const listener of listeners) listener.subscribe();
  delegate.on_pre_init();
  if (!delegate.resmap) throw new Error('appDelegate中resmap字段必须赋值');
  appDelegate.resmap = delegate.resmap;
  appDelegate.gameConfig = delegate.gameConfig;
  appDelegate.player = userinfo;
  assetManager.init();
  Inject.init();
  msgQueue.init();
  GameConfig.refreshChannel();
  sdkMgr.init(GameConfig.Channel);
  uiSystem.init();
  audioMgr.init();
  networkMgr.init();
  gameBusyManager.init();
  lazyLoadManager.init();
  memoryManager.init();
  delegate.on_init();
  takeKeptAnswers();
}

/** One tick. Everything periodic in the program is a timer of the scheduler. */
export function gameUpdate(): void {
  timer._update();
}

export { nodePoolMgr } from '../assets/pools/NodePool';
export { msgCenter } from '../core/bus/MsgCenter';
export { systemEvent } from '../core/bus/SystemEvent';
export { convertMsg2ViewMsg } from '../core/bus/viewMsg';
export { httpRequestMgr } from '../net/HttpRequestManager';
export { game } from '../net/records/Game';
export { userinfo } from '../net/records/UserInfo';
export { userMatch } from '../net/records/UserMatch';
export { gameSystemMgr } from '../net/systems/GameSystemManager';
export { sceneManager } from '../ui/SceneManager';
export { uiManager } from '../ui/UIManagerEx';
/** The hub's members for what is built apart; inside, each is imported from its own module. */
export {
  accountSystem,
  activitySystem,
  assetManager,
  audioMgr,
  errorSystem,
  gameBusyManager,
  gameSystem,
  lazyLoadManager,
  matchSystem,
  memoryManager,
  msgQueue,
  networkMgr,
  paySystem,
  sdkMgr,
  timer,
  uiSystem,
};
