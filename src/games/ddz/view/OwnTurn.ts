import { randomInt, range } from 'es-toolkit';
import { CardCodec } from '../../../cards/CardCodec';
import { fdSystem } from '../../../table/flow/friendRooms';
import { isLiveAiAccount } from '../../../table/prelude/LiveAiPlayPrelude';
import { ddzSystem } from '../flow/DdzSystem';
import { hasUnhintedPlay } from '../rules/canBeat';
import { DdzCardPromotMgr } from '../rules/DdzCardPromotMgr';
import { DdzClockTime, DdzGamePhase } from '../rules/DdzDef';
import type { DdzTipUnit } from '../rules/DdzTipUnit';
import { isLegalPlay } from '../rules/isLegalPlay';
import type { DdzData } from '../state/DdzData';
import type { DdzTable } from './DdzTable';

/** Groups of buttons, by what the own player is asked for. */
enum Ask {
  Call = 'groupCallBtns',
  Double = 'groupTiBtns',
  Play = 'groupDiscardBtns',
  /** No card of the hand beats the last play. */
  Pass = 'groupCannotBtns',
}

/** What the table may do by itself when the player is asked for a play. */
interface Help {
  /** Pass, where everybody knows that nothing beats the last play. */
  passes?: boolean;
  /** Raise the best hint. */
  raises?: boolean;
}

/** Whose turn it is, and the own player's part in it: the clock, the buttons, and what they send. */
export class OwnTurn {
  /** Null while others think. */
  private asked: Ask | null = null;
  private data!: DdzData;
  private hints: readonly DdzTipUnit[] = [];
  /** The one that the next click raises. */
  private nextHint = 0;

  constructor(private readonly table: DdzTable) {
    table.buttons.actions = {
      btnNoCall: () => this.call(0),
      btnCallOne: () => this.call(1),
      btnCallTwo: () => this.call(2),
      btnCallThree: () => this.call(3),
      btnTi: () => this.double(false),
      btnTi2: () => this.double(true),
      btnNoDiscard: () => this.pass(),
      btnCannot: () => this.pass(),
      btnDiscardTip: () => this.raiseHint(),
      btnDiscard: () => this.play(),
    };
    table.clock.onTimeout = () => this.timeOut();
  }

  /** The own player may play cards now. */
  get isPlaying(): boolean {
    return this.asked === Ask.Play;
  }

  /** Shows what the record says is to be decided, and who thinks about it. */
  show(data: DdzData, help: Help = {}): void {
    this.close();
    this.data = data;
    const { phase, currentActionSeat: seat, selfSeat } = data;
    if (seat < 0) return;
    if (seat !== selfSeat) this.watch(seat);
    else if (data.isMyselfTrust()) return;
    else if (phase === DdzGamePhase.Calling) this.askForCall();
    else if (phase === DdzGamePhase.Doubling) this.ask(Ask.Double);
    else if (phase === DdzGamePhase.Playing) this.askForPlay(help);
  }

  close(): void {
    this.asked = null;
    this.table.buttons.hide();
    this.table.clock.closeClock();
  }

  /** Other cards are raised now. Until there are any, the button says what to do: all buttons are gray for a lead. */
  refreshPlayButton(): void {
    if (!this.isPlaying) return;
    const { buttons, hand } = this.table;
    buttons.enable(Ask.Play, 'btnDiscard', this.isLegal());
    buttons.write(Ask.Play, 'btnDiscard', hand.raised.length > 0 ? '出牌' : '请选牌');
  }

  /** The hint button begins with the best hint again. */
  resetHints(): void {
    this.nextHint = 0;
  }

  private watch(seat: number): void {
    const { seats, clock } = this.table;
    clock.startClock(seats.nodes[seats.slotOf(seat)].getChildByName('clockPosNode')!, secondsOf(this.data));
  }

  private ask(group: Ask, disabled: readonly string[] = [], seconds = secondsOf(this.data)): void {
    const { buttons, clock } = this.table;
    this.asked = group;
    buttons.show(group, disabled);
    clock.startClock(buttons.clockPlace(group), seconds, group === Ask.Pass);
  }

