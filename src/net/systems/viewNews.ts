import type { ViewMsg } from '../../core/bus/viewMsg';
import type { EventId } from '../../core/defs/EventDef';
import type { AckEnvelope, RecvMessage } from '../connection/envelope';
import type { Reply, ReplyName } from '../replies/Schema';
import type { activityReplies } from './ActivitySystem';
import type { accountReplies } from './accountReplies';
import type { matchReplies } from './MatchSystem';
import type { progressReplies } from './progressReplies';
import type { whole } from './replyTable';
import type { tableReplies } from './tableReplies';

type Rows = typeof accountReplies &
  typeof activityReplies &
  typeof matchReplies &
  typeof progressReplies &
  typeof tableReplies;

/** What the views are told of a message: what its row returns. */
type Told<Name extends keyof Rows & ReplyName> = Rows[Name] extends typeof whole
  ? Reply<Name>
  : Exclude<ReturnType<Rows[Name]>, symbol>;

type Rewritten = { [Name in keyof Rows & ReplyName as Told<Name> extends never ? never : Name]: Told<Name> };

/** What a row posts by itself. */
interface Steps {
  'cproto.GameBeginAck': AckEnvelope<Reply<'cproto.GameBeginAck'>>;
  /** None when a replay has ended at the result. */
  'cproto.GameOverAck': AckEnvelope<Reply<'cproto.GameOverAck'>> | undefined;
  'cproto.HisBeginAck': [];
  'cproto.HisEndAck': [];
  [EventId.ENTER_MATCH_ACK]: AckEnvelope<Reply<'cproto.EnterGameAck'>>;
  /** `param` says why there is no further hand. */
  [EventId.CONTINUE_ACK]: { ack?: Reply<'cproto.ContinueAck'>; param?: string };
  [EventId.REST_ACK]: AckEnvelope<Reply<'cproto.RestAck'>>;
  [EventId.BEGIN_HAND_ACK]: [];
  [EventId.HAND_OVER_ACK]: [];
  [EventId.HISTORY_BEGIN_ACK]: [];
  [EventId.HISTORY_END_ACK]: [];
}

type ViewNews = { [Name in keyof (Rewritten & Steps) as ViewMsg<Name>]: (Rewritten & Steps)[Name] };

/** As they arrive, before any system has heard of them. */
type Messages = { [Name in ReplyName]: RecvMessage<Name> };

declare module '../../core/bus/News' {
  interface News extends ViewNews, Messages {}
}
