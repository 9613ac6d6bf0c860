import { msgCenter } from '../../src/core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../src/core/bus/viewMsg';
import { GameType, GameUtil } from '../../src/core/defs/GameDef';
import { YUX_COMMON_UI } from '../../src/core/defs/UIEnum';
import { findOne } from '../../src/engine/headless/lookup';
import { Node } from '../../src/engine/node';
import { canvas } from '../../src/engine/scene';
import { Toggle } from '../../src/engine/widgets/Toggle';
import { ddzSystem } from '../../src/games/ddz/flow/DdzSystem';
import { DdzData } from '../../src/games/ddz/state/DdzData';
import { UIUtil } from '../../src/hall/UIUtil';
import { openMall } from '../../src/hall/util/openScreen';
import { ApiMsgEnum } from '../../src/net/Api';
import { MatchInfo } from '../../src/net/records/MatchInfo';
import { tourneyManager } from '../../src/net/records/TourneyManager';
import { userMatch } from '../../src/net/records/UserMatch';
import { gameSystem } from '../../src/net/systems/GameSystem';
import { gameSystemMgr } from '../../src/net/systems/GameSystemManager';
import { showZuzhuoView } from '../../src/net/systems/tableOverlays';
import { openLandResult } from '../../src/table/flow/tableViews';
import { ActionPanel } from '../../src/table/panel/ActionPanel';
import { BaseScene } from '../../src/ui/BaseScene';
import { uiSystem } from '../../src/ui/BaseUISystem';
import { sceneManager } from '../../src/ui/SceneManager';
import { UIHelper } from '../../src/ui/UIHelper';
import { uiManager } from '../../src/ui/UIManagerEx';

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
  pageOf?: string;
  /** In place of the view manager's way to close it: leads back to the lobby. */
  close?(): void;
}

const nothing = () => {};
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
const page = (pageOf: string, tab: string, name: string): Opening => ({
  pageOf,
  isReady() {
    if (findOne(name, false)) return true;
    const tabs = uiManager.getNodeByName(pageOf)!.getChildByPath('content/yeqian_left')!;
    const toggle = tabs.getChildByName(tab)!.getComponent(Toggle)!;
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
  'vipConfigView.prefab': {},
  'vipDescDetailView.prefab': {},
  'honourDetailView.prefab': {},
  'PersonInfoView.prefab': {
    depsList: [
      'NodeMine.prefab',
      'NodeBag.prefab',
      'NodeSetting.prefab',
      'NodeGM.prefab',
      'NodeGMConcat.prefab',
    ],
  },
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

  'tipWindow.prefab': { data: { tips: longTip, okBtnCallback: nothing, closeBtnCallback: nothing } },
  'gameTipWindow.prefab': { data: { tips: longTip, okBtnCallback: nothing, closeBtnCallback: nothing } },
  'loginTipWindow.prefab': { data: { tips: longTip, okBtnCallback: nothing, closeBtnCallback: nothing } },
  'tipScrollWindow.prefab': { data: { tips: longTip.repeat(9), title: '规则说明', okBtnCallback: nothing } },
  'toastView.prefab': { data: { tips: '通过好友房号获取比赛信息失败，请稍后重试' } },
  'loadingWindow.prefab': { open: () => UIHelper.showLoading({ type: 0 }) },
  'connectWaitWindow.prefab': {},
  'connectFailWindow.prefab': { data: { tips: longTip, okBtnCallback: nothing, closeBtnCallback: nothing } },
  'blockEventView.prefab': { open: () => UIHelper.showBlockEventView() },

  'ddzScene.prefab': table(GameType.DDZ, hasButtons),
  'runfastScene.prefab': table(GameType.RUNFAST, hasButtons),
  'guandanScene.prefab': table(GameType.GUANDAN, hasButtons),
  'stareScene.prefab': table(
    GameType.STARE,
    () => findOne('btn_put', false) !== null || uiManager.hasInView('landResult.prefab'),
  ),
  'mjhaebScene.prefab': table(GameType.MJHAEB, () => findOne('actionPanel', false) !== null),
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
      const told = convertMsg2ViewMsg(ApiMsgEnum.RankListAck);
      const finishCb = () => msgCenter.notify(told, { players, self: players[3] });
      uiSystem.openUI('matchRankView.prefab', { depsList: ['matchRankItem.prefab'], finishCb });
    },
  },
  'wheelResultView.prefab': {},
  'matchBegin.prefab': {
    open() {
      // The lobby stands in for a table of four.
      const seats = [-594, 320, 594, -590].map((x, i) => Object.assign(new Node(), { x, y: 294 - 150 * i }));
      for (const seat of seats) canvas.addChild(seat);
      const scene = sceneManager.getCurScenView()!.getComponent(BaseScene)!;
      Object.assign(scene, { getCharcterNodes: () => seats });
      const callback = () => {
        for (const seat of seats) seat.destroy();
      };
      uiSystem.openUI(YUX_COMMON_UI.UI_MatchBegin, { data: { callback } });
    },
  },
};
