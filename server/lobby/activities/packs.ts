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
  { account, world, payments }: Visit,
  activity: number,
  /** What its product ids begin with. */
  kind: string,
  { id, yuan, goods }: Pack,
  onPaid: () => void,
): Answer {
  const session_id = world.nextNumber();
  const product_id = `${kind}_${id}_${yuan}`;
  payments.offer(session_id, account, product_id, yuan, goods, () => {
    onPaid();
    const bought = { activity_id: activity, pkg_id: id, items: goods };
    account.connection?.send(message('cproto.PurchasePkgAck', bought));
  });
  return {
    '@type': 'type.googleapis.com/cproto.NeedPayAck',
    server_type: 'activity',
    server_id: '1',
    session_id,
    product_id,
    price: yuan,
  };
}
