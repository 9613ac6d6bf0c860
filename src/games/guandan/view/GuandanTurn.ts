import { timer } from '../../../core/Timer';
import { userMatch } from '../../../net/records/UserMatch';
import { guandanSystem } from '../flow/GuandanSystem';
import { GuandanCardAdapter } from '../rules/GuandanCardAdapter';
import type { GuandanData } from '../state/GuandanData';
import type { GuandanTable } from './GuandanTable';

/** The buttons of who can't beat the last play. */
const HOPELESS = 'groupNoBig';
/** Seconds that he has for a look at it. */
const HOPELESS_SECONDS = 5;
/** Milliseconds, where everybody sees that he can't. */
const OBVIOUS_MS = 100;
const LAST_HAND_MS = 800;

/** What the own player is asked to play, and what he sends. */
export class GuandanTurn {
  constructor(private readonly table: GuandanTable) {
    const { turn, hand } = table;
    turn.canPlay = () => hand.tryResolvePlay() !== null;
    hand.onSelectionChange = () => this.reconsider();
  }

  /** Shows what the record says is to be played, and who thinks about it. */
  show(data: GuandanData): void {
    const { decidingSeat: seat, selfSeat } = data;
    this.close();
    if (seat < 0) return;
    if (seat !== selfSeat) this.table.turn.watch(seat, data.turnSeconds);
    else if (!data.isMyselfTrust()) this.ask(data);
  }

  close(): void {
    timer.clearAll(this);
    this.table.turn.close();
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
    const buttons = !data.lead && data.canPass ? 'groupFollow' : 'groupLead';
    this.table.turn.ask({ buttons, seconds: data.turnSeconds, playButton: 'btnProduct' });
  }

  /** Passes after a while. In a friend room the player does it himself. */
  private resign(data: GuandanData): void {
    const left = data.getSelfPlayer()?.handCount ?? 0;
    if (userMatch.isFdTable) {
      this.table.turn.ask({ buttons: HOPELESS, seconds: data.turnSeconds });
    } else if (left <= 3 && left < data.lastPlayCards.length) {
      timer.once(OBVIOUS_MS, this, this.pass);
    } else {
      const seconds = Math.min(HOPELESS_SECONDS, data.turnSeconds);
      this.table.turn.ask({ buttons: HOPELESS, seconds, timeOut: this.pass });
    }
  }

  /** Other cards are selected now: perhaps the player has found what the hints have not. */
  private reconsider(): void {
    const { turn } = this.table;
    const data = guandanSystem.gdData;
    if (data && turn.question?.buttons === HOPELESS && turn.canPlay()) this.offer(data);
    else turn.refreshPlayButton();
  }

  /** The cards are marked when the server has played them. */
  private playAll(): void {
    const { hand } = this.table;
    hand.raise(guandanSystem.gdData?.ownHand ?? []);
    this.play();
    hand.raise([]);
  }
}
