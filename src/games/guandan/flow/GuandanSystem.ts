import { msgCenter } from '../../../core/bus/MsgCenter';
import { timer } from '../../../core/Timer';
import type { MatchEntry } from '../../../net/systems/BaseGameSystem';
import { way } from '../../../net/systems/way/way';
import { PokerSystem } from '../../../table/flow/PokerSystem';
import { openLandResult } from '../../../table/flow/tableViews';
import { GuandanViewEvents as View } from '../rules/GuandanDef';
import { GuandanData } from '../state/GuandanData';
import { guandanAcks, tributeNames } from '../state/guandanAcks';

/** Milliseconds after a hand in which its result opens, whatever the table still shows. */
const RESULT_LIMIT = 8000;

class GuandanSystem extends PokerSystem<GuandanData> {
  constructor() {
    super({
      scene: 'guandanScene.prefab',
      sceneParts: ['guandanPlayScene.prefab', 'guandan_jbc_bg.png'],
      newTable: (matchId, gameType) => new GuandanData(matchId, gameType),
      controllerName: 'guandan_ack_msg',
      wrapper: 'pb.GuandanAck',
      otherNames: tributeNames,
      answersWrappedAnimations: true,
      acks: guandanAcks,
    });
  }

  override enterGame(entry: MatchEntry): void {
    super.enterGame(entry);
    msgCenter.on(View.GAME_OVER, this, this.awaitResult);
  }

  private awaitResult(): void {
    timer.once(RESULT_LIMIT, this, this.openResult);
  }

  /** Unless the player has gone on from it. The next hand may have been replayed, which no event tells. */
  private openResult(): void {
    if (this.gameData?.isResultStage() && !way.isStaying) openLandResult();
  }

  /** Null when the player is at no table. */
  get gdData(): GuandanData | null {
    return this.gameData;
  }

  /** No cards: a pass. */
  sendPlay(cards: readonly number[]): void {
    this.answer('pb.GuandanPlayReq', { cards });
  }

  sendContribute(card: number): void {
    this.answer('pb.GuandanContributeReq', { card });
  }

  sendReturn(card: number): void {
    this.answer('pb.GuandanReturnReq', { card });
  }

  override ExitGame(): void {
    super.ExitGame();
    timer.clearAll(this);
  }
}

export const guandanSystem = new GuandanSystem();
