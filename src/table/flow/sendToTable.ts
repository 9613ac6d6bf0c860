import { GameConfig } from '../../core/GameConfig';
import { Json2Base64 } from '../../core/utils/StringUtil';
import { engine } from '../../engine/engine';
import { reqEnvelope } from '../../net/connection/envelope';
import { userMatch } from '../../net/records/UserMatch';
import { tellGame } from '../../net/systems/requests';

/**
 * A request of the game, within a message to its table. It has no answer of its own: the table's next messages tell
 * what became of it, and what is sent without a connection is lost.
 *
 *   sendToTable('pb.DdzPlayReq', { requestid: 15, cards: [17, 273] });
 */
export function sendToTable(name: string, fields: Record<string, unknown>): void {
  const match = userMatch.current;
  if (!match) return;
  const request = reqEnvelope(name, fields);
  if (GameConfig.OpenLog)
    engine.console.log(`===>${name.split('.').at(-1)}`, JSON.stringify(request, null, 2));
  const msg = Json2Base64(request);
  tellGame('cproto.TableMsgReq', { msg }, match.tableIds);
}
