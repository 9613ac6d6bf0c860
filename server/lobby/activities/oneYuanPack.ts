/*
 * Offers one cheap coin pack until the player has bought it. The `purchased` mark drives the
 * status, the panel and the refusal of a second sale.
 */
import { ActivityId } from '../../../src/core/defs/ActivityDef';
import { Item } from '../../accounts/Item';
import { Code, Refusal } from '../../wire/Refusal';
import { type Activity, always, Status } from './Activity';
import { sell } from './packs';

const pack = { id: 1, yuan: 1, goods: { [Item.coin]: 2000 } };

const ever = always(() => ({ purchased: false }));

/** A first pack, which is sold once. */
export const oneYuanPack: Activity = {
  name: '破冰付费礼包',
  // Partly would be an offer that opens by itself.
  status: (visit) => (ever(visit).purchased ? Status.Done : Status.Claimable),
  panel: (visit) => ({ ...ever(visit), packages: [{ id: pack.id, vals: pack.goods }] }),
  claims: {
    'cproto.ActPurchaseReq': (visit) => {
      const state = ever(visit);
      if (state.purchased) throw new Refusal(Code.NotAllowed, '已购买过1元礼包');
      // The mark is set by the payment and not by the request, so a player who asks but doesn't
      // pay can ask again.
      return sell(visit, ActivityId.ICE_BREAKER, 'act_icebreaker', pack, () => {
        state.purchased = true;
      });
    },
  },
};
