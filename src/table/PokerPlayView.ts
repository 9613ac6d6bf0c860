import { msgCenter } from '../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../core/bus/viewMsg';
import { EventId } from '../core/defs/EventDef';
import { MahjongEventDef } from '../core/defs/MahjongEventDef';
import { YUX_COMMON_UI } from '../core/defs/UIEnum';
import { timer } from '../core/Timer';
import { sameId } from '../core/utils/sameId';
import { Component } from '../engine/component';
import type { Label } from '../engine/label';
import { UIUtil } from '../hall/UIUtil';
import type { RecvMessage } from '../net/connection/envelope';
import { showToast } from '../net/notices';
import { GameState, TableState } from '../net/records/GameData';
import { getStageFormat, type StageInfo, StageOutcome } from '../net/records/stage';
import { userMatch } from '../net/records/UserMatch';
import type { Reply } from '../net/replies/Schema';
import { gameSystemMgr } from '../net/systems/GameSystemManager';
import { hideZuzhuoView, showZuzhuoView } from '../net/systems/tableOverlays';
import { Phase, way } from '../net/systems/way/way';
import { uiSystem } from '../ui/BaseUISystem';
import type { ScreenName } from '../ui/screens';
import { uiManager } from '../ui/UIManagerEx';
import { leaveSettlementLayer, openLandResult, showsLandResult } from './flow/tableViews';

const settled = [StageOutcome.Advanced, StageOutcome.Pending, StageOutcome.Eliminated];

const formatNames: Readonly<Record<string, string>> = {
  swiss: '瑞士移位',
  fix_score: '定局积分',
  knockout: '打立出局',
};

/** Milliseconds until the views that a table start or a stage's end brings have settled. */
const TOAST_DELAY = 2000;
const RESULT_DELAY = 3000;
/** No next hand comes that late by itself: other tables still play, and not every server says so. */
const NEXT_HAND_LIMIT = 15_000;

/** Servers tell it as the outcome of a stage, as its progress, or both. */
const BYE = '你本轮轮空';

const ladders: ScreenName[] = ['promoteResultWaitNew.prefab', 'promoteResultWait.prefab'];

/** What may still be open when a game at a coin table ends. */
const restWindows: ScreenName[] = ['CommonRoundResultView.prefab', 'commonPopTips.prefab'];

const stage = () => userMatch.stageResult?.stage_info;

/**
 * What the tables of all poker games do about the match around their hands: the stages of a tournament, its ladder
 * and result, and the rest between the games of a coin table. A game's view calls `bindPlayViewEvents` when it is
 * enabled, and drops all its listeners and timers when it is disabled.
 */
export abstract class PokerPlayView extends Component {
  /** The player's place in the tournament. */
  _lbl_rank: Label | null = null;
  /** The stage format that was announced last. */
  private lastToastFormat_ = '';

  bindPlayViewEvents(): void {
    const viewEvents: [string, (payload: never) => void][] = [
      ['cproto.StageResultAck', this.onStageResultAck],
      ['cproto.StageOverAck', this.onStageOverAck],
      ['cproto.StageProgressAck', this.onStageProgressAck],
      ['cproto.KnockoutCutoffAck', this.onKnockoutCutoffAck],
      ['cproto.GameBeginAck', this.onGameBeginAck],
      ['cproto.GameOverAck', this.onGameOverAck],
      [EventId.ENTER_MATCH_ACK, this.setPlayerCount],
      [EventId.CONTINUE_ACK, this.onContinue],
    ];
    msgCenter.on(EventId.START_CLIENT_ACK, this, this.onStartClientAck);
    for (const [name, hear] of viewEvents) msgCenter.on(convertMsg2ViewMsg(name), this, hear);
    this.setPlayerCount();
    timer.frameOnce(1, this, this.restorePromoteResultIfNeeded);
    // The start that has led here came before anybody listened. Between two stages the last one is no news.
    if (userMatch.current?.hasStages() && !this.isPromoteResultState()) this.showStageInfoToast();
  }

  resetDesk(): void {
    msgCenter.notify(MahjongEventDef.CUSTOM_MATCH_CLEAR);
  }

  onStartClientAck(): void {
    const wasOnLadder = isOnLadder();
    closeLadder();
    uiManager.hideByName('matchRankView.prefab');
    const hasTable = userMatch.current?.tableid !== 0;
    // Back on the line, the player still looks at his result, or waits for opponents.
    if (!hasTable && (showsLandResult() || awaitsOpponents())) return;
    if (returnsToHand()) this.awaitHand();
    else this.resetDesk();
    if (!this.restorePromoteResultIfNeeded() && !hasTable) this.onRest();
    if (wasOnLadder && hasTable) showZuzhuoView(); // the others may take their time
    this.setPlayerCount();
    this.showStageInfoToast();
  }

  /** The hand stays in sight until it has been replayed. Meanwhile the player can decide nothing. */
  protected awaitHand(): void {}

  /** Servers may name the last stage's outcome with the player's next table, too. */
  isPromoteResultState(): boolean {
    const match = userMatch.current;
    if (!match?.hasStages() || match.tableid !== 0 || isOver()) return false;
    const info = stage();
    return settled.includes(info?.result ?? 0) && ['swiss', 'knockout'].includes(getStageFormat(info));
  }

  /** Between two stages the ladder covers the table, also when the player comes back to it. */
  restorePromoteResultIfNeeded(): boolean {
    if (!this.isValid || !this.isPromoteResultState()) return false;
    this.showLadder({ stage_info: stage()! });
    return true;
  }

