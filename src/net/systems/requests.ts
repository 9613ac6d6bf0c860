import { isInTap, spendTap } from '../../engine/doubleTap';
import { reqEnvelope } from '../connection/envelope';
import { networkNewMgr } from '../connection/NetworkNewManager';
import { game } from '../records/Game';

type Request = Parameters<typeof reqEnvelope>;

/** The last request that a tap has made. */
let tapped = 0;

/** Whether the player waits for that answer: he has just tapped for it. */
export const isTapped = (request: number): boolean => request !== 0 && request === tapped;

/**
 * Sends a request of the player. Its answer comes on the bus like every message, with the id that this gives.
 *
 *   ask(Route.island, 'cproto.ExitMatchReq', {}, { matchid, serverid });
 */
export function ask(route: string, ...request: Request): number {
  spendTap();
  const id = networkNewMgr.sendAsyncMessage(route, reqEnvelope(...request));
  if (isInTap()) tapped = id;
  return id;
}

/** Tells the current game something that has no answer of its own. */
export function tellGame(...request: Request): void {
  spendTap();
  networkNewMgr.sendNotify(game.GameRoute ?? '', reqEnvelope(...request));
}
