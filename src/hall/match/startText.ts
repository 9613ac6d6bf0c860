import { YuxTime } from '../../core/utils/YuxTime';

/** "今天 18:30". The clock alone reads like minutes and seconds that run down. */
export function startText(seconds: number): string {
  const text = YuxTime.getTimeString(seconds);
  return text.includes(' ') ? text : `今天 ${text}`;
}
