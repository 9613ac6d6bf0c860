import { StorageUtil as Store } from '../core/StorageUtil';
import * as dayCounters from '../net/records/dayCounters';

/** Storage with the player's day counters, which need his record. */
export class StorageUtil extends Store {
  static getUserTodayLimitTimes = dayCounters.getUserTodayLimitTimes;
  static setUserLimitTimesStorage = dayCounters.setUserLimitTimesStorage;
  static getUserEventSaveTime = dayCounters.getUserEventSaveTime;
}
