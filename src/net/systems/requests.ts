import { spendTap } from '../../engine/doubleTap';
import { reqEnvelope } from '../connection/envelope';
import { networkNewMgr } from '../connection/NetworkNewManager';
import { game } from '../records/Game';

type Request = Parameters<typeof reqEnvelope>;

/**
 * Sends a request of the player. Its answer comes on the bus like every message, with the id that this gives.
 *
 *   ask(Route.island, 'cproto.ExitMatchReq', {}, { matchid, serverid });
 */
export function ask(route: string, ...request: Request): number {
  spendTap();
  return networkNewMgr.sendAsyncMessage(route, reqEnvelope(...request));
}

/** Tells the current game something that has no answer of its own. */
export function tellGame(...request: Request): void {
  spendTap();
  networkNewMgr.sendNotify(game.GameRoute ?? '', reqEnvelope(...request));
}
