import { UILayerType } from '../../core/defs/UIEnum';
import { component } from '../../engine/registry';
import { WaitWindow } from './WaitWindow';

/** The client is connecting to the game server again. */
@component('ConnectWaitWindow')
export class ConnectWaitWindow extends WaitWindow {
  override get layerIndex(): number {
    return UILayerType.eUILT_Notice;
  }
}
