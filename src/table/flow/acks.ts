import { msgCenter } from '../../core/bus/MsgCenter';
import { type Body, messageName } from '../../net/connection/envelope';
import { msgQueue } from '../../net/queue/MsgQueue';
import { readFields, type Sent } from '../../net/replies/readFields';
import type { Reply, ReplyName } from '../../net/replies/Schema';
import type { PokerData } from '../state/PokerData';

/**
 * A game's message as its row reads it: what wasn't sent is absent, so that the row's own defaults apply. A zero may
 * have been left out, so a seat that is absent is the first one.
 */
export type Ack<Name extends ReplyName> = Sent<Reply<Name>>;

/**
 * What a game does with each message. A row brings the record of the table up to date and returns what the views hear:
 * events of the game, each with what it tells.
 *
 *   'pb.RunfastPassAck': (table, { seats = [] }) => ({ [View.PASS]: { seats } }),
 */
export type AckTable<Table, Told = object> = {
  [Name in ReplyName]?: (table: Table, ack: Ack<Name>) => Partial<Told>;
};

/** Of a message that `readAck` has read. False when no row is for it. */
export function handleAck<Table extends PokerData>(rows: AckTable<Table>, table: Table, ack: Body): boolean {
  const name = messageName(ack);
  const row = rows[name as ReplyName] as ((table: Table, ack: Body) => object) | undefined;
  if (!row) return false;
  const { isScored, early } = table;
  const told = row(table, ack);
  if (!name.startsWith('pb.')) {
    tellTable(told);
  } else if (table.early && table.early !== early) {
    table.early = told; // the start follows
  } else if (!isScored || !table.isScored) {
    tellTable({ ...told, ...early });
    table.early = null;
  } // else the hand's last play comes behind its scores, which have been seen
  return true;
}

/** While a hand is replayed they hear nothing: then the table is drawn from its record. */
function tellTable(told: object): void {
  if (!msgQueue.inHistory) for (const [event, news] of Object.entries(told)) msgCenter.notify(event, news);
}

/** The message within a game's wrapper, or the message itself, as the rows expect it. */
export function readAck(ack: Body, otherNames?: Readonly<Record<string, string>>): Body {
  const inner = ack.ack as Body | undefined;
  return readFields(inner?.['@type'] ? inner : ack, otherNames) as Body;
}

/** The server plays for a seat, which it says in three ways, or no longer. */
export function followTrust(
  table: PokerData,
  { seat = 0, ...ack }: Ack<'pbbase.TrustAck'> & { is_trust?: unknown; istrust?: unknown },
): { seat: number; isTrust: boolean } {
  const isTrust = [ack.trust, ack.is_trust, ack.istrust].some((flag) => flag === true || flag === 1);
  table.ensurePlayer(seat).isTrust = isTrust;
  return { seat, isTrust };
}
