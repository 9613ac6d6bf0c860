import { SCENE_PATIENCE } from '../../assets/retry';
import { msgCenter } from '../../core/bus/MsgCenter';
import { EnumLoadingType } from '../../core/defs/EnumLoadingType';
import { EventId } from '../../core/defs/EventDef';
import { UIStateType, YUX_COMMON_UI } from '../../core/defs/UIEnum';
import { timer } from '../../core/Timer';
import { uiSystem } from '../../ui/BaseUISystem';
import { sceneManager } from '../../ui/SceneManager';
import { UIHelper } from '../../ui/UIHelper';
import { uiManager } from '../../ui/UIManagerEx';
import { isScene } from '../../ui/viewPrefabs';
import type { RecvMessage } from '../connection/envelope';
import { networkNewMgr } from '../connection/NetworkNewManager';
import { showToast } from '../notices';
import type { GameData } from '../records/GameData';
import type { MatchInfo } from '../records/MatchInfo';
import { userMatch } from '../records/UserMatch';
import { gameSystemMgr } from './GameSystemManager';
import { onLineLost } from './onLineLost';
import { onLogin } from './onLogin';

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
  /** At a coin table: the answer to whether he may play on. */
  Staying,
  /** He may, and the server puts the next table together. */
  Granted,
}

interface Wait {
  /** In milliseconds; none where other tables may play for minutes. */
  limit: number;
  /** The loading card covers the lobby: a second tap would sign him up, and cost him, a second time. */
  isCovered?: true;
  /** What he reads when nothing has come. */
  failure?: string;
}

const waits: Readonly<Record<Phase, Wait | null>> = {
  [Phase.There]: null,
  [Phase.SigningUp]: { limit: 8000, isCovered: true, failure: '报名没有回应，请重试' },
  [Phase.AskingRoom]: { limit: 8000, isCovered: true, failure: '房间没有回应，请重试' },
  [Phase.Promised]: { limit: 5000, isCovered: true },
  // Its code, its start node and its scene, each of which the loader gives up after a minute, with a word.
  [Phase.Loading]: { limit: 3 * SCENE_PATIENCE, isCovered: true },
  [Phase.Entering]: { limit: 10_000 },
  [Phase.Staying]: { limit: 30_000 },
  [Phase.Granted]: { limit: 30_000 },
};

/** After a login at a table: until the server has named that. */
const RETURN_LIMIT = 5000;
/** A refusal doesn't say of what; the table's own answer would follow at once. */
const REFUSAL_LIMIT = 1000;

/** What a table says first, to whoever comes in the middle of a hand too. */
const seatAnswers = [
  'cproto.EnterGameAck',
  'cproto.TablePlayerAck',
  'cproto.GameBeginAck',
  'cproto.HisBeginAck',
  'cproto.TableMsgAck',
];

/**
 * The player's way to a table, from there to the next, and back. He waits for one thing at a time, on one clock:
 * whatever begins ends the wait before it. Which match it is, `userMatch` knows.
 */
class Way {
  private phase = Phase.There;
  /** What he waits to hear the answer of; 0 once it has come, or was lost with the line. */
  private request = 0;
  /** Where an agreed sign-up leads: a tournament begins later. */
  private next = Phase.There;
  /** The server's first word on this line of where he sits has come, or he has given up on it. */
  private isHeard = false;
  /** That word has been followed. What else the server names calls him away from there. */
  private isNamed = false;
  /** Leads on from his table to the match that calls. */
  private call: (() => void) | null = null;

  subscribe(): void {
    msgCenter.on('cproto.SignupAck', this, this.onSignedUp);
    msgCenter.on('cproto.ContinueAck', this, this.onContinued);
    for (const name of seatAnswers) msgCenter.on(name, this, this.onSeat);
    msgCenter.on('cproto.GameBeginAck', this, this.onHand);
    msgCenter.on('cproto.ErrorAck', this, this.onError);
    msgCenter.on(UIStateType.Open, this, this.onViewOpen);
    onLineLost(this, this.onLineLost);
    onLogin(this, this.onLogin);
    // As it comes: it may wait in the queue for what the table still shows.
    msgCenter.on('cproto.StartClientAck', this, this.onWord);
    msgCenter.on(EventId.START_CLIENT_ACK, this, this.onNamed);
  }

  /** Ends whatever he has waited for so far. */
  enter(phase: Phase, request = 0): void {
    const wasCovered = this.isCovered;
    this.phase = phase;
    this.request = request;
    this.cover(wasCovered);
    const limit = waits[phase]?.limit;
    if (limit) timer.once(limit, this, this.onLate);
    else timer.clear(this, this.onLate);
  }

  /** On the way from the lobby, or from a friend room, to a table. */
  get isCovered(): boolean {
    return waits[this.phase]?.isCovered ?? false;
  }

  /** Until the line is lost, or the server names another table. */
  isLoading(match: MatchInfo): boolean {
    return this.phase === Phase.Loading && userMatch.current === match;
  }

  /** He stays at a coin table: its next start comes without the way through the lobby. */
  get isStaying(): boolean {
    return this.phase === Phase.Staying || this.phase === Phase.Granted;
  }

