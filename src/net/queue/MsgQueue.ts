import { msgCenter } from '../../core/bus/MsgCenter';
import { GameUtil, MatchType, tournamentTypes } from '../../core/defs/GameDef';
import { type TimerEntry, timer } from '../../core/Timer';
import { engine } from '../../engine/engine';
import { guard } from '../../engine/errors';
import { events } from '../../engine/events';
import { host } from '../../host/host';
import { type Body, messageName, TYPE_URL } from '../connection/envelope';
import { NetworkEvent, networkNewMgr } from '../connection/NetworkNewManager';
import type { BaseGameSystem } from '../systems/BaseGameSystem';
import { gameSystemMgr } from '../systems/GameSystemManager';
import { unwrapGameAck } from './unwrapGameAck';

/** Hold bits with one meaning everywhere. The games have bits of their own. */
export enum HoldMsg {
  /** From the first login until the lobby is open. */
  START_CLIENT_ACK_MSG_INIT = 1 << 20,
}

export const MsgProcessForStackFinish = 'MsgProcessForStackFinish';

/** A `RecvMessage`, or a record made by a game that has at least this much of one. */
export interface QueuedMessage {
  data?: { ack?: unknown };
  isGameMsg?: boolean;
  /** In milliseconds. */
  arrival?: number;
}

/** Gets the whole record; for a game's own message the table record and the message's body. */
// biome-ignore lint/suspicious/noExplicitAny: each message has a handler of its own form
export type MsgHandler = (...args: any[]) => void;

/** Milliseconds from the begin of a history block to its end. */
const historyTimeout = 10_000;
const historyBegin = `${TYPE_URL}cproto.HisBeginAck`;
const historyEnd = `${TYPE_URL}cproto.HisEndAck`;
const tableStart = `${TYPE_URL}cproto.StartClientAck`;
const matchEnd = `${TYPE_URL}cproto.StageOverAck`;
const roomEnd = `${TYPE_URL}cproto.FDResultAck`;
const bodyOf = ({ data }: QueuedMessage) => data?.ack as Body | null | undefined;
const typeOf = (record: QueuedMessage) => bodyOf(record)?.['@type'];
/** What ends that which a table start is for; nothing does at coin tables. */
function endFor(start: QueuedMessage): string {
  const type = GameUtil.MathTypeString2Type(String(bodyOf(start)?.match_type));
  if (type === MatchType.FDTABLE) return roomEnd;
  return tournamentTypes.includes(type) ? matchEnd : '';
}

/**
 * Match and table messages in order of arrival, one a frame, so that an animation can hold up the next one. A
 * hold is a bit, not a counter: whoever frees a bit frees it for all.
 */
export class MsgQueue {
  private queue: QueuedMessage[] = [];
  private readonly handlers = new Map<string, MsgHandler>();
  private holdBits = 0;
  /** Until an animation has been seen. */
  isHeld = false;
  private frameTimer: TimerEntry | null = null;
  private isReplaying = false;
  /** From the player's return to the program until the server has answered. */
  private isReturning = false;
  /** Milliseconds since the arrival of the message being handled: the server has counted on meanwhile. */
  waited = 0;

  /** A table that ran on without the player is being replayed. */
  get inHistory(): boolean {
    return this.isReplaying;
  }

  /** The server has said where the player goes from here: to a table, or to the result of his match or room. */
  get leadsOn(): boolean {
    return [tableStart, matchEnd, roomEnd].some((type) => this.lastOf(type) >= 0);
  }

  /** Keeps the handlers: the message systems have registered theirs before. */
  init(): void {
    this.reset();
    this.startSchedule();
    events.offOwner(this);
    events.on('show', this.onReturn, this);
    msgCenter.on(NetworkEvent.answered, this, this.onAnswer);
  }

  startSchedule(): void {
    this.frameTimer ??= timer.frameLoop(1, this, this.onFrame);
  }

  addMsgHandle(name: string, handler: MsgHandler): void {
    this.handlers.set(name, handler);
  }

  removeMsgHandler(name: string): void {
    this.handlers.delete(name);
  }

  /** Immediate: now, whatever is queued or held. */
  pushMsg(record: QueuedMessage, isImmediate = false, isGameMsg = false): void {
    record.isGameMsg = isGameMsg;
    record.arrival = host.uptime();
    if (isImmediate) this.handle(record);
    else this.queue.push(record);
    if (typeOf(record) === historyBegin) timer.once(historyTimeout, this, this.checkHistory);
  }

  /** Without a bit, until anybody frees any bit. */
  pauseMsg(bit = 0): void {
    this.holdBits |= bit;
    this.isHeld = true;
  }

  resumeMsg(bit = 0): void {
    this.holdBits = bit ? this.holdBits & ~bit : 0;
    // Not `> 0`: bit 31 makes the number negative.
    if (this.holdBits === 0) this.isHeld = false;
  }

  forceResume(): void {
    this.resumeMsg();
  }

  reset(): void {
    this.queue = [];
    this.forceResume();
  }

