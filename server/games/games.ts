import type { Fields } from '../wire/Fields';
import { ddzGame } from './ddz/ddz';
import * as ddz from './ddz/rules';
import type { Game } from './Game';
import { guandanGame } from './guandan/guandan';
import * as guandan from './guandan/rules';
import { mjhaebGame } from './mjhaeb/mjhaeb';
import { byHouseRules } from './rules';
import * as runfast from './runfast/rules';
import { runfastGame } from './runfast/runfast';
import * as stare from './stare/rules';
import { stareGame } from './stare/stare';

/** The games that can be played here, by the name that clients use. */
const games = {
  mjhaeb: mjhaebGame,
  ddz: byHouseRules(ddzGame, ddz),
  ddzbxp: ddzGame({ ...ddz.coinTableRules, playMode: 1 }),
  runfast: byHouseRules(runfastGame, runfast),
  guandan: byHouseRules(guandanGame, guandan),
  stare: byHouseRules(stareGame, stare),
} satisfies Record<string, Game>;

export type GameName = keyof typeof games;
export const gameNames = Object.keys(games);

/** What a test may order for a hand of that game. */
export type OrderOf<Name extends GameName> = Parameters<(typeof games)[Name]['play']>[1];

export const findGame = (name: string): Game | undefined =>
  Object.hasOwn(games, name) ? games[name as GameName] : undefined;

/** What friends can play, with the rules that the owner of their room asks for. */
const inRooms: Record<string, (asked: Fields) => Game> = {
  ddz: (asked) => ddzGame(ddz.roomRules(asked)),
  runfast: (asked) => runfastGame(runfast.roomRules(asked)),
  guandan: (asked) => guandanGame(guandan.roomRules(asked)),
  mjhaeb: () => mjhaebGame,
};
export const hasRooms = (name: string): boolean => Object.hasOwn(inRooms, name);
export const findRoomGame = (name: string, asked: Fields): Game | undefined =>
  hasRooms(name) ? inRooms[name]!(asked) : undefined;
