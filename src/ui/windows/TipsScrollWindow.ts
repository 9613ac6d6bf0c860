/*
 * Shows a message in a scroll view: the inherited label is bound to one inside the scrolled
 * content, and the content is fitted to each new text.
 */
import { UILayerType } from '../../core/defs/UIEnum';
import { Label } from '../../engine/label';
import { component } from '../../engine/registry';
import { ScrollView } from '../../engine/widgets/ScrollView';
import { bindPath } from '../bindPath';
import { TipsWindow } from './TipsWindow';

/** For long messages. */
@component('TipsScrollWindow')
export class TipsScrollWindow extends TipsWindow {
  @bindPath(Label, 'scrollView/view/content/tipsLabel') protected override tipsLabel!: Label;
  @bindPath(ScrollView) private scrollView!: ScrollView;

  override get layerIndex(): number {
    return UILayerType.eUILT_Layer_5;
  }

  protected override setTitle(title?: string): void {
    super.setTitle(title === '明楼：' ? '明楼' : title);
  }

  protected override setTips(tips: string): void {
    super.setTips(tips);
    // Must follow the new text, whose height it takes over. Without the scroll to the top, a
    // queued message could open where the last one was left.
    this.scrollView.content!.height = this.tipsLabel.node.height;
    this.scrollView.scrollToEdge('top');
  }
}
