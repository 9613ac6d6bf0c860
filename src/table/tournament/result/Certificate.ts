/*
 * Shows the place a player reached as a skeleton animation that carries the rank in its slots.
 * `onLoad` keeps the ribbon's attachment for `show`, which picks the animation, writes the number
 * and plays an intro followed by a loop.
 */
import { assetManager } from '../../../assets/AssetManager';
import { Component } from '../../../engine/component';
import { component } from '../../../engine/registry';
import { bindPath, useBind } from '../../../ui/bindPath';
import { FBOScreenRegionComponent } from '../../../ui/capture/FBOScreenRegionComponent';
import { SPINE_EVENTS, Spine } from '../../../ui/skeletons/Spine';
import { writeInSlot } from '../slotText';

/** What the player takes home: a guest with a cup for the first three places, else a medal, or a paper without prizes. */
@component('Certificate')
@useBind
export class Certificate extends Component {
  @bindPath(Spine, 'sp_player') private figure!: Spine;
  @bindPath(FBOScreenRegionComponent) private newRankReward!: FBOScreenRegionComponent;
  @bindPath(FBOScreenRegionComponent) private newRankNormal!: FBOScreenRegionComponent;
  /**
   * Read before `show` can clear the slot, so that a first place can be given its ribbon again.
   */
  private ribbon: ReturnType<Spine['findAttachment']> = null;

  override onLoad(): void {
    this.ribbon = this.figure.findAttachment('ribbon');
  }

  show(rank: number, hasAwards: boolean): void {
    const { figure } = this;
    const hasCup = rank <= 3;
    // Rank 2 gives `jiesuan`, rank 5 with awards `jiangpai`, and rank 5 without them
    // `jiangzhuang`.
    const kind = hasCup ? 'jiesuan' : hasAwards ? 'jiangpai' : 'jiangzhuang';
    figure.clearSlot('five');
    if (rank > 1) figure.clearSlot('ribbon');
    else if (this.ribbon) figure.hideSlot('ribbon', false, this.ribbon);
    writeInSlot(this, this.newRankReward, figure, 'number', String(rank));
    writeInSlot(this, this.newRankNormal, figure, 'number_jz', String(rank));
    // If the picture isn't there, the slot keeps what it has.
    const guest = hasCup && assetManager.getAsset(`module_game_rw_${rank}.png`, 'frame');
    if (guest) figure.getSlot('rw_12_01')?.exchange(guest);
    figure.playAnima(kind, false, false);
    // The handler goes first, so that a completed round of the idle loop can't start it anew.
    figure.on(SPINE_EVENTS.COMPLETE, () => {
      figure.offAll();
      figure.playAnima(`${kind}_idle`, true, false);
    });
  }
}
