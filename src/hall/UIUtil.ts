/*
 * Gathers helpers that screens and tables share: most open a screen by name with typed data, and
 * the rest keep daily limits, read shared links, set the voices, place nodes or ask for
 * permission. Screens open either through `open` and `openScreen` or directly through `uiSystem`.
 * Daily limits live in kept values and go by the host's clock. The methods call each other through
 * `UIUtil` and not through `this`, so they can be handed on as plain functions.
 */
import { audioMgr } from '../core/AudioManager';
import type { GameType } from '../core/defs/GameDef';
import { YUX_COMMON_UI } from '../core/defs/UIEnum';
import { kept } from '../core/kept';
import { Utils } from '../core/utils/Utils';
import { assign } from '../engine/assign';
import { engine } from '../engine/engine';
import type { Node } from '../engine/node';
import type { Point } from '../engine/transform';
import { host } from '../host/host';
import { asked, isAllowed } from '../host/native/weChat';
import { networkMgr } from '../net/connection/NetworkManager';
import { networkNewMgr } from '../net/connection/NetworkNewManager';
import { showToast } from '../net/notices';
import { game } from '../net/records/Game';
import type { TourneyInfo } from '../net/records/TourneyManager';
import { userMatch } from '../net/records/UserMatch';
import { gameSystemMgr } from '../net/systems/GameSystemManager';
import { hideZuzhuoView, raiseZuzhuoToFront, showZuzhuoView } from '../net/systems/tableOverlays';
import { MahjongSoundDef } from '../sound/MahjongSoundDef';
import { MahjongSoundProxy } from '../sound/MahjongSoundProxy';
import { uiSystem } from '../ui/BaseUISystem';
import type { Request, ScreenName, Screens } from '../ui/screens';
import { uiManager } from '../ui/UIManagerEx';
import { EnumPrefab } from './defs/EnumPrefab';
import { ProjectDef } from './defs/ProjectDef';
import { helpFiles } from './help/helpFiles';
import { openMall, openScreen } from './util/openScreen';
import { isWx } from './util/platform';

type Action = () => void;

/** What the toast views read. */
const tipPlace = (y?: number, delay?: number, scale?: number) => ({
  y: y || -300,
  delay: delay || 1,
  scale: scale || 1,
});

/**
 * The name fixes the type of the data, so a caller can't pass one screen's data to another.
 */
const open = <Name extends ScreenName>(name: Name, data?: Screens[Name], options: Request<Name> = {}) =>
  openScreen({ name, data, ...options });

