import { IS_BUSSY, IS_NOT_BUSSY } from '../assets/lazy/busyEvents';
import { msgCenter } from '../core/bus/MsgCenter';
import { timer } from '../core/Timer';
import { uiManager } from './UIManagerEx';

/** Tells the background loading twice a second whether a view is opening. */
class GameBusyCheckManager {
  init(): void {
    timer.loop(500, this, this.onCheck);
  }

  onCheck(): void {
    msgCenter.notify(uiManager.isBusy() ? IS_BUSSY : IS_NOT_BUSSY);
  }
}

export const gameBusyManager = new GameBusyCheckManager();
