import { camelCase, isPlainObject, mapValues, omit } from 'es-toolkit';
import type { Random } from '../../src/cards/deck';

/** The ways in which a server may write one and the same message. Clients have to read them all. */
export interface Dialect {
  /** `handCards` in place of `hand_cards`. */
  camelCase: boolean;
  /** What is zero or empty isn't written, nor in a login what the player has no more. */
  omitsZeros: boolean;
  /** Whole numbers are text, as they have to be where they take 64 bits. */
  numbersAsText: boolean;
  /** Ids of matches, tables and questions take 64 bits. Friends' rooms keep the number that friends type in. */
  longIds: boolean;
  /** The message that a hand is over doesn't say of which match. */
  namesNoMatch: boolean;
  /** An order's number and product are named to its cashier alone. */
  namesNoOrder: boolean;
  /** A room counts its first hand while the friends still gather. */
  countsEarly: boolean;
  /** A pass is a play without cards, also where the game has a message for it. */
  passesByPlay: boolean;
  /** The multiplier of a hand is named only with what raises it. */
  namesOnlyRaises: boolean;
  /** In mahjong, whoever may claim a tile is offered the pass, too. */
  offersPass: boolean;
  /** The results of a hand, which name their seats, begin with the last one. */
  listsLastFirst: boolean;
  /** A poker game puts its messages into an envelope of its own, as a record or as Base64 text. */
  envelope: 'none' | 'record' | 'text';
  /** They come by themselves, not in a message of the table, where the game's clients listen to that. */
  needsNoTable: boolean;
  /** It's a later version, which has fields that nobody knows yet... */
  isLater: boolean;
  /** ...and does without those of this name. */
  leavesOut: string;
}

export const plain: Dialect = {
  camelCase: false,
  omitsZeros: false,
  numbersAsText: false,
  longIds: false,
  namesNoMatch: false,
  namesNoOrder: false,
  countsEarly: false,
  passesByPlay: false,
  namesOnlyRaises: false,
  offersPass: false,
  listsLastFirst: false,
  envelope: 'none',
  needsNoTable: false,
  isLater: false,
  leavesOut: '',
};

/** Clients keep ids from one line to the next: those are long on all of them, or on none. */
export function drawDialect(random: Random, longIds: boolean): Dialect {
  const coin = () => random() < 0.5;
  const envelope = (['none', 'record', 'text'] as const)[Math.floor(3 * random())]!;
  return {
    camelCase: coin(),
    omitsZeros: coin(),
    numbersAsText: coin(),
    longIds,
    namesNoMatch: coin(),
    namesNoOrder: coin(),
    countsEarly: coin(),
    passesByPlay: coin(),
    namesOnlyRaises: coin(),
    offersPass: coin(),
    listsLastFirst: coin(),
    envelope,
    needsNoTable: coin(),
    isLater: coin(),
    leavesOut: '',
  };
}

/** Within an envelope a tribute has these names. */
const tributes = { card: 'contribute_card', from_seat: 'from', to_seat: 'to' };
const resistance = { seats: 'resist_seats' };

/** Records with names of their own: these stay, and so does a zero. */
const maps = ['fdproperty', 'properties'];

/** How long ids begin; the server's own number follows in six figures. */
const LONG = '7301234567890';
const ROOMS_FROM = 100_000;
const longId = (id: number) => (id > 0 && id < ROOMS_FROM ? LONG + String(id).padStart(6, '0') : id);
/** The number behind an id, as the server itself has it. */
export const shortId = (id: string | number): number => Number(String(id).replace(LONG, ''));

const isEmpty = (value: unknown) =>
  [0, '', false].includes(value as never) || (Array.isArray(value) && value.length === 0);

/** What a later version makes of a record. Some texts hold records, too. */
function inLaterVersion(value: unknown, leavesOut: string): unknown {
  if (typeof value === 'string' && /^\[?\{/.test(value))
    return JSON.stringify(inLaterVersion(JSON.parse(value), leavesOut));
  if (Array.isArray(value)) return value.map((item) => inLaterVersion(item, leavesOut));
  if (!isPlainObject(value)) return value;
  const kept = mapValues(omit(value as Record<string, unknown>, [leavesOut]), (field, name) =>
    maps.includes(name) ? field : inLaterVersion(field, leavesOut),
  );
  const isMap = Object.keys(kept).every((name) => /^\d/.test(name));
  return isMap ? kept : { ...kept, later: 'undefined' };
}

/** The fields of that message. */
export function inDialect(dialect: Dialect, message: string, fields: object): object {
  const isTribute = dialect.envelope !== 'none' && /Guandan(Contribute|Return)/.test(message);
  const isResisted = dialect.envelope !== 'none' && message.includes('AntiContribute');
  const otherNames: Record<string, string> = isTribute ? tributes : isResisted ? resistance : {};

  const isId = (name: string) =>
    /^(match_?id|table_?id|requestid)$/.test(name) || (name === 'id' && message === 'cproto.TouneyListAck');

  const isLogin = message.endsWith('LoginAck');

  function write(value: unknown, isMap = false): unknown {
    if (Array.isArray(value)) return value.map((item) => write(item));
    if (Number.isInteger(value)) return dialect.numbersAsText ? String(value) : value;
    if (!isPlainObject(value)) return value;
    const written = Object.entries(value).flatMap(([name, field]) => {
      const isFree = isMap || !/^[a-z]/.test(name);
      if (dialect.omitsZeros && isEmpty(field) && (isLogin || !isFree)) return [];
      if (isFree) return [[name, write(field)]];
      const known = otherNames[name] ?? name;
      const told = dialect.longIds && isId(name) ? longId(field as number) : field;
      return [[dialect.camelCase ? camelCase(known) : known, write(told, maps.includes(name))]];
    });
    return Object.fromEntries(written);
  }
  return write(dialect.isLater ? inLaterVersion(fields, dialect.leavesOut) : fields) as object;
}
