import { UILayerType } from '../../core/defs/UIEnum';
import { component } from '../../engine/registry';
import { WaitWindow } from './WaitWindow';

/** The client is connecting to the game server again. */
@component('ConnectWaitWindow')
export class ConnectWaitWindow extends WaitWindow {
  override get layerIndex(): number {
    return UILayerType.eUILT_Notice;
  }
  /** Until the line is back, whatever opens meanwhile. */
  override get closeByUser(): boolean {
    return true;
  }
}
