/*
 * Sets up the table system for this game by handing PokerSystem the scene, the maker of table
 * records and the acks. Both start nodes share the one instance below.
 */
import { PokerSystem } from '../../../table/flow/PokerSystem';
import { RunfastData } from '../state/RunfastData';
import { runfastAcks } from '../state/runfastAcks';

class RunfastSystem extends PokerSystem<RunfastData> {
  constructor() {
    super({
      scene: 'runfastScene.prefab',
      sceneParts: ['runfastJdPlayView.prefab', 'runfast_bg_zyz_1.jpg'],
      newTable: (matchId, gameType) => new RunfastData(matchId, gameType),
      controllerName: 'runfast_ack_msg',
      wrapper: 'pb.RunfastAck',
      acks: runfastAcks,
    });
  }

  /** Null when the player is at no table. */
  get rfData(): RunfastData | null {
    return this.gameData;
  }

  /** No cards: a pass. */
  sendPlay(cards: readonly number[]): void {
    // An empty list goes out in the same request, so passing needs none of its own.
    this.answer('pb.RunfastPlayReq', { cards });
  }
}

export const runfastSystem = new RunfastSystem();
