import { EnumItem } from '../../core/defs/ItemDef';
import { showToast } from '../../net/notices';
import { UIUtil } from '../UIUtil';

/** What a claim has brought, or only that it has worked. */
export function showCoins(amount: number | string | undefined, elseTip: string): void {
  const coins = Number(amount ?? 0);
  if (coins > 0) {
    UIUtil.showRewards({ rewards: [{ dtId: EnumItem.COIN, cbMount: coins, rsId: 0 }], btnText: '确定' });
  } else {
    showToast(elseTip);
  }
}
