import { msgCenter } from '../../../core/bus/MsgCenter';
import { MahjongEventDef } from '../../../core/defs/MahjongEventDef';
import type { ClientRequest } from './events';

/** How views ask for something: the table's parts hear of it, and its rule set tells the server. */
export const askRules = (request: ClientRequest) =>
  msgCenter.notify(MahjongEventDef.MJE_CLIENT_REQUEST_ACTION, request);
