/*
 * Leads the table through the exchange of cards before the first play. The own player is asked for
 * one card, which is checked against the rules and sent; every card that is reported as chosen is
 * laid open at its seat. When the whole step is known, the cards fly to their receivers, and at
 * the landing the hand is drawn anew and the table decides what comes next. The phase in
 * GuandanData picks the step, isFlying keeps new questions away during a flight, and holds keep
 * other things back meanwhile.
 */
import { showToast } from '../../../net/notices';
import { holds } from '../../../table/holds';
import { guandanSystem } from '../flow/GuandanSystem';
import { GuandanCardAdapter } from '../rules/GuandanCardAdapter';
import { GuandanGamePhase as Phase } from '../rules/GuandanDef';
import { canReturn } from '../rules/tribute';
import type { GuandanData } from '../state/GuandanData';
import type { DedicationRecord, TributeStep } from '../state/TributeStep';
import type { GuandanTable } from './GuandanTable';

/** Milliseconds for which everybody can read who has given what to whom. */
const READING_MS = 5000;
/**
 * Milliseconds for the hold while a refusal is shown. Unlike the hold of the flight, it is not
 * freed by hand in this class.
 */
const RESIST_MS = 1500;
/**
 * Normally the callback after the flight frees this hold. The limit covers the case that close()
 * has stopped the tweens and the callback never runs.
 */
const FLIGHT_LIMIT = 3000;

/** What is paid before the first play: the own player's choice, and what the others have done. */
export class GuandanTribute {
  /**
   * Set by move(), reset by land() and close(). If it stayed true, ask() would return early for
   * good.
   */
  private isFlying = false;

  constructor(private readonly table: GuandanTable) {}

  /** Asks the own player for his card, or says that the others are awaited. */
  ask(data: GuandanData): void {
    const { hand, turn, tributeInfo } = this.table;
    const step = stepOf(data);
    if (!step || step.isOver || this.isFlying) return;
    const isPaying = step.kind === 'contribute';
    if (!step.isAwaited(data.selfSeat) || data.isMyselfTrust()) {
      turn.watch(data.selfSeat, data.turnSeconds);
      this.wait(data, step);
      return;
    }
    tributeInfo.hideTips();
    // When he pays, the filter lets every card pass, and pay() does the checking. When he gives
    // back, canReturn() already limits the choice here.
    hand.chooseGift((card) => isPaying || canReturn(card, data.levelRank));
    if (isPaying) hand.getRecommendDedicationCard();
    turn.ask({ buttons: isPaying ? 'groupPay' : 'groupRepay', seconds: data.turnSeconds });
  }

  private wait({ selfSeat }: GuandanData, { kind, shown }: TributeStep): void {
    // The own card lies in the middle, where the tip would touch it, so the tip has to move aside.
    const isBesideCard = shown.some(({ seat }) => seat === selfSeat);
    this.table.buttons.hide();
    this.table.hand.chooseGift(null);
    this.table.tributeInfo.showWaitingTip(kind === 'contribute' ? 'give' : 'repay', isBesideCard);
  }

  pay(): void {
    const { hand } = this.table;
    // Exactly one card must be raised: with none, card is undefined, and with two, more has one
    // entry. Comparing with undefined lets a card numbered 0 count too.
    const [card, ...more] = hand.raised;
    if (card === undefined || more.length > 0) showToast('请选择 1 张进贡牌');
    else if (!hand.getPossibleDedicationProtoCards().includes(card))
      showToast('必须选择最大的非癞子单牌进行上贡');
    else this.send(card, (paid) => guandanSystem.sendContribute(paid));
  }

  repay(): void {
    const { hand } = this.table;
    const [card, ...more] = hand.raised;
    // Needs a running hand: without gdData this throws before any check is made.
    const { levelRank } = guandanSystem.gdData!;
    if (card === undefined || more.length > 0) showToast('请选择 1 张还贡牌');
    else if (!canReturn(GuandanCardAdapter.toGuanDanCard(card, levelRank), levelRank))
      showToast('还贡的牌不可超过10，请重新选择');
    else this.send(card, (given) => guandanSystem.sendReturn(given));
  }

