import type { ActivityId } from '../../../src/core/defs/ActivityDef';
import type { Items } from '../../accounts/Item';
import { message } from '../../wire/messages';
import type { Answer, Visit } from './Activity';

export interface Pack {
  id: number;
  yuan: number;
  goods: Items;
}

/** The answer to a wish for a pack: it is delivered when it has been paid. */
export function sell(
  visit: Visit,
  activity: ActivityId,
  /** What its product ids begin with. */
  kind: string,
  { id, yuan, goods }: Pack,
  onPaid: () => void,
): Answer {
  const product = { productId: `${kind}_${id}_${yuan}`, yuan, goods };
  const needed = visit.payments.offer('activity', visit, product, () => {
    onPaid();
    const bought = { activity_id: activity, pkg_id: id, items: goods };
    visit.account.connection?.send(message('cproto.PurchasePkgAck', bought));
  });
  return { '@type': 'type.googleapis.com/cproto.NeedPayAck', ...needed };
}
