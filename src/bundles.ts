/*
 * Tables of bundles map each screen's path to a function that imports it on demand, and
 * registerBundles hands them over at start. It passes the rows written here, then the tables of
 * the rule sets and, in development, one further table to registerTable, each with the same art
 * value; the mahjong games go to addGames. The types at the end read those same tables at compile
 * time and turn the prefab paths into keys of Screens, so one row serves both loading and type
 * checking. No row here loads its screen until its function is called.
 */
import art from 'virtual:art';
import { bundleTable, registerTable } from './assets/bundleTable';
import { addGames } from './hall/defs/ProjectDef';
import { launchRows } from './launchBundles';
import { mahjongGames, ruleSets } from './rulesets/ruleSets';
import type { DataOf } from './ui/screens';

/**
 * The parts in which the program is loaded. A new screen is one line in its bundle:
 *
 *   'toastView.prefab': () => import('./ui/windows/toastView.prefab'),
 *
 * The screen is then opened as "toastView.prefab". Pictures are entered in `art/catalogue.ts`. Of two files of one
 * name, that of the later bundle counts.
 */
const rows = bundleTable({
  libs: {},

  // The tables.
  module_ddz: {
    'ddzScene.prefab': () => import('./games/ddz/view/ddzScene.prefab'),
    'prefab/ddzJdPlayView.prefab': () => import('./games/ddz/view/ddzJdPlayView.prefab'),
  },
  module_friendroom_game: {
    depends: ['module_login_common', 'module_hall_common', 'module_ddz'],
    'FdRoomView.prefab': () => import('./hall/rooms/table/waiting/FdRoomView.prefab'),
    'RunfastFdRoomView.prefab': () => import('./hall/rooms/table/waiting/RunfastFdRoomView.prefab'),
    'GuanDanFdRoomView.prefab': () => import('./hall/rooms/table/waiting/GuanDanFdRoomView.prefab'),
    'FdRoomPlayerList.prefab': () => import('./hall/rooms/table/panel/FdRoomPlayerList.prefab'),
    'FdRoomDialog.prefab': () => import('./hall/rooms/table/panel/FdRoomDialog.prefab'),
    'FdRuleInfo.prefab': () => import('./hall/rooms/table/panel/FdRuleInfo.prefab'),
    'FdRoomDissmissView.prefab': () => import('./hall/rooms/table/vote/FdRoomDissmissView.prefab'),
    'fdchoosedismissview.prefab': () => import('./hall/rooms/table/vote/fdchoosedismissview.prefab'),
    'friendinfoview.prefab': () => import('./hall/rooms/table/panel/friendinfoview.prefab'),
    'friendroomgameview.prefab': () => import('./games/mahjong/room/friendroomgameview.prefab'),
    'fdTotalResult.prefab': () => import('./hall/rooms/table/result/fdTotalResult.prefab'),
    'fdTotalResultView.prefab': () => import('./hall/rooms/table/result/fdTotalResultView.prefab'),
    'FdRoomResultNew.prefab': () => import('./hall/rooms/table/result/FdRoomResultNew.prefab'),
    'FdRoomResultGuanDan.prefab': () => import('./hall/rooms/table/result/FdRoomResultGuanDan.prefab'),
  },
  module_friendroom_hall: {
    depends: ['module_friendroom', 'module_ddz', 'module_hall_common'],
    'FdCreatePanel.prefab': () => import('./hall/rooms/create/FdCreatePanel.prefab'),
    'FdJDLordCreatePanelItem.prefab': () => import('./hall/rooms/create/FdJDLordCreatePanelItem.prefab'),
    'FdRFCreatePanelItem.prefab': () => import('./hall/rooms/create/FdRFCreatePanelItem.prefab'),
    'FdGDCreatePanelItem.prefab': () => import('./hall/rooms/create/FdGDCreatePanelItem.prefab'),
  },
  module_game_begin: {
    depends: ['module_mahjonglocal_common'],
    'matchBegin.prefab': () => import('./table/tournament/start/matchBegin.prefab'),
  },
  module_game_common: {
    priority: 4,
    'commonNodeTips.prefab': () => import('./table/windows/commonNodeTips.prefab'),
    'ExitConfirm.prefab': () => import('./table/windows/ExitConfirm.prefab'),
  },
  module_game_infoHolder: {
    depends: ['module_hall_common'],
    'GameInfoHolder.prefab': () => import('./games/mahjong/view/menu/GameInfoHolder.prefab'),
    'gameInfoItem.prefab': () => import('./games/mahjong/view/menu/gameInfoItem.prefab'),
  },
  module_game_landResult: {
    depends: ['module_hall_common', 'module_mahjong_common', 'module_game_common'],
    'restView.prefab': () => import('./hall/match/restView.prefab'),
    'landResult.prefab': () => import('./table/windows/landResult.prefab'),
    'halfLandResult.prefab': () => import('./table/windows/halfLandResult.prefab'),
    'awardCell.prefab': () => import('./table/windows/awardCell.prefab'),
  },
  module_game_loading: {
    priority: 4,
    depends: ['module_dress', 'module_login_common'],
    'gameLoading.prefab': () => import('./ui/windows/gameLoading.prefab'),
  },
  module_game_paoma: { depends: ['module_mahjong_common', 'module_mahjonglocal_common'] },
  module_game_playview: {
    depends: ['module_login_common', 'module_game_common'],
    'keepSearching.prefab': () => import('./table/windows/keepSearching.prefab'),
    'zuZhuo.prefab': () => import('./table/windows/zuZhuo.prefab'),
  },
  module_game_promote: {
    depends: ['module_game_common', 'module_login_common'],
    'promoteResultWait.prefab': () => import('./table/tournament/ladder/promoteResultWait.prefab'),
    'matchRankView.prefab': () => import('./table/tournament/ranking/matchRankView.prefab'),
    'matchRankItem.prefab': () => import('./table/tournament/ranking/matchRankItem.prefab'),
  },
  module_game_settings: {
    depends: ['module_game_common'],
    'MahjongButtonTools.prefab': () => import('./games/mahjong/view/menu/MahjongButtonTools.prefab'),
    'GameSettingView.prefab': () => import('./games/mahjong/view/menu/GameSettingView.prefab'),
  },
  module_game_tournament: {
    depends: ['module_game_common', 'module_mahjong_common', 'module_game_landResult'],
    'tournamentResult.prefab': () => import('./table/tournament/result/tournamentResult.prefab'),
    'tournamentRewardItem.prefab': () => import('./table/tournament/result/tournamentRewardItem.prefab'),
  },
  module_game_trust: {
    depends: ['module_hall_common'],
    'trustView.prefab': () => import('./table/windows/trustView.prefab'),
  },
  module_game_typeEffect: {},
  module_game_wheel: {
    depends: ['module_dress', 'module_hall_common', 'module_game_landResult'],
    'wheelResultView.prefab': () => import('./table/windows/wheelResultView.prefab'),
  },
  module_guandan: {
    depends: ['module_ddz'],
    'guandanScene.prefab': () => import('./games/guandan/view/guandanScene.prefab'),
    'prefab/guandanPlayScene.prefab': () => import('./games/guandan/view/guandanPlayScene.prefab'),
  },
  module_mahjonglocal_common: {
    priority: 3,
    depends: ['module_mahjong_common', 'module_hall_common', 'module_dress'],
    'MahjongBackTileNode.prefab': () => import('./games/mahjong/view/tiles/MahjongBackTileNode.prefab'),
    'tableBackground.prefab': () => import('./games/mahjong/view/furniture/tableBackground.prefab'),
    'tableClock.prefab': () => import('./games/mahjong/view/furniture/tableClock.prefab'),
    'characterInfo.prefab': () => import('./games/mahjong/view/seats/characterInfo.prefab'),
    'gameInfo.prefab': () => import('./games/mahjong/view/furniture/gameInfo.prefab'),
    'systeInfoLayer.prefab': () => import('./games/mahjong/view/furniture/systeInfoLayer.prefab'),
    'chatCell1.prefab': () => import('./games/mahjong/view/chat/chatCell1.prefab'),
    'chatCell2.prefab': () => import('./games/mahjong/view/chat/chatCell2.prefab'),
    'chatContentPanel.prefab': () => import('./games/mahjong/view/chat/chatContentPanel.prefab'),
    'chatNotifyView.prefab': () => import('./games/mahjong/view/chat/chatNotifyView.prefab'),
    'fanCell.prefab': () => import('./games/mahjong/view/panel/fanCell.prefab'),
    'TileSelectOption.prefab': () => import('./games/mahjong/view/popups/TileSelectOption.prefab'),
    'OpenTilesPanel.prefab': () => import('./games/mahjong/view/reveal/OpenTilesPanel.prefab'),
    'OpenTile.prefab': () => import('./games/mahjong/view/reveal/OpenTile.prefab'),
    'jipaiqiView.prefab': () => import('./games/mahjong/view/counter/jipaiqiView.prefab'),
    'actionPanel.prefab': () => import('./games/mahjong/view/panel/actionPanel.prefab'),
    'MeldSelectOption.prefab': () => import('./games/mahjong/view/panel/MeldSelectOption.prefab'),
    'effectSpine.prefab': () => import('./games/mahjong/view/effects/effectSpine.prefab'),
    'fanpaiview.prefab': () => import('./games/mahjong/view/deal/fanpaiview.prefab'),
    'fanpai17view.prefab': () => import('./games/mahjong/view/deal/fanpai17view.prefab'),
    'fanpaiItem.prefab': () => import('./games/mahjong/view/deal/fanpaiItem.prefab'),
    'goodTileView.prefab': () => import('./games/mahjong/view/goodHand/goodTileView.prefab'),
    'dealerview.prefab': () => import('./games/mahjong/view/goodHand/dealerview.prefab'),
  },
  module_mahjong_action_effect: {},
  module_mahjong_audio: {},
  module_mahjong_common: {
    priority: 4,
    depends: ['module_hall_common'],
    'prefab/PlayerCard.prefab': () => import('./table/seats/PlayerCard.prefab'),
    'MahjongTileNode.prefab': () => import('./games/mahjong/view/tiles/MahjongTileNode.prefab'),
    'fixmissingview.prefab': () => import('./games/mahjong/view/missing/fixmissingview.prefab'),
    'flowView.prefab': () => import('./games/mahjong/view/lists/flowView.prefab'),
    'flowItem.prefab': () => import('./games/mahjong/view/lists/flowItem.prefab'),
    'toastImgView.prefab': () => import('./games/mahjong/view/popups/toastImgView.prefab'),
    'toastImgsView.prefab': () => import('./games/mahjong/view/popups/toastImgsView.prefab'),
  },
  module_mahjong_emotion: {
    priority: 5,
    'emotionEffectBoxingView_v2.prefab': () =>
      import('./table/seats/emotions/emotionEffectBoxingView_v2.prefab'),
    'emotionEffectCheerView.prefab': () => import('./table/seats/emotions/emotionEffectCheerView.prefab'),
    'emotionEffectLashView.prefab': () => import('./table/seats/emotions/emotionEffectLashView.prefab'),
  },
  module_mahjong_emotion_anima: {
    'emotionEffectKissView_v2.prefab': () => import('./table/seats/emotions/emotionEffectKissView_v2.prefab'),
    'emotionEffectSlingView_v2.prefab': () =>
      import('./table/seats/emotions/emotionEffectSlingView_v2.prefab'),
  },
  module_mahjong_onevsone: {
    'xuezhanspine.prefab': () => import('./games/mahjong/view/popups/xuezhanspine.prefab'),
  },
  module_mahjong_paixing_effect: {},
  module_mahjong_paixing_effect_new: {},
  module_mahjong_score_effect: {},
  module_majong_paixing_img: {},
  module_majong_tile_img: {},
  module_poker_common: {
    priority: 4,
    'prefab/backCard.prefab': () => import('./table/cards/backCard.prefab'),
    'prefab/bottomCard.prefab': () => import('./table/cards/bottomCard.prefab'),
    'prefab/disCard.prefab': () => import('./table/cards/disCard.prefab'),
    'prefab/handCard.prefab': () => import('./table/cards/handCard.prefab'),
  },
  module_runfast: {
    depends: ['module_ddz'],
    'runfastScene.prefab': () => import('./games/runfast/view/runfastScene.prefab'),
    'prefab/runfastJdPlayView.prefab': () => import('./games/runfast/view/runfastJdPlayView.prefab'),
  },
  module_stare: {
    depends: ['module_stare_crazyres', 'module_poker_common'],
    'stareScene.prefab': () => import('./games/stare/view/stareScene.prefab'),
    'prefab/starePokerCardView.prefab': () => import('./games/stare/view/cards/starePokerCardView.prefab'),
    'prefab/starePokerPlayScene.prefab': () => import('./games/stare/view/starePokerPlayScene.prefab'),
  },
  module_stare_crazyres: {},

  // The code that a game's first table starts with.
  _code: {},
  module_ddz_code: {
    'startGameCodeNode_ddz.prefab': () => import('./games/ddz/flow/startGameCodeNode_ddz.prefab'),
    'startGameCodeNode_ddzbxp.prefab': () => import('./games/ddz/flow/startGameCodeNode_ddzbxp.prefab'),
  },
  module_guandan_code: {
    'startGameCodeNode_guandan.prefab': () => import('./games/guandan/flow/startGameCodeNode_guandan.prefab'),
  },
  module_runfast_code: {
    'startGameCodeNode_runfast.prefab': () => import('./games/runfast/flow/startGameCodeNode_runfast.prefab'),
  },
  module_stare_code: {
    'startGameCodeNode_stare.prefab': () => import('./games/stare/flow/startGameCodeNode_stare.prefab'),
  },

  // The hall.
  dragon_ball_exchange: {
    depends: ['module_hall_common'],
    'dragonballexchange.prefab': () => import('./hall/mall/dragonballexchange.prefab'),
    'dragonballexchangedetail.prefab': () => import('./hall/mall/dragonballexchangedetail.prefab'),
  },
  module_activity: {
    depends: ['module_reward', 'module_hall_common'],
    'welfareview.prefab': () => import('./hall/activities/welfare/welfareview.prefab'),
    'welfare_free_coin.prefab': () => import('./hall/activities/welfare/welfare_free_coin.prefab'),
    'welfare_free_coin_item_new.prefab': () =>
      import('./hall/activities/welfare/welfare_free_coin_item_new.prefab'),
    'welfare_green_notice.prefab': () => import('./hall/activities/welfare/welfare_green_notice.prefab'),
    'welfare_seven_day_sign.prefab': () =>
      import('./hall/activities/sevenDays/welfare_seven_day_sign.prefab'),
    'welfare_meal_checkin.prefab': () => import('./hall/activities/meals/welfare_meal_checkin.prefab'),
    'welfare_lucky_sign.prefab': () => import('./hall/activities/luckySign/welfare_lucky_sign.prefab'),
    'activity_ice_break_view.prefab': () =>
      import('./hall/activities/oneYuan/activity_ice_break_view.prefab'),
    'activity_bankrupt_gift.prefab': () => import('./hall/activities/bankrupt/activity_bankrupt_gift.prefab'),
    'activity_special_giftpack.prefab': () =>
      import('./hall/activities/specialPacks/activity_special_giftpack.prefab'),
    'activityview.prefab': () => import('./hall/activities/centre/activityview.prefab'),
    'activity_invite_gift.prefab': () => import('./hall/activities/invite/activity_invite_gift.prefab'),
    'inviteGiftTipsView.prefab': () => import('./hall/activities/invite/inviteGiftTipsView.prefab'),
    'activity_lucky_wheel.prefab': () => import('./hall/activities/wheel/activity_lucky_wheel.prefab'),
    'luckyWheelTipsView.prefab': () => import('./hall/activities/wheel/luckyWheelTipsView.prefab'),
    'welfare_red_pocket.prefab': () => import('./hall/activities/redPacket/welfare_red_pocket.prefab'),
    'welfare_red_pocket_guide.prefab': () =>
      import('./hall/activities/redPacket/welfare_red_pocket_guide.prefab'),
    'welfare_red_pocket_claim.prefab': () =>
      import('./hall/activities/redPacket/welfare_red_pocket_claim.prefab'),
    'activity_super_member.prefab': () => import('./hall/activities/member/activity_super_member.prefab'),
    'activity_super_member_privacy.prefab': () =>
      import('./hall/activities/member/activity_super_member_privacy.prefab'),
  },
  module_add_game: {
    priority: 3,
    'selectgameview.prefab': () => import('./hall/rooms/selection/selectgameview.prefab'),
  },
  module_dailytask: {
    depends: ['module_hall_common', 'module_activity'],
    'activity_dailytask_view.prefab': () => import('./hall/activities/tasks/activity_dailytask_view.prefab'),
  },
  module_debug: {
    depends: ['module_hall_common'],
    'DebugView.prefab': () => import('./hall/debug/DebugView.prefab'),
  },
  module_dress: { priority: 5, depends: ['module_hall_common', 'module_poker_common'] },
  module_friendroom: {
    depends: ['module_add_game', 'module_hall_common'],
    'joinroomview.prefab': () => import('./hall/rooms/join/joinroomview.prefab'),
    'createroomview.prefab': () => import('./hall/rooms/mahjong/createroomview.prefab'),
  },
  module_hallscene: {
    priority: 2,
    depends: ['module_hall_common', 'module_dress'],
    'hallScene.prefab': () => import('./hall/lobby/hallScene.prefab'),
  },
  module_hall_common: {
    priority: 6,
    'RewardEffect.prefab': () => import('./ui/forOthers/RewardEffect.prefab'),
  },
  module_help: {
    priority: 3,
    depends: ['module_login_common', 'module_ddz', 'module_hall_common'],
    'helpPanel.prefab': () => import('./hall/help/helpPanel.prefab'),
    'pxjsHelpItem.prefab': () => import('./hall/help/pxjsHelpItem.prefab'),
    'LordProductRuleView.prefab': () => import('./hall/help/LordProductRuleView.prefab'),
    'RFRuleView.prefab': () => import('./hall/help/RFRuleView.prefab'),
    'GuanDanRuleView.prefab': () => import('./hall/help/GuanDanRuleView.prefab'),
    'GdyProductRuleView.prefab': () => import('./hall/help/GdyProductRuleView.prefab'),
  },
  module_mall: {
    depends: ['module_hall_common'],
    'MallView.prefab': () => import('./hall/mall/MallView.prefab'),
    'NodeCoin.prefab': () => import('./hall/mall/NodeCoin.prefab'),
    'NodeSycee.prefab': () => import('./hall/mall/NodeSycee.prefab'),
    'GoodsItem.prefab': () => import('./hall/mall/GoodsItem.prefab'),
  },
  module_match: {
    depends: ['module_hall_common'],
    'matchview.prefab': () => import('./hall/match/matchview.prefab'),
    'product_item.prefab': () => import('./hall/match/product_item.prefab'),
    'productpage.prefab': () => import('./hall/match/productpage.prefab'),
  },
  module_modify_nickname: {
    'modifyNicknameView.prefab': () => import('./hall/personal/modifyNicknameView.prefab'),
  },
  module_new_user_gift: {
    depends: ['module_hall_common'],
    'newUserForceGuideView.prefab': () => import('./hall/guide/newUserForceGuideView.prefab'),
    'newUserGiftView.prefab': () => import('./hall/activities/newUser/newUserGiftView.prefab'),
    'activity_new_user_login.prefab': () =>
      import('./hall/activities/newUser/activity_new_user_login.prefab'),
  },
  module_personinfo: {
    depends: ['module_dress', 'module_hall_common'],
    'PersonInfoView.prefab': () => import('./hall/personal/PersonInfoView.prefab'),
    'NodeMine.prefab': () => import('./hall/personal/NodeMine.prefab'),
    'NodeBag.prefab': () => import('./hall/personal/NodeBag.prefab'),
    'NodeSetting.prefab': () => import('./hall/personal/NodeSetting.prefab'),
    'NodeGM.prefab': () => import('./hall/personal/NodeGM.prefab'),
    'NodeGMConcat.prefab': () => import('./hall/personal/NodeGMConcat.prefab'),
  },
  module_piggybank: {
    depends: ['module_hall_common', 'module_activity'],
    'activity_piggy_bank.prefab': () => import('./hall/activities/piggyBank/activity_piggy_bank.prefab'),
    'piggyBankExplainView.prefab': () => import('./hall/activities/piggyBank/piggyBankExplainView.prefab'),
  },
  module_recv_addr: {
    depends: ['module_hall_common'],
    'recvAddConfirmView.prefab': () => import('./hall/personal/recvAddConfirmView.prefab'),
  },
  module_reward: {
    priority: 3,
    depends: ['module_hall_common'],
    'CommonAwardTips.prefab': () => import('./hall/mall/CommonAwardTips.prefab'),
    'RecieveAwardItem.prefab': () => import('./hall/mall/RecieveAwardItem.prefab'),
  },
  module_signup: { 'signupView.prefab': () => import('./hall/match/signupView.prefab') },
  module_vipconfig: {
    depends: ['module_hall_common'],
    'vipConfigView.prefab': () => import('./hall/personal/vipConfigView.prefab'),
    'vipDescDetailView.prefab': () => import('./hall/personal/vipDescDetailView.prefab'),
    'honourDetailView.prefab': () => import('./hall/personal/honourDetailView.prefab'),
  },

  // What is there before the hall.
  _module_entrance: { 'startNode.prefab': () => import('./hall/start/startNode.prefab') },
  module_login_common: {
    priority: 7,
    'blockEventView.prefab': () => import('./ui/windows/blockEventView.prefab'),
    'connectFailWindow.prefab': () => import('./ui/windows/connectFailWindow.prefab'),
    'connectWaitWindow.prefab': () => import('./ui/windows/connectWaitWindow.prefab'),
    'gameTipWindow.prefab': () => import('./ui/windows/gameTipWindow.prefab'),
    'loadingWindow.prefab': () => import('./ui/windows/loadingWindow.prefab'),
    'loginTipWindow.prefab': () => import('./ui/windows/loginTipWindow.prefab'),
    'switchMatch.prefab': () => import('./table/windows/switchMatch.prefab'),
    'tipScrollWindow.prefab': () => import('./ui/windows/tipScrollWindow.prefab'),
    'tipWindow.prefab': () => import('./ui/windows/tipWindow.prefab'),
    'toastView.prefab': () => import('./ui/windows/toastView.prefab'),
  },
  module_login_scene: {
    priority: 4,
    depends: ['module_login_common', 'resources'],
    'loginScene.prefab': () => import('./channels/login/loginScene.prefab'),
    'AgreementNotice1View.prefab': () => import('./channels/login/agreement/AgreementNotice1View.prefab'),
    'AgreementNotice2View.prefab': () => import('./channels/login/agreement/AgreementNotice2View.prefab'),
  },
  ...launchRows,
});

