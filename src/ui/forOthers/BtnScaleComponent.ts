import { component } from '../../engine/registry';
import { PressScale } from './PressScale';

/** Makes a button smaller while it is pressed. */
@component('BtnScaleComponent')
export class BtnScaleComponent extends PressScale {
  protected override readonly pressedScale = 0.88;
  protected override get pressed() {
    return [this.node];
  }
}
