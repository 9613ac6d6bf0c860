import { msgCenter } from '../../src/core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../src/core/bus/viewMsg';
import { ActivityId } from '../../src/core/defs/ActivityDef';
import { GameType, GameUtil } from '../../src/core/defs/GameDef';
import { Side } from '../../src/core/defs/MahjongDef';
import { YUX_COMMON_UI } from '../../src/core/defs/UIEnum';
import { findOne } from '../../src/engine/headless/lookup';
import { Node } from '../../src/engine/node';
import { canvas } from '../../src/engine/scene';
import { Toggle } from '../../src/engine/widgets/Toggle';
import { ddzSystem } from '../../src/games/ddz/flow/DdzSystem';
import { DdzData } from '../../src/games/ddz/state/DdzData';
import { TileGenerator } from '../../src/games/mahjong/state/TileGenerator';
import { GameInfoHolder } from '../../src/games/mahjong/view/menu/GameInfoHolder';
import { getActPanelAckEventForActivity } from '../../src/hall/activities/ActivityDataService';
import { activityMgr } from '../../src/hall/activities/ActivityMgr';
import { openPokerFdCreatePanel } from '../../src/hall/rooms/openRooms';
import { RoomQuestion } from '../../src/hall/rooms/table/panel/FdRoomDialog';
import { UIUtil } from '../../src/hall/UIUtil';
import { openMall } from '../../src/hall/util/openScreen';
import { MatchInfo } from '../../src/net/records/MatchInfo';
import { tourneyManager } from '../../src/net/records/TourneyManager';
import { userMatch } from '../../src/net/records/UserMatch';
import { gameSystem } from '../../src/net/systems/GameSystem';
import { gameSystemMgr } from '../../src/net/systems/GameSystemManager';
import { showZuzhuoView } from '../../src/net/systems/tableOverlays';
import { HaebData } from '../../src/rulesets/mjhaeb/HaebData';
import { HaebPlayerInfo } from '../../src/rulesets/mjhaeb/HaebPlayerInfo';
import { haebSystem } from '../../src/rulesets/mjhaeb/HaebSystem';
import { openLandResult } from '../../src/table/flow/tableViews';
import { ActionPanel } from '../../src/table/panel/ActionPanel';
import { BaseScene } from '../../src/ui/BaseScene';
import { uiSystem } from '../../src/ui/BaseUISystem';
import { sceneManager } from '../../src/ui/SceneManager';
import type { ScreenName } from '../../src/ui/screens';
import type { OpenRequest } from '../../src/ui/UIData';
import { UIHelper } from '../../src/ui/UIHelper';
import { uiManager } from '../../src/ui/UIManagerEx';
import { mahjongTable } from '../headless/mahjongRecord';
import { endOfRoom, inRoom } from './inRoom';

/** How a screen comes to be seen. All of it runs in Node as well as in the page. */
export interface Opening {
  /** What the program opens it with; the longest texts and largest numbers that it may get. */
  data?: object;
  depsList?: string[];
  /** In place of these two: whatever leads there from the lobby. */
  open?(): void;
  /** There is more to see than the open screen: a list has come, the player is asked. */
  isReady?(): boolean;
  /** It is a page of that screen, opened with it. */
  pageOf?: ScreenName;
  /** In place of the view manager's way to close it: leads back to the lobby. */
  close?(): void;
}

const nothing = () => {};

/** An activity's window, after the server's panel, with one that has the longest texts and largest numbers. */
const activity = (name: ScreenName, id: ActivityId, panelPayload: object = {}): Opening => ({
  open() {
    activityMgr.clearActivityData(id);
    uiSystem.openUI(name, { notUseLoading: true });
  },
  isReady() {
    if (activityMgr.getActivityData(id).lastUpdateTime === 0) return false;
    msgCenter.notify(getActPanelAckEventForActivity(id), { activity_id: id, panelPayload });
    return true;
  },
});
const longTip = '您的金币不足，无法进入该场次。请前往商城购买金币，或选择其他更适合您的场次继续游戏。';