  /** Catches up at once, without the games' view events. What is pushed meanwhile is dropped. */
  msgProcessForStack(): void {
    const records = this.queue.splice(0);
    this.replay(records);
    if (records.length > 0) msgCenter.notify(MsgProcessForStackFinish);
    this.reset();
  }

  /**
   * Whoever has been away sees the table as it is now. The newest message alone is played, since it may ask for a
   * decision. Away from a table the queue is empty, or waits for the lobby.
   */
  private catchUp(): void {
    this.dropStaleStarts();
    if (!this.isAtTable || this.queue.length < 2 || this.unfinishedHistory() >= 0) return;
    const newest = this.queue.pop()!;
    this.replay(this.queue.splice(0));
    this.queue.push(newest);
    this.forceResume(); // from animations of what is over
    msgCenter.notify(MsgProcessForStackFinish);
  }

  private get isAtTable(): boolean {
    return Boolean(gameSystemMgr.curGameSystem?.gameData);
  }

  /** A table start leads nowhere when another one has come after it, or the end of the tournament or room that it's for. */
  private dropStaleStarts(): void {
    const last = this.lastOf(tableStart);
    const leads = (record: QueuedMessage, i: number) => i === last && i > this.lastOf(endFor(record));
    this.queue = this.queue.filter((record, i) => typeOf(record) !== tableStart || leads(record, i));
  }

  /**
   * After a lost connection no end will come for a history block, and everything would wait behind it. The next one
   * names the player's table anew.
   */
  dropUnfinishedHistory(): void {
    this.isReturning = false;
    const begin = this.unfinishedHistory();
    if (begin >= 0) this.queue.length = begin;
    this.queue = this.queue.filter((record) => typeOf(record) !== tableStart);
  }

  /** A new connection has the table replayed anew. */
  private checkHistory(): void {
    if (this.unfinishedHistory() < 0) return;
    engine.console.warn('MsgQueue', 'a history block has no end');
    networkNewMgr.handleClose();
  }

  /** Where a history block begins that has no end yet; -1 for none. Its begin may have come more than once. */
  private unfinishedHistory(): number {
    const end = this.lastOf(historyEnd);
    return this.queue.findIndex((record, i) => i > end && typeOf(record) === historyBegin);
  }

  private onReturn(): void {
    this.isReturning = this.isAtTable;
    this.catchUp();
  }

  /** A phone may have kept back what came meanwhile. All that the server said before this answer is past, too. */
  private onAnswer(): void {
    if (this.isReturning) this.catchUp();
    this.isReturning = false;
  }

  private lastOf(type: string): number {
    return this.queue.findLastIndex((record) => typeOf(record) === type);
  }

  private onFrame(): void {
    const first = this.queue[0];
    if (this.isHeld || !first) return;
    if (typeOf(first) === historyBegin) {
      this.replay(this.queue.splice(0, this.lastOf(historyEnd) + 1));
    } else {
      this.queue.shift();
      this.handle(first);
    }
  }

  private replay(block: QueuedMessage[]): void {
    this.isReplaying = true;
    for (const record of block) this.handle(record, true);
    this.isReplaying = false;
  }

  /** An error in a handler loses its own message and no other. */
  private handle(record: QueuedMessage, isReplay = false): void {
    const now = host.uptime();
    this.waited = now - (record.arrival ?? now);
    guard(`the message ${messageName(record.data?.ack)}`, () => this.msgProcess(record, isReplay));
  }

  private msgProcess(record: QueuedMessage, isReplay: boolean): void {
    const ack = record.data?.ack as Body | undefined;
    if (!ack) {
      engine.console.warn('msgProcess: a message without a body was dropped');
      return;
    }
    const name = messageName(ack);
    if (name === 'cproto.TableMsgAck') this.gameProcess(ack, isReplay);
    else this.handlers.get(name)?.(record);
  }

  private gameProcess(tableAck: Body, isReplay: boolean): void {
    const ack = unwrapGameAck(tableAck);
    const game = gameSystemMgr.curGameSystem;
    if (!ack || !game) {
      engine.console.warn('msgProcess: no game is running for', messageName(ack));
      return;
    }
    for (const each of game.msgController?.inOrder(ack) ?? [ack])
      guard(`the message ${messageName(each)}`, () => this.handToGame(each, game, isReplay));
  }

  private handToGame(ack: Body, game: BaseGameSystem, isReplay: boolean): void {
    const name = messageName(ack);
    const handler = this.handlers.get(name);
    if (!handler) {
      engine.console.warn('msgProcess no handle function for msg type:', name, 'cproto.TableMsgAck');
      return;
    }
    const read = game.readMsg(ack);
    handler.call(game.msgController, game.gameData, read);
    if (!isReplay) game.handleMsg(name, read);
    // Whom the server plays for, it says between two hands too.
    if (!name.startsWith('pbbase.') && game.gameData?.resume()) msgCenter.notify(MsgProcessForStackFinish);
  }
}

export const msgQueue = new MsgQueue();
