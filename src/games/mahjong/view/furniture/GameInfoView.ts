/*
 * Runs the corner bar of a mahjong table: one of two buttons is on offer, and the count of
 * remaining tiles passes through on its way to the cloth. addEvent picks the button from the state
 * of the current hand; after that, bus messages switch it. The count isn't drawn here: it goes to
 * the TableBackground handed in by setTableBackground, and before that call the counter methods
 * have no effect. The getters ending in an underscore hand out nodes below the bar's own node.
 */
import { msgCenter } from '../../../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../../../core/bus/viewMsg';
import { EventId } from '../../../../core/defs/EventDef';
import { GameType } from '../../../../core/defs/GameDef';
import { MahjongEventDef } from '../../../../core/defs/MahjongEventDef';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { Layout } from '../../../../engine/widgets/Layout';
import { ProjectDef } from '../../../../hall/defs/ProjectDef';
import { flashLoading } from '../../../../hall/match/playOn';
import { onTap } from '../../../../hall/util/onTap';
import { userMatch } from '../../../../net/records/UserMatch';
import { gameSystemMgr } from '../../../../net/systems/GameSystemManager';
import { BaseComponent } from '../../../../ui/BaseComponent';
import { uiSystem } from '../../../../ui/BaseUISystem';
import { mahjongData } from '../../state/currentTable';
import type { TableBackground } from './TableBackground';

/** The upper left corner: the menu, or the way out for whoever is done while others play on. */
@component('GameInfoView')
export class GameInfoView extends BaseComponent {
  private tableBackground: TableBackground | null = null;

  private get btnMenu(): Node {
    return this.node.child('btn_menu');
  }

  private get btnExit(): Node {
    return this.node.child('btn_exit');
  }

  override addEvent(): void {
    const data = mahjongData();
    // Read once on registration, so a bar built in the middle of a hand starts with the right
    // button. Without table data this is undefined, and the menu is shown.
    const isDone = data?.isHeadWin || data?.getSelfPlayerInfo()?.isBankruptStage();
    this.offer(this.isZyz && isDone ? this.btnExit : this.btnMenu);
    onTap(this, this.btnMenu, () => uiSystem.openUI('MahjongButtonTools.prefab', { data: {} }));
    onTap(this, this.btnExit, this.exitGame);
    msgCenter.on(MahjongEventDef.REFRESH_MAHJONG_TILE, this, this.refreshTileFace);
    msgCenter.on(MahjongEventDef.SHOW_EXIT_BTN, this, this.showExitBtn);
    for (const begin of [EventId.BEGIN_HAND_ACK, EventId.HISTORY_BEGIN_ACK])
      msgCenter.on(convertMsg2ViewMsg(begin), this, this.changebtn);
  }

  /**
   * Tap handlers sit on the buttons and not on the bus, so offAll alone would leave them behind.
   */
  override removeEvent(): void {
    msgCenter.offAll(this);
    this.btnMenu.offOwner(this);
    this.btnExit.offOwner(this);
  }

  get isZyz(): boolean {
    return userMatch.isCoinTable;
  }

  showExitBtn(): void {
    // At other tables the message changes nothing and the menu stays.
    if (this.isZyz) this.offer(this.btnExit);
  }

  changebtn(): void {
    this.offer(this.btnMenu);
  }

  /**
   * Writes both buttons on every call, so showing one always hides the other.
   */
  private offer(button: Node): void {
    for (const each of [this.btnMenu, this.btnExit]) each.active = each === button;
  }

  exitGame(): void {
    flashLoading();
    gameSystemMgr.curGameSystem?.exitToHallFromGame();
  }

  setVisible(isVisible: boolean): void {
    this.node.active = isVisible;
    msgCenter.notify('refresh_game_promotion', { bShow: isVisible });
  }

  // ---- @others, which show the exchanged tiles and the wild ones here

  get laiInfoView_(): Node {
    return this.node.child('laiInfoView');
  }
  get baoInfoView_(): Node {
    return this.node.child('baoInfoView');
  }
  get exchangeArrow_(): Node {
    return this.node.child('content/layout/exchange/exchangeArrow');
  }
  get exchangeTileView_(): Node {
    return this.node.child('content/layout/exchange/exchangeTileViews');
  }
  get imgGoodCardFlag_(): Node {
    return this.node.child('content/layout/haopaibuhuan');
  }

  /** Once, when the bar is in its place. */
  onInit(): void {}

  /** After a change, from the inside out. */
  _updateLayout(): void {
    for (const path of ['content/layout/exchange', 'content/layout', 'content'])
      this.node.child(path, Layout).arrange();
  }

  setTableBackground(background: TableBackground): void {
    this.tableBackground = background;
  }

  /** The table says it here, so that a bar can have a counter of its own. */
  refreshRemainTileCount(): void {
    this.setRemainNum(mahjongData()?.getLeftTileCount() ?? 0);
  }

  /** The tiles left in the wall. Some games tell them only towards the end. */
  setRemainNum(count: number): void {
    const most = ProjectDef.getRemainShowNum(mahjongData()?.gameType ?? GameType.UNKNOWN);
    // With no limit for the game, the count is compared with itself and passes. With a limit of
    // 20, a count of 21 is dropped and the cloth keeps what it showed, while 20 goes through and
    // also makes the counter visible.
    if (count <= (most ?? count)) this.tableBackground?.setRemainNum(count);
  }

  /**
   * Takes the count, not a colour: the cloth chooses the warning colour at 12 tiles or fewer.
   */
  setRemainColor(count: number): void {
    this.tableBackground?.setRemainColor(count);
  }

  setIsShowRemainTiles(isShown: boolean): void {
    // Hiding lasts until the next count that setRemainNum lets through, as the cloth then shows
    // its counter again.
    if (this.tableBackground) this.tableBackground.getRemainNode().active = isShown;
  }

  hideLayout(): void {
    this.node.child('content/layout').active = false;
  }

  reset(): void {}
  refreshGameInfoView(): void {}
  refreshTileFace(): void {}
}