/** A coin table of a game, until its player has to decide something. */
const table = (type: GameType, isAsked: () => boolean): Opening => ({
  open() {
    const word = GameUtil.GameTypeType2String(type)!;
    gameSystem.SignupReq('island', type * 100 + 1, `${word}-1`);
  },
  isReady: isAsked,
  close: () => gameSystemMgr.curGameSystem?.exitToHallFromGame(true),
});
const isAskedAtMahjong = () => Boolean(mahjongTable.gameData?.currentRequestId);

/** A window over a mahjong table where much has been won and lost. */
const overMahjong = (name: ScreenName, request: Partial<OpenRequest> = {}): Opening => ({
  open() {
    const table = new HaebData(501, GameType.MJHAEB);
    const players = [0, 1, 2, 3].map((seat) => Object.assign(new HaebPlayerInfo(), { seat }));
    Object.assign(table.playerInfoMap_, players);
    table.selfSeat = 0;
    const side = [Side.SIDE_LEFT, Side.SIDE_OPPOSITE, Side.SIDE_RIGHT];
    const flow = { tile: 1, pao_seat: -1, ismultpao: false, side, hu_info: null };
    for (let score_reason = 1; score_reason < 11; score_reason++)
      players[0]!.addFlow({ ...flow, score_reason, score: 12_345_678 * (score_reason % 2 ? 1 : -1) });
    gameSystemMgr.addGameSystemMap(GameType.MJHAEB, haebSystem);
    haebSystem.gameData = table;
    gameSystemMgr.setCurGameSystem(GameType.MJHAEB);
    uiSystem.openUI(name, { notUseLoading: true, ...request });
  },
  close() {
    uiManager.hideByName(name);
    gameSystemMgr.setCurGameSystem(GameType.UNKNOWN);
    haebSystem.clear();
  },
});

/** A hand of mahjong on its way to the player. */
const dealOf = (count: number) => {
  const sorted = TileGenerator.newTilesByTileIds(Array.from({ length: count }, (_, i) => 1 + 16 * (i % 9)));
  return { isBanker: true, tileData: { unsorted: sorted.map(({ id }) => id!).reverse(), sorted } };
};

/** A tournament with the largest numbers that it may have, while the player sits at a table. */
const stage_info = {
  rank: 10_024,
  player_count: 12_000,
  round: 1,
  rounds: [12_000, 10_240, 960, 240, 3].map((count) => ({ format: 'swiss', count, games: 1 })),
  group: '',
  result: 1,
  remain_tables: 1234,
  win_count: 12,
  lose_count: 11,
  name: '周末斗地主万元大奖赛总决赛',
};

/** A page of a screen, behind one of its tabs. */
const page = (pageOf: ScreenName, tab: string, name: string): Opening => ({
  pageOf,
  isReady() {
    if (findOne(name, false)) return true;
    const tabs = uiManager.getNodeByName(pageOf)!.getChildByPath('content/yeqian_left')!;
    const toggle = tabs.getChildByName(tab)!.requireComponent(Toggle);
    toggle.isChecked = true;
    toggle.node.emit('toggle', toggle);
    return false;
  },
});

const hasButtons = () =>
  findOne(ActionPanel, false)?.children.some(({ activeInHierarchy }) => activeInHierarchy) ?? false;

/**
 * Every prefab of `src/bundles.ts` that the view manager opens, by its file name. Most need nothing but their data:
 *
 *   'tipWindow.prefab': { data: { tips: longTip, okBtnCallback: nothing } },
 */
