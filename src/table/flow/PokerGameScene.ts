import { timer } from '../../core/Timer';
import { component } from '../../engine/registry';
import { ensurePokerFdWaitView } from '../../hall/rooms/table/PokerFdWaitHost';
import { userMatch } from '../../net/records/UserMatch';
import { gameSystem } from '../../net/systems/GameSystem';
import { hideZuzhuoView, showZuzhuoView } from '../../net/systems/tableOverlays';
import { BaseScene } from '../../ui/BaseScene';
import { ensurePokerSceneTableBg } from '../skins/PokerSceneTableBg';
import { openLandResult } from './tableViews';

/** Long enough to be read that a table is being put together. */
const ASSEMBLING_MS = 500;

/** The scene of a poker table: mounts the game's play view and asks the server for a seat. */
@component('PokerGameScene')
export class PokerGameScene extends BaseScene {
  /** The component that draws the table. */
  playView = '';

  override isGameScene(): boolean {
    return true;
  }
  override get usePool(): boolean {
    return false;
  }

  override onLoad(): void {
    super.onLoad();
    this.layGround();
    if (!this.node.getComponent(this.playView)) this.node.addComponent(this.playView);
  }

  /** What is seen before the table itself. */
  protected layGround(): void {
    ensurePokerSceneTableBg(this.node);
  }

  override onEnable(): void {
    super.onEnable();
    if (userMatch.isFdTable) ensurePokerFdWaitView(this.node);
    else showZuzhuoView();
    this.enterMatch();
  }

  override onDisable(): void {
    super.onDisable();
    hideZuzhuoView();
    timer.clearAll(this);
  }

  private enterMatch(): void {
    const match = userMatch.current;
    const isFriendRoom = userMatch.isFdTable;
    if (match?._skipEnterReq) {
      // Between two hands of a coin table: the player first says whether he stays.
      match._skipEnterReq = false;
      if (isFriendRoom) return;
      hideZuzhuoView();
      openLandResult();
      return;
    }
    const isStaying = match?._showZuZhuoFirst;
    if (match) match._showZuZhuoFirst = false;
    if (isStaying && !isFriendRoom) timer.once(ASSEMBLING_MS, this, this.askForSeat);
    else this.askForSeat();
  }

  private askForSeat(): void {
    gameSystem.reqEnterMatch();
  }
}
