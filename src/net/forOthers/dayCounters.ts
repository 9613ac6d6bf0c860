import { storeOf } from '../../core/kept';
import { YuxTime } from '../../core/utils/YuxTime';
import { engine } from '../../engine/engine';
import { userinfo } from '../records/UserInfo';

/** 5 March is "25", 15 December "1115". Some days share a code, but the stored values have this form. */
function today(): string {
  const date = new Date(YuxTime.getCurrentServerTime());
  return `${date.getMonth()}${date.getDate()}`;
}

const keyOf = (eventName: string) => `${userinfo.userId}${eventName}`;

/** The count and its day, "3|25". */
function read(eventName: string): { times: number; day: number } | null {
  const key = keyOf(eventName);
  const [times, day] = (userinfo.userId && storeOf(key).get(key)?.split('|')) || [];
  return day === undefined ? null : { times: Number(times), day: Number(day) };
}

/** How often the player has done something today; null when he never has, or isn't signed in. */
export function getUserTodayLimitTimes(eventName: string): number | null {
  const stored = read(eventName);
  if (!stored) return null;
  return stored.day === Number(today()) ? stored.times : 0;
}

export function setUserLimitTimesStorage(eventName: string, times: number): void {
  if (!eventName) {
    engine.console.warn(
      'cant set Storage: eventName: ',
      eventName,
      'times: ',
      times,
      'limitTimes: ',
      today(),
    );
    return;
  }
  const key = keyOf(eventName);
  storeOf(key).set(key, `${times}|${today()}`);
}

export function getUserEventSaveTime(eventName: string): number | null {
  return read(eventName)?.day ?? null;
}
