import { type Message, message } from './messages';

/** Codes by which clients know what to do; the last group is this server's own and only shown. */
export enum Code {
  SignInFirst = 1000,
  UnknownToken = 1008,
  TooPoor = 2003,
  TooRich = 2019,
  TooRichToContinue = 2002,
  TooPoorToContinue = 2013,

  WrongPassword = 3001,
  NotOffered = 3002,
  NotAllowed = 3003,
}

/** Thrown by whatever handles a request; the client gets it as an error reply. */
export class Refusal extends Error {
  constructor(
    readonly code: number,
    message: string,
    readonly detail = '',
  ) {
    super(message);
  }
}

export const errorReply = ({ code, message: text, detail }: Refusal): Message =>
  message('cproto.ErrorAck', { code, message: text, detail });
