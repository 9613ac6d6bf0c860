import { msgCenter } from '../../core/bus/MsgCenter';
import { EventId } from '../../core/defs/EventDef';
import { type GameType, GameUtil } from '../../core/defs/GameDef';
import { timer } from '../../core/Timer';
import { type Id, parseUidForStore, sameId } from '../../core/utils/sameId';
import { YuxTime } from '../../core/utils/YuxTime';
import type { Reply } from '../replies/Schema';
import { gameSystemMgr } from '../systems/GameSystemManager';
import type { GamePlayer } from './GamePlayer';
import type { RoomData } from './RoomData';

/** How far a table is. */
export enum TableState {
  /** It has yet to say so. */
  Unknown,
  /** The player has his seat, and nobody has dealt since. */
  Waiting,
  Playing,
  /** The hand is over. */
  Result,
  /** No other hand comes: the room has played its last one, or been dissolved. Its own result is still awaited. */
  Final,
  /** The room or tournament is over: its result, which the player has heard, leads him on, and no longer the server. */
  Over,
}

/** The same as others know it: `InGame` lasts from taking the seat to the end of the hand. */
export enum GameState {
  None = 0,
  InGame = 1,
  GameOver = 2,
  MatchOver = 3,
}

/** @others */
export enum HandState {
  None = 0,
  BeginHand = 1,
  HandOver = 2,
}

/** A player as the server or a game describes him. */
export interface PlayerRecord {
  uid?: Id | null;
  userid?: Id | null;
  seat?: number | null;
  seatorder?: number | null;
  nickname?: string | null;
  avatar?: string | null;
  diamond?: number | null;
  vip?: number | null;
  equipped?: Record<string, number> | null;
}

/** Prices in coins by emote id. */
export type EmotePrices = Record<string, number>;

export interface EmoteCosts {
  enabled: boolean;
  /** Of emotes on the own seat. */
  self: EmotePrices;
  /** Of emotes on another player. */
  other: EmotePrices;
  /** Both; the other's price wins. */
  flat: EmotePrices;
}

/** So long after he was let in, a player hears what has happened before. */
const ENTRY_MS = 5000;

/** How long a vote lasts where the server doesn't say it. */
const VOTE_SECONDS = 120;

/** A vote to end a friend room. */
export interface DissolveVote extends Partial<Omit<Reply<'cproto.GameDissolveAck'>, 'agreed'>> {
  /** By seat. */
  agreed?: Record<string, boolean>;
}

export { parseUidForStore };

/** The match announces each hand, the game begins it, and cards are dealt. */
type Beginner = 'match' | 'game' | 'deal';

/**
 * The record of the table that the player sits at: made anew for each match, written by the table flow and by the
 * game, read by the views. Each game adds its own state and clears it where the base resets.
 */
export abstract class GameData<Player extends GamePlayer = GamePlayer> {
  productId: Id = -1;
  tourneyId = -1;
  /** The server is replaying what happened at the table. */
  isInHistory = false;
  /** False from asking for the seat until the table tells of a game, which may be a replayed one. */
  isNormalState = false;
  /** When the server has let the player in, by the program's own clock. */
  enteredAt = Number.NEGATIVE_INFINITY;
  scoreBase = 0;
  /** Stands in the results when the tourney list has no name for the match. */
  titleName = '';
  /** What the hand has brought everybody is known, be it 0. */
  isScored = false;
  /** Of the last game; -1 for none. */
  winSeat = -1;
  /** The landlord's seat, where there is one. */
  lordSeat = -1;
  /** Over the match, by seat. */
  totalScores: number[] = [];
  emotionCostInfo: EmoteCosts = { enabled: false, self: {}, other: {}, flat: {} };
  bonusRewards: Reply<'cproto.BonusRewardAck'> | null = null;

  /** Friend rooms, which also attach the room's record. */
  roomData: RoomData | null = null;
  /** With which the player has asked to leave; 0 while he hasn't. */
  exitRequest = 0;
  dissolveInfo: DissolveVote | null = null;
  /** When the vote ends, by the program's own clock: the device's may be minutes off. */
  dissolveEnd = 0;
  /** Of the last vote heard of. The server repeats one that still runs. */
  private dissolveStart = 0;
  /** Some seat has agreed to end the room. */
  dissolveState = false;
  initiateDissovleSeat = -1;

  /** By the seat at which each player sat down first; a later seat is in the player's own record. */
  playerInfoMap_: Record<number, Player> = {};

