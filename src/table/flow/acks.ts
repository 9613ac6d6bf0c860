import { type Body, messageName } from '../../net/connection/envelope';
import type { Reply, ReplyName } from '../../net/replies/Schema';

type Sent<T> = T extends readonly (infer Item)[]
  ? Sent<Item>[]
  : T extends object
    ? { [Field in keyof T]?: Sent<T[Field]> }
    : T;

/** A game's message as its row reads it: what wasn't sent is absent, so that the row's own defaults apply. */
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
export function readAck(ack: Body): Body {
  const inner = ack.ack as Body | undefined;
  return readFields(inner?.['@type'] ? inner : ack) as Body;
}

/** A rule string could be taken for a number. */
const texts = ['property'];

/**
 * What came in a game's wrapper has passed no schema: its names may be in camel case and its numbers text. Empty
 * values count as not sent.
 */
function readFields(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(readFields);
  if (typeof value === 'string') return /^-?\d+(\.\d+)?$/.test(value) ? Number(value) : value;
  if (typeof value !== 'object' || value === null) return value;
  const sent = Object.entries(value).filter(([, field]) => field !== null && field !== '');
  return Object.fromEntries(
    sent.map(([name, field]) => [snakeCase(name), texts.includes(name) ? field : readFields(field)]),
  );
}

const snakeCase = (name: string) => name.replace(/([a-z\d])([A-Z])/g, '$1_$2').toLowerCase();

/** Whether the server plays for a seat, which it says in three ways. */
export function isTrusted(ack: Ack<'pbbase.TrustAck'> & { is_trust?: unknown; istrust?: unknown }): boolean {
  return [ack.trust, ack.is_trust, ack.istrust].some((flag) => flag === true || flag === 1);
}
