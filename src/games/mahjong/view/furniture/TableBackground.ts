import { msgCenter } from '../../../../core/bus/MsgCenter';
import { MahjongEventDef } from '../../../../core/defs/MahjongEventDef';
import { Label } from '../../../../engine/label';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { Sprite } from '../../../../engine/sprite';
import { faceMgr } from '../../../../hall/dress/FaceMgr';
import { BaseComponent } from '../../../../ui/BaseComponent';
import { mahjongData } from '../../state/currentTable';

/** So few tiles in the wall are worth a warning. */
const FEW = 12;

/** The cloth, with what is printed on it. A press beside the tiles shows what has been seen of them. */
@component('TableBackground')
export class TableBackground extends BaseComponent {
  private get cloth(): Node {
    return this.node.getChildByName('play_bg_table')!;
  }

  /** The tiles left in the wall. */
  getRemainNode(): Node {
    return this.cloth.getChildByName('remainTilesView')!;
  }

  onInit(): void {
    this.clearRemainTiles();
    this.updateTableBackground();
  }

  override addEvent(): void {
    msgCenter.on(MahjongEventDef.MJE_UPDATE_TABLE_BACKGROUND, this, this.updateTableBackground);
    msgCenter.on(MahjongEventDef.REFRESH_MAHJONG_TILE, this, this.refreshRemainTileFace);
    msgCenter.on(MahjongEventDef.CUSTOM_MATCH_CLEAR, this, this.clearRemainTiles);
    const press = this.node.getChildByName('grayMask');
    press?.on('touch-start', () => this.press(true), this);
    press?.on('touch-end', () => this.press(false), this);
    press?.on('touch-cancel', () => this.press(false), this);
  }

  override removeEvent(): void {
    msgCenter.offAll(this);
    this.node.getChildByName('grayMask')?.offOwner(this);
  }

  private press(isOn: boolean): void {
    if (!mahjongData()?.isResultStage()) msgCenter.notify(MahjongEventDef.GAME_JIPAIQI_STATE, isOn);
  }

  updateTableBackground(): void {
    this.cloth.getComponent(Sprite)?.setSFAsyncEx(faceMgr.composeSceneFace('play_bg_table.jpg'));
    this.refreshRemainTileFace();
  }

  private refreshRemainTileFace(): void {
    const back = this.getRemainNode().getChildByName('back')?.getComponent(Sprite);
    const name = faceMgr.composeTileFace('top_cover_8.png');
    if (name) back?.setSFAsyncEx(name);
  }

  refreshRemainTileCount(): void {
    const count = mahjongData()?.getLeftTileCount() ?? 0;
    const number = this.getRemainNode().getChildByName('remainNumber')!;
    number.getComponent(Label)!.text = String(count);
    number.color = count <= FEW ? 0xff8a70 : 0x7af459;
    this.getRemainNode().active = true;
  }

  clearRemainTiles(): void {
    this.getRemainNode().active = false;
  }
}
