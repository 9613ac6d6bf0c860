import { type Body, messageName } from '../../net/connection/envelope';
import { readFields, type Sent } from '../../net/replies/readFields';
import type { Reply, ReplyName } from '../../net/replies/Schema';

/**
 * A game's message as its row reads it: what wasn't sent is absent, so that the row's own defaults apply. A zero may
 * have been left out, so a seat that is absent is the first one.
 */
export type Ack<Name extends ReplyName> = Sent<Reply<Name>>;

/** What a game does with each message, the table's record being up to date with all that came before. */
export type AckTable<Table> = { [Name in ReplyName]?: (table: Table, ack: Ack<Name>) => void };

/** Of a message that `readAck` has read. False when no row is for it. */
export function handleAck<Table>(rows: AckTable<Table>, table: Table, ack: Body): boolean {
  const row = rows[messageName(ack) as ReplyName] as ((table: Table, ack: Body) => void) | undefined;
  row?.(table, ack);
  return row !== undefined;
}

/** The message within a game's wrapper, or the message itself, as the rows expect it. */
export function readAck(ack: Body, otherNames?: Readonly<Record<string, string>>): Body {
  const inner = ack.ack as Body | undefined;
  return readFields(inner?.['@type'] ? inner : ack, otherNames) as Body;
}

/** Whether the server plays for a seat, which it says in three ways. */
export function isTrusted(ack: Ack<'pbbase.TrustAck'> & { is_trust?: unknown; istrust?: unknown }): boolean {
  return [ack.trust, ack.is_trust, ack.istrust].some((flag) => flag === true || flag === 1);
}
