import { SCENE_PATIENCE } from '../../../assets/retry';
import { msgCenter } from '../../../core/bus/MsgCenter';
import { EnumLoadingType } from '../../../core/defs/EnumLoadingType';
import { EventId } from '../../../core/defs/EventDef';
import { UIStateType, YUX_COMMON_UI } from '../../../core/defs/UIEnum';
import { timer } from '../../../core/Timer';
import { sameId } from '../../../core/utils/sameId';
import { uiSystem } from '../../../ui/BaseUISystem';
import { sceneManager } from '../../../ui/SceneManager';
import { UIHelper } from '../../../ui/UIHelper';
import { uiManager } from '../../../ui/UIManagerEx';
import { isScene } from '../../../ui/viewPrefabs';
import { type RecvMessage, TYPE_URL } from '../../connection/envelope';
import { NetworkEvent, networkNewMgr } from '../../connection/NetworkNewManager';
import { showToast } from '../../notices';
import { msgQueue } from '../../queue/MsgQueue';
import { TableState } from '../../records/GameData';
import type { MatchInfo } from '../../records/MatchInfo';
import { userMatch } from '../../records/UserMatch';
import { gameSystemMgr } from '../GameSystemManager';
import { onLineLost } from '../onLineLost';
import { onLogin } from '../onLogin';
import { leaveClosedTable, leaveTable, tableOnScreen } from './leaveTable';

/** What the player waits for between the lobby and a hand of cards. */
export enum Phase {
  /** Nothing: he is in the lobby, or sits at his table. */
  There,
  /** What his table is made of, without which he doesn't sign up. */
  Fetching,
  /** The answer to his sign-up. */
  SigningUp,
  /** The answer to what he asked about a friend room: to make or find one, or to leave it. */
  AskingRoom,
  /** The server has agreed, and names his table next. */
  Promised,
  /** He no longer wants it, and the server has to agree. */
  SigningOut,
  /** Its code and its scene. */
  Loading,
  /** The line was lost meanwhile: the next one names the table again, or it's gone. */
  Reloading,
  /** The table's own word that he has his seat. */
  Entering,
  /** The same, back in the lobby: it has come too late, or may never come. */
  ShutOut,
  /** At a coin table: the other players, without whom nobody deals. */
  Gathering,
  /** At a coin table: the answer to whether he may play on. Its result stays open until then, with its way out. */
  Staying,
  /** He may, and the server looks for opponents. */
  Searching,
  /** It did so before the line broke, and may have forgotten him since. */
  Hoping,
  /** At a coin table whose hand is over: the word that he rests, which opens the result. */
  Resting,
  /** The line was lost at his table, which the server names on the next one. */
  Returning,
  /** He has asked to play on, and then left: the server may name his next table before it hears of that. */
  Leaving,
}

interface Wait {
  /** In milliseconds. */
  limit?: number;
  /** From the lobby, or a friend room, to a table. A card says so and covers that: a second tap would cost him again. */
  card?: EnumLoadingType;
  /** Nothing has come. */
  onLate?(): void;
}

/** An answer that hasn't come by then never will: he may ask again. */
const ANSWER_LIMIT = 8000;
/** Then he is asked whether he waits on. */
const OPPONENTS_LIMIT = 30_000;
/** The same in the lobby, which he can't use meanwhile. */
const QUESTION_MS = 10_000;
/** The word comes with the end of the hand, or never. */
const REST_LIMIT = 3000;

const TABLE_SILENT = '牌桌没有回应，请重试';