  onStageResultAck(body: Reply<'cproto.StageResultAck'>): void {
    this.setPlayerCount();
    if (isOver()) return;
    const info = stage() ?? body.stage_info;
    const outcome = info.result;
    const format = getStageFormat(info);
    const hasLadder =
      (format === 'swiss' && settled.includes(outcome)) ||
      (format === 'knockout' && outcome !== StageOutcome.Assembling);

    if (outcome === StageOutcome.Bye) this.waitForTable(BYE);
    else if (hasLadder) this.showLadder(body);
    else if (outcome === StageOutcome.Pending) this.waitForTable('待定，请稍等......');
    else if (outcome === StageOutcome.Silent) return;
    else if (outcome === StageOutcome.Eliminated && !(format in formatNames)) return;
    else this.waitForTable('组桌中, 请稍等......');
  }

  /** The toast goes, and other tables may play for minutes: what the player waits for stays on screen. */
  private waitForTable(reason = ''): void {
    showToast(reason);
    if (!isOnLadder()) showZuzhuoView();
  }

  private showLadder(statge_result: { stage_info: StageInfo }): void {
    this.resetDesk();
    UIUtil.showPromoteResultNewView({ statge_result });
  }

  onStageOverAck({ data }: RecvMessage<'cproto.StageOverAck'>): void {
    hideZuzhuoView(); // no other table comes
    timer.once(RESULT_DELAY, this, this.showTournamentResult, [data.ack]);
  }

  private showTournamentResult(result: Reply<'cproto.StageOverAck'>): void {
    UIUtil.showTournamentResultNewView({ result });
  }

  onStageProgressAck({ state }: Reply<'cproto.StageProgressAck'>): void {
    if (state === 1 && !isOver()) this.waitForTable(BYE);
  }

  onKnockoutCutoffAck(): void {
    showToast('比赛已到达截止人数，本局结束以后将确定是否晋级');
  }

  onGameBeginAck(): void {
    timer.clear(this, this.waitAfterHand);
    if (!gameSystemMgr.curGameSystem?.gameData?.isInHistory) closeLadder();
    if (getStageFormat(stage()) === 'fix_score') timer.once(TOAST_DELAY, this, this.showGameCount);
    this.setPlayerCount();
  }

  private onGameOverAck(): void {
    if (userMatch.current?.hasStages()) timer.once(NEXT_HAND_LIMIT, this, this.waitAfterHand);
  }

  /** A table that he was called away from may end its hand here, too, where nobody has heard any scores. */
  private waitAfterHand(): void {
    const table = gameSystemMgr.curGameSystem?.gameData;
    if (table?.state === TableState.Result && table.isScored) this.waitForTable();
  }

  private showGameCount(): void {
    const match = userMatch.current;
    if (match && match.gameCount > 1) showToast(`第${match.curGameCount}局， 共${match.gameCount}局`);
  }

  /** Between two games of a coin table. Friend rooms have a result of their own. */
  onRest(): void {
    if (userMatch.current?.hasStages() || userMatch.isFdTable) return;
    uiManager.hideByName(...restWindows);
    openLandResult();
  }

  /** The player stays for another game, unless the server has said no. */
  private onContinue({ param }: { param?: string }): void {
    if (param) return;
    leaveSettlementLayer();
    if (!userMatch.isFdTable) showZuzhuoView();
  }

  setPlayerCount(): void {
    const { _lbl_rank: label } = this;
    if (!label?.isValid) return;
    const { rank = 0, player_count = 0, group = '' } = stage() ?? {};
    label.node.active = userMatch.current?.hasStages() === true && (rank > 0 || player_count > 0);
    if (label.node.active) label.text = `排名：${rank || '-'}/${player_count}${group && `（${group}）`}`;
  }

  /** Once for each kind of stage. */
  showStageInfoToast(): void {
    const { rounds = [], round = 0 } = stage() ?? {};
    const format = getStageFormat(stage());
    const name = formatNames[format];
    if (!name || format === this.lastToastFormat_) return;
    this.lastToastFormat_ = format;
    const text = `第${round + 1}轮，共${rounds.length}轮，${name}`;
    timer.once(TOAST_DELAY, this, showToast, [text]);
  }
}

/** Only the certificate is to come, or is there already: whatever opened later would lie over it. */
const isOver = () => gameSystemMgr.curGameSystem?.gameData?.isMatchOver ?? false;

/** The line was lost, and the hand on the table is the one that goes on, or whose result he is about to see. */
function returnsToHand(): boolean {
  const table = gameSystemMgr.curGameSystem?.gameData;
  if (!table || !sameId(table.productId, userMatch.current?.productId)) return false;
  const hasResult = userMatch.isHandByHand && table.state === TableState.Result;
  return hasResult || table.gameState === GameState.InGame;
}

/** No hand has begun since he came, or he was to have another one when the line broke. Tournaments lead him on. */
function awaitsOpponents(): boolean {
  const hasPlayed = gameSystemMgr.curGameSystem?.gameData?.gameStart ?? true;
  return userMatch.isHandByHand && (way.doubts(Phase.Searching) || !hasPlayed);
}

const isOnLadder = () => ladders.some((name) => uiManager.hasInView(name));

function closeLadder(): void {
  uiSystem.closeUI(YUX_COMMON_UI.UI_PromoteResultWait);
  uiManager.hideByName(...ladders);
}
