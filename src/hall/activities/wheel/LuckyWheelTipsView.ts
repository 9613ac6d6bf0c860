/*
 * Shows the wheel's rules as a picture in a scrolling window, and puts another picture in its
 * place when running in the app.
 */
import { component } from '../../../engine/registry';
import { Sprite } from '../../../engine/sprite';
import { bindPath, useBind } from '../../../ui/bindPath';
import { isApp } from '../../util/platform';
import { RulesView } from '../RulesView';

@component('LuckyWheelTipsView')
@useBind
export class LuckyWheelTipsView extends RulesView {
  @bindPath(Sprite, 'content/scrollView/view/content/picture') private page!: Sprite;

  override onLoad(): void {
    super.onLoad();
    if (isApp()) this.page.setSFAsyncEx('lucky_wheel_tips_text_lz.png');
  }
}
