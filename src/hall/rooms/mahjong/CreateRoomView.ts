/*
 * Shows the tabs of the mahjong games with the rules of the chosen one, and asks the server for a
 * room with them. `gameType` and `record` belong together: `showRules` loads the record of the
 * current game, the toggles write the player's choices into its groups, and `saveRule` stores it
 * under the game. So a change of game has to save first, then set `gameType`, then show the rules.
 * A touch that affects other options comes back as an event, upon which `applyRules` adjusts the
 * record and the cells are built anew.
 */
import { cloneDeep } from 'es-toolkit';
import { msgCenter } from '../../../core/bus/MsgCenter';
import { GameType, GameUtil, MatchTypeString } from '../../../core/defs/GameDef';
import { MahjongUIEvent } from '../../../core/defs/MahjongUIEvent';
import { NotifyEvent } from '../../../core/defs/NotifyEvent';
import { instantiate } from '../../../engine/instantiate';
import type { Node } from '../../../engine/node';
import type { Prefab } from '../../../engine/prefab';
import { component } from '../../../engine/registry';
import { Toggle } from '../../../engine/widgets/Toggle';
import { showToast } from '../../../net/notices';
import { game } from '../../../net/records/Game';
import { matchSystem } from '../../../net/systems/MatchSystem';
import { PokerFdSfx } from '../../../sound/PokerFdSfx';
import { uiSystem } from '../../../ui/BaseUISystem';
import { BaseWindow } from '../../../ui/BaseWindow';
import { bindPath, useBind } from '../../../ui/bindPath';
import { ProjectDef } from '../../defs/ProjectDef';
import { onRoomTap } from '../onRoomTap';
import { lastRoomGame, lastRule } from '../savedRule';
import { offeredGames } from '../selection/offeredGames';
import { applyRules } from './applyRules';
import { CreateRuleCell } from './CreateRuleCell';
import { FriendCreateToggleItem } from './FriendCreateToggleItem';
import { parseRule } from './parseRule';
import type { RuleForm, RuleItem } from './RuleConfig';
import { ruleCells } from './ruleCells';

/** The games that have a tab in the prefab. */
const tabs = [
  ['toggle_xzcm', GameType.MJXZ],
  ['toggle_xlmj', GameType.MJXL],
  ['toggle_hrb', GameType.MJHAEB],
] as const;
const hasTab = (type: GameType) => tabs.some(([, own]) => own === type);

/** Where a player makes a mahjong room. What can be chosen stands in the description of the game's rules. */
@component('CreateRoomView')
@useBind
export class CreateRoomView extends BaseWindow {
  cell: Prefab | null = null;
  /** Of each game that has no tab in the prefab. */
  tab: Prefab | null = null;
  /**
   * Just the tabs made by `refreshTabs`; those of the prefab must outlive a refresh.
   */
  private added: Node[] = [];
  @bindPath('content/aside/toggleContainer') private toggles!: Node;
  @bindPath('content/aside/host') private host!: Node;
  @bindPath('content/node_sub_item/panel/view/content') private cells!: Node;
  private gameType = GameType.UNKNOWN;
  /**
   * Must be the record of `gameType` whenever `saveRule` runs.
   */
  private record: Partial<RuleForm> = {};

  override get usePool(): boolean {
    return false;
  }

  override onLoad(): void {
    this._showTween = false;
    super.onLoad();
    for (const [name, type] of tabs)
      onRoomTap(this, this.toggles.child(name), () => this.onClickGame(type), PokerFdSfx.playTab);
    this.openFirst();
    onRoomTap(this, this._content!.child('btn_create'), this.onPressCreate);
    onRoomTap(this, this._content!.child('btn_join'), () => uiSystem.openUI('joinroomview.prefab'));
  }

  /** Of those with rules. */
  private openFirst(): void {
    // Tabs of the prefab whose game has no rule config are passed over; if none has one, the
    // current game stays as it was.
    const first = tabs.find(([, type]) => ProjectDef.getRuleConfig(type));
    if (!first) return;
    const [name, type] = first;
    this.toggles.child(name, Toggle).isChecked = true;
    this.gameType = type;
  }

  /** Those of games without one in the prefab, as far as the player wants them, and the way to that choice. */
  private refreshTabs(): void {
    for (const tab of this.added) tab.destroy();
    // Games with a tab in the prefab are left out, or they would appear twice.
    const others = ProjectDef.getFdOpenGames().filter((each) => each.ruleConfig && !hasTab(each.gameType));
    const types = others.map(({ gameType }) => gameType).filter(offeredGames.isChosen);
    // Added even when the player has chosen none of the others, since it is the way to choose
    // them.
    if (others.length > 0) types.push(ProjectDef.GAME_ID_ADD_GAME);
    this.added = types.map((type) => {
      const tab = instantiate(this.tab!);
      this.toggles.addChild(tab);
      tab.requireComponent(FriendCreateToggleItem).updateItem(type);
      return tab;
    });
    // She is seen while there is at most one added tab.
    this.host.active = types.length < 2; // more tabs reach down to her
    // The tab that was marked may have been among those destroyed, so the mark is set again on the
    // new ones.
    this.markTab();
  }

