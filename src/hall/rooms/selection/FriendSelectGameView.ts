import { sortBy } from 'es-toolkit';
import { msgCenter } from '../../../core/bus/MsgCenter';
import type { GameType } from '../../../core/defs/GameDef';
import { MahjongUIEvent } from '../../../core/defs/MahjongUIEvent';
import { component } from '../../../engine/registry';
import { BaseWindow } from '../../../ui/BaseWindow';
import { bindPath, useBind } from '../../../ui/bindPath';
import { GridListView } from '../../../ui/lists/GridListView';
import { ProjectDef } from '../../defs/ProjectDef';
import { FriendSelectGameItem } from './FriendSelectGameItem';
import { offeredGames } from './offeredGames';

/**
 * Lets the player choose the games that he is offered where rooms are made. This program always offers its own: the
 * window is for rule sets that are built apart, whose tabs lead here (`CreateRoomView.onClickGame`).
 */
@component('FriendSelectGameView')
@useBind
export class FriendSelectGameView extends BaseWindow {
  @bindPath(GridListView, 'content/ScrollView_item') private list!: GridListView;

  override get usePool(): boolean {
    return false;
  }

  override onEnable(): void {
    super.onEnable();
    offeredGames.ReadPlayerSelectGame();
    const isChosen = (type: GameType) => offeredGames.PlayerSelectList.includes(type);
    const games = sortBy(ProjectDef.getFdOpenGames(), [({ gameType }) => !isChosen(gameType), 'gameType']);
    this.list.setCallback(
      (_, index, item) => item.getComponent(FriendSelectGameItem)!.updateItem(games[index]!),
      (item) => item.getComponent(FriendSelectGameItem)!.updateSelect(),
    );
    this.list.setTotalCount(games.length);
  }

  override onDisable(): void {
    super.onDisable();
    offeredGames.savePlayerSelectGameId();
  }

  override addEvent(): void {
    super.addEvent();
    msgCenter.on(MahjongUIEvent.FRIEND_ROOM_SELEC_GAME, this, this.onSelect);
  }

  override removeEvent(): void {
    super.removeEvent();
    msgCenter.offAll(this);
  }

  /** The games keep their places until the window opens again. */
  private onSelect(type: GameType): void {
    offeredGames.toggle(type);
    this.list.updateItems();
  }
}
