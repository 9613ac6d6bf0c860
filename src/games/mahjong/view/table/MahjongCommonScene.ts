import { assetManager } from '../../../../assets/AssetManager';
import { msgCenter } from '../../../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../../../core/bus/viewMsg';
import { EventId } from '../../../../core/defs/EventDef';
import { MahjongEventDef } from '../../../../core/defs/MahjongEventDef';
import { assets } from '../../../../engine/assets';
import { assign } from '../../../../engine/assign';
import { instantiate } from '../../../../engine/instantiate';
import type { Node } from '../../../../engine/node';
import { faceMgr } from '../../../../hall/dress/FaceMgr';
import { getChildNodeByName } from '../../../../hall/util/nodes';
import { gameSystemMgr } from '../../../../net/systems/GameSystemManager';
import { PokerGameScene } from '../../../../table/flow/PokerGameScene';
import { sceneManager } from '../../../../ui/SceneManager';
import type { MahjongSystem } from '../../flow/MahjongSystem';
import type { MahjongPlayView } from './MahjongPlayView';
import { SceneItemMgr } from './SceneItemMgr';

const films = [
  'huEffect.json',
  'eff_light_bg.json',
  'dapai.json',
  'numAnimation.json',
  'mj_piaofen_gaoji_yanhua.json',
  'mj_piaofen_gaoji_guangxian_56.json',
  'mj_piaofen_gaoji_guangxian_234.json',
  'jieshuanwenzi.json',
];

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

  override onEnable(): void {
    super.onEnable();
    this.clearSkyRed();
    msgCenter.on(convertMsg2ViewMsg(EventId.BEGIN_HAND_ACK), this, this.clearSkyRed);
  }

  override onDisable(): void {
    super.onDisable();
    msgCenter.offAll(this);
    if (this.system) this.system.preclear = true;
  }

  /** Whoever has left the table some other way than by its exit is done with the game too. */
  override onDestroy(): void {
    this.clearPool();
    this.onClearSpine();
    const { system } = this;
    if (sceneManager.isAtTable || !system?.preclear || !system.gameData) return;
    system.ExitGame();
    system.clear();
  }

  /** What effects have played with is large, and no other table needs it. */
  private onClearSpine(): void {
    for (const file of films) {
      const data = assetManager.getAsset(file, 'skeleton');
      if (data) assets.release(data);
    }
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

  _attachPrefab(): void {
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

  /** Furniture keeps to the edges of its place. One without a size is as large as the table. */
  private place(name: string): Node | null {
    const place = getChildNodeByName(this.node, name);
    const { width, height } = this.node;
    return place?.width === 0 ? assign(place, { width, height }) : place;
  }

  /** Of what is loaded. In front of whatever the place holds already lie its own children. */
  _addChild(parent: Node | null, name: string | undefined): void {
    const prefab = name && assetManager.getAsset(name, 'prefab');
    if (!parent || !prefab) return;
    const item = instantiate(prefab);
    parent.addChild(item);
    item.setSiblingIndex(parent === this.node ? -1 : 0);
  }

  /** By side: the players fly there as a match starts. */
  getCharcterNodes(): Node[] {
    return (this.node.getComponent(this.playView) as MahjongPlayView).getCharacterNodes();
  }

  /** As the scene opens and with each hand: for what a rule set lets hang over the table. */
  clearSkyRed(): void {}
  /** A rule set makes its tiles here, and takes them back. */
  initPool(): void {}
  clearPool(): void {}
}
