import { randomInt, range } from 'es-toolkit';
import { CardCodec } from '../../../cards/CardCodec';
import { timer } from '../../../core/Timer';
import type { Id } from '../../../core/utils/sameId';
import { userMatch } from '../../../net/records/UserMatch';
import { isLiveAiAccount } from '../../../table/prelude/LiveAiPlayPrelude';
import { ddzSystem } from '../flow/DdzSystem';
import { hasUnhintedPlay } from '../rules/canBeat';
import { DdzCardPromotMgr } from '../rules/DdzCardPromotMgr';
import { DdzClockTime, DdzGamePhase } from '../rules/DdzDef';
import type { DdzTipUnit } from '../rules/DdzTipUnit';
import { isLegalPlay } from '../rules/isLegalPlay';
import type { DdzData } from '../state/DdzData';
import type { DdzTable } from './DdzTable';

/** Milliseconds until the table passes by itself: what the server says together is heard by then. */
const OBVIOUS_MS = 50;

/** What the table may do by itself when the player is asked for a play. */
interface Help {
  /** Pass, where everybody knows that nothing beats the last play. */
  passes?: boolean;
  /** Raise the best hint. */
  raises?: boolean;
}

/** What the own player is asked at a Dou Di Zhu table, and what he sends. */
export class DdzTurn {
  private data!: DdzData;

  constructor(private readonly table: DdzTable) {
    const { turn } = table;
    table.buttons.actions = {
      btnNoCall: () => this.call(0),
      btnCallOne: () => this.call(1),
      btnCallTwo: () => this.call(2),
      btnCallThree: () => this.call(3),
      btnTi: () => this.double(false),
      btnTi2: () => this.double(true),
      btnNoDiscard: () => this.pass(),
      btnCannot: () => this.pass(),
      btnDiscardTip: () => turn.raiseHint(),
      btnDiscard: () => this.play(),
    };
    turn.canPlay = () => this.isLegal();
  }

  /** Shows what the record says is to be decided, and who thinks about it. */
  show(data: DdzData, help: Help = {}): void {
    const { turn } = this.table;
    turn.close();
    this.data = data;
    const { phase, decidingSeat: seat, selfSeat } = data;
    if (seat < 0) return;
    if (seat !== selfSeat) turn.watch(seat, data.turnSeconds);
    else if (data.isMyselfTrust()) return;
    else if (phase === DdzGamePhase.Calling) this.askForCall();
    else if (phase === DdzGamePhase.Doubling) this.askToDouble();
    else if (phase === DdzGamePhase.Playing) this.askForPlay(help);
  }

  private askForCall(): void {
    const { callOptions } = this.data;
    const scores = callOptions.length > 0 ? callOptions : range(4);
    const buttons = ['btnNoCall', 'btnCallOne', 'btnCallTwo', 'btnCallThree'];
    this.table.turn.ask({
      buttons: 'groupCallBtns',
      disabled: buttons.filter((_, score) => !scores.includes(score)),
      ...secondsOf(this.data),
      timeOut: byServerInRooms(() => this.call(Math.min(...scores))),
    });
  }

  /** The server decides for all who don't. */
  private askToDouble(): void {
    const { turn } = this.table;
    const timeOut = byServerInRooms(() => turn.close());
    turn.ask({ buttons: 'groupTiBtns', ...secondsOf(this.data), timeOut });
  }

  private askForPlay({ passes, raises }: Help): void {
    const { data, table } = this;
    const { lead, lastPlayCards: last, lastCardType: type } = data;
    const hand = data.ownHand;
    const hints = DdzCardPromotMgr.findTips(hand, last, type, lead);
    if (lead || hints.length > 0 || hasUnhintedPlay(hand, last, type)) {
      const hintless = hints.length === 0 ? ['btnDiscardTip'] : [];
      const best = raises ? this.bestFirst(hints) : null;
      table.turn.ask({
        buttons: 'groupDiscardBtns',
        disabled: lead ? ['btnNoDiscard', 'btnDiscardTip'] : hintless,
        ...secondsOf(data),
        playButton: 'btnDiscard',
        hints: best ?? hints.map(({ cards }) => cards),
        timeOut: byServerInRooms(() => (lead ? this.playLowest() : this.pass())),
      });
      if (best) table.turn.raiseHint();
    } else if (passes && DdzCardPromotMgr.isAutoPass(last, data)) {
      timer.once(OBVIOUS_MS, this, this.passIfAsked, [data.currentRequestId]);
    } else {
      table.hand.raise([]);
      const timeOut = byServerInRooms(() => this.pass());
      table.turn.ask({ buttons: 'groupCannotBtns', seconds: thinkingTime(data), isCalm: true, timeOut });
    }
  }

  /** Null when the player has chosen already, or a teammate's play would be beaten without being asked. */
  private bestFirst(hints: readonly DdzTipUnit[]): (readonly number[])[] | null {
    const { data, table } = this;
    const isTeammates = ![data.selfSeat, data.lastPlaySeat].includes(data.lordSeat);
    if (!data.autoTiPai || table.hand.raised.length > 0 || (isTeammates && isLiveAiAccount())) return null;
    const best = DdzCardPromotMgr.getPrompCardIndex(hints, data);
    if (best === -1) return null;
    const ordered = typeof best === 'object' ? best : [hints[best]!, ...hints.toSpliced(best, 1)];
    return ordered.map(({ cards }) => cards);
  }

  private isLegal(): boolean {
    const { lead, lastPlayCards, lastCardType } = this.data;
    return isLegalPlay(this.table.hand.raised, lastPlayCards, lastCardType, lead);
  }

  private call(score: number): void {
    this.table.turn.close();
    ddzSystem.sendCall(score);
  }

  private double(isDoubled: boolean): void {
    this.table.turn.close();
    ddzSystem.sendDouble(isDoubled);
  }

  private play(): void {
    if (this.isLegal()) this.send(this.table.hand.raised);
  }

  private pass(): void {
    this.send([]);
  }

  /** Unless he has answered, or something else is asked. */
  private passIfAsked(request: Id): void {
    const { currentActionSeat, selfSeat, currentRequestId } = this.data;
    if (currentActionSeat === selfSeat && currentRequestId === request) this.pass();
  }

  /** The card rises when the server has played it. */
  private playLowest(): void {
    this.send(CardCodec.sortHand(this.data.ownHand).slice(0, 1));
  }

  private send(cards: readonly number[]): void {
    this.table.turn.close();
    ddzSystem.sendPlay(cards);
  }
}

/** The server decides for a friend room's players. */
const byServerInRooms = (decide: () => void) => () => {
  if (!userMatch.isFdTable) decide();
};

const secondsOf = ({ turnSeconds, spentSeconds }: DdzData) => ({ seconds: turnSeconds, spentSeconds });

/** Not always the same, or the others would know that the player can only pass. In rooms he does that himself. */
function thinkingTime(data: DdzData): number {
  if (userMatch.isFdTable) return data.turnSeconds;
  const seconds = data.timeoutSec > 0 ? data.turnSeconds : data.getPassThinkTime() || DdzClockTime.PLAY;
  return seconds > 2 ? randomInt(2, seconds + 1) : seconds;
}
