import { encodeConfig } from '../wire/messages';

/** Coins for an emote, by its id. What isn't listed is free. */
const prices: Record<'self' | 'other', Record<string, number>> = {
  self: {},
  other: { 2001: 10, 2002: 10, 2003: 10, 2004: 50 },
};

/** As clients get the prices when they enter a table. */
export const emoteConfig = encodeConfig(prices);

export const emotePrice = (id: number, isToSelf: boolean): number =>
  prices[isToSelf ? 'self' : 'other'][id] ?? 0;
