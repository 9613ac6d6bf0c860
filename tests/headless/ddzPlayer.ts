/*
 * Answers whatever the table asks by tapping its buttons, partly by chance, so that runs differ.
 * One call of decide() deals with one question; the caller waits for the next.
 */
import { sample } from 'es-toolkit';
import { ddzSystem } from '../../src/games/ddz/flow/DdzSystem';
import { CardPlayer } from './CardPlayer';
import { ddzBotPlay } from './ddzBotPlay';

const calls = ['btnNoCall', 'btnCallOne', 'btnCallTwo', 'btnCallThree'];

export class DdzPlayer extends CardPlayer {
  override decide(): void {
    const { h, asked } = this;
    // Calls that are no longer open are disabled, so the draw is among the enabled buttons.
    if (asked === 'groupCallBtns') h.tap(sample(calls.filter((button) => this.isEnabled(button)))!);
    else if (asked === 'groupTiBtns') h.tap(Math.random() < 0.5 ? 'btnTi' : 'btnTi2');
    else if (asked === 'groupCannotBtns') h.tap('btnCannot');
    else if (asked) this.play();
  }

  /** By the hint button, or by raising cards of the own choice. */
  private play(): void {
    const { h } = this;
    const wanted = ddzBotPlay(ddzSystem.ddzData!);
    if (wanted.length === 0 && this.isEnabled('btnNoDiscard')) {
      h.tap('btnNoDiscard');
      return;
    }
    if (this.isEnabled('btnDiscardTip') && Math.random() < 0.5) h.tap('btnDiscardTip');
    else this.raise(wanted);
    // If the raised cards can't be played, he passes instead.
    h.tap(this.isEnabled('btnDiscard') ? 'btnDiscard' : 'btnNoDiscard');
  }
}
