import { HoldMsg } from '../../../../core/defs/MahjongDef';
import { timer } from '../../../../core/Timer';
import { bankruptGiftPopupController } from '../../../../hall/activities/bankrupt/BankruptGiftPopupController';
import { uiManager } from '../../../../ui/UIManagerEx';
import { hold, release } from '../../flow/QueueHolds';
import { mahjongData } from '../../state/currentTable';
import type { TableRecord } from '../../state/TableRecord';
import { sides } from '../sides';
import type { MahjongParts } from './MahjongParts';

/** So long everybody can read what a hand has brought. */
const HAND_MS = 4000;

/** What everybody has, and what a change of it looks like. */
export class Scores {
  constructor(private readonly table: MahjongParts) {}

  refresh(): void {
    for (const side of sides) {
      const score = mahjongData()?.getPlayerInfoBySide(side)?.getScore();
      if (score !== undefined) this.table.seats.setScoreBySide(side, score);
    }
  }

  /** By seat. */
  float(data: TableRecord, scores: readonly number[]): void {
    const { floats } = this.table;
    if (scores.every((score) => !score)) return;
    floats.addScoreLabel(sides.map((side) => scores[data.getSeatBySide(side)] ?? 0));
    hold(HoldMsg.HOLD_BIT_SCORE_CHANGE);
    floats.start(() => release(HoldMsg.HOLD_BIT_SCORE_CHANGE));
  }

  /** After a hand its result gives way to what everybody has won. */
  showTotal(data: TableRecord, isShown: boolean): void {
    const { floats } = this.table;
    const result = uiManager.getNodeByName('landResult.prefab');
    // Inactive it would lose the very touch that shows them.
    if (result) result.opacity = isShown ? 0 : 255;
    if (isShown) {
      floats.showTotal(ofHand(data));
      return;
    }
    floats.reset();
    bankruptGiftPopupController.tryShowPendingInGame();
  }

  /** The same for a moment. */
  recall(data: TableRecord): void {
    const { floats } = this.table;
    floats.showTotal(ofHand(data));
    timer.once(HAND_MS, floats, floats.reset); // the next hand resets them too
  }
}

/** By side. */
const ofHand = (data: TableRecord): number[] =>
  sides.map((side) => data.getPlayerInfoBySide(side)?.getnCurScore() ?? 0);
