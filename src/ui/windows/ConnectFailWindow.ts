import { UILayerType } from '../../core/defs/UIEnum';
import { component } from '../../engine/registry';
import { MessageWindow } from './MessageWindow';

/** Tells that the connection is lost for good, with the button that begins anew. */
@component('ConnectFailWindow')
export class ConnectFailWindow extends MessageWindow {
  protected override readonly buttonX = 210;

  override get layerIndex(): number {
    return UILayerType.eUILT_Max;
  }
  /** A scene that opens meanwhile would take the only way back with it. */
  override get closeByUser(): boolean {
    return true;
  }

  protected override hasLoneButton(): boolean {
    return false;
  }

  /** Closed first: no reconnection begins while this window is shown. */
  protected override answer(callback?: () => void): void {
    this.hide();
    callback?.();
  }
}
