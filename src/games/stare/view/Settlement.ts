/*
 * Runs the end of a hand as one chain of awaited steps: it waits for the last play's effect, lays
 * the hands open, shows either the treasure or the closed losers, then pays. The 'settle' hold
 * spans the chain, so the result opens only after it is freed. Parts and waits come from the
 * shared table, whose clear() also calls clear() here.
 */
import { audioMgr } from '../../../core/AudioManager';
import { assign } from '../../../engine/assign';
import { tween } from '../../../engine/tween';
import { resolveScoreBase } from '../../../table/flow/scoreBase';
import { openLandResult } from '../../../table/flow/tableViews';
import { holds } from '../../../table/holds';
import type { StareData } from '../state/StareData';
import { cheerBigWin } from './effects/bigWin';
import { flyCoins } from './effects/flyCoins';
import { effects, playOnce } from './effects/playOnce';
import { StareAudio } from './effects/StareAudio';
import type { StareTable } from './StareTable';

/** Milliseconds; the longest, with a treasure, takes some twelve seconds. */
const LIMIT = 20_000;

/** The end of a hand: what everybody still held, why it was worth so much, and who pays whom. */
export class Settlement {
  /**
   * Whether this object has paused the music, so that each pause is matched by one resume.
   */
  private isSilent = false;

  constructor(private readonly table: StareTable) {}

  async play(data: StareData): Promise<void> {
    const { steps, lastEffect, decisions, trust } = this.table;
    // Taken before the first await, so the hold already stands when the caller gets its promise
    // back.
    holds.take('settle', LIMIT);
    decisions.close();
    trust.active = false;
    // Null when no play has emptied a hand; awaiting that goes straight on.
    await lastEffect;
    this.layOutHands(data);
    StareAudio.playResult(data.winnerSeat === data.selfSeat);
    this.silenceMusic(true);
    await steps.wait(0.5);
    if (data.isTreasureEnabled && (data.treasureType > 0 || data.treasureCards.length === 5))
      await this.revealTreasure(data);
    else await this.showClosed(data);
    await this.pay(data);
    holds.free('settle');
    openLandResult();
  }

  private layOutHands(data: StareData): void {
    const { seats, bar, hand, shownHands } = this.table;
    this.table.clearPlays();
    // Set before the refresh, so that the seats redraw with their scores held; pay() has the
    // totals written once the coins have flown.
    seats.holdsScores = true;
    seats.refresh();
    bar.recorder.active = false;
    this.table.showFee(false); // the treasure's multiple comes there
    hand.show([]);
    for (const { seat, handCards } of data.playerInfoMap) shownHands[seats.slotOf(seat)].show(handCards);
  }

  /** Its cards slide down from the top bar before they turn. */
  private async revealTreasure(data: StareData): Promise<void> {
    const { bar, steps, treasure } = this.table;
    const { treasure: cards } = bar;
    const { y } = cards;
    // Not awaited itself: the wait below lasts the same 0.4 seconds.
    tween(cards)
      .to(0.4, { y: y - 250 })
      .start();
    await steps.wait(0.4);
    // Hidden first and put back at the old height, or each treasure would start 250 lower than the
    // one before.
    assign(cards, { active: false, y });
    await treasure.play(data);
    bar.drawMultiple(data, data.treasureMultiplier);
  }

  /** Cages for all who have lost without having played, and a cheer for whoever has beaten them. */
  private async showClosed(data: StareData): Promise<void> {
    const { seats, bar, steps, beCloseAnim, superWinAni } = this.table;
    const hasWon = data.winnerSeat === data.selfSeat;
    const isClosed = data.closedLosers.some(({ seat }) => seat === data.selfSeat);
    bar.hide();
    for (const { seat } of data.closedLosers) seats.panelOf(seat).showCage();
    if (!hasWon) StareAudio.playLoseVoice(isClosed);
    // The own player sees his cage effect to its end; for the others half a second leaves time to
    // see the cages.
    if (isClosed) await playOnce(beCloseAnim, { path: effects.closed, animation: 'animation' });
    else await steps.wait(0.5);
    if (hasWon) await cheerBigWin(superWinAni, data);
    await steps.wait(0.2);
  }

  private async pay(data: StareData): Promise<void> {
    const { seats, steps, coins } = this.table;
    const { winnerSeat, playerInfoMap: players } = data;
    const headOf = (seat: number) => seats.panelOf(seat).node;
    // A score of exactly 0 is in neither list: no coins fly for that player, but his result is
    // still shown.
    const losers = players.filter(({ winScores }) => winScores < 0);
    const winners = players.filter(({ winScores }) => winScores > 0);
    StareAudio.playGold();
    for (const player of players) if (player.seat !== winnerSeat) seats.showResult(player, false);
    // One flight for each pair: two losers and one winner make two.
    for (const from of losers) for (const to of winners) flyCoins(coins, headOf(from.seat), headOf(to.seat));
    // Without a flight this second is skipped, so the method takes about 1.5 seconds instead of
    // 2.5.
    if (losers.length > 0 && winners.length > 0) await steps.wait(1);
    for (const { seat } of winners) seats.panelOf(seat).sparkle();

    const winner = data.getPlayer(winnerSeat);
    // The winner's result comes last, after the coins have had their time.
    if (winner) seats.showResult(winner, true);
    if (winner && winnerSeat === data.selfSeat)
      StareAudio.playWinScoreVoice(winner.winScores, resolveScoreBase(data.scoreBase));
    await steps.wait(0.3);
    seats.writeTotals();
    await steps.wait(0.2);
    this.silenceMusic(false);
    await steps.wait(1);
  }

  private silenceMusic(isSilent: boolean): void {
    if (isSilent === this.isSilent) return;
    this.isSilent = isSilent;
    if (isSilent) audioMgr.pauseMusic();
    else audioMgr.resumeMusic();
  }

  /**
   * A table cleared between the pause and the resume in pay() would otherwise stay without music.
   */
  clear(): void {
    this.silenceMusic(false);
  }
}