  private markTab(): void {
    const own = tabs.find(([, type]) => type === this.gameType);
    // Relies on `updateItem` having given the tab its game.
    const isOf = (tab: Node) => tab.requireComponent(FriendCreateToggleItem).gameType === this.gameType;
    const tab = own ? this.toggles.child(own[0]) : this.added.find(isOf);
    if (tab) tab.requireComponent(Toggle).isChecked = true;
  }

  /** The window that shows the games hears of it after this screen. */
  private onSelectGame(type: GameType): void {
    offeredGames.toggle(type);
    // The game on show may just have lost its tab, so the screen goes back to the first game of
    // the prefab. Games with a tab there keep it whatever is chosen.
    if (type === this.gameType && !hasTab(type)) {
      // Before `openFirst`, which changes `gameType`; otherwise these rules would be stored under
      // the other game.
      this.saveRule();
      this.openFirst();
      this.showRules();
    }
    this.refreshTabs();
  }

  override onEnable(): void {
    super.onEnable();
    // Comes before `refreshTabs`, which asks `offeredGames` what the player has chosen.
    offeredGames.ReadPlayerSelectGame();
    this.refreshTabs();
    this.showRules();
  }

  override onDisable(): void {
    super.onDisable();
    this.saveRule();
  }

  override addEvent(): void {
    super.addEvent();
    msgCenter.on(NotifyEvent.FRIEND_ROOM_TOGGLE_CHANGE, this, this.toggleChange);
    msgCenter.on(NotifyEvent.FRIEND_ROOM_GAME_SAVE, this, this.saveRule);
    msgCenter.on(MahjongUIEvent.FRIEND_CREATE_SELECT_GAME, this, this.onClickGame);
    msgCenter.on(MahjongUIEvent.FRIEND_ROOM_SELEC_GAME, this, this.onSelectGame);
  }

  override removeEvent(): void {
    super.removeEvent();
    msgCenter.offAll(this);
  }

  /** A tab of a rule set that is built apart asks for its game, or for the choice of the games that are offered. */
  private onClickGame(type: number): void {
    if (type === ProjectDef.GAME_ID_ADD_GAME) {
      // This tab stands for no game, so the mark goes back to the one whose rules are still on
      // show.
      this.markTab();
      uiSystem.openUI('selectgameview.prefab');
    } else if (ProjectDef.getRuleConfig(type)) {
      this.saveRule();
      this.gameType = type;
      this.showRules();
    } else {
      showToast('暂未开放');
      // The game that was asked for has no rules, so the current ones are saved and the first game
      // of the prefab opens instead.
      this.saveRule();
      this.openFirst();
      this.showRules();
    }
  }

  private showRules(): void {
    this.record = readRecord(this.gameType);
    // Null, because no option was touched: the rules are applied to the record as loaded, and the
    // cells are drawn.
    this.toggleChange(null);
  }

  /**
   * Called for the event with the option that was touched. The cells are all replaced, as one
   * choice can hide or lock options in other groups.
   */
  private toggleChange(touched: RuleItem | null): void {
    applyRules(this.record, touched);
    // Runs over a copy, since destroying a cell can change the list of children during the loop.
    for (const cell of [...this.cells.children]) cell.destroy();
    for (const cell of ruleCells(this.record)) {
      const node = instantiate(this.cell!);
      this.cells.addChild(node);
      node.requireComponent(CreateRuleCell).setData(cell);
    }
    this.cells.children[0]!.child('ic_line').active = false;
  }

  private saveRule(): void {
    lastRule(this.gameType).value = this.record;
  }

  private onPressCreate(): void {
    const { gameType } = this;
    // A game can have rules to look at before rooms of it can be made; then nothing is sent.
    if (!ProjectDef.isOpenFd(gameType)) {
      showToast('敬请期待哦');
      return;
    }
    this.saveRule();
    lastRoomGame.value = gameType;
    game.GameType = gameType;
    const { properties, texts } = parseRule(this.record);
    // The number of hands falls back on the value of its group when no property carries it. In the
    // request, an undefined number stays undefined instead of becoming NaN, and `player_count`
    // goes in an object of its own, which is empty when there is none.
    const { jushu = this.record.jushu?.value, player_count, jiangdui19 } = properties;
    if (jiangdui19 !== undefined) properties.jiangdui258 = jiangdui19; // what some servers call it
    matchSystem.CreateRoomReq(
      GameUtil.GameTypeType2String(gameType)!,
      MatchTypeString.fdtable,
      jushu && Number(jushu),
      texts.join(),
      properties,
      player_count === undefined ? {} : { player_count },
    );
  }
}

/** The player's last choice, unless the rules have changed since. */
function readRecord(type: GameType): Partial<RuleForm> {
  const config: Partial<RuleForm> = ProjectDef.getRuleConfig(type) ?? {};
  const saved = lastRule(type).value as RuleForm | null;
  // With version 4 in the config and 3 in the saved rules the saved ones are dropped; with equal
  // versions they are kept. Without a version the comparison with NaN is false, so they are kept
  // too.
  const isCurrent = saved && !(Number(config.version) > Number(saved.version));
  // The player's choices are written into the record, so the config is copied; otherwise they
  // would alter the defaults themselves.
  return isCurrent ? saved : cloneDeep(config);
}
