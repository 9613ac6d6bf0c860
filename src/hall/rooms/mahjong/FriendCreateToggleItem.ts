/*
 * A tab with a text for a mahjong game, or for the choice of more games, together with its prefab.
 * It knows nothing of the rules: a tap only sends out its `gameType`, and `CreateRoomView` does
 * the rest. That screen also reads `gameType` back to find the tab to mark, so `updateItem` has to
 * follow the creation of a tab.
 */
import { msgCenter } from '../../../core/bus/MsgCenter';
import { GameType } from '../../../core/defs/GameDef';
import { MahjongUIEvent } from '../../../core/defs/MahjongUIEvent';
import { Label, label } from '../../../engine/label';
import { comp, node, prefab } from '../../../engine/prefab';
import { component } from '../../../engine/registry';
import { sprite } from '../../../engine/sprite';
import { toggle } from '../../../engine/widgets/Toggle';
import { PokerFdSfx } from '../../../sound/PokerFdSfx';
import { BaseComponent } from '../../../ui/BaseComponent';
import { ink } from '../../../ui/ink';
import { ProjectDef } from '../../defs/ProjectDef';
import { onRoomTap } from '../onRoomTap';

/** Leads to the rules of a game that has no picture of its own among the tabs, or to the choice of such games. */
@component('FriendCreateToggleItem')
export class FriendCreateToggleItem extends BaseComponent {
  gameType = GameType.UNKNOWN;

  override onLoad(): void {
    // The game is read at the time of the tap, so it doesn't matter that `updateItem` may set it
    // after this handler was made.
    const select = () => msgCenter.notify(MahjongUIEvent.FRIEND_CREATE_SELECT_GAME, this.gameType);
    onRoomTap(this, this.node, select, PokerFdSfx.playTab);
  }

  updateItem(gameType: GameType): void {
    this.gameType = gameType;
    // The id for adding games isn't a game, so it gets fixed words instead of a game's name.
    const isChoice = gameType === ProjectDef.GAME_ID_ADD_GAME;
    this.node.child('lb_name', Label).text = isChoice ? '添加玩法' : ProjectDef.getGameName(gameType);
  }
}

/**
 * Shared by the tab and its two backgrounds, so that the yellow one covers the blue one exactly.
 * The marker at x 121 sits beyond the right edge, which is at 104.
 */
const size = { width: 208, height: 84 };

export const friendCreateToggleItem = prefab(
  'friendCreateToggleItem',
  size,
  [toggle(), comp(FriendCreateToggleItem)],
  [
    node('off', size, [sprite('ui_btn_blue.png', { type: 'sliced' })]),
    node(
      'checkmark',
      size,
      [sprite('ui_btn_yellow.png', { type: 'sliced' })],
      [node('xuanzhong', { x: 121 }, [sprite('fd_create_marker.png')])],
    ),
    node('lb_name', { y: 3, width: 184, height: 40, color: ink.cream }, [
      label({
        fontSize: 30,
        bold: true,
        wrap: false,
        overflow: 'shrink',
        outline: { color: 0x6b150f, width: 4 },
      }),
    ]),
  ],
);
