// @others

import { StorageUtil } from '../core/StorageUtil';
import * as dayCounters from '../net/forOthers/dayCounters';

/** Storage as modules that are built apart know it: with the player's day counters, which need his record. */
export class StorageWithCounters extends StorageUtil {
  static getUserTodayLimitTimes = dayCounters.getUserTodayLimitTimes;
  static setUserLimitTimesStorage = dayCounters.setUserLimitTimesStorage;
  static getUserEventSaveTime = dayCounters.getUserEventSaveTime;
}
