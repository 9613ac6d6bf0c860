import { timer } from '../../../core/Timer';
import { stopTweens, tween } from '../../../engine/tween';
import { playCaption } from '../../../table/panel/actionButton';
import { stareSystem } from '../flow/StareSystem';
import { autoRaise } from '../rules/autoRaise';
import { deadHand } from '../rules/deadHand';
import { calcBombs } from '../rules/findPlays';
import { type StareTurn as Asked, checkPlay, playsOf } from '../rules/ownTurn';
import { StareCardAdapter } from '../rules/StareCardAdapter';
import { StareGamePhase } from '../rules/StareDef';
import type { StarePokerCardInfo } from '../rules/StarePokerCardInfo';
import { StarePokerCardPattern } from '../rules/StarePokerCardPattern';
import { StarePokerUtil } from '../rules/StarePokerUtil';
import type { StareData } from '../state/StareData';
import { StareCardNode } from './cards/StareCardNode';
import { flashCards } from './hand/GoodCards';
import type { StareTable } from './StareTable';
import type { Guide } from './Tips';

/** Seconds that the clock shows when there is nothing to choose. */
const NO_CHOICE = 2;
/** Seconds until a hand that goes out in one play is played. */
const LAST_PLAY = 0.5;

/** In a larger hand nobody needs to be told what is good. */
const MOST_FLASHING = 11;

const { toStareCards, fromStareCards } = StareCardAdapter;

/** Whose turn it is, and the own player's part in it. What leaves him no choice is done for him. */
export class StareTurn {
  /** The cards that stand raised were chosen for the player. */
  isFixed = false;
  /** Null while there is nothing to answer. */
  private asked: Asked | null = null;
  /** What he can't beat, and when he passes: the server may ask again meanwhile. */
  private unbeaten: { cards: readonly number[]; passAt: number } | null = null;

  constructor(private readonly table: StareTable) {
    table.button.node.on('click', this.play, this);
    table.clock.onTimeout = () => table.clock.closeClock(); // the server decides
  }

  /** As the record has it. `isNews`: the server has asked just now, and waits for what the table does by itself. */
  show(data: StareData, isNews = false): void {
    this.close();
    const { decidingSeat: seat, lead, lastPlayCards, turnSeconds } = data;
    const isDealt = !this.table.deal.isRunning; // else it's shown once the cards have come
    if (data.phase !== StareGamePhase.Playing || seat < 0 || !isDealt) return;
    const handCards = data.ownHand;
    const asked = { handCards, lead, lastPlayCards };
    const goesOut = isNews && data.isMyOperation() && this.canGoOut(asked);
    if (lead && isNews && !goesOut) this.flashGoodCards(data);
    if (!data.isMyOperation()) {
      this.table.clock.startClock(this.table.seats.slotOf(seat), turnSeconds);
      return;
    }
    this.table.tips.hideAll(); // of his last turn
    const plays = playsOf(asked);
    const cannot = !lead && plays.length === 0 && lastPlayCards.length > 0 && data.canPass;
    if (cannot) this.passSoon(data, isNews);
    else if (goesOut) this.playLast(asked, turnSeconds);
    else if (!data.isMyselfTrust()) this.ask(asked, plays, data);
  }

  /** Nothing is to be decided any more. */
  close(): void {
    const { button, tips, clock, hand } = this.table;
    stopTweens(this);
    this.asked = null;
    this.isFixed = false;
    button.node.active = false;
    tips.hide();
    clock.closeClock();
    for (const node of hand.nodes) StareCardNode.setDisable(node, false);
  }

  private startClock(seconds: number): void {
    const { clock, button } = this.table;
    clock.startClock(button.node.active ? 'besideButton' : 'self', seconds);
  }

  /** Nothing beats the last play. */
  private passSoon(data: StareData, isNews: boolean): void {
    const { hand, tips } = this.table;
    const { lastPlayCards: cards, passThinkTime } = data;
    if (this.unbeaten?.cards !== cards) this.unbeaten = { cards, passAt: timer.now + 1000 * passThinkTime };
    const seconds = Math.max(0, (this.unbeaten.passAt - timer.now) / 1000);
    const isTrusted = data.isMyselfTrust();
    if (!isTrusted) {
      hand.raise([]);
      tips.showCannot(deadHand(data.ownHand));
      this.startClock(Math.ceil(seconds));
    }
    if (isNews || !isTrusted) this.later(seconds, () => this.send([]));
  }

