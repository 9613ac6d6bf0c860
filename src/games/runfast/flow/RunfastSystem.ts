import { msgCenter } from '../../../core/bus/MsgCenter';
import { ApiMsgEnum } from '../../../net/Api';
import { PokerSystem } from '../../../table/flow/PokerSystem';
import { beginHand } from '../../../table/flow/tableViews';
import { RunfastViewEvents } from '../rules/RunfastDef';
import { RunfastData, RunfastPlayerInfo } from '../state/RunfastData';
import { runfastAcks } from '../state/runfastAcks';

class RunfastSystem extends PokerSystem<RunfastData> {
  constructor() {
    super({
      scene: 'runfastScene.prefab',
      sceneParts: ['runfastJdPlayView.prefab', 'runfast_bg_zyz_1.jpg'],
      newTable: (matchId, gameType) => new RunfastData(matchId, gameType),
      newPlayer: () => new RunfastPlayerInfo(),
      controllerName: 'runfast_ack_msg',
      wrapper: ApiMsgEnum.RunfastAck,
      acks: runfastAcks,
      events: {
        'cproto.TablePlayerAck': (_table, { seat = 0 }) =>
          msgCenter.notify(RunfastViewEvents.TABLE_PLAYER, { seat }),
        'pb.RunfastGameStartAck': beginHand,
      },
    });
  }

  get rfData(): RunfastData | null {
    return this.gameData;
  }

  /** No cards: a pass. */
  sendPlay(cards: readonly number[]): void {
    this.answer(ApiMsgEnum.RunfastPlayReq, { cards });
  }
}

export const runfastSystem = new RunfastSystem();
