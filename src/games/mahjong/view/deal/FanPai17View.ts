/*
 * Plays the deal of a long hand with one item for each tile. Once the animation file is there, the
 * tiles open in groups from the last slot to the first, a light sweeps over them, all close, and
 * they open again in sorted order. The times come from dealSteps, and the timers belong to this
 * view, so the base class drops them when it is disabled.
 */
import { assetManager } from '../../../../assets/AssetManager';
import { TileState } from '../../../../cards/layout/MahjongLayoutDef';
import { Side } from '../../../../core/defs/MahjongDef';
import { timer } from '../../../../core/Timer';
import { assign } from '../../../../engine/assign';
import { instantiate } from '../../../../engine/instantiate';
import { component } from '../../../../engine/registry';
import { faceMgr } from '../../../../hall/dress/FaceMgr';
import { Spine } from '../../../../ui/skeletons/Spine';
import { mahjongTileInfo } from '../tiles/MahjongTileInfo';
import { DealView } from './DealView';
import { dealSteps } from './dealSteps';
import { FanPaiItem } from './FanPaiItem';

/**
 * From this many tiles on the longer sweep plays.
 */
const SHORT = 13;

/** The deal of 17 tiles: each is turned over by itself. */
@component('FanPai17View')
export class FanPai17View extends DealView {
  override onEnable(): void {
    super.onEnable();
    const deal = this._data;
    // Every tile plays this file.
    this.spine.loadAnimation(faceMgr.composeFanpaiSpineRes('fanpainew'), () => {
      // The file may arrive after the view was closed; then nothing may start.
      if (!this.isValid || !this._data) return;
      this.node.child('fanpaiNode').destroyAllChildren();
      if (deal?.tileData.unsorted) this.play(deal.tileData.unsorted);
      else this.breakOff();
    });
  }

  override onDisable(): void {
    super.onDisable();
    this.node.child('fanpaiNode').destroyAllChildren();
    this.node.child('saoguang').active = false;
  }

  private play(dealt: readonly number[]): void {
    // With 17 tiles the groups open at 0, 130, 260, 390 and 520 ms, the light comes at 720, all
    // close at 2280, open sorted at 2740, and the deal finishes at 2940.
    const { isDrawStage, steps, light, close, open, end } = dealSteps(dealt.length);
    const sorted = this._data!.tileData.sorted.map(({ id }) => id!);
    const items = dealt.map((_, slot) => this.addItem(slot, isDrawStage));
    // Slots beyond the end of the list are skipped. The test is for undefined, so an id of 0 still
    // plays.
    const turn = (tiles: readonly number[], animation: 'open' | 'close') => {
      for (const [slot, item] of items.entries())
        if (tiles[slot] !== undefined) item.playAnimation({ tileId: tiles[slot], animation });
    };
    for (const [i, { at, slots }] of steps.entries()) {
      this.after(at, () => {
        // With 16 tiles the fifth step has no slots: nothing opens, but the table still hears of
        // it.
        for (const slot of slots) items[slot]!.playAnimation({ tileId: dealt[slot]!, animation: 'open' });
        this.dealStep(i + 1);
      });
    }
    this.after(light, () => this.sweep(dealt.length, isDrawStage));
    this.after(close, () => turn(dealt, 'close'));
    this.after(open, () => turn(sorted, 'open'));
    this.after(end, () => this.finish());
  }

  private after(ms: number, run: () => void): void {
    timer.once(ms, this, run);
  }

  private addItem(slot: number, isDrawStage: boolean): FanPaiItem {
    const node = instantiate(assetManager.getAsset('fanpaiItem.prefab', 'prefab')!);
    const place = mahjongTileInfo.getTileLayoutInfo(
      TileState.TILE_STATE_STAND,
      Side.SIDE_BOTTOM,
      slot,
      isDrawStage,
    );
    if (place) {
      const { x, y, scale, zorder } = place;
      // A 0 from the layout counts as no value, and the prefab's own stays.
      node.x = x || node.x;
      node.y = y || node.y;
      node.scale = scale || node.scale;
      node.zIndex = zorder || node.zIndex;
    }
    this.node.child('fanpaiNode').addChild(node);
    return node.requireComponent(FanPaiItem);
  }

  private sweep(count: number, isDrawStage: boolean): void {
    const light = this.node.child('saoguang');
    // 17 tiles are a draw stage and get 14zhang at y -325; 16 get 13zhang at the same height, and
    // 13 get it at -315.
    const [long, short] = isDrawStage ? ['14zhang', '5zhang'] : ['13zhang', '4zhang'];
    assign(light, { active: true, y: count > 14 ? -325 : -315 });
    light.requireComponent(Spine).playAnimation('mahjong_sweep.json', count >= SHORT ? long! : short!, false);
  }
}
