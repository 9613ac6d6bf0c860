import { uiManager } from '../../src/ui/UIManagerEx';
import { matchesIn } from '../headless/matches';
import { asked } from './decisions';
import { breakLineSoon, isAway } from './line';
import { noteForgotten } from './messageHolds';
import { openMatches } from './openMatches';
import { options } from './options';
import { record } from './record';
import { account, changeHabits, h, isInLobby, player, scene } from './session';
import { noteUntrue } from './truth';

/** In which most of a tournament is played, and lines break. */
const SPAN = 60_000;

export async function playTournaments(): Promise<void> {
  while (record.finished < record.asked) {
    changeHabits();
    if (h.find('btn_continue')) h.tap('btn_continue');
    else await signUp();
    await playTournament();
    const staysOn = h.find('btn_continue') && !options.away && Math.random() < 0.5;
    if (!staysOn && !isInLobby()) await goBack();
    noteForgotten();
    record.finished++;
  }
}

/** For the first of the list, or the last, whose certificate leads into the next one too. */
async function signUp(): Promise<void> {
  await openMatches();
  h.tap('toggle_bsc');
  await h.advance(500);
  h.tap(matchesIn(h).at(record.finished % 2 === 0 ? 0 : -1)!);
  await h.until(() => h.find('btn_signup'));
  h.tap('btn_signup');
}

const isSeated = () => account.table?.isResting === false;
const isOver = () => uiManager.hasInView('tournamentResult.prefab');

/** From the sign-up to the certificate, or to the lobby where the server has forgotten him. */
async function playTournament(): Promise<void> {
  if (!options.away) await h.until(isSeated, 700_000); // before, a line has nothing to lose
  for (let times = 0; times < 8; times++) breakLineSoon(options.away ? 900_000 : SPAN);
  await h.until(() => !isOver(), 700_000);
  let [hasBegun, isThrownOut] = [false, false];
  const isForgotten = () => hasBegun && isInLobby() && account.table === null;
  while (!isOver() && !isForgotten()) {
    await h.until(() => {
      hasBegun ||= !isInLobby();
      isThrownOut ||= hasBegun && isInLobby() && account.table !== null;
      return asked() || (!isAway() && (isOver() || isForgotten()));
    }, 3_600_000);
    await h.advance(500); // he looks first, and the table may ask him once more
    if (!asked() || h.find('connectWaitWindow')) continue;
    await player.decide();
    await h.advance(300); // as in any other match: nobody decides twice at once
  }
  if (isThrownOut) noteUntrue('the player was led to the lobby while his tournament went on');
  await h.advance(SPAN); // whatever is told now, he can leave
  await h.until(() => !isAway(), 400_000);
}

async function goBack(): Promise<void> {
  h.tap('btn_back');
  await scene('hallScene');
  await h.until(() => uiManager.hasInView('matchview.prefab'));
  uiManager.hideByName('signupView.prefab'); // a match may have run without the player, from there
  await h.advance(1000);
}
