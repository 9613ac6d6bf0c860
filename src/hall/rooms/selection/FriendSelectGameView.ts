/*
 * Fills a grid with the open games, the chosen ones first, and keeps their ticks in step with
 * offeredGames. Opening the window reads the stored choice and closing it writes the choice back.
 * In between, a tapped item sends FRIEND_ROOM_SELEC_GAME, on which this view changes no choice but
 * has the items look theirs up again.
 */
import { sortBy } from 'es-toolkit';
import { msgCenter } from '../../../core/bus/MsgCenter';
import { MahjongUIEvent } from '../../../core/defs/MahjongUIEvent';
import { component } from '../../../engine/registry';
import { BaseWindow } from '../../../ui/BaseWindow';
import { bindPath, useBind } from '../../../ui/bindPath';
import { GridListView } from '../../../ui/lists/GridListView';
import type { GameProject } from '../../defs/gameProjects';
import { ProjectDef } from '../../defs/ProjectDef';
import { FriendSelectGameItem } from './FriendSelectGameItem';
import { offeredGames } from './offeredGames';

/** Lets the player choose the games for which the create screen offers him rooms. */
@component('FriendSelectGameView')
@useBind
export class FriendSelectGameView extends BaseWindow {
  @bindPath(GridListView, 'content/ScrollView_item') private list!: GridListView;

  override get usePool(): boolean {
    return false;
  }

  override onEnable(): void {
    super.onEnable();
    // Has to come before the sort, which asks offeredGames what is chosen. Stored games that are
    // no longer open drop out here.
    offeredGames.ReadPlayerSelectGame();
    const isOther = ({ gameType }: GameProject) => !offeredGames.isChosen(gameType);
    // False sorts before true, so the chosen games lead, and within each group the smaller
    // gameType comes first. If only the middle one of three types is chosen, the order is middle,
    // smallest, largest.
    const games = sortBy(ProjectDef.getFdOpenGames(), [isOther, 'gameType']);
    // The first callback gives an item its game, the second renews the tick alone.
    this.list.setCallback(
      (_, index, item) => item.requireComponent(FriendSelectGameItem).updateItem(games[index]!),
      (item) => item.requireComponent(FriendSelectGameItem).updateSelect(),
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

  /** The create screen has taken the game in or out. All keep their places until the window opens again. */
  private onSelect(): void {
    this.list.updateItems();
  }
}
