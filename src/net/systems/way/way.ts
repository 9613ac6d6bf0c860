import { SCENE_PATIENCE } from '../../../assets/retry';
import { msgCenter } from '../../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../../core/bus/viewMsg';
import type { EnumLoadingType } from '../../../core/defs/EnumLoadingType';
import { EventId } from '../../../core/defs/EventDef';
import { UIStateType, YUX_COMMON_UI } from '../../../core/defs/UIEnum';
import { timer } from '../../../core/Timer';
import { uiSystem } from '../../../ui/BaseUISystem';
import { sceneManager } from '../../../ui/SceneManager';
import { UIHelper } from '../../../ui/UIHelper';
import { uiManager } from '../../../ui/UIManagerEx';
import { isScene } from '../../../ui/viewPrefabs';
import type { RecvMessage } from '../../connection/envelope';
import { NetworkEvent } from '../../connection/NetworkNewManager';
import { msgQueue } from '../../queue/MsgQueue';
import type { GameData } from '../../records/GameData';
import { ANY_ERROR, registerErrorHandler } from '../errorHandlers';
import { gameSystemMgr } from '../GameSystemManager';
import { onLineLost } from '../onLineLost';
import { onLogin } from '../onLogin';
import { tableOnScreen } from './leaveTable';
import { type Clock, Phase, type Waits } from './phase';

export { Phase };

/** Its code, its start node and its scene, each of which the loader gives up after a minute, with a word. */
export const LOAD_LIMIT = 3 * SCENE_PATIENCE;
/** From the login on a new line until the server has named the table. */
export const RETURN_LIMIT = 5000;

/**
 * The player's way to a table, from there to the next, and back. He waits for one thing at a time, on one clock:
 * whatever begins ends the wait before it. What follows from it, `waits` says; which match it is, `userMatch` knows.
 */
class Way {
  private waits!: Waits;
  private clockAt!: (table: GameData) => Clock;
  /** What covers the lobby. */
  private card?: EnumLoadingType;
  /** With the request whose answer he waits for, 0 once it was lost with the line. */
  private wait = {
    phase: Phase.There,
    request: 0,
    since: 0,
    early: [] as RecvMessage[],
    /** The line has broken since: the server may have forgotten it, and has yet to name his table. */
    isInDoubt: false,
    /** Its time is over: the next heartbeat tells whether the table is silent, or the line. */
    isLate: false,
  };
  /** A request for what he has by now: a refusal that crosses that is no news. */
  private settled = 0;
  /** What the table says that doesn't let him in. */
  refusal = '';

  subscribe(waits: Waits, clockAt: (table: GameData) => Clock): void {
    this.waits = waits;
    this.clockAt = clockAt;
    const words = new Set(Object.values(waits).flatMap(({ on = {} }) => Object.keys(on)));
    for (const name of words) msgCenter.on(name, this, (message: RecvMessage) => this.onWord(name, message));
    registerErrorHandler(ANY_ERROR, (_code, _message, _detail, { id }) => id !== 0 && id === this.settled);
    msgCenter.on(EventId.TABLE_STATE, this, this.onState);
    msgCenter.on(convertMsg2ViewMsg(EventId.HAND_OVER_ACK), this, this.onState);
    msgCenter.on('cproto.ErrorAck', this, this.onError);
    msgCenter.on(UIStateType.Open, this, this.onViewOpen);
    msgCenter.on(NetworkEvent.answered, this, this.onAnswered);
    onLineLost(this, this.onLineLost);
    onLogin(this, this.onLogin);
    msgCenter.on(EventId.START_CLIENT_ACK, this, this.onNamed);
  }

