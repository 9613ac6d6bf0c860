import { host } from '../../host/host';
import type { WeChat } from '../../host/native/weChat';

/** Only what runs on it is built with this channel's units. */
export function weChat(): WeChat {
  if (!host.miniGame) throw new Error('this is no mini game');
  return host.miniGame;
}