/** No part of a released client. */
const developmentRows = {
  module_dev_cashier: { 'devCashier.prefab': () => import('./channels/pay/devCashier.prefab') },
};

/** Before the first manager starts. */
export function registerBundles(): void {
  // The main table goes first, and the rule sets and the development table follow it. launchRows
  // is already part of it: it is spread last into the literal, so a bundle key that occurs both
  // there and above would take the whole value from launchRows, with its depends and priority, and
  // the screens listed above under that key would be gone instead of merged. A screen for a launch
  // bundle therefore belongs in that bundle's own row, not in a second one of the same key here.
  registerTable(rows, art);
  // Each rule set is a table of its own, registered in the order of ruleSets. Because the type
  // union below reads its members from the same list, a rule set added to ruleSets reaches both
  // this loop and the Screens keys with no edit here. That needs the list's type to keep the
  // literal keys of the tables: if the keys were widened to plain string, FileName would find
  // neither a slash nor the prefab ending in them and yield never, so the loop would still run
  // while the names vanished from the types.
  for (const rules of ruleSets) registerTable(rules, art);
  // The games come from the same module as the rule sets but go to addGames, not to registerTable.
  // The call stands after the loop, so the tables of the rule sets have been handed over by the
  // time a game is added; keep that order if adding a game comes to depend on its bundle. An
  // exception from an earlier registerTable call leaves this line unreached, because nothing here
  // catches it, and this function then adds no mahjong game.
  addGames(mahjongGames);
  // Vite replaces import.meta.env.DEV with a constant when it builds, and in a production build
  // that constant is false. The branch is then dead code that the bundler can drop, and with it
  // the one runtime use of developmentRows and its import function, so the chunk of
  // devCashier.prefab need not be emitted. A flag read at run time would keep the import reachable
  // and put the chunk into the build. Development rows therefore belong in that separate table and
  // not in the main one, which is registered in either case.
  if (import.meta.env.DEV) registerTable(developmentRows, art);
}

