import { inRange, range } from 'es-toolkit';
import { without } from '../../cards/without';
import { timer } from '../../core/Timer';
import { type Id, sameId } from '../../core/utils/sameId';
import { assign } from '../../engine/assign';
import { PokerFdRule } from '../../hall/rooms/rules/PokerFdRule';
import { msgQueue } from '../../net/queue/MsgQueue';
import { GameData, type PlayerRecord, TableState } from '../../net/records/GameData';
import type { GamePlayer } from '../../net/records/GamePlayer';
import { noteHand } from '../../net/records/lastHand';
import { userMatch } from '../../net/records/UserMatch';
import { withFields } from '../../net/records/withFields';
import { resolveScoreBase } from '../flow/scoreBase';
import {
  emptySeats,
  ensureSeat,
  introduceSelf,
  moveToSeat,
  setTotalScore,
  takeFromHand,
} from '../flow/seats';
import type { PokerPlayer } from './PokerPlayer';
import { TableRules } from './TableRules';

/** What each hand at a poker table begins with. Each game adds its own. */
const newHand = () => ({
  /** 1 from the start of a hand; each game counts on from there. */
  phase: 0,
  /** What the views have yet to hear: the cards have come before the start. */
  early: null as object | null,
  rules: new TableRules(),
  /** Whose decision is awaited; -1: nobody's. */
  currentActionSeat: -1,
  /** Who was asked, and whose answer has yet to be told: two, where the next question comes first. */
  untold: [] as readonly number[],
  /** The answer names it. */
  currentRequestId: 0 as Id,
  /** Seconds for the answer; 0 when the request gives none. */
  timeoutSec: 0,
  /** When they began, by the scheduler's time: when the request came, whatever the table was showing. */
  askedAt: 0,
  /** Whoever is asked for a play has nothing to beat. */
  lead: false,
  /** Of the last play that was no pass; -1 when there is nothing to beat. */
  lastPlaySeat: -1,
  lastPlayCards: [] as readonly number[],
  /** As the game's messages number it. */
  lastCardType: 0,
});

/** What a hand has brought a player, and what he has by now. */
interface SeatResult {
  seat?: number;
  win_scores?: number;
  cur_scores?: number;
}

/** `withFields` can't pass the kind of player on. */
const Fields = withFields(GameData, newHand) as unknown as abstract new <Player extends GamePlayer>(
  ...args: ConstructorParameters<typeof GameData>
) => GameData<Player> & ReturnType<typeof newHand> & { renew(): void };

/** What the record of every poker table holds: the seats, whose turn it is, and the play that has to be beaten. */
export abstract class PokerData<Player extends PokerPlayer = PokerPlayer> extends Fields<Player> {
  /** Places of the table. A message may say that fewer are taken. */
  protected abstract readonly seats: number;
  private seatCount = 0;
  /** To the own player, last. */
  private dealt: readonly number[] = [];
  /** Those of his cards that he has raised. They stay so when the hand is told anew. */
  raised: readonly number[] = [];
  /** Those who have made room for others. */
  private former: ReturnType<typeof emptySeats> = [];

  abstract newPlayer(): Player;
  /** Seconds that the awaited decision has when its request gives none; 0: no clock runs. */
  protected abstract get ruleSeconds(): number;

  /** Seconds left for the awaited decision, however late its clock is drawn. The last one is never taken away. */
  get turnSeconds(): number {
    const seconds = this.timeoutSec || this.ruleSeconds;
    return seconds > 0 ? Math.max(1, seconds - Math.round(this.spentSeconds)) : 0;
  }
  override get ownSeconds(): number {
    return this.untold.at(-1) === this.selfSeat ? this.turnSeconds : 0;
  }
  /** How many went by while the table still showed what came before. Some servers grant them on top. */
  get spentSeconds(): number {
    return Math.max(0, timer.now - this.askedAt) / 1000;
  }

  getPlayerCnt(): number {
    return this.seatCount || this.seats;
  }
  /** More than it has places are those of another table, which has answered late. */
  setPlayerCnt(count: number): void {
    this.seatCount = inRange(count, this.seats + 1) ? count : 0;
  }

  private hasSeat(seat: number): boolean {
    return Number.isInteger(seat) && inRange(seat, this.seats);
  }

  /** The result of the hand is on the table. */
  isResultStage(): boolean {
    return this.state >= TableState.Result;
  }
  isResultDataStage(): boolean {
    return this.isResultStage();
  }

  getPlayer(seat: number): Player | undefined {
    return this.getPlayerInfo(seat);
  }
  getSelfPlayer(): Player | undefined {
    return this.getSelfPlayerInfo();
  }
  /** Empty before the deal. */
  get ownHand(): readonly number[] {
    return this.getSelfPlayer()?.handCards ?? [];
  }
  /** Made when it isn't there yet. What is said of a seat that the table doesn't have is lost. */
  ensurePlayer(seat: number): Player {
    return this.hasSeat(seat) ? ensureSeat(this, seat, () => this.newPlayer()) : this.newPlayer();
  }

  /** Between two hands there is nothing to play for him. */
  override isMyselfTrust(): boolean {
    return !this.isResultStage() && (this.getSelfPlayer()?.isTrust ?? false);
  }

  /** By the rule string of a hand, and then by that of a friend room. */
  initRuleFromProperty(property: string): void {
    this.rules.read(property);
  }

