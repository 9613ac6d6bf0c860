/*
 * Keeps one constant table of activities and derives from it the lists that the lobby and the two
 * centres show. Each getter filters the table afresh, so the platform check is made at every call,
 * and then sorts the rows into a new array. The rows themselves are shared between all these
 * lists, so a change to one would show up in each of them. Pop-ups are ordered by a key of their
 * own, the other lists by the plain priority.
 */
import { ActivityId } from '../../core/defs/ActivityDef';
import type { ScreenName } from '../../ui/screens';
import { isApp } from '../util/platform';

/** The page that lists an activity. */
export enum ActivityDisplayTarget {
  ACTIVITY_CENTER = 'activity_center',
  WELFARE_CENTER = 'welfare_center',
  /**
   * Passes the test for either centre, so one row can stand in both lists.
   */
  BOTH = 'both',
  /**
   * Keeps a row out of both centre lists only; it could still pop up, or have a door through its
   * `iconPath`.
   */
  NONE = 'none',
}

/**
 * The fields that place a row work independently of each other. LUCKY_WHEEL, for instance, is
 * listed in the activity centre by its `displayTarget` and also has a door in the welfare centre,
 * because its `iconPath` isn't empty.
 */
export interface ActivityConfig {
  /** -1: a page of the welfare centre that is no activity. */
  id: ActivityId | -1;
  name: string;
  /** Its window. */
  prefabName: ScreenName;
  /** Lists begin with the lowest. */
  priority: number;
  /** The same for what pops up in the lobby, where that differs. */
  popupPriority?: number;
  /** The terms, which no screen shows. */
  description: string;
  /**
   * False takes a table row out of every list, but `getActivityCfgById` still finds it, as with
   * PIGGY_BANK.
   */
  enabled: boolean;
  /** A page of a list, and no pop-up. */
  showInActivityList: boolean;
  /**
   * Read for the two centre lists alone; doors go by `iconPath` and pop-ups by
   * `showInActivityList`.
   */
  displayTarget: ActivityDisplayTarget;
  /** The picture of its door in the welfare centre; '' for none. */
  iconPath: string;
  /** In its place in an app. */
  iconPathApp?: string;
}

/**
 * Has to stand above the table, whose rows read these names while the module loads.
 */
const { ACTIVITY_CENTER, WELFARE_CENTER, BOTH } = ActivityDisplayTarget;

