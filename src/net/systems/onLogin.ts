import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { ackApiMsgToSchemaMap } from '../replies/Schema';

/** The answers to every channel's way of signing in, and to a new account, which is signed in at once. */
const loginAcks = Object.keys(ackApiMsgToSchemaMap).filter((name) => /(Login|Register)Ack$/.test(name));

/**
 * Runs after every login, so also when a lost connection is back: what was asked for meanwhile never comes, and the
 * player may have other coins. Ends with the owner's other listeners on the bus.
 */
export function onLogin(owner: object, run: () => void): void {
  for (const name of loginAcks) msgCenter.on(convertMsg2ViewMsg(name), owner, run);
}

/** Services that have refused what was asked at the login should know of it by now. */
export const LOGIN_KNOWN = 'loginKnown';

/** For what is asked after every login: once more, where the services hear of it late. */
export function askAtLogin(owner: object, ask: () => void): void {
  onLogin(owner, ask);
  msgCenter.on(LOGIN_KNOWN, owner, ask);
}