  private askForCall(): void {
    const scores = this.callScores();
    this.ask(
      Ask.Call,
      ['btnNoCall', 'btnCallOne', 'btnCallTwo', 'btnCallThree'].filter((_, score) => !scores.includes(score)),
    );
  }

  private callScores(): readonly number[] {
    const { callOptions } = this.data;
    return callOptions.length > 0 ? callOptions : range(4);
  }

  private askForPlay({ passes, raises }: Help): void {
    const { data, table } = this;
    const { lead, lastPlayCards: last, lastCardType: type } = data;
    const hand = data.getSelfPlayer()?.handCards ?? [];
    this.hints = DdzCardPromotMgr.findTips(hand, last, type, lead);
    this.nextHint = 0;
    if (lead || this.hints.length > 0 || hasUnhintedPlay(hand, last, type)) {
      const hintless = this.hints.length === 0 ? ['btnDiscardTip'] : [];
      this.ask(Ask.Play, lead ? ['btnNoDiscard', 'btnDiscardTip'] : hintless);
      this.refreshPlayButton();
      if (raises) this.raiseBestHint();
    } else if (passes && DdzCardPromotMgr.isAutoPass(last, data)) {
      this.pass();
    } else {
      table.hand.raise([]);
      this.ask(Ask.Pass, [], thinkingTime(data));
    }
  }

  /** Unless the player has chosen already, or a teammate's play would be beaten without being asked. */
  private raiseBestHint(): void {
    const { data, table } = this;
    const isTeammates = ![data.selfSeat, data.lastPlaySeat].includes(data.lordSeat);
    if (!data.autoTiPai || table.hand.raised.length > 0 || (isTeammates && isLiveAiAccount())) return;
    const best = DdzCardPromotMgr.getPrompCardIndex(this.hints, data);
    if (best === -1) return;
    if (typeof best === 'object') this.hints = best;
    else this.hints = [this.hints[best]!, ...this.hints.toSpliced(best, 1)];
    this.raiseHint();
  }

  private raiseHint(): void {
    const hint = this.hints[this.nextHint % this.hints.length];
    if (!hint) return;
    this.nextHint++;
    this.table.hand.raise(hint.cards);
  }

  private isLegal(): boolean {
    const { lead, lastPlayCards, lastCardType } = this.data;
    return isLegalPlay(this.table.hand.raised, lastPlayCards, lastCardType, lead);
  }

  private call(score: number): void {
    this.close();
    ddzSystem.sendCall(score);
  }

  private double(isDoubled: boolean): void {
    this.close();
    ddzSystem.sendDouble(isDoubled);
  }

  private play(): void {
    if (!this.isLegal()) return;
    const cards = this.table.hand.raised;
    this.close();
    ddzSystem.sendPlay(cards);
  }

  private pass(): void {
    this.close();
    ddzSystem.sendPlay([]);
  }

  /** The server decides for a friend room's players, and for all who don't double. */
  private timeOut(): void {
    const { asked, data, table } = this;
    if (!asked || fdSystem.isFdTable()) return;
    if (asked === Ask.Double) {
      this.close();
    } else if (asked === Ask.Call) {
      this.call(Math.min(...this.callScores()));
    } else if (data.lead) {
      const [lowest] = CardCodec.sortHand(data.getSelfPlayer()?.handCards ?? []);
      table.hand.raise(lowest === undefined ? [] : [lowest]);
      this.play();
    } else {
      this.pass();
    }
  }
}

/** As the request says, or else the rules. */
function secondsOf(data: DdzData): number {
  if (data.timeoutSec > 0) return data.timeoutSec;
  if (data.phase === DdzGamePhase.Calling) return data.getCallTime() || DdzClockTime.CALL;
  if (data.phase === DdzGamePhase.Doubling) return DdzClockTime.DOUBLE;
  return data.lead
    ? data.getLeadTime() || DdzClockTime.FIRST_PLAY
    : data.getDiscardTime() || DdzClockTime.PLAY;
}

/** Not always the same, or the others would know that the player can only pass. */
function thinkingTime(data: DdzData): number {
  const seconds = data.timeoutSec || data.getPassThinkTime() || DdzClockTime.PLAY;
  return seconds > 2 ? randomInt(2, seconds + 1) : seconds;
}
