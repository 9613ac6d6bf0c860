/*
 * Sends the activities' requests on their own route and listens for the answers named in
 * `activityReplies`. Requests and answers meet by message name alone: `send` drops the id that
 * `ask` may give, so no caller can match an answer to his request by it.
 */
import { Route } from '../../core/defs/GameDef';
import type { Body } from '../connection/envelope';
import { listen, type ReplyTable, whole } from './replyTable';
import { ask } from './requests';

/**
 * `satisfies` checks the entries against `ReplyTable` but keeps the exact message names in the
 * type, which an annotation would widen.
 */
export const activityReplies = {
  'cproto.ActsListAck': whole,
  'cproto.ActPanelAck': whole,
  'cproto.ActRewardAck': whole,
  'cproto.ActPurchaseAck': whole,
  'cproto.PurchasePkgAck': whole,
  'cproto.ActStatusAck': whole,
} satisfies ReplyTable;

/** Carries the activities' messages. What they mean is known to the server and to the activity's own windows. */
export class ActivitySystem {
  subscribe(): void {
    listen(this, activityReplies);
  }

  ActsListReq(): void {
    this.send('cproto.ActsListReq');
  }
  ActPanelReq(activity_id: number): void {
    this.send('cproto.ActPanelReq', { activity_id });
  }
  /** `req` is the activity's own request, with its `@type`. */
  activityPanelReq(activity_id: number, req: Body): void {
    // Goes out under the same name as `ActPanelReq`, with `req` added.
    this.send('cproto.ActPanelReq', { activity_id, req });
  }
  ActRewardReq(activity_id: number, req: Body): void {
    this.send('cproto.ActRewardReq', { activity_id, req });
  }
  ActPurchaseReq(package_id: number): void {
    this.send('cproto.ActPurchaseReq', { package_id });
  }
  /**
   * `data` is passed on unchecked, so its shape is up to the caller.
   */
  ActEventReq(event_id: number, data: unknown): void {
    this.send('cproto.ActEventReq', { event_id, data });
  }
  RedpacketRcvPanelReq(sender_uid: string): void {
    this.send('cproto.RedpacketRcvPanelReq', { sender_uid });
  }

  private send(name: string, fields?: Record<string, unknown>): void {
    ask(Route.activity, name, fields);
  }
}

export const activitySystem = new ActivitySystem();