/**
 * Turns a table into a union of pairs, each a path and its import function: module_signup gives
 * ['signupView.prefab', its function]. The condition on unknown is always true and is there to
 * distribute: a union of tables is taken one table at a time. Without it, keyof would see only the
 * bundle keys common to all the tables and lose the others. The two lookups by keyof flatten the
 * paths of a bundle, then the bundles. An empty bundle such as libs gives never and disappears.
 * Pairs for priority or depends are left for FileName to drop.
 */
type Row<Rows> = Rows extends unknown
  ? { [B in keyof Rows]: { [Path in keyof Rows[B]]: [Path, Rows[B][Path]] }[keyof Rows[B]] }[keyof Rows]
  : never;
/**
 * The pairs of the tables that registerBundles may register, as one union. A table registered
 * there but absent here would load at run time while its screens stayed unknown to Screens, so the
 * two lists must be changed together. typeof reads the tables as types alone, which leaves no
 * trace at run time and does not keep developmentRows in a release. The union has no condition for
 * development, since a type cannot depend on the build flag: 'devCashier.prefab' is a valid name
 * to the compiler in each build, though it is registered in development alone.
 */
type AnyRow = Row<typeof rows | typeof developmentRows | (typeof ruleSets)[number]>;
/**
 * Cuts the folder off a path, because screens are opened by file name: 'prefab/handCard.prefab'
 * becomes 'handCard.prefab', and 'toastView.prefab' stays as it is. The slash is tested first,
 * since a path with a folder also ends in .prefab and would otherwise keep its folder. Inference
 * takes the shortest text before a slash, so a single folder is removed: 'a/b/c.prefab' would give
 * 'b/c.prefab'. Keys with neither a slash nor the ending, such as 'depends' and 'priority', give
 * never.
 */
