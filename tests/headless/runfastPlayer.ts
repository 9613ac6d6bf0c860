/*
 * Takes the own seat's turns in Runfast through the client's buttons: the server's bot picks a
 * move from the table data, and taps carry it out.
 */
import { choosePlay } from '../../server/games/runfast/bot';
import { runfastSystem } from '../../src/games/runfast/flow/RunfastSystem';
import { turnOf } from '../../src/games/runfast/view/RunfastTurn';
import { CardPlayer } from './CardPlayer';

export class RunfastPlayer extends CardPlayer {
  override decide(): void {
    const { h, asked } = this;
    if (asked === 'groupCannotBtns') h.tap('btnCannot');
    else if (asked) this.play();
  }

  /** By the hint button, or by raising what the server's bot would play. */
  private play(): void {
    const { h } = this;
    const table = runfastSystem.rfData!;
    const next = table.getPlayer((table.selfSeat + 1) % table.getPlayerCnt())!;
    const turn = { ...turnOf(table), mustPlay: table.isBigMustPutEnabled };
    const wanted = choosePlay(turn, next.handCount, Math.random);
    // An empty choice is a pass, and returning here keeps btnDiscard untouched.
    if (wanted.length === 0) {
      h.tap('btnNoDiscard');
      return;
    }
    // Either way cards are just raised; the tap below plays them.
    if (Math.random() < 0.5) h.tap('btnDiscardTip');
    else this.raise(wanted);
    h.tap('btnDiscard');
  }
}
