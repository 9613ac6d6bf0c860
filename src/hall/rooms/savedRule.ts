import { isPlainObject } from 'es-toolkit';
import { GameType } from '../../core/defs/GameDef';
import { kept } from '../../core/kept';

/** The game for which a room was made last on this device. */
export const lastRoomGame = kept('fdtable_gameId', GameType.UNKNOWN);

/** The rules that were chosen for its last room; null when there was none. */
export const lastRule = (type: GameType) =>
  kept<object | null>(`${type}_fdtable_new_rule`, null, (stored): stored is object => isPlainObject(stored));
