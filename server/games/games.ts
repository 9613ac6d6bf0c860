import type { Fields } from '../wire/Fields';
import { ddzGame } from './ddz/ddz';
import { roomRules as ddzRoomRules, coinTableRules as ddzRules } from './ddz/rules';
import type { Game } from './Game';
import { guandanGame } from './guandan/guandan';
import { roomRules as guandanRoomRules, coinTableRules as guandanRules } from './guandan/rules';
import { mjhaebGame } from './mjhaeb/mjhaeb';
import { roomRules as runfastRoomRules, coinTableRules as runfastRules } from './runfast/rules';
import { runfastGame } from './runfast/runfast';
import { coinTableRules as stareRules } from './stare/rules';
import { stareGame } from './stare/stare';

/** The games that can be played here, by the name that clients use. */
const games = {
  mjhaeb: mjhaebGame,
  ddz: ddzGame(ddzRules),
  ddzbxp: ddzGame({ ...ddzRules, playMode: 1 }),
  runfast: runfastGame(runfastRules),
  guandan: guandanGame(guandanRules),
  stare: stareGame(stareRules),
} satisfies Record<string, Game>;

export type GameName = keyof typeof games;
export const gameNames = Object.keys(games);

/** What a test may order for a hand of that game. */
export type OrderOf<Name extends GameName> = Parameters<(typeof games)[Name]['play']>[1];

export const findGame = (name: string): Game | undefined =>
  Object.hasOwn(games, name) ? games[name as GameName] : undefined;

/** What friends can play, with the rules that the owner of their room asks for. */
const inRooms: Record<string, (asked: Fields) => Game> = {
  ddz: (asked) => ddzGame(ddzRoomRules(asked)),
  runfast: (asked) => runfastGame(runfastRoomRules(asked)),
  guandan: (asked) => guandanGame(guandanRoomRules(asked)),
  mjhaeb: () => mjhaebGame,
};
export const hasRooms = (name: string): boolean => Object.hasOwn(inRooms, name);
export const findRoomGame = (name: string, asked: Fields): Game | undefined =>
  hasRooms(name) ? inRooms[name]!(asked) : undefined;