const { LOADING, ZUZHUO } = EnumLoadingType;
const waits: Readonly<Record<Phase, Wait>> = {
  [Phase.There]: {},
  [Phase.Fetching]: { limit: 3 * SCENE_PATIENCE, card: LOADING, onLate: turnBack },
  [Phase.SigningUp]: { limit: ANSWER_LIMIT, card: LOADING, onLate: () => turnBack('报名没有回应，请重试') },
  [Phase.AskingRoom]: { limit: ANSWER_LIMIT, card: LOADING, onLate: onRoomSilent },
  // He has paid for it, and is led there also when it comes later.
  [Phase.Promised]: {
    limit: OPPONENTS_LIMIT,
    card: ZUZHUO,
    onLate: () => turnBack('还在组桌，开局后自动进入'),
  },
  [Phase.SigningOut]: {
    limit: ANSWER_LIMIT,
    card: LOADING,
    onLate: () => turnBack('取消报名没有回应，若已开局将自动进入'),
  },
  // Its code, its start node and its scene, each of which the loader gives up after a minute, with a word.
  [Phase.Loading]: { limit: 3 * SCENE_PATIENCE, card: LOADING, onLate: turnBack },
  [Phase.Reloading]: { card: LOADING, onLate: () => turnBack(TABLE_SILENT) },
  [Phase.Entering]: { limit: 10_000, onLate: () => leaveUnlessOver(way.refusal || TABLE_SILENT) },
  [Phase.ShutOut]: {},
  [Phase.Gathering]: { limit: OPPONENTS_LIMIT, onLate: askUnlessDealt },
  [Phase.Staying]: { onLate: leaveClosedTable },
  [Phase.Searching]: { limit: OPPONENTS_LIMIT, onLate: askForPatience },
  [Phase.Hoping]: { limit: OPPONENTS_LIMIT, onLate: askForPatience },
  [Phase.Resting]: { limit: REST_LIMIT, onLate: rest },
  [Phase.Returning]: { onLate: leaveUnlessOver },
  [Phase.Leaving]: { limit: 3000 },
};

function turnBack(reason = ''): void {
  if (!way.giveUp(reason)) showToast(reason);
}

/** Who has asked to leave may be out already: a new connection names his room, or leads to the lobby. */
function onRoomSilent(): void {
  turnBack('房间没有回应，请重试');
  if (userMatch.isFdTable && tableOnScreen()?.gameStart === false) networkNewMgr.handleClose();
}

/** A result leads the player on. That of a match may have waited for the last hand's show. */
function leaveUnlessOver(reason?: string): void {
  const table = tableOnScreen();
  if (table?.state === TableState.Result && userMatch.isHandByHand) rest();
  else if (table?.isMatchOver) way.enter(Phase.There);
  else leaveClosedTable(reason);
}

/** He may have come back to a hand, or to its result. */
function askUnlessDealt(): void {
  if (tableOnScreen()?.gameStart) way.enter(Phase.There);
  else askForPatience();
}

/** Nothing else leads on from the table. Whether it has shown its result, only the window tells. */
function rest(): void {
  way.enter(Phase.There);
  const isBare =
    tableOnScreen()?.state === TableState.Result && !uiSystem.isOpen(YUX_COMMON_UI.UI_LandResult);
  if (isBare) msgQueue.pushMsg({ data: { ack: { '@type': `${TYPE_URL}cproto.RestAck` } } });
}

function askForPatience(): void {
  way.waitOn();
  openQuestion();
}

/** Where it can't be loaded he just waits on. */
function openQuestion(): void {
  uiSystem.openUI(YUX_COMMON_UI.UI_KeepSearching, { notUseLoading: true, finishCb: () => {} });
}

/** For a table that he doesn't see yet, and that the server has yet to name. */
const asking = [Phase.SigningUp, Phase.AskingRoom, Phase.Promised, Phase.SigningOut, Phase.Reloading];
/** For his own table, whose hand goes on also where the line has died unseen. */
const comingBack = [Phase.Entering, Phase.Returning];

/** From the login on a new line until the server has named the table. */
const RETURN_LIMIT = 5000;

/**
 * The player's way to a table, from there to the next, and back. He waits for one thing at a time, on one clock:
 * whatever begins ends the wait before it. Which match it is, `userMatch` knows.
 */
class Way {
  /** With the request whose answer he waits for, 0 once it was lost with the line. */
  private wait = {
    phase: Phase.There,
    request: 0,
    since: 0,
    early: [] as RecvMessage[],
    /** Its time is over: the next heartbeat tells whether the table is silent, or the line. */
    isLate: false,
  };
  /** What the table says that doesn't let him in. */
  refusal = '';

