import { SCENE_PATIENCE } from '../../assets/retry';
import { msgCenter } from '../../core/bus/MsgCenter';
import { EnumLoadingType } from '../../core/defs/EnumLoadingType';
import { EventId } from '../../core/defs/EventDef';
import { UIStateType, YUX_COMMON_UI } from '../../core/defs/UIEnum';
import { timer } from '../../core/Timer';
import { sameId } from '../../core/utils/sameId';
import { uiSystem } from '../../ui/BaseUISystem';
import { sceneManager } from '../../ui/SceneManager';
import { UIHelper } from '../../ui/UIHelper';
import { uiManager } from '../../ui/UIManagerEx';
import { isScene } from '../../ui/viewPrefabs';
import type { RecvMessage } from '../connection/envelope';
import { showToast } from '../notices';
import { msgQueue } from '../queue/MsgQueue';
import { type GameData, GameState, TableState } from '../records/GameData';
import type { MatchInfo } from '../records/MatchInfo';
import { userMatch } from '../records/UserMatch';
import { ANY_ERROR, ErrorCode, isForStranger, registerErrorHandler } from './errorHandlers';
import { gameSystemMgr } from './GameSystemManager';
import { onLineLost } from './onLineLost';
import { onLogin } from './onLogin';
import { onOtherPlayer } from './onOtherPlayer';
import { tellGame } from './requests';

/** What the player waits for between the lobby and a hand of cards. */
export enum Phase {
  /** Nothing: he is in the lobby, or sits at his table. */
  There,
  /** The answer to his sign-up. */
  SigningUp,
  /** The answer to what he asked about a friend room: to make or find one, or to leave it. */
  AskingRoom,
  /** The server has agreed, and names his table next. */
  Promised,
  /** Its code and its scene. */
  Loading,
  /** The table's own word that he has his seat. */
  Entering,
  /** At a coin table: the other players, without whom nobody deals. */
  Gathering,
  /** At a coin table: the answer to whether he may play on. Its result stays open until then, with its way out. */
  Staying,
  /** He may, and the server looks for opponents. */
  Searching,
  /** The line was lost at his table, which the server names on the next one. */
  Returning,
  /** He has asked to play on, and then left: the server may name his next table before it hears of that. */
  Leaving,
}

interface Wait {
  /** In milliseconds. */
  limit?: number;
  /** The loading card covers the lobby: a second tap would sign him up, and cost him, a second time. */
  isCovered?: true;
  /** What he reads when nothing has come. */
  failure?: string;
}

/** Then he is asked whether he waits on. */
const OPPONENTS_LIMIT = 30_000;

const waits: Readonly<Record<Phase, Wait>> = {
  [Phase.There]: {},
  [Phase.SigningUp]: { limit: 8000, isCovered: true, failure: '报名没有回应，请重试' },
  [Phase.AskingRoom]: { limit: 8000, isCovered: true, failure: '房间没有回应，请重试' },
  [Phase.Promised]: { limit: 5000, isCovered: true },
  // Its code, its start node and its scene, each of which the loader gives up after a minute, with a word.
  [Phase.Loading]: { limit: 3 * SCENE_PATIENCE, isCovered: true },
  [Phase.Entering]: { limit: 10_000 },
  [Phase.Gathering]: { limit: OPPONENTS_LIMIT },
  [Phase.Staying]: {},
  [Phase.Searching]: { limit: OPPONENTS_LIMIT },
  [Phase.Returning]: {},
  [Phase.Leaving]: { limit: 3000 },
};

const TABLE_OVER = '牌局已结束，返回大厅';

/** From the login on a new line until the server has named the table, and from its first refusal until it lets him in. */
const RETURN_LIMIT = 5000;
/** As long as the client may need to find out whether the server knows him: his hand goes on. */
const STRANGER_LIMIT = 20_000;
/** A table may hear late of his login: it's asked again after so long. */
const REFUSAL_PAUSE = 1500;

/** A hand begins, or has begun without the player. */
const handBegins = ['cproto.GameBeginAck', 'cproto.HisBeginAck'];
/**
 * What a table says first, to whoever comes in the middle of a hand too. Its plays may still come
 * when he has lost his seat.
 */