type FileName<Path> = Path extends `${string}/${infer File}`
  ? File
  : Path extends `${string}.prefab`
    ? Path
    : never;
/**
 * Builds one property for each file name from the union of pairs: R[0] is the path that gives the
 * key, R[1] the import function that DataOf turns into the value's type. Remapping with "as" is
 * needed because the members of the union are tuples, which cannot be keys themselves. A pair
 * whose FileName is never gets no property, and this is how depends and priority fall out. Two
 * pairs with the same file name, say from two bundles, share one property, and DataOf then
 * receives the union of both functions; the compiler reports no duplicate.
 */
type Bundled = { [R in AnyRow as FileName<R[0]>]: DataOf<R[1]> };

/**
 * Adds to the Screens interface of ./ui/screens from outside, so that module needs no import of
 * the bundles to know their screens. The block emits no code, and the import of DataOf above is
 * type-only, so the link exists for the compiler alone. It counts as an augmentation because this
 * file is itself a module, with imports of its own. The relative path is resolved from this file's
 * folder and must change if the file moves. The added keys hold across the whole compilation, even
 * in files that do not import this one.
 */
declare module './ui/screens' {
  // Declarations of one interface merge, which a type alias cannot do. The body stays empty: the
  // keys come from Bundled through extends, for instance 'joinroomview.prefab' from
  // module_friendroom. An interface can extend only an object type with statically known members,
  // so the tables must keep their literal keys. If Screens declares a key of its own that Bundled
  // has as well, its type must be assignable to the inherited one, or compilation fails. Removing
  // a row removes its key, so code that names the screen by keyof Screens then stops compiling.
  interface Screens extends Bundled {}
}
