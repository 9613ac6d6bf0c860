import { assetManager } from '../../../../assets/AssetManager';
import { msgCenter } from '../../../../core/bus/MsgCenter';
import { MahjongEventDef } from '../../../../core/defs/MahjongEventDef';
import { assets } from '../../../../engine/assets';
import { instantiate } from '../../../../engine/instantiate';
import type { Node } from '../../../../engine/node';
import { faceMgr } from '../../../../hall/dress/FaceMgr';
import { getChildNodeByName } from '../../../../hall/util/nodes';
import { gameSystemMgr } from '../../../../net/systems/GameSystemManager';
import { PokerGameScene } from '../../../../table/flow/PokerGameScene';
import { sceneManager } from '../../../../ui/SceneManager';
import type { MahjongSystem } from '../../flow/MahjongSystem';
import { SceneItemMgr } from './SceneItemMgr';

/** The scene of a mahjong table. A rule set's prefab has the places for the furniture, which this puts there. */
export abstract class MahjongCommonScene extends PokerGameScene {
  private readonly system = gameSystemMgr.curGameSystem as MahjongSystem | null;

  /** The cloth is one of the furniture. */
  protected override layGround(): void {}

  override onLoad(): void {
    this.loadTiles();
    this._attachPrefab();
    this.initPool();
    super.onLoad();
  }

  override onDisable(): void {
    super.onDisable();
    if (this.system) this.system.preclear = true;
  }

  /** Whoever has left the table some other way than by its exit is done with the game too. */
  override onDestroy(): void {
    this.clearPool();
    const { system } = this;
    if (sceneManager.getCurSceneData()?.isGameScene || !system?.preclear || !system.gameData) return;
    system.ExitGame();
    system.clear();
  }

  /** Until they come, the tiles are blank. */
  private loadTiles(): void {
    faceMgr.isLoadTile = false;
    assetManager.load(faceMgr.composeTileFaceNoCheck('mahjong_1.png'), 'atlas', null, (_, atlas) => {
      faceMgr.isLoadTile = true;
      if (!this.isValid) {
        if (atlas) assets.release(atlas);
        return;
      }
      msgCenter.notify(MahjongEventDef.REFRESH_MAHJONG_TILE);
      if (atlas) msgCenter.notify(MahjongEventDef.REFRESH_TILE_BG, atlas);
    });
  }

  protected _attachPrefab(): void {
    const type = this.system?.gameData?.gameType;
    if (type === undefined) return;
    const items = SceneItemMgr.Instance;
    this._addChild(this.place('tableClock'), items.getClockPreffab(type));
    this._addChild(this.place('characterInfo'), items.getCharacter(type));
    this._addChild(this.place('systeInfoLayer'), items.getSysteInfoPreffab(type));
    this._addChild(this.place('tableBackground'), items.getBackPreffab(type));
    this._addChild(this.place('gameInfo'), items.getGameInfoPreffab(type));
    this._addChild(this.node, items.getActionPrefab(type));
  }

  private place(name: string): Node | null {
    return getChildNodeByName(this.node, name);
  }

  /** Of what is loaded. In front of whatever the place holds already lie its own children. */
  protected _addChild(parent: Node | null, name: string | undefined): void {
    const prefab = name && assetManager.getAsset(name, 'prefab');
    if (!parent || !prefab) return;
    const item = instantiate(prefab);
    parent.addChild(item);
    item.setSiblingIndex(parent === this.node ? -1 : 0);
  }

  /** A rule set makes its tiles here, and takes them back. */
  protected initPool(): void {}
  protected clearPool(): void {}
}
