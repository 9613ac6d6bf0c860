import { DecoCategory } from '../../../src/core/defs/DecoDef';
import { lend } from '../../accounts/decorations';
import { Item } from '../../accounts/Item';
import { Code, Refusal } from '../../wire/Refusal';
import { type Activity, always, Status } from './Activity';

/** To wear for a day. */
const lent = [DecoCategory.POKER_TABLE, DecoCategory.POKER_TILE_BACK];
const GILDED = 3;
const DAY_SECONDS = 86_400;

const gift = always(() => ({ isTaken: false }));

/** The welcome. It's offered only where somebody asks for it, since it leads on to the guide for new players. */
export const newUserGift: Activity = {
  name: '新用户登录礼包',
  status: (visit) => (gift(visit).isTaken ? Status.Done : Status.Closed),
  panel: () => ({}),
  claims: {
    'cproto.WelcomeGiftRewardReq': (visit) => {
      const state = gift(visit);
      if (state.isTaken) throw new Refusal(Code.NotAllowed, '礼包已经领取');
      state.isTaken = true;
      for (const category of lent) lend(visit.account, visit.world, category, GILDED, DAY_SECONDS);
      return { vals: { [Item.coin]: 1000 } };
    },
  },
};
