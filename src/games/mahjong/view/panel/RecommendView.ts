/*
 * Shows the face of one tile and, on a tap, announces that tile on the message centre as a discard
 * to check. setRecommendTile stores the id along with the picture, and choose later sends the
 * stored id. The click handler is registered with this object as its owner, which is how
 * removeEvent finds it again.
 */
import { MahjongUtil } from '../../../../cards/MahjongUtil';
import { msgCenter } from '../../../../core/bus/MsgCenter';
import { MahjongEventDef } from '../../../../core/defs/MahjongEventDef';
import { component } from '../../../../engine/registry';
import { Sprite } from '../../../../engine/sprite';
import { faceMgr } from '../../../../hall/dress/FaceMgr';
import { BaseComponent } from '../../../../ui/BaseComponent';
import { askRules } from '../../flow/askRules';
import { MahjongClientReqDef } from '../../flow/MahjongClientReqDef';
import { mahjongData } from '../../state/currentTable';

/** The discard that the server recommends. A tap makes it, if it's allowed then. */
@component('RecommendView')
export class RecommendView extends BaseComponent {
  private tileId: number | undefined;

  override addEvent(): void {
    this.node.on('click', this.choose, this);
  }

  override removeEvent(): void {
    this.node.offOwner(this);
  }

  private choose(): void {
    // A look at what another tile would leave keeps the board from discarding.
    if (mahjongData()?.getCheckTingFlag()) askRules({ requestId: MahjongClientReqDef.MJE_REQ_CANCEL });
    // Sent whether or not a cancel request went out before it, and also when there is no table
    // data.
    msgCenter.notify(MahjongEventDef.GAME_CHECK_DISCARD, { tileId: this.tileId, clickRecommedn: true });
  }

  /** None hides it. */
  showRecommendTile(id?: number): void {
    // Compared with undefined and not by truth, so an id of 0 still shows a tile.
    this.node.active = id !== undefined;
    if (id !== undefined) this.setRecommendTile(id);
  }

  /** @others */
  removeRecommendTile(): void {
    // Only hides the node; the stored id stays until the next setRecommendTile.
    this.node.active = false;
  }

  setRecommendTile(id: number): void {
    this.tileId = id;
    // The picture is chosen by the tile's type, so ids of one type share a face.
    const face = faceMgr.composeTileFace(`mahjong_${MahjongUtil.tileId2Type(id)}.png`);
    this.node.child('tile/tileTexture', Sprite).setSFAsyncEx(face ?? '');
  }
}
