import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { EventId } from '../../core/defs/EventDef';
import { GameMsgEvents } from '../../core/defs/GameMsgEvents';
import { engine } from '../../engine/engine';
import { type Body, messageName, type RecvMessage, TYPE_URL } from '../../net/connection/envelope';
import { msgQueue } from '../../net/queue/MsgQueue';
import { BaseMsgController } from '../../net/systems/BaseMsgController';
import { Repeats } from '../../net/systems/Repeats';
import type { PokerData } from '../state/PokerData';
import { type AckTable, handleAck } from './acks';
import { sendToTable } from './sendToTable';

/** All animations of a table hold its messages back with the same bit; others may name one of their own. */
const HOLD_BIT = 1;

/**
 * Leads a poker game's messages from the queue to its table of rows, in whichever form they come: by themselves in
 * a message of the table, there in the game's own wrapper, or outside any message of the table.
 */
export class PokerMsgController<Table extends PokerData> extends BaseMsgController {
  private readonly names: string[];
  private repeats = new Repeats();

  /** `answersWrapped`: also an animation that comes in the wrapper, as not every game's server waits for it there. */
  constructor(
    wrapper: string,
    private readonly rows: AckTable<Table>,
    private readonly answersWrapped = false,
  ) {
    super();
    const own = Object.keys(rows).filter((name) => !name.startsWith('cproto.')); // else it's the match's own
    this.names = [...new Set([wrapper, ...own, 'pbbase.AnimationAck'])];
  }

  override registerMsgHandle(): void {
    for (const name of this.names) this.addMsgHandle(name, this.handle);
    this.addMsgHandle('pbbase.AnimationAck', this.answerAnimation);
  }

  override unRegisterMsgHandle(): void {
    for (const name of this.names) this.removeMsgHandle(name);
  }

  override addEvent(): void {
    msgCenter.on(GameMsgEvents.GAME_LOCK_MSG, this, (bit = HOLD_BIT) => this.pauseMsg(bit));
    msgCenter.on(GameMsgEvents.GAME_UNLOCK_MSG, this, (bit = HOLD_BIT) => this.resumeMsg(bit));
    for (const name of this.names) msgCenter.on(name, this, this.queue);
    // It tells the whole hand anew.
    msgCenter.on(convertMsg2ViewMsg(EventId.HISTORY_BEGIN_ACK), this, () => {
      this.repeats = new Repeats();
    });
  }

  override removeEvent(): void {
    msgCenter.offAll(this);
  }

  /** What still waits was meant for the table that is left. */
  Stop(): void {
    msgQueue.reset();
  }

  private handle(table: Table, ack: Body): void {
    if (this.answersWrapped && messageName(ack) === 'pbbase.AnimationAck') {
      this.answerAnimation(table, ack);
      return;
    }
    if (this.repeats.has(ack)) return;
    if (!handleAck(this.rows, table, ack)) engine.console.warn('no row for', messageName(ack));
  }

  /** The server may wait for the answer, whatever the table is showing. */
  private answerAnimation(table: Table, { seat = table.selfSeat, requestid = 0 }: Body): void {
    sendToTable('pbbase.AnimationReq', { seat, requestid });
  }

  /** What came by itself waits behind the table's earlier messages. */
  private queue({ data }: RecvMessage): void {
    const ack = { '@type': `${TYPE_URL}cproto.TableMsgAck`, msg: { ack: data.ack } };
    msgQueue.pushMsg({ data: { ack } }, false, true);
  }
}
