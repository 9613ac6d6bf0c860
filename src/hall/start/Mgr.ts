import { Environment } from '../../core/defs/GameDef';
import { GameConfig } from '../../core/GameConfig';
import { ActivityInit } from '../activities/ActivityInit';
import { DecoBridge } from '../dress/DecoBridge';
import { faceMgr } from '../dress/FaceMgr';
import { newUserGuideMgr } from '../guide/newUserGuideMgr';
import { purchaseAwards } from '../mall/purchaseAwards';
import { followMatches } from '../match/lobbyNews';
import { friendRoomSystem } from '../rooms/FriendRoomSystem';
import { shareMgr } from '../share/ShareMgr';
import { debugMgr } from './DebugMgr';
import { initErrorWindow } from './errorWindow';
import { launchMgr } from './LauchMgr';

let isLaunched = false;

/** The hall's managers, and the two steps in which they start. */
export const Mgr = {
  debugMgr,
  faceMgr,
  shareMgr,
  launchMgr,
  newUserGuideMgr,

  /** When the hall's start node loads, before the login. */
  init(): void {
    DecoBridge.init();
  },

  /** When the lobby is first shown. */
  onLauch(): void {
    if (isLaunched) return;
    isLaunched = true;
    friendRoomSystem.Init();
    followMatches();
    purchaseAwards.subscribe();
    faceMgr.init();
    newUserGuideMgr.init();
    ActivityInit.init();
    if (GameConfig.Env === Environment.TEST) initErrorWindow();
  },
};
