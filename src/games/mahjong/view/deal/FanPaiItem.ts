/*
 * Gives a tile its face and then plays it open or closed. The face is borrowed from a second
 * skeleton on the node, which this code never shows.
 */
import { component } from '../../../../engine/registry';
import { Skeleton } from '../../../../engine/skeleton';
import { faceMgr } from '../../../../hall/dress/FaceMgr';
import { BaseComponent } from '../../../../ui/BaseComponent';
import { Spine } from '../../../../ui/skeletons/Spine';
import { showFace } from './spineFaces';

/** One tile of the deal, which turns its face to the player or away. */
@component('FanPaiItem')
export class FanPaiItem extends BaseComponent {
  playAnimation({ tileId, animation }: { tileId: number; animation: 'open' | 'close' }): void {
    const spine = this.node.child('fanpai_spine', Spine);
    const faces = this.node.child('tiletexture_spine', Skeleton);
    spine.node.active = true;
    spine.loadAnimation(faceMgr.composeFanpaiSpineRes('fanpainew'), () => {
      // The callback may come after the item was destroyed, or without skeleton data; the tile
      // then stays as it is.
      if (!this.isValid || !spine.SpineData) return;
      showFace(spine.skeleton!, 'huanfu01', faces, tileId);
      spine.playAnima(animation, false, false);
    });
  }
}
