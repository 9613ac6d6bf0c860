import { timer } from '../../../core/Timer';
import { userMatch } from '../../../net/records/UserMatch';
import { guandanSystem } from '../flow/GuandanSystem';
import { GuandanCardAdapter } from '../rules/GuandanCardAdapter';
import type { GuandanData } from '../state/GuandanData';
import type { GuandanTable } from './GuandanTable';

/** Seconds that who can't beat the last play has for a look at it. */
const HOPELESS_SECONDS = 5;
/** Milliseconds, where everybody sees that he can't. */
const OBVIOUS_MS = 100;
const LAST_HAND_MS = 800;

/** What the own player may play, and what he sends. */
export class GuandanTurn {
  /** Nothing in the hand seems to beat it. */
  private isHopeless = false;
  /** The buttons with which cards are played; null while there are none. */
  private group: string | null = null;

  constructor(private readonly table: GuandanTable) {
    table.hand.onSelectionChange = () => this.reconsider();
  }

  /** Shows what the record says is to be played, and who thinks about it. */
  show(data: GuandanData): void {
    const { clock, seats } = this.table;
    const { decidingSeat: seat, selfSeat } = data;
    this.close();
    if (seat < 0) return;
    if (seat !== selfSeat) clock.startClockAtSide(seats.slotOf(seat), data.turnSeconds);
    else if (!data.isMyselfTrust()) this.ask(data);
  }

  close(): void {
    this.isHopeless = false;
    this.group = null;
    timer.clearAll(this);
    this.table.buttons.hide();
    this.table.clock.closeClock();
  }

  play(): void {
    const { hand } = this.table;
    const play = hand.tryResolvePlay();
    if (!play) return;
    this.close();
    guandanSystem.sendPlay(GuandanCardAdapter.fromGuanDanCards(play.getCards()));
    guandanSystem.gdData?.hand.takeOutCardsBegin(play);
  }

  readonly pass = (): void => {
    this.close();
    guandanSystem.sendPlay([]);
  };

  private ask(data: GuandanData): void {
    const { hand } = this.table;
    const { lead, jiefeng, teammate } = data;
    hand.rebuildPromptTips(lead ? null : data.getBeatPattern());
    const isNearEnd = jiefeng || (teammate?.finishRank ?? 0) > 0;
    if (lead && isNearEnd && data.isLastPlay) {
      timer.once(LAST_HAND_MS, this, this.playAll);
    } else if (lead || hand.hasBiggerThanMax() || hand.tryResolvePlay()) {
      this.offer(data);
    } else {
      this.resign(data);
    }
  }

  private offer(data: GuandanData): void {
    const { buttons, clock } = this.table;
    this.group = !data.lead && data.canPass ? 'groupFollow' : 'groupLead';
    buttons.show(this.group);
    clock.startClockAtSide('self', data.turnSeconds);
    this.reconsider();
  }

  /** Passes after a while. In a friend room the player does it himself. */
  private resign(data: GuandanData): void {
    const { buttons, clock } = this.table;
    const left = data.getSelfPlayer()?.handCount ?? 0;
    const isRoom = userMatch.isFdTable;
    if (!isRoom && left <= 3 && left < data.lastPlayCards.length) {
      timer.once(OBVIOUS_MS, this, this.pass);
      return;
    }
    this.isHopeless = true;
    buttons.show('groupNoBig');
    const seconds = isRoom ? data.turnSeconds : Math.min(HOPELESS_SECONDS, data.turnSeconds);
    clock.startClockAtSide('self', seconds);
    if (!isRoom) timer.once(seconds * 1000, this, this.pass);
  }

  /** Other cards are selected now: perhaps the player has found what the hints have not. */
  private reconsider(): void {
    const { hand, buttons } = this.table;
    const data = guandanSystem.gdData;
    if (!data || (!this.isHopeless && !this.group)) return;
    const isLegal = hand.tryResolvePlay() !== null;
    if (this.group) {
      buttons.offerPlay(this.group, 'btnProduct', hand.getSelectedFromViews().length, isLegal);
    } else if (isLegal) {
      this.isHopeless = false;
      timer.clearAll(this);
      this.offer(data);
    }
  }

  /** The cards are marked when the server has played them. */
  private playAll(): void {
    const { hand } = this.table;
    hand.selectProtoCards(guandanSystem.gdData?.ownHand ?? []);
    this.play();
    hand.clearSelection();
  }
}
