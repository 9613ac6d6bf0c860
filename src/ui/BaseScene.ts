import { UIViewType } from '../core/defs/UIEnum';
import { BaseView } from './BaseView';

/** The base of scenes. The scene of a game table answers true to `isGameScene`. */
export abstract class BaseScene<Data = unknown> extends BaseView<Data> {
  override getViewType(): UIViewType {
    return UIViewType.Scene;
  }

  override onLoad(): void {
    if (this.uiData) this.uiData.isGameScene = this.isGameScene();
    super.onLoad();
  }
}
