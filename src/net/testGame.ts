/*
 * Builds a minimal game on the real base classes, so that tests can watch entering, playing and
 * leaving without the rules of a real one. Entering gives the game a controller, whose handler
 * writes table messages to the log; leaving clears the game and announces the lobby scene. The
 * classes share the one `game` object through their closure.
 */
import type { GameType } from '../core/defs/GameDef';
import type { UIData } from '../ui/UIData';
import type { Body } from './connection/envelope';
import type { MatchEntry } from './systems/BaseGameSystem';

/** The smallest game that a client can play. Import it after `testClient`, whose modules it joins. */
export async function testGame() {
  const { msgCenter } = await import('../core/bus/MsgCenter');
  const { UIStateType } = await import('../core/defs/UIEnum');
  const { BaseGameSystem } = await import('./systems/BaseGameSystem');
  const { BaseMsgController } = await import('./systems/BaseMsgController');
  const { GameData } = await import('./records/GameData');
  const { GamePlayer } = await import('./records/GamePlayer');

  // A test sets `isOver` by hand to put the table in its result stage; `resets` counts resets that
  // the base class has finished.
  class TestData extends GameData {
    isOver = false;
    resets = 0;
    isResultDataStage(): boolean {
      return this.isOver;
    }
    override resetGame(): void {
      super.resetGame();
      this.resets++;
    }
  }

  class TestController extends BaseMsgController {
    registerMsgHandle(): void {
      // A body with seat 2 logs 'play 2'. `game` is assigned further down, but controllers are
      // made only in `enterGame`, when it exists.
      this.addMsgHandle('pb.DdzPlayAck', (_table: TestData, { seat }: Body) => game.log.push(`play ${seat}`));
    }
    unRegisterMsgHandle(): void {
      this.removeMsgHandle('pb.DdzPlayAck');
    }
    addEvent(): void {
      game.controllers++;
    }
    removeEvent(): void {
      game.controllers--;
    }
  }

  class TestGame extends BaseGameSystem<TestData> {
    /** What happened to the game, in order. */
    log: string[] = [];
    /** Those that listen on the bus. */
    controllers = 0;
    createGameData(matchId: number, gameType: GameType): void {
      this.gameData = new TestData(matchId, gameType);
    }
    createPlayerInfo() {
      return new GamePlayer();
    }
    override enterGame(entry: MatchEntry): void {
      super.enterGame(entry);
      this.msgController = new TestController();
      this.msgController.init('test_ack_msg', this);
      this.log.push(`enter ${entry.matchId}`);
    }
    /**
     * The game is cleared before the lobby is announced, so listeners to that event find it
     * already gone. With `onlyHall`, `inHall` is never called.
     */
    override exitToHallFromGame(onlyHall = false, inHall?: () => void, isSending = true): void {
      super.exitToHallFromGame(onlyHall, inHall, isSending);
      this.log.push(`leave ${onlyHall} ${isSending}`);
      this.clear();
      msgCenter.notify(UIStateType.Open, { prefabName: 'hallScene.prefab' } as UIData);
      if (!onlyHall) inHall?.();
    }
    override handleMsg(name: string): void {
      this.log.push(`view ${name}`);
    }
  }

  const game = new TestGame();
  return game;
}
