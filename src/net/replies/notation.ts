import { type Id, idOf } from '../../core/utils/sameId';

/**
 * The notation of the reply tables. A schema takes what was received and gives what handlers read: every declared
 * field under its snake_case name and of its declared kind, with a default where nothing came. Servers write numbers
 * of 64 bits as text, and some their ids as numbers.
 */
export type Schema<T> = (received: unknown) => T;

/** What a schema gives. */
export type ValueOf<S> = S extends Schema<infer T> ? T : never;

type Received = Record<string, unknown>;
type Fields = Record<string, Schema<unknown>>;
type RecordOf<F extends Fields> = { [Name in keyof F]: ValueOf<F[Name]> };
/** What is called an id is no `number`, which would round a long one: the compiler asks for `id`, `text` or `code`. */
type WithExactIds<F extends Fields> = F & {
  [Name in keyof F & `${string}${'id' | 'ID'}`]: F[Name] extends Schema<number> ? typeof code : unknown;
};

export const text: Schema<string> = (received) =>
  typeof received === 'string' || typeof received === 'number' ? String(received) : '';
export const number: Schema<number> = (received) => Number(received) || 0;
/** No game has more. */
export const MOST_SEATS = 12;
/** A place at a table; -1 for none, or for one that no table has. */
export const seat: Schema<number> = (received) => {
  const place = number(received);
  return place < MOST_SEATS ? place : -1;
};
export const boolean: Schema<boolean> = (received) => Boolean(received);
/** Of a match, a table, a question or whatever else the server counts without end. Those of players are text. */
export const id: Schema<Id> = (received) => idOf(text(received));
/** Of what the program itself knows by number: an activity, an item, an emote. */
export const code = number as Schema<number> & { readonly isShort: true };

export const isRecord = (received: unknown): received is Received =>
  typeof received === 'object' && received !== null && !Array.isArray(received);

/** A record that its reader knows better than this table: kept with every field as sent. */
export const asReceived: Schema<Received> = (received) => (isRecord(received) ? received : {});

/** A reply within a reply: a record, or the Base64 text of one. */
export const embedded: Schema<Received | string> = (received) => (received ?? {}) as Received | string;

/** Absent where it was not sent, since a default would say something untrue. */
export const optional =
  <T>(schema: Schema<T>): Schema<T | undefined> =>
  (received) =>
    received === undefined || received === null ? undefined : schema(received);

/** The same for records and maps, which are absent also when something else came in their place. */
export const optionalRecord =
  <T>(schema: Schema<T>): Schema<T | undefined> =>
  (received) =>
    isRecord(received) ? schema(received) : undefined;

export const list =
  <T>(element: Schema<T>): Schema<T[]> =>
  (received) =>
    Array.isArray(received) ? received.map((value) => element(value)) : [];

/** Free keys: item ids, seats or tiles as decimal text. */
export const map =
  <T>(element: Schema<T>): Schema<Record<string, T>> =>
  (received) => {
    const result: Record<string, T> = {};
    if (!isRecord(received)) return result;
    for (const key of Object.keys(received)) {
      // Assigned, this one would swap the prototype of the result.
      if (key !== '__proto__') result[key] = element(received[key]);
    }
    return result;
  };

/**
 * A record that was not sent is filled with defaults; one that came as something else is left empty. What is not
 * declared is dropped.
 */
export function record<F extends Fields>(fields: WithExactIds<F>): Schema<RecordOf<F>> {
  const members = Object.entries<Schema<unknown>>(fields).map(([name, schema]) => ({
    name,
    camelName: camelCase(name),
    schema,
  }));
  return (received) => {
    const result: Received = {};
    const source = received ?? {};
    if (isRecord(source)) {
      for (const { name, camelName, schema } of members) {
        // A null stands for "nothing" and keeps the other spelling from being read.
        const value = schema(source[name] === undefined ? source[camelName] : source[name]);
        if (value !== undefined) result[name] = value;
      }
    }
    return result as RecordOf<F>;
  };
}

const camelCase = (name: string) => name.replace(/_([a-z])/g, (_, letter: string) => letter.toUpperCase());

const type = { '@type': text };

/** A whole reply: a record that names its message first. */
export function reply(): Schema<RecordOf<typeof type>>;
export function reply<F extends Fields>(fields: WithExactIds<F>): Schema<RecordOf<typeof type & F>>;
export function reply(fields: Fields = {}): Schema<unknown> {
  return record({ ...type, ...fields });
}
