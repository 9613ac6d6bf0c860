import type { GameData } from '../../../net/records/GameData';
import { userMatch } from '../../../net/records/UserMatch';
import { gameSystemMgr } from '../../../net/systems/GameSystemManager';

// What the screens of a friend room read of the table that the player sits at.

/** The record of a room's table. Those with cards have the optional fields, too. */
export interface RoomTable extends GameData {
  /** Of the hand: above 0 from its start on. */
  readonly phase?: number;
  isResultStage?(): boolean;
  getPlayerCnt?(): number;
  setPlayerCnt?(count: number): void;
  initRuleFromProperty?(rules: string): void;
}

export const roomTable = (): RoomTable | null => gameSystemMgr.curGameSystem?.gameData ?? null;

const isPlaying = (): boolean => userMatch.isPlaying || (roomTable()?.phase ?? 0) > 0;

export const isResultShown = (): boolean => roomTable()?.isResultStage?.() ?? false;

/** The table belongs to the cards, and the room steps back. */
export const isHandOn = (): boolean => isPlaying() && !isResultShown();

/** The current hand counts as one of those that were played. */
export const isHandCounted = (): boolean =>
  isPlaying() || Boolean(roomTable()?.isInHistory && roomFacts().current > 0);

/** Nobody changes his place any more. */
export const areSeatsLocked = (): boolean =>
  isPlaying() || isResultShown() || Boolean(roomTable()?.gameStart);

/** The room's number and its hands. On the way into another room they aren't known. */
export function roomFacts(): { number: number; total: number; current: number } {
  const room = roomTable()?.roomData;
  return { number: room?.roomId ?? 0, total: room?.totalGameCount ?? 0, current: room?.curGameCount ?? 0 };
}

/** Hands that have begun. Before the first of them, the server may count it already. */
export function playedHands(): number {
  const { current } = roomFacts();
  const hasBegun = isHandCounted() || roomTable()?.roomData?.isAtleastPlayOnce();
  return hasBegun ? current : 0;
}
