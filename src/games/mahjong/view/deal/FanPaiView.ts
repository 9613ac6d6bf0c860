/*
 * Plays a whole hand as one animation, whose events drive the deal. The event qiehuan changes the
 * faces from the dealt order to the sorted one; the name of any other event is read as the number
 * of a step and told to the table. When the animation completes, the deal finishes.
 */
import type { EventData } from '@esotericsoftware/spine-core';
import { component } from '../../../../engine/registry';
import { faceMgr } from '../../../../hall/dress/FaceMgr';
import { SPINE_EVENTS } from '../../../../ui/skeletons/Spine';
import { DealView } from './DealView';
import { showFace } from './spineFaces';

const SPEED = 1.5;

/** The deal of 13 or 14 tiles, as one skeleton plays it. */
@component('FanPaiView')
export class FanPaiView extends DealView {
  override onEnable(): void {
    super.onEnable();
    const { spine, _data: deal } = this;
    const animation = deal?.isBanker ? '14zhang' : '13zhang';
    spine.node.active = true;
    spine.timeScale = SPEED;
    // Listeners are set before the load, so no event of the animation is missed.
    spine.on(SPINE_EVENTS.EVENT, ({ name }: EventData) => this.onStep(name));
    spine.on(SPINE_EVENTS.COMPLETE, () => this.finish());
    spine.loadAnimation(faceMgr.composeFanpaiSpineRes(), () => {
      if (!this.isValid || !this._data) return;
      this.showFaces(deal?.tileData.unsorted);
      // Without it the other hands would never be shown.
      if (!spine.SpineData || !spine.playAnima(animation, false, false)) this.breakOff();
    });
  }

  private onStep(name: string): void {
    if (name === 'qiehuan') this.showFaces(this._data?.tileData.sorted.map(({ id }) => id!));
    else this.dealStep(Number(name));
  }

  /** From the last place to the first. */
  private showFaces(tiles: readonly number[] = []): void {
    // Slots count down: of 13 tiles the first goes to huanfu13, the last to huanfu01.
    for (const [i, id] of tiles.entries())
      showFace(this.spine.skeleton!, `huanfu${String(tiles.length - i).padStart(2, '0')}`, this.faces, id);
  }
}
