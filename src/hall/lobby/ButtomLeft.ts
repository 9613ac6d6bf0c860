import { component } from '../../engine/registry';
import { BaseComponent } from '../../ui/BaseComponent';
import { openMall } from '../util/openScreen';
import { onTap } from './tap';

@component('ButtomLeft')
export class ButtomLeft extends BaseComponent {
  override onLoad(): void {
    onTap(this, this.node.getChildByName('BtnMall'), () => openMall());
  }
}