  private send(card: number, send: (card: number) => void): void {
    // The buttons go first, so that a second press can't send another card. The hand is drawn anew
    // later, when show() gets the own seat.
    this.table.buttons.hide();
    send(card);
    this.table.hand.dedicateCardsBegin([card]);
  }

  /** Somebody has chosen his card. */
  show(data: GuandanData, seat: number, card: number): void {
    const { seats, tributeCards } = this.table;
    const step = stepOf(data);
    // A choice that is reported outside the two tribute phases is dropped.
    if (!step) return;
    tributeCards.lay(step.kind, seats.slotOf(seat), card, data.levelRank);
    seats.refresh();
    if (seat !== data.selfSeat) return;
    this.table.drawHand(data);
    this.wait(data, step);
  }

  /** All have chosen: the cards go to their new owners. */
  move(data: GuandanData, items: readonly DedicationRecord[]): void {
    const { turn, seats, tributeCards, tributeInfo } = this.table;
    // Must be set before the records are drawn and the cards start, so that an ask() in between
    // does nothing.
    this.isFlying = true;
    holds.take('tribute', FLIGHT_LIMIT);
    turn.close();
    tributeInfo.hideTips();
    this.drawRecords(data);
    for (const { kind, from, to, card } of items) {
      const slot = seats.slotOf(from);
      // Laid again even if show() has done it, for a card whose choice wasn't seen here. lay()
      // removes the one at that slot first, so none is doubled.
      tributeCards.lay(kind, slot, card, data.levelRank);
      tributeCards.fly(slot, seats.panelOf(to).headIcon);
    }
    tributeCards.afterFlight(() => {
      // Landing comes first because it resets isFlying, without which the decision below couldn't
      // lead to a new question.
      this.land(data);
      // Taken before the hold of the flight is freed, so that there is no moment without a hold
      // between them. After the first step alone there is no reading time.
      if (data.return.isOver && !data.isTributeLate) holds.take('records', READING_MS);
      holds.free('tribute');
      this.table.decide(data);
    });
  }

  private land(data: GuandanData): void {
    this.isFlying = false;
    this.table.drawHand(data);
    this.table.drawKnownCards(data);
    this.table.seats.refresh();
  }

  /** The first turn has come. Who was away meanwhile has seen no card arrive. */
  end(data: GuandanData): void {
    // The turn can come before the flight has ended. Then the landing is made up for here, or the
    // hand would still lack the new card.
    if (this.isFlying) this.land(data);
    if (!data.isTributeLate) this.close();
  }

  /** The payers hold both big jokers. */
  resist(data: GuandanData): void {
    const { tributeInfo, seats } = this.table;
    holds.take('resist', RESIST_MS);
    this.table.turn.close();
    tributeInfo.hideTips();
    tributeInfo.showAntiResist(data.antiContributeSeats, (seat) => data.getPlayer(seat));
    seats.showResistance(data.antiContributeSeats);
  }

  /** For who comes in the middle of it. */
  draw(data: GuandanData): void {
    const { seats, tributeCards } = this.table;
    const step = stepOf(data);
    this.drawRecords(data);
    if (!step) return;
    // In a finished step the cards have changed hands already, so only the records tell of them.
    for (const { seat, card } of step.isOver ? [] : step.shown)
      tributeCards.lay(step.kind, seats.slotOf(seat), card, data.levelRank);
  }

  private drawRecords({ levelRank, contribute, return: given }: GuandanData): void {
    const { tributeInfo } = this.table;
    // The rank has to be set first, as setRecords() makes its cards with it.
    tributeInfo.setLevelRank(levelRank);
    tributeInfo.setRecords([...contribute.moves, ...given.moves], (seat) =>
      guandanSystem.gdData?.getPlayer(seat),
    );
  }

  close(): void {
    this.isFlying = false;
    this.table.hand.chooseGift(null);
    this.table.tributeCards.clear();
    this.table.tributeInfo.hide();
    this.table.seats.showResistance([]);
  }
}

/** Null at any other time of the hand. */
function stepOf({ phase, contribute, return: given }: GuandanData): TributeStep | null {
  if (phase === Phase.Contribute) return contribute;
  return phase === Phase.Return ? given : null;
}
