import { ddzGame } from './ddz/ddz';
import { coinTableRules } from './ddz/rules';
import type { Game } from './Game';

/** The games that can be played here, by the name that clients use. */
const games = {
  ddz: ddzGame(coinTableRules),
  ddzbxp: ddzGame({ ...coinTableRules, noShuffle: 1 }),
} satisfies Record<string, Game>;

export type GameName = keyof typeof games;
export const gameNames = Object.keys(games);

/** What a test may order for a hand of that game. */
export type OrderOf<Name extends GameName> = Parameters<(typeof games)[Name]['play']>[1];

export const findGame = (name: string): Game | undefined =>
  Object.hasOwn(games, name) ? games[name as GameName] : undefined;
