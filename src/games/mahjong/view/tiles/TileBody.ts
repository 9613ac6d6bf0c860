import { res_map } from '../../../../assets/res_map';
import { TileState } from '../../../../cards/layout/MahjongLayoutDef';
import { MahjongUtil } from '../../../../cards/MahjongUtil';
import { Side } from '../../../../core/defs/MahjongDef';
import { assign } from '../../../../engine/assign';
import { Sprite } from '../../../../engine/sprite';
import { stopTweens } from '../../../../engine/tween';
import { ProjectDef } from '../../../../hall/defs/ProjectDef';
import { faceMgr } from '../../../../hall/dress/FaceMgr';
import { bodyFrame } from './bodyFrame';
import { currentGameType } from './currentGame';
import { mahjongTileInfo, type TileFace, type TileLayout } from './MahjongTileInfo';
import { TileHooks } from './TileHooks';

/** What a tile view is made for. */
export interface TileRecord {
  state: TileState;
  side: Side;
  /** The slot, or the position in the hand, from 0. */
  index: number;
  /** None, or no valid id, for a tile that nobody may see. */
  id?: number;
  isDrawStage?: boolean;
  isAnGang?: boolean;
  isAfterBugang?: boolean;
  /** Wild tiles in the meld. */
  laiCount?: number;
  /** A drawn tile lies face down with the others. */
  forceCover?: boolean;
}

const { TILE_STATE_STAND, TILE_STATE_SHOWGROUP, TILE_STATE_TING, TILE_STATE_WALL } = TileState;

/** What a mahjong tile looks like where it lies: its body as seen from the own seat, and the face squeezed onto it. */
export abstract class TileBody extends TileHooks {
  protected record: TileRecord = { state: TILE_STATE_STAND, side: Side.SIDE_BOTTOM, index: 0 };
  /** The slot, from 1. */
  protected number = 1;
  protected base: Sprite | null = null;
  protected face: Sprite | null = null;
  /** Of the body's shape. */
  protected mask: Sprite | null = null;
  /** As chosen, without the prefix of the skin. */
  protected bodyName = '';
  private color = -1;
  private value = -1;

  /** Each time it is handed out. */
  initData(record: TileRecord): void {
    if (!this.base) this.onInit();
    this.record = record;
    this.number = record.index + 1;
    this.reset();
    this.initMahjongNode();
    this.readKind();
  }

  protected part(path: string): Sprite | null {
    return this.node.getChildByPath(path)?.getComponent(Sprite) ?? null;
  }

  protected onInit(): void {
    this.base = this.part('tileBase');
    this.face = this.part('tileTexture');
    this.mask = this.part('mask');
  }

  reset(): void {
    stopTweens(this.node);
    assign(this.node, { scale: 1, x: 0, y: 0, angle: 0, opacity: 255, zIndex: 0 });
    this.bodyName = '';
  }

  private readKind(): void {
    if (this.record.id === undefined) return;
    const kind = MahjongUtil.getRealColorAndValue(this.record.id);
    this.color = kind.color;
    this.value = kind.value;
  }

  /** Draws the tile for its state, side and slot. */
  initMahjongNode(): void {
    const { state, side, isDrawStage = false, forceCover } = this.record;
    const body = bodyFrame({
      state,
      side,
      number: this.number,
      isDrawStage,
      isBack: this.isBack(),
      isForced: forceCover,
      has: (name) => res_map.data.has(faceMgr.composeTileFaceNoCheck(name)),
    });
    if (body) {
      this.showBody(body.name);
      const scaleX = body.isMirrored ? -1 : 1;
      for (const part of [this.base, this.mask]) if (part) part.node.scaleX = scaleX;
    }
    if (state === TILE_STATE_WALL) this.createWallTile();
    this.updateTileBase();
    this.showFace();
  }

  /** A concealed kong lies face down but for its fourth tile; so do tiles that nobody may see. */
  private isBack(): boolean {
    const { state, side, id, isAnGang } = this.record;
    if (state !== TILE_STATE_SHOWGROUP) return false;
    const isUnknown = side !== Side.SIDE_BOTTOM && !MahjongUtil.isValidTileId(id);
    return (isAnGang === true && this.number <= 12) || isUnknown || this.forceBack();
  }

  protected showBody(name: string): void {
    this.bodyName = name;
    const picture = faceMgr.composeTileFace(name) ?? '';
    // A game of 17 tiles has places for which there may be no picture.
    if (ProjectDef.tileUse17(currentGameType()) && !res_map.data.has(picture)) return;
    this.base?.setSFAsyncEx(picture);
    this.mask?.setSFAsyncEx(picture);
  }

  private get isFaceSeen(): boolean {
    const { state, side } = this.record;
    if (state === TILE_STATE_STAND) return side === Side.SIDE_BOTTOM;
    return state !== TileState.TILE_STATE_COVERED && !this.isBack();
  }

  private showFace(): void {
    if (!this.face) return;
    const { state, side, id, isDrawStage } = this.record;
    this.face.node.active = this.isFaceSeen && id !== undefined && id >= 0;
    if (!this.face.node.active) return;
    this.face.setSFAsyncEx(this.composeMahjongTileFaceTexture(MahjongUtil.tileId2Type(id)));
    if (state === TILE_STATE_TING) return;
    this.updateTextureInfo(
      mahjongTileInfo.getTileTextureInfo(state, side, this.number, isDrawStage, currentGameType()),
    );
  }

  /** Other values for some of its fields; `index` counts from 1 here. */
  updateTile({ index, ...changes }: Partial<TileRecord>): void {
    this.record = { ...this.record, ...changes };
    if (index !== undefined) this.number = index;
    if (changes.id !== undefined) this.readKind();
    this.initMahjongNode();
  }

  /** Another tile in the same place. */
  updateTexture(id: number): void {
    this.record = { ...this.record, id };
    this.showFace();
  }

  /** @others */
  updateNewTexture(id: number): void {
    this.updateTexture(id);
  }

  /** The tiles have another skin. */
  updateFcae(): void {
    if (!this.bodyName) return;
    this.showBody(this.bodyName);
    this.showFace();
  }

  /** Without a place the tile is hidden. */
  updateLayoutInfo(layout: TileLayout | null | undefined): void {
    this.node.active = Boolean(layout);
    if (!layout) return;
    const { x, y, scale, zorder } = layout;
    assign(this.node, { x, y, scale: scale || 1, zIndex: zorder });
  }

  updateTextureInfo(info: TileFace | undefined): void {
    if (!this.face) return;
    this.face.node.active = Boolean(info);
    if (!info) return;
    const { node } = this.face;
    node.angle = -(info.rotation ?? 0);
    node.scaleX = info.scaleX || 1;
    node.scaleY = info.scaleY || 1;
    node.skewX = info.skewX ?? 0;
    node.skewY = info.skewY ?? 0;
    node.x = info.offsetX ?? 0;
    node.y = info.offsetY ?? 0;
  }

  // ---- What it is

  getState(): TileState {
    return this.record.state;
  }

  /** The slot, from 0. */
  getIndex(): number {
    return this.number - 1;
  }

  getTileId(): number | undefined {
    return this.record.id;
  }

  /** @others */
  setTileId(id: number): void {
    this.record = { ...this.record, id };
  }

  getTileColor(): number {
    return this.color;
  }

  /** @others */
  getTileValue(): number {
    return this.value;
  }
}
