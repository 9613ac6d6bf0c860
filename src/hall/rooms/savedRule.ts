import { GameType } from '../../core/defs/GameDef';
import { parseJson } from '../../net/codec/text';
import { LocalStorageUtil } from '../util/LocalStorageUtil';

const LAST_GAME = 'fdtable_gameId';
const keyOf = (type: GameType) => `${type}_fdtable_new_rule`;

/** The rules that were chosen last on this device, by game, and the game for which a room was made last. */
export const savedRule = {
  /** Undefined when there is none that can be read. */
  getLocalRule(type: GameType): unknown {
    try {
      return parseJson(LocalStorageUtil.get(keyOf(type), '')) ?? undefined;
    } catch {
      return undefined;
    }
  },
  saveRuleToLocal: (type: GameType, rule: object): void => LocalStorageUtil.set(keyOf(type), rule),

  getFdLastGameId: (): GameType => Number(LocalStorageUtil.get(LAST_GAME)) || GameType.UNKNOWN,
  saveFdLastGameId: (type: GameType): void => LocalStorageUtil.set(LAST_GAME, type),
};