/** Of equal priorities the earlier row goes first. */
export const ActivityCfgList: readonly ActivityConfig[] = [
  {
    id: ActivityId.INVITE_GIFT,
    name: '邀请豪礼',
    prefabName: 'activity_invite_gift.prefab',
    priority: 1,
    description:
      '邀请5个新增用户即可获得京东电子卡奖励。奖励包括：200金币、500金币、100龙珠、3000金币、5元京东电子卡',
    enabled: true,
    showInActivityList: true,
    displayTarget: ACTIVITY_CENTER,
    iconPath: '',
  },
  {
    id: ActivityId.LUCKY_WHEEL,
    name: '幸运转盘',
    prefabName: 'activity_lucky_wheel.prefab',
    priority: 2,
    description: '每日完成5局及以上对局即可获得一次转盘抽奖机会，每日通过观看视频可以再获得一次转盘抽奖机会',
    enabled: true,
    showInActivityList: true,
    displayTarget: ACTIVITY_CENTER,
    iconPath: 'flzx_lucky_wheel.png',
    iconPathApp: 'flxz_lucky_wheel_app.png',
  },
  {
    id: ActivityId.PIGGY_BANK,
    name: '存钱罐',
    prefabName: 'activity_piggy_bank.prefab',
    priority: 3,
    description: '存钱罐活动（暂时不上）',
    enabled: false,
    showInActivityList: false,
    displayTarget: ACTIVITY_CENTER,
    iconPath: '',
  },
  {
    id: ActivityId.BANKRUPT_GIFT,
    name: '破产礼包',
    prefabName: 'activity_bankrupt_gift.prefab',
    priority: 4,
    description:
      '当玩家在500场及以上场次输了之后，导致账户金币不足以进入当前场次时，系统弹出特价礼包。礼包档位包括6元、30元以及128元，限时3小时',
    enabled: true,
    showInActivityList: true,
    displayTarget: ACTIVITY_CENTER,
    iconPath: '',
  },
  {
    id: ActivityId.ICE_BREAKER,
    name: '破冰付费礼包',
    prefabName: 'activity_ice_break_view.prefab',
    priority: 5,
    popupPriority: 3,
    description:
      '超值1元购活动（1元购买1000金币，额外加赠1000金币）。购买后刷新礼包内容，分为日礼包、周礼包和月礼包。日礼包每日零点刷新，周礼包每周一0点刷新，月礼包每月1号0点刷新。日、周、月礼包每日、每周、每月只能购买一次',
    enabled: true,
    showInActivityList: true,
    displayTarget: ACTIVITY_CENTER,
    iconPath: '',
  },
  {
    id: ActivityId.SPECIAL_GIFTPACK,
    name: '特惠礼包',
    prefabName: 'activity_special_giftpack.prefab',
    priority: 7,
    description:
      '礼包内容，分为日礼包、周礼包和月礼包。日礼包每日零点刷新，周礼包每周一0点刷新，月礼包每月1号0点刷新。日、周、月礼包每日、每周、每月只能购买一次',
    enabled: true,
    showInActivityList: true,
    displayTarget: ACTIVITY_CENTER,
    iconPath: '',
  },
  {
    id: ActivityId.SUPER_MEMBER,
    name: '超级会员',
    prefabName: 'activity_super_member.prefab',
    priority: 6,
    description:
      '开通即享兑奖九折起。月卡30元，季卡78元（包季立得45000金币），年卡298元（包年立得210000金币）',
    enabled: true,
    showInActivityList: false,
    displayTarget: ACTIVITY_CENTER,
    iconPath: '',
  },
  {
    id: ActivityId.NEW_USER_GIFT,
    name: '新用户登录礼包',
    prefabName: 'newUserGiftView.prefab',
    priority: 10,
    popupPriority: 1,
    description:
      '新用户进入游戏大厅后弹出，获得新手金币奖励，观看广告可以翻倍领取。普通领取1000金币，翻倍领取观看广告30秒后获得2000金币',
    enabled: true,
    showInActivityList: false,
    displayTarget: ACTIVITY_CENTER,
    iconPath: '',
  },
  {
    id: ActivityId.SHARE_RED_PACKET,
    name: '分享红包',
    prefabName: 'welfare_red_pocket.prefab',
    priority: 7,
    description: '分享到群一起拆',
    enabled: true,
    showInActivityList: false,
    displayTarget: WELFARE_CENTER,
    iconPath: 'flzx_share_red_packet.png',
  },
  {
    id: ActivityId.LUCKY_SIGN,
    name: '好运签',
    prefabName: 'welfare_lucky_sign.prefab',
    priority: 8,
    description: '点一点领金币',
    enabled: true,
    showInActivityList: false,
    displayTarget: WELFARE_CENTER,
    iconPath: 'flzx_chouqian.png',
  },
  {
    id: ActivityId.MEAL_CHECKIN,
    name: '饭点打卡',
    prefabName: 'welfare_meal_checkin.prefab',
    priority: 9,
    popupPriority: 4,
    description: '中午晚上各一次',
    enabled: true,
    showInActivityList: false,
    displayTarget: WELFARE_CENTER,
    iconPath: 'flzx_fandian.png',
  },
  {
    id: ActivityId.GREEN_NOTICE,
    name: '健康公约',
    prefabName: 'welfare_green_notice.prefab',
    priority: 10,
    popupPriority: 5,
    description: '健康公约',
    enabled: true,
    showInActivityList: false,
    displayTarget: WELFARE_CENTER,
    iconPath: '',
  },
  {
    id: ActivityId.WEEKLY_CHECKIN,
    name: '周签到',
    prefabName: 'welfare_seven_day_sign.prefab',
    priority: 11,
    popupPriority: 2,
    description: '七日签到',
    enabled: true,
    showInActivityList: false,
    displayTarget: WELFARE_CENTER,
    iconPath: 'flzx_qrqd.png',
  },
  {
    id: ActivityId.DAILY_TASK,
    name: '每日任务',
    prefabName: 'activity_dailytask_view.prefab',
    priority: 12,
    popupPriority: 7,
    description: '每日任务',
    enabled: true,
    showInActivityList: true,
    displayTarget: ACTIVITY_CENTER,
    iconPath: 'flzx_mrrw.png',
  },
];