export const screens: Record<string, Opening> = {
  'loginScene.prefab': {
    open: () => uiSystem.openUI(YUX_COMMON_UI.UI_LoginScene),
    close: () => uiSystem.openUI(YUX_COMMON_UI.UI_HallScene),
  },
  'AgreementNotice1View.prefab': {},
  'AgreementNotice2View.prefab': {},
  'hallScene.prefab': { open: nothing, close: nothing },
  'matchview.prefab': {
    open: () => UIUtil.showProductView(GameType.DDZ),
    isReady: () => Boolean(findOne('listbg/list/view/content', false)?.children.some(({ active }) => active)),
  },
  'signupView.prefab': {
    open: () =>
      UIUtil.showScheduleSignupView({ match_data: tourneyManager.findAnyTourneyByMatchId('ddz', 705)! }),
    isReady: () => Boolean(findOne('signupView/btn_signup', false)),
  },
  'helpPanel.prefab': { open: () => UIUtil.showHelpPanel(GameType.DDZ) },
  'restView.prefab': { data: { matchid: 701, serverid: 'ddz-1' } },
  'newUserForceGuideView.prefab': {},

  'devCashier.prefab': { data: { orderId: 'o-1234567', productId: 'sycee_6_328' } },
  'recvAddConfirmView.prefab': { data: { item_id: 2002, amount: 1, itemName: '10元京东卡' } },
  'dragonballexchange.prefab': {},
  'dragonballexchangedetail.prefab': { data: { type: 2, stepAward: 1234.5678 } },
  'modifyNicknameView.prefab': {},
  'DebugView.prefab': {},
  'vipConfigView.prefab': {},
  'vipDescDetailView.prefab': {},
  'honourDetailView.prefab': {},
  'PersonInfoView.prefab': {},
  'NodeMine.prefab': page('PersonInfoView.prefab', 'mine', 'NodeMine'),
  'NodeBag.prefab': page('PersonInfoView.prefab', 'bag', 'NodeBag'),
  'NodeSetting.prefab': page('PersonInfoView.prefab', 'setting', 'NodeSetting'),
  'NodeGM.prefab': page('PersonInfoView.prefab', 'gm', 'NodeGM'),
  'NodeCoin.prefab': page('MallView.prefab', 'coin', 'NodeCoin'),
  'NodeSycee.prefab': page('MallView.prefab', 'sycee', 'NodeSycee'),
  'MallView.prefab': {
    open: () => openMall(),
    isReady: () => findOne('GirdLayout', false)?.opacity === 255,
  },
  'CommonAwardTips.prefab': {
    data: { rewards: [1000, 1001, 1002, 2002, 3004].map((dtId) => ({ dtId, cbMount: 123_456_789 })) },
  },
  'RecieveAwardItem.prefab': { data: { dtId: 1000, cbMount: 123_456_789 } },

  'tipWindow.prefab': { data: { tips: longTip, okBtnCallback: nothing, closeBtnCallback: nothing } },
  'gameTipWindow.prefab': { data: { tips: longTip, okBtnCallback: nothing, closeBtnCallback: nothing } },
  'loginTipWindow.prefab': { data: { tips: longTip, okBtnCallback: nothing, closeBtnCallback: nothing } },
  'tipScrollWindow.prefab': { data: { tips: longTip.repeat(9), title: '规则说明', okBtnCallback: nothing } },
  'toastView.prefab': {
    data: {
      tips: '掼蛋99局 房号:204861 2-A升级、过A结束、进贡、翻山、剩10张报牌、双明、表情、记牌器 已复制',
    },
  },
  'loadingWindow.prefab': { open: () => UIHelper.showLoading({ type: 0 }) },
  'connectWaitWindow.prefab': {},
  'connectFailWindow.prefab': { data: { tips: longTip, okBtnCallback: nothing, closeBtnCallback: nothing } },
  'blockEventView.prefab': { open: () => UIHelper.showBlockEventView() },

  'welfareview.prefab': {},
  'welfare_free_coin.prefab': {
    pageOf: 'welfareview.prefab',
    isReady: () => Boolean(findOne('welfare_free_coin/content/act', false)?.children.length),
  },
  'welfare_green_notice.prefab': {
    pageOf: 'welfareview.prefab',
    isReady() {
      if (findOne('lbl_notice', false)) return true;
      findOne('jkgy', false)?.getComponent(Toggle)?.check();
      return false;
    },
  },
  'welfare_seven_day_sign.prefab': activity('welfare_seven_day_sign.prefab', ActivityId.WEEKLY_CHECKIN, {
    today_weekday: 4,
    days: [1, 1, 0, 1, 0, 0, 0].map((base) => ({ base, video: base })),
    signed_days: 5,
    milestone_mask: 3,
  }),
  'welfare_meal_checkin.prefab': activity('welfare_meal_checkin.prefab', ActivityId.MEAL_CHECKIN),
  'welfare_lucky_sign.prefab': activity('welfare_lucky_sign.prefab', ActivityId.LUCKY_SIGN, {
    left_count: 2,
    next_action: 'video',
  }),
  'activity_ice_break_view.prefab': activity('activity_ice_break_view.prefab', ActivityId.ICE_BREAKER, {
    packages: [{ id: 1, vals: { 1000: 123_456_789 } }],
  }),
  'activity_bankrupt_gift.prefab': activity('activity_bankrupt_gift.prefab', ActivityId.BANKRUPT_GIFT, {
    has_active_package: true,
    remaining_seconds: 10_000,
    packages: [1, 2, 3].map((id) => ({ id, purchased: id === 1 })),
  }),
  'activity_special_giftpack.prefab': page('MallView.prefab', 'specialgift', 'activity_special_giftpack'),
  'activityview.prefab': {},
  'activity_dailytask_view.prefab': activity('activity_dailytask_view.prefab', ActivityId.DAILY_TASK, {
    tasks: [
      {
        name: '在掼蛋进阶场赢得10局并打出炸弹',
        progress: 7,
        target: 5,
        rewards: { 1000: 1_234_567, 1001: 1234 },
      },
      { name: '完成3局对局', progress: 1, target: 3, rewards: { 1000: 200 } },
      { name: '登录游戏', progress: 1, target: 1, claimed: true, rewards: { 1002: 50 } },
    ],
  }),
  'activity_invite_gift.prefab': activity('activity_invite_gift.prefab', ActivityId.INVITE_GIFT, {
    rewards: [1000, 1002, 2001, 1000, 2002].map((id, i) => ({
      items: { [id]: 1_234_567 },
      got: i === 0,
      available: i === 1,
    })),
    users: ['3', '17', '8'].map((avatar) => ({ avatar, nickname: '爱吃小笼包的大熊猫先生' })),
  }),
  'inviteGiftTipsView.prefab': {},
  'activity_lucky_wheel.prefab': activity('activity_lucky_wheel.prefab', ActivityId.LUCKY_WHEEL, {
    wheel: [2000, 2001, 1001, 1002, 1000, 1000, 1001, 2002].map((id) => ({ items: { [id]: 123_456 } })),
    prize_records: Array.from({ length: 9 }, () => ({
      nickname: '爱吃小笼包的大熊猫先生',
      items: { 1000: 1_234_567 },
    })),
    goal: 100,
    cur_count: 100,
  }),
  'luckyWheelTipsView.prefab': {},
  'activity_piggy_bank.prefab': activity('activity_piggy_bank.prefab', ActivityId.PIGGY_BANK, {
    target: 12_345_678,
    progress: 12_345_677,
    can_purchase: true,
    current_package: 2,
  }),
  'piggyBankExplainView.prefab': {},
  'welfare_red_pocket.prefab': {},
  'welfare_red_pocket_guide.prefab': { data: { send_id: '10002' } },
  'welfare_red_pocket_claim.prefab': {},
  'activity_super_member.prefab': {},
  'activity_super_member_privacy.prefab': { data: { showAgreeBtn: true } },
  'activity_new_user_login.prefab': {},
  'newUserGiftView.prefab': {
    // The guide that follows it is none of this screen.
    close() {
      uiManager.hideByName('newUserGiftView.prefab');
      uiManager.hideByName('newUserForceGuideView.prefab');
    },
  },

  'FdCreatePanel.prefab': {
    open: openPokerFdCreatePanel,
    isReady: () => findOne('c1', false) !== null,
  },
  'createroomview.prefab': {},
  'selectgameview.prefab': {},
  'joinroomview.prefab': {},
  'FdRoomView.prefab': inRoom('FdRoomView.prefab', { type: GameType.DDZ, players: 2 }),
  'RunfastFdRoomView.prefab': inRoom('RunfastFdRoomView.prefab', { type: GameType.RUNFAST }),
  'GuanDanFdRoomView.prefab': inRoom('GuanDanFdRoomView.prefab', { type: GameType.GUANDAN, seats: 4 }),
  'FdRoomPlayerList.prefab': inRoom('FdRoomPlayerList.prefab', { type: GameType.GUANDAN, seats: 4 }),
  'FdRoomDialog.prefab': inRoom('FdRoomDialog.prefab', { type: GameType.DDZ }, RoomQuestion.Vote),
  'FdRuleInfo.prefab': inRoom('FdRuleInfo.prefab', { type: GameType.DDZ }),
  'friendinfoview.prefab': inRoom('friendinfoview.prefab', { type: GameType.DDZ }),
  'FdRoomDissmissView.prefab': inRoom('FdRoomDissmissView.prefab', { type: GameType.GUANDAN, seats: 4 }),
  'fdchoosedismissview.prefab': inRoom('fdchoosedismissview.prefab', { type: GameType.DDZ }),
  'FdRoomResultNew.prefab': inRoom('FdRoomResultNew.prefab', { type: GameType.DDZ }, endOfRoom(3)),
  'FdRoomResultGuanDan.prefab': inRoom(
    'FdRoomResultGuanDan.prefab',
    { type: GameType.GUANDAN, seats: 4 },
    endOfRoom(4),
  ),
  'friendroomgameview.prefab': inRoom('friendroomgameview.prefab', { type: GameType.MJHAEB, seats: 4 }),
  'fdTotalResult.prefab': inRoom('fdTotalResult.prefab', { type: GameType.DDZ }, endOfRoom(4)),
  'fdTotalResultView.prefab': inRoom('fdTotalResultView.prefab', { type: GameType.DDZ }, endOfRoom(4)),

  'ddzScene.prefab': table(GameType.DDZ, hasButtons),
  'runfastScene.prefab': table(GameType.RUNFAST, hasButtons),
  'guandanScene.prefab': table(GameType.GUANDAN, hasButtons),
  'stareScene.prefab': table(
    GameType.STARE,
    () => findOne('btn_put', false) !== null || uiManager.hasInView('landResult.prefab'),
  ),
  'mjhaebScene.prefab': table(GameType.MJHAEB, () => isAskedAtMahjong()),
  'MahjongButtonTools.prefab': overMahjong('MahjongButtonTools.prefab'),
  'GameSettingView.prefab': overMahjong('GameSettingView.prefab'),
  'flowView.prefab': overMahjong('flowView.prefab'),
  'chatContentPanel.prefab': overMahjong('chatContentPanel.prefab'),
  'fanpaiview.prefab': overMahjong('fanpaiview.prefab', { data: dealOf(14) }),
  'fanpai17view.prefab': overMahjong('fanpai17view.prefab', {
    data: dealOf(17),
  }),
  'goodTileView.prefab': overMahjong('goodTileView.prefab', {
    data: { state: 1 | 8 | 256 | 512, tIndex: [] },
  }),
  'dealerview.prefab': overMahjong('dealerview.prefab'),
  'fixmissingview.prefab': overMahjong('fixmissingview.prefab'),
  'exchangeview.prefab': overMahjong('exchangeview.prefab'),
  'GameInfoHolder.prefab': {
    isReady() {
      const holder = findOne('GameInfoHolder', false)!.requireComponent(GameInfoHolder);
      const places = [1, 2, 3, 4, 5, 6, 7].map((position) => ({ position, desc: '100元话费+10大师分' }));
      holder.refreshWinnerInfoList(places);
      holder.refreshTitle(stage_info.name);
      return true;
    },
  },
  'jipaiqiView.prefab': {
    pageOf: 'mjhaebScene.prefab',
    isReady() {
      if (uiManager.hasInView('jipaiqiView.prefab')) return true;
      if (isAskedAtMahjong()) uiSystem.openUI('jipaiqiView.prefab', { notUseLoading: true });
      return false;
    },
  },
  'halfLandResult.prefab': {},
  'toastImgView.prefab': { data: { img: 'common_tips_01.png', y: -300, delay: 9 } },
  'toastImgsView.prefab': { data: { imgs: ['common_tips_01.png', 'common_tips_02.png'], y: -300, delay: 9 } },
  'chatNotifyView.prefab': { data: { countDown: 3 } },
  'xuezhanspine.prefab': {},
  'OpenTilesPanel.prefab': {
    data: {
      tileIds: [1, 17, 1025, 561, 289],
      hitChecker: (_: number, i: number) => i < 2,
      skinName: 'zhaniao',
    },
  },
  'gameLoading.prefab': {},
  'zuZhuo.prefab': {
    open() {
      userMatch.matchinfo = null;
      showZuzhuoView();
    },
  },
  'switchMatch.prefab': {},
  'ExitConfirm.prefab': {},
  'trustView.prefab': {},
  'commonNodeTips.prefab': { data: { tips: '点击这里，领取您的新手奖励', worldX: 900, worldY: 300 } },
  'landResult.prefab': {
    open() {
      const table = new DdzData(701, GameType.DDZ);
      table.selfSeat = 0;
      table.ensurePlayer(0).winScores = 1_234_567;
      table.bonusRewards = {
        '@type': '',
        cond: 3,
        bonus_type: 'streak',
        bonus: { 1000: 12_000, 1001: 20, 1004: 5 },
      };
      ddzSystem.gameData = table;
      gameSystemMgr.setCurGameSystem(GameType.DDZ);
      userMatch.matchinfo = Object.assign(new MatchInfo(), { matchTypeString: 'island', matchId: 701 });
      openLandResult();
    },
    close() {
      uiManager.hideByName('landResult.prefab');
      gameSystemMgr.setCurGameSystem(GameType.UNKNOWN);
      ddzSystem.clear();
    },
  },
  'promoteResultWait.prefab': { data: { statge_result: { stage_info } } },
  'tournamentResult.prefab': {
    data: {
      result: {
        rank: 10_024,
        score: 0,
        name: stage_info.name,
        bonus: { 1000: 1_234_567, 1001: 888, 1002: 5, 1003: 120, 2002: 1 },
      },
    },
    depsList: ['tournamentRewardItem.prefab'],
  },
  'matchRankView.prefab': {
    open() {
      const results = [1, 1, 0, 2, 3, 3, 3, 3, 2, 1];
      const players = results.map((result, i) => ({
        rank: 10_000 + i,
        uid: `${i}`,
        nickname: i % 2 ? '爱吃小笼包的大熊猫先生' : 'MoonRiver_2024',
        score: 1_234_567 * (i - 5),
        result,
      }));
      const told = convertMsg2ViewMsg('cproto.RankListAck');
      const finishCb = () => msgCenter.notify(told, { players, self: players[3] } as never);
      uiSystem.openUI('matchRankView.prefab', { depsList: ['matchRankItem.prefab'], finishCb });
    },
  },
  'wheelResultView.prefab': {},
  'matchBegin.prefab': {
    open() {
      // The lobby stands in for a table of four.
      const seats = [-594, 320, 594, -590].map((x, i) => Object.assign(new Node(), { x, y: 294 - 150 * i }));
      for (const seat of seats) canvas.addChild(seat);
      const scene = sceneManager.getCurScenView()!.requireComponent(BaseScene);
      Object.assign(scene, { getCharcterNodes: () => seats });
      const callback = () => {
        for (const seat of seats) seat.destroy();
      };
      uiSystem.openUI(YUX_COMMON_UI.UI_MatchBegin, { data: { callback } });
    },
  },
};
