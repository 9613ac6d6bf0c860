/*
 * Keeps one door for each free-coin sub-activity and brings it up to date whenever an activity
 * list arrives. Enabling the view asks for that list; onActs then finds or makes the doors, shows
 * the open ones with their marks, and has fitDoors size them. A tap on a door closes the welfare
 * centre and opens the activity's own window, with data that lets returnToCentre bring the centre
 * back.
 */
import { msgCenter } from '../../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../../core/bus/viewMsg';
import { ActivityId, ActivityStatus } from '../../../core/defs/ActivityDef';
import { instantiate } from '../../../engine/instantiate';
import type { Node } from '../../../engine/node';
import type { Prefab } from '../../../engine/prefab';
import { component } from '../../../engine/registry';
import { Sprite } from '../../../engine/sprite';
import { Layout } from '../../../engine/widgets/Layout';
import { host } from '../../../host/host';
import type { Reply } from '../../../net/replies/Schema';
import { uiSystem } from '../../../ui/BaseUISystem';
import { BaseViewEx } from '../../../ui/BaseViewEx';
import { bindPath, useBind } from '../../../ui/bindPath';
import { newUserGuideMgr } from '../../guide/newUserGuideMgr';
import { pointAt } from '../../guide/pointAt';
import { openScreen } from '../../util/openScreen';
import { isApp } from '../../util/platform';
import { type ActivityConfig, getFreeCoinSubActivities } from '../ActivityCfg';
import { activityDataService } from '../ActivityDataService';
import { activityMgr } from '../ActivityMgr';
import { statusesOf } from '../statusesOf';
import { fromCentre } from './returnToCentre';

/** A door for each activity that gives coins and is open now. */
@component('WelfareFreeCoinView')
@useBind
export class WelfareFreeCoinView extends BaseViewEx {
  @bindPath('content/act') private doors!: Node;
  welfareFreeCoinItemPrefab: Prefab | null = null;

  override onEnable(): void {
    super.onEnable();
    activityDataService.fetchActivityList();
  }

  override addEvent(): void {
    super.addEvent();
    msgCenter.on(convertMsg2ViewMsg('cproto.ActsListAck'), this, this.onActs);
  }

  /** The doors stay: a finger may be on one. */
  private onActs({ acts }: Reply<'cproto.ActsListAck'>): void {
    const statuses = statusesOf(acts);
    for (const row of getFreeCoinSubActivities()) {
      const status = statuses.get(row.id) ?? ActivityStatus.NOT_ACTIVATED;
      // A door is found again by its name, so a later reply changes it in place and adds no second
      // one. Closed activities get a door too, which stays hidden until they open.
      const door = this.doors.getChildByName(`door_${row.id}`) ?? this.makeDoor(row);
      door.active = status !== ActivityStatus.NOT_ACTIVATED;
      const isKnown = activityMgr.getRule(row.id as ActivityId) !== undefined;
      // Without a rule in activityMgr there is no red point, even when the reply says that a
      // reward can be claimed.
      door.child('bg/red_point').active = isKnown && status === ActivityStatus.CAN_CLAIM_REWARD;
      const finger = door.child('bg/finger');
      finger.active = row.id === ActivityId.WEEKLY_CHECKIN && newUserGuideMgr.isForceGuide;
      if (finger.active) pointAt(finger, { x: 50, y: -60 });
    }
    this.fitDoors();
  }

  /** Six fill the page. More of them are smaller, so that each can be seen. */
  private fitDoors(): void {
    const { width, height } = this.doors;
    const doors = this.doors.children.filter(({ active }) => active);
    const [door] = doors;
    if (!door) return;
    const { spacingX, spacingY } = this.doors.requireComponent(Layout);
    let [scale, room] = [1, 0];
    // Columns are added until the rows that fit hold all doors. In 940 by 520, with gaps of 20 and
    // doors of 300 by 250, three columns give scale 1 and two rows, room for 6. For 7 or 8 doors,
    // four columns give about 0.73, again two rows, room for 8.
    for (let columns = 3; room < doors.length; columns++) {
      scale = ((width + spacingX) / columns - spacingX) / door.width;
      room = columns * Math.floor((height + spacingY) / (scale * door.height + spacingY));
    }
    for (const each of doors) each.scale = scale;
  }

  private makeDoor(row: ActivityConfig): Node {
    const door = instantiate(this.welfareFreeCoinItemPrefab!);
    door.name = `door_${row.id}`;
    const face = door.child('bg');
    const picture = (isApp() && row.iconPathApp) || row.iconPath;
    if (picture) face.requireComponent(Sprite).setSFAsyncEx(picture);
    face.on('click', () => this.open(row), this);
    this.doors.addChild(door);
    return door;
  }

  /** In place of the centre, which comes back when the window closes. */
  private open({ id, prefabName }: ActivityConfig): void {
    if (id === ActivityId.WEEKLY_CHECKIN) newUserGuideMgr.isForceGuide = false;
    uiSystem.closeUI('welfareview.prefab');
    // The zero timeout lets the closing call return before the next window is asked for.
    host.setTimeout(() => openScreen({ name: prefabName, data: fromCentre }), 0);
  }
}