  override setPlayerInfo(record: PlayerRecord): Player | undefined {
    if (!this.hasSeat(record.seat ?? 0)) return undefined;
    // Told again without his name, he keeps it.
    const nickname = record.nickname || this.getPlayerInfoById(record.uid)?.nickName;
    const player = super.setPlayerInfo({ ...record, nickname });
    if (player) moveToSeat(this, player);
    return player;
  }

  /** Before the players of another match sit down. Who asks for one twice empties the seats twice. */
  clearSeatedPlayers(): void {
    const players = emptySeats(this);
    if (players.some(({ userId }) => userId)) this.former = players;
  }

  /** Before a hand. The players stay. */
  override resetRound(): void {
    super.resetRound();
    this.renew();
  }

  /** A hand begins. Where it names no rules, those of the match hold; a friend room has the last word. */
  start({ property, scores = [] }: { property?: string; scores?: readonly number[] }): void {
    const match = userMatch.current;
    this.begin('game');
    this.initRuleFromProperty(property || (match?.property ?? ''));
    const room = userMatch.isFdTable && match?.fdproperty;
    if (room) PokerFdRule.applyToGameData(this.gameType, this, room);
    // The next hand may have begun by itself, with the same players.
    if (!this.playerInfoMap.some(({ userId }) => userId))
      for (const { seat, ...names } of this.former) assign(this.ensurePlayer(seat) as PokerPlayer, names);
    for (const [seat, score] of scores.entries()) setTotalScore(this.ensurePlayer(seat), score);
    if (this.selfSeat >= 0) introduceSelf(this.ensurePlayer(this.selfSeat));
    this.reach(1);
    this.scoreBase = resolveScoreBase(this.scoreBase);
  }

  /** The own player sits there, and has his cards. Of the others' hands only the size is known. */
  deal(seat: number, phase: number, cards: readonly number[], size = 0): void {
    this.begin('deal');
    if (!this.beginners.has('game')) this.early = {};
    this.selfSeat = seat;
    if (without(cards, this.dealt).length > 0) this.forgetHand(); // another one, not the same told anew
    this.dealt = cards;
    this.reach(phase);
    for (const other of range(this.getPlayerCnt())) this.ensurePlayer(other).handCount ||= size;
    this.openHand(seat, cards);
  }

  /** The player gets other cards: what he has made of the last ones is over. */
  protected forgetHand(): void {
    this.raised = [];
  }

  openHand(seat: number, handCards: readonly number[]): void {
    assign(this.ensurePlayer(seat), { handCards, handCount: handCards.length });
  }

  /** A hand only goes on, though what follows may have been told before. */
  reach(phase: number): void {
    this.phase = Math.max(this.phase, phase);
  }

  end(phase: number, results: readonly SeatResult[]): void {
    this.phase = phase;
    this.isScored = true;
    for (const { seat = 0, win_scores = 0, cur_scores = 0 } of results) {
      const player = this.ensurePlayer(seat);
      player.winScores = win_scores;
      setTotalScore(player, cur_scores);
    }
    this.enter(TableState.Result);
    noteHand(this.playerInfoMap);
  }

  /** Notes who is asked, and what his answer has to name. */
  ask(phase: number, seat: number, question: { requestid?: Id; timeout_sec?: number; lead?: unknown }): void {
    const lead = Boolean(question.lead);
    // Until an answer is told, the same question may come again under another number. Who has passed may lead next.
    const isSame = seat === this.untold.at(-1) && phase === this.phase && lead === this.lead;
    const isNew = !isSame && !sameId(question.requestid, this.currentRequestId);
    if (isNew) this.untold = seat < 0 ? [] : [...this.untold.slice(-1), seat];
    assign(this, { phase, lead });
    this.currentActionSeat = seat;
    this.currentRequestId = question.requestid ?? 0;
    this.timeoutSec = question.timeout_sec ?? 0;
    this.askedAt = timer.now - msgQueue.waited;
  }

  /** The question has come before the answer that it follows. */
  get isAskedEarly(): boolean {
    return this.untold.length > 1;
  }
  /** Who can decide now; -1: nobody. */
  get decidingSeat(): number {
    return this.isAskedEarly ? -1 : this.currentActionSeat;
  }

  /** It won't come any more. */
  missAnswer(): void {
    this.untold = this.untold.slice(-1);
  }

  /** What a seat has decided is told. Until the next request, which may have come before, it isn't asked. */
  endTurn(seat: number): void {
    const { untold } = this;
    const isPast = untold.length > 1 && untold[0] === seat;
    this.untold = untold.slice(untold.indexOf(seat) + 1);
    if (!isPast && this.currentActionSeat === seat) this.currentActionSeat = -1;
  }

  /** A lead: the plays before it no longer count. */
  clearTrick(): void {
    assign(this, { lastPlaySeat: -1, lastPlayCards: [], lastCardType: 0 });
    for (const player of this.playerInfoMap) assign(player, { lastPlayCards: [], hasPassed: false });
  }

  /** Whoever acts next has to beat it. No cards are a pass: then the play before it still counts. */
  play(seat: number, cards: readonly number[] = [], cardType = 0): Player {
    const player = this.ensurePlayer(seat);
    this.endTurn(seat);
    assign(player, { lastPlayCards: cards, hasPassed: cards.length === 0 });
    if (cards.length === 0) return player;
    takeFromHand(player, cards);
    if (seat === this.selfSeat && !this.isInHistory) this.raised = without(this.raised, cards);
    player.lastCardType = cardType;
    assign(this, { lastPlaySeat: seat, lastPlayCards: cards, lastCardType: cardType });
    return player;
  }
}