const seatAnswers = ['cproto.EnterGameAck', 'cproto.TablePlayerAck', ...handBegins];

/** Another match wants the player while he sits at a table. The message waits until he has left that. */
interface Call {
  match: MatchInfo;
  message: RecvMessage;
  /** He stays for now, and isn't asked again. */
  isPutOff?: boolean;
}

/**
 * The player's way to a table, from there to the next, and back. He waits for one thing at a time, on one clock:
 * whatever begins ends the wait before it. Which match it is, `userMatch` knows.
 */
class Way {
  /** With the request whose answer he waits for, 0 once it was lost with the line, and what follows an agreed sign-up. */
  private wait = { phase: Phase.There, request: 0, next: Phase.There, early: [] as RecvMessage[] };
  /** What the table says that doesn't let him in. */
  private refusal = '';
  private call: Call | null = null;

  subscribe(): void {
    msgCenter.on('cproto.SignupAck', this, this.onSignedUp);
    msgCenter.on('cproto.ContinueAck', this, this.onContinued);
    for (const name of seatAnswers) msgCenter.on(name, this, this.onSeat);
    for (const name of handBegins) msgCenter.on(name, this, this.onHand);
    msgCenter.on('cproto.ErrorAck', this, this.onError);
    // He reads of it when the table stays closed to him.
    registerErrorHandler(
      ANY_ERROR,
      (code, _message, _detail, { id }) => code !== ErrorCode.LOGIN_INVALID && this.isSeatRefusal(id),
    );
    msgCenter.on(UIStateType.Open, this, this.onViewOpen);
    onLineLost(this, this.onLineLost);
    onLogin(this, this.onLogin);
    onOtherPlayer(this, this.forgetCall);
    // As it comes: it may wait in the queue for what the table still shows.
    msgCenter.on('cproto.StartClientAck', this, this.onWord);
    msgCenter.on(EventId.START_CLIENT_ACK, this, this.onNamed);
  }

  /** Ends whatever he has waited for so far. What it gives tells later on whether he still waits for this. */
  enter(phase: Phase, request = 0, next = Phase.There): () => boolean {
    const wasCovered = this.isCovered;
    const wait = { phase, request, next, early: [] };
    this.wait = wait;
    this.refusal = '';
    timer.clear(this, this.askTable);
    this.cover(wasCovered);
    uiSystem.closeUI(YUX_COMMON_UI.UI_KeepSearching);
    const { limit } = waits[phase];
    if (limit) timer.once(limit, this, this.onLate);
    else timer.clear(this, this.onLate);
    return () => this.wait === wait;
  }

  /** On the way from the lobby, or from a friend room, to a table. */
  get isCovered(): boolean {
    return waits[this.wait.phase].isCovered ?? false;
  }

  /** Neither at a table nor on his way to one: what he hasn't asked for himself may lead him there. */
  get isFree(): boolean {
    return !this.isCovered && !sceneManager.isAtTable;
  }

  /** He still waits for the answer to that request. Some answers don't say to which. */
  awaits(id: number): boolean {
    const { request } = this.wait;
    return request !== 0 && (id === request || (id === 0 && this.isCovered));
  }

  /** He stays at a coin table: its next start comes without the way through the lobby. */
  get isStaying(): boolean {
    return this.wait.phase === Phase.Staying || this.wait.phase === Phase.Searching;
  }

  /** The line broke before the server had heard that he stays, or had answered it. */
  get isStayLost(): boolean {
    return this.wait.phase === Phase.Staying && this.wait.request === 0;
  }

  /** A table may speak while its code is loading: that waits until there is a record. */
  keepEarly(message: RecvMessage): void {
    if (this.wait.phase === Phase.Loading) this.wait.early.push(message);
  }

  hearEarly(): void {
    for (const message of this.wait.early.splice(0)) msgQueue.pushMsg(message);
  }

  /** What he waited for on the way has come, or never will. */
  end(): void {
    if (this.isCovered) this.enter(Phase.There);
  }

  /** The table that still loads is no longer his. Its scene would open later over the lobby. */
  turnBack(): void {
    if (this.wait.phase !== Phase.Loading || tableOnScreen()) return;
    gameSystemMgr.curGameSystem?.clear();
    this.enter(Phase.There);
  }

