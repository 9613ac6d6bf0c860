import { type GameData, TableState } from '../../../net/records/GameData';
import { gameSystemMgr } from '../../../net/systems/GameSystemManager';

// What the screens of a friend room read of the table that the player sits at.

/** The record of a room's table. Those with cards have the optional fields, too. */
export interface RoomTable extends GameData {
  isResultStage?(): boolean;
  getPlayerCnt?(): number;
  setPlayerCnt?(count: number): void;
  initRuleFromProperty?(rules: string): void;
}

/** Whoever comes back in the middle of a hand hears of it by then: until that, his table stays as it is. */
export const RETURN_MS = 1000;

export const roomTable = (): RoomTable | null => gameSystemMgr.curGameSystem?.gameData ?? null;

export const isResultShown = (): boolean => roomTable()?.isResultStage?.() ?? false;

/** The table belongs to the cards, and the room steps back. */
export const isHandOn = (): boolean => roomTable()?.state === TableState.Playing && !isResultShown();

export const hasBegun = (): boolean => roomTable()?.hasBegun ?? false;

/** The room's number and its hands. On the way into another room they aren't known. */
export function roomFacts(): { number: number; total: number; current: number } {
  const room = roomTable()?.roomData;
  return { number: room?.roomId ?? 0, total: room?.totalGameCount ?? 0, current: room?.curGameCount ?? 0 };
}

/** With the current one. */
export const playedHands = (): number => (hasBegun() ? roomFacts().current : 0);
