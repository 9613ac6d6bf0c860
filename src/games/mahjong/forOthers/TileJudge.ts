import type { Hand } from '../state/Hand';

export enum eTypeFanXing {
  eNormal = 0,
  /** All of one suit. Honours don't break it. */
  eQingyise = 1,
}

export default class TileJudge {
  static getCallType(hand: Hand): eTypeFanXing {
    const [counts] = TileJudge.parseTiles(hand);
    return TileJudge._checkQingYiSe(counts) ? eTypeFanXing.eQingyise : eTypeFanXing.eNormal;
  }

  /** How many tiles the hand and its melds have of each of the three suits. */
  static parseTiles(hand: Hand): [number[]] {
    const counts = [0, 0, 0];
    const add = (suit = -1, count = 1) => {
      if (suit in counts) counts[suit]! += count;
    };
    for (const { suit } of hand.getTiles()) add(suit);
    for (const meld of hand.getMeldList()) add(meld.getTileByIndex(1)?.suit, meld.isPeng() ? 3 : 4);
    return [counts];
  }

  static _checkQingYiSe(counts: readonly number[]): boolean {
    return counts.filter((count) => count > 0).length === 1;
  }

  /** By suit and rank: whether the hand waits to be all triplets. */
  static _checkPengPengHu(grid: readonly (readonly number[])[]): boolean {
    const cells = grid.flat();
    const [singles, pairs] = [1, 2].map((wanted) => cells.filter((count) => count === wanted).length);
    return !cells.includes(4) && ((pairs === 2 && singles === 0) || (pairs === 0 && singles === 1));
  }
}
