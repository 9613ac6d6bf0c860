/*
 * Queues bundles for lazy loading in the order in which they are likely to be needed. openComFrom
 * starts the code bundle and queues the lobby's own windows without waiting for it; the games'
 * bundles follow in the callback, once that code is there. checkBlockPreload can hold back
 * everything but the code and module_personinfo.
 */
import { assetManager } from '../../assets/AssetManager';
import { lazyLoadManager } from '../../assets/lazy/LazyLoadManager';
import { res_map } from '../../assets/res_map';
import { component } from '../../engine/registry';
import { BaseComponent } from '../../ui/BaseComponent';
import { checkBlockPreload } from '../util/platform';

/** What a table needs, the first first. */
const gameBundles = [
  'module_game_loading',
  'module_game_landResult',
  'module_mahjong_common',
  'module_mahjong_audio',
  'module_mahjonglocal_common',
  'module_mahjong_action_effect',
  'module_mahjong_paixing_effect',
  'module_mahjong_paixing_effect_new',
  'module_mahjong_emotion',
  'module_game_tournament',
  'module_mahjongdz',
  'module_mahjonghzxl',
  'module_mahjonghlxl_sub',
  'module_mahjonghlxl',
  'module_mahjongsc',
  'module_exchange',
  'module_shortcut',
  'module_game_live',
];

const preload = (bundle: string, priority: number) =>
  lazyLoadManager.addLazyLoad(bundle, priority, res_map.getBundleResList(bundle));

/** Fetches what the player is likely to open next. No lobby has it yet. */
@component('HallScenePreload')
export class HallScenePreload extends BaseComponent {
  openComFrom(): void {
    this.loadGames();
    preload('module_personinfo', 1100);
    if (checkBlockPreload()) return;
    preload('module_activity_center', 1099);
    preload('module_match', 1098);
  }

  /** Their code first, however often it takes. */
  private loadGames(): void {
    // The block is checked again here because this runs later than openComFrom. Priorities fall
    // from 1000 for the first bundle to 983 for the eighteenth, so they stay below the 1098 to
    // 1100 of the lobby's windows.
    assetManager.loadBundle('_code', (error) => {
      if (error) this.loadGames();
      else if (!checkBlockPreload())
        for (const [i, bundle] of gameBundles.entries()) preload(bundle, 1000 - i);
    });
  }
}