  askForSeat(): void {
    const match = userMatch.current;
    const table = gameSystemMgr.curGameSystem?.gameData;
    if (!match || !table) return;
    table.isNormalState = false;
    const hasTable = match.tableid !== 0;
    this.enter(!hasTable && match.isZyzMatch() ? Phase.Searching : Phase.Entering);
    // A tournament may put its next tables together for minutes: until then there is none that could answer.
    if (!hasTable && match.hasStages()) timer.clear(this, this.onLate);
    this.askTable();
  }

  private askTable(): void {
    tellGame('cproto.EnterGameReq', {}, userMatch.current?.tableIds);
  }

  /** For the same, on a new clock. */
  waitOn(): void {
    this.enter(this.wait.phase);
  }

  /** He leaves his table, whatever he has waited for there. Without a request the server knows. */
  leave(request = 0): void {
    const phase = request && this.isStaying ? Phase.Leaving : Phase.There;
    userMatch.isSeated = false;
    this.enter(phase, request);
  }

  /** The match has a table for him that he no longer wants. */
  isLeaving({ matchId }: MatchInfo): boolean {
    return this.wait.phase === Phase.Leaving && sameId(matchId, userMatch.current?.matchId);
  }

  /** To the lobby, where he reads why, or to the match that calls. */
  leaveTable(isSending = false, reason = TABLE_OVER): void {
    const tell = () => showToast(reason);
    const system = gameSystemMgr.curGameSystem;
    if (system) system.exitToHallFromGame(false, tell, isSending);
    else tell();
  }

  /** He decides, unless his hand has ended while he was away. Without a message he can't get there. */
  callAway(match: MatchInfo, message: RecvMessage | null): void {
    const isPutOff = this.call?.isPutOff && this.call.match.isNamedBy(match);
    if (message) this.call = { match, message, isPutOff };
    // Some servers name one match only, and his hand may go on all the same.
    if (this.wait.phase === Phase.Returning && !this.checkSeat()) this.leaveTable();
    else if (message && !isPutOff)
      uiSystem.openUI(YUX_COMMON_UI.UI_SwitchMatch, { data: { type: 2, matchInfo: match } });
  }

  /** He stays for now. */
  putOffCall(): void {
    if (this.call) this.call.isPutOff = true;
    this.checkSeat();
  }

  /** The match that calls has ended without him. */
  forgetCall(): void {
    this.call = null;
    uiSystem.closeUI(YUX_COMMON_UI.UI_SwitchMatch);
  }

  /** The server may have given his seat away for the match that calls: then the table doesn't answer, and is left. */
  private checkSeat(): boolean {
    const state = gameSystemMgr.curGameSystem?.gameData?.gameState;
    const awaitsHand = state === GameState.None && userMatch.current?.tableid !== 0 && !this.isStaying;
    const hasSeat = state === GameState.InGame || awaitsHand;
    if (hasSeat) this.askForSeat();
    return hasSeat;
  }

  private cover(wasCovered: boolean): void {
    const { isCovered } = this;
    uiManager.keepsLoading = false;
    // One that is shown for something else would go with that.
    if (wasCovered !== isCovered) UIHelper.hideLoading();
    uiManager.keepsLoading = isCovered;
    const delayTime = waits[Phase.Loading].limit;
    if (isCovered) UIHelper.showLoading({ type: EnumLoadingType.LOADING, delayTime });
  }

  private onLate(): void {
    const { phase } = this.wait;
    const table = tableOnScreen();
    if (this.isCovered || !table) {
      const { failure = '' } = waits[phase];
      if (!this.giveUp(failure)) showToast(failure);
    } else if (phase === Phase.Gathering && (userMatch.isPlaying || table.isResultDataStage())) {
      // He came back to a hand, or to its result.
      this.enter(Phase.There);
    } else if (phase === Phase.Searching || phase === Phase.Gathering) {
      this.waitOn();
      // Where it can't be loaded he just waits on, until the next one.
      uiSystem.openUI(YUX_COMMON_UI.UI_KeepSearching, { notUseLoading: true, finishCb: () => {} });
    } else if (table.isMatchOver) {
      // Its result, which may have waited for the last hand's show, leads the player on.
      this.enter(Phase.There);
    } else {
      this.leaveTable(false, farewell(table) || this.refusal || undefined);
    }
  }

