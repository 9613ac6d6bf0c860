import { pick } from 'es-toolkit';
import { GamePlayer } from '../../../net/records/GamePlayer';

/** Who sits at a seat, and how his hand goes. */
export class DdzPlayerInfo extends GamePlayer {
  /** The own hand. Of others only what is left when the hand is over. */
  handCards: readonly number[] = [];
  handCount = 0;
  /** Since the last lead; empty for a pass, or for nothing yet. */
  lastPlayCards: readonly number[] = [];
  /** Every play of the hand but passes, in order. */
  lastDiscardList: readonly (readonly number[])[] = [];
  /** 0: no call. -1: not asked yet. */
  callScore = -1;
  isLandlord = false;
  doubled = false;
  /** Won or lost in the last hand. */
  winScores = 0;
  /** The server plays for the seat. */
  isTrust = false;
  /** Over the match. */
  curScores = 0;

  setTrust(isTrust: boolean): void {
    this.isTrust = isTrust;
  }

  /** Cards that the hand has already are left out: the server may name the bottom cards twice. */
  addHandCards(cards: readonly number[]): void {
    this.handCards = [...new Set([...this.handCards, ...cards])];
    this.handCount = this.handCards.length;
  }

  addHandCardCount(count: number): void {
    this.handCount = Math.max(0, this.handCount + count);
  }

  getLastRealDiscard(): readonly number[] {
    return this.lastDiscardList.at(-1) ?? [];
  }

  resetRound(): void {
    Object.assign(this, pick(new DdzPlayerInfo(), ofHand));
  }

  override reset(): void {
    super.reset();
    this.resetRound();
    this.curScores = 0;
  }
}

/** What a new hand puts back. */
const ofHand = [
  'handCards',
  'handCount',
  'lastPlayCards',
  'lastDiscardList',
  'callScore',
  'isLandlord',
  'doubled',
  'winScores',
  'isTrust',
] as const satisfies (keyof DdzPlayerInfo)[];