/** The first page of the welfare centre. */
export const freeCoinTab: ActivityConfig = {
  id: -1,
  name: '免费领金币',
  prefabName: 'welfare_free_coin.prefab',
  priority: 1,
  description: '免费领金币',
  enabled: true,
  showInActivityList: false,
  displayTarget: WELFARE_CENTER,
  iconPath: '',
};

/**
 * `toSorted` leaves its input as it was and is stable, which is what lets row order settle ties.
 * SPECIAL_GIFTPACK (7) is written before SUPER_MEMBER (6) but comes out after it.
 */
const byPriority = (rows: readonly ActivityConfig[]) => rows.toSorted((a, b) => a.priority - b.priority);
/**
 * Both numbers share one scale, so a row without a `popupPriority` competes with its `priority`:
 * SUPER_MEMBER at 6 comes after GREEN_NOTICE, whose 10 is replaced by 5. With `??`, a
 * `popupPriority` of 0 would count too.
 */
const popupKey = ({ popupPriority, priority }: ActivityConfig) => popupPriority ?? priority;

const enabledRows = () => ActivityCfgList.filter(({ enabled }) => enabled);
/** Apps have nothing to invite by. */
const offeredRows = () => enabledRows().filter(({ id }) => id !== ActivityId.INVITE_GIFT || !isApp());
/**
 * Takes the target first and returns the test, so that the result can be handed straight to
 * `filter`.
 */
const isListedIn =
  (target: ActivityDisplayTarget) =>
  ({ displayTarget }: ActivityConfig) =>
    displayTarget === target || displayTarget === BOTH;

/**
 * Searches the whole table, including rows that are disabled or not offered in an app. The id -1
 * gives undefined, since `freeCoinTab` isn't in the table.
 */
export const getActivityCfgById = (id: number): ActivityConfig | undefined =>
  ActivityCfgList.find((row) => row.id === id);

/** In the order in which they pop up. */
export const getAllEnabledActivities = (): ActivityConfig[] =>
  offeredRows().toSorted((a, b) => popupKey(a) - popupKey(b));

/** @others */
export const getPopupActivities = (): ActivityConfig[] =>
  getAllEnabledActivities().filter(({ showInActivityList }) => !showInActivityList);

/**
 * Goes by `displayTarget` and not by `showInActivityList`, so SUPER_MEMBER is here as well as
 * among the pop-ups. INVITE_GIFT leads with priority 1; in an app it drops out and LUCKY_WHEEL (2)
 * comes first.
 */
export const getActivityCenterList = (): ActivityConfig[] =>
  byPriority(offeredRows().filter(isListedIn(ACTIVITY_CENTER)));

/**
 * Can start from `enabledRows` because INVITE_GIFT, the one row that depends on the platform, is
 * aimed at the other centre. If it were given WELFARE_CENTER or BOTH, apps would list it here.
 */
export const getWelfareCenterList = (): ActivityConfig[] =>
  byPriority(enabledRows().filter(isListedIn(WELFARE_CENTER)));

/** What gives coins for nothing: the welfare centre's doors, and the dot on its button in the lobby. */
export const getFreeCoinSubActivities = (): ActivityConfig[] =>
  byPriority(enabledRows().filter(({ iconPath }) => iconPath !== ''));

/**
 * There is at least one tab, because `freeCoinTab` is put in without a look at its `enabled`.
 * GREEN_NOTICE (10) follows it (1) for as long as its row is enabled. Callers must be ready for
 * the id -1.
 */
export const getWelfareMainTabs = (): ActivityConfig[] =>
  byPriority([freeCoinTab, ...enabledRows().filter(({ id }) => id === ActivityId.GREEN_NOTICE)]);