  // @others
  isPlaying = false;
  isLastDiscard = true;
  userType = 0;
  life = 0;
  lifescore = 0;
  inMatchScore = 0;
  hematinicList: unknown[] = [];
  emotionState = 1;
  emotionCardNum = 0;
  stageId = -1;
  roundId = -1;
  matchStartTime = -1;
  gameStartTime = -1;

  private rulerInfo = '';
  private ownSeat = -1;
  private ownState = TableState.Unknown;
  /** Who has said that this hand begins, since the table was cleared. */
  protected readonly beginners = new Set<Beginner>();

  constructor(
    public matchId: Id,
    readonly gameType: GameType,
  ) {}

  /** -1 until the own player has sat down. */
  get selfSeat(): number {
    return this.ownSeat;
  }

  set selfSeat(seat: number) {
    this.ownSeat = seat;
  }

  get state(): TableState {
    return this.ownState;
  }

  /**
   * Nothing else changes it. Servers tell the end of a hand and of its room in any order: what is over stays so, until
   * the table is cleared.
   */
  enter(state: TableState): void {
    const isLate = this.flagFdFinal && state !== TableState.Unknown && state < this.ownState;
    if (isLate || state === this.ownState) return;
    this.ownState = state;
    msgCenter.notify(EventId.TABLE_STATE);
  }

  /** A hand begins once, though each of them says so, in any order. A replay has begun with a clear table. */
  begin(by: Beginner): void {
    const { beginners } = this;
    // It says so twice: a hand that follows without a result is begun by the game.
    if (by === 'match' && beginners.has(by) && this.state === TableState.Playing) return;
    const isClear = beginners.size > 0 ? !beginners.has(by) : this.isInHistory;
    if (!isClear || this.state >= TableState.Result) this.resetRound();
    beginners.add(by);
    this.isNormalState = true;
    this.enter(TableState.Playing);
  }

  /** He has taken his seat again in the middle of a hand, and has yet to hear how it goes on. */
  get isReturning(): boolean {
    return this.state === TableState.Waiting && this.beginners.size > 0;
  }

  /** True for who comes back to his hand and hears no history: its next message alone says that it goes on. */
  resume(): boolean {
    const { isReturning } = this;
    if (isReturning) this.enter(TableState.Playing);
    return isReturning;
  }

  /** The hand that he has played has ended without him, and the table has yet to tell how. */
  missEnd(): void {
    if (this.state !== TableState.Playing && !this.isReturning) return;
    this.isNormalState = false;
    this.enter(TableState.Result);
  }

  /** A hand has begun since the player came. */
  get gameStart(): boolean {
    return this.state >= TableState.Playing;
  }

  /** The friends have begun to play. Before that, the server may count the first hand already. */
  get hasBegun(): boolean {
    return this.gameStart || this.isReturning || (this.roomData?.isAtleastPlayOnce() ?? false);
  }

  /** No other hand comes at this table. */
  get flagFdFinal(): boolean {
    return this.state >= TableState.Final;
  }

  get isMatchOver(): boolean {
    return this.state === TableState.Over;
  }

  get gameState(): GameState {
    const { None, InGame, GameOver, MatchOver } = GameState;
    return [None, InGame, InGame, GameOver, GameOver, MatchOver][this.state]!;
  }

  /** @others */
  get handState(): HandState {
    if (this.state === TableState.Playing) return HandState.BeginHand;
    return this.gameStart ? HandState.HandOver : HandState.None;
  }

  /** Whether the result of the current game is on the table. */
  abstract isResultDataStage(): boolean;

  get GameRoute(): string | undefined {
    return GameUtil.GameTypeType2Route(this.gameType);
  }

  /** The players who are there. */
  get playerInfoMap(): Player[] {
    return Object.values(this.playerInfoMap_);
  }

  /** The server plays for the player. */
  isMyselfTrust(): boolean {
    return false;
  }

  /** That he has left to decide; 0 while others think. */
  get ownSeconds(): number {
    return 0;
  }

  /** A game for two. */
  get isTwo(): boolean {
    return false;
  }

  /** @others */
  initGameConfig(): void {}

  reset(): void {
    this.isInHistory = false;
    this.isPlaying = false;
    this.selfSeat = -1;
    this.userType = 0;
    this.bonusRewards = null;
  }

  clear(): void {
    this.reset();
    this.tourneyId = -1;
    this.matchId = -1;
  }

  resetRound(): void {
    this.resetGame();
  }

  /** Before each game. The players stay. */
  resetGame(): void {
    this.resetPlayerInfo();
    this.beginners.clear();
    this.enter(TableState.Unknown);
    this.isScored = false;
    this.winSeat = -1;
    this.lordSeat = -1;
    this.bonusRewards = null;
  }

