import { allowLonger } from './messageHolds';
import { options } from './options';
import { record } from './record';
import { h, isInLobby, server, tell } from './session';

// The line breaks, or the player looks at something else.

let away = false;
export const isAway = () => away;

/** The line breaks when the player has answered: nobody may ask him the same again. */
let breaksOnAnswer = false;

/** In every other hand, at any moment of it. */
export function breakLineSoon(span = 40_000): void {
  if (Math.random() < 0.5) return;
  breaksOnAnswer = Math.random() < 0.5;
  if (!breaksOnAnswer) server.later(Math.random() * span, breakLine);
}

export function hasAnswered(): void {
  if (breaksOnAnswer && Math.random() < 0.5) server.later(100, breakLine);
}

/** In the lobby nothing is played, and he would have to ask for his table once more. */
function breakLine(): void {
  if (!options.away && isInLobby()) return;
  breaksOnAnswer = false;
  record.losses++;
  if (options.away) lookAway();
  else server.fault({ drop: 'now' });
}

/** For a glance, or for minutes. */
function lookAway(): void {
  if (away) return;
  const ms = 300 * 10 ** (3 * Math.random());
  away = true;
  h.hide();
  server.later(ms, () => {
    allowLonger(ms);
    away = false;
    h.show();
    if (!h.music) tell('the music is gone');
    record.untrue += Number(!h.music);
  });
}
