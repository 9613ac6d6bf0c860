import type { RecvMessage } from '../connection/envelope';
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

type ViewNews = { [Name in keyof Rows & ReplyName as `convertMsg2ViewMsg${Name}`]: Told<Name> };

/** As they arrive, before any system has heard of them. */
type Messages = { [Name in ReplyName]: RecvMessage<Name> };

declare module '../../core/bus/News' {
  interface News extends ViewNews, Messages {}
}
