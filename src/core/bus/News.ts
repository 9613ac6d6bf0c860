import type { Method } from './Handler';

/** What comes with each piece of news, by its name on the bus. Whoever names one enters it here. */
// biome-ignore lint/suspicious/noEmptyInterface: filled in where the names are
export interface News {}

/** A list comes as several arguments. */
type Told<Payload> = Payload extends readonly unknown[] ? Payload : [told: Payload];

/** What can hear a piece of news. One that isn't entered yet may bring anything. */
export type Hearer<Name> = Name extends keyof News ? (...told: Told<News[Name]>) => unknown : Method;

export type Payload<Name> = Name extends keyof News ? News[Name] : unknown;