  /** The line broke before the server had heard that he stays, or had answered it. */
  get isStayLost(): boolean {
    return this.phase === Phase.Staying && this.request === 0;
  }

  /** `next`: what follows when the server agrees. */
  signUp(request: number, next: Phase): void {
    this.next = next;
    this.enter(Phase.SigningUp, request);
  }

  /** A tournament may put its next tables together for minutes: until then there is no table that could answer. */
  askForSeat({ tableid }: MatchInfo): void {
    this.enter(Phase.Entering);
    if (tableid === 0) timer.clear(this, this.onLate);
  }

  /** What he waited for on the way has come, or never will. */
  end(): void {
    if (this.isCovered) this.enter(Phase.There);
  }

  /** He leaves his table, whatever he has waited for there. */
  leave(): void {
    this.call = null;
    userMatch.isSeated = false;
    this.enter(Phase.There);
  }

  /**
   * Another match calls while he sits at a table. He decides, unless that has ended while he was away. Without `follow`
   * he can't get there.
   */
  callAway(matchInfo: MatchInfo, follow: (() => void) | null): void {
    if (follow) this.call = follow;
    if (!this.isNamed) this.leaveTable();
    else if (follow) uiSystem.openUI(YUX_COMMON_UI.UI_SwitchMatch, { data: { type: 2, matchInfo } });
  }

  /** The player stays. */
  refuseCall(): void {
    this.call = null;
  }

  /** For the match that calls, or else for the lobby, where he reads why. */
  leaveTable(isSending = false, reason = '牌局已结束，返回大厅'): void {
    const goOn = this.call ?? (() => showToast(reason));
    const system = gameSystemMgr.curGameSystem;
    if (system) system.exitToHallFromGame(false, goOn, isSending);
    else goOn();
  }

  private cover(wasCovered: boolean): void {
    const { isCovered } = this;
    uiManager.keepsLoading = false;
    // One that is shown for something else would go with that.
    if (wasCovered !== isCovered) UIHelper.hideLoading();
    uiManager.keepsLoading = isCovered;
    const delayTime = waits[Phase.Loading]!.limit;
    if (isCovered) UIHelper.showLoading({ type: EnumLoadingType.LOADING, delayTime });
  }

  private onLate(): void {
    const table = tableOnScreen();
    if (this.isCovered) {
      const failure = waits[this.phase]?.failure;
      this.enter(Phase.There);
      if (failure) showToast(failure);
    } else if (this.phase === Phase.Entering) {
      this.leaveTable();
    } else if (table && !this.isHeard) {
      this.isHeard = true;
      uiSystem.closeUI(YUX_COMMON_UI.UI_ConnetWait);
      // Its result, which may have waited for the last hand's show, leads the player on.
      if (!table.isMatchOver) this.leaveTable(false, farewell(table));
    } else if (table) {
      // No table has come: a new connection names the one that there is, or leads to the lobby.
      networkNewMgr.handleClose();
    } else {
      this.enter(Phase.There);
    }
  }

  private onSignedUp(): void {
    if (this.phase === Phase.SigningUp) this.enter(this.next);
  }

  private onContinued(): void {
    if (this.phase === Phase.Staying) this.enter(Phase.Granted);
  }

  private onSeat(): void {
    if (this.phase === Phase.Entering) this.enter(Phase.There);
  }

  /** Some servers deal the next hand at the same table, and name none. */
  private onHand(): void {
    if (this.isStaying) this.enter(Phase.There);
  }

  private onError({ id }: RecvMessage): void {
    if (this.phase === Phase.Entering) {
      // With an id it answers something else.
      if (id === 0) timer.once(REFUSAL_LIMIT, this, this.onLate);
    } else if (this.request !== 0 && (id === this.request || (id === 0 && this.isCovered))) {
      this.enter(Phase.There);
    }
  }

  private onViewOpen({ prefabName }: { prefabName: string }): void {
    if (isScene(prefabName)) this.end();
  }

  /** The next one names his table again, if there is one. That he stays, he needn't say again. */
  private onLineLost(): void {
    this.isHeard = false;
    this.isNamed = false;
    if (this.isStaying) this.request = 0;
    else this.enter(Phase.There);
  }

  /** Without a word of the server the table on screen is gone. */
  private onLogin(): void {
    if (tableOnScreen() && !this.isHeard) timer.once(RETURN_LIMIT, this, this.onLate);
  }

  private onWord(): void {
    if (!this.isHeard && !this.isCovered) timer.clear(this, this.onLate);
    this.isHeard = true;
  }

  private onNamed(): void {
    this.isNamed = true;
  }
}

/** None while a table is played back, which no line has to do with. */
function tableOnScreen(): GameData | null {
  const system = gameSystemMgr.curGameSystem;
  return system && !system.isReplay && sceneManager.getCurSceneData()?.isGameScene ? system.gameData : null;
}

/** Whoever misses the end of a friend room still wants to know how he stood. */
function farewell(table: GameData): string | undefined {
  const points = userMatch.current?.isFdTableMatch() && table.getSelfPlayerInfo()?.getScore();
  return points ? `牌局已结束，断线前您的总积分为${points}` : undefined;
}

export const way = new Way();
