// @others

import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { Sprite } from '../../../../engine/sprite';
import { mahjongData } from '../../state/currentTable';
import { TingView } from './TingView';

/** Says in one picture that any tile wins. */
@component('MahjongCommonTingView')
export class MahjongCommonTingView extends TingView {
  private get quanhuNode(): Node | null {
    return this.node.getChildByName('quanhuNode');
  }

  override getIsQuanHu(): boolean {
    return mahjongData()?.getMyCallData().getIsQuanHu() ?? false;
  }

  /**
   * The picture and the tile list are switched opposite ways before the base class fills the
   * panel. Where there is no quanhuNode, only the picture is skipped; the list is still hidden
   * when any tile wins.
   */
  override initData(): void {
    const isAll = this.getIsQuanHu();
    if (this.quanhuNode) this.quanhuNode.active = isAll;
    for (const name of ['tileGroupView', 'totalTile']) this.node.child(name).active = !isAll;
    super.initData();
  }

  /**
   * An empty name keeps the picture that is there.
   */
  setAllWinImg(picture: string): void {
    if (picture) this.quanhuNode?.getChildByName('quanhu')?.getComponent(Sprite)?.setSFAsyncEx(picture);
  }

  /**
   * No limit is applied and 0 is written as 0倍, unlike in SimpleListTingView.
   */
  protected override fanText(fan: number): string {
    return `${fan}倍`;
  }
}

/** A rule set may know the most that its hands pay. */
@component('SimpleListTingView')
export class SimpleListTingView extends TingView {
  getMaxFanCap(): number {
    return 0;
  }

  protected override get cap(): number {
    return this.getMaxFanCap();
  }

  /**
   * A capped hand shows the cap in place of its own fan; otherwise 0 is written as 1 倍.
   */
  protected override fanText(fan: number): string {
    return this.isCapped(fan) ? `${this.cap}倍\n(封顶)` : `${fan || 1} 倍`;
  }
}
