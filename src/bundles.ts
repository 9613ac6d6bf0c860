import art from 'virtual:art';
import { bundleTable, registerTable } from './assets/bundleTable';
import { launchRows } from './launchBundles';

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
  module_friendroom_game: { depends: ['module_login_common', 'module_hall_common', 'module_ddz'] },
  module_friendroom_hall: { depends: ['module_friendroom', 'module_ddz', 'module_hall_common'] },
  module_game_begin: {
    depends: ['module_mahjonglocal_common'],
    'matchBegin.prefab': () => import('./table/tournament/start/matchBegin.prefab'),
  },
  module_game_common: {
    priority: 4,
    'commonNodeTips.prefab': () => import('./table/windows/commonNodeTips.prefab'),
    'ExitConfirm.prefab': () => import('./table/windows/ExitConfirm.prefab'),
  },
  module_game_infoHolder: { depends: ['module_hall_common'] },
  module_game_landResult: {
    depends: ['module_hall_common', 'module_mahjong_common', 'module_game_common'],
    'restView.prefab': () => import('./hall/match/restView.prefab'),
    'landResult.prefab': () => import('./table/windows/landResult.prefab'),
    'awardCell.prefab': () => import('./table/windows/awardCell.prefab'),
  },
  module_game_loading: {
    priority: 4,
    depends: ['module_dress', 'module_login_common'],
    'gameLoading.prefab': () => import('./table/windows/gameLoading.prefab'),
  },
  module_game_paoma: { depends: ['module_mahjong_common', 'module_mahjonglocal_common'] },
  module_game_playview: {
    depends: ['module_login_common', 'module_game_common'],
    'zuZhuo.prefab': () => import('./table/windows/zuZhuo.prefab'),
  },
  module_game_promote: {
    depends: ['module_game_common', 'module_login_common'],
    'promoteResultWait.prefab': () => import('./table/tournament/ladder/promoteResultWait.prefab'),
    'matchRankView.prefab': () => import('./table/tournament/ranking/matchRankView.prefab'),
    'matchRankItem.prefab': () => import('./table/tournament/ranking/matchRankItem.prefab'),
  },
  module_game_settings: { depends: ['module_game_common'] },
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
    'actionPanel.prefab': () => import('./games/mahjong/view/panel/actionPanel.prefab'),
    'MeldSelectOption.prefab': () => import('./games/mahjong/view/panel/MeldSelectOption.prefab'),
  },
  module_mahjong_action_effect: {},
  module_mahjong_audio: {},
  module_mahjong_common: {
    priority: 4,
    depends: ['module_hall_common'],
    'prefab/PlayerCard.prefab': () => import('./table/seats/PlayerCard.prefab'),
    'MahjongTileNode.prefab': () => import('./games/mahjong/view/tiles/MahjongTileNode.prefab'),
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
  module_mahjong_onevsone: {},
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
  },
  module_activity: { depends: ['module_reward', 'module_hall_common'] },
  module_add_game: { priority: 3 },
  module_dailytask: {},
  module_debug: { depends: ['module_hall_common'] },
  module_dress: { priority: 5, depends: ['module_hall_common', 'module_poker_common'] },
  module_friendroom: { depends: ['module_add_game', 'module_hall_common'] },
  module_hallscene: {
    priority: 2,
    depends: ['module_hall_common', 'module_dress'],
    'hallScene.prefab': () => import('./hall/lobby/hallScene.prefab'),
  },
  module_hall_common: {
    priority: 6,
    'RewardEffect.prefab': () => import('./ui/widgets/RewardEffect.prefab'),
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
  module_modify_nickname: {},
  module_new_user_gift: {
    depends: ['module_hall_common'],
    'newUserForceGuideView.prefab': () => import('./hall/guide/newUserForceGuideView.prefab'),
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
  module_piggybank: { depends: ['module_hall_common'] },
  module_recv_addr: {
    depends: ['module_hall_common'],
    'recvAddConfirmView.prefab': () => import('./hall/personal/recvAddConfirmView.prefab'),
  },
  module_reward: {
    priority: 3,
    depends: ['module_hall_common'],
    'CommonAwardTips.prefab': () => import('./hall/mall/CommonAwardTips.prefab'),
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
  },
  ...launchRows,
});

/** No part of a released client: a cashier, and a small set of mahjong rules to try the mahjong table with. */
const developmentRows = {
  module_dev_cashier: { 'devCashier.prefab': () => import('./channels/pay/devCashier.prefab') },
  module_mjhaeb: {
    depends: ['module_mahjonglocal_common'],
    'startGameCodeNode_mjhaeb.prefab': () => import('./games/mahjong/mjhaeb/startGameCodeNode_mjhaeb.prefab'),
    'HaebCharacterInfo.prefab': () => import('./games/mahjong/mjhaeb/HaebCharacterInfo.prefab'),
    'mjhaebScene.prefab': () => import('./games/mahjong/mjhaeb/mjhaebScene.prefab'),
  },
};

/** Before the first manager starts. */
export function registerBundles(): void {
  registerTable(rows, art);
  if (import.meta.env.DEV) registerTable(developmentRows, art);
}
