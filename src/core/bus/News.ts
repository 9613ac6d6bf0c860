import type { Method } from './Handler';

/** What comes with each piece of news, by its name on the bus. Whoever names one enters it here. */
// biome-ignore lint/suspicious/noEmptyInterface: filled in where the names are
export interface News {}

/** A list comes as several arguments. */
type Told<Payload> = Payload extends readonly unknown[] ? Payload : [told: Payload];

/** The names of the server's messages have a dot. One that isn't entered is a slip: this is what the compiler says. */
type UnknownMessage<Name extends `${string}.${string}`> =
  `nobody posts ${Name}: src/net/replies/Schema.ts has the names`;

/** What can hear a piece of news. Another one that isn't entered yet may bring anything. */
export type Hearer<Name> = Name extends keyof News
  ? (...told: Told<News[Name]>) => unknown
  : Name extends `${string}.${string}`
    ? UnknownMessage<Name>
    : Method;

export type Payload<Name> = Name extends keyof News ? News[Name] : unknown;
