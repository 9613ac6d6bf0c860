/*
 * Turns the query that the program was launched with into a red packet, an invitation or some
 * other link of an activity. The launch options are fetched when first needed and then kept, and
 * so is the last link that was recognised. The getters and isFromShareLink all go through
 * parseShareParam and narrow its result. After a new launch, clearCache must run first, or the old
 * answers stay.
 */
import type { LaunchOptions } from '../../../core/channel/Channel';
import { sdkMgr } from '../../../core/channel/SDKManager';
import { engine } from '../../../engine/engine';

/** What an activity's link invites to. */
export enum ActivityShareType {
  INVITE = 'invite',
  RED_PACKET = 'redpacket',
  OTHER = 'other',
}

export interface RedPacketParam {
  activityId: number;
  shareType: ActivityShareType.RED_PACKET;
  shareId: string;
}

export interface InviteParam {
  activityId: number;
  shareType: ActivityShareType.INVITE;
  inviteCode: string;
}

/** Whatever the link says, which may replace these two. */
export interface OtherParam {
  activityId: number | string;
  shareType: string;
  [key: string]: unknown;
}

type ShareParam = RedPacketParam | InviteParam | OtherParam;

/**
 * These values of chatType are taken as a group without asking for a ticket.
 */
const GROUP_CHATS = [3, 4];
/** A card that was opened in a chat; the ticket tells that it was a group's. */
const FROM_CARD = 1044;

/** The first of these keys that says something. */
const read = (query: Record<string, string>, ...keys: string[]) =>
  keys.map((key) => query[key]).find(Boolean);

/**
 * The first match wins: a query with both a share id and an invite code is a red packet.
 */
function classify(activityId: number, query: Record<string, string>): ShareParam | null {
  const shareId = read(query, 'shareId', 'share_id');
  if (shareId) return { activityId, shareType: ActivityShareType.RED_PACKET, shareId };
  const inviteCode = read(query, 'inviteCode', 'invite_code', 'code');
  if (inviteCode) return { activityId, shareType: ActivityShareType.INVITE, inviteCode };
  // A query with nothing beyond these keys says nothing about an invitation, so
  // activityId=7&sharetype=5 gives null.
  const isBare = Object.keys(query).every((key) => ['activityId', 'activity_id', 'sharetype'].includes(key));
  // The query is spread last, so its own activityId stays the text '7' and is not strictly equal
  // to 7. A query with activity_id keeps the number.
  return isBare ? null : { activityId, shareType: ActivityShareType.OTHER, ...query };
}

/** Reads the activity's link that the program was started with. */
class ActivityShareParamMgr {
  private launch: LaunchOptions | null = null;
  /**
   * Holds successes alone; a link that gave null is read again at the next call.
   */
  private found: ShareParam | null = null;

  /** Without an id: of any activity. */
  parseShareParam(activityId?: number): ShareParam | null {
    if (this.found && (activityId === undefined || this.found.activityId === activityId)) return this.found;
    const query = this.launchOptions?.query;
    const idText = query && read(query, 'activityId', 'activity_id');
    if (!idText) return null;
    // The query holds text, while callers compare with numbers. Text such as abc becomes NaN and
    // ends in a warning and null.
    const id = Number(idText);
    if (Number.isNaN(id)) {
      engine.console.warn('活动ID格式错误:', idText);
      return null;
    }
    // A link of another activity gives null and leaves what was found before untouched.
    const param = activityId === undefined || activityId === id ? classify(id, query) : null;
    if (param) this.found = param;
    return param;
  }

  isFromShareLink(activityId: number): boolean {
    return this.parseShareParam(activityId)?.activityId === activityId;
  }

  getRedPacketParam(activityId: number): RedPacketParam | null {
    const param = this.parseShareParam(activityId);
    return param?.shareType === ActivityShareType.RED_PACKET ? (param as RedPacketParam) : null;
  }

  /** @others */
  getInviteParam(activityId: number): InviteParam | null {
    const param = this.parseShareParam(activityId);
    return param?.shareType === ActivityShareType.INVITE ? (param as InviteParam) : null;
  }

  /**
   * Leaving the argument out uses the launch options; passing null gives false.
   */
  isFromWeChatGroup(options = this.launchOptions): boolean {
    if (!options) return false;
    const { chatType, scene, shareTicket } = options;
    return GROUP_CHATS.includes(chatType!) || (scene === FROM_CARD && Boolean(shareTicket));
  }

  /** @others */
  clearCache(): void {
    this.launch = null;
    this.found = null;
  }

  /** @others */
  buildShareQuery(activityId: number, params: Record<string, unknown>): string {
    // Drops null and undefined but keeps 0, false and empty text, so { count: 0 } still adds
    // count=0.
    const given = Object.entries(params).filter(([, value]) => value !== undefined && value !== null);
    return [['activityId', activityId], ...given].map((pair) => pair.join('=')).join('&');
  }

  private get launchOptions(): LaunchOptions | null {
    // While there is no channel or it gives no options, the null isn't kept as an answer and the
    // next call asks again.
    this.launch ??= sdkMgr.channel?.getLanchOption() ?? null;
    return this.launch;
  }
}

export const activityShareParamMgr = new ActivityShareParamMgr();
