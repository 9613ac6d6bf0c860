import type { Body } from '../connection/envelope';
import { type MsgHandler, msgQueue, type QueuedMessage } from '../queue/MsgQueue';
import type { BaseGameSystem } from './BaseGameSystem';

/** Binds a game's handlers to the message queue for as long as its table is open. */
export abstract class BaseMsgController {
  msgType = '';
  /** @others */
  isObserver = false;
  protected gameSystem!: BaseGameSystem;

  init(msgType: string, gameSystem: BaseGameSystem): void {
    this.msgType = msgType;
    this.gameSystem = gameSystem;
    this.registerMsgHandle();
    this.addEvent();
  }

  abstract registerMsgHandle(): void;
  abstract unRegisterMsgHandle(): void;
  /** What the controller hears on the bus. */
  abstract addEvent(): void;
  abstract removeEvent(): void;

  /** What the table is to hear now that this has come: servers tell some things twice, or in another order. */
  inOrder(ack: Body): Body[] {
    return [ack];
  }

  /** The game's request builder. */
  getGameReq(): unknown {
    return null;
  }

  /** Called with the table record and the message's body, the controller being `this`. */
  addMsgHandle(name: string, handler: MsgHandler): void {
    msgQueue.addMsgHandle(name, handler);
  }

  removeMsgHandle(name: string): void {
    msgQueue.removeMsgHandler(name);
  }

  /** Queues a message that the game has made itself. */
  pushMsg(_name: string, message: QueuedMessage | null | undefined): void {
    const isWhole = Object.keys(message ?? {}).length > 1;
    if (message && isWhole && this.gameSystem.gameData) msgQueue.pushMsg(message, false, true);
  }

  pauseMsg(bit?: number): void {
    msgQueue.pauseMsg(bit);
  }

  resumeMsg(bit?: number): void {
    msgQueue.resumeMsg(bit);
  }
}
