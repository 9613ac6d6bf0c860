import { component } from '../../../../engine/registry';
import { FanCapTingView } from './FanCapTingView';

/** Has the room of the waits beside it. What stands there is up to the rule set. */
@component('TingFanView')
export class TingFanView extends FanCapTingView {
  override drawTiles(): void {}
}
