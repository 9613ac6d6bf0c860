/*
 * Runs the activity centre, where a column of tabs chooses the page shown beside it. On opening it
 * shows the configured tabs and the first page at once, and asks the server for the activity list.
 * When `cproto.ActsListAck` comes, the tabs are shown or hidden by their statuses, and the page
 * changes only if the checked tab is gone.
 */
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

/** From the top down: the tab's node, the picture "activity_tab_…", and the activity behind it. */
export const tabs = [
  { name: 'toggle_daily', picture: 'tasks', id: ActivityId.DAILY_TASK },
  { name: 'toggle_yqhl', picture: 'invite', id: ActivityId.INVITE_GIFT },
  { name: 'toggle_xyzp', picture: 'wheel', id: ActivityId.LUCKY_WHEEL },
] as const;

type Tab = (typeof tabs)[number];

/** The activity centre: a tab for each activity that the server offers, a dot where something can be claimed. */
@component('ActivityView')
@useBind
export class ActivityView extends BaseViewEx {
  @bindPath('content/toggleContainer') private tabs!: Node;
  @bindPath('content/mainBox') private mainBox!: Node;
  /**
   * Given a function, so that `mainBox` is looked up when it's needed and not while the view is
   * being constructed.
   */
  private readonly pages = new PageBox(() => this.mainBox);

  override onLoad(): void {
    super.onLoad();
    this._showTween = false;
    for (const tab of tabs) this.nodeOf(tab).on('toggle', () => this.show(tab), this);
  }

  override onEnable(): void {
    super.onEnable();
    // Until the list arrives, each tab is given a status that shows it without a red dot.
    this.showTabs(new Map(tabs.map(({ id }) => [id, ActivityStatus.PARTIALLY_CLAIMED])));
    this.show(tabs[0]);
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

  /** The player stays on his page, unless it's one that has gone. */
  private onActsList({ acts }: Reply<'cproto.ActsListAck'>): void {
    this.showTabs(statusesOf(acts));
    // A tab that has been hidden can still be checked, so only the visible ones are asked where
    // the player is.
    const offered = tabs.filter((tab) => this.nodeOf(tab).active);
    const isHere = offered.some((tab) => this.nodeOf(tab).requireComponent(Toggle).isChecked);
    // When no tab is offered, the page is left as it was.
    if (offered[0] && !isHere) this.show(offered[0]);
  }

  private showTabs(statuses: ReadonlyMap<ActivityId, ActivityStatus>): void {
    const offered = getActivityCenterList().map(({ id }) => id);
    for (const tab of tabs) {
      // An activity that the server doesn't list counts as not activated, and its tab is hidden.
      const status = statuses.get(tab.id) ?? ActivityStatus.NOT_ACTIVATED;
      const node = this.nodeOf(tab);
      // Both must agree: the local configuration has to list the activity, and the server has to
      // have activated it.
      node.active = offered.includes(tab.id) && status !== ActivityStatus.NOT_ACTIVATED;
      node.child('redflag').active = status === ActivityStatus.CAN_CLAIM_REWARD;
    }
  }

  private show(tab: Tab): void {
    // The check mark is also how `onActsList` later knows which page the player is on.
    this.nodeOf(tab).requireComponent(Toggle).isChecked = true;
    // Each entry in `tabs` needs a configuration with a prefab name, or this throws.
    this.pages.show(getActivityCfgById(tab.id)!.prefabName);
  }

  private nodeOf({ name }: Tab): Node {
    return this.tabs.child(name);
  }
}
