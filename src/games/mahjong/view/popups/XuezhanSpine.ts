import { component } from '../../../../engine/registry';
import { BaseWindow } from '../../../../ui/BaseWindow';
import { playOnce } from '../../../../ui/skeletons/playOnce';
import { Spine } from '../../../../ui/skeletons/Spine';

/** Announces that the table plays on until only one player is left. */
@component('XuezhanSpine')
export class XuezhanSpine extends BaseWindow {
  override get usePool(): boolean {
    return false;
  }

  override onEnable(): void {
    super.onEnable();
    const spine = this.node.child('spine_xuezhan', Spine);
    playOnce(spine, { file: 'xuezhandaodi.json', animation: 'xuezhandaodi' }, () => this.hide());
  }
}
