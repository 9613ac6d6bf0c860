import { assetManager } from '../../assets/AssetManager';
import { res_map } from '../../assets/res_map';
import { msgCenter } from '../../core/bus/MsgCenter';
import { DecoCategory, getFaceKeyByDecoId } from '../../core/defs/DecoDef';
import { MahjongEventDef } from '../../core/defs/MahjongEventDef';
import { kept } from '../../core/kept';
import { assets } from '../../engine/assets';
import type { SpriteAtlas } from '../../engine/atlas';
import { engine } from '../../engine/engine';
import { sceneManager } from '../../ui/SceneManager';
import type { Equipped } from './DecoMgr';

export enum eFaceConfigType {
  /** The mahjong table. */
  eFCT_Scene = 0,
  /** The backs of the tiles. */
  eFCT_Tile = 1,
}

const keptScene = kept('scene_face_flag', 0);
const keptTile = kept('tile_face_flag', 0);
const DEFAULT_PREFIX = 'face_1_';
const categories = [DecoCategory.MJ_TABLE, DecoCategory.MJ_TILE_BACK];

const isKnown = (name: string) => res_map.data.has(name);

/** There are four of each kind; anything else is the first. */
function clamp(id: unknown): number {
  const number = Number(id);
  return number >= 1 && number <= 4 ? number : 1;
}

/** The skins of mahjong tables and tiles. A skin is a prefix of resource names; what it lacks comes from the first. */
export class FaceMgr {
  readonly SCENE_FACE_DEFAULT_ID = 1;
  readonly TILE_FACE_DEFAULT_ID = 1;
  /** @others */
  readonly clampSceneId = clamp;
  /** @others */
  readonly clampTileId = clamp;
  /** The atlas of the present tiles is loaded; the mahjong scene says so. */
  isLoadTile = false;
  /** 0 until it is read from the device. */
  sceneId = 0;
  tileId = 0;
  private _curTileTex: SpriteAtlas | null = null;

  init(): void {
    msgCenter.on(MahjongEventDef.REFRESH_TILE_BG, this, this.refreshTileBg);
  }

  getCurSceneID(): number {
    if (!this.sceneId) {
      keptScene.value ||= this.SCENE_FACE_DEFAULT_ID;
      this.sceneId = clamp(keptScene.value);
    }
    return this.sceneId;
  }

  getCurTileID(): number {
    this.tileId ||= clamp(keptTile.value);
    return this.tileId;
  }

  getCurConfig(kind: eFaceConfigType): { keyvalue: string; shortcut: string } {
    const id = kind === eFaceConfigType.eFCT_Scene ? this.getCurSceneID() : this.getCurTileID();
    return this.getFirstConfig(kind, '', id);
  }

  getFirstConfig(
    kind: eFaceConfigType,
    shortcut: string,
    id?: number,
  ): { keyvalue: string; shortcut: string } {
    const keyvalue = id ? getFaceKeyByDecoId(categories[kind]!, id) : DEFAULT_PREFIX;
    return { keyvalue, shortcut };
  }

  /** The name of a table's picture in the present skin. */
  composeSceneFace(name: string, isUnchecked = false): string {
    const own = this.getCurConfig(eFaceConfigType.eFCT_Scene).keyvalue + name;
    const first = DEFAULT_PREFIX + name;
    return isUnchecked || isKnown(own) || !isKnown(first) ? own : first;
  }

  /** The name of a tile's picture; null while the tiles are being loaded. */
  composeTileFace(name: string, isUnchecked = false): string | null {
    return this.isLoadTile || isUnchecked ? this.composeTileFaceNoCheck(name, isUnchecked) : null;
  }

  composeTileFaceNoCheck(name: string, isUnchecked = false): string {
    const own = this.getCurConfig(eFaceConfigType.eFCT_Tile).keyvalue + name;
    return isUnchecked || isKnown(own) ? own : DEFAULT_PREFIX + name;
  }

  /** The skeleton that turns tiles over. */
  composeFanpaiSpineRes(name = 'fanpai'): string {
    const own = `${this.getCurConfig(eFaceConfigType.eFCT_Tile).keyvalue}${name}.json`;
    const first = `${DEFAULT_PREFIX}${name}.json`;
    if (isKnown(own) || !isKnown(first)) return own;
    engine.console.warn(`[FaceMgr] 缺少发牌 Spine ${own}，回退 ${first}`);
    return first;
  }

  /** What the player wears. Without an entry for a kind, its skin stays. */
  applyEquipped(equipped: Equipped | null | undefined, isTableRefreshed = false): void {
    if (!equipped) return;
    const scene = Number(equipped[DecoCategory.MJ_TABLE]);
    const tile = Number(equipped[DecoCategory.MJ_TILE_BACK]);
    const isNewTile = Boolean(tile) && clamp(tile) !== this.getCurTileID();
    if (scene) this.keepScene(clamp(scene));
    if (tile) this.keepTile(clamp(tile));
    if (isNewTile) this.reloadTileAtlas(isTableRefreshed);
    else if (isTableRefreshed) this._notifyTableRefresh();
  }

  /** @others */
  saveCurSceneID(id: number = this.SCENE_FACE_DEFAULT_ID, isForced = false): void {
    if (clamp(id) === this.getCurSceneID() && !isForced) return;
    this.keepScene(clamp(id));
    this._notifyTableRefresh();
  }

  /** @others */
  saveCurTileID(id: number = this.TILE_FACE_DEFAULT_ID): void {
    if (clamp(id) === this.getCurTileID()) return;
    this.keepTile(clamp(id));
    this.reloadTileAtlas();
  }

  /** Only a table needs the tiles: the next one loads them itself. */
  reloadTileAtlas(isTableRefreshed = false): void {
    if (!sceneManager.isAtTable) {
      if (isTableRefreshed) this._notifyTableRefresh();
      return;
    }
    assetManager.load(this.composeTileFaceNoCheck('mahjong_1.png', true), 'atlas', null, (_, atlas) => {
      if (!atlas) return;
      if (!sceneManager.isAtTable) {
        assets.release(atlas);
        return;
      }
      msgCenter.notify(MahjongEventDef.REFRESH_MAHJONG_TILE);
      msgCenter.notify(MahjongEventDef.REFRESH_TILE_BG, atlas);
      if (isTableRefreshed) this._notifyTableRefresh();
    });
  }

  /** Holds the atlas of the table on screen. */
  refreshTileBg(atlas: SpriteAtlas): void {
    if (!sceneManager.isAtTable || atlas === this._curTileTex) return;
    if (this._curTileTex) assets.release(this._curTileTex);
    this._curTileTex = atlas;
  }

  private keepScene(id: number): void {
    this.sceneId = id;
    keptScene.value = id;
  }

  private keepTile(id: number): void {
    this.tileId = id;
    keptTile.value = id;
  }

  private _notifyTableRefresh(): void {
    msgCenter.notify(MahjongEventDef.REFRESH_PLAYVIEW, true);
    msgCenter.notify(MahjongEventDef.MJE_UPDATE_TABLE_BACKGROUND);
  }
}

export const faceMgr = new FaceMgr();
