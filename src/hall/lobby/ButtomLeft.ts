import { component } from '../../engine/registry';
import { BaseComponent } from '../../ui/BaseComponent';
import { onTap } from '../util/onTap';
import { openMall } from '../util/openScreen';

@component('ButtomLeft')
export class ButtomLeft extends BaseComponent {
  override onLoad(): void {
    onTap(this, this.node.getChildByName('BtnMall'), () => openMall());
  }
}
