/*
 * Shows one meld as a row of standing tiles in a box and reports a click together with the
 * option's index. initData sizes the root first, because the highlight is centred from that width,
 * and fills in the tiles afterwards. The tile views come from TileViewGenerator and are kept in a
 * list, so that they can be given back before a new fill and on disable.
 */
import { MaskType } from '../../../../cards/layout/MahjongLayoutDef';
import { Side } from '../../../../core/defs/MahjongDef';
import { assign } from '../../../../engine/assign';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { Sprite } from '../../../../engine/sprite';
import { BaseComponent } from '../../../../ui/BaseComponent';
import type { Meld } from '../../state/Meld';
import type { MahjongTileNode } from '../tiles/MahjongTileNode';
import { TileViewGenerator } from '../tiles/TileViewGenerator';
import { giveBack } from '../tiles/tileRows';
import type { MeldListener } from './MeldSelectView';

const TILE = { scale: 0.76, pitch: 67.16 };

/**
 * Any count but one or four gets the 215 box. placesFor takes widths over 300 for kongs, so the
 * 309 has to stay above that limit.
 */
const boxOf = (tiles: number) => {
  if (tiles === 4) return { picture: 'meld_dialog_bg_4.png', width: 309, height: 134 };
  return { picture: 'meld_dialog_bg_3.png', width: tiles === 1 ? 90 : 215, height: 106 };
};

/** One of several melds to choose from. */
@component('MeldSelectOption')
export class MeldSelectOption extends BaseComponent {
  private readonly tiles: MahjongTileNode[] = [];

  /** The box hangs by its right edge, so that rows end beside the buttons. */
  private get box(): Node {
    return this.node.child('bg');
  }

  initData(meld: Meld, id: number, listener: MeldListener): void {
    const { picture, width, height } = boxOf(meld.showSize);
    assign(this.node, { width, height, anchorX: 1 });
    // The root is anchored at its right edge, so its middle lies half a width to the left: -107.5
    // for a box of 215.
    assign(this.box, { width, height, x: -width / 2 });
    this.box.requireComponent(Sprite).setSFAsync(picture);
    this.node.child('tilesNodeGroup').x = -width / 2;
    // Reads the root's width, so it has to follow the sizing above.
    this.setFocusItem(meld.isFocusMeld());
    this.showTiles(meld);
    this.node.on('click', () => listener(id, meld), this);
  }

  setFocusItem(isAdvised: boolean): void {
    const ring = this.node.child('effect');
    assign(ring, { active: isAdvised, x: -this.node.width / 2 });
  }

  private showTiles(meld: Meld): void {
    giveBack(this.tiles);
    // Centres the row on the group: three tiles stand at -67.16, 0 and 67.16, and a single one at
    // 0.
    const first = (-(meld.showSize - 1) * TILE.pitch) / 2;
    for (let i = 0; i < meld.showSize; i++) {
      const tile = meld.getTileByIndex(i);
      const view = TileViewGenerator.newStandTileView(Side.SIDE_BOTTOM, 1, tile?.id);
      // A tile without a view leaves its place empty, since x follows from i and not from the
      // number of views.
      if (!view) continue;
      assign(view.node, { x: first + i * TILE.pitch, y: 0, scale: TILE.scale, active: true });
      this.node.child('tilesNodeGroup').addChild(view.node);
      this.tiles.push(view);
      // Only in a chi, and only for the tile whose id equals the special one, does the loop go on
      // to the mark and the mask.
      if (!meld.isChi() || tile?.id !== meld.getSpecialTileId()) continue;
      view.showMultiChiMark(true);
      view.setTileMask(MaskType.MASK_HANDSELECT_SAME);
    }
  }

  override onDisable(): void {
    super.onDisable();
    giveBack(this.tiles);
  }
}
