/*
 * Shows one game with a tick and reports a tap on it as an event, leaving the list in offeredGames
 * alone. The window hands it a game through updateItem, which keeps the type for the tap and for
 * the tick. The tick is looked up in offeredGames, so updateSelect has to run again whenever the
 * choice there changes.
 */
import { msgCenter } from '../../../core/bus/MsgCenter';
import { GameType } from '../../../core/defs/GameDef';
import { MahjongUIEvent } from '../../../core/defs/MahjongUIEvent';
import { Label } from '../../../engine/label';
import { component } from '../../../engine/registry';
import { BaseComponent } from '../../../ui/BaseComponent';
import { bindPath, useBind } from '../../../ui/bindPath';
import { Option } from '../../../ui/option';
import type { GameProject } from '../../defs/gameProjects';
import { ProjectDef } from '../../defs/ProjectDef';
import { onRoomTap } from '../onRoomTap';
import { offeredGames } from './offeredGames';

/** A game that may be among those that the player is offered. */
@component('FriendSelectGameItem')
@useBind
export class FriendSelectGameItem extends BaseComponent {
  private gameType = GameType.UNKNOWN;

  @bindPath(Option, 'game') private option!: Option;
  @bindPath(Label, 'game/name') private gameName!: Label;

  override onLoad(): void {
    // The type is read at the tap and not here, so an item that is given another game later
    // reports the new one.
    onRoomTap(this, this.option.node, () =>
      msgCenter.notify(MahjongUIEvent.FRIEND_ROOM_SELEC_GAME, this.gameType),
    );
  }

  updateItem({ gameType }: GameProject): void {
    this.gameType = gameType;
    this.gameName.text = ProjectDef.getGameName(gameType);
    // Comes after gameType is set, since the tick is looked up by it.
    this.updateSelect();
  }

  updateSelect(): void {
    this.option.isChecked = offeredGames.isChosen(this.gameType);
  }
}
