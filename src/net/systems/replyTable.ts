import { msgCenter } from '../../core/bus/MsgCenter';
import type { Payload } from '../../core/bus/News';
import { convertMsg2ViewMsg, type ViewMsg } from '../../core/bus/viewMsg';
import type { RecvMessage } from '../connection/envelope';
import type { Reply, ReplyName } from '../replies/Schema';

/** What a row returns when the views don't hear of the message, or hear of it in another way. */
export const unheard = Symbol('unheard');

/**
 * What a system does with each message of the server. A row brings the records up to date and returns what the
 * views are told, so that they always find the records as the message left them.
 *
 *   'cproto.ItemsAck': ({ items }) => userinfo.Update(items),
 */
export type ReplyTable<More extends unknown[] = []> = {
  [Name in ReplyName]?: (ack: Reply<Name>, message: RecvMessage<Name>, ...more: More) => unknown;
};

/** The row of a message that only passes through. */
export const whole = <Ack>(ack: Ack): Ack => ack;

type Row<More extends unknown[]> = (ack: unknown, message: RecvMessage, ...more: More) => unknown;

/** The names of a table with a function that handles each one's message. */
export function handlersOf<More extends unknown[] = []>(
  table: ReplyTable<More>,
): [ReplyName, (message: RecvMessage, ...more: More) => void][] {
  return Object.entries(table).map(([name, row]) => [
    name as ReplyName,
    (message, ...more) => {
      const payload = (row as Row<More>)(message.data.ack, message, ...more);
      if (payload !== unheard) tellViews(name, payload);
    },
  ]);
}

/** Lets a system hear the messages of its table as they arrive. */
export function listen(system: object, table: ReplyTable): void {
  for (const [name, handle] of handlersOf(table)) msgCenter.on(name, system, handle);
}

export function tellViews<Name extends string>(name: Name, payload?: Payload<ViewMsg<Name>>): void {
  msgCenter.notify(convertMsg2ViewMsg(name), payload);
}
