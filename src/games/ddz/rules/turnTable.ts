import type { DdzCardType } from './DdzDef';
import type { DdzSurplusTracker } from './DdzSurplusTracker';

/** What the advice for the own turn reads of the table record. */
export interface DdzTurnTable {
  readonly selfSeat: number;
  readonly lordSeat: number;
  readonly lastPlayCards: readonly number[];
  readonly lastCardType: DdzCardType;
  /** The seat before the own one passed. */
  readonly lastActionWasPass: boolean;
  readonly surplus: DdzSurplusTracker;
  getPlayerCnt(): number;
  getPlayer(seat: number): { readonly handCount: number } | null | undefined;
  getSelfPlayer(): { readonly handCards: readonly number[] } | null | undefined;
}
