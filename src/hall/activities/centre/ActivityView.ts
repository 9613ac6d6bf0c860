import { msgCenter } from '../../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../../core/bus/viewMsg';
import { ActivityId, ActivityStatus } from '../../../core/defs/ActivityDef';
import type { Node } from '../../../engine/node';
import { component } from '../../../engine/registry';
import { Toggle } from '../../../engine/widgets/Toggle';
import type { Reply } from '../../../net/replies/Schema';
import { BaseViewEx } from '../../../ui/BaseViewEx';
import { bindPath, useBind } from '../../../ui/bindPath';
import { PageBox } from '../../util/PageBox';
import { getActivityCenterList, getActivityCfgById } from '../ActivityCfg';
import { activityDataService } from '../ActivityDataService';
import { statusesOf } from '../statusesOf';

/** The activity behind each tab, from the top down. */
const tabs = {
  toggle_daily: ActivityId.DAILY_TASK,
  toggle_yqhl: ActivityId.INVITE_GIFT,
  toggle_xyzp: ActivityId.LUCKY_WHEEL,
};

type TabName = keyof typeof tabs;

const names = Object.keys(tabs) as TabName[];

/** The activity centre: a tab for each activity that the server offers, a dot where something can be claimed. */
@component('ActivityView')
@useBind
export class ActivityView extends BaseViewEx {
  @bindPath('content/toggleContainer') private tabs!: Node;
  @bindPath('content/mainBox') private mainBox!: Node;
  private readonly pages = new PageBox(() => this.mainBox);

  override onLoad(): void {
    super.onLoad();
    this._showTween = false;
    for (const name of names) this.tab(name).on('toggle', () => this.show(name), this);
  }

  override onEnable(): void {
    super.onEnable();
    this.showTabs(new Map(names.map((name) => [tabs[name], ActivityStatus.PARTIALLY_CLAIMED])));
    this.show('toggle_daily');
    activityDataService.fetchActivityList();
  }

  override onDisable(): void {
    super.onDisable();
    this.pages.clear();
  }

  override addEvent(): void {
    super.addEvent();
    msgCenter.on(convertMsg2ViewMsg('cproto.ActsListAck'), this, this.onActsList);
  }

  override removeEvent(): void {
    super.removeEvent();
    msgCenter.offAll(this);
  }

  /** The player stays on his page, unless it's one that has gone. */
  private onActsList({ acts }: Reply<'cproto.ActsListAck'>): void {
    this.showTabs(statusesOf(acts));
    const first = names.find((name) => this.tab(name).active);
    const isHere = names.some(
      (name) => this.tab(name).active && this.tab(name).requireComponent(Toggle).isChecked,
    );
    if (first && !isHere) this.show(first);
  }

  private showTabs(statuses: ReadonlyMap<ActivityId, ActivityStatus>): void {
    const offered = getActivityCenterList().map(({ id }) => id);
    for (const name of names) {
      const status = statuses.get(tabs[name]) ?? ActivityStatus.NOT_ACTIVATED;
      const tab = this.tab(name);
      tab.active = offered.includes(tabs[name]) && status !== ActivityStatus.NOT_ACTIVATED;
      tab.child('redflag').active = status === ActivityStatus.CAN_CLAIM_REWARD;
    }
  }

  private show(name: TabName): void {
    this.tab(name).requireComponent(Toggle).isChecked = true;
    this.pages.show(getActivityCfgById(tabs[name])!.prefabName);
  }

  private tab(name: TabName): Node {
    return this.tabs.child(name);
  }
}
