import { cloneDeep, isPlainObject } from 'es-toolkit';
import { msgCenter } from '../../../core/bus/MsgCenter';
import { GameType, GameUtil, MatchTypeString } from '../../../core/defs/GameDef';
import { NotifyEvent } from '../../../core/defs/NotifyEvent';
import { instantiate } from '../../../engine/instantiate';
import type { Node } from '../../../engine/node';
import type { Prefab } from '../../../engine/prefab';
import { component } from '../../../engine/registry';
import { Toggle } from '../../../engine/widgets/Toggle';
import { showToast } from '../../../net/notices';
import { game } from '../../../net/records/Game';
import { matchSystem } from '../../../net/systems/MatchSystem';
import { uiSystem } from '../../../ui/BaseUISystem';
import { BaseWindow } from '../../../ui/BaseWindow';
import { bindPath, useBind } from '../../../ui/bindPath';
import { ProjectDef } from '../../defs/ProjectDef';
import { PokerFdSfx } from '../../sound/PokerFdSfx';
import { onRoomTap } from '../onRoomTap';
import { savedRule } from '../savedRule';
import { applyRules } from './applyRules';
import { CreateRuleCell } from './CreateRuleCell';
import { parseRule } from './parseRule';
import type { RuleItem, RuleRecord } from './RuleConfig';
import { ruleCells } from './ruleCells';

const GAME = GameType.MJHAEB;

/** Where a player makes a mahjong room. What can be chosen stands in the description of the game's rules. */
@component('CreateRoomView')
@useBind
export class CreateRoomView extends BaseWindow {
  cell: Prefab | null = null;
  @bindPath('content/aside/toggleContainer') private toggles!: Node;
  @bindPath('content/node_sub_item/panel/view/content') private cells!: Node;
  private record: RuleRecord = {};

  override get usePool(): boolean {
    return false;
  }

  override onLoad(): void {
    this._showTween = false;
    super.onLoad();
    const own = this.toggles.getChildByName('toggle_hrb')!.getComponent(Toggle)!;
    own.isChecked = true;
    const refuse = () => {
      showToast('暂未开放');
      own.isChecked = true;
    };
    for (const name of ['toggle_xzcm', 'toggle_xlmj'])
      onRoomTap(this, this.toggles.getChildByName(name), refuse, PokerFdSfx.playTab);
    onRoomTap(this, this._content!.getChildByName('btn_create'), this.onPressCreate);
    onRoomTap(this, this._content!.getChildByName('btn_join'), () => uiSystem.openUI('joinroomview.prefab'));
  }

  override onEnable(): void {
    super.onEnable();
    this.record = readRecord();
    this.toggleChange(null);
  }

  override onDisable(): void {
    super.onDisable();
    this.saveRule();
  }

  override addEvent(): void {
    super.addEvent();
    msgCenter.on(NotifyEvent.FRIEND_ROOM_TOGGLE_CHANGE, this, this.toggleChange);
  }

  override removeEvent(): void {
    super.removeEvent();
    msgCenter.offAll(this);
  }

  private toggleChange(touched: RuleItem | null): void {
    applyRules(this.record, touched);
    for (const cell of [...this.cells.children]) cell.destroy();
    for (const cell of ruleCells(this.record)) {
      const node = instantiate(this.cell!);
      this.cells.addChild(node);
      node.getComponent(CreateRuleCell)!.setData(cell);
    }
    this.cells.children[0]!.getChildByName('ic_line')!.active = false;
  }

  private saveRule(): void {
    savedRule.write(GAME, this.record);
  }

  private onPressCreate(): void {
    if (!ProjectDef.isOpenFd(GAME)) {
      showToast('敬请期待哦');
      return;
    }
    this.saveRule();
    savedRule.writeLastGame(GAME);
    game.GameType = GAME;
    const { properties, texts } = parseRule(this.record);
    const { jushu, player_count, jiangdui19 } = properties;
    if (jiangdui19 !== undefined) properties.jiangdui258 = jiangdui19; // what some servers call it
    matchSystem.CreateRoomReq(
      GameUtil.GameTypeType2String(GAME)!,
      MatchTypeString.fdtable,
      jushu,
      texts.join(),
      properties,
      player_count === undefined ? {} : { player_count },
    );
  }
}

/** The player's last choice, unless the rules have changed since. */
function readRecord(): RuleRecord {
  const config: RuleRecord = ProjectDef.getRuleConfig(GAME) ?? {};
  const saved = savedRule.read(GAME);
  const isCurrent = isPlainObject(saved) && !(Number(config.version) > Number(saved.version));
  return isCurrent ? (saved as RuleRecord) : cloneDeep(config);
}