  subscribe(): void {
    msgCenter.on('cproto.ContinueAck', this, this.onContinued);
    msgCenter.on('cproto.ErrorAck', this, this.onError);
    msgCenter.on(UIStateType.Open, this, this.onViewOpen);
    msgCenter.on(NetworkEvent.answered, this, this.onAnswered);
    onLineLost(this, this.onLineLost);
    onLogin(this, this.onLogin);
    msgCenter.on(EventId.START_CLIENT_ACK, this, this.onNamed);
  }

  /** Ends whatever he has waited for so far. What it gives tells later on whether he still waits for this. */
  enter(phase: Phase, request = 0): () => boolean {
    const { card } = waits[this.phase];
    const wait = { phase, request, since: timer.now, early: [], isLate: false };
    this.wait = wait;
    this.refusal = '';
    this.cover(card);
    uiSystem.closeUI(YUX_COMMON_UI.UI_KeepSearching);
    this.setLimit(waits[phase].limit);
    if (phase === Phase.Promised) timer.once(QUESTION_MS, this, openQuestion);
    else timer.clear(this, openQuestion);
    return () => this.wait === wait;
  }

  /** So long from now on; 0: the wait may last. */
  setLimit(ms = 0): void {
    this.wait.isLate = false;
    if (ms) timer.once(ms, this, this.onLate);
    else timer.clear(this, this.onLate);
  }

  get phase(): Phase {
    return this.wait.phase;
  }

  /** He has left the lobby or a friend room for a table, and doesn't see it yet. */
  get isOnWay(): boolean {
    return waits[this.phase].card !== undefined;
  }

  /** Neither at a table nor on his way to one: what he hasn't asked for himself may lead him there. */
  get isFree(): boolean {
    return !this.isOnWay && !sceneManager.isAtTable;
  }

  /** He still waits for the answer to that request. Some answers don't say to which. */
  awaits(id: number): boolean {
    const { request } = this.wait;
    return request !== 0 && (id === request || (id === 0 && this.isOnWay));
  }

  /** He stays at a coin table: its next start comes without the way through the lobby. */
  get isStaying(): boolean {
    return [Phase.Staying, Phase.Searching, Phase.Hoping].includes(this.phase);
  }

  /** The line broke before the server had heard that he stays, or had answered it. */
  get isStayLost(): boolean {
    return this.phase === Phase.Staying && this.wait.request === 0;
  }

  /** How long he has waited for the same, in milliseconds. */
  get waited(): number {
    return timer.now - this.wait.since;
  }

  /** The server has heard that he stays, or is about to answer: asked again, it may make him a second table. */
  get isStayHeard(): boolean {
    const isDue = this.wait.request !== 0 && this.waited < ANSWER_LIMIT;
    return this.phase === Phase.Searching || (this.phase === Phase.Staying && isDue);
  }

  /** A table may speak while its code or its scene is loading: that waits until there is somebody to hear it. */
  keepEarly(message: RecvMessage): boolean {
    const isEarly = this.phase === Phase.Loading;
    if (isEarly) this.wait.early.push(message);
    return isEarly;
  }

  hearEarly(): void {
    for (const message of this.wait.early.splice(0)) msgQueue.pushMsg(message);
  }

  /** What he waited for on the way has come, or never will. */
  end(): void {
    if (this.isOnWay) this.enter(Phase.There);
  }

  /** The table that still loads is no longer his. Its scene would open later over the lobby. */
  stopLoading(next = Phase.There): void {
    if (![Phase.Loading, Phase.Reloading].includes(this.phase) || tableOnScreen()) return;
    gameSystemMgr.curGameSystem?.clear();
    this.enter(next);
  }

  /** For the same, on a new clock. Without a request the server isn't asked whether it still looks. */
  waitOn(request = 0): void {
    this.enter(this.phase, request);
  }

  /** He leaves his table, whatever he has waited for there. Without a request he is led away, or the server knows. */
  leave(request = 0): void {
    const wished = this.isStaying ? Phase.Leaving : Phase.There;
    const led = this.phase === Phase.Entering ? Phase.ShutOut : Phase.There;
    userMatch.isSeated = false;
    this.enter(request ? wished : led, request);
  }

