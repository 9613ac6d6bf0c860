import type { Account } from '../../accounts/Account';
import type { Call, Handlers } from '../../accounts/Call';
import { give, take } from '../../accounts/purse';
import type { World } from '../../World';
import type { Fields } from '../../wire/Fields';
import { message } from '../../wire/messages';
import type { Payments } from '../payments';
import { type Activity, remember, Status, type Visit } from './Activity';
import { activities } from './allActivities';
import { startBankruptOffer } from './bankruptGift';

/** Sold like packs, but shown by the account's service. */
const MEMBERSHIP = 104;

/** The service that lists the activities, shows their panels and pays their rewards. */
export class Activities {
  /** For tests: nothing opens by itself. The list then says that all has been taken. */
  isQuiet = false;
  /** For tests: what the list says of an activity until something is claimed: `statuses.set(14, 1)`. */
  readonly statuses = new Map<number, Status>();

  constructor(private readonly payments: Payments) {}

  readonly requests: Handlers = {
    'cproto.ActsListReq': (call) => {
      const acts = Object.keys(activities).map((id) => this.brief(Number(id), call));
      call.answer(message('cproto.ActsListAck', { red_dot: false, acts }));
    },
    'cproto.ActPanelReq': (call) => {
      const activity_id = call.sent.number('activity_id');
      const ack =
        activity_id === MEMBERSHIP ? {} : find(activity_id).panel(this.visit(call, call.sent.record('req')));
      call.answer(message('cproto.ActPanelAck', { activity_id, ack: { ...ack } }));
    },
    'cproto.ActRewardReq': (call) => {
      const activity_id = call.sent.number('activity_id');
      const { name, claims } = find(activity_id);
      const request = call.sent.record('req');
      const claim = claims[request.messageName];
      if (!claim) throw new Error(`${name} answers ${Object.keys(claims)}, and no ${request.messageName}`);
      const undo = remember(call.account);
      const answer = claim(this.visit(call, request));
      const gift = answer.items ?? answer.vals ?? {};
      const { paysBeforeGift } = call.world.habits;
      if (paysBeforeGift) give(call.account, gift);
      const type = `type.googleapis.com/${request.messageName.replace(/Req$/, 'Ack')}`;
      const ack = { '@type': type, ...answer };
      try {
        call.answer(message('cproto.ActRewardAck', { activity_id, ack }));
      } catch (refusal) {
        undo();
        if (paysBeforeGift) take(call.account, gift);
        throw refusal;
      }
      if (!paysBeforeGift) give(call.account, gift);
      this.statuses.delete(activity_id);
    },
    /** Back from sharing something. */
    'cproto.ActEventReq': ({ answer }) => answer(message('cproto.ActEventAck', {})),
  };

  /** A player at a table has too little left to play on. */
  onBankrupt(account: Account, world: World): void {
    if (this.isQuiet) return;
    startBankruptOffer({ account, world });
    account.connection?.send(message('cproto.MatchBanruptAck', {}));
  }

  private brief(activity_id: number, call: Call) {
    const activity = find(activity_id);
    const status = this.isQuiet ? Status.Done : activity.status(this.visit(call, call.sent));
    return { activity_id, name: activity.name, status: this.statuses.get(activity_id) ?? status, end_ts: '' };
  }

  private visit({ account, world }: Call, sent: Fields): Visit {
    return { account, world, payments: this.payments, sent };
  }
}

function find(id: number): Activity {
  const activity = (activities as Partial<Record<number, Activity>>)[id];
  if (!activity) throw new Error(`there is no activity ${id}`);
  return activity;
}
