import { isEqual, once, sortBy } from 'es-toolkit/compat';
import { tween } from '../../../engine/tween';
import { openLandResult } from '../../../table/flow/tableViews';
import { holds } from '../../../table/holds';
import { GUANDAN_CARD_RANK as Rank } from '../rules/GuandanCardDefine';
import { GuandanResultState as Result } from '../rules/GuandanDef';
import type { GuandanData } from '../state/GuandanData';
import type { GuandanTable } from './GuandanTable';
import { isLevelMatch } from './isLevelMatch';

/** Milliseconds after which the next message comes, whatever has become of the animations. */
const LIMIT = 9000;
/** Seconds that a banner may take. */
const BANNER_LIMIT = 2.8;

/** The hand is over: what is left, the outcome, what it has brought everybody, and then the way on. */
export function settle(table: GuandanTable, data: GuandanData): void {
  const { effects, takeOut, leftCards, seats } = table;
  const after = (seconds: number, then: () => void) =>
    tween<GuandanTable>(table).delay(seconds).call(then).start();
  const banner = (play: (done: () => void) => void, then: () => void) => {
    const next = once(then);
    after(BANNER_LIMIT, next);
    play(next);
  };

  const showResults = () => {
    seats.showResults();
    after(1.5, () => {
      holds.free('settle');
      openLandResult();
    });
  };
  const crossing = crossingOf(data);
  const showCrossing = () => {
    if (crossing === 'won') banner((done) => effects.playFanShanSuccess(done), showResults);
    else if (crossing === 'lost') banner((done) => effects.playFanShanFail(done), showResults);
    else showResults();
  };

  holds.take('settle', LIMIT);
  after(1.5, () => {
    takeOut.clearAll();
    const left = data.playerInfoMap.map(({ seat, handCards: cards }) => ({ seat, cards }));
    leftCards.showAll(left, seats.slotOf, data.levelRank);
  });
  after(2, () => {
    // A hand that was broken off has no winner.
    if (data.winnerTeam > 0) banner((done) => effects.playResult(resultOf(data), done), showCrossing);
    else showResults();
  });
}

/** The places of a team, as far as they are known: who is left at the end is last. */
function placesOf(data: GuandanData, seat: number): number[] {
  const places = [seat, data.getTeammateSeat(seat)].map((each) => data.getPlayer(each)?.finishRank || 4);
  return sortBy(places);
}

export function resultOf(data: GuandanData): Result {
  const hasWon = data.isWinner(data.selfSeat);
  const winners = placesOf(data, hasWon ? data.selfSeat : data.selfSeat + 1);
  const [best, good, plain] = hasWon
    ? [Result.DOUBLE_UP, Result.SINGLE_UP, Result.WIN]
    : [Result.DOUBLE_DOWN, Result.SINGLE_DOWN, Result.LOSE];
  if (isEqual(winners, [1, 2])) return best;
  return isEqual(winners, [1, 3]) ? good : plain;
}

/** Whether the own team has got past the ace, where it has to win well for that; null when it wasn't about that. */
export function crossingOf(data: GuandanData): 'won' | 'lost' | null {
  const { levelRank, formerTeamRanks, winnerTeam, selfSeat } = data;
  if (!isLevelMatch(data) || !data.isFanShan() || levelRank !== Rank.ACE) return null;
  const atAce = [1, 2].filter((team) => formerTeamRanks[team - 1] === Rank.ACE);
  const team = atAce.length === 2 ? winnerTeam : atAce[0];
  if (team !== 1 + (selfSeat % 2)) return null;
  const [first, second = 4] = placesOf(data, selfSeat);
  return first === 1 && second <= 3 ? 'won' : 'lost';
}