  /** The match has a table for him that he no longer wants. */
  isLeaving({ matchId }: MatchInfo): boolean {
    return this.phase === Phase.Leaving && sameId(matchId, userMatch.current?.matchId);
  }

  /** True when he is led away, and reads why: a table that was cleared for another one is nothing to stay at. */
  giveUp(reason: string): boolean {
    const isLeaving = this.phase === Phase.Hoping || tableOnScreen()?.state === TableState.Unknown;
    this.enter(Phase.There);
    if (isLeaving) leaveTable(false, reason);
    return isLeaving;
  }

  private cover(former?: EnumLoadingType): void {
    const { card } = waits[this.phase];
    uiManager.keepsLoading = false;
    // One that is shown for something else would go with that.
    if (card !== former) UIHelper.hideLoading();
    uiManager.keepsLoading = this.isOnWay;
    const delayTime = waits[Phase.Loading].limit;
    if (this.isOnWay) UIHelper.showLoading({ type: card, delayTime });
  }

  /** What he waits for may be in the queue, behind what the table still shows. One that he has left needs nothing. */
  private onLate(): void {
    const { onLate } = waits[this.phase];
    if (msgQueue.leadsOn) this.setLimit(RETURN_LIMIT);
    else if (comingBack.includes(this.phase) && !this.refusal && !this.wait.isLate) this.wait.isLate = true;
    else if (onLate && (this.isOnWay || tableOnScreen())) onLate();
    else this.enter(Phase.There);
  }

  private onAnswered(): void {
    if (this.wait.isLate) this.onLate();
  }

  private onContinued(): void {
    if (this.isStaying) this.enter(Phase.Searching);
  }

  private onError({ id, data }: RecvMessage<'cproto.ErrorAck'>): void {
    if (!this.awaits(id)) return;
    if (this.phase === Phase.Hoping && userMatch.current?.isBetweenHands) {
      // The match is still his: a server that seeks already may refuse to hear it twice. He reads why, and decides.
      this.enter(Phase.Searching);
      openQuestion();
    } else {
      this.giveUp(data.ack.message);
    }
  }

  private onViewOpen({ prefabName }: { prefabName: string }): void {
    if (prefabName !== uiSystem.getCommonUIName(YUX_COMMON_UI.UI_HallScene)) {
      if (isScene(prefabName)) this.end();
    } else if (this.isOnWay) {
      // The server has named a table meanwhile. Its card went with the scene of the last one.
      this.cover(waits[this.phase].card);
    }
  }

  /** No clock runs until the next login. That he stays, he needn't say again. */
  private onLineLost(): void {
    this.stopLoading(Phase.Reloading);
    const { state = TableState.Unknown } = tableOnScreen() ?? {};
    if (state === TableState.Unknown && asking.includes(this.phase)) {
      // The server may have heard it, and names his table on the next line.
      this.wait.request = 0;
      this.setLimit(0);
      return;
    }
    if (this.isStaying) this.enter(this.phase === Phase.Staying ? Phase.Staying : Phase.Hoping);
    else this.enter(tableOnScreen() ? Phase.Returning : Phase.There);
    this.setLimit(0);
  }

  /** Without a word of the server the table on screen is gone, unless its result leads the player on. */
  private onLogin(): void {
    if (this.phase === Phase.Promised) this.waitOn();
    // The time without a line counts: opponents may have come, and have played without him.
    else if (this.phase === Phase.Hoping)
      this.setLimit(Math.max(RETURN_LIMIT, OPPONENTS_LIMIT - this.waited));
    else if (this.phase === Phase.Returning && tableOnScreen()?.isMatchOver) this.enter(Phase.There);
    else if (this.phase === Phase.Returning || this.isStayLost || asking.includes(this.phase))
      this.setLimit(RETURN_LIMIT);
  }

  private onNamed(): void {
    if (this.phase === Phase.Returning) this.enter(Phase.There);
  }
}

export const way = new Way();
