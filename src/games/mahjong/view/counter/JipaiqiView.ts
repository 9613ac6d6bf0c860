/*
 * Shows a panel of tile rows with a total beside each. Enabling the view builds the rows from
 * counterRows and then writes the totals; each GAME_JIPAIQI_REFRESH message writes the totals
 * again but leaves the rows as they are. The rows, the lines in container and the boxes in
 * container1 belong together by index. Disabling the view stops the messages and gives the tiles
 * back.
 */
import { sumBy } from 'es-toolkit';
import { MahjongUtil } from '../../../../cards/MahjongUtil';
import { msgCenter } from '../../../../core/bus/MsgCenter';
import { TileSuit } from '../../../../core/defs/MahjongDef';
import { MahjongEventDef } from '../../../../core/defs/MahjongEventDef';
import { Label } from '../../../../engine/label';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { Layout } from '../../../../engine/widgets/Layout';
import { friendRoomSystem } from '../../../../hall/rooms/FriendRoomSystem';
import { BaseView } from '../../../../ui/BaseView';
import { bindPath, useBind } from '../../../../ui/bindPath';
import { mahjongData } from '../../state/currentTable';
import type { MahjongTileNode } from '../tiles/MahjongTileNode';
import { giveBackRow, newRowTile, showRemaining } from '../tiles/tileRows';
import { counterRows } from './counterRows';

/** Rows of tiles overlap, their totals beside them don't: both have the same pitch. */
const spacings = { few: [-20, 50], four: [-50, 20] } as const;
const PADDING = 48;

/** How many of each tile the player hasn't seen yet, while he presses the table. */
@component('JipaiqiView')
@useBind
export class JipaiqiView extends BaseView {
  @bindPath() private container!: Node;
  @bindPath() private container1!: Node;
  @bindPath() private plate!: Node;
  private readonly rows: MahjongTileNode[][] = [];

  override get usePool(): boolean {
    return false;
  }

  override onEnable(): void {
    super.onEnable();
    this.build();
    this.refresh();
    msgCenter.on(MahjongEventDef.GAME_JIPAIQI_REFRESH, this, this.refresh);
  }

  override onDisable(): void {
    super.onDisable();
    msgCenter.offAll(this);
    this.clear();
  }

  private clear(): void {
    // Splice empties the list while handing out its rows, so no row is given back twice.
    for (const row of this.rows.splice(0)) giveBackRow(row);
  }

  private build(): void {
    this.clear();
    const data = mahjongData();
    const ids = data ? counterRows(data, friendRoomSystem.isLiangFang()) : [];
    // Both columns must step alike. Up to three rows: lines of 178 - 20 and boxes of 108 + 50 both
    // take 158. Four rows: 178 - 50 and 108 + 20 both take 128.
    const [between, betweenTotals] = ids.length > 3 ? spacings.four : spacings.few;
    for (const [i, line] of this.container.children.entries()) {
      line.active = i < ids.length;
      this.container1.children[i]!.active = line.active;
      if (line.active) this.rows.push(this.fill(line, ids[i]!));
    }
    this.container.requireComponent(Layout).spacingY = between;
    this.container1.requireComponent(Layout).spacingY = betweenTotals;
    for (const column of [this.container, this.container1]) column.requireComponent(Layout).arrange();
    // Comes after arrange, which fits container1 to its active boxes; before that the height would
    // be out of date.
    this.plate.height = this.container1.height + 2 * PADDING;
  }

  private fill(line: Node, ids: readonly number[]): MahjongTileNode[] {
    return ids.flatMap((id) => {
      const view = newRowTile(id);
      // An id without a view is left out, so a row can be shorter than its ids.
      if (!view) return [];
      const isPlain = MahjongUtil.getRealColorAndValue(id).color <= TileSuit.TILE_SUIT_BING;
      // Without data build has no ids and never gets here, hence the assertion.
      if (isPlain && mahjongData()!.isHunTile(id)) view.setMaskHun(true);
      line.addChild(view.node);
      return view;
    });
  }

  private refresh(): void {
    for (const [i, row] of this.rows.entries()) {
      const total = this.container1.children[i]!.child('num', Label);
      total.text = String(sumBy(row, showRemaining));
    }
  }
}
