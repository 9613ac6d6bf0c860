import { engine } from '../../engine/engine';
import type { RecvMessage } from '../connection/envelope';
import type { Reply } from '../replies/Schema';

/** The codes that the program knows. Others belong to whoever registers for them. */
export enum ErrorCode {
  LOGIN_INVALID = 1000,
  LOGIN_FREQUENTLY = 1006,
  LOGIN_TOKEN_INVALID = 1008,
  InsufficientBalance = 2003,
  /** For the chosen table. */
  PlayerBalanceHigh = 2019,
}

const loginWords = ['未登录', '未授权', 'unauthorized', 'login', 'session'];
const loginDetails = ['未登录', '未授权'];
const mentions = (text: string, words: string[]) => words.some((word) => text.includes(word));

/** Whether it's said to somebody who isn't signed in, as far as that service knows. */
export const isForStranger = ({ code, message, detail }: Reply<'cproto.ErrorAck'>): boolean =>
  code === ErrorCode.LOGIN_INVALID || mentions(message, loginWords) || mentions(detail, loginDetails);

/** True: dealt with, nobody else hears of the error. */
export type ErrorHandler = (
  code: number,
  message: string,
  detail: string,
  record: RecvMessage<'cproto.ErrorAck'>,
) => boolean;

const handlers = new Map<number, ErrorHandler[]>();

/** In place of a code: for whoever knows his errors by the request that they answer, and so hears them first. */
export const ANY_ERROR = -1;

/** Lets anybody deal with errors of a code before the player sees them. */
export function registerErrorHandler(code: number, handler: ErrorHandler): void {
  handlers.set(code, [...(handlers.get(code) ?? []), handler]);
}

/** Without a handler, all of the code. */
export function unregisterErrorHandler(code: number, handler?: ErrorHandler): void {
  const list = handlers.get(code) ?? [];
  const at = handler ? list.indexOf(handler) : -1;
  if (!handler) handlers.delete(code);
  else if (at >= 0) handlers.set(code, list.toSpliced(at, 1));
}

/** Whether a handler has dealt with the error. */
export function isClaimed(record: RecvMessage<'cproto.ErrorAck'>): boolean {
  const { code, message, detail } = record.data.ack;
  return [...(handlers.get(ANY_ERROR) ?? []), ...(handlers.get(code) ?? [])].some((handler) => {
    try {
      return handler(code, message, detail, record);
    } catch (error) {
      engine.console.error('ErrorSystem', `错误码 ${code} 的处理回调执行失败:`, error);
      return false;
    }
  });
}
