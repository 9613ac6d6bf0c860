import { assetManager } from '../../assets/AssetManager';
import { instantiate } from '../../engine/instantiate';
import type { Node } from '../../engine/node';
import type { Prefab } from '../../engine/prefab';
import { showToast } from '../../net/notices';
import type { ScreenName } from '../../ui/screens';

/**
 * Where the pages of a screen with tabs are shown, one at a time.
 *
 *   private readonly pages = new PageBox(() => this.mainBox);
 *   this.pages.show('NodeCoin.prefab');
 */
export class PageBox {
  /** The prefab of the page that is shown, or will be when it's loaded. */
  current = '';

  constructor(
    private readonly box: () => Node,
    private readonly failure = '页面加载失败，请重试',
  ) {}

  show(name: ScreenName): void {
    if (this.current === name) return;
    this.current = name;
    const loaded = assetManager.getAsset(name, 'prefab');
    if (loaded) {
      this.mount(loaded);
      return;
    }
    this.empty();
    assetManager.load(name, 'prefab', null, (_error, page) => {
      // The player may have gone on to another one.
      if (this.current !== name || !this.box().isValid) return;
      if (page) this.mount(page);
      else this.fail();
    });
  }

  clear(): void {
    this.current = '';
    this.empty();
  }

  /** The next touch on its tab tries again. */
  private fail(): void {
    this.current = '';
    showToast(this.failure);
  }

  private mount(page: Prefab): void {
    this.empty();
    this.box().addChild(instantiate(page));
  }

  private empty(): void {
    for (const page of [...this.box().children]) page.destroy();
  }
}
