/*
 * Plays a film where a drawn tile lies, each time GAME_MIYAN_ACTION brings that tile's node. It
 * needs onInit first, which chooses the film, hides the node and starts listening. After the film
 * the node hides and returns to its place; only the one behind ends the table's wait, so that this
 * happens once for the pair.
 */
import { msgCenter } from '../../../../core/bus/MsgCenter';
import { HoldMsg } from '../../../../core/defs/MahjongDef';
import { MahjongEventDef } from '../../../../core/defs/MahjongEventDef';
import { assign } from '../../../../engine/assign';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import type { Point } from '../../../../engine/transform';
import { BaseComponent } from '../../../../ui/BaseComponent';
import { playOnce } from '../../../../ui/skeletons/playOnce';
import { Spine } from '../../../../ui/skeletons/Spine';
import { release } from '../../flow/QueueHolds';
import { mahjongData } from '../../state/currentTable';

const QUICK_TYPE = 2;

/**
 * The drawn tile is uncovered slowly, as players do who feel it first. One of these plays behind the tile and ends the
 * table's wait, another before it.
 */
@component('MiyanAnim')
export class MiyanAnim extends BaseComponent {
  private isBehind = true;
  private rest: Point = { x: 0, y: 0 };

  onInit(isBehind = true): void {
    const { x, y } = this.node;
    this.isBehind = isBehind;
    // To be noted while the node rests: during a film this would be the tile's place.
    this.rest = { x, y };
    this.node.active = false;
    // Lets onInit run again without a second listener.
    msgCenter.offAll(this);
    msgCenter.on(MahjongEventDef.GAME_MIYAN_ACTION, this, this.play);
  }

  /**
   * Not done in onDisable, since the node is inactive between films and must still hear the next
   * action.
   */
  override onDestroy(): void {
    msgCenter.offAll(this);
  }

  private play({ node: tile }: { node: Node }): void {
    const spine = this.node.child('miyanAnim', Spine);
    // The tile may hang under another parent, so its origin goes through world coordinates.
    assign(this.node, { ...this.node.parent!.toLocal(tile.toWorld({ x: 0, y: 0 })), active: true });
    spine.timeScale = mahjongData()?.getMinpaiCombinationType() === QUICK_TYPE ? 2.076 : 1.5;
    const film = this.isBehind
      ? { file: 'mahjong_peek_behind.json', animation: '7-minpai1' }
      : { file: 'mahjong_peek_before.json', animation: '7-minpai2' };
    spine.clear();
    playOnce(spine, film, () => this.end());
  }

  private end(): void {
    this.node.active = false;
    if (this.isBehind) {
      release(HoldMsg.HOLD_BIT_MIYAN);
      msgCenter.notify(MahjongEventDef.GAME_MIYAN_ACTION_END);
    }
    assign(this.node, this.rest);
  }
}