/** Opens the screens that several callers need, each with the files and the data that it expects. */
export const UIUtil = {
  /** The tables and matches of a game, which becomes the current one. */
  showProductView(type: GameType): void {
    // The view gets no data here. The type travels in the shared record, so it is set before the
    // view opens.
    game.GameType = type;
    uiSystem.openUI('matchview.prefab');
  },
  showScheduleSignupView(data: { match_data: TourneyInfo }): void {
    uiSystem.openUI('signupView.prefab', { data });
  },
  showHelpPanel(gameType: GameType, showZone = false): void {
    // A type of 0 counts as missing too: it leaves a warning and opens nothing.
    if (!gameType) {
      engine.console.warn('showHelpPanel: gameType is required');
      return;
    }
    const data = { gameType, showZone };
    open('helpPanel.prefab', data, { depsList: helpFiles(gameType), notUseLoading: true });
  },
  showStore: openMall,
  showNewUserForceGuideView: () => open('newUserForceGuideView.prefab'),

  showNoticeWindowWithData: (data: Screens['tipWindow.prefab']) =>
    uiSystem.openUI(YUX_COMMON_UI.UI_Tips, { data }),
  /** For texts that may be long. */
  showNoticeScrollWindowWithData: (data: { title?: string; tips: string }) =>
    open('tipScrollWindow.prefab', data),

  // The second argument is ignored, so y comes third. In `tipPlace` a 0 counts as left out: y 0
  // becomes -300 and a delay of 0 becomes 1.
  showGameLabelTips: (tips: string, _unused?: unknown, y?: number, delay?: number, scale?: number) =>
    open('toastView.prefab', { tips, ...tipPlace(y, delay, scale) }),
  showGameImgTips: (img: string, _unused?: unknown, y?: number, delay?: number, scale?: number) =>
    open('toastImgView.prefab', { img, ...tipPlace(y, delay, scale) }),
  /** Beside a node. */
  showCommonNodeTips(node: Node, tips: string, offsetX = 0, offsetY = 0): void {
    if (!tips) return;
    // Only numbers are handed on, so the tip doesn't learn of it when the node moves later.
    const { x: worldX, y: worldY } = node.toWorld({ x: 0, y: 0 });
    open('commonNodeTips.prefab', { tips, worldX, worldY, offsetX, offsetY }, { notUseLoading: true });
  },

  showRewards: (data: Screens['CommonAwardTips.prefab']) => open('CommonAwardTips.prefab', data),

  // At a table.
  showZuzhuoView,
  raiseZuzhuoToFront,
  hideZuzhuoView,
  showGameLoading: () => open('gameLoading.prefab'),
  showHalfLandResult: (broke = false) => open('halfLandResult.prefab', { broke }),
  showGameInfoHolder: () => open('GameInfoHolder.prefab'),
  showFlowView: () => open('flowView.prefab'),
  showPromoteResultNewView: (data: Screens['promoteResultWait.prefab']) =>
    uiSystem.openUI(YUX_COMMON_UI.UI_PromoteResultWait, { data, notUseLoading: true }),
  showTournamentResultNewView(data: Screens['tournamentResult.prefab']): void {
    uiSystem.openUI(YUX_COMMON_UI.UI_TournamentResult, { data, notUseLoading: true });
  },

  /** Lets the tables speak as the player has chosen, in a dialect of the present game. */
  setSoundDialect(): void {
    const table = gameSystemMgr.curGameSystem?.gameData;
    // The proxy is told in either case. Without a table, or while dialects are paused, it gets
    // null.
    const hasDialect = table && !audioMgr.isFangyanPause;
    MahjongSoundProxy.Instance.setDialect(hasDialect ? ProjectDef.getDialectDef(table.gameType) : null);
  },
  setSex(): void {
    const { SEX_FEMALE, SEX_MALE } = MahjongSoundDef;
    MahjongSoundProxy.Instance.setSex(audioMgr.sex === 1 ? SEX_FEMALE : SEX_MALE);
  },

  /** For development: as if the connection were lost. */
  autoNetClose(): void {
    networkMgr.reconnectCount = 0;
    networkNewMgr.handleClose();
  },

  // @others, from here to the end

  showNewUserGiftView: () => open('newUserGiftView.prefab'),
  showMatchRankView: () => open('matchRankView.prefab'),
  /** A tip that can be refused. */
  showNoticeWindow(
    title: string,
    tips: string,
    okBtnCallback?: Action,
    closeBtnCallback?: Action,
    okBtnSpt?: string,
    cancelBtnSpt?: string,
  ): void {
    // A missing close callback becomes an empty function, so the window gets one in any case. A
    // missing `okBtnCallback` stays undefined.
    const close = closeBtnCallback ?? (() => {});
    const data = { title, tips, okBtnCallback, closeBtnCallback: close, okBtnSpt, cancelBtnSpt };
    uiSystem.openUI(YUX_COMMON_UI.UI_Tips, { data });
  },
  showToastWindow: (tips: string) => showToast(tips),
  showGameImgsTips: (imgs: string[], _unused?: unknown, y?: number, delay?: number, scale?: number) =>
    open('toastImgsView.prefab', { imgs, ...tipPlace(y, delay, scale) }),
  // `_cbOnlyClick` is not passed on. It keeps its place in the arguments so that `isDress` stays
  // the sixth.
  showRewardTip(
    rewards: Screens['CommonAwardTips.prefab']['rewards'],
    cb?: Action,
    share?: boolean,
    btnText?: string,
    _cbOnlyClick?: boolean,
    isDress?: boolean,
  ): void {
    UIUtil.showRewards({ rewards, cb, share, btnText, isDress });
  },
  closeAllGamePages(): void {
    // Without a current match `tableid` is undefined, which is not 0, so the result is hidden as
    // well. It stays only for a match whose `tableid` is exactly 0.
    const match = userMatch.current;
    uiManager.hideByName(
      'reviveView.prefab',
      'trustView.prefab',
      'jipaiqiView.prefab',
      'tournamentResult.prefab',
      'gameTipWindow.prefab',
      'restView.prefab',
      'wheelResultView.prefab',
    );
    // Between two rounds the result is the only way on.
    if (match?.tableid !== 0) uiManager.hideByName('landResult.prefab');
  },
  // Unlike `closeAllGamePages`, this looks at no match and hides the whole list.
  closeFdAllGamePages(): void {
    uiManager.hideByName(
      'flowView.prefab',
      'hzFlowView.prefab',
      'cdxlFlowView.prefab',
      'MahjongButtonTools.prefab',
      'friendinfoview.prefab',
      'fdchoosedismissview_self.prefab',
      'fdchoosedismissview.prefab',
      'fdRoundResultView.prefab',
      EnumPrefab.CommonRoundResultView,
    );
  },
  /** Whether the player was at a table less than five minutes ago. */
  checkTimeInGame(): boolean {
    // 0 stands for a time that was not stored, and the check below rules it out.
    const time = kept('match_gaming_now_time', 0).value;
    engine.console.log('checkTimeInGame', time);
    // The distance counts in both directions, so a stored time far ahead of the clock fails too.
    // 299,999 ms pass and 300,000 don't.
    return time !== 0 && Math.abs(host.now() - time) < 300_000;
  },
  /** Counts what may open only so many times a day. */
  checkTodayCanOpen(key: string, write = true, times = 1): boolean {
    const last = kept(key, '');
    // The value has the form "date,count". An empty one yields an empty date, which doesn't match
    // today, so the count starts at 0.
    const [date, count] = last.value.split(',');
    const done = date === today() ? Number(count ?? 0) : 0;
    // With `times` 2 the counts 0 and 1 let it open and 2 refuses. A limit of 0 or less refuses
    // before anything is written.
    if (times <= 0 || (date === today() && times <= done)) return false;
    // With `write` false the call only asks and uses up no turn.
    if (write) last.value = `${today()},${done + 1}`;
    return true;
  },
  /** The same; what opens once is stored without a count. */
  checkTodayOpenStatus(key: string, write = true, times = 1): boolean {
    if (times !== 1) return UIUtil.checkTodayCanOpen(key, write, times);
    // This form holds the bare date and compares the whole value. A key must therefore stay with
    // one form: "date,1" is not equal to today's date and would read as not opened yet.
    const last = kept(key, '');
    if (last.value === today()) return false;
    if (write) last.value = today();
    return true;
  },
  /** What a shared link or a scanned code says. A key that comes more than once has a list. */
  onShareEnter({ query = {} }: { query?: Record<string, string> }): Map<string, string | string[]> {
    const found = new Map<string, string | string[]>();
    const link = decodeURIComponent(query.q ?? '');
    // Without a question mark `indexOf` gives -1, and -1 + 1 is 0, so the slice starts at the end
    // and yields nothing. In "x?room=12" the mark is at 1 and the slice starts at 2.
    const sources = [query.scene ?? '', link.slice(link.indexOf('?') + 1 || link.length)];
    // The scene is decoded once, here, and the link for the second time. The scene comes first, so
    // its values lead in a list.
    for (const piece of sources.flatMap((source) => decodeURIComponent(source).split('&'))) {
      const [key, value = ''] = piece.split('=');
      // An empty source still splits into one empty piece, which is dropped here.
      if (!key) continue;
      const former = found.get(key);
      // The test is for undefined because an empty text is a value too. `flat` keeps the list
      // level: "7" and "8" give a list of two, and a further "9" makes it three long instead of
      // nesting.
      found.set(key, former === undefined ? value : [former, value].flat());
    }
    return found;
  },
  /** Puts nodes into a row around a point. */
  reLayoutNodes(nodes: readonly Node[], centre: Point, stepX: number, stepY: number): void {
    for (const [i, node] of nodes.entries()) {
      // Steps are counted from the middle of the row. Four nodes get -1.5, -0.5, 0.5 and 1.5, so
      // with a step of 100 they span 300. A single node gets 0 and lies on the centre.
      const steps = i - (nodes.length - 1) / 2;
      assign(node, { x: centre.x + steps * stepX, y: centre.y + steps * stepY, z: 0 });
    }
  },
  /** Asks a mini game's player whether his name and picture may be read. */
  async autoAuthorize(granted?: Action, refused?: Action): Promise<void> {
    const scope = 'scope.userInfo';
    const ask = async () => {
      const { miniGame } = host;
      if (!miniGame) return false;
      // `getSetting` answers through callbacks, which `asked` turns into a promise.
      const { authSetting } = await asked<{ authSetting: Record<string, boolean> }>((answer) =>
        miniGame.getSetting(answer),
      );
      engine.console.warn('autoAuthorize', authSetting);
      // A permission that was given before is enough. Otherwise `isAllowed` decides.
      return authSetting[scope] || isAllowed(miniGame, scope);
    };
    // Outside WeChat nothing is asked and the answer is yes. An error while asking counts as a
    // refusal, so the caller still hears back.
    const isGranted = !isWx() || (await ask().catch(() => false));
    engine.console.warn(isGranted ? 'autoAuthorize success' : 'autoAuthorize fail');
    // One of the two callbacks is chosen, and it may be missing.
    (isGranted ? granted : refused)?.();
  },
};

/**
 * Takes the day from the host's clock, by which the limits above compare and store. It is defined
 * after `UIUtil`, which works because the methods call it only once the module has loaded.
 */
const today = (): string => Utils.dateFormat('Y-m-d', new Date(host.now()));
