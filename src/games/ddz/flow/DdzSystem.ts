import { PokerSystem } from '../../../table/flow/PokerSystem';
import { DdzData } from '../state/DdzData';
import { ddzAcks } from '../state/ddzAcks';

/** Dou Di Zhu, shuffled or not. */
class DdzSystem extends PokerSystem<DdzData> {
  constructor() {
    super({
      scene: 'ddzScene.prefab',
      sceneParts: ['ddzJdPlayView.prefab'],
      newTable: (matchId, gameType) => new DdzData(matchId, gameType),
      controllerName: 'ddz_ack_msg',
      wrapper: 'pb.DdzAck',
      acks: ddzAcks,
    });
  }

  /** Null when the player is at no table. */
  get ddzData(): DdzData | null {
    return this.gameData;
  }

  /** 0: no call. */
  sendCall(score: number): void {
    this.answer('pb.DdzCallReq', { score });
  }

  sendDouble(doubled: boolean): void {
    this.answer('pb.DdzDoubleReq', { doubled });
  }

  /** No cards: a pass. */
  sendPlay(cards: readonly number[]): void {
    this.answer('pb.DdzPlayReq', { cards });
  }
}

export const ddzSystem = new DdzSystem();