  /** Ends whatever he has waited for so far. What it gives tells later on whether he still waits for this. */
  enter(phase: Phase, request = 0, isInDoubt = false): () => boolean {
    const wait = { phase, request, since: timer.now, early: [], isInDoubt, isLate: false };
    this.wait = wait;
    this.refusal = '';
    this.cover();
    uiSystem.closeUI(YUX_COMMON_UI.UI_KeepSearching);
    this.setLimit(this.clock.limit);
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

  get isInDoubt(): boolean {
    return this.wait.isInDoubt;
  }

  /** What he waits for hasn't come in time. */
  get isLate(): boolean {
    return this.wait.isLate;
  }

  /** He has left the lobby or a friend room for a table, and doesn't see it yet. */
  get isOnWay(): boolean {
    return this.card !== undefined;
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
    return [Phase.Staying, Phase.Searching].includes(this.phase);
  }

  /** He waits for that, and the line has held since. */
  isAt(phase: Phase): boolean {
    return this.phase === phase && !this.isInDoubt;
  }

  /** The same, but the line has broken since: the server may have forgotten it. */
  doubts(phase: Phase): boolean {
    return this.phase === phase && this.isInDoubt;
  }

  /** How long he has waited for the same, in milliseconds. */
  get waited(): number {
    return timer.now - this.wait.since;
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
  stopLoading(): void {
    if (this.phase !== Phase.Loading || tableOnScreen()) return;
    gameSystemMgr.curGameSystem?.clear();
    this.enter(Phase.There);
  }

  /** For the same, on a new clock. Without a request the server isn't asked whether it still looks. */
  waitOn(request = 0): void {
    this.enter(this.phase, request, this.isInDoubt);
  }

  private get clock(): Clock {
    const table = tableOnScreen();
    return this.phase === Phase.There && table ? this.clockAt(table) : this.waits[this.phase];
  }

  private cover(): void {
    const { card } = this.waits[this.phase];
    uiManager.keepsLoading = false;
    // One that is shown for something else would go with that.
    if (card !== this.card) UIHelper.hideLoading();
    this.card = card;
    uiManager.keepsLoading = this.isOnWay;
    if (this.isOnWay) UIHelper.showLoading({ type: card, delayTime: LOAD_LIMIT });
  }

  /** What he waits for may be in the queue, behind what the table still shows. One that he has left needs nothing. */
  private onLate(): void {
    const { isHand, onLate } = this.clock;
    if (msgQueue.leadsOn || msgQueue.isHeld) this.setLimit(RETURN_LIMIT);
    else if (isHand && !this.refusal && !this.wait.isLate) this.wait.isLate = true;
    else if (this.isFree) this.enter(Phase.There);
    else onLate?.();
  }

  private onAnswered(): void {
    if (this.wait.isLate) this.onLate();
  }

  private onWord(name: string, message: RecvMessage): void {
    if (this.clock.heardBy?.test(name)) this.setLimit(this.clock.limit);
    const { request } = this.wait;
    this.waits[this.phase].on?.[name]?.(message);
    if (this.phase === Phase.There && this.wait.request !== request) this.settled = request;
  }

  private onState(): void {
    if (this.isAt(Phase.There)) this.enter(Phase.There);
  }

  private onError({ id, data }: RecvMessage<'cproto.ErrorAck'>): void {
    if (this.awaits(id)) this.waits[this.phase].onRefused?.(data.ack.message);
  }

  private onViewOpen({ prefabName }: { prefabName: string }): void {
    const isHall = prefabName === uiSystem.getCommonUIName(YUX_COMMON_UI.UI_HallScene);
    // The server may have named a table meanwhile. Its card went with the scene of the last one.
    if (isHall) this.cover();
    else if (isScene(prefabName)) this.end();
  }

  /** No clock runs until the next login. What he has asked for at a table is named there, or gone. */
  private onLineLost(): void {
    const table = tableOnScreen();
    const { phase } = this;
    if (phase === Phase.Fetching) return; // files come on another line
    if (!this.isInDoubt) {
      if (phase === Phase.Loading && !table) gameSystemMgr.curGameSystem?.clear();
      const isKept = this.waits[phase].outlastsLine && (!table?.state || this.isStaying);
      this.enter(isKept ? phase : Phase.There, 0, !table?.isMatchOver);
    }
    this.setLimit(0);
  }

  /** Without a word of the server it's gone. */
  private onLogin(): void {
    if (!this.isInDoubt) return;
    this.setLimit(RETURN_LIMIT);
    this.waits[this.phase].onReturn?.();
  }

  private onNamed(): void {
    if (this.phase === Phase.There) this.enter(Phase.There);
  }
}

export const way = new Way();