  private canGoOut({ lead, handCards, lastPlayCards }: Asked): boolean {
    if (handCards.length === 0 || stareSystem.stareData!.isMyselfTrust()) return false;
    return StarePokerUtil.canTakeOutOver(lead, toStareCards(handCards), toStareCards(lastPlayCards)).ret;
  }

  /** The whole hand goes out in one play. */
  private playLast({ handCards }: Asked, seconds: number): void {
    this.table.hand.raise(handCards);
    this.isFixed = true;
    this.startClock(Math.min(seconds, 1));
    this.later(LAST_PLAY, () => this.send(handCards));
  }

  private ask(asked: Asked, plays: readonly StarePokerCardInfo[], data: StareData): void {
    const { button, hand } = this.table;
    this.asked = asked;
    button.node.active = true;
    const hasChosen = hand.raised.length > 0 && checkPlay(asked, hand.raised) !== null;
    if (!hasChosen) hand.raise([]);
    let hasChoice = true;
    if (asked.lead) {
      if (isBaoPei(data)) this.table.tips.showBaoPei();
    } else if (plays.length > 0) {
      this.greyOut(asked, plays);
      const { cards, isOnly } = autoRaise(asked, plays);
      if (!hasChosen) hand.raise(cards);
      this.isFixed = isOnly;
      hasChoice = !isOnly;
      this.guide(asked);
    }
    this.startClock(hasChoice ? data.turnSeconds : NO_CHOICE);
    // He may still think about it: the server waits as for any other play.
    if (!hasChoice) this.later(NO_CHOICE, () => this.startClock(data.turnSeconds));
    this.refreshButton();
  }

  refreshButton(): void {
    const { button, caption, hand } = this.table;
    button.interactable = hand.raised.length > 0;
    caption.text = playCaption(hand.raised.length);
  }

  /** Cards that fit no play that beats the last one. */
  private greyOut({ handCards }: Asked, plays: readonly StarePokerCardInfo[]): void {
    const { disCards } = StarePokerCardPattern.findDisableCards(toStareCards(handCards), plays);
    const grey = new Set(fromStareCards(disCards));
    for (const node of this.table.hand.nodes)
      StareCardNode.setDisable(node, grey.has(StareCardNode.getCard(node)!));
  }

  /** How a play is answered, for who hasn't done it yet. */
  private guide({ handCards }: Asked): void {
    const hand = toStareCards(handCards);
    const { tips } = this.table;
    tips.guide(0, ['mustAnswer']);
    const wanted: Guide[] = ['oneHigher'];
    if (calcBombs(hand).length > 0) wanted.push('bombs');
    if (hand.some((card) => card.isWild)) wanted.push('wildCards');
    tips.guide(1, wanted);
  }

  /** Somebody leads: the best that the own hand holds lights up; for most players only what they have just drawn. */
  private flashGoodCards(data: StareData): void {
    const { hand, drawn } = this.table;
    const cards = toStareCards(data.ownHand);
    if (cards.length > MOST_FLASHING) return;
    const isDealersLead = data.isMyOperation() && data.selfSeat === data.bankerSeat;
    const good = isDealersLead
      ? StarePokerUtil.calcFlashCards1(cards)
      : StarePokerUtil.calcFlashCards2(cards, toStareCards(drawn));
    flashCards(hand, fromStareCards(good));
  }

  private play(): void {
    if (!this.asked) return;
    const { raised } = this.table.hand;
    if (raised.length > 0 && checkPlay(this.asked, raised)) this.send(raised);
    else this.table.tips.showError();
  }

  /** No cards: a pass. */
  private send(cards: readonly number[]): void {
    const { tips, seats } = this.table;
    tips.learnGuides();
    this.close();
    this.unbeaten = null;
    if (cards.length > 0) seats.openOwnChain();
    stareSystem.sendPlay(cards);
  }

  private later(seconds: number, run: () => void): void {
    tween<StareTurn>(this).delay(seconds).call(run).start();
  }
}

/** Whoever lets the next player win with his lead may have to pay for all. */
function isBaoPei(data: StareData): boolean {
  const next = data.getPlayer((data.selfSeat + 1) % data.getPlayerCnt());
  const hand = toStareCards(data.ownHand);
  return (
    data.isBaoPeiEnabled &&
    next !== undefined &&
    StarePokerUtil.isBaoPei(hand, next.handCount, data.recorder.unseen)
  );
}
