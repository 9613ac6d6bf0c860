import { res_map } from '../../assets/res_map';
import type { ShopType } from '../../core/defs/MallDef';
import { showToast } from '../../net/notices';
import { uiSystem } from '../../ui/BaseUISystem';
import type { Request, ScreenName } from '../../ui/screens';

/** Opens a view that another part of the program brings. Where that part is missing the player hears of it. */
export function openScreen<Name extends ScreenName>(request: Request<Name> & { name: Name }): void {
  if (res_map.data.has(request.name)) uiSystem.openUI(request.name, request);
  else showToast('敬请期待');
}

/** Without a shop it opens on the coins. */
export function openMall(data?: { shopType: ShopType }): void {
  openScreen({ name: 'MallView.prefab', data });
}
