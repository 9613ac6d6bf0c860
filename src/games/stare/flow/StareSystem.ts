import { PokerSystem } from '../../../table/flow/PokerSystem';
import { StareData } from '../state/StareData';
import { stareAcks } from '../state/stareAcks';

class StareSystem extends PokerSystem<StareData> {
  constructor() {
    super({
      scene: 'stareScene.prefab',
      sceneParts: ['starePokerPlayScene.prefab', 'starepoker_bg.jpg', 'starepoker_card.png'],
      newTable: (matchId, gameType) => new StareData(matchId, gameType),
      controllerName: 'stare_ack_msg',
      wrapper: 'pb.SZAck',
      acks: stareAcks,
    });
  }

  /** Null when the player is at no table. */
  get stareData(): StareData | null {
    return this.gameData;
  }

  /** No cards: a pass. */
  sendPlay(cards: readonly number[]): void {
    this.answer('pb.SZPlayReq', { cards });
  }
}

export const stareSystem = new StareSystem();
