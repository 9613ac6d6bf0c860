/*
 * Turns the platform's update callbacks into a state that can be read and events for listeners.
 */
import { msgCenter } from '../../core/bus/MsgCenter';

export enum ChannelUpdaterState {
  PRE_CHECK = 0,
  UPDATING = 1,
  READY = 2,
  FAIL = 3,
  NO = 4,
}

export const ChannelUpdaterEvent = {
  UPDATING: 'ChannelUpdaterEvent_UPDATING',
  READY: 'ChannelUpdaterEvent_READY',
  FAIL: 'ChannelUpdaterEvent_FAIL',
} as const;

/** Follows the platform while it fetches a new version of the program. */
export class BaseUpdater {
  private current = ChannelUpdaterState.PRE_CHECK;

  get state(): ChannelUpdaterState {
    return this.current;
  }

  /** Starts the new version. @others */
  appyUpdate(): void {}

  _onCheckForUpdate(hasUpdate: boolean): void {
    // Having no update changes the state but sends no event.
    if (hasUpdate) this.enter('UPDATING');
    else this.current = ChannelUpdaterState.NO;
  }
  _onUpdateReady(): void {
    this.enter('READY');
  }
  _onUpdateFail(): void {
    this.enter('FAIL');
  }

  /**
   * One key picks both the enum member and the event, so the two must share names. The state is
   * set before listeners are told.
   */
  private enter(state: keyof typeof ChannelUpdaterEvent): void {
    this.current = ChannelUpdaterState[state];
    msgCenter.notify(ChannelUpdaterEvent[state]);
  }
}
