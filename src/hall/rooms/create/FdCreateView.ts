/*
 * Lets a player pick a game, set its rules and make a room, or go on to join one. A tab shows its
 * game's page in one shared box, and the create button works with whatever page lies there: the
 * page checks its typed numbers, game and rule are remembered, then the room is requested. The
 * remembered game decides which tab is open the next time.
 */
import { GameType } from '../../../core/defs/GameDef';
import type { Node } from '../../../engine/node';
import { component } from '../../../engine/registry';
import { Toggle } from '../../../engine/widgets/Toggle';
import { showToast } from '../../../net/notices';
import { PokerFdSfx } from '../../../sound/PokerFdSfx';
import { uiSystem } from '../../../ui/BaseUISystem';
import { BaseWindow } from '../../../ui/BaseWindow';
import { bindPath, useBind } from '../../../ui/bindPath';
import { ProjectDef, roomOf } from '../../defs/ProjectDef';
import { PageBox } from '../../util/PageBox';
import { friendRoomSystem } from '../FriendRoomSystem';
import { onRoomTap } from '../onRoomTap';
import { openMahjongRooms } from '../openRooms';
import { lastRoomGame, lastRule } from '../savedRule';
import { FdCreatePanelItemBase } from './FdCreatePanelItemBase';

/**
 * Games without a room entry drop out; the rest get their gameType and the room's fields in one
 * flat object.
 */
const rooms = () =>
  ProjectDef.getFdOpenGames().flatMap(({ gameType, room }) => (room ? [{ gameType, ...room }] : []));

/** Where a player makes a room for his friends, or goes into one of theirs. */
@component('FdCreateView')
@useBind
export class FdCreateView extends BaseWindow {
  @bindPath('content/aside/toggleContainer') private toggles!: Node;
  @bindPath('content/node_sub_item') private box!: Node;
  private readonly pages = new PageBox(() => this.box, '规则配置加载失败');

  override get usePool(): boolean {
    return false;
  }

  override onLoad(): void {
    this._showTween = false;
    super.onLoad();
    for (const { tab, page } of rooms())
      onRoomTap(this, this.toggles.child(tab), () => this.pages.show(page), PokerFdSfx.playTab);
    const mahjong = this.toggles.child('btn_mj');
    mahjong.active = ProjectDef.getMahjongGames().length > 0;
    onRoomTap(this, mahjong, openMahjongRooms, PokerFdSfx.playTab);
    const press = (name: string, run: () => void) => onRoomTap(this, this._content!.child(name), run);
    press('btn_create', this._clickCreate);
    press('btn_join', this._clickJoin);
  }

  override onEnable(): void {
    super.onEnable();
    const last = lastRoomGame.value;
    // A last game that isn't among the open ones falls back to DDZ.
    const { tab, page } = rooms().find(({ gameType }) => gameType === last) ?? roomOf(GameType.DDZ);
    this.toggles.child(tab, Toggle).isChecked = true;
    this.pages.show(page);
  }

  /** The loading card stays until the room's table opens or the server refuses. */
  private _clickCreate(): void {
    // Nothing is found while the box is empty or its first child isn't a rule page.
    const panel = this.box.children[0]?.getComponent(FdCreatePanelItemBase);
    if (!panel) {
      showToast('创建房间失败，没有相应游戏配置!');
      return;
    }
    // Has to come before getRule, as it moves typed numbers into the rule. On false the page has
    // already told the player why.
    if (!panel.canMakeRoom()) return;
    const game = panel.getGameType();
    lastRule(game).value = panel.getRule();
    lastRoomGame.value = game;
    friendRoomSystem.createRoom(game, panel.getRule());
  }

  private _clickJoin(): void {
    uiSystem.openUI('joinroomview.prefab');
  }

  protected override _clickToHide(): void {
    PokerFdSfx.playBack();
    super._clickToHide();
  }
}