  resetPlayerInfo(): void {
    for (const player of this.playerInfoMap) player.reset();
  }

  clearPlayer(): void {
    this.playerInfoMap_ = {};
  }

  /** Seats a player, or brings his record up to date; nothing when no game is running. */
  setPlayerInfo(record: PlayerRecord): Player | undefined {
    const userId = parseUidForStore(record.uid ?? record.userid);
    const seat = Number(record.seat ?? record.seatorder ?? 0);
    const former = userId === null ? this.getPlayerInfo(seat) : this.getPlayerInfoById(userId);
    const player = former ?? (gameSystemMgr.curGameSystem?.createPlayerInfo() as Player | null | undefined);
    if (!player) return undefined;
    if (!former) this.playerInfoMap_[seat] = player;
    player.seat = seat;
    if (userId !== null) player.userId = userId;
    if (!former) player.setScore(0);
    player.nickName = record.nickname ?? '';
    player.avatar = record.avatar ?? '';
    player.diamond = record.diamond ?? 0;
    player.vip = record.vip ?? 0;
    player.equipped = record.equipped ?? {};
    return player;
  }

  getPlayerInfo(seat: number): Player | undefined {
    return this.playerInfoMap.find((player) => player.seat === seat);
  }

  getSelfPlayerInfo(): Player | undefined {
    return this.getPlayerInfo(this.selfSeat);
  }

  getPlayerInfoById(userId: Id | null | undefined): Player | undefined {
    return this.playerInfoMap.find((player) => sameId(player.userId, userId));
  }

  getPlayerCount(): number {
    return this.playerInfoMap.length;
  }

  /** From 1, by score; -1 for an empty seat. @others */
  getPlayerRankBySeat(seat: number): number {
    const score = (player: Player) => player.getScore() ?? 0;
    const ranked = this.playerInfoMap.sort((a, b) => score(b) - score(a));
    return ranked.findIndex((player) => player.seat === seat) + 1 || -1;
  }

  /** When the landlord has lost, everybody else has won. @others */
  isWinSeat(seat: number): boolean {
    const hasLordLost = this.lordSeat !== -1 && this.lordSeat !== this.winSeat;
    return seat === this.winSeat || (hasLordLost && seat !== this.lordSeat);
  }

  /** @others */
  getPlayerTotalScore(seat: number): number {
    return this.totalScores[seat] ?? 0;
  }

  setRulerInfoEX(text: string): void {
    this.rulerInfo = text;
  }

  /** @others */
  getRulerInfoEX(): string {
    return this.rulerInfo;
  }

  /** Of emotes on the own seat, on another's, or of all. */
  getEmotionCost(isSelf?: boolean): EmotePrices {
    const { self, other, flat } = this.emotionCostInfo;
    if (isSelf === undefined) return flat;
    return isSelf ? self : other;
  }

  setDissolveInfo(vote: DissolveVote | null): void {
    if (!vote) {
      this.clearDissolve();
      return;
    }
    const endtime = vote.endtime || (vote.starttime ?? 0) + VOTE_SECONDS;
    const starttime = vote.starttime || endtime - VOTE_SECONDS;
    const isNew = starttime ? starttime !== this.dissolveStart : !this.dissolveInfo;
    if (isNew) this.dissolveEnd = timer.now + 1000 * this.voteSeconds(starttime, endtime);
    this.dissolveStart = starttime;
    const votes = Object.entries(vote.agreed ?? {});
    const first = votes.find(([, hasAgreed]) => hasAgreed) ?? votes[0];
    this.dissolveInfo = { ...vote, starttime, endtime };
    this.initiateDissovleSeat = vote.seat ?? Number(first?.[0] ?? this.initiateDissovleSeat);
    this.dissolveState = votes.some(([, hasAgreed]) => hasAgreed);
  }

  /** How long it goes on. Of one that ran before the player came in, only the device's clock can tell, if it's right. */
  private voteSeconds(start: number, end: number): number {
    const left = end - YuxTime.getCurrentSecond();
    const ranBefore = timer.now - this.enteredAt < ENTRY_MS && left > 0;
    return ranBefore ? Math.min(left, end - start) : end - start;
  }

  clearDissolve(): void {
    this.dissolveState = false;
    this.dissolveInfo = null;
    this.initiateDissovleSeat = -1;
  }

  /** Whenever the vote's window is drawn anew. @others */
  adjustDissolutionTime(): void {}
}
