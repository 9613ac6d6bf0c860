import { ActivityId } from '../../core/defs/ActivityDef';
import { ActivityCfgList, type ActivityConfig } from './ActivityCfg';
import { activityDataService } from './ActivityDataService';
import { activityMgr } from './ActivityMgr';
import { BaseActivityRule } from './BaseActivityRule';
import { bankruptGiftPopupController } from './bankrupt/BankruptGiftPopupController';
import { BankruptGiftRule } from './bankrupt/BankruptGiftRule';
import { InviteGiftRule } from './invite/InviteGiftRule';
import { LuckySignRule } from './luckySign/LuckySignRule';
import { MealCheckinRule } from './meals/MealCheckinRule';
import { NewUserLoginRule } from './newUser/NewUserLoginRule';
import { IcebreakerRule } from './oneYuan/IcebreakerRule';
import { PiggyBankRule } from './piggyBank/PiggyBankRule';
import { activityPopupMgr } from './popups/ActivityPopupMgr';
import { ShareRedPacketRule } from './redPacket/ShareRedPacketRule';
import { SevenDaySignRule } from './sevenDays/SevenDaySignRule';
import { SpecialGiftpackRule } from './specialPacks/SpecialGiftpackRule';
import { ActivityDailyTaskRule } from './tasks/ActivityDailyTaskRule';
import { returnToCentre } from './welfare/returnToCentre';
import { LuckyWheelRule } from './wheel/LuckyWheelRule';

/** They are in the table as pages: the one sells memberships, the other is a text. */
const pages: readonly ActivityConfig['id'][] = [ActivityId.SUPER_MEMBER, ActivityId.GREEN_NOTICE];

/** Of an activity that does nothing out of the ordinary. */
class PlainRule extends BaseActivityRule {
  constructor(readonly activityId: ActivityId) {
    super();
  }
}

/** Activities with ways of their own, in the order in which red dots are looked for. */
const rules: readonly BaseActivityRule[] = [
  new NewUserLoginRule(),
  new InviteGiftRule(),
  new LuckyWheelRule(),
  new SpecialGiftpackRule(),
  new BankruptGiftRule(),
  new IcebreakerRule(),
  new PiggyBankRule(),
  new ActivityDailyTaskRule(),
  new ShareRedPacketRule(),
  new LuckySignRule(),
  new MealCheckinRule(),
  new SevenDaySignRule(),
];

export const ActivityInit = {
  /** Once, when the lobby is first shown. */
  init(): void {
    for (const rule of rules) activityMgr.registerRule(rule);
    for (const { id } of ActivityCfgList)
      if (id !== -1 && !pages.includes(id) && !activityMgr.getRule(id))
        activityMgr.registerRule(new PlainRule(id));
    activityDataService.init();
    for (const listener of [bankruptGiftPopupController, activityPopupMgr, returnToCentre])
      listener.subscribe();
  },
};
