import { timer } from '../../core/Timer';
import { type TourneyInfo, tourneyManager } from '../records/TourneyManager';

interface Wait {
  gameType: string;
  matchType: string;
  action: (tourney: TourneyInfo) => void;
  resolve: (isFound: boolean) => void;
}

const answerTimeout = 5000;

/** One for each game and match type: a second tap must not make a second room. */
const waiting = new Map<string, Wait>();

/**
 * Runs the action with the tourney of a game and match type: now when it is known, else once the list that
 * `ask` requests has come. The promise is false when there is none, or no list in time; the action may still follow.
 */
export function withTourney(
  gameType: string,
  matchType: string,
  action: Wait['action'],
  ask: () => void,
): Promise<boolean> {
  const [tourney] = tourneyManager.GetTourneys(gameType, matchType);
  if (tourney) {
    action(tourney);
    return Promise.resolve(true);
  }
  return new Promise((resolve) => {
    const key = `${gameType}|${matchType}`;
    waiting.get(key)?.resolve(false);
    waiting.set(key, { gameType, matchType, action, resolve });
    timer.once(answerTimeout, {}, resolve, [false]);
    ask();
  });
}

/** A list has come and is stored. One of another game answers nobody here. */
export function answerLookups(tourneys: readonly TourneyInfo[]): void {
  for (const [key, { gameType, matchType, action, resolve }] of [...waiting]) {
    if (tourneys[0] && tourneys[0].game_type !== gameType) continue;
    waiting.delete(key);
    const [tourney] = tourneyManager.GetTourneys(gameType, matchType);
    if (tourney) action(tourney);
    resolve(tourney !== undefined);
  }
}
