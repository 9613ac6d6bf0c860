import { orderBy } from 'es-toolkit';
import { Component } from '../../../../engine/component';
import { instantiate } from '../../../../engine/instantiate';
import type { Prefab } from '../../../../engine/prefab';
import { component } from '../../../../engine/registry';
import { tween } from '../../../../engine/tween';
import { BaseComponent } from '../../../../ui/BaseComponent';
import type { MahjongTileNode } from '../tiles/MahjongTileNode';
import { giveBackRow, newRowTile } from '../tiles/tileRows';

type TileListener = (id: number, tile: number) => void;

/** From the chooser's place to the left, before and after each tile. */
const START = -550;
const GAP = 45;

/** One of several tiles to choose from. */
@component('TileSelectOption')
export class TileSelectOption extends Component {
  private readonly views: MahjongTileNode[] = [];
  tile = 0;

  initData(id: number, tile: number, listener: TileListener): void {
    this.tile = tile;
    const view = newRowTile(tile);
    if (view) {
      view.node.scale = 0.8;
      this.node.child('tilesNodeGroup').addChild(view.node);
      this.views.push(view);
    }
    this.setFocusItem(false);
    this.node.on('click', () => listener(id, tile), this);
  }

  setFocusItem(isAdvised: boolean): void {
    this.node.child('effect').active = isAdvised;
  }

  override onDisable(): void {
    giveBackRow(this.views);
  }
}

/** Lets the player pick one of several tiles, the highest nearest to the buttons. For rule sets. */
@component('TileSelectView')
export class TileSelectView extends BaseComponent {
  private option!: Prefab;
  private listener!: TileListener;

  /**
   * The option is "TileSelectOption.prefab" or one like it. The listener hears which tile of the list was picked, by
   * its place there.
   */
  onInit(tiles: readonly number[], option: Prefab, listener: TileListener): void {
    this.option = option;
    this.listener = listener;
    this.initData(tiles);
  }

  initData(tiles: readonly number[]): void {
    this.removeAllTileItem();
    const options = tiles.map((tile, id) => {
      const node = instantiate(this.option);
      this.node.addChild(node);
      node.requireComponent(TileSelectOption).initData(id, tile, this.listener);
      return node.requireComponent(TileSelectOption);
    });
    let x = START;
    for (const { node } of orderBy(options, ['tile'], ['desc'])) {
      x -= GAP;
      tween(node).to(0.1, { x }).start();
      x -= node.width;
    }
  }

  removeAllTileItem(): void {
    this.node.destroyAllChildren();
  }
}