  private onSignedUp(): void {
    if (this.wait.phase === Phase.SigningUp) this.enter(this.wait.next);
  }

  private onContinued(): void {
    if (this.wait.phase === Phase.Staying) this.enter(Phase.Searching);
  }

  private onSeat(): void {
    if (this.wait.phase !== Phase.Entering) return;
    this.enter(userMatch.current?.isZyzMatch() ? Phase.Gathering : Phase.There);
  }

  /** Some servers deal the next hand at the same table, and name none. */
  private onHand(): void {
    if (this.isStaying || this.wait.phase === Phase.Gathering) this.enter(Phase.There);
  }

  private onError({ id, data }: RecvMessage<'cproto.ErrorAck'>): void {
    const { message } = data.ack;
    if (this.isSeatRefusal(id)) {
      const limit = isForStranger(data.ack) ? STRANGER_LIMIT : RETURN_LIMIT;
      if (!this.refusal) timer.once(limit, this, this.onLate);
      this.refusal = message || TABLE_OVER;
      timer.once(REFUSAL_PAUSE, this, this.askTable);
    } else if (this.awaits(id)) {
      this.giveUp(message);
    }
  }

  /** With an id it answers something else. */
  private isSeatRefusal(id: number): boolean {
    return this.wait.phase === Phase.Entering && id === 0;
  }

  /** True when he is led away, and reads why: a table that was cleared for another match is nothing to stay at. */
  private giveUp(reason: string): boolean {
    this.enter(Phase.There);
    const isLeaving = tableOnScreen()?.state === TableState.Unknown;
    if (isLeaving) this.leaveTable(false, reason);
    return isLeaving;
  }

  private onViewOpen({ prefabName }: { prefabName: string }): void {
    if (prefabName === uiSystem.getCommonUIName(YUX_COMMON_UI.UI_HallScene)) this.passHall();
    else if (isScene(prefabName)) this.end();
  }

  /** He has left his table, by whichever way: the match that has called him comes next. */
  private passHall(): void {
    if (this.isCovered) {
      // The server has named a table meanwhile. Its card went with the scene of the last one.
      this.cover(true);
    } else if (this.call) {
      this.enter(Phase.Promised);
      msgQueue.pushMsg(this.call.message);
      this.call = null;
    }
  }

  /** No clock runs until the next login. That he stays, he needn't say again. */
  private onLineLost(): void {
    this.turnBack(); // the next line may name no table
    if (this.isStaying) this.enter(this.wait.phase);
    else this.enter(tableOnScreen() ? Phase.Returning : Phase.There);
    timer.clear(this, this.onLate);
  }

  /** Without a word of the server the table on screen is gone, unless its result leads the player on. */
  private onLogin(): void {
    const { phase } = this.wait;
    if (phase === Phase.Searching) this.waitOn();
    else if (phase === Phase.Returning && tableOnScreen()?.isMatchOver) this.enter(Phase.There);
    else if (phase === Phase.Returning || this.isStayLost) timer.once(RETURN_LIMIT, this, this.onLate);
  }

  private onWord(): void {
    if (this.wait.phase === Phase.Returning || this.isStayLost) timer.clear(this, this.onLate);
  }

  private onNamed(): void {
    if (this.wait.phase === Phase.Returning) this.enter(Phase.There);
    if (sameId(this.call?.match.matchId, userMatch.current?.matchId)) this.call = null;
  }
}

/** None while a table is played back, which no line has to do with. */
function tableOnScreen(): GameData | null {
  const system = gameSystemMgr.curGameSystem;
  return system && !system.isReplay && sceneManager.isAtTable ? system.gameData : null;
}

/** Whoever misses the end of a friend room still wants to know how he stood. */
function farewell(table: GameData): string | undefined {
  const points = userMatch.isFdTable && table.getSelfPlayerInfo()?.getScore();
  return points ? `牌局已结束，断线前您的总积分为${points}` : undefined;
}

export const way = new Way();
