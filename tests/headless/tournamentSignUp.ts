import type { Harness } from '../../src/engine/headless/headless';
import { matchesIn } from './matches';

/** From the lobby, or the open match list, into the first tournament for Dou Di Zhu, or another in the list. */
export async function signUpForTournament(h: Harness, place = 0): Promise<void> {
  if (!h.find('matchview')) h.tap('BtnJdlord');
  await h.until(() => h.find('toggle_bsc'));
  await h.advance(500);
  h.tap('toggle_bsc');
  await h.advance(500);
  h.tap(matchesIn(h)[place]!);
  await h.until(() => h.find('btn_signup'));
  h.tap('btn_signup');
}
