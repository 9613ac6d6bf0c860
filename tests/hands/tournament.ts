import { uiManager } from '../../src/ui/UIManagerEx';
import { matchesIn } from '../headless/matches';
import { asked } from './decisions';
import { breakLineSoon, isAway } from './line';
import { noteForgotten } from './messageHolds';
import { options } from './options';
import { record } from './record';
import { changeHabits, h, player, scene } from './session';

export async function playTournaments(): Promise<void> {
  while (record.finished < record.asked) {
    changeHabits();
    h.tap('toggle_bsc');
    await h.advance(500);
    h.tap(matchesIn(h)[0]!);
    await playTournament();
  }
}

/** From the sign-up to the certificate, which leads back to the match list. */
async function playTournament(): Promise<void> {
  if (options.away) for (let times = 0; times < 8; times++) breakLineSoon(900_000);
  const isOver = () => uiManager.hasInView('tournamentResult.prefab');
  await h.until(() => h.find('btn_signup'));
  h.tap('btn_signup');
  while (!isOver()) {
    await h.until(() => asked() || (!isAway() && isOver()), 3_600_000);
    await h.advance(50);
    if (!asked()) continue;
    await player.decide();
    await h.advance(300); // as in any other match: nobody decides twice at once
  }
  await h.advance(3000);
  await h.until(() => !isAway(), 400_000);
  h.tap('btn_back');
  await scene('hallScene');
  await h.until(() => uiManager.hasInView('matchview.prefab'));
  uiManager.hideByName('signupView.prefab'); // a match may have run without the player, from there
  await h.advance(1000);
  noteForgotten();
  record.finished++;
}
