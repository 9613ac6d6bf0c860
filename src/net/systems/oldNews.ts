import { msgCenter } from '../../core/bus/MsgCenter';
import { UIStateType } from '../../core/defs/UIEnum';
import { isNotice } from '../../ui/commonViews';
import { isScene } from '../../ui/viewPrefabs';
import type { RecvMessage } from '../connection/envelope';
import { networkNewMgr } from '../connection/NetworkNewManager';
import { isInLobby } from './inLobby';

/** The lobby and its windows ask for them by themselves, at each return and every few minutes. */
const lists = [
  'cproto.ActsList',
  'cproto.ActPanel',
  'cproto.TouneyList',
  'cproto.SignList',
  'cproto.Backpack',
];

/** The refusal of each list that the player has read, by its request. */
const told = new Map<string, string>();

/** For a page that may stay empty. */
export const forgetNews = (): void => told.clear();

/** It's news again once the service has worked, and for whoever opens a window that may stay empty. */
export function subscribeToNews(): void {
  for (const list of lists) msgCenter.on(`${list}Ack`, told, () => told.delete(`${list}Req`));
  msgCenter.on(UIStateType.Open, told, ({ prefabName }: { prefabName: string }) => {
    if (isInLobby() && !isScene(prefabName) && !isNotice(prefabName)) forgetNews();
  });
}

/** A service that is out of order refuses its list again and again: the player needn't read that each time. */
export function isOldNews({ id, data }: RecvMessage<'cproto.ErrorAck'>): boolean {
  const request = networkNewMgr.nameOf(id);
  if (!lists.includes(request.replace(/Req$/, ''))) return false;
  const { message, detail } = data.ack;
  const refusal = `${message}\n${detail}`;
  const isKnown = told.get(request) === refusal;
  told.set(request, refusal);
  return isKnown;
}
