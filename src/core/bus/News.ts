import type { Method } from './Handler';

/** What comes with each piece of news, by its name on the bus. Whoever names one enters it here. */
// biome-ignore lint/suspicious/noEmptyInterface: filled in where the names are
export interface News {}

/** A list comes as several arguments. */
type Told<Payload> = Payload extends readonly unknown[] ? Payload : [told: Payload];

/** The names of the server's messages have a dot. Nobody can hear one that isn't entered: it's a slip. */
type ServerName = `${string}.${string}`;

/** What can hear a piece of news. Another one that isn't entered yet may bring anything. */
export type Hearer<Name> = Name extends keyof News
  ? (...told: Told<News[Name]>) => unknown
  : Name extends ServerName
    ? never
    : Method;

export type Payload<Name> = Name extends keyof News ? News[Name] : unknown;
